#pragma once

#include <vector>

#include "Results.h"

/// A horse in training.
struct Racehorse {
  Foal foal;
  RaceClass level = RaceClass::Maiden;
  bool jumper = false;
  Day ready{};  ///< looks for a race from here on
  Day leaves = Day::max();
  Day lastStart{};
  int weight = 0;     ///< kg, at its last start
  int jockey = -1;    ///< who rode it last
  double form = 0.5;  ///< how its last races went, from 0 to 1
  bool entered = false;
  HorseResults results;

  /// Came from abroad for one race and has no registration here.
  bool IsVisitor() const { return foal.id.year == 0; }
  int visitorAge = 0;
  int AgeOn(Day day) const { return IsVisitor() ? visitorAge : YearOf(day) - foal.id.year; }
};

/// What kept a runner from a plain result, by the service's codes.
namespace Fate {
constexpr char kNone = '0';
constexpr char kScratched = '1';
constexpr char kExcluded = '2';
constexpr char kWithdrawn = '3';
constexpr char kStopped = '4';
constexpr char kDisqualified = '5';
constexpr char kRemounted = '6';
constexpr char kDemoted = '7';
}  // namespace Fate

/// How much of a race is told, by the service's data kinds.
namespace Stage {
constexpr char kEntries = '1';
constexpr char kCard = '2';
constexpr char kTopThree = '3';
constexpr char kTopFive = '4';
constexpr char kAllPlaces = '5';
constexpr char kAllTimes = '6';
constexpr char kResult = '7';
constexpr char kCancelled = '9';
}  // namespace Stage

struct Runner {
  Racehorse* horse = nullptr;
  int number = 0;
  int bracket = 0;
  int jockey = 0;
  int formerJockey = -1;  ///< of a late change
  int carried = 0;        ///< in tenths of a kilogram
  int allowance = 0;      ///< kilograms that an apprentice carries less
  int weight = 0;
  int weightChange = 0;
  double standing = 0;  ///< what the public thinks of it
  char fate = Fate::kNone;
  double time = 0;  ///< seconds; 0 when it did not finish
  int arrival = 0;
  int place = 0;
  int level = 1;  ///< how many share the place
  int style = 1;
  int prize = 0;
  int added = 0;

  bool Starts() const { return fate < Fate::kScratched || fate > Fate::kWithdrawn; }
  bool Finishes() const { return arrival != 0; }
};

struct Weather {
  int sky = 1;
  int turf = 1;
  int dirt = 1;
};

struct Race {
  Meeting meeting;
  int number = 0;
  Terms terms;
  int plannedStart = 0;  ///< minutes after midnight
  int startTime = 0;     ///< may be later than planned
  Weather weather;
  bool cancelled = false;
  bool record = false;
  std::vector<Runner> runners;  ///< by number

  int Going() const { return terms.track->Ground() == Surface::Dirt ? weather.dirt : weather.turf; }
  int Starters() const;
  int Finishers() const;
  /// By arrival, without those that did not finish.
  std::vector<const Runner*> Arrivals() const;
  const Runner* Winner() const;
  RaceMark Mark() const { return {meeting, number}; }
  /// Names this race to Dice.
  uint64_t Key() const {
    return static_cast<uint64_t>((Number(meeting.day) * 16 + meeting.course) * 16 + number);
  }
};
