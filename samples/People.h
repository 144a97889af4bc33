#pragma once

#include <string>

#include "Days.h"
#include "Names.h"

/// Jockeys or trainers. Every year some careers begin and as many end, so those active in a year stand
/// between two numbers, and each place, a stable for instance, has one holder.
struct Profession {
  int newAYear;
  int firstAge;
  int firstName;  ///< where their names begin

  static constexpr int kCareer = 25;       ///< years
  static constexpr int kFirstYear = 1973;  ///< of the oldest when racing begins

  int Places() const { return newAYear * kCareer; }
  int FirstYear(int person) const { return kFirstYear + person / newAYear; }
  /// The number of the last one that began in a year.
  int Newest(int year) const { return (year - kFirstYear + 1) * newAYear - 1; }
  int Holder(int place, int year) const { return Newest(year) - (Newest(year) - place) % Places(); }
};
inline constexpr Profession kJockeys{6, 19, 0};
inline constexpr Profession kTrainers{8, 36, 400};

struct Person {
  std::string code;
  Name name;
  std::string shortName;  ///< as race cards print it
  std::string homeland;   ///< a foreigner's
  bool woman = false;
  bool west = false;
  Day born;
  Day licensed;
  Day retires;
};
Person PersonOf(const Profession& profession, int number);

/// The kilograms that a young jockey carries less.
int Allowance(int jockey, int year);

/// An owner or a breeder.
struct House {
  std::string code;
  Name name;
  std::string fullName;  ///< with its legal form
  std::string place;     ///< a breeder's
  std::string colours;   ///< an owner's
};
/// The number of owners and breeders that are not registered: their code is zeros.
constexpr int kNobody = 0;
constexpr int kOwners = 1200;
constexpr int kBreeders = 400;
House OwnerOf(int number);
House BreederOf(int number);
