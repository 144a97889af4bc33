#include "Dice.h"
#include "People.h"
#include "RaceOffice.h"
#include "RecordParts.h"
#include "Records.h"
#include "core/records/ScheduleRecord.h"
#include "core/records/SlopeTrainingRecord.h"
#include "core/records/SpecialRaceRecord.h"

std::string ScheduleRecord(const Meeting& meeting, Day made) {
  RecordBytes record = Begin(kScheduleRecord, '1', made);
  SetMeeting(record, meeting);
  SetCode(record, "YoubiCD", WeekdayCode(meeting.day));
  if (const Terms main = MainRaceOf(meeting); main.IsGraded()) SetTerms(record, "Jyusyo1", main, meeting);
  return record.Bytes();
}

std::string SpecialRaceRecord(const Race& race, Day made) {
  if (race.terms.special == 0) return {};
  RecordBytes record = Begin(kSpecialRaceRecord, '2', made);
  SetRaceKey(record, race);
  SetConditions(record, race);
  if (race.terms.IsHandicap()) record.Set("HandiDate", DateText(made));
  record.SetNumber("TorokuTosu", static_cast<int>(race.runners.size()));
  for (const Runner& runner : race.runners) {
    RecordBytes entry = Blank(kEntryBlock);
    SetHorse(entry, runner.horse->id, YearOf(race.meeting.day));
    entry.SetNumber("Num", runner.number).SetNumber("Futan", runner.carried);
    record.SetBlock(Indexed("Entry", runner.number), entry);
  }
  return record.Bytes();
}

std::string TrainingRecords(const Race& race, Day made) {
  std::string records;
  for (const Runner& runner : race.runners) {
    const HorseId id = runner.horse->id;
    Dice dice(race.seed, 'H', runner.number, Number(made));
    if (id.IsVisitor() || dice.Chance(0.75)) continue;
    RecordBytes record = Begin(kSlopeTrainingRecord, '1', made);
    record.SetNumber("TresenKubun", id.Stable() % 2).Set("ChokyoDate", DateText(made));
    record.SetNumber("ChokyoTime", dice.Between(5, 9) * 100 + dice.Below(60))
        .Set("KettoNum", id.Registration());
    // Counted from the finish; the last furlongs are the fastest.
    for (int furlong = 1, sum = 0; furlong <= 4; ++furlong) {
      const int lap = 125 + 4 * furlong + dice.Between(-3, 12);
      sum += lap;
      record.SetNumber(Indexed("LapTime", furlong), lap);
      if (furlong > 1) record.SetNumber(Indexed("HaronTime", furlong), sum);
    }
    records += record.Bytes();
  }
  return records;
}
