/*
 * Holds the table of the main database's search indexes and turns its rows into SQL. Jobs walk the
 * rows in table order through SearchIndexes() and run CreateStatement or DropStatement on those
 * they pick by isEssential or by the bar values a row has. The bar values never fall from one row
 * to the next, so a new row has to go where its numbers fit, or a progress bar would jump back.
 */
#include "core/database/SearchIndexes.h"

namespace {

// Two bools stand side by side in each row, so a swapped pair would still compile; the named
// values make it visible.
constexpr bool kExact = false, kNoCase = true;
// A row ends with overallBar, bar, removalBar and maintenanceBar, in that order: Kyori has 981,
// 90, 30 and 30. An empty value leaves that bar alone, and an empty removalBar also keeps the
// index from being dropped, as with BreederName_CoKey and the last four rows.
constexpr bool kEssential = true, kLater = false;

// clang-format off
constexpr SearchIndex kIndexes[] = {
    {"Kyori", "RACE", "Kyori", kExact, kLater, "　レース（距離） INDEX を作成しています。", 981, 90, 30, 30},
    {"KettoNum", "UMA_RACE", "KettoNum", kExact, kEssential, "　馬毎レース（血統番号） INDEX を作成しています。", 982, 150, 60, 60},
    {"Time", "UMA_RACE", "Time", kExact, kLater, "　馬毎レース（タイム） INDEX を作成しています。", 983, 180, 90, 90},
    {"Bamei", "UMA", "Bamei", kNoCase, kLater, "　馬（馬名） INDEX を作成しています。", 984, 240, 120, 120},
    {"BameiEng", "UMA", "BameiEng", kNoCase, kLater, "　馬（馬名英語） INDEX を作成しています。", 984, 270, 160, 150},
    {"ChokyosiCode", "UMA", "ChokyosiCode", kExact, kLater, "　馬（調教師） INDEX を作成しています。", 985, 300, 200, 180},
    {"BreederCode", "UMA", "BreederCode", kExact, kLater, "　馬（生産者） INDEX を作成しています。", 985, 330, 240, 210},
    {"BanusiCode", "UMA", "BanusiCode", kExact, kLater, "　馬（馬主） INDEX を作成しています。", 986, 360, 280, 240},
    {"KisyuName", "KISYU", "KisyuName", kNoCase, kLater, "　騎手（騎手名） INDEX を作成しています。", 987, 420, 320, 270},
    {"KisyuNameKana", "KISYU", "KisyuNameKana", kNoCase, kLater, "　騎手名（カナ） INDEX を作成しています。", 987, 450, 360, 310},
    {"KisyuNameEng", "KISYU", "KisyuNameEng", kNoCase, kLater, "　騎手（英語）INDEX を作成しています。", 988, 510, 400, 350},
    {"ChokyosiNameKey", "CHOKYO", "ChokyosiName", kNoCase, kLater, "　調教師（名前） INDEX を作成しています。", 989, 570, 440, 390},
    {"ChokyosiNameKanaKey", "CHOKYO", "ChokyosiNameKana", kNoCase, kLater, "　調教師（かな）INDEX を作成しています。", 990, 600, 480, 430},
    {"ChokyosiNameEngKey", "CHOKYO", "ChokyosiNameEng", kNoCase, kLater, "　調教師（英語）INDEX を作成しています。", 991, 640, 520, 510},
    {"BreederName_CoKey", "SEISAN", "BreederName_Co", kNoCase, kLater, "　生産者（組織名） INDEX を作成しています。", 992, 680, {}},
    {"BreederNameKey", "SEISAN", "BreederName", kNoCase, kLater, "　生産者（名称） INDEX を作成しています。", 992, 700, 560, 550},
    {"BreederNameKanaKey", "SEISAN", "BreederNameKana", kNoCase, kLater, "　生産者（かな） INDEX を作成しています。", 993, 720, 600, 590},
    {"BreederNameEngKey", "SEISAN", "BreederNameEng", kNoCase, kLater, "　生産者（英語） INDEX を作成しています。", 993, 740, 640, 630},
    {"BanusiNameKey", "BANUSI", "BanusiName", kNoCase, kLater, "　馬主（名前） INDEX を作成しています。", 995, 800, 680, 670},
    {"BanusiNameKanaKey", "BANUSI", "BanusiNameKana", kNoCase, kLater, "　馬主（かな）INDEX を作成しています。", 995, 820, 720, 710},
    {"BanusiNameEngKey", "BANUSI", "BanusiNameEng", kNoCase, kLater, "　馬主（英語）INDEX を作成しています。", 996, 840, 760, 750},
    {"BameiKey", "HANSYOKU", "Bamei", kNoCase, kLater, "　繁殖馬（馬名） INDEX を作成しています。", 997, 880, 800, 790},
    {"BameiKanaKey", "HANSYOKU", "BameiKana", kNoCase, kLater, "　繁殖馬（カナ）INDEX を作成しています。", 997, 900, 840, 830},
    {"BameiEngKey", "HANSYOKU", "BameiEng", kNoCase, kLater, "　繁殖馬（英語）INDEX を作成しています。", 998, 920, 880, 870},
    {"BreederCodeKey", "SANKU", "BreederCode", kExact, kLater, "　産駒（生産者コード） INDEX（Cord）を作成しています。", 999, 960, 920, 910},
    {"FNumKey", "SANKU", "FNum", kExact, kLater, "　産駒（FNum）INDEX を作成しています。", 999, 980, 960, 950},
    {"MNumKey", "SANKU", "MNum", kExact, kLater, "　産駒（MNum）INDEX を作成しています。", {}, {}, 1000, 990},

    {"HanroKettoNumKey", "HANRO", "KettoNum", kExact, kEssential, "", {}, {}, {}},
    {"HanroChokyoDateKey", "HANRO", "ChokyoDate", kExact, kEssential, "", {}, {}, {}},
    {"HansyokuKettoNumKey", "HANSYOKU", "KettoNum", kExact, kEssential, "", {}, {}, {}},
    {"UmaBirthDateKey", "UMA", "BirthDate DESC, Bamei, BameiEng", kExact, kEssential, "", {}, {}, {}},
};
// clang-format on

}  // namespace

// For the UMA row Bamei this gives "CREATE INDEX IF NOT EXISTS Bamei ON UMA(Bamei COLLATE
// NOCASE)". SQLite compares only the name here, and index names are unique in the whole file, not
// per table. A second row with a used name would therefore make nothing, and a changed column list
// takes effect only after the old index is dropped.
std::string SearchIndex::CreateStatement() const {
  // The column text is pasted in whole, so it may be a list with sort orders, as for
  // UmaBirthDateKey. COLLATE NOCASE would then apply to the last column of the list only.
  return std::string("CREATE INDEX IF NOT EXISTS ") + name + " ON " + table + "(" + column +
         (ignoresCase ? " COLLATE NOCASE)" : ")");
}

std::string SearchIndex::DropStatement() const {
  // IF EXISTS lets a removal run through on a file that lacks some of the indexes.
  return std::string("DROP INDEX IF EXISTS ") + name;
}

// The span points at a constant array that lives as long as the program, so callers may keep it.
std::span<const SearchIndex> SearchIndexes() {
  return kIndexes;
}
