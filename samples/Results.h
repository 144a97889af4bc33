#pragma once

#include <array>
#include <cstdint>

#include "RaceProgram.h"
#include "Studbook.h"

/// Numbers of first to fifth places and of all others.
template <typename Count>
using Places = std::array<Count, 6>;

inline size_t PlaceIndex(int place) {
  return place >= 1 && place <= 5 ? static_cast<size_t>(place) - 1 : 5;
}

/// One race that a horse has run, as far as statistics care.
struct Start {
  const Terms* terms;
  int going;  ///< 1 firm to 4 heavy
  int place;  ///< 0 when it did not finish
  int style;
  int prize;  ///< in hundreds of yen, like all money here
  int added;
};

struct HorseResults {
  Places<uint8_t> all{};
  std::array<Places<uint8_t>, 7> byTrack{};
  std::array<Places<uint8_t>, 12> byGoing{};
  std::array<Places<uint8_t>, 6> byDistance{};
  std::array<uint8_t, 4> styles{};
  /// Flat races, then jumps.
  std::array<int, 2> prize{}, added{}, earned{};

  int Starts() const;
  void Add(const Start& start);
};

/// A year's results of a jockey or a trainer.
struct PersonResults {
  std::array<int64_t, 2> prize{}, added{};
  std::array<Places<int>, 2> byKind{};
  std::array<Places<int>, 20> byCourse{};
  std::array<Places<int>, 6> byDistance{};

  void Add(const Start& start);
  int Wins() const { return byKind[0][0] + byKind[1][0]; }
};

/// A year's results of an owner or a breeder.
struct HouseResults {
  int64_t prize = 0;
  int64_t added = 0;
  Places<int> places{};

  void Add(const Start& start);
};

/// Results of this year, of last year and of all years.
template <typename Year>
struct History {
  Year thisYear, lastYear, total;
  Day lastStart{};

  void Add(const Start& start, Day day) {
    thisYear.Add(start);
    total.Add(start);
    lastStart = day;
  }
  void BeginYear() {
    lastYear = thisYear;
    thisYear = {};
  }
};

/// A race by its place in the calendar.
struct RaceMark {
  Meeting meeting;
  int race = 0;
};

/// A race that a person's record remembers.
struct Milestone {
  RaceMark mark;
  Terms terms;
  int starters = 0;
  HorseId horse;
  int place = 0;
  char fate = '0';
};
