/*
 * Writes the label of one race into its column of the day's row, which is found by the meeting
 * key. Follow notes whether the race is new and then calls Store, which fills the row through
 * CompleteKey and Complete, a second time if the first purpose did not fit; the flag must
 * therefore be set before Store. An update sets the label alone, because every field rule keeps
 * what is stored. A new row also gets its fixed texts and the block of the graded race.
 */
#include "core/writers/ScheduleUpkeep.h"

#include <optional>

#include "core/records/RaceRecord.h"
#include "core/text/CodeTexts.h"
#include "core/text/FieldText.h"

namespace {

/// The race's record with the names that its fields have in the day's row.
constexpr RecordType kDayOfRace{
    "RA", "",
    "- 3 MakeDate 8 Year 4 MonthDay 4 JyoCD 2 Kaiji 2 Nichiji 2 - 2 YoubiCD 1 "
    "Jyusyo1TokuNum 4 Jyusyo1Hondai 60 - 480 "
    "Jyusyo1Ryakusyo10 20 Jyusyo1Ryakusyo6 12 Jyusyo1Ryakusyo3 6 - 1 Jyusyo1Nkai 3 "
    "Jyusyo1GradeCD 1 - 1 Jyusyo1SyubetuCD 2 Jyusyo1KigoCD 3 Jyusyo1JyuryoCD 1 - 75 "
    "Jyusyo1Kyori 4 - 4 Jyusyo1TrackCD 2"};
// The entries named "-" skip bytes. One wrong width would shift every field behind it, and the sum
// shows that when compiling.
static_assert(kDayOfRace.Length() == 707);

constexpr int kRacesOfDay = 12;

/// What the label of a race follows from.
struct LabelFields {
  Layout race{kRaceRecord};
  Layout::Slot shortName = race.Find("Ryakusyo6");
  Layout::Slot grade = race.Find("GradeCD");
  Layout::Slot type = race.Find("SyubetuCD");
  Layout::Slot condition = race.Find("JyokenCD5");
};

/// Early races go by their condition, the later and better ones by their name.
std::string Label(const RecordView& race, int number, bool isFirstOfDay) {
  static const LabelFields kFields;
  if (race.DataKubun() == "9") return "中止";
  const std::string_view grade = race.Cut(kFields.grade);
  const std::string_view condition = race.Cut(kFields.condition);
  const bool isGraded = grade >= "A" && grade <= "H";
  const bool isOpen = condition == "999";
  // Race 11 with grade "C" and race 7 with condition "999" show their names. Race 7 with a grade
  // but another condition, or race 9 with "999" but no grade, falls through to the condition text.
  if ((number >= 8 && isGraded) || (number >= 6 && number <= 8 && isOpen)) {
    return Utf8FromCp932(race.Cut(kFields.shortName));
  }
  const std::string_view type = race.Cut(kFields.type);
  const bool isObstacleRace = type == "18" || type == "19";
  // Up to race 5 an obstacle race always gets the prefix; race 6 gets it only when it is the new
  // race from which the day's row is made.
  const bool tellsObstacles = number <= 5 || (number == 6 && isFirstOfDay);
  return (isObstacleRace && tellsObstacles ? "障害" : "") + std::string(JyokenCDToText(condition));
}

}  // namespace

const FieldTable& RaceDayFields() {
  static const FieldTable kTable(
      "SCHEDULE", {"KeyCord"}, kDayOfRace,
      {
          {"*", kRaw, kKeep},
          {"Jyusyo1TokuNum Jyusyo1Nkai", kRawZero, kKeep},
          {"Jyusyo1Hondai Jyusyo1Ryakusyo*", kTrim, kKeep},
      },
      {"KeyCord", "RecordSpec", "DataKubun", "RaceOmo", "Race1", "Race2", "Race3", "Race4", "Race5", "Race6",
       "Race7", "Race8", "Race9", "Race10", "Race11", "Race12"});
  return kTable;
}

ScheduleUpkeep::ScheduleUpkeep(Database& main) : TableWriter(main, RaceDayFields()) {}

void ScheduleUpkeep::Follow(const RecordView& race, bool raceIsNew) {
  mRaceIsNew = raceIsNew;
  Store(race);
}

void ScheduleUpkeep::CompleteKey(const RecordView& race, RowValues& values) {
  values.Set(IndexOf("KeyCord"), race.MeetingKey());
}

void ScheduleUpkeep::Complete(const RecordView& race, Purpose purpose, RowValues& values) {
  const bool isNewDay = purpose == Purpose::Insert;
  const auto number = static_cast<int>(Val(race.RaceNum()));
  // The row has columns for races 1 to 12 only; with another number it is stored without a label.
  if (number >= 1 && number <= kRacesOfDay) {
    values.Set(IndexOf("Race" + std::to_string(number)), Label(race, number, isNewDay && mRaceIsNew));
  }
  if (isNewDay) CompleteNewDay(values);
}

void ScheduleUpkeep::CompleteNewDay(RowValues& values) const {
  values.Set(IndexOf("RecordSpec"), "YS");
  values.Set(IndexOf("DataKubun"), "3");

  const std::string_view grade = values.Text(IndexOf("Jyusyo1GradeCD"));
  // Narrower than the test in Label: "D" and "E" count as graded there but not here. For other
  // grades the columns from Jyusyo1Hondai to Jyusyo1TrackCD become NULL, which relies on their
  // order in the table.
  if (std::string_view("ABCFGH").find(grade) == std::string_view::npos) {
    for (size_t i = IndexOf("Jyusyo1Hondai"); i <= IndexOf("Jyusyo1TrackCD"); ++i) values.Unset(i);
  } else {
    const std::string& name = values.Text(IndexOf("Jyusyo1Ryakusyo6"));
    // An empty short name becomes a blank only for a new race of grade B or C; otherwise it is
    // stored empty.
    const bool showsBlank = name.empty() && mRaceIsNew && (grade == "B" || grade == "C");
    values.Set(IndexOf("RaceOmo"), showsBlank ? " " : name);
  }
  if (mRaceIsNew) return;
  for (const char* column : {"Jyusyo1TokuNum", "Jyusyo1Nkai"}) {
    // The field rule has made "000" into "0". For a race that was stored before, that zero becomes
    // NULL instead.
    if (values.Text(IndexOf(column)) == "0") values.Unset(IndexOf(column));
  }
}
