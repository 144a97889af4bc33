/*
 * Runs typed text against stored names in the three modes and writes down which of them match.
 * Both sides are compared in a common form, so width, case, hiragana or katakana, spaces and
 * apostrophes make no difference, while voicing marks and brackets do. Small kana are equal to
 * large ones unless SmallKana::Distinct is asked for.
 */
#include "viewer/data/search/NamePattern.h"

#include <gtest/gtest.h>

namespace {

/// The kinds of match that find the name: "P" prefix, "S" suffix, "C" contains.
std::string FoundBy(const QString& typed, const std::string& name, SmallKana smallKana = SmallKana::AsLarge) {
  std::string modes;
  for (const FindMode mode : {FindMode::Prefix, FindMode::Suffix, FindMode::Contains}) {
    // The value of the mode is the index into "PSC", so the enumerators must keep the values 0, 1
    // and 2 in this order.
    if (NamePattern(typed, mode, smallKana).Fits(name)) modes += "PSC"[static_cast<int>(mode)];
  }
  return modes;
}

}  // namespace

TEST(NamePatternTest, FindsNamesAsPeopleTypeThemWhateverTheirPadding) {
  // Characters with a meaning in SQL or in regular expressions stand for themselves: a lone % or .
  // finds nothing in abc. A half-width ｶ does not match ｶﾞ, because the voicing mark belongs to
  // its letter. Blank text matches every name, but a letter does not match an empty one.
  const struct {
    const char *typed, *name, *modes;
  } cases[] = {
      {"サンプル", "サンプルホース", "PC"},
      {"ほーす", "サンプルホース", "SC"},
      {"ﾌﾟﾙﾎｰ", "サンプルホース", "C"},
      {"サンフル", "サンプルホース", ""},
      {"サプル", "サンプルホース", ""},
      {"サンプルホース号", "サンプルホース", ""},
      {"ｶ", "ｶﾞﾝﾊﾞ", ""},
      {"がんば", "ｶﾞﾝﾊﾞ", "PSC"},
      {"う゛ぃら", "ヴィラ", "PSC"},
      {"サクラ", "さくら牧場", "PC"},
      {"さとうたろう", "サトウ タロウ", "PSC"},
      {"たろう", "サトウ　タロウ", "SC"},
      {" 佐藤 太\t", "佐藤　太郎", "PC"},
      {"やまだ牧場", "ヤマダ牧場", "PSC"},
      {"deep sample", "Deep Sample", "PSC"},
      {"ＤＥＥＰｓ", "Deep Sample", "PC"},
      {"abc商事", "ＡＢＣ商事", "PSC"},
      {"k&m", "Ｋ＆Ｍ", "PSC"},
      {"O'Neil", "Patrick ONeil", "SC"},
      {"Ｏ’Ｎｅｉｌ", "ONeil", "PSC"},
      {"(株", "（株）サンプル", "PC"},
      {"㈱", "（株）サンプル", "PC"},
      {"（株）", "株本", ""},
      {"𠮷田", "𠮷田牧場", "PC"},
      {".", "abc", ""},
      {"*", "abc", ""},
      {"%", "abc", ""},
      {"_", "abc", ""},
      {"[a]", "abc", ""},
      {"\\", "a\\c", "C"},
      {" 　", "サンプル", "PSC"},
      {"ア", "", ""},
  };
  for (const auto& [typed, name, modes] : cases) {
    // Padding is added to the stored name only. If it counted, no suffix would be found in a
    // padded name.
    for (const char* padding : {"", "　　　", "   ", "　 　 "}) {
      EXPECT_EQ(FoundBy(typed, std::string(name) + padding), modes)
          << typed << " in " << name << padding << '|';
    }
  }
}

TEST(NamePatternTest, TellsSmallKanaFromLargeOnlyWhenAsked) {
  const std::pair<const char*, const char*> spellings[] = {{"ぁぃぅぇぉっゃゅょゎ", "アイウエオツヤユヨワ"},
                                                           {"キヤツト", "キャット"}};
  for (const auto& [typed, name] : spellings) {
    EXPECT_EQ(FoundBy(typed, name, SmallKana::AsLarge), "PSC");
    EXPECT_EQ(FoundBy(typed, name, SmallKana::Distinct), "");
  }
}

TEST(NamePatternTest, ReadsBrokenAndLongNames) {
  // The last two bytes begin a three-byte UTF-8 character that is cut off. The rest of the name is
  // still found, but it no longer ends in ab.
  EXPECT_EQ(FoundBy("ab", "ab\xE3\x82"), "PC");
  // The first 999 letters each start a match that fails at the next one, so the search has to go
  // on to the very end.
  EXPECT_EQ(FoundBy("ab", std::string(1000, 'a') + "b"), "SC");
}
