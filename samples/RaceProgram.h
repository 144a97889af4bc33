#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Courses.h"
#include "RaceCalendar.h"

/// By how many wins a horse may have.
enum class RaceClass { Newcomers, Maiden, OneWin, TwoWins, ThreeWins, Open };

/// Who may run, where, and what for.
struct Terms {
  const Track* track = nullptr;
  RaceClass raceClass = RaceClass::Maiden;
  int youngest = 3;
  int oldest = 99;
  bool fillies = false;
  char grade = ' ';       ///< 'A' to 'C' flat, 'F' to 'H' jumps, 'E' a named race without a grade
  int special = 0;        ///< number of a race with a name; the same race has the same number every year
  char weightRule = '4';  ///< 1 handicap, 2 allowances, 3 by age, 4 fixed

  bool IsJump() const { return track->Ground() == Surface::Jumps; }
  bool IsGraded() const { return grade != ' ' && grade != 'E'; }
  bool IsTopGrade() const { return grade == 'A' || grade == 'F'; }
  /// The service's code of the ages.
  std::string AgeCode() const;
  std::string ClassCode() const;
  /// Prize of a place from 1 to 5 in hundreds of yen.
  int Prize(int place) const;
  /// What a win counts for the horse's class, in hundreds of yen.
  int Earned() const;
};

struct RaceTitle {
  std::string text, latin;
  std::string ten, six, three;  ///< shortened to so many characters
  int running = 0;              ///< the nth time
};

/// The name of a race with a name; empty for all others.
RaceTitle TitleOf(const Terms& terms, int year);

/// The top race of the day at a racecourse. It stands in the schedule long before.
Terms MainRace(const Meeting& meeting);
/// The day's graded jump race, when there is one.
std::optional<Terms> GradedJumpRace(const Meeting& meeting);

/// The classes that the programme foresees for a race, the most fitting first.
std::vector<RaceClass> ClassesOf(int raceNumber, Day day);

/// The number of a race with a name.
int SpecialNumber(const Meeting& meeting, int raceNumber);

constexpr int kRaces = 12;  ///< a day at one racecourse
constexpr int kMainRace = 11;
