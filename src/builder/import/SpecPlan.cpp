/*
 * Lays down as one table how each data spec is imported: the record types it stores, the writers
 * that take them, its stretch of the progress bar and its log texts. Small helpers build the
 * record plans, and each plan holds a function that makes its writer later, from the context of a
 * running import. So the table is built once and shared, while files, names and dates belong to
 * the import that asks.
 */
#include "builder/import/SpecPlan.h"

#include "core/jobs/LocalTime.h"
#include "core/records/SlopeTrainingRecord.h"
#include "core/writers/MasterWriters.h"
#include "core/writers/MoneyWriter.h"
#include "core/writers/RaceWriter.h"
#include "core/writers/RunnerWriter.h"

namespace {

RecordPlan Master(std::string_view type, MakeWriter& make, std::string_view passedOver = "") {
  return {type, passedOver, DatabaseFile::Main,
          [&make](WriterContext& context) { return make(context.files.Main(), context.names); }};
}

// The file is worked out once and used twice: in the plan, and by the lambda to find the open
// database. The result of `Find` is dereferenced at once, so the writer may be made only while
// that file is in use.
RecordPlan Money(std::string_view type) {
  const DatabaseFile file = MoneyFile(type);
  return {type, "", file, [type, file](WriterContext& context) {
            return std::make_unique<MoneyWriter>(*context.files.Find(file), MoneyFields(type), context.names);
          }};
}

using MakeOptions = RaceSpecOptions(const WriterContext&);

// The captured reference stays valid because `options` is a plain function. It is called when the
// writer is made, so the dates in the options come from the import's context and not from the
// moment at which the table was built.
RecordPlan Races(std::string_view passedOver, MakeOptions& options) {
  return {"RA", passedOver, DatabaseFile::Main, [&options](WriterContext& context) {
            return std::make_unique<RaceWriter>(context.files.Main(), options(context));
          }};
}

RecordPlan Runners(std::string_view passedOver, MakeOptions& options) {
  return {"SE", passedOver, DatabaseFile::Main, [&options](WriterContext& context) {
            return std::make_unique<RunnerWriter>(context.files.Main(), options(context), context.names,
                                                  context.recentRuns);
          }};
}

// The kind of import makes no difference here, only its date does.
RaceSpecOptions ForAccumulatedData(const WriterContext& context) {
  return AccumulatedDataOptions(context.today);
}

// Only a setup passes on the date of three months ago; the other kinds pass an empty text.
RaceSpecOptions ForRaceData(const WriterContext& context) {
  const bool isSetup = context.kind == ImportKind::Setup;
  return RaceDataOptions(context.today, isSetup ? DateText(ThreeMonthsBefore(context.today)) : "");
}

// Dates are compared as text, so `DateText` must write them in the form that the record has. A
// workout of exactly three months ago does not yet end the file. The slot is looked up once, since
// this may run for every record.
bool IsOldWorkout(const RecordView& workout, std::chrono::year_month_day today) {
  static const Layout::Slot kDate = Layout(kSlopeTrainingRecord).Find("ChokyoDate");
  return workout.Cut(kDate) < DateText(ThreeMonthsBefore(today));
}

std::vector<RecordPlan> RaceDataRecords() {
  std::vector<RecordPlan> records = {Runners("0", ForRaceData), Races("0", ForRaceData)};
  for (const std::string_view type : kMoneyRecords) records.push_back(Money(type));
  return records;
}

}  // namespace

// Built on the first call and kept until the program ends, so the span stays valid for every
// caller. On the bar each spec starts where the one before it ends, for example DIFF at 150 after
// YSCH; whoever changes one width must move all that follow. SLOP alone ends beyond its files: 926
// + 64 = 990, then 996 when everything is read, while without data it stays at 990.
std::span<const SpecPlan> SpecPlans() {
  static const std::vector<SpecPlan> kPlans = {
      {.spec = "YSCH",
       .bar = {.start = 0, .span = 150, .end = 150, .noData = 150},
       .noDataText = "　スケジュール（YSCH）に取込データはありません。",
       .readEndText = "　開催スケジュール（YSCH）データ読込完了",
       .errorPlace = "Ysch_Write",
       .records = {Master("YS", MakeScheduleWriter)}},
      {.spec = "DIFF",
       .bar = {.start = 150, .span = 250, .end = 400, .noData = 400},
       .noDataText = "　ＤＩＦＦ関係（DIFF）に取込データはありません。",
       .readEndText = "　[DIFF] データ読込み完了",
       .errorPlace = "Diff_Write",
       .skipsOtherFiles = true,
       .tellsMissedCalls = true,
       .isSetUpFromTheBeginning = true,
       .records = {Master("KS", MakeJockeyWriter), Master("UM", MakeHorseWriter, "0"),
                   Master("BN", MakeOwnerWriter), Master("BR", MakeBreederWriter),
                   Master("CH", MakeTrainerWriter), Master("RC", MakeCourseRecordWriter),
                   Runners("09", ForAccumulatedData), Races("09", ForAccumulatedData)}},
      {.spec = "RACE",
       .bar = {.start = 400, .span = 400, .end = 800, .noData = 800},
       .noDataText = "　レース関係（RACE）に取込データはありません。",
       .readEndText = "　[RACE] データ読込み完了",
       .errorPlace = "Race_Write",
       .skipsOtherFiles = true,
       .tellsOpenErrors = true,
       .missedText = "レースが欠けています。",
       .records = RaceDataRecords()},
      {.spec = "BLOD",
       .bar = {.start = 800, .span = 120, .end = 920, .noData = 920},
       .noDataText = "　血統登録関係（BLOD）に取込データはありません。",
       .readEndText = "　血統登録（BLOD）データ読込み完了",
       .errorPlace = "Blod_Write",
       .skipsOtherFiles = true,
       .tellsOpenErrors = true,
       .isSetUpFromTheBeginning = true,
       .records = {Master("HN", MakeBreedingHorseWriter), Master("SK", MakeProduceWriter)}},
      {.spec = "TOKU",
       .bar = {.start = 920, .span = 6, .end = 926, .noData = 926},
       .noDataText = "　特別レース（TOKU）に取込データはありません。",
       .readEndText = "　特別レース（TOKU）データ読込完了",
       .errorPlace = "TOKU_Write",
       .records = {Master("TK", MakeSpecialRaceWriter)}},
      {.spec = "SLOP",
       .bar = {.start = 926, .span = 64, .end = 996, .noData = 990},
       .noDataText = "　坂路調教（SLOP）に取込データはありません。",
       .readEndText = "　坂路調教（SLOP）データ読込完了",
       .errorPlace = "SLOP_Write",
       .records = {Master("HC", MakeSlopeTrainingWriter)},
       .endsFile = IsOldWorkout},
  };
  return kPlans;
}
