/*
 * Derives each horse from the seed, its year and its number, so nothing is stored and the same
 * question gets the same answer in whatever order it is asked. Each property has dice of its own,
 * keyed by a letter, while Look draws a foal's traits from a single sequence. The number alone
 * decides who goes to stud, which lets SireOf and DamOf pick parents by arithmetic and without a
 * search. Parents are older by several years, and pedigrees are followed one generation at a time.
 */
#include "Studbook.h"

#include <algorithm>
#include <iterator>

#include "Dice.h"
#include "People.h"

namespace {

/// One in ten foals becomes a broodmare with ten foals in ten years, which keeps the numbers level.
constexpr int kMareYears = 10;
constexpr int kMareFirstFoal = 6;
/// One in five hundred becomes a sire.
constexpr int kSiresAYear = kFoals / 500;
constexpr int kSireFirstFoal = 7;
constexpr int kSireYears = 14;

// Numbers ending in 1 are odd and so fillies; the sires' numbers, 250, 750 and so on, are even.
bool BecomesMare(int number) {
  return number % kMareYears == 1;
}
bool BecomesSire(int number) {
  return number % 500 == 250;
}

// The number must be non-negative and have no more digits than the width, or the count of zeros
// wraps around.
std::string Digits(int width, int number) {
  const std::string digits = std::to_string(number);
  return std::string(static_cast<size_t>(width) - digits.size(), '0') + digits;
}

/// A few houses have many horses, many have one.
int Skewed(Dice& dice, int count) {
  // Squaring favours low indexes: of 100 houses, a draw of 0.5 gives number 25, so half of all
  // draws fall into the first quarter.
  const double unit = dice.Unit();
  return std::min(count - 1, static_cast<int>(unit * unit * count));
}

}  // namespace

std::string HorseId::Registration() const {
  return year == 0 ? "0000000000" : Digits(4, year) + "10" + Digits(4, number);
}

// The kind keeps a sire and an import of the same year and number apart. Mare 1231 of 1990 becomes
// "21901231".
std::string BreedingId::Registration() const {
  return Digits(1, 1 + static_cast<int>(kind)) + Digits(3, year - 1800) + Digits(4, number);
}

Foal Studbook::Look(HorseId id) const {
  // All draws below share one sequence, so adding, removing or moving one changes the traits that
  // follow it.
  Dice dice(mSeed, 'F', id.year, id.number);
  Foal foal;
  foal.id = id;
  foal.filly = id.number % 2 == 1;
  foal.ability = 0.40 * Quality(SireOf(id)) + 0.25 * Quality(DamOf(id)) + 0.85 * dice.Bell();
  foal.growth = 0.5 + 0.35 * dice.Bell();
  foal.bestDistance = std::clamp(static_cast<int>(1700 + 450 * dice.Bell()), 1000, 3000);
  foal.dirt = dice.Bell() - 0.1;
  foal.style = dice.Between(1, 10);
  // Of ten equal draws one leads, three become 2, four become 3 and two become 4.
  foal.style = foal.style == 1 ? 1 : foal.style <= 4 ? 2 : foal.style <= 8 ? 3 : 4;
  foal.weight = static_cast<int>((foal.filly ? 450 : 478) + 24 * dice.Bell());
  foal.stable = dice.Chance(0.7) ? dice.Below(kTrainers) : Skewed(dice, kTrainers);
  foal.owner = Skewed(dice, kOwners);
  foal.breeder = BreederOf(id);
  if (BecomesMare(id.number)) {
    foal.ability += 0.3;
    // The spring before her first possible foal, at five.
    foal.stud = DayOf(id.year + kMareFirstFoal - 1, 3, 15);
  } else if (BecomesSire(id.number)) {
    foal.ability = 2.5 + std::abs(0.5 * dice.Bell());
    foal.stud = DayOf(id.year + kSireFirstFoal - 2, 12, 28);
  }
  // Future sires and mares are always trained. The draw stands first so that it is made for them
  // too.
  const bool trained = dice.Chance(0.80) || foal.stud != Day::max();
  // From June of its second year to the next summer, most of them early.
  const double unit = dice.Unit();
  // A draw of 0.5 gives 147 days after June 1, in late October. Untrained foals keep the empty
  // date, which Stables::TakeIn reads as never racing.
  if (trained)
    foal.debut = DayOf(id.year + 2, 6, 1) + days(static_cast<int>(unit * (0.4 + 0.6 * unit) * 420));
  return foal;
}

Name Studbook::NameOf(HorseId id) const {
  return HorseName(mSeed, (id.year - 1800) * kFoals + id.number);
}

Name Studbook::NameOf(const BreedingId& id) const {
  // An import's index ends in 252 or 752 within its year, numbers that neither stud rule picks, so
  // it never shares the index of a home-bred sire or mare.
  return id.kind == BreedingId::Kind::Import ? HorseName(mSeed, (id.year - 1750) * kFoals + id.number + 2)
                                             : NameOf(AsFoal(id));
}

