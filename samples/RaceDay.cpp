/*
 * Turns a finished race back into what was public at a given minute of its day. Announcements have
 * their own times, mostly set from the planned start, while the stages of the result follow the
 * real start. AsKnown combines both on a copy and leaves the full race untouched.
 */
#include "RaceDay.h"

#include <algorithm>

int WithdrawalTime(const Race& race, const Runner& runner) {
  switch (runner.fate) {
    case Fate::kScratched:
      // Number 4 is announced at 7:34.
      return kMorning + 30 + runner.number;
    case Fate::kExcluded:
      return race.plannedStart - 20;
    default:
      return race.startTime;
  }
}

int JockeyChangeTime(const Race& race) {
  return race.plannedStart - 95;
}

int DelayTime(const Race& race) {
  return race.plannedStart - 10;
}

int WeighingTime(const Race& race) {
  return race.plannedStart - 65;
}

char StageAt(const Race& race, int time) {
  struct Step {
    int minutes;
    char stage;
  };
  constexpr Step kSteps[] = {
      {20, Stage::kAllTimes}, {15, Stage::kAllPlaces}, {11, Stage::kTopFive}, {8, Stage::kTopThree}};
  // The latest step comes first, so the first match is the furthest stage. Twelve minutes after
  // the start gives the top five.
  for (const Step& step : kSteps) {
    if (time >= race.startTime + step.minutes) return step.stage;
  }
  return Stage::kCard;
}

Race AsKnown(const Race& race, int time) {
  Race known = race;
  if (time < DelayTime(race)) known.startTime = race.plannedStart;
  const char stage = StageAt(race, time);
  // 99 stands above any place and means that nothing is held back.
  const int places = stage == Stage::kCard       ? 0
                     : stage == Stage::kTopThree ? 3
                     : stage == Stage::kTopFive  ? 5
                                                 : 99;
  for (Runner& runner : known.runners) {
    if (!runner.Starts() && time < WithdrawalTime(race, runner)) runner.fate = Fate::kNone;
    if (runner.Starts() && places == 0) runner.fate = Fate::kNone;
    if (runner.formerJockey >= 0 && time < JockeyChangeTime(race)) {
      runner.jockey = runner.formerJockey;
      runner.formerJockey = -1;
    }
    // A runner without a place stays blank until all places are out, as its missing place would
    // tell too much.
    if (runner.place == 0 ? places < 99 : runner.place > places) {
      runner.place = runner.arrival = runner.prize = runner.added = 0;
      runner.time = 0;
    }
  }
  return known;
}

double SalesAt(const Race& race, int time) {
  // Half of the money comes in the last minutes.
  const double part =
      std::clamp(static_cast<double>(time - kMorning) / (race.startTime - kMorning), 0.05, 1.0);
  // Halfway between morning and start, 0.25 + 0.03 or about 28 percent is cast. The start must lie
  // after kMorning, or the division above fails.
  return 0.5 * part + 0.5 * part * part * part * part;
}
