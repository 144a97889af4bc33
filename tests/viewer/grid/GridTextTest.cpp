/*
 * Checks how cell text is split into lines and shortened to a width in which a full-width
 * character takes two columns.
 */
#include "viewer/grid/GridText.h"

#include <gtest/gtest.h>

#include "support/PrintText.h"

// The blank at a break stays on the upper line, and width 0 means no wrapping.
TEST(GridText, LongLinesGoOnAtABlank) {
  const struct {
    const char* text;
    int width;
    const char* lines;
  } cases[] = {
      {"サクラ ハナミチ", 10, "サクラ |ハナミチ"}, {"サクラハナミチ", 10, "サクラハナ|ミチ"},
      {"a bcdefghij", 10, "a bcdefghi|j"},         {"a\r\nb\rc\nd", 10, "a|b|c|d"},
      {"サクラ ハナミチ", 0, "サクラ ハナミチ"},
  };
  for (const auto& [text, width, lines] : cases) EXPECT_EQ(TextLines(text, width).join('|'), lines) << text;
}

TEST(GridText, WhatIsCutEndsInDots) {
  EXPECT_EQ(Shortened("サクラハナ", 10), "サクラハナ");
  EXPECT_EQ(Shortened("サクラハナミ", 10), "サクラハ…");
  EXPECT_EQ(Shortened("ｻｸﾗ 12.3 45", 10), "ｻｸﾗ 12.3…");
}
