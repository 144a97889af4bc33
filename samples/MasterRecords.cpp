/*
 * Builds the fixed-field records of horses, jockeys, trainers, owners, breeders, course records,
 * foals and breeding horses. The public functions start a record with Begin, fill its fields by
 * name and return its bytes; the helpers above them fill what several records share. SetPerson
 * serves jockeys and trainers, SetHouse owners and breeders, and SetFeat writes the key of a race
 * together with the horse that ran in it. What is known of a person or horse is looked up for a
 * certain year, mostly that of the day `made`, but for a course record that of the race.
 */
#include <algorithm>

#include "People.h"
#include "RecordParts.h"
#include "Records.h"
#include "core/records/CourseRecord.h"
#include "core/records/HorseRecord.h"
#include "core/records/OwnerRecords.h"
#include "core/records/PedigreeRecords.h"
#include "core/records/PersonRecords.h"

namespace {

/// Groups of places that follow each other in the record.
template <typename Groups>
void SetGroups(RecordBytes& record, std::string_view name, const Groups& groups) {
  // Groups are numbered from 1 in the order given, and the places of one group fill the run of
  // fields that begins at its Chakukaisu1.
  for (int number = 1; const Places& places : groups)
    record.SetNumbers(Indexed(name, number++, "Chakukaisu1"), places);
}

// Place 0 of the prize, added and byKind lists fills the Heichi fields and place 1 the Syogai
// fields. The year is passed in, because the results themselves are not asked for one.
RecordBytes ResultsBlock(const Results& results, int year) {
  RecordBytes block = Blank(kResultsBlock);
  block.SetNumber("SetYear", year);
  block.SetNumber("HonSyokinHeichi", results.prize[0]).SetNumber("HonSyokinSyogai", results.prize[1]);
  block.SetNumber("FukaSyokinHeichi", results.added[0]).SetNumber("FukaSyokinSyogai", results.added[1]);
  block.SetNumbers("HeichiChakukaisu1", results.byKind[0]);
  block.SetNumbers("SyogaiChakukaisu1", results.byKind[1]);
  SetGroups(block, "Jyo", results.byCourse);
  SetGroups(block, "Kyori", results.byDistance);
  return block;
}

/// Race and horse of a feat; zeros for the race when there is none.
void SetFeat(RecordBytes& record, const std::string& group, std::string_view idField, const Feat& feat) {
  // The zeros go in first, so that a feat without starters leaves a filled key and the other
  // fields of the group as Begin made them.
  record.Set(group + std::string(idField), std::string(16, '0'));
  if (feat.starters == 0) return;
  const Meeting& meeting = feat.race.meeting;
  const int numbers = ((meeting.course * 100 + meeting.number) * 100 + meeting.dayOfMeeting) * 100;
  // Adding 100000000 and cutting off the first digit keeps leading zeros. Course 5, meeting 3, day
  // 8 and race 11 give 5030811, then 105030811, then 05030811. The parts have to stay below 100,
  // or they would run into their neighbours.
  const std::string id = std::to_string(100000000 + numbers + feat.race.number).substr(1);
  record.Set(group + std::string(idField), DateText(meeting.day) + id);
  record.SetNumber(group + "SyussoTosu", feat.starters).Set(group + "KettoNum", feat.horse.Registration());
  record.Set(group + "Bamei", feat.horse.Names().text);
}

/// What the records of jockeys and trainers share.
void SetPerson(RecordBytes& record, const std::string& stem, const Person& person, const Career& career,
               Day made) {
  record.Set(stem + "Code", person.code).Set(stem + "Name", person.name.text);
  record.Set(stem + "NameKana", HalfWidthKana(person.name.kana)).Set(stem + "NameEng", person.name.latin);
  record.Set("IssueDate", DateText(person.licensed)).Set("BirthDate", DateText(person.born));
  // A person is marked as deleted from the day after retiring, as the comparison is strict;
  // HorseRecord marks a horse on the very day it leaves.
  if (person.retires < made) record.SetNumber("DelKubun", 1).Set("DelDate", DateText(person.retires));
  record.SetNumber("SexCD", person.woman ? 2 : 1)
      .SetNumber("TozaiCD", person.west ? 2 : 1)
      .Set("Syotai", person.homeland);
  for (int number = 1; const Feat& win : career.gradedWins) {
    const std::string group = Indexed("SaikinJyusyo", number++);
    SetFeat(record, group, "SaikinJyusyoid", win);
    // An unused place among the graded wins has no race whose title could be written, so just the
    // zeros of SetFeat remain.
    if (win.starters != 0) SetTitle(record, group, win.race.terms, YearOf(win.race.meeting.day));
  }
  record.SetBlock("Results1", ResultsBlock(career.thisYear, career.year));
  // The lower bound keeps a career whose year is still 0 from giving -1.
  record.SetBlock("Results2", ResultsBlock(career.lastYear, std::max(0, career.year - 1)));
  // The totals carry the current year of the career too, as they are not bound to a single one.
  record.SetBlock("Results3", ResultsBlock(career.total, career.year));
}

/// What the records of owners and breeders share.
void SetHouse(RecordBytes& record, const std::string& stem, const House& house, const Career& career) {
  record.Set(stem + "Code", house.code).Set(stem + "Name_Co", house.fullName);
  record.Set(stem + "Name", house.name.text).Set(stem + "NameKana", HalfWidthKana(house.name.kana));
  record.Set(stem + "NameEng", house.name.latin);
  for (const auto& [group, results] : {std::pair("H_", career.thisYear), std::pair("R_", career.total)}) {
    // The prefix has to be a std::string, since two character pointers cannot be joined with +.
    const std::string start = group;
    record.SetNumber(start + "SetYear", career.year);
    record.SetNumber(start + "HonSyokinTotal", results.prize[0] + results.prize[1]);
    record.SetNumber(start + "FukaSyokin", results.added[0] + results.added[1]);
    record.SetNumbers(start + "ChakuKaisu1", results.All());
  }
}

std::string BestTimeRecord(const Feat& best, bool isTopRace, bool isFirst) {
  const Race& race = best.race;
  const int year = YearOf(race.meeting.day);
  // The record is dated with the day of the race and not with the day of writing, unlike the
  // others here.
  RecordBytes record = Begin(kCourseRecord, '1', race.meeting.day);
  SetRaceKey(record, race);
  record.SetNumber("Recinfokubun", isTopRace ? 2 : 1).SetNumber("Tokunum", race.terms.special);
  record.Set("Hondai", TitleOf(race.terms, year).text).Set("SyubetuCD", AgeCode(race.terms));
  SetCode(record, "GradeCD", race.terms.grade);
  record.SetNumber("Kyori", race.terms.distance).Set("TrackCD", TrackCode(race.terms, race.meeting.course));
  // 1 is the mark that a new course sets, 2 a record, 3 a time for reference only.
  const int kind = isTopRace ? (race.terms.shortened ? 3 : 2) : (isFirst ? 1 : 2);
  record.SetNumber("Reckubun", kind).SetNumber("Rectime", ClockTime(Tenths(best.runner.time)));
  SetWeather(record, race);
  // Trainer, title and sex are taken for the year of the race, so an old record keeps naming the
  // trainer who held the stable then.
  const Person trainer = PersonOf(kTrainers, kTrainers.Holder(best.horse.Stable(), year));
  const Person jockey = PersonOf(kJockeys, best.runner.jockey);
  record.Set("Recumakettonum1", best.horse.Registration()).Set("Recumabamei1", best.horse.Names().text);
  record.SetNumber("RecumasexCD1", best.horse.Sex(year)).SetNumber("Recumafutan1", best.runner.carried);
  record.Set("Recumachokyosicode1", trainer.code).Set("Recumachokyosiname1", trainer.name.text);
  return record.Set("Recumakisyucode1", jockey.code).Set("Recumakisyuname1", jockey.name.text).Bytes();
}

}  // namespace

