#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "Days.h"
#include "Names.h"

/// A horse by its year of birth and its number among the foals of that year.
struct HorseId {
  int year = 0;
  int number = 0;

  bool operator==(const HorseId&) const = default;
  /// Ten digits; zeros for a horse without a registration.
  std::string Registration() const;
};

/// A horse at stud. Mares and most sires were born here, the other sires came from abroad.
struct BreedingId {
  enum class Kind { Sire, Mare, Import } kind = Kind::Sire;
  int year = 0;
  int number = 0;

  bool IsMare() const { return kind == Kind::Mare; }
  std::string Registration() const;
  auto operator<=>(const BreedingId&) const = default;
};

/// What a horse brings along from birth.
struct Foal {
  HorseId id;
  bool filly = false;
  double ability = 0;  ///< deviations from the average foal
  double growth = 0;   ///< late developers have more
  int bestDistance = 1600;
  double dirt = 0;  ///< above 0 better on dirt than on turf
  int style = 1;    ///< 1 leads to 4 comes from behind
  int weight = 470;
  int stable = 0;
  int owner = 0;
  int breeder = 0;
  /// When it is ready for its first race; never for horses that don't make it.
  Day debut{};
  /// Future sires and mares leave the track in time.
  Day stud = Day::max();
};

constexpr int kFoals = 8000;  ///< a year

/// All horses ever born: each is made from the seed and its number when somebody asks for it, with parents
/// that are themselves horses of this book.
class Studbook {
public:
  explicit Studbook(uint64_t seed) : mSeed(seed) {}

  Foal Look(HorseId id) const;
  Name NameOf(HorseId id) const;
  Name NameOf(const BreedingId& id) const;

  BreedingId SireOf(HorseId id) const;
  BreedingId DamOf(HorseId id) const;
  /// Those born in a year that went to stud later.
  std::vector<BreedingId> StudHorsesOf(int year) const;
  /// Sire, dam, sire's sire, sire's dam, dam's sire and so on.
  std::array<BreedingId, 14> AncestorsOf(HorseId id) const;

  Day BirthOf(HorseId id) const;
  int CoatOf(HorseId id) const;
  int BreederOf(HorseId id) const;
  /// The service's symbol code: sold at an auction, from local racing, born abroad.
  std::string_view SymbolOf(HorseId id) const;
  bool IsGelding(HorseId id, int year) const;
  /// "" for a horse born here.
  std::string CountryOf(const BreedingId& id) const;
  std::string BirthplaceOf(HorseId id) const;

private:
  BreedingId SireBorn(int year, int number) const;
  /// What an ancestor passes on.
  double Quality(const BreedingId& id) const;

  uint64_t mSeed;
};

/// The horse that a sire or mare was before it went to stud.
inline HorseId AsFoal(const BreedingId& id) {
  return {id.year, id.number};
}
