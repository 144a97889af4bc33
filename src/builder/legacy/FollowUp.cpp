/*
 * Carries a converted row over into other rows: the calendar, the runners and payouts of a race, a
 * horse's list of runs and the recent runs of the masters. The functions at the end choose the
 * steps for a kind of row and leave out those whose columns the database lacks. Each step reads
 * the reader's present row in `Follow`, so the reader must not move before all steps are through.
 * Only the runs of the masters are gathered in memory and need `Flush`.
 */
#include "builder/legacy/FollowUp.h"

#include <algorithm>

#include "builder/legacy/ColumnCopy.h"
#include "core/text/CodeTexts.h"
#include "core/text/FieldText.h"
#include "core/writers/RecentRuns.h"
#include "core/writers/RowUpsert.h"

namespace {

using Names = std::vector<std::string>;

constexpr int kRacesOfDay = 12;
constexpr int kRunnersOfRace = 18;
constexpr size_t kRunsOfHorse = 15;
constexpr size_t kDateLength = 8;
// The first ten characters of a race's key are the key of its day in SCHEDULE: "202405050811"
// belongs to the day "2024050508".
constexpr size_t kDayKeyLength = 10;

/// `stem`1 to `stem``count`, and last the key.
Names Numbered(const std::string& stem, size_t count, const std::string& key) {
  Names columns;
  for (size_t i = 1; i <= count; ++i) columns.push_back(stem + std::to_string(i));
  columns.push_back(key);
  return columns;
}

// Maesou1 to Maesou15 get the indexes 0 to 14 and the key gets 15, which is why `kRunsOfHorse`
// also serves as the index of the key below.
Names HorseRunColumns() {
  return Numbered("Maesou", kRunsOfHorse, "KettoNum");
}

// Case is ignored, as SQLite does for column names. A table that doesn't exist yields no rows and
// so counts as lacking the columns.
bool HasColumns(Database& main, std::string_view table, const Names& columns) {
  return std::ranges::all_of(columns, [&](const std::string& column) {
    return !main.Query("SELECT 1 FROM pragma_table_info(?) WHERE name = ? COLLATE NOCASE", {table, column})
                .Empty();
  });
}

/// Entries and race cards are no runs yet.
bool IsResult(LegacyReader& runner) {
  const std::string_view kind = runner.Text("DataKubun");
  // The length is tested because `find` also succeeds for an empty text and for a longer piece
  // such as "56".
  return kind.size() == 1 && std::string_view("567AB").find(kind) != std::string_view::npos;
}

/// Writes a new race's label, which the calendar shows, into the row of its day; a missing day is not made.
/// The labels are not quite those of an import: only races 4 and 5 tell of obstacles, and none is "中止".
class CalendarLabel : public FollowUp {
public:
  CalendarLabel(Database& main, LegacyReader& race) : mMain(main), mRace(race) {}

  void Follow(std::string_view keyCord, bool isNew) override {
    const std::string_view digits = mRace.Text("RaceNum");
    const long long number = Val(digits);
    const bool isNumber = digits.find_first_not_of("0123456789") == std::string_view::npos;
    // The number becomes part of a column name, which can't be bound as a parameter, so nothing
    // but digits with a value from 1 to 12 may get into the statement.
    if (!isNew || !isNumber || number < 1 || number > kRacesOfDay) return;
    mMain.Execute("UPDATE SCHEDULE SET Race" + std::to_string(number) + " = ? WHERE KeyCord = ?",
                  {Label(number), keyCord.substr(0, kDayKeyLength)});
  }

private:
  std::string Label(long long number) {
    const std::string_view condition = mRace.Text("JyokenCD5");
    const std::string_view grade = mRace.Text("GradeCD");
    const std::string_view type = mRace.Text("SyubetuCD");
    // Race 8 falls under both conditions. Race 11 with grade "A" goes by its name, but race 7 with
    // that grade does so only if its condition is "999", and race 9 with "999" needs a grade as
    // well.
    const bool goesByName =
        (number >= 8 && grade >= "A" && grade <= "H") || (number >= 6 && number <= 8 && condition == "999");
    if (goesByName) return std::string(mRace.Text("Ryakusyo6"));
    const bool tellsObstacles = (number == 4 || number == 5) && (type == "18" || type == "19");
    return (tellsObstacles ? "障害" : "") + std::string(JyokenCDToText(condition));
  }

