/*
 * Gathers the race-day records of one day in memory and hands them over together at the end. Write
 * sets the date that is part of every key and empties the records of the call before; the private
 * methods rely on both, since many of them append. Announcements read the full race and check for
 * themselves what is due, while forecasts, sales and results get the race as AsKnown returns it
 * for the time.
 */
#include "LiveFiles.h"

#include "RaceDay.h"
#include "RaceRun.h"

namespace {

constexpr const char* kWeights = "0B11";
constexpr const char* kResults = "0B12";
constexpr const char* kTimeForecasts = "0B13";
constexpr const char* kChanges = "0B14";
constexpr const char* kMatchForecasts = "0B17";
constexpr const char* kVotes = "0B20";
constexpr const char* kOdds = "0B3";  ///< followed by the number of the odds record

/// Odds are announced every five minutes.
int LastOdds(const Race& race, int time) {
  // Integer division cuts down to a multiple of five: 15:43 is minute 943, 943 / 5 * 5 is 940, and
  // that is 15:40. After the start the result stays at the last step up to the start.
  return std::min(time, race.startTime) / 5 * 5;
}

}  // namespace

std::string& LiveFiles::RaceFile(std::string_view dataSpec, const Race& race) {
  const int number = race.meeting.course * 100 + race.number;
  return mRecords[{std::string(dataSpec), mDate + std::to_string(10000 + number).substr(1)}];
}

void LiveFiles::Write(const std::vector<Race>& races, int time) {
  // Without a race there is no date to write under, so ReplaceLive isn't called at all.
  if (races.empty()) return;
  mDate = DateText(races.front().meeting.day);
  mRecords.clear();
  TellWeather(races, time);
  for (const Race& race : races) {
    const Race known = AsKnown(race, time);
    Announce(race, time);
    if (time >= kMorning) Forecast(known, time);
    if (time >= kMorning && !race.cancelled) Sell(known, time);
    if (const char stage = StageAt(race, time); stage != Stage::kCard) Report(known, stage);
  }
  mFiles.ReplaceLive(mDate, mRecords);
}

void LiveFiles::TellWeather(const std::vector<Race>& races, int time) {
  Weather before;
  for (const Race& race : races) {
    // Race 1 begins a racecourse and has nothing to be compared with, so the races of one
    // racecourse must follow each other in order of number.
    const bool first = race.number == 1;
    const int told = first ? kMorning : race.plannedStart - 25;
    const Weather weather = WeatherAt(mNames.Seed(), race.meeting, race.number);
    if (time >= told)
      DayFile(kChanges) += mAnnouncements.WeatherOf(race.meeting, weather, first ? nullptr : &before, told);
    before = weather;
  }
}

void LiveFiles::Announce(const Race& race, int time) {
  for (const Runner& runner : race.runners) {
    const int withdrawn = WithdrawalTime(race, runner);
    if (!runner.Starts() && time >= withdrawn)
      DayFile(kChanges) += mAnnouncements.Withdrawal(race, runner, withdrawn);
    if (runner.formerJockey >= 0 && time >= JockeyChangeTime(race))
      DayFile(kChanges) += mAnnouncements.JockeyChange(race, runner, JockeyChangeTime(race));
  }
  // The delay is told only once and with its own time, however much later the files are written.
  if (race.startTime != race.plannedStart && time >= DelayTime(race))
    DayFile(kChanges) += mAnnouncements.Delay(race, DelayTime(race));
  if (time >= WeighingTime(race)) DayFile(kWeights) += mAnnouncements.Weights(race, WeighingTime(race));
}

void LiveFiles::Forecast(const Race& known, int time) {
  DayFile(kTimeForecasts) += mAnnouncements.TimeForecast(known, time);
  DayFile(kMatchForecasts) += mAnnouncements.MatchForecast(known, time);
}

void LiveFiles::Sell(const Race& known, int time) {
  const Day day = known.meeting.day;
  const bool closed = time >= known.startTime;
  const double sales = SalesAt(known, time);
  const std::string told = AnnouncementTime(day, LastOdds(known, time));
  for (int number = 1; number <= 6; ++number)
    RaceFile(kOdds + std::to_string(number), known) =
        mMoney.Odds(known, number, closed ? '3' : '1', day, told, sales);
  // Votes appear only from the start on, when the odds above have turned to kind '3'.
  if (closed) RaceFile(kVotes, known) = mMoney.Votes(known, '2', day) + mMoney.TrifectaVotes(known, '2', day);
}

void LiveFiles::Report(const Race& known, char stage) {
  const Day day = known.meeting.day;
  std::string& records = RaceFile(kResults, known);
  // Assigned, not appended: the race's file holds one result, which is then added to the day's
  // file with its payouts.
  records = mRaces.RaceOf(known, stage, day) + mRaces.RunnersOf(known, stage, day);
  // Payouts follow when all places are fixed.
  if (stage >= Stage::kAllPlaces) records += mMoney.Payouts(known, '1', day);
  DayFile(kResults) += records;
}
