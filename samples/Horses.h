#pragma once

#include <array>
#include <compare>
#include <string>

#include "Days.h"
#include "Names.h"

constexpr int kFoals = 8000;  ///< a year

/// A horse by its year of birth and its number among the foals of that year. All that doesn't depend on its
/// races follows from these two.
///
/// Parents are horses of the same kind: one in sixteen foals becomes a mare and one in five hundred a sire,
/// after their time on the track.
struct HorseId {
  int year = 0;
  int number = 0;  ///< odd for fillies

  auto operator<=>(const HorseId&) const = default;

  bool IsFilly() const { return number % 2 == 1; }
  /// Trained abroad and here for one race, without a registration: one colt and one filly of a year.
  bool IsVisitor() const { return number >= kFoals; }
  /// An ancestor that came from abroad before racing began here. Its dam is unknown, which is `HorseId{}`.
  bool IsImported() const;
  bool IsKnown() const { return year != 0; }
  /// Ten digits; zeros for a visitor.
  std::string Registration() const;
  /// As a sire or mare; eight digits, zeros when unknown.
  std::string BreedingNumber() const;

  Name Names() const;
  Day Birth() const { return DayOf(year, 1, 20) + days(number * 37 % 130); }
  /// The service's codes. Some horses are geldings from their fourth year on.
  int Sex(int inYear) const { return IsFilly() ? 2 : number % 8 == 4 && inYear > year + 3 ? 3 : 1; }
  int Coat() const;
  std::string Symbol() const;

  /// The place of its trainer, and the numbers of its owner and its breeder.
  int Stable() const;
  int Owner() const;
  int Breeder() const;

  HorseId Sire() const;
  HorseId Dam() const;
  /// Sire, dam, sire's sire, sire's dam, dam's sire and so on.
  std::array<HorseId, 14> Ancestors() const;
};

/// Of all numbers, those of mares and sires.
bool GoesToStud(int number);
