#pragma once

#include <array>
#include <cmath>
#include <cstdint>
#include <vector>

#include "Horses.h"
#include "RaceProgram.h"

struct Race;
struct Runner;

/// Numbers of first to fifth places and of all others.
using Places = std::array<int, 6>;

/// What horses, people, owners and breeders have achieved, as far as their records count it.
struct Results {
  std::array<int64_t, 2> prize{}, added{};  ///< flat races, then jumps
  std::array<Places, 2> byKind{};
  std::array<Places, 20> byCourse{};  ///< each flat, then jumps
  std::array<Places, 7> byTrack{};    ///< turf and dirt, each straight, right- and left-handed; jumps
  std::array<Places, 12> byGoing{};   ///< turf, dirt and jumps, each from firm to heavy
  std::array<Places, 6> byDistance{};
  std::array<int, 4> styles{};

  void Add(const Race& race, const Runner& runner);
  Places All() const;
  int Starts() const;
};

/// A horse in training.
struct Racehorse {
  HorseId id;
  double ability = 0;  ///< deviations from the average
  RaceClass raceClass = RaceClass::Newcomers;
  bool jumper = false;
  Day ready{};  ///< looks for a race from here on
  Day leaves{};
  Day lastStart{};
  int weight = 0;  ///< kg, at its last start
  Results results{};
  Places away{};             ///< in local racing and abroad
  bool holdsRecord = false;  ///< or has held one

  /// The service knows a horse from some weeks before its first race on.
  bool IsRegisteredOn(Day day) const { return lastStart != Day{} || ready < day + days(60); }
  int AgeOn(Day day) const { return YearOf(day) - id.year; }
};

/// What kept a runner from a plain result, by the service's codes.
namespace Fate {
constexpr char kNone = '0';
constexpr char kScratched = '1';  ///< the day before; all others on the day itself
constexpr char kExcluded = '2';
constexpr char kWithdrawn = '3';
constexpr char kStopped = '4';
constexpr char kDemoted = '7';
}  // namespace Fate

struct Runner {
  Racehorse* horse = nullptr;
  int number = 0;
  int bracket = 0;
  int jockey = 0;
  int bookedJockey = 0;  ///< another one until a late change
  int carried = 0;       ///< in tenths of a kilogram
  int weight = 0;
  double standing = 0;  ///< what the public thinks of it
  char fate = Fate::kNone;
  int style = 1;    ///< 1 leads to 4 comes from behind
  double time = 0;  ///< seconds
  int arrival = 0;  ///< 0 when it did not finish
  int place = 0;
  bool deadHeat = false;
  int prize = 0;
  int added = 0;

  /// Its place as `Places` count it.
  size_t PlaceIndex() const { return place >= 1 && place <= 5 ? static_cast<size_t>(place) - 1 : 5; }
  bool Starts() const { return fate < Fate::kScratched || fate > Fate::kWithdrawn; }
};

/// A time in tenths of a second.
inline int Tenths(double seconds) {
  return static_cast<int>(std::lround(seconds * 10));
}

/// The service's codes: the sky from 1 fine to 3 rain, the going from 1 firm to 4 heavy.
struct Weather {
  int sky = 1;
  int going = 1;

  bool operator==(const Weather&) const = default;
};

struct Race {
  Meeting meeting;
  int number = 0;
  Terms terms;
  uint64_t seed = 0;     ///< whatever chance decides about this race
  int plannedStart = 0;  ///< minutes after midnight
  int startTime = 0;     ///< may be later than planned
  Weather weather{};
  bool cancelled = false;
  bool record = false;
  std::vector<Runner> runners{};  ///< by number

  int Starters() const;
  /// By place, without those that did not finish.
  std::vector<const Runner*> Placed() const;
  /// Without what is still to come: the changes of the day, and the places behind the first `places`.
  Race AsKnown(bool changesAreKnown, int places) const;
  /// Somebody without a ride in this race; close seats of the weighing room give the same few.
  int FreeJockey(int seat) const;
};
