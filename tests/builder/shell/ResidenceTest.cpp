/*
 * Runs the minute-by-minute refresh of a window in the notification area against a real database
 * and a folder that plays the data service. A test lets races end by writing records, then
 * disturbs the folder, the database or the date. Minute performs one round and returns what was
 * said, and Races shows which results have arrived.
 */
#include "builder/shell/Residence.h"

#include <gmock/gmock.h>

#include <QTest>

#include "builder/shell/RaceDayJobs.h"
#include "core/link/JvFolder.h"
#include "core/realtime/RaceDay.h"
#include "core/records/RaceRecord.h"
#include "samples/RecordBytes.h"
#include "support/Patience.h"
#include "support/TestDatabase.h"

using namespace std::chrono_literals;
using testing::EndsWith;
using testing::HasSubstr;

namespace {

/// A window away in the notification area, with a service, a database and a clock that a test disturbs.
class ResidenceTest : public testing::Test {
protected:
  ResidenceTest() {
    mSettings.WriteDefaults(mToday);
    for (const char* race : {"202401060601", "202401060602", "202401060603", "202401070601"}) {
      mDatabase.Insert("RACE", {{"KeyCord", race}, {"DataKubun", "2"}});
    }
    // Connected before Begin, so that nothing said from then on is missed.
    QObject::connect(&mSlot, &JobSlot::Said, [this](const JobNews& news) {
      for (const JobNews::Line& line : news.lines) mLog += line.text + "\n";
    });
    mWindow.show();
    mResidence.Begin();
  }

  // The key splits into year, month and day, JyoCD and race number: 202401060601 gives 2024, 0106,
  // 06 and 01. The stored races start with DataKubun "2", and the "7" written here marks the end.
  void EndRace(const std::string& key) {
    RecordBytes race(kRaceRecord);
    race.Set("Year", key.substr(0, 4)).Set("MonthDay", key.substr(4, 4)).Set("JyoCD", key.substr(8, 2));
    mService.Write("day/0B12/" + key + ".jvd",
                   race.Set("RaceNum", key.substr(10)).Set("DataKubun", "7").Bytes());
  }

  /// What the round of a minute says.
  std::string Minute() {
    mLog.clear();
    mResidence.Refresh();
    // The round runs as a job of the slot, so its lines are complete once the slot is idle again.
    EXPECT_TRUE(QTest::qWaitFor([this] { return !mSlot.IsBusy(); }, kPatience));
    return mLog;
  }

  /// "7" for each race that has ended, in the order of their keys.
  std::string Races() {
    std::string kinds;
    for (const Row race : mDatabase.Read("RACE")) kinds += race.Text("DataKubun");
    return kinds;
  }

  std::chrono::year_month_day mToday = 2024y / 1 / 6;
  std::string mLog;
  TestDatabase mDatabase;
  TempFolder mService;
  BuilderSettings mSettings{mDatabase.Folder()};
  // The lambda opens the folder anew when a source is wanted, so renaming "day" takes effect in a
  // running test.
  RaceDay mFetch{mDatabase.Folder(), [this] { return std::make_unique<JvFolder>(mService / "day"); }};
  RaceDayJobs mJobs{mFetch};
  QWidget mWindow;
  JobSlot mSlot{mDatabase.Folder(), "DAVadu"};
  // Reads mToday at each round, which lets a test change the day. Declared last, it is destroyed
  // before the members that it refers to.
  Residence mResidence{mWindow, mSlot, [this](JobReport& report) { return mJobs.Refresh(mToday, report); },
                       mSettings.File()};
};

}  // namespace

TEST_F(ResidenceTest, LosesNothingOnABadDay) {
  EndRace("202401060601");
  EXPECT_EQ(Minute(), "");
  EXPECT_EQ(Races(), "7222");

  std::filesystem::rename(mService / "day", mService / "gone");
  EXPECT_THAT(Minute(), HasSubstr("JVInitエラー"));
  for (int minute = 2; minute < 20; ++minute) EXPECT_EQ(Minute(), "") << "it has been told";
  // The folder has to be back before EndRace writes below "day".
  std::filesystem::rename(mService / "gone", mService / "day");
  EndRace("202401060602");
  EXPECT_THAT(Minute(), EndsWith("　速報データの取得を再開しました。\n"));
  EXPECT_EQ(Races(), "7722");

  EndRace("202401060603");
  {
    // Holds the write lock for one round, so the result of the third race cannot be stored. The
    // round after the lock is released must bring it in.
    const WriteTransaction lock(mDatabase.Writer());
    EXPECT_THAT(Minute(), HasSubstr("データベースは他のプログラムが使用しています。"));
  }
  Minute();
  EXPECT_EQ(Races(), "7772");

  mToday = 2024y / 1 / 7;
  EndRace("202401070601");
  EXPECT_EQ(Minute(), "");
  EXPECT_EQ(Races(), "7777");
}