std::string HorseRecord(const Racehorse& horse, Day made) {
  const HorseId id = horse.id;
  const Results& results = horse.results;
  // A horse that has not started yet gets the kind '1', afterwards '2'.
  RecordBytes record = Begin(kHorseRecord, results.Starts() == 0 ? '1' : '2', made);
  // The year stops at the one in which the horse leaves, so its age does not grow any further in
  // later records.
  SetHorse(record, id, YearOf(std::min(made, horse.leaves)));
  record.Set("BameiEng", id.Names().latin + "(JPN)").SetNumber("HinsyuCD", 1).SetNumber("KeiroCD", id.Coat());
  // Registration is set to 10 April of the second year after birth: a foal of 2019 gets 10 April
  // 2021.
  record.Set("RegDate", DateText(DayOf(id.year + 2, 4, 10))).Set("BirthDate", DateText(id.Birth()));
  const bool isActive = horse.leaves > made;
  record.SetNumber("ZaikyuFlag", isActive);
  if (!isActive) record.SetNumber("DelKubun", 1).Set("DelDate", DateText(horse.leaves));
  for (int number = 1; const HorseId ancestor : id.Ancestors()) {
    record.Set(Indexed("Ketto3InfoHansyokuNum", number), ancestor.BreedingNumber());
    // The number moves on here and not in the line before, so that both fields of an ancestor get
    // the same one.
    record.Set(Indexed("Ketto3InfoBamei", number++), ancestor.Names().text);
  }
  const House breeder = BreederOf(id.Breeder());
  record.Set("BreederCode", breeder.code)
      .Set("BreederName", breeder.name.text)
      .Set("SanchiName", breeder.place);
  const House owner = OwnerOf(id.Owner());
  record.Set("BanusiCode", owner.code).Set("BanusiName", owner.name.text);

  record.SetNumber("RuikeiHonsyoHeiti", results.prize[0]).SetNumber("RuikeiHonsyoSyogai", results.prize[1]);
  record.SetNumber("RuikeiFukaHeichi", results.added[0]).SetNumber("RuikeiFukaSyogai", results.added[1]);
  record.SetNumber("RuikeiSyutokuHeichi", results.prize[0] / 2);
  record.SetNumber("RuikeiSyutokuSyogai", results.prize[1] / 2);
  // The Sogo field takes the places of the results plus those in `away`, added position by
  // position; the Chuo field and RaceCount leave `away` out.
  Places all = results.All();
  std::ranges::transform(all, horse.away, all.begin(), std::plus());
  record.SetNumbers("SogoChakukaisu1", all).SetNumbers("ChuoChakukaisu1", results.All());
  SetGroups(record, "Ba", results.byTrack);
  SetGroups(record, "Jyotai", results.byGoing);
  SetGroups(record, "Kyori", results.byDistance);
  return record.SetNumbers("Kyakusitu1", results.styles).SetNumber("RaceCount", results.Starts()).Bytes();
}

