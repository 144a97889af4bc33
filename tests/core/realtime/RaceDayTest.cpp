/*
 * Runs the race-day fetching against a temporary database and a folder that plays the service.
 * Tests put record files into the folder, call Refresh or Fetch, and then look at three traces:
 * the requests in mOpened, the messages in mReport and the kinds stored in RACE. One RaceDay lives
 * through a whole test, so what it knows of final races carries over from one Refresh to the next.
 * Error answers need more control, so the last test replaces the folder with scripted links.
 */
#include "core/realtime/RaceDay.h"

#include <gmock/gmock.h>

#include "core/link/JvFolder.h"
#include "core/records/RaceDayRecords.h"
#include "core/records/RaceRecord.h"
#include "samples/RecordBytes.h"
#include "support/RecordingReport.h"
#include "support/ScriptedJvLink.h"
#include "support/TestDatabase.h"
#include "support/WatchedJvFolder.h"

using namespace std::chrono_literals;
using testing::ContainsRegex;
using testing::HasSubstr;
using testing::Not;

namespace {

constexpr std::string_view kSunday = "20240505";

class RaceDayTest : public testing::Test {
protected:
  // The members are built before this body runs, so mRaceDay is given the folder before settings
  // and races are in it. Race 11 is inserted before race 02, against the order of their starts, so
  // that insertion order can't pass for start order.
  RaceDayTest() {
    BuilderSettings(mDatabase.Folder()).WriteDefaults(2024y / 5 / 5);
    AddRace("20240505", "11", "1540");
    AddRace("20240505", "02", "1030");
  }

  void AddRace(const std::string& date, const std::string& number, const std::string& start) {
    mDatabase.Insert("RACE", {{"KeyCord", date + "05" + number},
                              {"JyoCD", "05"},
                              {"RaceNum", number},
                              {"HassoTime", start},
                              {"DataKubun", "2"}});
  }

  /// What the service has for a race of Tokyo.
  void Deliver(const std::string& date, const std::string& number, std::string_view kind) {
    // The file name repeats the key of the request: race 02 of 20240505 lies in
    // 0B12/202405050502.jvd, while the record holds that date split into Year 2024 and MonthDay
    // 0505.
    RecordBytes race(kRaceRecord);
    race.Set("Year", date.substr(0, 4)).Set("MonthDay", date.substr(4)).Set("JyoCD", "05");
    mService.Write("0B12/" + date + "05" + number + ".jvd",
                   race.Set("RaceNum", number).Set("DataKubun", kind).Bytes());
  }

  RaceDay::Refreshed Refresh(std::string_view date = kSunday,
                             RaceDay::Races which = RaceDay::Races::NotFinal) {
    // Both traces start empty, so the expectations after a call concern that refresh alone.
    mOpened.clear();
    mReport.log.clear();
    return mRaceDay.RefreshRaces(which, date, mReport);
  }

  // One digit per race: "52" means that race 02 now has kind 5 and race 11 still has the 2 from
  // its insertion.
  std::string Kinds() {
    std::string kinds;
    for (const Row race : mDatabase.Read("RACE")) kinds += race.Text("DataKubun");
    return kinds;
  }

  TestDatabase mDatabase;
  TempFolder mService;
  std::string mOpened;
  RecordingReport mReport;
  // Has to stay below the other members, because members are built in the order of declaration and
  // this one needs the database folder at once. Each call of the lambda makes a new link, but they
  // share mOpened.
  RaceDay mRaceDay{mDatabase.Folder(),
                   [this] { return std::make_unique<WatchedJvFolder>(mService.Path(), mOpened); }};
};

}  // namespace