  Database& mMain;
  LegacyReader& mRace;
};

/// Enters a runner in the row of its race, in the column of its horse number.
class RunnerList : public FollowUp {
public:
  RunnerList(Database& main, LegacyReader& runner) : mMain(main), mRunner(runner) {}

  // Works for rewritten rows too, so another run enters the same runner again. It only updates:
  // without a row for the race nothing happens.
  void Follow(std::string_view keyCord, bool) override {
    const std::string_view horse = mRunner.Text("KettoNum");
    const std::string_view digits = mRunner.Text("Umaban");
    const long long number = Val(digits);
    if (horse == "0000000000" || number < 1 || number > kRunnersOfRace) return;
    // Neither "1.5" nor "010" names a column.
    if (digits.find('.') != std::string_view::npos || (number >= 10 && digits.size() != 2)) return;
    mMain.Execute("UPDATE RACE SET Kyosoba" + std::to_string(number) + " = ? WHERE KeyCord = ?",
                  {horse, keyCord});
  }

private:
  Database& mMain;
  LegacyReader& mRunner;
};

/// Begins a new horse's own list of runs with vacant places.
class VacantHorseRuns : public FollowUp {
public:
  VacantHorseRuns(Database& main, LegacyReader& horse)
      : mHorse(horse), mUpsert(main, "UMA", {"KettoNum"}, HorseRunColumns()) {
    // The vacant places are set once and serve every horse; later only the key changes.
    for (size_t i = 0; i < kRunsOfHorse; ++i) mValues.Set(i, "000000000000");
  }

  void Follow(std::string_view, bool isNew) override {
    // A horse that was stored before may already have runs in its list, and vacant places would
    // wipe them out.
    if (!isNew) return;
    mValues.Set(kRunsOfHorse, mHorse.Text("KettoNum"));
    mUpsert.Update(mValues);
  }

private:
  LegacyReader& mHorse;
  RowUpsert mUpsert;
  RowValues mValues{kRunsOfHorse + 1};
};

/// Enters a new result in its horse's own list: race keys, newest first, one a day at most.
class HorseRuns : public FollowUp {
public:
  HorseRuns(Database& main, LegacyReader& runner)
      : mMain(main), mRunner(runner), mUpsert(main, "UMA", {"KettoNum"}, mColumns) {}

  // Needs the horse's row to be there already, since the list is read from it and written back; a
  // result of an unknown horse is dropped.
  void Follow(std::string_view keyCord, bool isNew) override {
    if (!isNew || !IsResult(mRunner)) return;
    const Rows horses = mMain.Query("SELECT * FROM UMA WHERE KettoNum = ?", {mRunner.Text("KettoNum")});
    if (horses.Empty()) return;
    const auto run = [&](size_t place) { return horses[0].Text(mColumns[place]); };
    const std::string_view date = keyCord.substr(0, kDateLength);
    // Looks for the first entry that is not newer than this run. With runs of 20240601, 20240401
    // and 20240301, one of 20240501 stops at place 1: it goes into Maesou2, the later ones move
    // down by one, and what stood in Maesou15 drops out.
    size_t place = 0;
    while (place < kRunsOfHorse && run(place).substr(0, kDateLength) > date) ++place;
    // Either all fifteen runs are newer, or the horse already has a run on this day; the list then
    // stays as it is.
    if (place == kRunsOfHorse || run(place).starts_with(date)) return;

    // The values are reused from runner to runner, so those of the last one must go. The places
    // before the new run get no value.
    mValues.UnsetAll();
    mValues.Set(place, keyCord);
    // `run` reads the row as it was fetched, so the shift can't overwrite an entry that it still
    // needs.
    for (size_t later = place + 1; later < kRunsOfHorse; ++later) mValues.Set(later, run(later - 1));
    mValues.Set(kRunsOfHorse, mRunner.Text("KettoNum"));
    mUpsert.Update(mValues);
  }

private:
  Database& mMain;
  LegacyReader& mRunner;
  // Must be declared before `mUpsert`, which is built from it.
  const Names mColumns = HorseRunColumns();
  RowUpsert mUpsert;
  RowValues mValues{kRunsOfHorse + 1};
};

/// Enters a new result in the recent runs of its breeder, owner and trainer. The jockey's stay as they are.
class MasterRuns : public FollowUp {
public:
  MasterRuns(Database& main, LegacyReader& runner) : mMain(main), mRunner(runner), mRuns(main) {}

