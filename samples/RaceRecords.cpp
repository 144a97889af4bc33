#include "RaceRecords.h"

#include <algorithm>
#include <cmath>

#include "Dice.h"
#include "Forecast.h"
#include "RecordParts.h"
#include "core/records/RaceRecord.h"
#include "core/records/RunnerRecord.h"

namespace {

/// The winners, or for a winner the next in line.
std::vector<const Runner*> Rivals(const std::vector<const Runner*>& arrivals, const Runner& runner) {
  std::vector<const Runner*> rivals;
  int place = 0;
  for (const Runner* other : arrivals) {
    if (other == &runner || other->place == 0) continue;
    if (place != 0 && other->place != place) break;
    if (runner.place == 1 || other->place == 1) {
      place = other->place;
      rivals.push_back(other);
    }
  }
  if (rivals.size() > 3) rivals.resize(3);
  return rivals;
}

std::string TimeDifference(const Runner& runner, const std::vector<const Runner*>& rivals) {
  if (!runner.Finishes() || rivals.empty()) return "0000";
  const int tenths = std::min(999, std::abs(Tenths(runner.time) - Tenths(rivals.front()->time)));
  const std::string digits = std::to_string(1000 + tenths).substr(1);
  return (runner.place == 1 && tenths > 0 ? "-" : "+") + digits;
}

void SetStory(RecordBytes& record, const Race& race, const RaceStory& story) {
  record.SetNumbers("LapTime1", story.laps);
  if (race.terms.IsJump()) {
    const double mile = race.Arrivals().front()->time * 1600 / race.terms.track->distance;
    record.SetNumber("SyogaiMileTime", ClockTime(Tenths(mile)));
  }
  record.SetNumber("HaronTimeS3", story.first3).SetNumber("HaronTimeS4", story.first4);
  record.SetNumber("HaronTimeL3", story.last3).SetNumber("HaronTimeL4", story.last4);
  for (size_t i = 0; i < story.corners.size(); ++i) {
    const int group = static_cast<int>(i) + 1;
    record.SetNumber(Indexed("Corner", group), story.corners[i].number);
    record.SetNumber(Indexed("Syukaisu", group), story.corners[i].lap);
    record.Set(Indexed("Jyuni", group), story.corners[i].order);
  }
}

}  // namespace

std::string RaceRecords::RaceOf(const Race& race, char stage, Day made) {
  static const RecordBytes blank = ZeroFilled(kRaceRecord, {"Hondai", "Fukudai", "Kakko", "Ryakusyo",
                                                            "GradeCD", "JyokenName", "CourseKubun", "Jyuni"});
  const Terms& terms = race.terms;
  RecordBytes record =
      Begin(blank, race.cancelled && stage >= Stage::kTopThree ? Stage::kCancelled : stage, made);
  SetRaceKey(record, race.meeting, race.number);
  SetTitle(record, terms, race.meeting.day);
  SetConditions(record, terms);
  record.SetNumber("Kyori", terms.track->distance).Set("TrackCD", terms.track->code);
  if (terms.track->Ground() == Surface::Turf)
    record.Set("CourseKubunCD", race.meeting.dayOfMeeting <= 4 ? "A " : "B ");
  for (int place = 1; place <= 5; ++place) record.SetNumber(Indexed("Honsyokin", place), terms.Prize(place));
  record.SetNumber("HassoTime", ClockMinutes(race.startTime));
  if (race.startTime != race.plannedStart)
    record.SetNumber("HassoTimeBefore", ClockMinutes(race.plannedStart));
  record.SetNumber("TorokuTosu", static_cast<int>(race.runners.size()));
  if (stage == Stage::kEntries) return record.Bytes();
  if (stage < Stage::kTopThree || race.cancelled)
    return record.SetNumber("SyussoTosu", static_cast<int>(race.runners.size())).Bytes();

  record.SetNumber("SyussoTosu", race.Starters()).SetNumber("NyusenTosu", race.Finishers());
  record.SetNumber("TenkoCD", race.weather.sky);
  if (terms.track->Ground() == Surface::Dirt)
    record.SetNumber("DirtBabaCD", race.weather.dirt);
  else
    record.SetNumber("SibaBabaCD", race.weather.turf);
  if (terms.special != 0) {
    for (int place = 1; place <= 3; ++place) {
      const auto placed = std::find_if(race.runners.begin(), race.runners.end(),
                                       [&](const Runner& runner) { return runner.place == place; });
      if (placed != race.runners.end()) record.SetNumber(Indexed("Fukasyokin", place), placed->added);
    }
  }
  if (stage >= Stage::kAllTimes) SetStory(record, race, RaceStory(mNames.Seed(), race));
  return record.Set("RecordUpKubun", race.record ? "2" : "0").Bytes();
}

