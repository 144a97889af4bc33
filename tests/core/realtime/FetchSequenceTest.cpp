/*
 * Checks the sequence that fetches live data: which data specs each mode opens and with which key,
 * what reaches the database and what the user is told. A test puts files into a folder that stands
 * in for the service, or scripts a link, and calls Fetch(), which runs a new sequence on the
 * fixture's database. Each data spec is a step of its own: a reading error leaves the others to
 * run, while a failure to connect ends the sequence.
 */
#include "core/realtime/FetchSequence.h"

#include <gmock/gmock.h>

#include "core/records/OddsRecords.h"
#include "core/records/RaceRecord.h"
#include "core/records/RunnerRecord.h"
#include "core/records/VoteRecords.h"
#include "core/settings/BuilderSettings.h"
#include "samples/RecordBytes.h"
#include "support/RecordingReport.h"
#include "support/ScriptedJvLink.h"
#include "support/TestDatabase.h"
#include "support/WatchedJvFolder.h"

using namespace std::chrono_literals;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

const std::string kDay = "20240505";
const std::string kRace = "202405050511";

// The fields add up to kRace: 2024, 0505, 05 and 11. Kind 6 differs from the 1 of the rows in the
// fixture, so a stored record can be told by its kind.
RecordBytes OfRace(const RecordType& type) {
  RecordBytes record(type);
  record.Set("DataKubun", "6").Set("Year", "2024").Set("MonthDay", "0505");
  return record.Set("JyoCD", "05").Set("RaceNum", "11");
}

/// One line for each data spec, as WatchedJvFolder notes them.
std::string Opens(std::initializer_list<const char*> dataSpecs, const std::string& key) {
  std::string lines;
  // The parentheses make a std::string first; without them two character pointers would be added,
  // which doesn't compile.
  for (const char* dataSpec : dataSpecs) lines += dataSpec + (" " + key + "\n");
  return lines;
}

class FetchSequenceTest : public testing::Test {
protected:
  FetchSequenceTest() {
    mSettings.WriteDefaults(2024y / 5 / 5);
    // Race and runner start as rows of kind 1, to be overwritten by the delivered results.
    mData.Insert("RACE", {{"KeyCord", kRace}, {"DataKubun", "1"}});
    mData.Insert("UMA_RACE", {{"KeyCord", kRace}, {"KettoNum", "2021000005"}, {"DataKubun", "1"}});
  }

  Outcome Fetch(FetchMode mode, const std::string& key) {
    // Opened specs and messages are cleared for each run, but the log is not: it grows over all
    // runs of a test.
    mOpened.clear();
    mReport.messages.clear();
    return FetchSequence{mode, key, mData.Folder(), mData.Folder(), mMakeLink}.Run(mReport);
  }

  void Deliver(const std::string& dataSpec, const std::string& records) {
    // The file is named after the race, so only a step that asks with kRace finds it, not one that
    // asks with kDay.
    mService.Write(dataSpec + "/" + kRace + ".jvd", records);
  }

  // The race record stands before that of its runner; cutting bytes off the end therefore damages
  // only the runner.
  static std::string Results() {
    return OfRace(kRaceRecord).Bytes() +
           OfRace(kRunnerRecord).Set("KettoNum", "2021000005").Set("Time", "1234").Bytes();
  }

  /// The data kinds of the race and its runner.
  std::string Kinds() {
    // The race comes first: "61" means that the race was stored and the runner was not.
    return mData.Read("RACE")[0].Text("DataKubun") + mData.Read("UMA_RACE")[0].Text("DataKubun");
  }

  TestDatabase mData;
  BuilderSettings mSettings{mData.Folder()};
  TempFolder mService;
  std::string mOpened;
  // Called whenever the sequence needs a link. Tests may replace it before they call Fetch. The
  // watched links write into mOpened through a reference.
  std::function<std::unique_ptr<JvLink>()> mMakeLink = [this] {
    return std::make_unique<WatchedJvFolder>(mService.Path(), mOpened);
  };
  RecordingReport mReport;
};

}  // namespace

