/*
 * Fills the records that tell about a race on its day and returns their bytes. Each method starts
 * from a static blank, built on its first call and never changed after, and sets the kind, the key
 * and the time before the details. Nothing here checks whether an announcement is due: the caller
 * decides that and passes the time to print. The returned texts can be joined as they are, and
 * weather without a change gives an empty one.
 */
#include "LiveRecords.h"

#include "Forecast.h"
#include "RaceDay.h"
#include "RecordParts.h"
#include "core/records/RaceDayRecords.h"

namespace {

constexpr int kLastForecast = 20;  ///< minutes before the start

/// '2' a forecast of the race day, '3' the last one.
char ForecastKind(const Race& race, int time) {
  // This goes by the planned start, so a delay doesn't move it: for a race planned at 15:40 the
  // last forecast begins at 15:20.
  return time >= race.plannedStart - kLastForecast ? '3' : '2';
}

RecordBytes BeginAnnouncement(const RecordBytes& blank, const Race& race, char kind, int time) {
  RecordBytes record = Begin(blank, kind, race.meeting.day);
  SetRaceKey(record, race.meeting, race.number);
  record.Set("HappyoTime", AnnouncementTime(race.meeting.day, time));
  return record;
}

}  // namespace

std::string AnnouncementTime(Day day, int time) {
  // The 10000 pads the clock time to four digits: 7:05 is 705, then 10705, then 0705.
  return DateText(day).substr(4) + std::to_string(10000 + ClockMinutes(time)).substr(1);
}

std::string LiveRecords::Weights(const Race& race, int time) const {
  static const RecordBytes blank(kWeightsRecord);
  RecordBytes record = BeginAnnouncement(blank, race, '1', time);
  for (const Runner& runner : race.runners) {
    record.SetNumber(Indexed("Umaban", runner.number), runner.number);
    record.Set(Indexed("Bamei", runner.number), mNames.Horses().NameOf(runner.horse->foal.id).text);
    // A scratched horse is listed with its number and name only.
    if (runner.fate == Fate::kScratched) continue;
    const WeightChange change = ChangeOf(runner);
    record.SetNumber(Indexed("BaTaijyu", runner.number), runner.weight);
    record.Set(Indexed("ZogenFugo", runner.number), change.sign)
        .Set(Indexed("ZogenSa", runner.number), change.digits);
  }
  return record.Bytes();
}

std::string LiveRecords::TimeForecast(const Race& race, int time) const {
  static const RecordBytes blank(kTimeForecastRecord);
  RecordBytes record = Begin(blank, ForecastKind(race, time), race.meeting.day);
  SetRaceKey(record, race.meeting, race.number);
  record.SetNumber("MakeHM", ClockMinutes(time));
  // There is one forecast for each runner in the same order, so one index fits both lists. Horses
  // that don't start are among them, which keeps the two in step.
  const std::vector<Forecast> forecasts = ForecastsOf(mNames.Seed(), race);
  for (size_t i = 0; i < forecasts.size(); ++i) {
    const int number = race.runners[i].number;
    record.SetNumber(Indexed("Umaban", number), number);
    // A horse that doesn't start keeps its number but gets no time.
    if (!race.runners[i].Starts()) continue;
    record.SetNumber(Indexed("DMTime", number), ForecastClock(forecasts[i].time));
    record.SetNumber(Indexed("DMGosaP", number), forecasts[i].errorUp);
    record.SetNumber(Indexed("DMGosaM", number), forecasts[i].errorDown);
  }
  return record.Bytes();
}

std::string LiveRecords::MatchForecast(const Race& race, int time) const {
  static const RecordBytes blank(kMatchForecastRecord);
  RecordBytes record = Begin(blank, ForecastKind(race, time), race.meeting.day);
  SetRaceKey(record, race.meeting, race.number);
  record.SetNumber("MakeHM", ClockMinutes(time));
  // The same seed and race give the same forecasts as in TimeForecast, so a runner's score and
  // time come from one calculation.
  const std::vector<Forecast> forecasts = ForecastsOf(mNames.Seed(), race);
  for (size_t i = 0; i < forecasts.size(); ++i) {
    const int number = race.runners[i].number;
    record.SetNumber(Indexed("Umaban", number), number);
    if (race.runners[i].Starts()) record.SetNumber(Indexed("TMScore", number), forecasts[i].score);
  }
  return record.Bytes();
}

