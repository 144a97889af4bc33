#include "MasterRecords.h"

#include "RaceStory.h"
#include "RecordParts.h"
#include "core/records/CourseRecord.h"
#include "core/records/HorseRecord.h"
#include "core/records/OwnerRecords.h"
#include "core/records/PersonRecords.h"

namespace {

/// Groups of places that follow each other in the record.
template <typename Groups>
void SetGroups(RecordBytes& record, std::string_view name, const Groups& groups) {
  int number = 0;
  for (const auto& places : groups) record.SetNumbers(Indexed(name, ++number, "Chakukaisu1"), places);
}

RecordBytes ResultsBlock(const PersonResults& results, int year) {
  static const RecordBytes blank = ZeroFilled(kResultsBlock, {});
  RecordBytes block = blank;
  block.SetNumber("SetYear", year);
  block.SetNumber("HonSyokinHeichi", results.prize[0]).SetNumber("HonSyokinSyogai", results.prize[1]);
  block.SetNumber("FukaSyokinHeichi", results.added[0]).SetNumber("FukaSyokinSyogai", results.added[1]);
  block.SetNumbers("HeichiChakukaisu1", results.byKind[0]);
  block.SetNumbers("SyogaiChakukaisu1", results.byKind[1]);
  SetGroups(block, "Jyo", results.byCourse);
  SetGroups(block, "Kyori", results.byDistance);
  return block;
}

void SetHouseResults(RecordBytes& record, const History<HouseResults>& history, int year) {
  for (const auto& [prefix, results] : {std::pair("H_", history.thisYear), std::pair("R_", history.total)}) {
    const std::string start = prefix;
    record.SetNumber(start + "SetYear", year).SetNumber(start + "HonSyokinTotal", results.prize);
    record.SetNumber(start + "FukaSyokin", results.added);
    record.SetNumbers(start + "ChakuKaisu1", results.places);
  }
}

std::string MilestoneId(const Milestone& milestone) {
  return milestone.mark.race == 0 ? std::string(16, '0')
                                  : RaceId(milestone.mark.meeting, milestone.mark.race);
}

}  // namespace

std::string MasterRecords::HorseOf(const Racehorse& horse, Day made) {
  static const RecordBytes blank = ZeroFilled(
      kHorseRecord,
      {"Bamei", "Ketto3InfoBamei", "ChokyosiRyakusyo", "Syotai", "BreederName", "SanchiName", "BanusiName"});
  const Studbook& horses = mNames.Horses();
  const HorseId id = horse.foal.id;
  const bool left = horse.leaves <= made || horse.foal.stud <= made;
  RecordBytes record = Begin(blank, horse.results.Starts() == 0 ? '1' : '2', made);
  const Name name = horses.NameOf(id);
  record.Set("KettoNum", id.Registration()).Set("Bamei", name.text).Set("BameiEng", name.latin + "(JPN)");
  record.Set("RegDate", DateText(DayOf(id.year + 2, 4, 10))).Set("BirthDate", DateText(horses.BirthOf(id)));
  if (left) record.Set("DelKubun", "1").Set("DelDate", DateText(made));
  record.Set("ZaikyuFlag", left ? "0" : "1").SetNumber("SexCD", mNames.SexOf(horse, YearOf(made)));
  record.Set("UmaKigoCD", horses.SymbolOf(id)).Set("HinsyuCD", "1").SetNumber("KeiroCD", horses.CoatOf(id));
  const std::array<BreedingId, 14> ancestors = horses.AncestorsOf(id);
  for (size_t i = 0; i < ancestors.size(); ++i) {
    record.Set(Indexed("Ketto3InfoHansyokuNum", static_cast<int>(i) + 1), ancestors[i].Registration());
    record.Set(Indexed("Ketto3InfoBamei", static_cast<int>(i) + 1), horses.NameOf(ancestors[i]).text);
  }
  const Person& trainer = mNames.TrainerAt(horse.foal.stable);
  const House& breeder = mNames.BreederAt(horse.foal.breeder);
  const House& owner = mNames.OwnerAt(horse.foal.owner);
  record.Set("TozaiCD", trainer.west ? "2" : "1").Set("ChokyosiCode", trainer.code);
  record.Set("ChokyosiRyakusyo", ShortName(trainer)).Set("SanchiName", breeder.place);
  record.Set("BreederCode", breeder.code).Set("BreederName", breeder.name);
  record.Set("BanusiCode", owner.code).Set("BanusiName", owner.name);

  const HorseResults& results = horse.results;
  record.SetNumber("RuikeiHonsyoHeiti", results.prize[0]).SetNumber("RuikeiHonsyoSyogai", results.prize[1]);
  record.SetNumber("RuikeiFukaHeichi", results.added[0]).SetNumber("RuikeiFukaSyogai", results.added[1]);
  record.SetNumber("RuikeiSyutokuHeichi", results.earned[0])
      .SetNumber("RuikeiSyutokuSyogai", results.earned[1]);
  record.SetNumbers("SogoChakukaisu1", results.all);
  record.SetNumbers("ChuoChakukaisu1", results.all);
  SetGroups(record, "Ba", results.byTrack);
  SetGroups(record, "Jyotai", results.byGoing);
  SetGroups(record, "Kyori", results.byDistance);
  record.SetNumbers("Kyakusitu1", results.styles);
  return record.SetNumber("RaceCount", results.Starts()).Bytes();
}

