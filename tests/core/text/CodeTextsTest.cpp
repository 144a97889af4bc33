#include "core/text/CodeTexts.h"

#include <gtest/gtest.h>

TEST(CodeTexts, FindWholeCodesOnly) {
  const struct {
    std::string_view (*convert)(std::string_view);
    std::string_view code;
    std::string_view text;
  } cases[] = {
      {JyoCDToName, "10", "小倉"},  {JyoCDToName, "00", "不明"},       {JyoCDToName, "1", "不明"},
      {JyoCDToName, "", "不明"},    {JyokenCDToText, "020", "2000万"}, {JyokenCDToText, "999", "オープン"},
      {JyokenCDToText, "019", " "},
  };
  for (const auto& [convert, code, text] : cases) EXPECT_EQ(convert(code), text) << code;
}