std::string LiveRecords::WeatherOf(const Meeting& meeting, const Weather& weather, const Weather* before,
                                   int time) const {
  static const RecordBytes blank = ZeroFilled(kWeatherRecord, {});
  // The null test has to come first, because the first weather of a racecourse has no earlier one
  // to read.
  const bool sky = before == nullptr || before->sky != weather.sky;
  const bool going = before == nullptr || before->turf != weather.turf || before->dirt != weather.dirt;
  // HenkoID is 1 for the first weather, 2 for a new sky and 3 for a new going. Whatever the kind,
  // the record carries sky, turf and dirt in full, and the earlier values as well if there are
  // any.
  const auto write = [&](int kind) {
    RecordBytes record = Begin(blank, '1', meeting.day);
    SetMeeting(record, meeting);
    record.Set("HappyoTime", AnnouncementTime(meeting.day, time)).SetNumber("HenkoID", kind);
    record.SetNumber("AtoTenkoCD", weather.sky).SetNumber("AtoSibaBabaCD", weather.turf);
    record.SetNumber("AtoDirtBabaCD", weather.dirt);
    if (before != nullptr) {
      record.SetNumber("MaeTenkoCD", before->sky).SetNumber("MaeSibaBabaCD", before->turf);
      record.SetNumber("MaeDirtBabaCD", before->dirt);
    }
    return record.Bytes();
  };
  if (before == nullptr) return write(1);
  // When sky and going both change there are two records, the sky's first; when neither does, the
  // text is empty.
  return (sky ? write(2) : "") + (going ? write(3) : "");
}

std::string LiveRecords::Withdrawal(const Race& race, const Runner& runner, int time) const {
  static const RecordBytes blank(kScratchRecord);
  RecordBytes record = BeginAnnouncement(blank, race, runner.fate == Fate::kScratched ? '1' : '2', time);
  record.SetNumber("Umaban", runner.number).Set("Bamei", mNames.Horses().NameOf(runner.horse->foal.id).text);
  // The reason repeats the record's kind: 1 for a scratched horse, 2 for any other withdrawal.
  return record.SetNumber("JiyuKubun", runner.fate == Fate::kScratched ? 1 : 2).Bytes();
}

std::string LiveRecords::JockeyChange(const Race& race, const Runner& runner, int time) {
  static const RecordBytes blank = ZeroFilled(kJockeyChangeRecord, {"Bamei", "AtoKisyuName", "MaeKisyuName"});
  const Person& after = mNames.JockeyAt(runner.jockey);
  const Person& before = mNames.JockeyAt(runner.formerJockey);
  RecordBytes record = BeginAnnouncement(blank, race, '1', time);
  record.SetNumber("Umaban", runner.number).Set("Bamei", mNames.Horses().NameOf(runner.horse->foal.id).text);
  // The weight is the runner's present one on both sides, so the record shows a new jockey but no
  // change of weight.
  record.SetNumber("AtoFutan", runner.carried)
      .Set("AtoKisyuCode", after.code)
      .Set("AtoKisyuName", ShortName(after));
  record.SetNumber("MaeFutan", runner.carried).Set("MaeKisyuCode", before.code);
  return record.Set("MaeKisyuName", ShortName(before)).Bytes();
}

std::string LiveRecords::Delay(const Race& race, int time) const {
  static const RecordBytes blank(kStartTimeRecord);
  RecordBytes record = BeginAnnouncement(blank, race, '1', time);
  // Ato fields take what holds now, Mae fields what held before, here the planned start.
  record.SetNumber("AtoHassoTime", ClockMinutes(race.startTime));
  return record.SetNumber("MaeHassoTime", ClockMinutes(race.plannedStart)).Bytes();
}