void MasterRecords::SetPerson(RecordBytes& record, const Person& person, const PersonFile& file, Day made) {
  const bool left = person.career.lastYear < YearOf(made);
  record.Set("IssueDate", DateText(person.licensed)).Set("BirthDate", DateText(person.born));
  if (left) record.Set("DelKubun", "1").Set("DelDate", DateText(DayOf(person.career.lastYear, 12, 31)));
  record.Set("SexCD", person.woman ? "2" : "1")
      .Set("TozaiCD", person.visitor ? "4"
                      : person.west  ? "2"
                                     : "1");
  record.Set("Syotai", person.home);
  for (size_t i = 0; i < file.gradedWins.size(); ++i) {
    const Milestone& win = file.gradedWins[i];
    const std::string group = Indexed("SaikinJyusyo", static_cast<int>(i) + 1);
    record.Set(group + "SaikinJyusyoid", MilestoneId(win));
    if (win.mark.race == 0) continue;
    const RaceTitle title = TitleOf(win.terms, YearOf(win.mark.meeting.day));
    record.Set(group + "Hondai", title.text).Set(group + "Ryakusyo10", title.ten);
    record.Set(group + "Ryakusyo6", title.six).Set(group + "Ryakusyo3", title.three);
    record.Set(group + "GradeCD", std::string_view(&win.terms.grade, 1))
        .SetNumber(group + "SyussoTosu", win.starters);
    record.Set(group + "KettoNum", win.horse.Registration())
        .Set(group + "Bamei", mNames.Horses().NameOf(win.horse).text);
  }
  const int year = left ? person.career.lastYear : YearOf(made);
  record.SetBlock("Results1", ResultsBlock(file.results.thisYear, year));
  record.SetBlock("Results2", ResultsBlock(file.results.lastYear, year - 1));
  record.SetBlock("Results3", ResultsBlock(file.results.total, year));
}

std::string MasterRecords::JockeyOf(const PersonFile& file, Day made) {
  static const RecordBytes blank =
      ZeroFilled(kJockeyRecord, {"Kisyu", "reserved", "Syotai", "ChokyosiRyakusyo", "SaikinJyusyo", "Results",
                                 "HatuKiJyo1Bamei", "HatuKiJyo2Bamei", "HatuSyori1Bamei", "HatuSyori2Bamei"});
  const Person& jockey = mNames.JockeyOf(file.career);
  RecordBytes record = Begin(blank, '1', made);
  record.Set("KisyuCode", jockey.code)
      .Set("KisyuName", jockey.name.text)
      .Set("KisyuNameKana", jockey.name.kana);
  record.Set("KisyuNameEng", jockey.name.latin).Set("SikakuCD", jockey.jumps ? "1" : "2");
  const int wins = file.results.total.Wins();
  const bool apprentice = !jockey.visitor && YearOf(made) < file.career.firstYear + 5 && wins <= 100;
  record.Set("MinaraiCD", !apprentice ? "0" : wins <= 30 ? "3" : wins <= 50 ? "2" : "1");
  if (apprentice) {
    // The stable that a young jockey belongs to.
    const Person& trainer =
        mNames.TrainerAt((file.career.place * 5 + file.career.generation * 2) % kTrainers);
    record.Set("ChokyosiCode", trainer.code).Set("ChokyosiRyakusyo", ShortName(trainer));
  }
  for (size_t i = 0; i < 2; ++i) {
    const int number = static_cast<int>(i) + 1;
    const Milestone& ride = file.firstRides[i];
    const std::string first = Indexed("HatuKiJyo", number);
    record.Set(first + "Hatukijyoid", MilestoneId(ride)).SetNumber(first + "SyussoTosu", ride.starters);
    const Milestone& win = file.firstWins[i];
    const std::string victory = Indexed("HatuSyori", number);
    record.Set(victory + "Hatusyoriid", MilestoneId(win)).SetNumber(victory + "SyussoTosu", win.starters);
    if (ride.mark.race != 0) {
      record.Set(first + "KettoNum", ride.horse.Registration())
          .Set(first + "Bamei", mNames.Horses().NameOf(ride.horse).text);
      record.SetNumber(first + "KakuteiJyuni", ride.place)
          .Set(first + "IJyoCD", std::string_view(&ride.fate, 1));
    }
    if (win.mark.race != 0)
      record.Set(victory + "KettoNum", win.horse.Registration())
          .Set(victory + "Bamei", mNames.Horses().NameOf(win.horse).text);
  }
  SetPerson(record, jockey, file, made);
  return record.Bytes();
}

