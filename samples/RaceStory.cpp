#include "RaceStory.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "Dice.h"

namespace {

/// A horse's way: seconds behind the leader.
struct Gap {
  double seconds;
  const Runner* runner;
};

/// The notation of the records: those close together in parentheses, "-" and "=" for larger gaps.
std::string OrderText(const std::vector<Gap>& gaps) {
  std::string text;
  for (size_t first = 0, next = 0; first < gaps.size(); first = next) {
    for (next = first + 1; next < gaps.size() && gaps[next].seconds - gaps[next - 1].seconds < 0.09;) ++next;
    const bool group = next - first > 1;
    if (first > 0) {
      const double gap = gaps[first].seconds - gaps[first - 1].seconds;
      if (gap > 1)
        text += '=';
      else if (gap > 0.45)
        text += '-';
      else if (!group && text.back() != ')')
        text += ',';
    }
    if (group) text += '(';
    for (size_t i = first; i < next; ++i) {
      if (i > first) text += ',';
      if (first == 0 && i == 0 && group) text += '*';
      text += std::to_string(gaps[i].runner->number);
    }
    if (group) text += ')';
  }
  return text;
}

std::vector<int> CornersOf(const Terms& terms) {
  if (terms.track->Turn() == 0) return {};
  if (!terms.IsJump() && terms.track->distance < 1700) return {3, 4};
  return {1, 2, 3, 4};
}

}  // namespace

int Tenths(double seconds) {
  return static_cast<int>(std::lround(seconds * 10));
}

std::string MarginCode(const Runner& ahead, const Runner& behind) {
  if (behind.place == ahead.place && behind.level > 1) return "D  ";
  struct Step {
    double most;
    const char* code;
  };
  constexpr Step kSteps[] = {{0.08, "H  "}, {0.2, "A  "},  {0.35, "K  "}, {0.62, " 12"}, {0.87, " 34"},
                             {1.12, "1  "}, {1.37, "114"}, {1.62, "112"}, {1.87, "134"}, {2.25, "2  "},
                             {2.75, "212"}, {3.25, "3  "}, {3.75, "312"}, {4.5, "4  "},  {5.5, "5  "},
                             {6.5, "6  "},  {7.5, "7  "},  {8.5, "8  "},  {9.5, "9  "},  {10.5, "Z  "}};
  constexpr double kLength = 0.165;
  const double lengths = std::max(0.0, behind.time - ahead.time) / kLength;
  const auto* step =
      std::find_if(std::begin(kSteps), std::end(kSteps), [&](const Step& s) { return lengths < s.most; });
  return step == std::end(kSteps) ? "T  " : step->code;
}

RaceStory::RaceStory(uint64_t seed, const Race& race) : runners(race.runners.size()) {
  const std::vector<const Runner*> arrivals = race.Arrivals();
  if (arrivals.empty()) return;
  RunLaps(seed, race, Tenths(arrivals.front()->time));
  PassCorners(seed, race);
}

void RaceStory::RunLaps(uint64_t seed, const Race& race, int time) {
  Dice dice(seed, 'L', race.Key());
  const int distance = race.terms.track->distance;
  const int count = (distance + 199) / 200;
  std::vector<double> shares;
  for (int lap = 0; lap < count; ++lap) {
    const double length = lap == 0 && distance % 200 != 0 ? distance % 200 / 200.0 : 1;
    const double pace = lap == 0           ? 12.7
                        : lap == 1         ? 11.3
                        : lap + 1 == count ? 12.2
                        : lap + 3 >= count ? 11.8
                                           : 12.1;
    shares.push_back((pace + 0.18 * dice.Bell()) * length);
  }
  const double total = std::accumulate(shares.begin(), shares.end(), 0.0);
  double passed = 0;
  int told = 0;
  for (const double share : shares) {
    passed += share / total * time;
    laps.push_back(static_cast<int>(std::lround(passed)) - told);
    told += laps.back();
  }
  const auto sum = [&](size_t from, size_t to) {
    return std::accumulate(laps.begin() + static_cast<long>(from), laps.begin() + static_cast<long>(to), 0);
  };
  last3 = sum(laps.size() - 3, laps.size());
  last4 = sum(laps.size() - 4, laps.size());
  if (race.terms.IsJump()) {
    laps.clear();
    return;
  }
  first3 = sum(0, 3);
  first4 = sum(0, 4);
}

void RaceStory::PassCorners(uint64_t seed, const Race& race) {
  Dice dice(seed, 'C', race.Key());
  const double best = race.Arrivals().front()->time;
  std::vector<double> early;
  std::vector<double> final;
  for (const Runner& runner : race.runners) {
    early.push_back(std::max(0.0, 0.62 * (runner.style - 1) + 0.28 * dice.Bell() + 0.25));
    final.push_back(runner.Finishes() ? runner.time - best : 4 + 3 * dice.Unit());
  }
  // How much of the way to the final distances is done: at the corners, and 800 and 600 metres out.
  const auto gapsAt = [&](double progress) {
    std::vector<Gap> gaps;
    for (size_t i = 0; i < race.runners.size(); ++i) {
      if (race.runners[i].Starts())
        gaps.push_back({early[i] * (1 - progress) + final[i] * progress, &race.runners[i]});
    }
    std::sort(gaps.begin(), gaps.end(), [](const Gap& a, const Gap& b) { return a.seconds < b.seconds; });
    return gaps;
  };

  for (const int number : CornersOf(race.terms)) {
    constexpr double kProgress[] = {0, 0, 0.05, 0.2, 0.4};
    const std::vector<Gap> gaps = gapsAt(kProgress[number]);
    const int lap = race.terms.IsJump() || race.terms.track->distance >= 3000 ? 2 : 1;
    corners.push_back({number, lap, OrderText(gaps)});
    for (size_t i = 0; i < gaps.size(); ++i) {
      runners[static_cast<size_t>(gaps[i].runner - race.runners.data())]
          .corners[static_cast<size_t>(number) - 1] = static_cast<int>(i) + 1;
    }
  }
  const auto time = [&](double progress, int last, int Passing::*result) {
    const std::vector<Gap> gaps = gapsAt(progress);
    for (const Gap& gap : gaps) {
      if (!gap.runner->Finishes()) continue;
      runners[static_cast<size_t>(gap.runner - race.runners.data())].*result =
          last + Tenths(gap.runner->time - best - (gap.seconds - gaps.front().seconds));
    }
  };
  time(0.28, last3, &Passing::last3);
  time(0.2, last4, &Passing::last4);
}