BreedingId Studbook::SireBorn(int year, int number) const {
  // Depends on year and number only, so SireOf and StudHorsesOf agree on the kind of the same
  // sire.
  const bool imported = Dice(mSeed, 'I', year, number).Chance(year < 1995 ? 0.4 : 0.2);
  return {imported ? BreedingId::Kind::Import : BreedingId::Kind::Sire, year, number};
}

std::vector<BreedingId> Studbook::StudHorsesOf(int year) const {
  std::vector<BreedingId> horses;
  for (int number = 0; number < kFoals; ++number) {
    if (BecomesMare(number)) horses.push_back({BreedingId::Kind::Mare, year, number});
    if (BecomesSire(number)) horses.push_back(SireBorn(year, number));
  }
  return horses;
}

BreedingId Studbook::SireOf(HorseId id) const {
  Dice dice(mSeed, 'S', id.year, id.number);
  BreedingId best;
  double quality = -10;
  // The best of three candidates wins, which gives good sires more foals. A foal of 2000 has a
  // sire born from 1980 to 1993.
  for (int i = 0; i < 3; ++i) {
    const int year = id.year - kSireFirstFoal - dice.Below(kSireYears);
    const BreedingId sire = SireBorn(year, dice.Below(kSiresAYear) * 500 + 250);
    if (Quality(sire) > quality) {
      quality = Quality(sire);
      best = sire;
    }
  }
  return best;
}

BreedingId Studbook::DamOf(HorseId id) const {
  // Steps through the foals of a year so that every mare gets one of them, and another number every year.
  const int place = (id.number * 3121 + id.year % 1000 * 1777) % kFoals;
  return {BreedingId::Kind::Mare, id.year - kMareFirstFoal - place % kMareYears,
          place / kMareYears * kMareYears + 1};
}

std::array<BreedingId, 14> Studbook::AncestorsOf(HorseId id) const {
  std::array<BreedingId, 14> ancestors;
  ancestors[0] = SireOf(id);
  ancestors[1] = DamOf(id);
  // Entry n has its parents at 2n+2 and 2n+3, always further on, so each is filled before it is
  // read.
  for (size_t child = 0; child < 6; ++child) {
    ancestors[2 * child + 2] = SireOf(AsFoal(ancestors[child]));
    ancestors[2 * child + 3] = DamOf(AsFoal(ancestors[child]));
  }
  return ancestors;
}

Day Studbook::BirthOf(HorseId id) const {
  return DayOf(id.year, 1, 20) + days(Dice(mSeed, 'b', id.year, id.number).Below(130));
}

int Studbook::CoatOf(HorseId id) const {
  constexpr int kCoats[] = {3, 3, 3, 3, 3, 3, 3, 3, 3, 1, 1, 1, 1, 1, 4, 4, 4, 5, 7, 7};
  Dice dice(mSeed, 'c', id.year, id.number);
  // Of 400 draws, 1 gives 11, 5 give 2 and 3 give 6; the rest use the table, where repeats act as
  // weights.
  const int rare = dice.Below(400);
  return rare == 0 ? 11 : rare < 6 ? 2 : rare < 9 ? 6 : kCoats[dice.Below(std::size(kCoats))];
}

int Studbook::BreederOf(HorseId id) const {
  const BreedingId dam = DamOf(id);
  // Keyed by the dam, so all foals of a mare have the same breeder.
  Dice dice(mSeed, 'r', dam.year, dam.number);
  return Skewed(dice, kBreeders);
}

std::string_view Studbook::SymbolOf(HorseId id) const {
  const int number = Dice(mSeed, 's', id.year, id.number).Below(100);
  return number < 3 ? "06" : number < 6 ? "05" : number < 14 ? "04" : "00";
}

bool Studbook::IsGelding(HorseId id, int year) const {
  if (id.number % 2 == 1 || BecomesSire(id.number)) return false;
  Dice dice(mSeed, 'g', id.year, id.number);
  // The age of 3 to 5 is drawn the same way at each call, so a gelding stays one in all later
  // years.
  return dice.Chance(0.12) && year >= id.year + dice.Between(3, 5);
}

std::string Studbook::CountryOf(const BreedingId& id) const {
  constexpr std::string_view kCountries[] = {"米国", "英国", "愛国", "仏国", "加国"};
  if (id.kind != BreedingId::Kind::Import) return {};
  return std::string(kCountries[Dice(mSeed, 'C', id.year, id.number).Below(std::size(kCountries))]);
}

std::string Studbook::BirthplaceOf(HorseId id) const {
  return Breeder(mSeed, BreederOf(id)).place;
}

double Studbook::Quality(const BreedingId& id) const {
  // Separate from the ability that Look gives the same horse; only this value counts for its
  // foals.
  return Dice(mSeed, 'Q', static_cast<int>(id.kind), id.year, id.number).Bell();
}
