/*
 * Works out how a finished race unfolded: laps, the order at the corners and each horse's closing
 * time. The constructor works backwards from the final times, so RunRace must have set them, and
 * it uses seeded dice so that the story stays the same. MarginCode stands apart and puts the gap
 * between two finishers into a code.
 */
#include "RaceStory.h"

#include <algorithm>
#include <numeric>

#include "Dice.h"

namespace {

std::vector<int> LapsOf(const Race& race, int time) {
  Dice dice(race.seed, 'L');
  const int distance = race.terms.distance;
  std::vector<int> laps;
  int told = 0;
  // The first lap takes the odd metres, so that the last mark falls on the finish: 2500 metres
  // start with 100, 1600 with a full 200.
  for (int metres = (distance - 1) % 200 + 1; metres <= distance; metres += 200) {
    // The start costs six tenths.
    const int passed = metres == distance ? time : 6 + (time - 6) * metres / distance + dice.Between(-2, 2);
    // As differences of passing times, the laps add up to exactly the winner's time, despite the
    // random shifts.
    laps.push_back(passed - told);
    told = passed;
  }
  return laps;
}

}  // namespace

RaceStory::RaceStory(const Race& race) : runners(race.runners.size()) {
  const std::vector<const Runner*> placed = race.Placed();
  if (placed.empty()) return;
  const double best = placed.front()->time;
  laps = LapsOf(race, Tenths(best));

  struct Gap {
    double seconds;  ///< behind the leader
    size_t runner;
  };
  // `progress` is how much of the way to the final distances is done.
  const auto gapsAt = [&](double progress) {
    // Starting the dice afresh gives a horse the same early gap at each call, so the field shifts
    // gradually from corner to corner. The draw also happens for horses that do not start, to keep
    // the others' values in step.
    Dice dice(race.seed, 'C');
    std::vector<Gap> gaps;
    for (size_t i = 0; i < race.runners.size(); ++i) {
      const Runner& runner = race.runners[i];
      const double early = 0.6 * (runner.style - 1) + 0.5 * dice.Unit();
      // A horse without a place drifts towards five seconds behind the winner.
      const double final = runner.place != 0 ? runner.time - best : 5;
      if (runner.Starts()) gaps.push_back({early * (1 - progress) + final * progress, i});
    }
    std::sort(gaps.begin(), gaps.end(), [](const Gap& a, const Gap& b) { return a.seconds < b.seconds; });
    const double leader = gaps.front().seconds;
    for (Gap& gap : gaps) gap.seconds -= leader;
    return gaps;
  };

  // Races under 1700 metres have just the last two corners.
  for (int corner = race.terms.distance < 1700 ? 3 : 1; corner <= 4; ++corner) {
    const std::vector<Gap> gaps = gapsAt(0.1 * corner - 0.1);
    std::string order;
    for (size_t i = 0; i < gaps.size(); ++i) {
      const double gap = i == 0 ? 0 : gaps[i].seconds - gaps[i - 1].seconds;
      // Gaps of 0.3, 0.6 and 1.2 seconds between horses 5, 2, 8 and 1 are written "5,2-8=1".
      if (i > 0) order += gap > 1 ? "=" : gap > 0.4 ? "-" : ",";
      order += std::to_string(race.runners[gaps[i].runner].number);
      runners[gaps[i].runner].corners[static_cast<size_t>(corner) - 1] = static_cast<int>(i) + 1;
    }
    corners.push_back({corner, order});
  }
  const int last3 = std::accumulate(laps.end() - 3, laps.end(), 0);
  for (const Gap& gap : gapsAt(0.4)) {
    const Runner& runner = race.runners[gap.runner];
    // The leading laps' closing time plus what the horse lost since then: from 1.0 second behind
    // to 0.4 at the finish makes it 6 tenths faster.
    if (runner.place != 0) runners[gap.runner].last3 = last3 + Tenths(runner.time - best - gap.seconds);
  }
}

std::string MarginCode(const Runner& ahead, const Runner& behind) {
  if (behind.deadHeat) return "D  ";
  struct Step {
    double most;  ///< lengths
    const char* code;
  };
  constexpr Step kSteps[] = {{0.08, "H  "}, {0.2, "A  "},  {0.35, "K  "}, {0.62, " 12"}, {0.87, " 34"},
                             {1.12, "1  "}, {1.37, "114"}, {1.62, "112"}, {1.87, "134"}, {2.25, "2  "},
                             {2.75, "212"}, {3.25, "3  "}, {3.75, "312"}, {4.5, "4  "},  {5.5, "5  "},
                             {6.5, "6  "},  {7.5, "7  "},  {8.5, "8  "},  {9.5, "9  "},  {10.5, "Z  "}};
  constexpr double kLength = 0.165;  ///< seconds
  const double lengths = (behind.time - ahead.time) / kLength;
  // The limits rise, so the first one above the gap decides: 0.2 seconds are about 1.21 lengths,
  // which gives "114". A gap past the last limit gets "T  ".
  const auto* step =
      std::find_if(std::begin(kSteps), std::end(kSteps), [&](const Step& s) { return lengths < s.most; });
  return step == std::end(kSteps) ? "T  " : step->code;
}