TEST_F(FetchSequenceTest, EachModeAsksForItsDataSpecsByDayOrByRace) {
  // Some specs of a race day are asked for by day even when the key names a race; only the odds,
  // votes and results use the key as given.
  const auto raceDay = [](const std::string& key) {
    return Opens({"0B11"}, kDay) + Opens({"0B31", "0B32", "0B33", "0B34", "0B35", "0B20"}, key) +
           Opens({"0B13", "0B17"}, kDay) + Opens({"0B12"}, key);
  };
  const auto date = [](const std::string& day) { return Opens({"0B12", "0B11", "0B13", "0B17"}, day); };
  const std::string odds = Opens({"0B31", "0B32", "0B33", "0B34", "0B35", "0B36"}, kRace);
  // Blanks and empty entries in a list of dates are dropped, and a race key is cut to its day:
  // "202405050511" becomes 20240505. A key without content opens nothing and still counts as done.
  const std::tuple<FetchMode, std::string, std::string> cases[] = {
      {FetchMode::RaceDay, kRace, raceDay(kRace)},
      {FetchMode::RaceDay, kDay, raceDay(kDay)},
      {FetchMode::RaceDay, "", ""},
      {FetchMode::Odds, kRace, odds},
      {FetchMode::OddsAndVotes, kRace, odds + Opens({"0B20"}, kRace)},
      {FetchMode::Dates, " 20240504 ,, " + kRace + ",", date("20240504") + date(kDay)},
      {FetchMode::Dates, " , ", ""}};
  for (const auto& [mode, key, opened] : cases) {
    EXPECT_EQ(Fetch(mode, key), Outcome::Done);
    EXPECT_EQ(mOpened, opened);
    EXPECT_THAT(mReport.messages, IsEmpty());
  }
  // The log begins with the first of the cases, the race day.
  EXPECT_THAT(mReport.log, StartsWith("　馬体重情報を取得中です。\n　単勝・複勝のオッズを取得中です。\n"));

  // With this setting on, the odds that belong to ODDS_SANRENTAN are left out, which takes 0B36
  // from the list.
  mSettings.File().Write("Torikomi", "ODDS_SANRENTAN", "on");
  Fetch(FetchMode::Odds, kRace);
  EXPECT_EQ(mOpened, Opens({"0B31", "0B32", "0B33", "0B34", "0B35"}, kRace));
}

TEST_F(FetchSequenceTest, StoresVotesAsDeliveredAndResultsOfMereEntriesToo) {
  Deliver("0B12", Results());
  Deliver("0B20", OfRace(kVotesRecord).Set("HyoTotal1", "00000001230").Bytes());
  EXPECT_EQ(Fetch(FetchMode::RaceDay, kRace), Outcome::Done);
  EXPECT_EQ(Kinds(), "66");
  EXPECT_EQ(mData.Read("UMA_RACE")[0].Text("Time"), "1234");
  EXPECT_EQ(mData.Read("HYOSU1")[0].Text("HyoTotal1"), "00000001230");
}

TEST_F(FetchSequenceTest, ATruncatedFileIsNamedLeavesNoHalfResultAndKeepsNoOtherStepOut) {
  // Cut within its only record, so the file has no complete one.
  Deliver("0B31", OfRace(kWinOddsRecord).Bytes().substr(0, 500));
  Deliver("0B32", OfRace(kQuinellaOddsRecord).Bytes());
  // The race record is whole and only the runner's is cut, yet the kinds below stay "11": the
  // complete part isn't stored either.
  Deliver("0B12", Results().substr(0, Results().size() - 100));
  EXPECT_EQ(Fetch(FetchMode::RaceDay, kRace), Outcome::Failed);
  const auto names = [](const std::string& dataSpec) {
    return AllOf(StartsWith("ダウンロード中にエラーが発生しました。\n"),
                 HasSubstr(dataSpec + "/" + kRace + ".jvd"));
  };
  // 0B32 lies between the two failing steps and gives no message; its row is stored.
  EXPECT_THAT(mReport.messages, ElementsAre(names("0B31"), names("0B12")));
  EXPECT_EQ(mData.Read("ODDS_TANPUKUWAKU").Size(), 0u);
  EXPECT_EQ(mData.Read("ODDS_UMAREN").Size(), 1u);
  EXPECT_EQ(Kinds(), "11");

  // Whole files under the same names repair the failed steps in a second run.
  Deliver("0B31", OfRace(kWinOddsRecord).Bytes());
  Deliver("0B12", Results());
  EXPECT_EQ(Fetch(FetchMode::RaceDay, kRace), Outcome::Done);
  EXPECT_EQ(Kinds(), "66");
}

