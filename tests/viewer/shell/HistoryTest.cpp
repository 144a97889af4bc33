/*
 * Checks that places are addressed relative to the present one, with null beyond either end, and
 * that a place keeps its state.
 */
#include "viewer/shell/History.h"

#include <gtest/gtest.h>

TEST(History, ForgetsThePlacesAheadAndKeepsStates) {
  History history;
  EXPECT_EQ(history.At(), nullptr);
  EXPECT_EQ(history.At(-1), nullptr);
  for (const char* name : {"Home", "RAKaiSel", "RA"}) history.Visit({name, "1", name, {}});
  history.At()->state = {{"tab", 3}};
  history.Move(-1);
  EXPECT_EQ(history.At()->viewerName, "RAKaiSel");
  EXPECT_EQ(history.At(1)->state["tab"], 3);

  // Visiting from the middle drops RA, which lay ahead.
  history.Visit({"HK", "2", "変更情報", {}});
  EXPECT_EQ(history.At()->viewerName, "HK");
  EXPECT_EQ(history.At(1), nullptr);
  EXPECT_EQ(history.At(-2)->viewerName, "Home");
  EXPECT_EQ(history.At(-3), nullptr);
}