  void Follow(std::string_view keyCord, bool isNew) override {
    if (!isNew || !IsResult(mRunner)) return;
    const std::string_view horse = mRunner.Text("KettoNum");
    const Rows horses = mMain.Query("SELECT BreederCode FROM UMA WHERE KettoNum = ?", {horse});
    // Owner and trainer come from the runner itself, but the breeder comes from the stored horse.
    // Horses therefore have to be converted before runners, or the breeder stays empty.
    mRuns.Add(keyCord, horse,
              {.breeder = horses.Empty() ? "" : horses[0].Text("BreederCode"),
               .owner = mRunner.Text("BanusiCode"),
               .jockey = "",
               .trainer = mRunner.Text("ChokyosiCode")});
  }

  void Flush() override { mRuns.Flush(); }

private:
  Database& mMain;
  LegacyReader& mRunner;
  RecentRuns mRuns;
};

/// Repeats the first of the new payouts in the row of their race.
class PayoutSummary : public FollowUp {
public:
  PayoutSummary(Database& main, LegacyReader& payouts)
      : mCopy(PayoutSummaryFields(), payouts, mColumns), mUpsert(main, "RACE", {"KeyCord"}, mColumns) {}

  // The update rules apply even to new payouts, because the row that changes is the race's and not
  // their own. When no field passes its rule, nothing is written.
  void Follow(std::string_view keyCord, bool) override {
    mValues.UnsetAll();
    mValues.Set(0, keyCord);
    if (mCopy.Fill(false, mValues)) mUpsert.Update(mValues);
  }

private:
  // The order of these members matters: `mCopy` appends its columns behind the key, and only then
  // may `mUpsert` and `mValues` take the complete list. The key thus has index 0 and the copied
  // fields begin at 1.
  Names mColumns = {"KeyCord"};
  ColumnCopy mCopy;
  RowUpsert mUpsert;
  RowValues mValues{mColumns.size()};
};

}  // namespace

FollowUps HorseFollowUps(Database& main, LegacyReader& source) {
  FollowUps steps;
  if (HasColumns(main, "UMA", HorseRunColumns())) {
    steps.push_back(std::make_unique<VacantHorseRuns>(main, source));
  }
  return steps;
}

FollowUps RaceFollowUps(Database& main, LegacyReader& source) {
  FollowUps steps;
  steps.push_back(std::make_unique<CalendarLabel>(main, source));
  return steps;
}

// The two lists are judged separately, so a database may have one without the other. The recent
// runs of the masters are kept in any case.
FollowUps RunnerFollowUps(Database& main, LegacyReader& source) {
  FollowUps steps;
  if (HasColumns(main, "RACE", Numbered("Kyosoba", kRunnersOfRace, "KeyCord"))) {
    steps.push_back(std::make_unique<RunnerList>(main, source));
  }
  if (HasColumns(main, "UMA", HorseRunColumns())) steps.push_back(std::make_unique<HorseRuns>(main, source));
  steps.push_back(std::make_unique<MasterRuns>(main, source));
  return steps;
}

FollowUps PayoutFollowUps(Database& main, LegacyReader& source) {
  Names columns;
  // The names come from the same field list that the copy uses, so a field added there is checked
  // here too.
  for (const LegacyField& field : PayoutSummaryFields()) columns.push_back(field.column);
  FollowUps steps;
  if (HasColumns(main, "RACE", columns)) steps.push_back(std::make_unique<PayoutSummary>(main, source));
  return steps;
}
