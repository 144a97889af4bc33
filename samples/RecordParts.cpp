/*
 * Fills the fields that several kinds of records have in common. Blank builds an empty record once
 * per type, judging by name and length which fields hold numbers, text or full-width text, and
 * hands out copies. The Set functions then write over such a copy, so a field they skip keeps its
 * zeros or blanks. SetConditions builds on SetTerms, and that on SetTitle. The functions at the
 * end turn times and terms into the digits and codes that go into fields.
 */
#include "RecordParts.h"

#include <algorithm>
#include <cstdlib>
#include <map>

#include "Dice.h"
#include "People.h"

namespace {

bool IsNamed(const Layout::Slot& field, std::initializer_list<std::string_view> parts) {
  return std::ranges::any_of(
      parts, [&](std::string_view part) { return field.name.find(part) != std::string::npos; });
}

// Blank fills whatever is not text with zeros, so a short text field needs a part of its name in
// this list.
bool IsText(const Layout::Slot& field) {
  constexpr int kLongestNumber = 11;
  return field.length > kLongestNumber ||
         IsNamed(field, {"-", "RecordSpec", "Ryakusyo", "GradeCD", "CourseKubun", "Zogen", "Chakusa",
                         "BaTaijyu", "Pay", "reserved"});
}

// Eng and Kana are ruled out first: HondaiEng contains Hondai and yet is half width.
bool IsFullWidth(const Layout::Slot& field) {
  return !IsNamed(field, {"Eng", "Kana"}) &&
         IsNamed(field, {"Name", "name", "Bamei", "bamei", "Hondai", "Fukudai", "Kakko", "Ryakusyo", "Syotai",
                         "Fukusyoku", "Address"});
}

// A graded race for fillies gives N21; an ungraded one that isn't for fillies gives A04 with a
// special number and A03 without.
std::string EntryCode(const Terms& terms) {
  const std::string sexes = terms.fillies ? "2" : "0";
  if (terms.IsGraded()) return "N" + sexes + "1";
  return "A" + sexes + (terms.special != 0 ? "4" : "3");
}

}  // namespace

// Keyed by the address of the type, so a RecordType has to stay alive and unchanged as long as
// records are made from it.
RecordBytes Blank(const RecordType& type) {
  static std::map<const RecordType*, RecordBytes> blanks;
  if (const auto blank = blanks.find(&type); blank != blanks.end()) return blank->second;
  RecordBytes record(type);
  const Layout layout(type);
  for (const Layout::Slot& field : layout.Slots()) {
    if (!IsText(field)) record.SetNumber(field.name, 0);
    if (IsFullWidth(field)) record.MakeFullWidth(field.name);
  }
  return blanks.emplace(&type, record).first->second;
}

RecordBytes Begin(const RecordType& type, char kind, Day made) {
  RecordBytes record = Blank(type);
  SetCode(record, "DataKubun", kind);
  return record.Set("MakeDate", DateText(made));
}

std::string Indexed(std::string_view field, int index, std::string_view rest) {
  return std::string(field).append(std::to_string(index)).append(rest);
}

void SetCode(RecordBytes& record, std::string_view field, char code) {
  record.Set(field, std::string_view(&code, 1));
}

void SetMeeting(RecordBytes& record, const Meeting& meeting) {
  const std::string date = DateText(meeting.day);
  record.Set("Year", date.substr(0, 4))
      .Set("MonthDay", date.substr(4))
      .Set("JyoCD", CourseCode(meeting.course));
  record.SetNumber("Kaiji", meeting.number).SetNumber("Nichiji", meeting.dayOfMeeting);
}

void SetRaceKey(RecordBytes& record, const Race& race) {
  SetMeeting(record, race.meeting);
  record.SetNumber("RaceNum", race.number);
}

void SetTitle(RecordBytes& record, const std::string& group, const Terms& terms, int year) {
  const RaceTitle title = TitleOf(terms, year);
  record.Set(group + "Hondai", title.text);
  // Cut to ten, six and three characters.
  for (const char* shortName : {"Ryakusyo10", "Ryakusyo6", "Ryakusyo3"})
    record.Set(group + shortName, title.shortText);
  SetCode(record, group + "GradeCD", terms.grade);
}

void SetTerms(RecordBytes& record, const std::string& group, const Terms& terms, const Meeting& meeting) {
  const int year = YearOf(meeting.day);
  SetTitle(record, group, terms, year);
  record.SetNumber(group + "TokuNum", terms.special).SetNumber(group + "Nkai", TitleOf(terms, year).running);
  record.Set(group + "SyubetuCD", AgeCode(terms)).Set(group + "KigoCD", EntryCode(terms));
  // Handicap, by age, or fixed.
  SetCode(record, group + "JyuryoCD", terms.IsHandicap() ? '1' : terms.oldest <= 3 ? '3' : '4');
  record.SetNumber(group + "Kyori", terms.distance).Set(group + "TrackCD", TrackCode(terms, meeting.course));
}

