/*
 * Converts small sets of older files and checks the outcome, the log, the status texts and the
 * stored rows. StatusReport collects the texts and can turn one of them into a request to stop,
 * which lets a test break off a run at a chosen row or step. Convert starts each run with a fresh
 * StatusReport, so mStatus tells of the last run alone, while the files and the database carry
 * over. Many tests rely on that and convert several times to see what a later run does with rows
 * that are already stored.
 */
#include "builder/legacy/DBchange.h"

#include <sstream>

#include "builder/legacy/ConversionTest.h"

namespace {

using testing::ContainsRegex;
using testing::ElementsAre;
using testing::HasSubstr;

/// Keeps the status texts, too, and asks for a stop once one of them has been shown.
class StatusReport : public RecordingReport {
public:
  // Without a stopAt nothing is stopped, as an empty optional equals no text, not even the empty
  // one that is shown after some tables.
  void CurrentRecord(std::string_view text) override {
    texts.emplace_back(text);
    if (text == stopAt) cancelAfter = 0;
  }

  std::vector<std::string> texts;
  std::optional<std::string> stopAt;
};

class DBchangeTest : public ConversionTest {
protected:
  // Hides the Convert of the base class and reports to mStatus instead of mReport.
  Outcome Convert(std::optional<std::string> stopAt = std::nullopt) {
    mStatus = {};
    mStatus.stopAt = std::move(stopAt);
    return DBchange(mLegacy.Path(), mDatabase.Folder(), mStatus).DB_Change();
  }

  /// The lines that begin with the time, without it.
  std::vector<std::string> TimedLines() const {
    std::vector<std::string> lines;
    std::istringstream log(mStatus.log);
    for (std::string line; std::getline(log, line);) {
      // An alarm has "!" ahead of the time, which moves the colons from places 2 and 5 to 3 and 6.
      // The eight characters of the time go, the "!" stays.
      const size_t alarm = line.starts_with('!') ? 1 : 0;
      if (line[alarm + 2] == ':' && line[alarm + 5] == ':') lines.push_back(line.erase(alarm, 8));
    }
    return lines;
  }

  std::string Count(const std::string& table) { return Select("SELECT count(*) FROM " + table)[0]; }

  // The descriptor that lists the folder is counted too, but in every call, so two counts can be
  // compared.
  static size_t OpenFiles() {
    return static_cast<size_t>(std::distance(std::filesystem::directory_iterator("/proc/self/fd"), {}));
  }

  StatusReport mStatus;
};

}  // namespace

TEST_F(DBchangeTest, LogsTheMissingFilesAndMakesNoDatabase) {
  const TempFolder empty;
  EXPECT_EQ(DBchange(mLegacy.Path(), empty.Path(), mReport).DB_Change(), Outcome::NoData);
  EXPECT_EQ(std::ranges::count(mReport.log, '\n'), 42);
  EXPECT_THAT(mReport.log,
              testing::StartsWith("　" + (mLegacy / "subSCHEDULE.mdb").string() + " が見つかりません。\n"));

  // One older file is enough to get past NoData, and now the missing database is what fails.
  // mReport still holds the lines of the first run, so the pattern looks at the end of the log.
  Write("UMA", {});
  EXPECT_EQ(DBchange(mLegacy.Path(), empty.Path(), mReport).DB_Change(), Outcome::Failed);
  EXPECT_THAT(mReport.log, ContainsRegex("\n!.*Ranika.db が見つかりません。\n$"));
  EXPECT_TRUE(std::filesystem::is_empty(empty.Path()));
}

