#include "RecordParts.h"

#include <algorithm>
#include <cstdlib>

RecordBytes ZeroFilled(const RecordType& type, std::initializer_list<std::string_view> texts) {
  RecordBytes record(type);
  const Layout layout(type);
  for (const Layout::Slot& slot : layout.Slots()) {
    const auto isText = [&](std::string_view text) { return slot.name.starts_with(text); };
    if (slot.name != "RecordSpec" && slot.name != "-" && std::none_of(texts.begin(), texts.end(), isText))
      record.SetNumber(slot.name, 0);
  }
  return record;
}

std::string Indexed(std::string_view field, int index, std::string_view rest) {
  return std::string(field).append(std::to_string(index)).append(rest);
}

RecordBytes Begin(const RecordBytes& blank, char kind, Day made) {
  RecordBytes record = blank;
  record.Set("DataKubun", std::string_view(&kind, 1)).Set("MakeDate", DateText(made));
  return record;
}

void SetMeeting(RecordBytes& record, const Meeting& meeting) {
  const std::string date = DateText(meeting.day);
  record.Set("Year", date.substr(0, 4)).Set("MonthDay", date.substr(4));
  record.SetNumber("JyoCD", meeting.course)
      .SetNumber("Kaiji", meeting.number)
      .SetNumber("Nichiji", meeting.dayOfMeeting);
}

void SetRaceKey(RecordBytes& record, const Meeting& meeting, int race) {
  SetMeeting(record, meeting);
  record.SetNumber("RaceNum", race);
}

void SetTitle(RecordBytes& record, const Terms& terms, Day day) {
  const RaceTitle title = TitleOf(terms, YearOf(day));
  const char weekday = WeekdayCode(day);
  record.Set("YoubiCD", std::string_view(&weekday, 1)).SetNumber("TokuNum", terms.special);
  record.Set("Hondai", title.text).Set("HondaiEng", title.latin);
  record.Set("Ryakusyo10", title.ten).Set("Ryakusyo6", title.six).Set("Ryakusyo3", title.three);
  record.Set("Kubun", terms.special == 0 ? "0" : "1").SetNumber("Nkai", title.running);
}

void SetConditions(RecordBytes& record, const Terms& terms) {
  record.Set("GradeCD", std::string_view(&terms.grade, 1)).Set("SyubetuCD", terms.AgeCode());
  record.Set("KigoCD", EntryCode(terms)).Set("JyuryoCD", std::string_view(&terms.weightRule, 1));
  // Two, three, four, five and more years; then the youngest of all.
  const std::string code = terms.ClassCode();
  for (int age = 2; age <= 5; ++age) {
    const bool open = age >= terms.youngest && age <= terms.oldest;
    record.Set("JyokenCD" + std::to_string(age - 1), open ? code : "000");
  }
  record.Set("JyokenCD5", code);
}

std::string RaceId(const Meeting& meeting, int race) {
  const int numbers = ((meeting.course * 100 + meeting.number) * 100 + meeting.dayOfMeeting) * 100 + race;
  const std::string text = std::to_string(numbers);
  return DateText(meeting.day) + std::string(8 - text.size(), '0') + text;
}

char WeekdayCode(Day day) {
  return "4567812"[WeekdayOf(day) - 1];
}

std::string EntryCode(const Terms& terms) {
  const bool fillies = terms.fillies;
  if (terms.IsGraded() && !terms.IsJump()) return fillies ? "N21" : "N01";
  if (terms.raceClass <= RaceClass::Maiden) return fillies ? "023" : "003";
  if (terms.special != 0) return fillies ? "A24" : "A04";
  return fillies ? "A23" : "A03";
}

int ClockTime(int tenths) {
  return tenths / 600 * 1000 + tenths % 600;
}

int ClockMinutes(int minutes) {
  return minutes / 60 * 100 + minutes % 60;
}

WeightChange ChangeOf(const Runner& runner) {
  if (runner.horse->lastStart == Day{}) return {};
  const int change = runner.weightChange;
  return {change < 0 ? "-" : change > 0 ? "+" : " ", std::to_string(1000 + std::abs(change)).substr(1)};
}