TEST_F(RaceDayTest, RefreshesOddsAndResultsInTheOrderOfTheStart) {
  Deliver("20240505", "02", "5");
  EXPECT_EQ(Refresh(kSunday, RaceDay::Races::All).results, Outcome::Done);
  std::string expected;
  for (const char* race : {"02", "11"}) {
    // The six odds requests of a race come before its results, and race 02 at 10:30 is done before
    // race 11 at 15:40. Race 11 has no file at the service, yet the refresh still ends as Done.
    for (const char* spec : {"0B31", "0B32", "0B33", "0B34", "0B35", "0B36", "0B12"}) {
      expected += std::string(spec) + " 2024050505" + race + "\n";
    }
  }
  EXPECT_EQ(mOpened, expected);
  EXPECT_THAT(mReport.log, ContainsRegex("^..:..:..　東京2Rの単勝オッズデータを取り込んでいます。\n"));
  EXPECT_THAT(mReport.log, HasSubstr("　東京11Rのレース情報(配当)データを取り込んでいます。\n"));
  EXPECT_EQ(Kinds(), "52");

  // Without this database file the 0B36 request is left out instead of failing.
  std::filesystem::remove(mDatabase.File(DatabaseFile::Trifecta));
  Refresh();
  EXPECT_THAT(mOpened, Not(HasSubstr("0B36")));
  EXPECT_EQ(mReport.log, "");
  EXPECT_EQ(Refresh("20240506").results, Outcome::NoData);
}

TEST_F(RaceDayTest, FinalRacesAreLeftAloneUntilTheDateChanges) {
  // Kind 6 makes race 02 final, kind 5 leaves race 11 open. The first refresh stores the 6, the
  // second asks for race 02 once more, and the third skips it but still asks for race 11.
  Deliver("20240505", "02", "6");
  Deliver("20240505", "11", "5");
  AddRace("20240506", "02", "1030");
  Refresh();
  Refresh();
  EXPECT_THAT(mOpened, HasSubstr("0B12 202405050502\n")) << "once more after the final results came";
  Refresh();
  EXPECT_THAT(mOpened, Not(HasSubstr("202405050502")));
  EXPECT_THAT(mOpened, HasSubstr("0B12 202405050511\n"));
  Refresh("20240506");
  EXPECT_THAT(mOpened, HasSubstr("0B12 202405060502\n")) << "the same place on the next day";
  Refresh(kSunday, RaceDay::Races::All);
  EXPECT_THAT(mOpened, HasSubstr("0B12 202405050502\n"));
}

TEST_F(RaceDayTest, FailingResultsEndTheRefreshAndFailingOddsDoNot) {
  mService.Write("0B31/202405050502.jvd", "O1 without an end");
  Deliver("20240505", "02", "7");
  Deliver("20240505", "11", "5");
  // Three rounds, because a final race drops out only in the third refresh. Here the broken 0B31
  // file keeps race 02 in the list, although its results are stored.
  for (int round = 1; round <= 3; ++round) {
    const RaceDay::Refreshed refreshed = Refresh();
    EXPECT_EQ(refreshed.results, Outcome::Done);
    EXPECT_EQ(refreshed.odds, Outcome::Failed);
    EXPECT_THAT(mReport.log,
                ContainsRegex("^!..:..:..　.0B31. 取込みに失敗しました。JVLink - JVGetsエラー:-502"));
    EXPECT_THAT(mReport.log, HasSubstr((mService / "0B31/202405050502.jvd").string() + " の 1件目"));
    EXPECT_THAT(mOpened, HasSubstr("0B31 202405050502")) << "odds are missing: not final yet";
  }
  EXPECT_EQ(Kinds(), "75");

  // Replaces the good results of the race that starts first; the refresh ends there and never gets
  // to race 11.
  mService.Write("0B12/202405050502.jvd", "RA without an end");
  EXPECT_EQ(Refresh().results, Outcome::Failed);
  EXPECT_THAT(mOpened, Not(HasSubstr("202405050511")));
}

TEST_F(RaceDayTest, CatchesUpAfterALockedFile) {
  Deliver("20240505", "02", "7");
  {
    // The transaction has to end with this block, so that the next refresh can write the 7 that
    // the service still holds.
    const WriteTransaction lock(mDatabase.Writer());
    EXPECT_EQ(Refresh().results, Outcome::Failed);
    EXPECT_THAT(mReport.log, HasSubstr("データベースは他のプログラムが使用しています。"));
  }
  EXPECT_EQ(Kinds(), "22");
  EXPECT_EQ(Refresh().results, Outcome::Done);
  EXPECT_EQ(Kinds(), "72");
}