TEST_F(DBchangeTest, TellsOfEveryTableInTurn) {
  // The files are written in another order than the log lists them. UMA_RACE_A and UMA_RACE_B
  // share one line, and HANRO gets none although it has a row.
  for (const char* name : {"HARAI", "UMA_RACE_B", "UMA_RACE_A", "HANSYOKU", "SANKU", "BANUSI", "SEISAN",
                           "CHOKYO_SEISEKI", "CHOKYO", "KISHU_SEISEKI", "KISHU", "UMA"}) {
    Write(name, {});
  }
  Write("HANRO", {{{"KettoNum", "1"}}});
  Write("SCHEDULE", {Race("200401040600", {{"Jyusyo1Ryakusyo10", "金杯"}})});
  Write("RACE", {Race("200401040611", {{"Ryakusyo10", "金杯 "}}), Race("200401040601")});
  ASSERT_EQ(Convert(), Outcome::Done);
  EXPECT_THAT(TimedLines(), testing::ElementsAreArray({
                                "　スケジュールデータを変換しています。　（データ数 =      1 件）",
                                "　競走馬データを変換しています。　　　　（データ数 =      0 件）",
                                "　レースデータを変換しています。　　　　（データ数 =      2 件）",
                                "　騎手データを変換しています。　　　　　（データ数 =      0 件）",
                                "　騎手成績データを変換しています。　　　（データ数 =      0 件）",
                                "　調教師データを変換しています。　　　　（データ数 =      0 件）",
                                "　調教師成績データを変換しています。　　（データ数 =      0 件）",
                                "　生産者データを変換しています。　　　　（データ数 =      0 件）",
                                "　馬主データを変換しています。　　　　　（データ数 =      0 件）",
                                "　産駒データを変換しています。　　　　　（データ数 =      0 件）",
                                "　繁殖データを変換しています。　　　　　（データ数 =      0 件）",
                                "　馬毎レースデータを変換しています。　　（データ数 =      0 件）",
                                "　払い戻しデータを変換しています。　　　（データ数 =      0 件）",
                            }));
  // The first nine texts cover SCHEDULE, UMA and RACE. A row's text is its key with Kaiji and
  // Nichiji, here 01 and 02, and then its short name: 20040104 06 01 02 11 for race 11. Race 01
  // comes first although the file has it second.
  mStatus.texts.resize(9);
  EXPECT_THAT(mStatus.texts,
              ElementsAre("　スケジュールデータの変換の準備をしています。", "20040104060102金杯", "",
                          "　競走馬データの変換の準備をしています。", "　競走馬データを保存しています。",
                          "　レースデータの変換の準備をしています。", "2004010406010201",
                          "2004010406010211金杯 ", "　レースデータを保存しています。"));
  // The steps start again at 0 for each table and then count its rows: 0 1 for SCHEDULE, 0 for
  // UMA, 0 1 2 for RACE, and the 0 of the next table.
  mStatus.steps.resize(7);
  EXPECT_THAT(mStatus.steps, ElementsAre(0, 1, 0, 0, 1, 2, 0));
  EXPECT_EQ(Count("HANRO"), "0");
}

TEST_F(DBchangeTest, RewritesOnlyWhatIsNotNewer) {
  for (const std::string name : {"SCHEDULE", "UMA", "RACE", "KISHU", "UMA_RACE_A"}) {
    SCOPED_TRACE(name);
    // Converts one row under the same key each time; `mark` shows whether it replaced the stored
    // one.
    const auto convert = [&](const std::optional<std::string>& date, const std::string& mark) {
      Write("UMA_RACE_B", {});
      Write(name, {Race("200401040611",
                        {{"KettoNum", "1"}, {"KisyuCode", "1"}, {"MakeDate", date}, {"RecordSpec", mark}})});
      EXPECT_EQ(Convert(), Outcome::Done);
      return Select("SELECT RecordSpec FROM " + TargetOf(name));
    };
    // The order matters, as each call meets the row the last one left. A dated row replaces an
    // undated one and one of the same day, but neither 20040112 nor a missing date replaces
    // 20040113.
    EXPECT_THAT(convert(std::nullopt, "undated"), ElementsAre("undated"));
    EXPECT_THAT(convert("20040113", "newer"), ElementsAre("newer"));
    EXPECT_THAT(convert("20040113", "as old"), ElementsAre("as old"));
    EXPECT_THAT(convert("20040112", "older"), ElementsAre("as old"));
    EXPECT_THAT(convert(std::nullopt, "undated"), ElementsAre("as old"));
  }
}