std::string JockeyRecord(int number, const Career& career, Day made) {
  RecordBytes record = Begin(kJockeyRecord, '1', made);
  SetPerson(record, "Kisyu", PersonOf(kJockeys, number), career, made);
  record.SetNumber("SikakuCD", 1).SetNumber("MinaraiCD", Allowance(number, YearOf(made)));
  // The young belong to a stable.
  if (YearOf(made) - kJockeys.FirstYear(number) < 10) {
    // The stable follows from the jockey's number and so stays the same, while its trainer may
    // change with the year. A jockey whose first year is 2015 has a stable until 2024, when the
    // difference is 9, and none from 2025.
    const Person trainer = PersonOf(kTrainers, kTrainers.Holder(number % kTrainers.Places(), YearOf(made)));
    record.Set("ChokyosiCode", trainer.code).Set("ChokyosiRyakusyo", trainer.shortName);
  }
  // Older careers began with races that nobody knows.
  for (size_t kind = 0; kind < 2 && kJockeys.FirstYear(number) >= Racing::kFirstYear; ++kind) {
    // Kind 0 goes to group 1 and kind 1 to group 2. For a jockey who began before kFirstYear the
    // loop does not run at all, so not even the zeros of SetFeat are written.
    const int group = static_cast<int>(kind) + 1;
    const Feat& ride = career.firstRides[kind];
    SetFeat(record, Indexed("HatuKiJyo", group), "Hatukijyoid", ride);
    record.SetNumber(Indexed("HatuKiJyo", group, "KakuteiJyuni"), ride.runner.place);
    SetCode(record, Indexed("HatuKiJyo", group, "IJyoCD"), ride.runner.fate);
    SetFeat(record, Indexed("HatuSyori", group), "Hatusyoriid", career.firstWins[kind]);
  }
  return record.Bytes();
}

