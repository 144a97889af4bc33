/*
 * Makes people and houses on first request and keeps them by number. Nothing is erased, and an
 * unordered_map leaves its elements in place as it grows, so the returned references hold as long
 * as the Register does.
 */
#include "Register.h"

namespace {

template <typename Value, typename Make>
const Value& Once(std::unordered_map<int, Value>& made, int key, Make make) {
  const auto found = made.find(key);
  return found != made.end() ? found->second : made.emplace(key, make()).first->second;
}

// Unique only while place is below 1000: generation 2 and place 15 give 2015.
int Key(const Career& career) {
  return career.generation * 1000 + career.place;
}

}  // namespace

const Person& Register::JockeyOf(const Career& career) {
  return Once(mJockeys, Key(career), [&] { return Jockey(mSeed, career); });
}

const Person& Register::TrainerOf(const Career& career) {
  return Once(mTrainers, Key(career), [&] { return Trainer(mSeed, career); });
}

const House& Register::OwnerAt(int number) {
  return Once(mOwners, number, [&] { return Owner(mSeed, number); });
}

const House& Register::BreederAt(int number) {
  return Once(mBreeders, number, [&] { return Breeder(mSeed, number); });
}

int Register::SexOf(const Racehorse& horse, int year) const {
  if (horse.foal.filly) return 2;
  return !horse.IsVisitor() && mStudbook.IsGelding(horse.foal.id, year) ? 3 : 1;
}
