/*
 * Describes, as data, how to search each kind of name and how to show what is found. An entry
 * names the table, its key and the page to link to, the fields searched, the order, and the
 * columns. A column is given by heading, field, converter and way of showing, in that order;
 * nullptr holds the converter's place where only the way of showing is set. ListOf picks an entry
 * by the tab, while the list for old spellings stands apart and has its own function.
 */
#include "viewer/data/search/NameLists.h"

#include "viewer/data/format/clsCodeConverter.h"

namespace {

using enum NameColumn::Shows;

// Told when a search is cut off. The limit of 2000 is written out in both texts, so they must be
// changed along with it. Among the lists here only those of horses and breeding horses set such a
// text.
constexpr const char* kHorsesLimitText = "検索数が制限値(2000)を超えましたので、検索を打ち切ります｡ ";
constexpr const char* kOtherLimitText = "検索数が設定値(2000)を超えましたので、検索を打ち切ります｡ ";

// Shortens the tables below: a heading given as bare braces keeps the default alignment, one made
// here is aligned left.
constexpr Heading Left(const char* text) {
  return {.text = text, .align = Align::Left};
}

// clang-format off
const NameList kLists[] = {
    {.table = "UMA", .keyField = "KettoNum", .viewerName = "UM",
     .names = {"Bamei"}, .englishName = "BameiEng",
     .order = "BirthDate DESC, Bamei",  // that of the index UmaBirthDateKey
     .smallKana = SmallKana::Distinct, .limitText = kHorsesLimitText,
     .columns = {{.heading = {"番号"}, .shows = RowNumber},
                 {{"馬　名"}, "Bamei"},
                 {{"馬名欧字"}, "BameiEng", nullptr, EnglishName},
                 {{"馬記号"}, "UmaKigoCD", &Conv::UMKG1},
                 {Left("性齢"), "SexCD, BirthDate", nullptr, SexAndAge},
                 {Left("抹消"), "DelKubun", &Conv::UM_DelKubun},
                 {{"品　種"}, "HinsyuCD", &Conv::HINS1},
                 {{"毛色"}, "KeiroCD", &Conv::KEIR1},
                 {{"所属"}, "TozaiCD", &Conv::TZSZ2},
                 {{"調教師略称"}, "ChokyosiRyakusyo"},
                 {Left("　馬 主 名"), "BanusiName"},
                 {Left("　生産者名"), "BreederName"}}},

    {.table = "KISYU", .keyField = "KisyuCode", .viewerName = "KS",
     .names = {"KisyuName", "KisyuNameKana", "KisyuRyakusyo"}, .englishName = "KisyuNameEng",
     .order = "KisyuNameKana",
     .columns = {{Left("騎手名"), "KisyuName"},
                 {Left("騎手名カナ"), "KisyuNameKana"},
                 {Left("騎手名略称"), "KisyuRyakusyo"},
                 {Left("騎手名欧字"), "KisyuNameEng"},
                 {Left("性別"), "SexCD", &Conv::KS_SexCD},
                 {Left("騎乗資格"), "SikakuCD", &Conv::KSSK1},
                 {Left("騎手見習"), "MinaraiCD", &Conv::KSMN1},
                 {Left("所属"), "TozaiCD", &Conv::TZSZ1}}},

    {.table = "CHOKYO", .keyField = "ChokyosiCode", .viewerName = "CH",
     .names = {"ChokyosiName", "ChokyosiNameKana", "ChokyosiRyakusyo"}, .englishName = "ChokyosiNameEng",
     .order = "ChokyosiNameKana",
     .columns = {{Left("調教師名"), "ChokyosiName"},
                 {Left("調教師名カナ"), "ChokyosiNameKana"},
                 {Left("調教師名略称"), "ChokyosiRyakusyo"},
                 {Left("調教師名欧字"), "ChokyosiNameEng"},
                 {Left("性別"), "SexCD", &Conv::KS_SexCD},
                 {Left("所属"), "TozaiCD", &Conv::TZSZ2}}},

    {.table = "BANUSI", .keyField = "BanusiCode", .viewerName = "BN",
     .names = {"BanusiName_Co", "BanusiName", "BanusiNameKana"}, .englishName = "BanusiNameEng",
     .order = "BanusiName",
     .columns = {{Left("馬 主 名"), "BanusiName"},
                 {Left("馬主名カナ"), "BanusiNameKana"},
                 {Left("馬主名欧字"), "BanusiNameEng"},
                 {Left("服色標示"), "Fukusyoku"}}},

    {.table = "SEISAN", .keyField = "BreederCode", .viewerName = "BR",
     .names = {"BreederName_Co", "BreederName", "BreederNameKana"}, .englishName = "BreederNameEng",
     .order = "BreederName",
     .columns = {{Left("生産者名"), "BreederName"},
                 {Left("生産者名カナ"), "BreederNameKana"},
                 {Left("生産者名欧字"), "BreederNameEng"},
                 {Left("生産者住所"), "Address"}}},

    {.table = "HANSYOKU", .keyField = "HansyokuNum", .viewerName = "HN",
     .names = {"Bamei"}, .englishName = "BameiEng",
     .order = "Bamei COLLATE NOCASE", .limitText = kOtherLimitText,
     .columns = {{Left("馬　名"), "Bamei"},
                 {Left("馬名欧字"), "BameiEng"},
                 {Left("性別"), "SexCD", &Conv::SEIB4},
                 {Left("品種"), "HinsyuCD", &Conv::HINS1},
                 {Left("毛色"), "KeiroCD", &Conv::KEIR1},
                 {Left("輸入年"), "ImportYear", nullptr, FieldUnlessNull},
                 {Left("産地名"), "SanchiName"}}},
};

// Searches the same table and links to the same page as the first entry of kLists, but sorts by
// name without regard to case instead of by birth date, and leaves the handling of small kana at
// its default. Sex and age have a column each here, where the other list combines them. A change
// to the fields of UMA has to be made in both.
const NameList kOldSpellings =
    {.table = "UMA", .keyField = "KettoNum", .viewerName = "UM",
     .names = {"Bamei"}, .englishName = "BameiEng",
     .order = "Bamei COLLATE NOCASE", .limitText = kOtherLimitText,
     .columns = {{.heading = Left("番号"), .shows = RowNumber},
                 {Left("馬　名"), "Bamei"},
                 {Left("馬名欧字"), "BameiEng", nullptr, EnglishName},
                 {Left("馬記号"), "UmaKigoCD", &Conv::UMKG1},
                 {Left("馬齢"), "BirthDate", nullptr, Age},
                 {Left("抹消区分"), "DelKubun", &Conv::UM_DelKubun},
                 {Left("性別"), "SexCD", &Conv::SEIB4},
                 {Left("品種"), "HinsyuCD", &Conv::HINS1},
                 {Left("毛色"), "KeiroCD", &Conv::KEIR1},
                 {Left("所属"), "TozaiCD", &Conv::TZSZ1},
                 {Left("調教師略称"), "ChokyosiRyakusyo"},
                 {Left("生産者名"), "BreederName"},
                 {Left("馬主名"), "BanusiName"}}};
// clang-format on

}  // namespace

// The tab's numeric value is the index, so the entries of kLists must stand in the order of
// FindTab's values. A new tab needs its entry at the same position, and moving an entry alone
// would make a tab search another table.
const NameList& ListOf(FindTab tab) {
  return kLists[static_cast<int>(tab)];
}

// Kept out of kLists, where it would take up an index that belongs to a tab.
const NameList& OldSpellingsList() {
  return kOldSpellings;
}
