/*
 * Builds the race-day records of one day as they stand at a given minute, in one pass over the
 * races that adds what is out by then. Weather comes first, then changes and weights an hour
 * before the planned start, then from 7:00 on forecasts, results, odds and, after the start,
 * votes. The texts are kept under a data code with either the date, where races add up, or a race
 * key. Races must come grouped by racecourse and in order from number 1, because the weather is
 * compared with that of the race before.
 */
#include "LiveDay.h"

#include <algorithm>

#include "People.h"
#include "RecordParts.h"
#include "Records.h"
#include "core/records/RaceDayRecords.h"

namespace {

constexpr int kMorning = 7 * 60;

/// Month, day, hour and minute.
std::string AnnouncementTime(Day day, int time) {
  // Adding 10000 and cutting the first digit keeps a leading zero: 905 becomes 10905, then 0905.
  return DateText(day).substr(4) + std::to_string(10000 + ClockMinutes(time)).substr(1);
}

RecordBytes Announcement(const RecordType& type, const Race& race, char kind, int time) {
  RecordBytes record = Begin(type, kind, race.meeting.day);
  SetRaceKey(record, race);
  return record.Set("HappyoTime", AnnouncementTime(race.meeting.day, time));
}

std::string Weights(const Race& race, int time) {
  RecordBytes record = Announcement(kWeightsRecord, race, '1', time);
  for (const Runner& runner : race.runners) {
    const std::string number = std::to_string(runner.number);
    record.SetNumber("Umaban" + number, runner.number).Set("Bamei" + number, runner.horse->id.Names().text);
    // A scratched horse keeps its number and name here but gets no weight.
    if (runner.fate != Fate::kScratched) SetWeight(record, runner, number);
  }
  return record.Bytes();
}

/// The two forecasts: finishing times, and scores against the other horses.
std::string Forecasts(const RecordType& type, const Race& race, int time) {
  // '3' is the last forecast.
  RecordBytes record = Begin(type, time >= race.plannedStart - 20 ? '3' : '2', race.meeting.day);
  SetRaceKey(record, race);
  record.SetNumber("MakeHM", ClockMinutes(time));
  for (const Runner& runner : race.runners) {
    // The fields are found by the runner's number, so a horse that doesn't start leaves its own as
    // they were and moves no other.
    if (!runner.Starts()) continue;
    const int forecast = ForecastTime(race, runner);
    record.SetNumber(Indexed("Umaban", runner.number), runner.number);
    // The addresses are compared, so a caller has to pass the constant itself; a copy of it would
    // be filled as a score forecast.
    if (&type == &kTimeForecastRecord) {
      record.SetNumber(Indexed("DMTime", runner.number), ForecastClock(forecast));
      record.SetNumber(Indexed("DMGosaP", runner.number), 60)
          .SetNumber(Indexed("DMGosaM", runner.number), 80);
    } else {
      // Par is in seconds and the forecast in hundredths. A time one percent under par gives 500 +
      // 10000 * 0.01 = 600; the clamp below keeps very fast or slow times within 1 to 1000.
      const double score = 500 + 10000 * (1 - forecast / (100 * race.terms.Par()));
      record.SetNumber(Indexed("TMScore", runner.number), std::clamp(static_cast<int>(score), 1, 1000));
    }
  }
  return record.Bytes();
}

/// The weather at a racecourse from a race on.
std::string WeatherRecord(const Race& race, const Weather& before, int time) {
  RecordBytes record = Begin(kWeatherRecord, '1', race.meeting.day);
  SetMeeting(record, race.meeting);
  record.Set("HappyoTime", AnnouncementTime(race.meeting.day, time)).SetNumber("HenkoID", 1);
  for (const auto& [which, weather] : {std::pair("Ato", race.weather), std::pair("Mae", before)}) {
    const std::string group = which;
    record.SetNumber(group + "TenkoCD", weather.sky);
    // One going stands for both turf and dirt.
    record.SetNumber(group + "SibaBabaCD", weather.going).SetNumber(group + "DirtBabaCD", weather.going);
  }
  return record.Bytes();
}

/// Horses that don't run, new jockeys, and a later start.
std::string Changes(const Race& race, int time) {
  std::string records;
  for (const Runner& runner : race.runners) {
    const std::string name = runner.horse->id.Names().text;
    if (!runner.Starts()) {
      // The same digit serves as the record's kind and as its reason: 1 for a scratched horse, 2
      // for any other that doesn't start.
      const int kind = runner.fate == Fate::kScratched ? 1 : 2;
      RecordBytes record = Announcement(kScratchRecord, race, static_cast<char>('0' + kind), time);
      record.SetNumber("Umaban", runner.number).Set("Bamei", name);
      records += record.SetNumber("JiyuKubun", kind).Bytes();
    }
    if (runner.jockey != runner.bookedJockey) {
      RecordBytes record = Announcement(kJockeyChangeRecord, race, '1', time);
      record.SetNumber("Umaban", runner.number).Set("Bamei", name);
      for (const auto& [which, jockey] :
           {std::pair("Ato", runner.jockey), std::pair("Mae", runner.bookedJockey)}) {
        const std::string group = which;
        const Person person = PersonOf(kJockeys, jockey);
        // Both jockeys get the same weight, the one that the runner carries in the end.
        record.SetNumber(group + "Futan", runner.carried).Set(group + "KisyuCode", person.code);
        record.Set(group + "KisyuName", person.shortName);
      }
      records += record.Bytes();
    }
  }
  if (race.startTime != race.plannedStart) {
    RecordBytes record = Announcement(kStartTimeRecord, race, '1', time);
    record.SetNumber("AtoHassoTime", ClockMinutes(race.startTime));
    records += record.SetNumber("MaeHassoTime", ClockMinutes(race.plannedStart)).Bytes();
  }
  return records;
}

/// How much of the result is out so many minutes after the start.
struct Step {
  int minutes;
  char stage;
  int places;
};
// The latest step comes first, since the search takes the first that fits: ten minutes after the
// start, 20 and 15 fail and 8 gives the top three. The result is dereferenced at once, so the last
// entry has to fit when the others don't; from 7:00 on it does for starts up to 23:39.
constexpr Step kSteps[] = {{20, Stage::kAllTimes, 99},
                           {15, Stage::kAllPlaces, 99},
                           {8, Stage::kTopThree, 3},
                           {-999, Stage::kCard, 0}};

}  // namespace

