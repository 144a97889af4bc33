/*
 * Opens the page on two races with one entry each, and checks that tabs 0 to 3 have contents for
 * both, while tab 4 is enabled for track code 11 but not for 54.
 */
#include "viewer/views/special/ctlVTK.h"

#include "support/PageTest.h"
#include "support/TestDatabase.h"

using ctlVTKTest = PageTest;

TEST_F(ctlVTKTest, BestTimesCannotBeChosenOverObstacles) {
  TestDatabase data;
  mDatabases.SetFolder(data.Folder());
  for (const auto& [key, track] : {std::pair{"202405260508", "54"}, {"202405260511", "11"}}) {
    data.Insert("TOKU_RACE", {{"KeyCord", key}, {"TrackCD", track}});
    data.Insert("TOKU", {{"KeyCord", key}, {"Num", "001"}});
    ctlVTK page(mContext);
    page.Open(key);
    ASSERT_TRUE(Settles(page));
    const auto* tabs = page.findChild<TabPanes*>();
    for (int tab = 0; tab < 4; ++tab) EXPECT_EQ(tabs->Pane(tab)->CurrentMode(), ctlPane::Mode::Contents);
    // The std::string makes this compare characters; track is a plain pointer.
    EXPECT_EQ(tabs->IsTabEnabled(4), track == std::string("11"));
  }
}
