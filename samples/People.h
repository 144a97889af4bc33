#pragma once

#include <cstdint>
#include <string>

#include "Days.h"
#include "Names.h"

/// Who holds a place in the world of racing, and since when. The number of places stays the same: when a
/// career ends, somebody new follows.
struct Career {
  int place = 0;
  int generation = 0;
  int firstYear = 0;
  int lastYear = 0;

  bool operator==(const Career&) const = default;
};

/// A jockey or a trainer.
struct Person {
  Career career;
  std::string code;
  Name name;
  Day born;
  Day licensed;
  bool woman = false;
  bool west = false;
  bool visitor = false;  ///< rides here for a few months only
  bool jumps = false;    ///< has the licence for jump races
  std::string home;      ///< a visitor's country
};

/// An owner or a breeder.
struct House {
  std::string code;
  std::string fullName;  ///< with its legal form written out
  std::string name;      ///< without it
  std::string kana;
  std::string latin;
  std::string place;    ///< a breeder's
  std::string colours;  ///< an owner's
};

constexpr int kJockeys = 150;
constexpr int kVisitors = 6;  ///< the last of the jockeys
constexpr int kTrainers = 190;
constexpr int kOwners = 1800;
constexpr int kBreeders = 900;

/// Every other place is in the west.
constexpr bool IsWest(int place) {
  return place % 2 == 1;
}
/// One in three jockeys rides in jump races.
constexpr bool Jumps(int jockey) {
  return jockey / 2 % 3 == 0 && jockey < kJockeys - kVisitors;
}

Career JockeyCareer(uint64_t seed, int place, int year);
Career TrainerCareer(uint64_t seed, int place, int year);

Person Jockey(uint64_t seed, const Career& career);
Person Trainer(uint64_t seed, const Career& career);
House Owner(uint64_t seed, int number);
House Breeder(uint64_t seed, int number);

/// The first characters of a name, as race cards print it.
std::string ShortName(const Person& person);
