#include "core/text/FieldText.h"

#include <gtest/gtest.h>

namespace {

struct Case {
  std::string_view in;
  std::string_view out;
};

template <typename Function>
void Check(Function function, std::initializer_list<Case> cases) {
  for (const auto& [in, out] : cases) EXPECT_EQ(function(in), out) << "[" << in << "]";
}

}  // namespace

TEST(FieldText, NumbersOfFixedWidth) {
  Check(TrimZero3, {{"000", "0"},
                    {"007", "7"},
                    {"012", "12"},
                    {"120", "120"},
                    {"   ", "   "},
                    {"", ""},
                    {"0", "0"},
                    {"00", "0"},
                    {"0012", "2"},
                    {"0東", "0東"}});
  Check(TrimZero6,
        {{"000000", "0"}, {"000012", "12"}, {"012345", "12345"}, {"100000", "100000"}, {"      ", "      "}});
}

TEST(FieldText, NumbersOfAnyWidth) {
  Check(TrimZero,
        {{"0000", "0"}, {"", "0"}, {"0012", "12"}, {"1200", "1200"}, {" 12", " 12"}, {"00 1", " 1"}});
}

TEST(FieldText, PayoutAmounts) {
  Check(TrimZero9, {{"000001230", "1230"},
                    {"000000000", ""},
                    {"         ", " "},
                    {"", " "},
                    {"123456789", "123456789"},
                    {"00", "00"}});
}

TEST(FieldText, BlankFields) {
  Check(TrimBlank,
        {{"", " "}, {"   ", " "}, {"0", "0"}, {"0000", "0"}, {" 12 ", "12"}, {"012", "012"}, {"00 ", "00"}});
  Check(TrimQuote, {{" O'Hara ", "OHara"}, {"''", " "}, {"", " "}, {"   ", " "}, {"　馬　", "　馬　"}});
}

TEST(FieldText, Readings) {
  Check(ToZenkakuKana, {{"ｶﾞｶ", "ガカ"},
                        {"ﾎﾟｰﾙ", "ポール"},
                        {"ｱﾞ", "アﾞ"},
                        {"ｱｲ.ｳ", "アイ．ウ"},
                        {"ｳﾞｧｯｦﾝ･", "ヴァッヲン・"},
                        {"ﾄﾟﾞ｡｢Ａ漢a", "トﾟﾞ｡｢Ａ漢a"},
                        {"  ﾀｹ      ﾕﾀｶ  ", "タケ　ユタカ"},
                        {"a     b", "a     b"},
                        {"a              b", "a　 b"},
                        {"a                   b", "a　　b"},
                        {"    ", ""}});
}

TEST(FieldText, Val) {
  for (const auto& [text, number] :
       std::initializer_list<std::pair<const char*, long long>>{{"", 0},
                                                                {"  ", 0},
                                                                {" 07 ", 7},
                                                                {"1 2", 12},
                                                                {"12a3", 12},
                                                                {"x1", 0},
                                                                {"12345678901", 12345678901}}) {
    EXPECT_EQ(Val(text), number) << text;
  }
  EXPECT_GT(Val("99999999999999999999999999"), 0);
}

TEST(FieldText, ReplaceAllScansOnBehindTheReplacement) {
  EXPECT_EQ(ReplaceAll("aaa-a", "aa", "a"), "aa-a");
  EXPECT_EQ(ReplaceAll("a'b'", "'", ""), "ab");
  EXPECT_EQ(ReplaceAll("abc", "", "x"), "abc");
}