TEST_F(DBchangeTest, OnlyTheStablingFlagOfAHorseMayBeMissing) {
  // Every column but KettoNum holds "7", so a 7 in the database was taken from the file.
  AccessFile horses = File("UMA", {{{"KettoNum", "1"}}}, "7");
  const auto rename = [&](const std::string& from, const std::string& to) {
    std::ranges::find(horses.columns, from, &AccessFile::Column::name)->name = to;
    Write(horses);
  };
  // A column is found whatever the case of its name, so this renaming does no harm.
  rename("KettoNum", "Kettonum");
  // With ZaikyuFlag gone from the file the stored "old" has to survive, while SexCD of the same
  // row is overwritten.
  rename("ZaikyuFlag", "Other");
  mDatabase.Insert("UMA", {{"KettoNum", "1"}, {"ZaikyuFlag", "old"}});
  ASSERT_EQ(Convert(), Outcome::Done);
  EXPECT_THAT(Select("SELECT ZaikyuFlag, SexCD FROM UMA"), ElementsAre("old|7"));

  rename("SexCD", "Another");
  EXPECT_EQ(Convert(), Outcome::Failed);
  EXPECT_THAT(TimedLines(), ElementsAre("!　[UMA] 変換に失敗しました。subUMA.mdb に列 SexCD がありません。"));
}

TEST_F(DBchangeTest, AFailureUndoesItsTableAndTheNextRunSucceeds) {
  // Most of the cases spoil race 12, the second row, so that race 11 has been handled by the time
  // the failure comes.
  const std::vector<Values> runners = {Race("200401040611", {{"KettoNum", "1"}}),
                                       Race("200401040612", {{"KettoNum", "1"}})};
  const auto withLast = [&](Values last) { Write("UMA_RACE_A", {runners[0], std::move(last)}); };
  const auto shortOfRows = [&](const std::string& name) {
    AccessFile file = File(name, runners);
    // The header then claims three rows where two can be read.
    file.moreRowsInHeader = 1;
    Write(file);
  };
  const std::pair<std::function<void()>, std::string> kCases[] = {
      {[&] { withLast(Race("200401040612")); }, "（キー 200401040612 ）キー KettoNum に値がありません。"},
      {[&] {
         // This race number has one digit, which makes the key 11 digits long instead of 12.
         withLast(Race("20040104069", {{"KettoNum", "1"}}));
       },
       "（キー 20040104069 1）キーの桁数が正しくありません。"},
      {[&] { mLegacy.Write("subUMA_RACE_A.mdb", ""); }, "subUMA_RACE_A.mdb が壊れています。"},
      {[&] { std::filesystem::remove(mLegacy / "subUMA_RACE_B.mdb"); },
       "subUMA_RACE_B.mdb が見つかりません。"},
      {[&] { shortOfRows("UMA_RACE_A"); },
       "subUMA_RACE_A.mdb が壊れています。（記録された件数 3、読み込めた件数 2）"},
      {[&] { shortOfRows("UMA_RACE_B"); },
       "subUMA_RACE_B.mdb が壊れています。（記録された件数 3、読み込めた件数 2）"},
      {[&] {
         // Here the files are fine and the database itself refuses the second row, so the message
         // of the engine has to reach the log.
         mDatabase.Writer().Execute(
             "CREATE TRIGGER Refuse BEFORE INSERT ON UMA_RACE WHEN NEW.RaceNum = '12'"
             " BEGIN SELECT RAISE(ABORT, 'refused'); END");
       },
       "（キー 200401040612 1）refused"}};
  Write("RACE", {Race("200401040611")});
  Write("HARAI", {Race("200401040611")});
  // The engine keeps a file open for its next connection as long as another one has it.
  ASSERT_EQ(Count("RACE"), "0");
  ASSERT_EQ(Convert(), Outcome::Done);
  // Taken after a run that succeeded; a failed run that left a file open would raise the number.
  const size_t openFiles = OpenFiles();
  for (const auto& [spoil, reason] : kCases) {
    // The case before ended with a full conversion, so its rows have to go first.
    mDatabase.Writer().Raw().exec("DELETE FROM RACE; DELETE FROM UMA_RACE; DELETE FROM HARAI");
    WriteRunners(runners);
    spoil();
    EXPECT_EQ(Convert(), Outcome::Failed);
    EXPECT_EQ(TimedLines().back(), "!　[UMA_RACE_A] 変換に失敗しました。" + reason);
    // The digits are the counts of RACE, UMA_RACE and HARAI. RACE was finished before the failure
    // and stays, the runners are undone, and HARAI, which comes after them, is not reached.
    EXPECT_EQ(Count("RACE") + Count("UMA_RACE") + Count("HARAI"), "100");
    EXPECT_EQ(OpenFiles(), openFiles);

    // The trigger outlives the failed run and would refuse race 12 again; for the other cases
    // there is none to drop.
    mDatabase.Writer().Execute("DROP TRIGGER IF EXISTS Refuse");
    WriteRunners(runners);
    EXPECT_EQ(Convert(), Outcome::Done);
    EXPECT_EQ(Count("RACE") + Count("UMA_RACE") + Count("HARAI"), "121");
  }
}

