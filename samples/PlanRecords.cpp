#include "PlanRecords.h"

#include "Dice.h"
#include "RaceOffice.h"
#include "RecordParts.h"
#include "core/records/ScheduleRecord.h"
#include "core/records/SlopeTrainingRecord.h"
#include "core/records/SpecialRaceRecord.h"

namespace {

constexpr size_t kMostRegistered = 40;

void SetGradedRace(RecordBytes& record, int number, const Terms& terms, int year) {
  const RaceTitle title = TitleOf(terms, year);
  const std::string race = Indexed("Jyusyo", number);
  record.SetNumber(race + "TokuNum", terms.special).Set(race + "Hondai", title.text);
  record.Set(race + "Ryakusyo10", title.ten)
      .Set(race + "Ryakusyo6", title.six)
      .Set(race + "Ryakusyo3", title.three);
  record.SetNumber(race + "Nkai", title.running).Set(race + "GradeCD", std::string_view(&terms.grade, 1));
  record.Set(race + "SyubetuCD", terms.AgeCode()).Set(race + "KigoCD", EntryCode(terms));
  record.Set(race + "JyuryoCD", std::string_view(&terms.weightRule, 1));
  record.SetNumber(race + "Kyori", terms.track->distance).Set(race + "TrackCD", terms.track->code);
}

}  // namespace

std::string PlanRecords::MeetingOf(const Meeting& meeting, Day made) const {
  static const RecordBytes blank = [] {
    RecordBytes record = ZeroFilled(kScheduleRecord, {});
    for (int race = 1; race <= 3; ++race) {
      for (const std::string_view text : {"Hondai", "Ryakusyo10", "Ryakusyo6", "Ryakusyo3", "GradeCD"})
        record.Set(Indexed("Jyusyo", race, text), "");
    }
    return record;
  }();
  RecordBytes record = Begin(blank, '1', made);
  SetMeeting(record, meeting);
  const char weekday = WeekdayCode(meeting.day);
  record.Set("YoubiCD", std::string_view(&weekday, 1));
  const int year = YearOf(meeting.day);
  int graded = 0;
  if (const Terms main = MainRace(meeting); main.IsGraded()) SetGradedRace(record, ++graded, main, year);
  if (const auto jump = GradedJumpRace(meeting)) SetGradedRace(record, ++graded, *jump, year);
  return record.Bytes();
}

std::string PlanRecords::RegistrationOf(const Race& race, const std::vector<Race>& others, Day made) {
  static const RecordBytes blank = ZeroFilled(
      kSpecialRaceRecord, {"Hondai", "Fukudai", "Kakko", "Ryakusyo", "GradeCD", "CourseKubun", "Entry"});
  static const RecordBytes blankEntry = ZeroFilled(kEntryBlock, {"Bamei", "ChokyosiRyakusyo"});
  const Terms& terms = race.terms;
  std::vector<const Racehorse*> horses;
  const auto add = [&](const Race& from, size_t most) {
    for (const Runner& runner : from.runners) {
      if (horses.size() < most && !runner.horse->IsVisitor()) horses.push_back(runner.horse);
    }
  };
  add(race, kMostRegistered);
  for (const Race& other : others) {
    const Terms& same = other.terms;
    if (&other != &race && same.special != 0 && same.raceClass == terms.raceClass &&
        same.youngest == terms.youngest && same.IsJump() == terms.IsJump())
      add(other, race.runners.size() + 6);
  }

  RecordBytes record = Begin(blank, '2', made);
  SetRaceKey(record, race.meeting, race.number);
  SetTitle(record, terms, race.meeting.day);
  SetConditions(record, terms);
  record.SetNumber("Kyori", terms.track->distance).Set("TrackCD", terms.track->code);
  if (terms.weightRule == '1') record.Set("HandiDate", DateText(made));
  record.SetNumber("TorokuTosu", static_cast<int>(horses.size()));
  for (size_t i = 0; i < horses.size(); ++i) {
    const Racehorse& horse = *horses[i];
    const Person& trainer = mNames.TrainerAt(horse.foal.stable);
    RecordBytes entry = blankEntry;
    entry.SetNumber("Num", static_cast<int>(i) + 1).Set("KettoNum", horse.foal.id.Registration());
    entry.Set("Bamei", mNames.Horses().NameOf(horse.foal.id).text);
    entry.Set("UmaKigoCD", mNames.Horses().SymbolOf(horse.foal.id));
    entry.SetNumber("SexCD", mNames.SexOf(horse, YearOf(race.meeting.day)))
        .Set("TozaiCD", trainer.west ? "2" : "1");
    entry.Set("ChokyosiCode", trainer.code).Set("ChokyosiRyakusyo", ShortName(trainer));
    entry.SetNumber("Futan", WeightToCarry(terms, horse, race.meeting.day));
    record.SetBlock(Indexed("Entry", static_cast<int>(i) + 1), entry);
  }
  return record.Bytes();
}

std::string PlanRecords::TrainingOf(const Racehorse& horse, Day day) const {
  static const RecordBytes blank = ZeroFilled(kSlopeTrainingRecord, {});
  Dice dice(mNames.Seed(), 'H', horse.foal.id.year, horse.foal.id.number, Number(day));
  // Wednesdays and Thursdays are for fast work.
  const int weekday = WeekdayOf(day);
  const bool fast = weekday == 3 || weekday == 4;
  if (!dice.Chance(fast ? 0.35 : 0.15)) return {};
  RecordBytes record = Begin(blank, '1', day);
  record.Set("TresenKubun", IsWest(horse.foal.stable) ? "1" : "0").Set("ChokyoDate", DateText(day));
  record.SetNumber("ChokyoTime", dice.Between(5, 9) * 100 + dice.Below(60))
      .Set("KettoNum", horse.foal.id.Registration());
  const double pace = (fast ? 13.3 : 15) - 0.25 * horse.foal.ability + 0.4 * dice.Bell();
  int sum = 0;
  // Backwards from the finish; the last furlongs are the fastest.
  for (int furlong = 1; furlong <= 4; ++furlong) {
    const int lap = static_cast<int>(10 * (pace + 0.35 * (furlong - 2) + 0.2 * dice.Bell()));
    sum += lap;
    record.SetNumber(Indexed("LapTime", furlong), lap);
    if (furlong > 1) record.SetNumber(Indexed("HaronTime", furlong), sum);
  }
  return record.Bytes();
}
