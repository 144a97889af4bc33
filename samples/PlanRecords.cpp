#include "Dice.h"
#include "People.h"
#include "RaceOffice.h"
#include "RecordParts.h"
#include "Records.h"
#include "core/records/ScheduleRecord.h"
#include "core/records/SlopeTrainingRecord.h"
#include "core/records/SpecialRaceRecord.h"

std::string ScheduleRecord(const Meeting& meeting, bool isRun, Day made) {
  RecordBytes record = Begin(kScheduleRecord, isRun ? '3' : '1', made);
  SetMeeting(record, meeting);
  SetCode(record, "YoubiCD", WeekdayCode(meeting.day));
  if (const Terms main = MainRaceOf(meeting); main.IsGraded()) SetTerms(record, "Jyusyo1", main, meeting);
  return record.Bytes();
}

std::string SpecialRaceRecord(const Race& race, const std::vector<Racehorse*>& horses, Day made) {
  if (race.terms.special == 0) return {};
  RecordBytes record = Begin(kSpecialRaceRecord, '2', made);
  SetRaceKey(record, race);
  SetConditions(record, race);
  if (race.terms.IsHandicap()) record.Set("HandiDate", DateText(made));
  int count = 0;
  for (const Racehorse* horse : RegisteredFor(race, horses)) {
    RecordBytes entry = Blank(kEntryBlock);
    SetHorse(entry, horse->id, YearOf(race.meeting.day));
    entry.SetNumber("Num", ++count).SetNumber("Futan", WeightToCarry(race.terms, *horse, race.meeting.day));
    // Guests from abroad and from local racing.
    entry.SetNumber("Koryu", horse->id.IsVisitor() ? 2 : horse->id.Symbol() == "05");
    record.SetBlock(Indexed("Entry", count), entry);
  }
  return record.SetNumber("TorokuTosu", count).Bytes();
}

std::string TrainingRecord(uint64_t seed, const Racehorse& horse, Day made) {
  // The part of the horses that goes up, from Monday on. Few begin before they are registered.
  constexpr double kShares[] = {0.01, 0.1, 0.38, 0.3, 0.12, 0.06, 0.08};
  const HorseId id = horse.id;
  Dice dice(seed, 'H', id.year, id.number, Number(made));
  if (!dice.Chance(kShares[WeekdayOf(made) - 1] * (horse.IsRegisteredOn(MondayOf(made)) ? 1 : 0.03)))
    return {};
  RecordBytes record = Begin(kSlopeTrainingRecord, '1', made);
  record.SetNumber("TresenKubun", id.Stable() % 2).Set("ChokyoDate", DateText(made));
  record.SetNumber("ChokyoTime", ClockMinutes(dice.Between(5 * 60, 10 * 60)))
      .Set("KettoNum", id.Registration());
  // Some only canter. Now and then the clock misses the first furlong, which leaves zeros.
  const int pace = dice.Chance(0.4) ? dice.Between(140, 165) : 125;
  const int furlongs = dice.Chance(0.01) ? 3 : 4;
  // Counted from the finish; the last furlongs are the fastest.
  for (int furlong = 1, sum = 0; furlong <= furlongs; ++furlong) {
    const int lap = pace + 4 * furlong + dice.Between(-6, 9);
    sum += lap;
    record.SetNumber(Indexed("LapTime", furlong), lap);
    if (furlong > 1) record.SetNumber(Indexed("HaronTime", furlong), sum);
  }
  return record.Bytes();
}
