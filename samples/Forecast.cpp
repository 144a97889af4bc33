/*
 * Turns a runner's standing, shifted by chance, into a finishing time and a score, then ranks the
 * runners by time. Each runner draws from its own dice stream, so asking again about the same race
 * gives the same answer.
 */
#include "Forecast.h"

#include <algorithm>

#include "Dice.h"

std::vector<Forecast> ForecastsOf(uint64_t seed, const Race& race) {
  std::vector<Forecast> forecasts;
  for (const Runner& runner : race.runners) {
    Dice dice(seed, 'Z', race.Key(), runner.number);
    const double standing = runner.standing + 0.3 * dice.Bell();
    Forecast forecast;
    forecast.time = static_cast<int>(race.terms.track->Par() * 100 * (1 - 0.006 * (standing - 2.4)));
    forecast.errorUp = dice.Between(30, 90);
    forecast.errorDown = dice.Between(40, 120);
    forecast.score = std::clamp(static_cast<int>(500 + 130 * standing + 40 * dice.Bell()), 1, 1000);
    forecasts.push_back(forecast);
  }
  for (Forecast& forecast : forecasts) {
    const auto faster = [&](const Forecast& other) { return other.time < forecast.time; };
    // Only faster times count, so equal times share a rank.
    forecast.rank = 1 + static_cast<int>(std::count_if(forecasts.begin(), forecasts.end(), faster));
  }
  return forecasts;
}

int ForecastClock(int hundredths) {
  // 9512 hundredths are one minute and 3512 more, which gives 13512 for 1:35.12.
  return hundredths / 6000 * 10000 + hundredths % 6000;
}