TEST_F(DBchangeTest, AFileThatIsNotConvertedMustOpenAllTheSame) {
  mLegacy.Write("subODDS_WIDE.mdb", "junk");
  EXPECT_EQ(Convert(), Outcome::Failed);
  EXPECT_THAT(TimedLines(), ElementsAre(HasSubstr("!　[ODDS_WIDE] 変換に失敗しました。")));
}

TEST_F(DBchangeTest, MoreRowsThanTheHeaderNamesAreConvertedWithAWarning) {
  AccessFile owners = File("BANUSI", {{{"BanusiCode", "1"}}, {{"BanusiCode", "2"}}});
  // The header now names none of the two rows. A header that names too many means lost rows and
  // fails the table; one that names too few just gets a warning, and the count in the log is that
  // of the rows found.
  owners.moreRowsInHeader = -2;
  Write(owners);
  EXPECT_EQ(Convert(), Outcome::Done);
  EXPECT_THAT(TimedLines(), ElementsAre(HasSubstr("警告：subBANUSI.mdb"), HasSubstr("=      2 件")));
  EXPECT_EQ(Count("BANUSI"), "2");
}

TEST_F(DBchangeTest, AStopAtAnyMomentLeavesWholeTablesOnly) {
  // The codes 1 to 4 differ between the two tables because a stop comes at the first text that
  // matches, so all eight texts have to be different.
  Write("BANUSI", {{{"BanusiCode", "1"}}, {{"BanusiCode", "2"}}});
  Write("SANKU", {{{"KettoNum", "3"}}, {{"KettoNum", "4"}}});
  ASSERT_EQ(Convert(), Outcome::Done);
  const std::vector<std::string> moments = mStatus.texts;
  ASSERT_EQ(moments.size(), 8);
  for (size_t i = 0; i < moments.size(); ++i) {
    mDatabase.Writer().Raw().exec("DELETE FROM BANUSI; DELETE FROM SANKU");
    // Four texts belong to each table: the preparation, two rows and the saving. Even a stop at
    // the saving text, with i at 3, leaves BANUSI empty; from 4 on BANUSI is complete and SANKU is
    // empty.
    EXPECT_EQ(Convert(moments[i]), Outcome::Cancelled);
    // No further text may be shown once the stop has been asked for.
    EXPECT_EQ(mStatus.texts.back(), moments[i]);
    EXPECT_EQ(TimedLines().back(),
              std::string(i < 4 ? "!　[BANUSI]" : "!　[SANKU]") + " 変換を中止しました。");
    EXPECT_EQ(Count("BANUSI") + Count("SANKU"), i < 4 ? "00" : "20");
    EXPECT_EQ(Convert(), Outcome::Done);
    EXPECT_EQ(Count("BANUSI") + Count("SANKU"), "22");
  }
}

TEST_F(DBchangeTest, AStopEndsTheWaitForAnotherWriter) {
  Write("BANUSI", {});
  // Holds the write lock for the whole test, so the conversion can't begin to write and has to
  // notice the stop while it waits.
  const WriteTransaction other(mDatabase.Writer());
  EXPECT_EQ(Convert("　馬主データの変換の準備をしています。"), Outcome::Cancelled);
}

