#include "core/text/CodeTexts.h"

#include <span>

namespace {

struct CodeText {
  std::string_view code;
  std::string_view text;
};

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

constexpr CodeText kConditions[] = {
    {"001", "100万"},  {"005", "500万"},  {"006", "600万"},  {"008", "800万"},  {"009", "900万"},
    {"010", "1000万"}, {"012", "1200万"}, {"014", "1400万"}, {"016", "1600万"}, {"018", "1800万"},
    {"020", "2000万"}, {"701", "新馬"},   {"702", "未出走"}, {"703", "未勝利"}, {"999", "オープン"},
};

}  // namespace

std::string_view JyoCDToName(std::string_view code) {
  return Find(kRacecourses, code, "不明");
}

std::string_view JyokenCDToText(std::string_view code) {
  return Find(kConditions, code);
}
