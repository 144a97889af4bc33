#pragma once

#include <compare>
#include <string>

#include "Calendar.h"

/// By how many wins a horse may have.
enum class RaceClass { Newcomers, Maiden, OneWin, TwoWins, ThreeWins, Open };

/// Who may run, over what, and what for.
struct Terms {
  Surface surface = Surface::Turf;
  RaceClass raceClass = RaceClass::Open;
  int youngest = 3;
  int oldest = 99;
  bool fillies = false;
  char grade = ' ';  ///< 'A' to 'C' flat, 'F' to 'H' jumps, 'E' a named race without a grade
  int special = 0;   ///< number of a race with a name; the same race has the same number every year
  int distance = 0;
  bool shortened = false;  ///< a top race in a year in which its track is rebuilt

  auto operator<=>(const Terms&) const = default;

  bool IsJump() const { return surface == Surface::Jumps; }
  bool IsGraded() const { return grade != ' ' && grade != 'E'; }
  bool IsHandicap() const { return special % 4 == 1 && oldest == 99 && grade != 'A'; }
  size_t MostRunners() const { return IsJump() ? 14 : surface == Surface::Dirt ? 16 : 18; }
  /// Prize of a place from 1 to 5 in hundreds of yen, like all money here.
  int Prize(int place) const;
  /// Seconds that a good open race takes on firm ground.
  double Par() const;
};

struct RaceTitle {
  std::string text, latin;
  std::string shortText;
  int running = 0;  ///< the nth time
};
/// The name of a race with a name; empty for all others.
RaceTitle TitleOf(const Terms& terms, int year);

constexpr int kRaces = 12;  ///< a day at one racecourse
constexpr int kMainRace = 11;

/// The top race of the day at a racecourse. It stands in the schedule long before.
Terms MainRaceOf(const Meeting& meeting);

/// The number of a race with a name, but for those of the highest grade.
int SpecialNumber(const Meeting& meeting, int raceNumber);