std::string MasterRecords::TrainerOf(const PersonFile& file, Day made) {
  static const RecordBytes blank =
      ZeroFilled(kTrainerRecord, {"ChokyosiName", "Syotai", "SaikinJyusyo", "Results"});
  const Person& trainer = mNames.TrainerOf(file.career);
  RecordBytes record = Begin(blank, '1', made);
  record.Set("ChokyosiCode", trainer.code).Set("ChokyosiName", trainer.name.text);
  record.Set("ChokyosiNameKana", trainer.name.kana).Set("ChokyosiNameEng", trainer.name.latin);
  SetPerson(record, trainer, file, made);
  return record.Bytes();
}

std::string MasterRecords::OwnerOf(int number, Day made) {
  static const RecordBytes blank = ZeroFilled(kOwnerRecord, {"BanusiName", "Fukusyoku"});
  const House& owner = mNames.OwnerAt(number);
  RecordBytes record = Begin(blank, '1', made);
  record.Set("BanusiCode", owner.code).Set("BanusiName_Co", owner.fullName).Set("BanusiName", owner.name);
  record.Set("BanusiNameKana", owner.kana).Set("BanusiNameEng", owner.latin).Set("Fukusyoku", owner.colours);
  SetHouseResults(record, mNames.World().Owners()[static_cast<size_t>(number)], YearOf(made));
  return record.Bytes();
}

std::string MasterRecords::BreederOf(int number, Day made) {
  static const RecordBytes blank = ZeroFilled(kBreederRecord, {"BreederName", "Address"});
  const House& breeder = mNames.BreederAt(number);
  RecordBytes record = Begin(blank, '1', made);
  record.Set("BreederCode", breeder.code)
      .Set("BreederName_Co", breeder.fullName)
      .Set("BreederName", breeder.name);
  record.Set("BreederNameKana", breeder.kana)
      .Set("BreederNameEng", breeder.latin)
      .Set("Address", breeder.place);
  SetHouseResults(record, mNames.World().Breeders()[static_cast<size_t>(number)], YearOf(made));
  return record.Bytes();
}

std::string MasterRecords::BestTimeOf(const BestTime& best, bool topRace, Day made) {
  static const RecordBytes blank = ZeroFilled(
      kCourseRecord, {"Hondai", "GradeCD", "Recumabamei", "Recumachokyosiname", "Recumakisyuname"});
  const Race& race = best.race;
  RecordBytes record = Begin(blank, '1', made);
  record.Set("Recinfokubun", topRace ? "2" : "1");
  SetRaceKey(record, race.meeting, race.number);
  record.SetNumber("Tokunum", race.terms.special);
  record.Set("Hondai", TitleOf(race.terms, YearOf(race.meeting.day)).text);
  record.Set("GradeCD", std::string_view(&race.terms.grade, 1)).Set("SyubetuCD", race.terms.AgeCode());
  record.SetNumber("Kyori", race.terms.track->distance).Set("TrackCD", race.terms.track->code);
  record.Set("Reckubun", "2").SetNumber("Rectime", ClockTime(Tenths(best.time)));
  record.SetNumber("TenkoCD", race.weather.sky);
  if (race.terms.track->Ground() == Surface::Dirt)
    record.SetNumber("DirtBabaCD", race.weather.dirt);
  else
    record.SetNumber("SibaBabaCD", race.weather.turf);
  const Person& trainer = mNames.TrainerOf(best.trainer);
  const Person& jockey = mNames.JockeyOf(best.jockey);
  record.Set("Recumakettonum1", best.horse.Registration())
      .Set("Recumabamei1", mNames.Horses().NameOf(best.horse).text);
  record.SetNumber("RecumasexCD1", best.sex).SetNumber("Recumafutan1", best.carried);
  record.Set("Recumachokyosicode1", trainer.code).Set("Recumachokyosiname1", trainer.name.text);
  record.Set("Recumakisyucode1", jockey.code).Set("Recumakisyuname1", jockey.name.text);
  return record.Bytes();
}
