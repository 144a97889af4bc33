/*
 * Translates codes into words by looking them up in constant tables, one for each kind of code.
 * Each public function hands its table to Find, which returns the text of the first row with an
 * equal code. Nothing is copied: the results are views of string literals and stay valid as long
 * as the program runs.
 */
#include "core/text/CodeTexts.h"

#include <span>

namespace {

struct CodeText {
  std::string_view code;
  std::string_view text;
};

// The code must match to the last character: neither "5" nor "05 " finds "05". The usual fallback
// is a blank and not an empty text, so a caller can't tell an unknown code by empty().
std::string_view Find(std::span<const CodeText> table, std::string_view code,
                      std::string_view otherwise = " ") {
  for (const CodeText& row : table) {
    if (row.code == code) return row.text;
  }
  return otherwise;
}

constexpr CodeText kRacecourses[] = {
    {"01", "札幌"}, {"02", "函館"}, {"03", "福島"}, {"04", "新潟"}, {"05", "東京"},
    {"06", "中山"}, {"07", "中京"}, {"08", "京都"}, {"09", "阪神"}, {"10", "小倉"},
};

constexpr CodeText kGrades[] = {
    {"A", "ＧⅠ"},  {"B", "ＧⅡ"},   {"C", "ＧⅢ"},   {"D", "重賞"},
    {"E", "特別"}, {"F", "ＪＧⅠ"}, {"G", "ＪＧⅡ"}, {"H", "ＪＧⅢ"},
};

// The codes have gaps: "15" to "17" have no row and give the blank.
constexpr CodeText kRaceTypes[] = {
    {"11", "2歳"},     {"12", "3歳"},         {"13", "3歳以上"},
    {"14", "4歳以上"}, {"18", "障害3歳以上"}, {"19", "障害4歳以上"},
};

// The texts follow the parts of the code: first the last digit's word, then the letter's, then the
// middle digit's. "A23" is □指定 for 3, ○混合 for A and 牝馬 for 2. Only 若手騎手, for a last digit of 2,
// comes at the end. Some combinations have no row, so "A43" gives a blank.
constexpr CodeText kSymbols[] = {
    {"001", "○指定"},
    {"002", "若手騎手"},
    {"003", "□指定"},
    {"004", "○特指"},
    {"020", "牝馬"},
    {"021", "○指定牝馬"},
    {"023", "□指定牝馬"},
    {"024", "○特指牝馬"},
    {"030", "牡セン馬"},
    {"031", "○指定牡セン馬"},
    {"033", "□指定牡セン馬"},
    {"034", "○特指牡セン馬"},
    {"040", "牡・牝馬"},
    {"041", "○指定牡・牝馬"},
    {"043", "□指定牡・牝馬"},
    {"044", "○特指牡・牝馬"},
    {"A00", "○混合"},
    {"A01", "○指定○混合"},
    {"A02", "○混合若手騎手"},
    {"A03", "□指定○混合"},
    {"A04", "○特指○混合"},
    {"A10", "○混合牡馬"},
    {"A11", "○指定○混合牡馬"},
    {"A13", "□指定○混合牡馬"},
    {"A14", "○特指○混合牡馬"},
    {"A20", "○混合牝馬"},
    {"A21", "○指定○混合牝馬"},
    {"A23", "□指定○混合牝馬"},
    {"A24", "○特指○混合牝馬"},
    {"A30", "○混合牡セン馬"},
    {"A31", "○指定○混合牡セン馬"},
    {"A33", "□指定○混合牡セン馬"},
    {"A34", "○特指○混合牡セン馬"},
    {"A40", "○混合牡・牝馬"},
    {"A41", "○指定○混合牡・牝馬"},
    {"B00", "○父"},
    {"B01", "○指定○父"},
    {"B03", "□指定○父"},
    {"B04", "○特指○父"},
    {"C00", "○市"},
    {"C01", "○指定○市"},
    {"C03", "□指定○市"},
    {"C04", "○特指○市"},
    {"D00", "○抽"},
    {"D01", "○指定○抽"},
    {"D03", "□指定○抽"},
    {"E00", "□抽"},
    {"E01", "○指定□抽"},
    {"E03", "□指定□抽"},
    {"F00", "○市○抽"},
    {"F01", "○指定○市○抽"},
    {"F03", "□指定○市○抽"},
    {"F04", "○特指○市○抽"},
    {"M00", "九州産馬"},
    {"M01", "○指定九州産馬"},
    {"M03", "□指定九州産馬"},
    {"M04", "○特指九州産馬"},
    {"N00", "○国際"},
    {"N01", "○指定○国際"},
    {"N03", "□指定○国際"},
    {"N04", "○特指○国際"},
    {"N20", "○国際牝馬"},
    {"N21", "○指定○国際牝馬"},
};

constexpr CodeText kWeightRules[] = {
    {"1", "ハンデ"},
    {"2", "別定"},
    {"3", "馬齢"},
    {"4", "定量"},
};

// The codes form two blocks, 10 to 29 and 51 to 59. One between them, such as "30", gives a blank.
constexpr CodeText kTracks[] = {
    {"10", "芝・直線"},     {"11", "芝・左"},       {"12", "芝・左外"},     {"13", "芝・左内→外"},
    {"14", "芝・左外→内"},  {"15", "芝・左内２周"}, {"16", "芝・左外２周"}, {"17", "芝・右"},
    {"18", "芝・右外"},     {"19", "芝・右内→外"},  {"20", "芝・右外→内"},  {"21", "芝・右内２周"},
    {"22", "芝・右外２周"}, {"23", "ダ・左"},       {"24", "ダ・右"},       {"25", "ダ・左内"},
    {"26", "ダ・右外"},     {"27", "サンド・左"},   {"28", "サンド・右"},   {"29", "ダ・直線"},
    {"51", "芝・襷"},       {"52", "ダ・芝Ｓ"},     {"53", "芝・左Ｓ"},     {"54", "芝Ｓ"},
    {"55", "芝・外Ｓ"},     {"56", "芝・外→内Ｓ"},  {"57", "芝・内→外Ｓ"},  {"58", "芝・内２周Ｓ"},
    {"59", "芝・外２周Ｓ"},
};

// Up to "020" the text is the number times 100万: "005" gives 500万 and "016" gives 1600万. From
// "701" on the codes stand for words.
constexpr CodeText kConditions[] = {
    {"001", "100万"},  {"005", "500万"},  {"006", "600万"},  {"008", "800万"},  {"009", "900万"},
    {"010", "1000万"}, {"012", "1200万"}, {"014", "1400万"}, {"016", "1600万"}, {"018", "1800万"},
    {"020", "2000万"}, {"701", "新馬"},   {"702", "未出走"}, {"703", "未勝利"}, {"999", "オープン"},
};

}  // namespace

std::string_view JyoCDToName(std::string_view code) {
  // An unknown racecourse stays visible in the result: "11" gives 不明.
  return Find(kRacecourses, code, "不明");
}

std::string_view GradeCDToText(std::string_view code) {
  return Find(kGrades, code);
}

std::string_view SyubetuCDToText(std::string_view code) {
  return Find(kRaceTypes, code);
}

std::string_view KigoCDToText(std::string_view code) {
  return Find(kSymbols, code);
}

std::string_view JyuryoCDToText(std::string_view code) {
  return Find(kWeightRules, code);
}

std::string_view TrackCDToText(std::string_view code) {
  return Find(kTracks, code);
}

std::string_view JyokenCDToText(std::string_view code) {
  return Find(kConditions, code);
}
