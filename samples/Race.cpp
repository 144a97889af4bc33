#include "Race.h"

#include <algorithm>

int Race::Starters() const {
  return static_cast<int>(
      std::count_if(runners.begin(), runners.end(), [](const Runner& r) { return r.Starts(); }));
}

int Race::Finishers() const {
  return static_cast<int>(
      std::count_if(runners.begin(), runners.end(), [](const Runner& r) { return r.Finishes(); }));
}

std::vector<const Runner*> Race::Arrivals() const {
  std::vector<const Runner*> arrivals;
  for (const Runner& runner : runners) {
    if (runner.Finishes()) arrivals.push_back(&runner);
  }
  std::sort(arrivals.begin(), arrivals.end(),
            [](const Runner* a, const Runner* b) { return a->arrival < b->arrival; });
  return arrivals;
}

const Runner* Race::Winner() const {
  const auto winner =
      std::find_if(runners.begin(), runners.end(), [](const Runner& runner) { return runner.place == 1; });
  return winner == runners.end() ? nullptr : &*winner;
}
