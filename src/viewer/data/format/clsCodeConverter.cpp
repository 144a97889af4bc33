/*
 * Translates race conditions, race symbols and goings into display texts, and sorts track codes
 * into surfaces. The conditions and symbols are looked up in static CodeTables, built on first
 * use, where one list of codes can carry two forms of text. SurfaceOf is the base for both
 * BabaGrid, which picks the going to show, and SameSurfaceClass, which tells whether times may be
 * compared.
 */
#include "viewer/data/format/clsCodeConverter.h"

#include "viewer/data/format/Texts.h"

namespace {

constexpr CodeTexts kConditions[] = {
    {"0", "　　　　", "     "},    {"000", "　　　　", "     "},  {"001", " 100万下", " 100万"},
    {"003", " 300万下", " 300万"}, {"004", " 400万下", " 400万"}, {"005", " 500万下", " 500万"},
    {"006", " 600万下", " 600万"}, {"008", " 800万下", " 800万"}, {"009", " 900万下", " 900万"},
    {"010", "1000万下", "1000万"}, {"012", "1200万下", "1200万"}, {"014", "1400万下", "1400万"},
    {"016", "1600万下", "1600万"}, {"018", "1800万下", "1800万"}, {"020", "2000万下", "2000万"},
    {"100", nullptr, "１億  "},    {"701", "新馬", "新馬  "},     {"702", "未出走", "未出走"},
    {"703", "未勝利", "未勝利"},   {"999", "オープン", "ｵｰﾌﾟﾝ "},
};

/// A race symbol's code has a group, a limit of sex and a suffix, one character each.
constexpr CodeTexts kSymbolGroups[] = {{"0", ""},         {"A", "(混合)"},   {"B", "(父)"},
                                       {"C", "(市)"},     {"D", "(抽)"},     {"E", "[抽]"},
                                       {"F", "(市)(抽)"}, {"M", "九州産馬"}, {"N", "(国際)"}};
constexpr CodeTexts kSymbolSexes[] = {{"0", ""}, {"1", "牡"}, {"2", "牝"}, {"3", "牡・ｾﾝ"}, {"4", "牡・牝"}};
constexpr CodeTexts kSymbolSuffixes[] = {{"0", "", ""},
                                         {"1", "(指定)", "(指定)"},
                                         {"2", "若手騎手", "見習騎手"},
                                         {"3", "[指定]", "[指定]"},
                                         {"4", "(特指)", "(特指)"}};
constexpr int kFirstYearOfYoungJockeys = 2004;

/// Codes are compared as texts.
bool Within(const QString& code, const char* first, const char* last) {
  // For two-digit codes the order of texts is that of the numbers. An empty code sorts before any
  // bound and so lies in no range.
  return code >= first && code <= last;
}

}  // namespace

QString Conv::KSJK4(const QString& code) {
  static const CodeTable kTable(kConditions, "　　　　");
  return kTable(code.left(3));
}

QString Conv::KSJK5(const QString& code) {
  // The last argument picks the second text of each entry, the form without "下".
  static const CodeTable kTable(kConditions, "%1", 1);
  return kTable(code.left(3));
}

QString Conv::KSKG1(const QString& code, const QString& year) {
  // No text holds this: a code with an unknown character stays as it is.
  constexpr char kUnknown[] = "?";
  static const CodeTable kGroups(kSymbolGroups, kUnknown);
  static const CodeTable kSexes(kSymbolSexes, kUnknown);
  static const CodeTable kSuffixes(kSymbolSuffixes, kUnknown);
  // The same codes with the older wording: suffix 2 is "見習騎手" before 2004 and "若手騎手" from then on.
  static const CodeTable kOldSuffixes(kSymbolSuffixes, kUnknown, 1);
  if (code == "0") return "";
  // The three characters are indexed below, so any other length is handed back unchanged.
  if (code.size() != 3) return code;
  const bool young = Val(year) >= kFirstYearOfYoungJockeys;
  QStringList parts = {kGroups(code[0]), kSexes(code[1]), (young ? kSuffixes : kOldSuffixes)(code[2])};
  // One unknown character spoils the whole code, so that no half-translated symbol is shown.
  if (parts.contains(kUnknown)) return code;
  // Parts with code 0 are empty and would leave stray blanks in the joined text: "A20" gives "(混合)
  // 牝", "000" the empty text.
  parts.removeAll("");
  return parts.join(" ");
}

QString Conv::BabaGrid(const DataRow& race) {
  const QString track = race.Text("TrackCD");
  const auto going = [&](const char* column) { return BBJT1(race.Text(column)); };
  // Shows the goings of both turf and dirt, each only if its column is not null. This has to come
  // before the switch, where SurfaceOf counts 52 as an obstacle track and only the turf going
  // would appear.
  if (track == "52") {
    const QString both = (race.IsNull("SibaBabaCD") ? "" : "芝" + going("SibaBabaCD")) +
                         (race.IsNull("DirtBabaCD") ? "" : "ダ" + going("DirtBabaCD"));
    return both.isEmpty() ? " " : both;
  }
  switch (SurfaceOf(track)) {
    case Surface::Turf:
    case Surface::Obstacle:
      return going("SibaBabaCD");
    case Surface::Dirt:
      return going("DirtBabaCD");
    // Sand and unknown tracks show no going.
    default:
      return "";
  }
}

Surface SurfaceOf(const QString& trackCode) {
  if (Within(trackCode, "10", "22")) return Surface::Turf;
  // Dirt is not one unbroken range: 27 and 28 in between are sand.
  if (Within(trackCode, "23", "26") || trackCode == "29") return Surface::Dirt;
  if (Within(trackCode, "27", "28")) return Surface::Sand;
  if (Within(trackCode, "51", "59")) return Surface::Obstacle;
  return Surface::None;
}

bool SameSurfaceClass(const QString& trackCode, const QString& otherTrackCode) {
  const auto surfaceClass = [](const QString& code) {
    const Surface surface = SurfaceOf(code);
    // Merges sand into the obstacle class, so "27" and "51" match while "10" and "23" do not.
    return surface == Surface::Sand ? Surface::Obstacle : surface;
  };
  const Surface one = surfaceClass(trackCode);
  // Without the test for None, two unknown codes would count as the same surface.
  return one != Surface::None && one == surfaceClass(otherTrackCode);
}
