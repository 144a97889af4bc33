/*
 * Feeds stored codes straight into the text functions, by selecting them as bound values under the
 * column names these read, so no table is filled. The texts keep a fixed width, with blanks in
 * front of short figures.
 */
#include "viewer/data/runs/RunTexts.h"

#include <gtest/gtest.h>

#include "support/PrintText.h"
#include "support/TestDatabase.h"

TEST(RunTexts, TellWeightsAndTheirChange) {
  TestDatabase data;
  // The value 999 means unknown, with different dashes for weight and change, and a weight of 000
  // gives no text. An unchanged weight reads ±0 at stage 7 but a bare 0 at stage 2.
  const struct {
    const char* weight;
    const char* sign;
    const char* change;
    const char* stage;
    const char* text;
  } cases[] = {
      {"480", "+", "004", "7", " 480  +4"}, {"480", "-", "012", "2", " 480 -12"},
      {"480", " ", "000", "7", " 480 ±0"},  {"480", " ", "000", "2", " 480   0"},
      {"480", " ", "999", "7", " 480 ---"}, {"999", " ", "000", "7", " ---- "},
      {"000", " ", "000", "7", ""},
  };
  for (const auto& [weight, sign, change, stage, text] : cases) {
    const DataRow run =
        ReadRow(data.Writer(), "SELECT ? AS BaTaijyu, ? AS ZogenFugo, ? AS ZogenSa, ? AS DataKubun",
                {weight, sign, change, stage});
    EXPECT_EQ(BodyWeightText(run), text);
  }
}

TEST(RunTexts, TellWhoWasAhead) {
  TestDatabase data;
  // Stored in tenths of a second with a sign: +012 is 1.2 and -003 is -0.3. A plain 0 and 9999
  // give no text.
  const std::pair<const char*, const char*> cases[] = {
      {"+012", " 1.2"}, {"-003", "-0.3"}, {"+123", "12.3"}, {"0", ""}, {"9999", ""}};
  for (const auto& [stored, text] : cases) {
    EXPECT_EQ(TimeDiffText(ReadRow(data.Writer(), "SELECT ? AS TimeDiff", {stored})), text);
  }
}