void SetConditions(RecordBytes& record, const Race& race) {
  // Indexed by RaceClass, so the codes have to stay in the order of its values.
  constexpr const char* kClasses[] = {"701", "703", "005", "010", "016", "999"};
  const Terms& terms = race.terms;
  SetTerms(record, "", terms, race.meeting);
  SetCode(record, "YoubiCD", WeekdayCode(race.meeting.day));
  record.Set("HondaiEng", TitleOf(terms, YearOf(race.meeting.day)).latin);
  record.SetNumber("Kubun", terms.special != 0);
  // The rails move out in the middle of a meeting.
  if (terms.surface == Surface::Turf && !race.meeting.IsAway())
    record.Set("CourseKubunCD", race.meeting.dayOfMeeting <= 4 ? "A" : "B");
  // Two, three, four, five and more years; then the youngest of all.
  const std::string code = kClasses[static_cast<size_t>(terms.raceClass)];
  // Age 2 goes to JyokenCD1 and age 5 to JyokenCD4; a race for ages 3 and up leaves JyokenCD1 as
  // it was.
  for (int age = 2; age <= 5; ++age) {
    if (age >= terms.youngest && age <= terms.oldest) record.Set(Indexed("JyokenCD", age - 1), code);
  }
  record.Set("JyokenCD5", code);
}

void SetWeather(RecordBytes& record, const Race& race) {
  record.SetNumber("TenkoCD", race.weather.sky);
  // Only the going of the race's own surface is written; the other field is left alone.
  record.SetNumber(race.terms.surface == Surface::Dirt ? "DirtBabaCD" : "SibaBabaCD", race.weather.going);
}

void SetHorse(RecordBytes& record, HorseId horse, int year) {
  record.Set("KettoNum", horse.Registration()).Set("Bamei", horse.Names().text);
  record.Set("UmaKigoCD", horse.Symbol()).SetNumber("SexCD", horse.Sex(year));
  const Person trainer = PersonOf(kTrainers, kTrainers.Holder(horse.Stable(), year));
  record.SetNumber("TozaiCD", trainer.west ? 2 : 1);
  record.Set("ChokyosiCode", trainer.code).Set("ChokyosiRyakusyo", trainer.shortName);
}

void SetWeight(RecordBytes& record, const Runner& runner, const std::string& number) {
  record.SetNumber("BaTaijyu" + number, runner.weight);
  // Weight 0 means no earlier start, so there is no change to tell. Otherwise 480 after 486 gives
  // a minus and 6. Racing::Return stores the new weight, so this has to run before it.
  if (runner.horse->weight == 0) return;
  const int change = runner.weight - runner.horse->weight;
  record.Set("ZogenFugo" + number, change < 0 ? "-" : change > 0 ? "+" : " ");
  record.SetNumber("ZogenSa" + number, std::abs(change));
}

// A higher standing means a faster time: with a Par of 95, a standing of 1 and a roll of 0, 95 *
// 100.9 gives 9585 hundredths.
int ForecastTime(const Race& race, const Runner& runner) {
  const double standing = runner.standing + 0.3 * Dice(race.seed, 'Z', runner.number).Bell();
  return static_cast<int>(race.terms.Par() * (101.5 - 0.6 * standing));
}

// 9585 is one minute and 3585 hundredths, so it gives 13585 for 1:35.85.
int ForecastClock(int hundredths) {
  return hundredths / 6000 * 10000 + hundredths % 6000;
}

// The order of the tests matters: a race for three-year-olds alone also has youngest 3, so oldest
// has to be tested before that.
std::string AgeCode(const Terms& terms) {
  if (terms.IsJump()) return terms.youngest == 4 ? "19" : "18";
  return terms.oldest == 2 ? "11" : terms.oldest == 3 ? "12" : terms.youngest == 3 ? "13" : "14";
}

std::string TrackCode(const Terms& terms, int course) {
  if (terms.IsJump()) return "54";
  return terms.surface == Surface::Turf ? (IsLeftHanded(course) ? "11" : "17")
                                        : (IsLeftHanded(course) ? "23" : "24");
}

// 953 tenths give 1 * 1000 + 353 = 1353, that is 1:35.3.
int ClockTime(int tenths) {
  return tenths / 600 * 1000 + tenths % 600;
}

// 905 minutes give 15 * 100 + 5 = 1505.
int ClockMinutes(int minutes) {
  return minutes / 60 * 100 + minutes % 60;
}
