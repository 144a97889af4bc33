#include "core/text/CodeTexts.h"

#include <gtest/gtest.h>

TEST(CodeTexts, FindWholeCodesOnly) {
  const struct {
    std::string_view (*convert)(std::string_view);
    std::string_view code;
    std::string_view text;
  } cases[] = {
      {JyoCDToName, "10", "小倉"},
      {JyoCDToName, "00", "不明"},
      {JyoCDToName, "1", "不明"},
      {JyoCDToName, "", "不明"},
      {GradeCDToText, "A", "ＧⅠ"},
      {GradeCDToText, "a", " "},
      {SyubetuCDToText, "18", "障害3歳以上"},
      {SyubetuCDToText, "15", " "},
      {SyubetuCDToText, "00", " "},
      {KigoCDToText, "A02", "○混合若手騎手"},
      {KigoCDToText, "002", "若手騎手"},
      {KigoCDToText, "D04", " "},
      {KigoCDToText, "000", " "},
      {JyuryoCDToText, "4", "定量"},
      {JyuryoCDToText, "0", " "},
      {TrackCDToText, "59", "芝・外２周Ｓ"},
      {TrackCDToText, "30", " "},
      {TrackCDToText, "11 ", " "},
      {JyokenCDToText, "020", "2000万"},
      {JyokenCDToText, "999", "オープン"},
      {JyokenCDToText, "019", " "},
  };
  for (const auto& [convert, code, text] : cases) EXPECT_EQ(convert(code), text) << code;
}
