#include "core/text/TerminalText.h"

#include <gtest/gtest.h>

TEST(TerminalTextTest, SpeaksTheEncodingOfTheTerminal) {
  EXPECT_EQ(EncodedText("馬1", "EUC-JP"),
            "\xC7\xCF"
            "1");
  EXPECT_EQ(EncodedText("馬1", "ISO-8859-1"), "?1");
  EXPECT_EQ(EncodedText("馬1", "UTF-8"), "馬1");
}