ServiceFiles::LiveRecords LiveRecordsOf(const std::vector<Race>& races, int time) {
  ServiceFiles::LiveRecords records;
  Weather before;
  for (const Race& race : races) {
    const Day day = race.meeting.day;
    const std::string date = DateText(day);
    // Race 11 at racecourse 5 gives 10511, and so the date followed by 0511.
    const std::string key = date + std::to_string(10000 + race.meeting.course * 100 + race.number).substr(1);

    // The first race tells its weather at 7:00 in any case, a later one 25 minutes before its
    // planned start and only if something changed.
    const int weatherTime = race.number == 1 ? kMorning : race.plannedStart - 25;
    if (time >= weatherTime && (race.number == 1 || race.weather != before))
      records[{"0B14", date}] += WeatherRecord(race, race.number == 1 ? Weather() : before, weatherTime);
    // This is kept even when the weather isn't told yet, so that each race is compared with its
    // direct predecessor.
    before = race.weather;
    // An hour before the start the horses are weighed, and all changes are announced.
    const int changeTime = race.plannedStart - 60;
    if (time >= changeTime) {
      records[{"0B14", date}] += Changes(race, changeTime);
      records[{"0B11", date}] += Weights(race, changeTime);
    }
    if (time < kMorning) continue;

    const Step& step = *std::find_if(std::begin(kSteps), std::end(kSteps),
                                     [&](const Step& s) { return time >= race.startTime + s.minutes; });
    // AsKnown learns whether the changes are out and how many places are, such as 3 at the stage
    // of the top three. Changes and weights above use the full race instead, as they are written
    // only once they are due.
    const Race known = race.AsKnown(time >= changeTime, step.places);
    records[{"0B13", date}] += Forecasts(kTimeForecastRecord, known, time);
    records[{"0B17", date}] += Forecasts(kMatchForecastRecord, known, time);
    if (step.stage != Stage::kCard) {
      std::string result = RaceRecord(known, step.stage, day) + RunnerRecords(known, step.stage, day);
      if (step.stage >= Stage::kAllPlaces) result += PayoutRecord(known, '1', day);
      // The race's own file holds this result alone, while the day's file collects the results of
      // its races one after the other.
      records[{"0B12", key}] = result;
      records[{"0B12", date}] += result;
    }
    // A cancelled race has no odds or votes but keeps the records written above.
    if (race.cancelled) continue;
    const bool closed = time >= known.startTime;
    // Odds stop at the start, so a later time is cut back to it.
    const std::string told = AnnouncementTime(day, std::min(time, known.startTime));
    const double part = static_cast<double>(time - kMorning) / (known.startTime - kMorning);
    // Sales grow with the square of the time since 7:00. With a start at 15:00, 11:00 is half way
    // and gives 0.1 + 0.9 * 0.25 = 0.325; after the start the value stays at 1. This needs a start
    // later than 7:00.
    const double sales = std::min(0.1 + 0.9 * part * part, 1.0);
    for (int number = 1; number <= 6; ++number)
      records[{"0B3" + std::to_string(number), key}] =
          OddsRecord(known, number, closed ? '3' : '1', day, told, sales);
    if (closed)
      records[{"0B20", key}] = VotesRecord(known, false, '4', day) + VotesRecord(known, true, '4', day);
  }
  return records;
}