std::string RaceRecords::RunnersOf(const Race& race, char stage, Day made) {
  static const RecordBytes blank =
      ZeroFilled(kRunnerRecord, {"Bamei", "ChokyosiRyakusyo", "BanusiName", "Fukusyoku", "reserved",
                                 "KisyuRyakusyo", "ZogenFugo", "ZogenSa", "BaTaijyu", "ChakusaCD"});
  const bool run = stage >= Stage::kTopThree && !race.cancelled;
  const char kind = race.cancelled && stage >= Stage::kTopThree ? Stage::kCancelled : stage;
  const RaceStory story(mNames.Seed(), race);
  const std::vector<Ticket> odds =
      run ? Betting(mNames.Seed(), race).Tickets(Bet::Win) : std::vector<Ticket>();
  const std::vector<Forecast> forecasts = ForecastsOf(mNames.Seed(), race);
  std::string records;
  for (size_t i = 0; i < race.runners.size(); ++i) {
    RecordBytes record = Begin(blank, kind, made);
    SetEntry(record, race, race.runners[i]);
    if (stage >= Stage::kCard) {
      const Forecast& forecast = forecasts[i];
      record.SetNumber("Wakuban", race.runners[i].bracket).SetNumber("Umaban", race.runners[i].number);
      record.Set("DMKubun", run ? "3" : "1").SetNumber("DMJyuni", forecast.rank);
      record.SetNumber("DMTime", ForecastClock(forecast.time));
      record.SetNumber("DMGosaP", forecast.errorUp).SetNumber("DMGosaM", forecast.errorDown);
    }
    if (run) SetResult(record, race, race.runners[i]);
    if (run && race.runners[i].Starts())
      record.SetNumber("Odds", odds[i].odds).SetNumber("Ninki", odds[i].rank);
    if (run && race.runners[i].Starts() && stage >= Stage::kAllTimes) {
      record.SetNumber("HaronTimeL3", story.runners[i].last3)
          .SetNumber("HaronTimeL4", story.runners[i].last4);
      record.SetNumbers("Jyuni1c", story.runners[i].corners);
    }
    records += record.Bytes();
  }
  return records;
}

void RaceRecords::SetEntry(RecordBytes& record, const Race& race, const Runner& runner) {
  const Racehorse& horse = *runner.horse;
  const HorseId id = horse.foal.id;
  SetRaceKey(record, race.meeting, race.number);
  record.Set("KettoNum", id.Registration()).Set("Bamei", mNames.Horses().NameOf(id).text);
  record.SetNumber("SexCD", mNames.SexOf(horse, YearOf(race.meeting.day))).Set("HinsyuCD", "1");
  record.SetNumber("Barei", horse.AgeOn(race.meeting.day)).SetNumber("KeiroCD", mNames.Horses().CoatOf(id));
  if (horse.IsVisitor()) {
    const auto number = static_cast<uint64_t>(id.number);
    record.Set("UmaKigoCD", "26").Set("TozaiCD", "4");
    record.Set("ChokyosiRyakusyo", VisitorName(number).text.substr(6));
    record.Set("BanusiName", VisitorName(number + 1).text);
  } else {
    const Person& trainer = mNames.TrainerAt(horse.foal.stable);
    const House& owner = mNames.OwnerAt(horse.foal.owner);
    record.Set("UmaKigoCD", mNames.Horses().SymbolOf(id)).Set("TozaiCD", trainer.west ? "2" : "1");
    record.Set("ChokyosiCode", trainer.code).Set("ChokyosiRyakusyo", ShortName(trainer));
    record.Set("BanusiCode", owner.code).Set("BanusiName", owner.name).Set("Fukusyoku", owner.colours);
  }
  record.Set("Blinker", Dice(mNames.Seed(), 'B', id.year, id.number).Chance(0.1) ? "1" : "0");
  const Person& jockey = mNames.JockeyAt(runner.jockey);
  record.Set("KisyuCode", jockey.code).Set("KisyuRyakusyo", ShortName(jockey));
  record.SetNumber("Futan", runner.carried).SetNumber("MinaraiCD", runner.allowance);
}

void RaceRecords::SetResult(RecordBytes& record, const Race& race, const Runner& runner) {
  if (runner.formerJockey >= 0) {
    const Person& former = mNames.JockeyAt(runner.formerJockey);
    record.Set("KisyuCodeBefore", former.code).Set("KisyuRyakusyoBefore", ShortName(former));
    record.SetNumber("FutanBefore", runner.carried);
  }
  record.Set("IJyoCD", std::string_view(&runner.fate, 1));
  if (runner.fate != Fate::kScratched) {
    const WeightChange change = ChangeOf(runner);
    record.SetNumber("BaTaijyu", runner.weight).Set("ZogenFugo", change.sign).Set("ZogenSa", change.digits);
  }
  if (runner.Starts()) record.SetNumber("KyakusituKubun", runner.style);
  if (!runner.Finishes()) return;

  const std::vector<const Runner*> arrivals = race.Arrivals();
  record.SetNumber("NyusenJyuni", runner.arrival).SetNumber("KakuteiJyuni", runner.place);
  if (runner.level > 1) record.Set("DochakuKubun", "1").SetNumber("DochakuTosu", runner.level);
  record.SetNumber("Time", ClockTime(Tenths(runner.time)));
  if (runner.arrival > 1)
    record.Set("ChakusaCD", MarginCode(*arrivals[static_cast<size_t>(runner.arrival) - 2], runner));
  record.SetNumber("Honsyokin", runner.prize).SetNumber("Fukasyokin", runner.added);
  record.Set("RecordUpKubun", race.record && runner.place == 1 ? "2" : "0");
  const std::vector<const Runner*> rivals = Rivals(arrivals, runner);
  for (size_t i = 0; i < rivals.size(); ++i) {
    const HorseId rival = rivals[i]->horse->foal.id;
    record.Set(Indexed("KettoNum", static_cast<int>(i) + 1), rival.Registration());
    record.Set(Indexed("Bamei", static_cast<int>(i) + 1), mNames.Horses().NameOf(rival).text);
  }
  record.Set("TimeDiff", TimeDifference(runner, rivals));
}