TEST_F(DBchangeTest, ABatchIsCommittedWithItsRecentRunsBeforeEveryTenThousandthRow) {
  AccessFile runners = File("UMA_RACE_A", {Race("200401040611", {{"DataKubun", "7"}, {"BanusiCode", "1"}})});
  const auto place = [&](const std::string& column) {
    return std::ranges::find(runners.columns, column, &AccessFile::Column::name) - runners.columns.begin();
  };
  // All rows are copies of the first and get their own number below; 10,001 rows are just enough
  // to go past one batch.
  runners.rows.resize(10'001, runners.rows[0]);
  for (size_t i = 0; i < runners.rows.size(); ++i) {
    runners.rows[i][place("KettoNum")] = runners.rows[i][place("Bamei")] = std::to_string(i + 1);
  }
  Write(runners);
  Write("UMA_RACE_B", {});
  Write("BANUSI", {{{"BanusiCode", "1"}}});

  // The text is the race key 200401040611 with the horse's number 10001 behind it, so the stop
  // comes at the last row.
  EXPECT_EQ(Convert("20040104061110001"), Outcome::Cancelled);
  // The batch message stands before the texts of rows 10,000 and 10,001. The batch therefore ends
  // with row 9,999, and the two rows after it are undone by the stop.
  EXPECT_EQ(mStatus.texts.end()[-3], " 1 万件のデータの変換を終了しました。");
  EXPECT_EQ(Count("UMA_RACE"), "9999");
  // The owner's list was saved with the same batch: its newest run is horse 9999, not one of the
  // rows that were undone.
  EXPECT_THAT(Select("SELECT Maesou1 FROM BANUSI"), ElementsAre("2004010406119999"));

  EXPECT_EQ(Convert(), Outcome::Done);
  EXPECT_EQ(Count("UMA_RACE"), "10001");
  EXPECT_THAT(Select("SELECT Maesou1 FROM BANUSI"), ElementsAre("20040104061110001"));
}

TEST_F(DBchangeTest, RaceMeetSelectionNeedsItsTableAndItsOwnCall) {
  const auto convert = [&] {
    mStatus = {};
    mStatus.cancelAfter = 0;  // this small table is converted to its end all the same
    return DBchange(mLegacy.Path(), mDatabase.Folder(), mStatus).RAKaiSel();
  };
  EXPECT_EQ(convert(), Outcome::NoData);

  // The row names seven values; the resize below fills the other columns with nulls.
  AccessFile file{.table = "RAKaiSel", .columns = {}, .rows = {{"2003", "1228", "06", "1", "1", "06", "09"}}};
  std::string columns;
  for (const char* name :
       {"Year", "MonthDay", "JyoCD", "YoubiCD", "CanLink", "JyoCD0", "JyoCD1", "JyoCD2", "Dai0", "Dai1",
        "Dai2", "DaiToolTip0", "DaiToolTip1", "DaiToolTip2", "GradeCD0", "GradeCD1", "GradeCD2"}) {
    file.columns.push_back({name});
    columns += std::string(name) + " CHAR,";
  }
  file.rows[0].resize(file.columns.size());
  // Column 8 is Dai0 and column 14 is GradeCD0. Dai0 loses its plain blanks at both ends but keeps
  // the full-width one, and GradeCD0 keeps its leading blank.
  file.rows[0][8] = " Main　 ";
  file.rows[0][14] = " A";
  Write(file);
  EXPECT_EQ(convert(), Outcome::Failed);
  EXPECT_THAT(
      TimedLines(),
      ElementsAre("!　[RAKaiSel] 変換に失敗しました。データベースにテーブル RAKaiSel がありません。"));

  mDatabase.Writer().Execute("CREATE TABLE RAKaiSel(" + columns + "PRIMARY KEY (Year, MonthDay, JyoCD))");
  // File and table are both there now, and the general conversion still leaves the table alone.
  EXPECT_EQ(Convert(), Outcome::Done);
  EXPECT_EQ(Count("RAKaiSel"), "0");

  const std::string sql = "SELECT JyoCD1, JyoCD2, Dai0, Dai1, GradeCD0, GradeCD2 FROM RAKaiSel";
  EXPECT_EQ(convert(), Outcome::Done);
  EXPECT_THAT(Select(sql), ElementsAre("09|NULL|Main　|NULL| A|NULL"));
  EXPECT_THAT(TimedLines(), ElementsAre("　出馬表選択画面データを変換しています。（データ数 =      1 件）"));
  EXPECT_THAT(mStatus.texts, ElementsAre("2003122806", ""));

  mDatabase.Writer().Execute(
      "UPDATE RAKaiSel SET JyoCD2 = 'old', Dai0 = 'old', Dai1 = 'old', GradeCD2 = 'old'");
  // Nulls in the file act differently on a stored row: JyoCD2 becomes an empty text, while Dai1
  // and GradeCD2 keep "old". In the new row above all three were NULL.
  EXPECT_EQ(convert(), Outcome::Done);
  EXPECT_THAT(Select(sql), ElementsAre("09||Main　|old| A|old"));
}
