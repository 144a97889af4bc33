/*
 * Checks that the viewer's settings give the same defaults with no file as with a freshly written
 * one, and that unusable values are replaced when read.
 */
#include "viewer/settings/ViewerSettings.h"

#include <gtest/gtest.h>

#include "support/TempFolder.h"

TEST(ViewerSettings, AnswersWithAndWithoutAFile) {
  const TempFolder folder;
  const ViewerSettings settings(folder.Path());
  for (const bool written : {false, true}) {
    if (written) {
      ASSERT_TRUE(settings.WriteDefaults());
    }
    EXPECT_EQ(settings.KakoNum(), 15);
    EXPECT_EQ(settings.Colour(kBackColorLight), QColor(238, 238, 224));
    EXPECT_EQ(settings.Colour(kBackColorDark), QColor(204, 204, 192));
    EXPECT_EQ(settings.Text(kHomeViewer), "Home");
    EXPECT_TRUE(settings.Flag(kMenuShow));
    EXPECT_FALSE(settings.Flag(kMenuAlwaysTop));
    EXPECT_TRUE(settings.RTDates().isEmpty());
  }
}

TEST(ViewerSettings, BearsValuesThatNobodyMeant) {
  const TempFolder folder;
  const ViewerSettings settings(folder.Path());
  // Without an entry the number is 15, but an entry out of range or not a number gives 5.
  for (const char* runs : {"0", "100", "-3", "x"}) {
    ASSERT_TRUE(settings.Set(kKakoNum, runs));
    EXPECT_EQ(settings.KakoNum(), 5) << runs;
  }
  settings.Set(kBackColorDark, "beige");
  EXPECT_EQ(settings.Colour(kBackColorDark), QColor(204, 204, 192));
  settings.SetColour(kBackColorDark, QColor(1, 2, 3));
  // Red is the lowest byte: 1 + 2 * 256 + 3 * 65536 = 197121.
  EXPECT_EQ(settings.Text(kBackColorDark), "197121");
  EXPECT_EQ(settings.Colour(kBackColorDark), QColor(1, 2, 3));
  // The blank after the comma and the empty part at the end are dropped.
  settings.Set(kRTDates, "20241221, 20241222,");
  EXPECT_EQ(settings.RTDates(), QStringList({"20241221", "20241222"}));
}