std::string TrainerRecord(int number, const Career& career, Day made) {
  RecordBytes record = Begin(kTrainerRecord, '1', made);
  SetPerson(record, "Chokyosi", PersonOf(kTrainers, number), career, made);
  return record.Bytes();
}

std::string OwnerRecord(int number, const Career& career, Day made) {
  // Nobody has no record; the empty text adds nothing when records are strung together.
  if (number == kNobody) return {};
  const House owner = OwnerOf(number);
  RecordBytes record = Begin(kOwnerRecord, '1', made);
  SetHouse(record, "Banusi", owner, career);
  return record.Set("Fukusyoku", owner.colours).Bytes();
}

std::string BreederRecord(int number, const Career& career, Day made) {
  if (number == kNobody) return {};
  const House breeder = BreederOf(number);
  RecordBytes record = Begin(kBreederRecord, '1', made);
  SetHouse(record, "Breeder", breeder, career);
  return record.Set("Address", breeder.place).Bytes();
}

std::string BestTimeRecords(const std::vector<Feat>& wins, bool isTopRace) {
  std::string records;
  // The text is empty just for the first win, which is thereby marked as the one that sets the
  // mark of a new course. The wins therefore have to come in the order in which they were set. For
  // top races the mark is ignored.
  for (const Feat& win : wins) records += BestTimeRecord(win, isTopRace, records.empty());
  return records;
}

std::string FoalRecord(HorseId id, Day made) {
  // The fields stand in the order in which Ancestors() must list the horses: generation by
  // generation, the sire's side first.
  constexpr const char* kAncestors[] = {"FNum",   "MNum",   "FFNum",  "FMNum",  "MFNum",  "MMNum",  "FFFNum",
                                        "FFMNum", "FMFNum", "FMMNum", "MFFNum", "MFMNum", "MMFNum", "MMMNum"};
  const House breeder = BreederOf(id.Breeder());
  RecordBytes record = Begin(kProduceRecord, '1', made);
  record.Set("KettoNum", id.Registration()).Set("BirthDate", DateText(id.Birth()));
  record.SetNumber("SexCD", id.Sex(id.year)).SetNumber("HinsyuCD", 1).SetNumber("KeiroCD", id.Coat());
  record.Set("BreederCode", breeder.code).Set("SanchiName", breeder.place);
  // The pointer steps along with the ancestors and is not checked, so there may be at most 14 of
  // them.
  for (const char* const* field = kAncestors; const HorseId ancestor : id.Ancestors())
    record.Set(*field++, ancestor.BreedingNumber());
  return record.Bytes();
}

std::string BreedingHorseRecord(HorseId id, Day made) {
  const Name name = id.Names();
  RecordBytes record = Begin(kBreedingHorseRecord, '1', made);
  record.Set("HansyokuNum", id.BreedingNumber());
  // Nothing is known of the races of older horses.
  if (id.year + 3 >= Racing::kFirstYear) record.Set("KettoNum", id.Registration());
  // Imports are dated five years after birth: a horse born in 2000 gets 2005.
  if (id.IsImported()) record.SetNumber("HansyokuMochiKubun", 3).SetNumber("ImportYear", id.year + 5);
  record.Set("Bamei", name.text).Set("BameiKana", HalfWidthKana(name.kana)).Set("BameiEng", name.latin);
  record.SetNumber("BirthYear", id.year).SetNumber("SexCD", id.Sex(id.year)).SetNumber("HinsyuCD", 1);
  // An imported horse gets a fixed place of origin, and no breeder is looked up for it.
  record.SetNumber("KeiroCD", id.Coat())
      .Set("SanchiName", id.IsImported() ? "英" : BreederOf(id.Breeder()).place);
  record.Set("HansyokuFNum", id.Sire().BreedingNumber()).Set("HansyokuMNum", id.Dam().BreedingNumber());
  return record.Bytes();
}