TEST_F(RaceDayTest, AsksTheDataSpecOfEachKindOfData) {
  const std::pair<RaceDay::Data, const char*> cases[] = {{RaceDay::Data::Changes, "0B14 20240505\n"},
                                                         {RaceDay::Data::Weights, "0B11 20240505\n"},
                                                         {RaceDay::Data::TimeForecasts, "0B13 20240505\n"},
                                                         {RaceDay::Data::MatchForecasts, "0B17 20240505\n"},
                                                         {RaceDay::Data::Results, "0B12 20240505\n"}};
  for (const auto& [data, opened] : cases) {
    mOpened.clear();
    EXPECT_EQ(mRaceDay.Fetch(data, kSunday, mReport), Outcome::NoData);
    EXPECT_EQ(mOpened, opened);
  }
}

TEST_F(RaceDayTest, ACancelledFetchStoresNothing) {
  Deliver("20240505", "02", "5");
  mReport.cancelAfter = 1;
  EXPECT_EQ(Refresh().results, Outcome::Cancelled);
  EXPECT_EQ(Kinds(), "22");
}

TEST_F(RaceDayTest, FetchesByServiceAnswer) {
  const std::string weights = [] {
    RecordBytes record(kWeightsRecord);
    return record.Set("Year", "2024")
        .Set("MonthDay", "0505")
        .Set("JyoCD", "05")
        .Set("RaceNum", "11")
        .Set("BaTaijyu1", "480")
        .Bytes();
  }();
  mDatabase.Insert("UMA_RACE", {{"KeyCord", "202405050511"}, {"KettoNum", "1"}, {"Umaban", "01"}});
  const struct {
    std::function<void(ScriptedJvLink&)> script;
    Outcome outcome;
    const char* weight;
    const char* logged;
  } cases[] = {
      {[](auto& link) { link.initResult = JvResult::kNoService; }, Outcome::Failed, "",
       "JVInitエラー:-301　データのフォルダ /service "},
      {[](auto& link) { link.Opens({JvResult::kNoData}); }, Outcome::NoData, "", ""},
      {[](auto& link) { link.Opens({-504}); }, Outcome::Failed, "", "JVRTOpenエラー:-504"},
      {[&](auto& link) {
         // The first open and the first read are both turned down with a temporary answer. The
         // fetch tries again without a message and stores the 480.
         link.Opens({JvResult::kOpenBefore, 0}).Fails(JvResult::kDownloading).File("a", {weights});
       },
       Outcome::Done, "480", ""},
      {[&](auto& link) { link.File("a", {weights}).Fails(-503); }, Outcome::Failed, "480",
       "JVGetsエラー:-503"},
      // A damaged record doesn't keep the others out.
      {[&](auto& link) {
         link.File("a", {"\r\n", weights.substr(0, 90), weights});
       },
       Outcome::Failed, "480",
       "/service/0B11/a の 1件目：空の行です。このファイルを修復するか削除するまで、0B11 "
       "の取込みは失敗します。"},
  };
  for (const auto& [script, outcome, weight, logged] : cases) {
    // A 480 found afterwards must come from this case's own fetch. In the case of -503 it shows
    // that a record read before the error stays stored.
    mDatabase.Writer().Execute("UPDATE UMA_RACE SET BaTaijyu = ''");
    mReport.log.clear();
    RaceDay raceDay(mDatabase.Folder(), [&] {
      auto link = std::make_unique<ScriptedJvLink>();
      script(*link);
      return link;
    });
    EXPECT_EQ(raceDay.Fetch(RaceDay::Data::Weights, kSunday, mReport), outcome) << logged;
    EXPECT_EQ(mDatabase.Read("UMA_RACE")[0].Text("BaTaijyu"), weight) << logged;
    EXPECT_THAT(mReport.log, HasSubstr(logged));
    // An empty text is a substring of any log, so only this line makes the cases without a message
    // demand an empty log.
    EXPECT_EQ(mReport.log.empty(), std::string_view(logged).empty()) << mReport.log;
  }
}
