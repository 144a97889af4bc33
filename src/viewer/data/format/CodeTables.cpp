/*
 * Holds the texts for the codes found in the data and builds the converters from them. Tables come
 * first, with up to four texts for a code, and each converter at the end picks a table, a fallback
 * for unknown codes and a column, the first one if none is named. Several converters can therefore
 * share a table and differ only in length or style of text. A code listed with an empty text shows
 * nothing, while one that isn't listed gets the fallback.
 */
#include "viewer/data/format/clsCodeConverter.h"

namespace {

// Shows an unknown code as it stands, so that words stored in place of a code come through too.
constexpr char kItself[] = "%1";
constexpr char kNothing[] = "";
// An unknown "9" becomes "(9)". Texts from the table are not bracketed by this, so they bring
// their own brackets.
constexpr char kInBrackets[] = "(%1)";

// The first column is cut to two characters for narrow cells, the second has the longer name: "48"
// gives "名古" or "名古屋".
constexpr CodeTexts kRacecourses[] = {
    {"00", "", ""},         {"01", "札幌", "札幌"},   {"02", "函館", "函館"},   {"03", "福島", "福島"},
    {"04", "新潟", "新潟"}, {"05", "東京", "東京"},   {"06", "中山", "中山"},   {"07", "中京", "中京"},
    {"08", "京都", "京都"}, {"09", "阪神", "阪神"},   {"10", "小倉", "小倉"},   {"30", "門別", "門別"},
    {"31", "北見", "北見"}, {"32", "岩見", "岩見沢"}, {"33", "帯広", "帯広"},   {"34", "旭川", "旭川"},
    {"35", "盛岡", "盛岡"}, {"36", "水沢", "水沢"},   {"37", "上山", "上山"},   {"38", "三条", "三条"},
    {"39", "足利", "足利"}, {"40", "宇都", "宇都宮"}, {"41", "高崎", "高崎"},   {"42", "浦和", "浦和"},
    {"43", "船橋", "船橋"}, {"44", "大井", "大井"},   {"45", "川崎", "川崎"},   {"46", "金沢", "金沢"},
    {"47", "笠松", "笠松"}, {"48", "名古", "名古屋"}, {"49", "紀三", "紀三井"}, {"50", "園田", "園田"},
    {"51", "姫路", "姫路"}, {"52", "益田", "益田"},   {"53", "福山", "福山"},   {"54", "高知", "高知"},
    {"55", "佐賀", "佐賀"}, {"56", "荒尾", "荒尾"},   {"57", "中津", "中津"},   {"58", "N-札", "N-札"},
    {"59", "N-函", "N-函"}, {"60", "N-新", "N-新"},   {"61", "N-中", "N-中"},   {"A4", "アメ", "アメ"},
    {"A6", "イギ", "イギ"}, {"A8", "フラ", "フラ"},   {"B2", "アイ", "アイ"},   {"B4", "ニュ", "ニュ"},
    {"B6", "オー", "オー"}, {"B8", "カナ", "カナ"},   {"C0", "イタ", "イタ"},   {"C2", "ドイ", "ドイ"},
    {"C7", "アラ", "アラ"}, {"G0", "香港", "香港"},
};

// The codes don't follow the week: Saturday, Sunday and holidays come first, and Monday is "4".
constexpr CodeTexts kWeekdays[] = {{"0", ""},     {"1", "(土)"}, {"2", "(日)"}, {"3", "(祝)"}, {"4", "(月)"},
                                   {"5", "(火)"}, {"6", "(水)"}, {"7", "(木)"}, {"8", "(金)"}};

// "D" and "E" are listed with empty texts on purpose of the lookup: without their rows the first
// two columns would show "(D)" and "(E)". The third column has a blank on either side in place of
// brackets.
constexpr CodeTexts kGrades[] = {
    {" ", "", "", ""},
    {"A", "(ＧⅠ)", "(ＧⅠ)", " ＧⅠ "},
    {"B", "(ＧⅡ)", "(ＧⅡ)", " ＧⅡ "},
    {"C", "(ＧⅢ)", "(ＧⅢ)", " ＧⅢ "},
    {"D", "", "", ""},
    {"E", "", "", ""},
    {"F", "(J･ＧⅠ)", "(JGⅠ)", " JGⅠ "},
    {"G", "(J･ＧⅡ)", "(JGⅡ)", " JGⅡ "},
    {"H", "(J･ＧⅢ)", "(JGⅢ)", " JGⅢ "},
};

// The columns run from a short name to the full one to the age alone: "13" gives "サラ系３歳上",
// "サラ系３歳以上" or "３歳上". In the rows keyed by words, a null means that the word is shown unchanged in
// that column, so "2歳" stays as it is in the first and becomes "２歳" in the third.
constexpr CodeTexts kRaceTypes[] = {
    {"0", "", "", ""},
    {"00", "", "", ""},
    {"11", "サラ系２歳", "サラ系２歳", "２歳"},
    {"12", "サラ系３歳", "サラ系３歳", "３歳"},
    {"13", "サラ系３歳上", "サラ系３歳以上", "３歳上"},
    {"14", "サラ系４歳上", "サラ系４歳以上", "４歳上"},
    {"18", "障害３歳上", "サラ障害３歳以上", "障害３歳上"},
    {"19", "障害４歳上", "サラ障害４歳以上", "障害４歳上"},
    {"21", "アラ系２歳", "アラブ系２歳", "２歳　"},
    {"22", "アラ系３歳", "アラブ系３歳", "３歳　"},
    {"23", "アラ系３歳上", "アラブ系３歳以上", "３歳上"},
    {"24", "アラ系４歳上", "アラブ系４歳以上", "４歳上"},
    // The schedule may hold words in place of codes.
    {"2歳", nullptr, nullptr, "２歳"},
    {"サラ系2歳", nullptr, "サラ系２歳", nullptr},
    {"サラ系3歳", nullptr, "サラ系３歳", "３歳"},
    {"サラ系3歳以上", nullptr, "サラ系３歳以上", "３歳上"},
    {"サラ系4歳以上", nullptr, "サラ系４歳以上", "４歳上"},
};

constexpr CodeTexts kWeightRules[] = {{" ", ""},     {"0", ""},     {"1", "ハンデ"},
                                      {"2", "別定"}, {"3", "馬齢"}, {"4", "定量"}};

// From left to right the texts tell less: "18" gives the full description, then "芝・右外", then the
// surface "芝", then surface and direction "芝右". The last two columns don't tell inner from outer
// courses, and call every code from "51" to "59" a jump race. A new code needs all four texts,
// since a missing one is null and shows the bare code.
constexpr CodeTexts kTracks[] = {
    {" ", "", "", "", ""},
    {"00", "", "", "", ""},
    {"10", "平地　芝 　　 直線", "芝・直", "芝", "芝直"},
    {"11", "平地　芝 　　 左回り", "芝・左", "芝", "芝左"},
    {"12", "平地　芝 　　 左回り 外回り", "芝・左外", "芝", "芝左"},
    {"13", "平地　芝 　　 左回り 内→外", "芝・左内→外", "芝", "芝左"},
    {"14", "平地　芝 　　 左回り 外→内", "芝・左外→内", "芝", "芝左"},
    {"15", "平地　芝 　　 左回り 内２周", "芝・左内２周", "芝", "芝左"},
    {"16", "平地　芝 　　 左回り 外２周", "芝・左外２周", "芝", "芝左"},
    {"17", "平地　芝 　　 右回り", "芝・右", "芝", "芝右"},
    {"18", "平地　芝 　　 右回り 外回り", "芝・右外", "芝", "芝右"},
    {"19", "平地　芝 　　 右回り 内→外", "芝・右内→外", "芝", "芝右"},
    {"20", "平地　芝 　　 右回り 外→内", "芝・右外→内", "芝", "芝右"},
    {"21", "平地　芝 　　 右回り 内２周", "芝・右内２周", "芝", "芝右"},
    {"22", "平地　芝 　　 右回り 外２周", "芝・右外２周", "芝", "芝右"},
    {"23", "平地　ダート  左回り", "ダート・左", "ダ", "ダ左"},
    {"24", "平地　ダート  右回り", "ダート・右", "ダ", "ダ右"},
    {"25", "平地　ダート  左回り 内回り", "ダート・左内", "ダ", "ダ左"},
    {"26", "平地　ダート  右回り 外回り", "ダート・右外", "ダ", "ダ右"},
    {"27", "平地　サンド  左回り", "サンド・左", "砂", "砂左"},
    {"28", "平地　サンド  右回り", "サンド・右", "砂", "砂右"},
    {"29", "平地　ダート  直線", "ダート・直", "ダ", "ダ直"},
    {"51", "障害　芝  襷", "芝・襷", "障", "障害"},
    {"52", "障害　芝→ダート", "芝→ダート", "障", "障害"},
    {"53", "障害　芝  左回り", "芝・左", "障", "障害"},
    {"54", "障害　芝", "芝", "障", "障害"},
    {"55", "障害　芝  外回り", "芝・外", "障", "障害"},
    {"56", "障害　芝  外→内", "芝・外→内", "障", "障害"},
    {"57", "障害　芝  内→外", "芝・内→外", "障", "障害"},
    {"58", "障害　芝  内２周", "芝・内２周", "障", "障害"},
    {"59", "障害　芝  外２周", "芝・外２周", "障", "障害"},
};

// Blank and "0" both stand for no going yet and show nothing; without these rows a "0" would
// appear on the page.
constexpr CodeTexts kGoings[] = {{" ", ""},     {"0", ""},   {"1", "良"},
                                 {"2", "稍重"}, {"3", "重"}, {"4", "不良"}};
constexpr CodeTexts kWeathers[] = {{" ", ""},   {"0", ""},     {"1", "晴"}, {"2", "曇"},
                                   {"3", "雨"}, {"4", "小雨"}, {"5", "雪"}, {"6", "小雪"}};

// Shared by the three tables below in which "0" marks a deleted record.
constexpr char kWithdrawn[] = "該当レコード削除(提供ミスなどの理由による)";
constexpr CodeTexts kRaceStages[] = {{"1", "出走馬名表"},
                                     {"2", "出馬表"},
                                     {"3", "速報成績(3着まで確定)"},
                                     {"4", "速報成績(5着まで確定)"},
                                     {"5", "速報成績(全馬着順確定)"},
                                     {"6", "速報成績(全馬着順+ラップタイム)"},
                                     {"7", "成績"},
                                     {"A", "地方競馬"},
                                     {"B", "海外国際レース"},
                                     {"9", "レース中止"},
                                     {"0", kWithdrawn}};
// Keyed by code and by word, as both occur. The words need rows of their own because the fallback
// here is empty and would swallow them; "レコードタイム" is shortened on the way.
constexpr CodeTexts kTimeKinds[] = {{"1", "基準タイム"},          {"2", "レコード"},
                                    {"3", "参考タイム"},          {"4", "備考タイム"},
                                    {"基準タイム", "基準タイム"}, {"レコードタイム", "レコード"},
                                    {"参考タイム", "参考タイム"}, {"備考タイム", "備考タイム"}};

// The third column is no text to show but a rank for sorting: "4" gives 1, "5" gives 2, "2" gives
// 3, "3" gives 4 and "1" gives 5. Codes "0", "6" and "7" share 9. A blank or unknown code gives an
// empty rank.
constexpr CodeTexts kAbnormalities[] = {
    {" ", "", "", ""},
    {"0", "", "", "9"},
    {"1", "出走取消", "取消", "5"},
    {"2", "発走除外", "発除", "3"},
    {"3", "競走除外", "競除", "4"},
    {"4", "競走中止", "中止", "1"},
    {"5", "失格", "失格", "2"},
    {"6", "落馬再騎乗", "再騎", "9"},
    {"7", "降着", "降着", "9"},
};

// Codes are three characters wide and their blanks count: " 12" is half a length, "112" one and a
// half, "1  " exactly one. A trimmed "1" misses the table and falls back to "1馬身". The words have
// rows too, or the fallback would add 馬身 to them.
constexpr CodeTexts kMargins[] = {
    {" ", ""},           {"   ", ""},           {" 12", "1/2馬身"},    {" 34", "3/4馬身"},
    {"1  ", "１馬身"},   {"112", "１ 1/2馬身"}, {"114", "１ 1/4馬身"}, {"134", "１ 3/4馬身"},
    {"2  ", "２馬身"},   {"212", "２ 1/2馬身"}, {"214", "２ 1/4馬身"}, {"234", "２ 3/4馬身"},
    {"3  ", "３馬身"},   {"312", "３ 1/2馬身"}, {"4  ", "４馬身"},     {"5  ", "５馬身"},
    {"6  ", "６馬身"},   {"7  ", "７馬身"},     {"8  ", "８馬身"},     {"9  ", "９馬身"},
    {"Z  ", "１０馬身"}, {"A  ", "アタマ"},     {"アタマ", "アタマ"},  {"D  ", "同着"},
    {"同着", "同着"},    {"H  ", "ハナ"},       {"ハナ", "ハナ"},      {"K  ", "クビ"},
    {"クビ", "クビ"},    {"T  ", "大差"},       {"大差", "大差"},
};

// A blank code gives a full-width blank, as wide as the other texts, but an empty code gives the
// empty text.
constexpr CodeTexts kRunningStyles[] = {{" ", "　"}, {"1", "逃"}, {"2", "先"}, {"3", "差"}, {"4", "追"}};

constexpr CodeTexts kSexes[] = {{" ", ""}, {"0", ""}, {"1", "牡"}, {"2", "牝"}, {"3", "ｾﾝ"}};
constexpr CodeTexts kCoats[] = {{"00", ""},       {"01", "栗毛"},   {"02", "栃栗毛"}, {"03", "鹿毛"},
                                {"04", "黒鹿毛"}, {"05", "青鹿毛"}, {"06", "青毛"},   {"07", "芦毛"},
                                {"08", "栗粕毛"}, {"09", "鹿粕毛"}, {"10", "青粕毛"}, {"11", "白毛"}};
// The two columns differ in order as well as in style: "09" is "(父)(地)" in the first and "○地○父" in
// the second. One can't be made from the other by replacing the brackets.
constexpr CodeTexts kHorseSymbols[] = {
    {"00", "", ""},
    {"01", "(抽)", "○抽"},
    {"02", "[抽]", "□抽"},
    {"03", "(父)", "○父"},
    {"04", "(市)", "○市"},
    {"05", "(地)", "○地"},
    {"06", "(外)", "○外"},
    {"07", "(父)(抽)", "○父○抽"},
    {"08", "(父)(市)", "○父○市"},
    {"09", "(父)(地)", "○地○父"},
    {"10", "(地)(市)", "○地○市"},
    {"11", "(外)(地)", "○地○外"},
    {"12", "(父)(市)(地)", "○地○父○市"},
    {"15", "(招)", "○招"},
    {"16", "(招)(外)", "○招○外"},
    {"17", "(招)(父)", "○招○父"},
    {"18", "(招)(市)", "○招○市"},
    {"19", "(招)(父)(市)", "○招○父○市"},
    {"20", "(父)(外)", "○外○父"},
    {"21", "[地]", "□地"},
    {"22", "(外)[地]", "□地○外"},
    {"23", "(父)[地]", "□地○父"},
    {"24", "(市)[地]", "□地○市"},
    {"25", "(父)(市)[地]", "□地○父○市"},
    {"26", "[外]", "□外"},
    {"27", "(父)[外]", "□外○父"},
    {"40", "(父)(外)(地)", "○地○外○父"},
    {"41", "(父)(外)[地]", "□地○外○父"},
};
// The second column shortens the first: "2" gives "サラブレッド系種" or "サラ系".
constexpr CodeTexts kBreeds[] = {
    {" ", "", ""},
    {"0", "", ""},
    {"1", "サラブレッド", "サラ"},
    {"2", "サラブレッド系種", "サラ系"},
    {"3", "準サラブレッド", "準サラ"},
    {"4", "軽半血種", "軽半"},
    {"5", "アングロアラブ", "アア"},
    {"6", "アラブ系種", "アラ系"},
    {"7", "アラブ", "アラブ"},
    {"8", "中半血種", "中半"},
};
constexpr CodeTexts kDeleted[] = {{" ", ""}, {"0", ""}, {"1", "抹消"}};
constexpr CodeTexts kImports[] = {{"0", "内国産"}, {"1", "持込"}, {"2", "輸入内国産扱い"}, {"3", "輸入"}};

// Only the third column has brackets in its texts; its converter falls back to brackets as well,
// so an unknown code looks alike.
constexpr CodeTexts kAffiliations[] = {
    {" ", "", "", ""},
    {"0", "", "", ""},
    {"1", "関東", "美浦", "(美浦)"},
    {"2", "関西", "栗東", "(栗東)"},
    {"3", "地方招待", "地方", "(地招)"},
    {"4", "外国招待", "外国", "(外招)"},
};
// The mark goes straight before a jockey's name, so a jockey without an allowance must give the
// empty text.
constexpr CodeTexts kApprentices[] = {{" ", ""}, {"0", ""}, {"1", "☆1k"}, {"2", "△2k"}, {"3", "▲3k"}};
constexpr CodeTexts kLicences[] = {{"1", "平・障"}, {"2", "平地"}, {"3", "障害"}};
constexpr CodeTexts kPersonSexes[] = {{" ", ""}, {"1", "男性"}, {"2", "女性"}};

// Here "0" is a real value, unlike in the tables where it shows nothing.
constexpr CodeTexts kTrainingCentres[] = {{"0", "美浦"}, {"1", "栗東"}};
constexpr CodeTexts kRegistrationStages[] = {{"1", "ハンデ発表前"}, {"2", "ハンデ発表後"}, {"0", kWithdrawn}};
constexpr CodeTexts kExchangeHorses[] = {{"1", "地方馬"}, {"2", "外国馬"}};
// The same three numbers decide in the list of changes how the text of a weather row is put
// together.
constexpr CodeTexts kWeatherChanges[] = {{"1", "天候馬場初期状態"}, {"2", "天候変更"}, {"3", "馬場状態変更"}};
constexpr CodeTexts kScratches[] = {{"1", "出走取消"}, {"2", "競走除外"}, {"0", kWithdrawn}};
// These codes have three digits, so a plain "1" finds nothing and gives the empty text.
constexpr CodeTexts kScratchReasons[] = {{"001", "疾病"}, {"002", "事故"}, {"003", "その他"}};

}  // namespace