TEST_F(FetchSequenceTest, TheServicesErrorsAreToldAndOnlyThoseOfReadingLetItGoOn) {
  // Two days with four data specs each.
  constexpr int kAllSteps = 8;
  const struct {
    int init, open, read;
    const char* message;
    int steps;
  } cases[] = {{-301, 0, 0, "JVLink - JVInitエラー:-301　データのフォルダ /service がありません。", 1},
               {0, -504, 0, "JV-Linkへ接続失敗しました。\nJV-Linkのエラーコード: -504", 1},
               {0, 7, 0, "JV-Linkへ接続失敗しました。\nJV-Linkのエラーコード: 7", 1},
               {0, 0, -201, "JVInitが行われていません。", kAllSteps},
               {0, 0, -203, "JVOpenが行われていません。", kAllSteps},
               {0, 0, -503, "ファイルがありません。", kAllSteps},
               {0, 0, -402, "JVLink - JVGetsエラー:-402", kAllSteps}};
  for (const auto& error : cases) {
    SCOPED_TRACE(error.message);
    // A case with a reading error leaves the race at kind 6, so each case has to start from 1
    // again.
    mData.Writer().Execute("UPDATE RACE SET DataKubun = '1'");
    int steps = 0;
    mMakeLink = [&] {
      auto link = std::make_unique<ScriptedJvLink>();
      // Only the first link carries the scripted error; the later steps get a plain one, so
      // exactly one message is expected.
      if (++steps > 1) return link;
      link->initResult = error.init;
      link->Opens({error.open}).File("first.jvd", {OfRace(kRaceRecord).Bytes()}).Fails(error.read);
      return link;
    };
    EXPECT_EQ(Fetch(FetchMode::Dates, "20240504,20240505"), Outcome::Failed);
    EXPECT_THAT(mReport.messages, ElementsAre(StartsWith(error.message)));
    EXPECT_EQ(steps, error.steps);
    // After these reading errors the delivered race record is kept, unlike after a cut file; the
    // runner was not delivered and stays at 1. Errors of init and open come before any record.
    EXPECT_EQ(Kinds(), error.read ? "61" : "11") << "what arrived before the error is stored";
  }
}

TEST_F(FetchSequenceTest, AnErrorOfTheDatabaseIsToldAndUndoesItsStep) {
  Deliver("0B12", Results());
  // The trigger lets the update of the race pass and refuses that of the runner. "11" shows that
  // both belong to one transaction.
  mData.Writer().Execute(
      "CREATE TRIGGER T BEFORE UPDATE ON UMA_RACE BEGIN SELECT RAISE(ABORT, 'refused'); END");
  EXPECT_EQ(Fetch(FetchMode::RaceDay, kRace), Outcome::Failed);
  EXPECT_THAT(mReport.messages, ElementsAre(StartsWith("速報データを保存できませんでした。\nrefused")));
  EXPECT_EQ(Kinds(), "11");

  // Without the main file the sequence fails before it opens a data spec, so mOpened stays empty.
  std::filesystem::remove(mData.File());
  EXPECT_EQ(Fetch(FetchMode::RaceDay, kRace), Outcome::Failed);
  EXPECT_THAT(mReport.messages, ElementsAre(HasSubstr(mData.Folder().string())));
  EXPECT_EQ(mOpened, "") << "nothing is read that can't be stored";
}

TEST_F(FetchSequenceTest, ACancelDropsTheRunningStepWithoutAWord) {
  Deliver("0B31", OfRace(kWinOddsRecord).Bytes());
  Deliver("0B32", OfRace(kQuinellaOddsRecord).Bytes());
  // Late enough for 0B31 to be stored and early enough to end 0B32 before its record is. The
  // remaining specs are not opened at all.
  mReport.cancelAfter = 2;
  EXPECT_EQ(Fetch(FetchMode::Odds, kRace), Outcome::Cancelled);
  EXPECT_EQ(mOpened, Opens({"0B31", "0B32"}, kRace));
  EXPECT_EQ(mData.Read("ODDS_TANPUKUWAKU").Size(), 1u);
  EXPECT_EQ(mData.Read("ODDS_UMAREN").Size(), 0u);
  EXPECT_THAT(mReport.messages, IsEmpty());
}
