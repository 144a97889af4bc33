/*
 * Opens the page of changes with different keys, states and database folders and sums up each
 * result in one string: the day, whether there is a list, and the key its button asks to fetch.
 * The database holds changes for 5 May 2024 only, and today is fixed at 1 June 2024, the day used
 * for keys that name none.
 */
#include "viewer/views/changes/ctlVHK.h"

#include <QAction>

#include "support/PageTest.h"
#include "support/PrintText.h"
#include "support/TestDatabase.h"
#include "viewer/views/base/DaySelector.h"

namespace {

class ctlVHKTest : public PageTest {
protected:
  ctlVHKTest() {
    mData.Insert("HASSOU_CHANGE", {{"KeyCord", "202405050505"}, {"HappyoTime", "05050900"}});
    mDatabases.SetFolder(mData.Folder());
    mContext.today = [] { return QDate(2024, 6, 1); };
    QObject::connect(&mRequests, &AppRequests::DBPrompt, [this](FetchMode mode, const QString& key) {
      EXPECT_EQ(mode, FetchMode::RaceDay);
      mAskedFor = key;
    });
  }

  /// The day, whether it has a list, and what the page's button asks for.
  QString Shown(const ctlVHK& page) {
    if (!Settles(page)) return "loading";
    // The lambda connected in the constructor runs within this call, so mAskedFor is up to date
    // when the string is put together below.
    page.actions().value(0)->trigger();
    const ctlPane::Mode mode = page.findChild<ctlPane*>()->CurrentMode();
    return page.findChild<DaySelector*>()->Day() +
           (mode == ctlPane::Mode::Contents ? " list "
            : mode == ctlPane::Mode::NoData ? " none "
                                            : " failed ") +
           mAskedFor;
  }

  QString Opened(const QString& key, const ViewerState& state = {}) {
    ctlVHK page(mContext);
    page.Open(key, state);
    return Shown(page);
  }

  TestDatabase mData;
  QString mAskedFor;
};

}  // namespace

TEST_F(ctlVHKTest, OpensOnTheDayOfItsKey) {
  // Twelve digits name a race and eight a day. The first case lists changes although its race
  // differs from the stored one, since the list is for the whole day. Ten digits are neither, so
  // today is taken.
  const std::pair<const char*, const char*> cases[] = {
      {"202405050811", "20240505 list 202405050811"}, {"20240505", "20240505 list 20240505"},
      {"2024050508", "20240601 none 20240601"},       {"Empty", "20240601 none 20240601"},
      {"2024' OR '1'", "20240601 none 20240601"},
  };
  for (const auto& [key, shown] : cases) EXPECT_EQ(Opened(key), shown) << key;
}

TEST_F(ctlVHKTest, APickedDayReplacesTheRaceAlsoInTheHistory) {
  ctlVHK page(mContext);
  page.Open("202405040811");
  EXPECT_EQ(Opened("202405040811", page.State()), "20240504 none 202405040811");
  page.findChild<DaySelector*>()->setDate({2024, 5, 5});
  EXPECT_EQ(Shown(page), "20240505 list 20240505");
  // The key still names the race of 4 May, but the day in the state wins over it.
  EXPECT_EQ(Opened("202405040811", page.State()), "20240505 list 20240505");
}

TEST_F(ctlVHKTest, AMissingFileMeansNoChangesAndStaysMissing) {
  mDatabases.SetFolder(mFolder.Path());
  EXPECT_EQ(Opened("20240505"), "20240505 none 20240505");
  // Opening the page must not create the file it looked for.
  EXPECT_FALSE(mDatabases.Has(DatabaseFile::Changes));
}
