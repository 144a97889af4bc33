#include "Horses.h"

#include "Dice.h"
#include "People.h"

namespace {

constexpr int kMareStep = 16;
constexpr int kSireStep = 500;
constexpr int kFirstSire = 250;
constexpr int kFirstFoal = 10;  ///< a mare's or a sire's age

std::string Digits(int width, int number) {
  const std::string digits = std::to_string(number);
  return std::string(static_cast<size_t>(width) - digits.size(), '0') + digits;
}

}  // namespace

bool GoesToStud(int number) {
  return number % kMareStep == 1 || number % kSireStep == kFirstSire;
}

bool HorseId::IsImported() const {
  return year < 1994 && number / kMareStep % 25 == 3;
}

Name HorseId::Names() const {
  if (!IsKnown()) return {};
  Name name = HorseName(year * (kFoals + 2) + number);
  if (IsImported()) name.text = name.latin;
  return name;
}

std::string HorseId::Registration() const {
  return IsVisitor() ? "0000000000" : Digits(4, year) + "10" + Digits(4, number);
}

std::string HorseId::BreedingNumber() const {
  if (!IsKnown()) return "00000000";
  return (IsFilly() ? "2" : "1") + Digits(3, year - 1800) + Digits(4, number);
}

int HorseId::Coat() const {
  constexpr int kCoats[] = {3, 3, 3, 3, 3, 3, 3, 3, 1, 1, 1, 1, 1, 4, 4, 4, 5, 7, 7};
  return kCoats[(number + year) % std::size(kCoats)];
}

std::string HorseId::Symbol() const {
  if (IsVisitor()) return "26";
  // From local racing, bred abroad, or neither.
  return number % 20 == 7 ? "05" : number % 20 == 18 ? "06" : "00";
}

int HorseId::Stable() const {
  // By chance: sex and symbol go by the number, and a stable is to have horses of all kinds.
  return Dice('B', year, number).Below(kTrainers.Places());
}

int HorseId::Owner() const {
  if (IsVisitor() || number % 200 == 107) return kNobody;
  // A few owners have many horses, many have one a year.
  return 1 + number * number / kFoals * (kOwners - 1) / kFoals;
}

int HorseId::Breeder() const {
  if (IsVisitor() || number % 100 == 18) return kNobody;
  // Most have the foals of one mare a year, the first one those of a dozen.
  const int mare = number / kMareStep;
  return 1 + (mare % 41 == 20 ? 0 : mare % (kBreeders - 1));
}

HorseId HorseId::Sire() const {
  if (!IsKnown()) return {};
  Dice dice('S', year, number);
  const int age = kFirstFoal + dice.Below(12);
  // The first sires of a year are the most wanted.
  const int sire = dice.Below(1 + dice.Below(kFoals / kSireStep));
  return {year - age, sire * kSireStep + kFirstSire};
}

HorseId HorseId::Dam() const {
  if (!IsKnown() || IsImported()) return {};
  // Every mare has one foal a year for sixteen years.
  return {year - kFirstFoal - number % kMareStep, number / kMareStep * kMareStep + 1};
}

std::array<HorseId, 14> HorseId::Ancestors() const {
  std::array<HorseId, 14> ancestors = {Sire(), Dam()};
  for (size_t child = 0; child < 6; ++child) {
    ancestors[2 * child + 2] = ancestors[child].Sire();
    ancestors[2 * child + 3] = ancestors[child].Dam();
  }
  return ancestors;
}