// Built at program start from constant tables, which are ready before any constructor runs. The
// converters themselves are not, so an initializer of a global in another source file must not use
// them.
const CodeTable Conv::KIBJ3(kRacecourses, kItself);
const CodeTable Conv::KIBJ4(kRacecourses, kItself, 1);
const CodeTable Conv::YOBI7(kWeekdays, kInBrackets);
const CodeTable Conv::GRAD2(kGrades, kInBrackets);
const CodeTable Conv::GRAD3(kGrades, kInBrackets, 1);
const CodeTable Conv::GRAD4(kGrades, kItself, 2);
const CodeTable Conv::KSSB3(kRaceTypes, kItself);
const CodeTable Conv::KSSB4(kRaceTypes, kItself, 1);
const CodeTable Conv::KSSB6(kRaceTypes, kItself, 2);
const CodeTable Conv::JRSB1(kWeightRules, kItself);
const CodeTable Conv::TRCK1(kTracks, kItself);
const CodeTable Conv::TRCK2(kTracks, kItself, 1);
const CodeTable Conv::TRCK4(kTracks, kItself, 2);
const CodeTable Conv::TRCK5(kTracks, kItself, 3);
const CodeTable Conv::BBJT1(kGoings, kItself);
const CodeTable Conv::TNKO1(kWeathers, kItself);
const CodeTable Conv::RA_DKBN(kRaceStages, kNothing);
const CodeTable Conv::RA_RKBN(kTimeKinds, kNothing);
const CodeTable Conv::IJKB1(kAbnormalities, kItself);
const CodeTable Conv::IJKB2(kAbnormalities, kItself, 1);
// Falls back to nothing, because a code shown as itself would be taken for a rank.
const CodeTable Conv::IJKB_Sort(kAbnormalities, kNothing, 2);
const CodeTable Conv::CHKS1(kMargins, "%1馬身");
const CodeTable Conv::SE_KRKH(kRunningStyles, kItself);
const CodeTable Conv::SEIB4(kSexes, kItself);
const CodeTable Conv::KEIR1(kCoats, kItself);
const CodeTable Conv::UMKG1(kHorseSymbols, kItself);
const CodeTable Conv::UMKG3(kHorseSymbols, kItself, 1);
const CodeTable Conv::HINS1(kBreeds, kItself);
const CodeTable Conv::HINS2(kBreeds, kItself, 1);
const CodeTable Conv::UM_DelKubun(kDeleted, kItself);
const CodeTable Conv::HN_DelKubun(kDeleted, kItself);
const CodeTable Conv::HN_HansyokuMochiKubun(kImports, kItself);
const CodeTable Conv::TZSZ1(kAffiliations, kItself);
const CodeTable Conv::TZSZ2(kAffiliations, kItself, 1);
const CodeTable Conv::TZSZ4(kAffiliations, kInBrackets, 2);
const CodeTable Conv::KSMN1(kApprentices, kItself);
const CodeTable Conv::KSSK1(kLicences, kNothing);
// Completes a word stored without its ending: "男" becomes "男性".
const CodeTable Conv::KS_SexCD(kPersonSexes, "%1性");
const CodeTable Conv::HC_TKBN(kTrainingCentres, kNothing);
const CodeTable Conv::TK_DKBN(kRegistrationStages, kNothing);
const CodeTable Conv::TK_KKBN(kExchangeHorses, kNothing);
const CodeTable Conv::WE_HKBN(kWeatherChanges, kNothing);
const CodeTable Conv::AV_DKBN(kScratches, kNothing);
const CodeTable Conv::AV_JKBN(kScratchReasons, kNothing);
