/*
 * Holds the layout of all tables as compact text lists and turns it into SQL. On the first call of
 * AllTables, Define expands the lists into Table objects, which then stay unchanged in memory.
 * CreateDatabases picks the tables of one file at a time, takes the file's name from FileName and
 * runs each table's CreateStatement; Caption supplies the name for its error messages. Since the
 * statement leaves an existing table alone, a changed list reaches only tables that are created
 * afterwards.
 */
#include "core/database/Schema.h"

#include <stdexcept>

namespace {

using enum DatabaseFile;
using Text = std::string_view;

// Builds one table from its groups, whose order becomes the order of the columns. Nothing is
// checked here: a key that is not among the columns, or a column name that occurs in two groups,
// shows only when SQLite refuses the CREATE statement. Names that differ just in case count as the
// same there.
Table Define(DatabaseFile file, const char* name, const char* label, std::vector<std::string> keys,
             std::initializer_list<Text> columnGroups) {
  Table table{file, name, label, std::move(keys), {}};
  for (const Text group : columnGroups) {
    const std::vector<NamedWidth> columns = ExpandFields(group);
    // Appends, so that each group follows the ones before it.
    table.columns.insert(table.columns.end(), columns.begin(), columns.end());
  }
  return table;
}

// Groups of columns that several tables share.

constexpr Text kRecord = "RecordSpec 2 DataKubun 1 MakeDate 8";
// For tables with one row or more per meeting day, SCHEDULE and TENKO_BABA. It lacks RaceNum, and
// KeyCord is 2 narrower than in kRace.
constexpr Text kMeetingDay = "KeyCord 10 Year 4 MonthDay 4 JyoCD 2 Kaiji 2 Nichiji 2";
// KeyCord is 12 wide here, 10 in kMeetingDay and 21 in RECORD, which therefore spells out its own
// columns: adding this group there would name KeyCord and others twice.
constexpr Text kRace = "KeyCord 12 Year 4 MonthDay 4 JyoCD 2 Kaiji 2 Nichiji 2 RaceNum 2";

// These 13 columns belong to TOKU_RACE and RACE, where they follow kRace. A change here alters
// both tables.
constexpr Text kRaceName = R"(
  YoubiCD 1 TokuNum 4 Hondai 60 Fukudai 60 Kakko 60 HondaiEng 120 FukudaiEng 120 KakkoEng 120
  Ryakusyo10 20 Ryakusyo6 12 Ryakusyo3 6 Kubun 1 Nkai 3)";

// Gives 28 + 8 + 8 = 44 columns to HARAI and HYOSU1. HYOSU6 does not use it, because it has 18
// HenkanUma columns and none of the other two kinds.
constexpr Text kRefunds = "28{ HenkanUma# 1 } 8{ HenkanWaku# 1 } 8{ HenkanDoWaku# 1 }";
// Stands between kRace and the flags in all six odds tables, five in the main file and one in the
// trifecta file.
constexpr Text kOddsTime = "HappyoTime 8 TorokuTosu 2 SyussoTosu 2";

// Nine columns, three times over: 27 in KISYU and in CHOKYO. The # sits inside the names, so that
// the part after it still tells the nine apart.
constexpr Text kRecentGradedWins = R"(3{
  SaikinJyusyo#SaikinJyusyoid 16 SaikinJyusyo#Hondai 60 SaikinJyusyo#Ryakusyo10 20
  SaikinJyusyo#Ryakusyo6 12 SaikinJyusyo#Ryakusyo3 6 SaikinJyusyo#GradeCD 1
  SaikinJyusyo#SyussoTosu 2 SaikinJyusyo#KettoNum 10 SaikinJyusyo#Bamei 36 })";

// The nested braces multiply: 4 single columns, 6 + 6, then 20 * 6 = 120 and 6 * 6 = 36 make 172.
// The outer and the inner count need different marks, @ and #, to give each column its own name.
// KISYU_SEISEKI and CHOKYO_SEISEKI put four columns of their own in front, which makes 176.
constexpr Text kResults = R"(
  HonSyokinHeichi 10 HonSyokinSyogai 10 FukaSyokinHeichi 10 FukaSyokinSyogai 10
  6{ HeichiChakukaisu# 6 } 6{ SyogaiChakukaisu# 6 }
  20{ 6{ Jyo@Chakukaisu# 6 } } 6{ 6{ Kyori@Chakukaisu# 6 } })";

// Two blocks of 9 columns with the same layout. The prefixes H_ and R_ keep their names apart, as
// both blocks stand in one table.
constexpr Text kYearAndTotalResults = R"(
  H_SetYear 4 H_HonSyokinTotal 10 H_FukaSyokin 10 6{ H_ChakuKaisu# 6 }
  R_SetYear 4 R_HonSyokinTotal 10 R_FukaSyokin 10 6{ R_ChakuKaisu# 6 })";

// Gives 34 columns to five tables. KISYU writes out a similar list instead of using this one,
// because its Maesou columns are 12 wide and not 22.
constexpr Text kRecentRuns = "32{ Maesou# 22 } Rank 2 AnaSisu 2";

}  // namespace

// clang-format off
const std::vector<Table>& AllTables() {
  // Built once, at the first call, and never changed, so references and pointers to its tables
  // stay valid until the program ends; CreateFile and FindTable rely on that. CreateFile filters
  // the list by file, so tables of one file need not stand together, but each file needs at least
  // one: CreateFile takes the first of them before it opens the database.
  static const std::vector<Table> tables = {

Define(Main, "SETUP_TIME", "", {"MakeDate"}, {R"(
  MakeDate 8 StartProgram 20 SetupTime 14
  YSCH 14 DIFF 14 RACE 14 BLOD 14 TOKU 14 SLOP 14 HOSE 14 HOYU 14 ThisWeek 14
  KisotenTime 10 KijyunTime 8 RaceYear 4 RaceDay 4 YosoHoho 1 Torikomi 10
  DataBaseName 14 DataBasePath 20 DataBaseType 1 Odds_DirPath 20 Odds_DIR 8
  SetTimer 4 TargetLink 20 UserID 10 KoureibaNen 4 Version 4 Comment 80)"}),

Define(Main, "TOKU_RACE", "特別レース", {"KeyCord"}, {kRecord, kRace, kRaceName, R"(
  GradeCD 1 SyubetuCD 2 KigoCD 3 JyuryoCD 1 5{ JyokenCD# 3 }
  Kyori 4 TrackCD 2 CourseKubunCD 2 HandiDate 8 TorokuTosu 3)"}),

Define(Main, "TOKU", "特別登録馬", {"KeyCord", "Num"}, {"MakeDate 8", kRace, R"(
  Num 3 KettoNum 10 Bamei 36 UmaKigoCD 2 SexCD 1 TozaiCD 1
  ChokyosiCode 5 ChokyosiRyakusyo 12 Futan 3 Koryu 1)"}),

Define(Main, "RACE", "レース詳細", {"KeyCord"}, {kRecord, kRace, kRaceName, R"(
  GradeCD 1 GradeCDBefore 1 SyubetuCD 2 KigoCD 3 JyuryoCD 1 5{ JyokenCD# 3 } JyokenName 60
  Kyori 4 KyoriBefore 4 TrackCD 2 TrackCDBefore 2 TrackMeiBefore 2 CourseKubunCD 2 CourseKubunCDBefore 2
  7{ Honsyokin# 8 } 5{ HonsyokinBefore# 8 } 5{ Fukasyokin# 8 } 3{ FukasyokinBefore# 8 }
  HassoTime 4 HassoTimeBefore 4 TorokuTosu 2 SyussoTosu 2 NyusenTosu 2
  TenkoCD 1 SibaBabaCD 1 DirtBabaCD 1 25{ LapTime# 3 } SyogaiMileTime 4
  HaronTimeS3 3 HaronTimeS4 3 HaronTimeL3 3 HaronTimeL4 3
  4{ Corner# 1 Syukaisu# 1 Jyuni# 70 } RecordUpKubun 1 KijyunTime 6)"}),

Define(Main, "UMA_RACE", "馬毎レース情報", {"KeyCord", "KettoNum"}, {kRecord, kRace, R"(
  Wakuban 1 Umaban 2 KettoNum 10 Bamei 36 UmaKigoCD 2 SexCD 1 HinsyuCD 1 KeiroCD 2 Barei 2 TozaiCD 1
  ChokyosiCode 5 ChokyosiRyakusyo 12 BanusiCode 6 BanusiName 64 BreederCode 6 BreederName 70
  Fukusyoku 60 reserved1 60 Futan 3 FutanBefore 3 FutanFugo 1 FutanZogen 3 Blinker 1 reserved2 1
  KisyuCode 5 KisyuCodeBefore 5 KisyuRyakusyo 12 KisyuRyakusyoBefore 12 MinaraiCD 1 MinaraiCDBefore 1
  BaTaijyu 3 ZogenFugo 1 ZogenSa 3 IJyoCD 1 NyusenJyuni 2 KakuteiJyuni 2 DochakuKubun 1 DochakuTosu 1
  Time 4 ChakusaCD 3 ChakusaCDP 3 ChakusaCDPP 3 4{ Jyuni#c 2 }
  Odds 4 Ninki 2 OddsFukuL 4 OddsFukuH 4 NinkiFuku 2 Honsyokin 8 Fukasyokin 8 reserved3 3 reserved4 3
  HaronTimeL4 3 HaronTimeL3 3 HaronL3Jyuni 2 3{ KettoNum# 10 Bamei# 36 } TimeDiff 4 RecordUpKubun 1
  DMKubun 1 DMTime 5 DMGosaP 4 DMGosaM 4 DMJyuni 2 TMScore 4 TMJyuni 2 KyakusituKubun 1
  Tokuten 4 TokutenJuni 2 Sample 2 Zenso 12 Jiso 12 YosoBante 2 YosoTime 5 YosoAgari 3
  12{ LapTime# 3 } YosoMark 4 YosoMark2 4 YosoMark3 4 YosoMark4 4)"}),

Define(Main, "HARAI", "払戻", {"KeyCord"}, {kRecord, kRace, R"(
  TorokuTosu 2 SyussoTosu 2 9{ FuseirituFlag# 1 } 9{ TokubaraiFlag# 1 } 9{ HenkanFlag# 1 })", kRefunds, R"(
  3{ PayTansyoUmaban# 2 PayTansyoPay# 9 PayTansyoNinki# 2 }
  5{ PayFukusyoUmaban# 2 PayFukusyoPay# 9 PayFukusyoNinki# 2 }
  3{ PayWakurenKumi# 2 PayWakurenPay# 9 PayWakurenNinki# 2 }
  3{ PayUmarenKumi# 4 PayUmarenPay# 9 PayUmarenNinki# 3 }
  7{ PayWideKumi# 4 PayWidePay# 9 PayWideNinki# 3 }
  3{ PayReserved1Kumi# 4 PayReserved1Pay# 9 PayReserved1Ninki# 3 }
  6{ PayUmatanKumi# 4 PayUmatanPay# 9 PayUmatanNinki# 3 }
  3{ PaySanrenpukuKumi# 6 PaySanrenpukuPay# 9 PaySanrenpukuNinki# 3 }
  6{ PaySanrentanKumi# 6 PaySanrentanPay# 9 PaySanrentanNinki# 4 })"}),

Define(Main, "UMA", "競走馬マスタ", {"KettoNum"}, {kRecord, R"(
  KettoNum 10 DelKubun 1 RegDate 8 DelDate 8 BirthDate 8 Bamei 36 BameiKana 36 BameiEng 80
  ZaikyuFlag 1 UmaKigoCD 2 SexCD 1 HinsyuCD 1 KeiroCD 2
  14{ Ketto3InfoHansyokuNum# 8 Ketto3InfoBamei# 36 }
  TozaiCD 1 ChokyosiCode 5 ChokyosiRyakusyo 12 Syotai 20 BreederCode 6 BreederName 70 SanchiName 20
  BanusiCode 6 BanusiName 64 RuikeiHonsyoHeiti 9 RuikeiHonsyoSyogai 9 RuikeiFukaHeichi 9
  RuikeiFukaSyogai 9 RuikeiSyutokuHeichi 9 RuikeiSyutokuSyogai 9
  6{ SogoChakukaisu# 3 } 6{ ChuoChakukaisu# 3 } 7{ 6{ Ba@Chakukaisu# 3 } }
  12{ 6{ Jyotai@Chakukaisu# 3 } } 6{ 6{ Kyori@Chakukaisu# 3 } } 4{ Kyakusitu# 3 } RaceCount 3
  9{ Kisoten# 4 } SpeedSiba 6 PowerSiba 6 SpeedDirt 6 PowerDirt 6
  AnaSisu 2 JyosyoSisu 2 TekiseiBaTaijyu 3 CheckMark 2)"}),

Define(Main, "KISYU", "騎手マスタ", {"KisyuCode"}, {kRecord, R"(
  KisyuCode 5 DelKubun 1 IssueDate 8 DelDate 8 BirthDate 8
  KisyuName 34 reserved 34 KisyuNameKana 40 KisyuRyakusyo 12 KisyuNameEng 80
  SexCD 1 SikakuCD 1 MinaraiCD 1 TozaiCD 1 Syotai 20 ChokyosiCode 5 ChokyosiRyakusyo 12
  2{ HatuKiJyo#Hatukijyoid 16 HatuKiJyo#SyussoTosu 2 HatuKiJyo#KettoNum 10
     HatuKiJyo#Bamei 36 HatuKiJyo#KakuteiJyuni 2 HatuKiJyo#IJyoCD 1 }
  2{ HatuSyori#Hatusyoriid 16 HatuSyori#SyussoTosu 2 HatuSyori#KettoNum 10 HatuSyori#Bamei 36 })",
  kRecentGradedWins, "32{ Maesou# 12 } Rank 2 AnaSisu 2"}),

Define(Main, "KISYU_SEISEKI", "騎手マスタ_成績", {"KisyuCode", "Num"},
       {"KisyuCode 5 Num 1 SetYear 4 KisyuRyakusyo 12", kResults}),

Define(Main, "CHOKYO", "調教師マスタ", {"ChokyosiCode"}, {kRecord, R"(
  ChokyosiCode 5 DelKubun 1 IssueDate 8 DelDate 8 BirthDate 8
  ChokyosiName 34 ChokyosiNameKana 40 ChokyosiRyakusyo 12 ChokyosiNameEng 80
  SexCD 1 TozaiCD 1 Syotai 20)", kRecentGradedWins, kRecentRuns}),

Define(Main, "CHOKYO_SEISEKI", "調教師マスタ_成績", {"ChokyosiCode", "Num"},
       {"ChokyosiCode 5 Num 1 SetYear 4 ChokyosiRyakusyo 12", kResults}),

Define(Main, "SEISAN", "生産者マスタ", {"BreederCode"}, {kRecord, R"(
  BreederCode 6 BreederName_Co 70 BreederName 70 BreederNameKana 70 BreederNameEng 168 Address 20)",
  kYearAndTotalResults, kRecentRuns}),

Define(Main, "BANUSI", "馬主マスタ", {"BanusiCode"}, {kRecord, R"(
  BanusiCode 6 BanusiName_Co 64 BanusiName 64 BanusiNameKana 64 BanusiNameEng 100 Fukusyoku 60)",
  kYearAndTotalResults, kRecentRuns}),

Define(Main, "HANSYOKU", "繁殖馬マスタ", {"HansyokuNum"}, {kRecord, R"(
  HansyokuNum 8 reserved 8 KettoNum 10 DelKubun 1 Bamei 36 BameiKana 40 BameiEng 80 BirthYear 4
  SexCD 1 HinsyuCD 1 KeiroCD 2 HansyokuMochiKubun 1 ImportYear 4 SanchiName 20
  HansyokuFNum 8 HansyokuMNum 8)", kRecentRuns}),

Define(Main, "SANKU", "産駒マスタ", {"KettoNum"}, {kRecord, R"(
  KettoNum 10 BirthDate 8 SexCD 1 HinsyuCD 1 KeiroCD 2 SankuMochiKubun 1 ImportYear 4
  BreederCode 6 SanchiName 20 FNum 8 MNum 8 FFNum 8 FMNum 8 MFNum 8 MMNum 8
  FFFNum 8 FFMNum 8 FMFNum 8 FMMNum 8 MFFNum 8 MFMNum 8 MMFNum 8 MMMNum 8)", kRecentRuns}),

Define(Main, "RECORD", "レコード", {"KeyCord"}, {kRecord, R"(
  KeyCord 21 Recinfokubun 1 Year 4 MonthDay 4 JyoCD 2 Kaiji 2 Nichiji 2 RaceNum 2
  Tokunum 4 Hondai 60 GradeCD 1 SyubetuCD 2 Kyori 4 TrackCD 2 Reckubun 1 Rectime 4
  TenkoCD 1 SibaBabaCD 1 DirtBabaCD 1
  3{ Recumakettonum# 10 Recumabamei# 36 RecumaumakigoCD# 2 RecumasexCD# 1 Recumachokyosicode# 5
     Recumachokyosiname# 34 Recumafutan# 3 Recumakisyucode# 5 Recumakisyuname# 34 })"}),

Define(Main, "SCHEDULE", "年間スケジュール", {"KeyCord"}, {kRecord, kMeetingDay, R"(
  YoubiCD 1
  3{ Jyusyo#TokuNum 4 Jyusyo#Hondai 60 Jyusyo#Ryakusyo10 20 Jyusyo#Ryakusyo6 12 Jyusyo#Ryakusyo3 6
     Jyusyo#Nkai 3 Jyusyo#GradeCD 1 Jyusyo#SyubetuCD 2 Jyusyo#KigoCD 3 Jyusyo#JyuryoCD 1
     Jyusyo#Kyori 4 Jyusyo#TrackCD 2 }
  RaceOmo 20 12{ Race# 12 })"}),

Define(Main, "ODDS_TANPUKUWAKU", "オッズ_単複枠", {"KeyCord"}, {kRecord, kRace, kOddsTime, R"(
  TansyoFlag 1 FukusyoFlag 1 WakurenFlag 1 FukuChakuBaraiKey 1
  TotalHyosuTansyo 11 TotalHyosuFukusyo 11 TotalHyosuWakuren 11 TanData 224 FukuData 336 WakuData 324)"}),

Define(Main, "ODDS_UMAREN", "オッズ_馬連", {"KeyCord"},
       {kRecord, kRace, kOddsTime, "UmarenFlag 1 TotalHyosuUmaren 11 Data 1989"}),
Define(Main, "ODDS_WIDE", "オッズ_ワイド", {"KeyCord"},
       {kRecord, kRace, kOddsTime, "WideFlag 1 TotalHyosuWide 11 Data 2601"}),
Define(Main, "ODDS_UMATAN", "オッズ_馬単", {"KeyCord"},
       {kRecord, kRace, kOddsTime, "UmatanFlag 1 TotalHyosuUmatan 11 Data 3978"}),
Define(Main, "ODDS_SANREN", "オッズ_3連複", {"KeyCord"},
       {kRecord, kRace, kOddsTime, "SanrenFlag 1 TotalHyosuSanren 11 Data 12240"}),

Define(Main, "HANRO", "坂路調教データ", {"TresenKubun", "ChokyoDate", "ChokyoTime", "KettoNum"}, {kRecord, R"(
  TresenKubun 1 TresenMei 1 ChokyoDate 8 ChokyosiCode 5 ChokyosiRyakusyo 12 ChokyoTime 4
  KettoNum 10 Bamei 36 HaronTime4 4 LapTime4 3 HaronTime3 4 LapTime3 3 HaronTime2 4 LapTime2 3
  LapTime1 3 Tyumokudo 2)"}),

Define(Main, "SALE", "セールデータ", {"Kettonum", "Salecode", "Fromdate"}, {kRecord, R"(
  Kettonum 10 Hansyokufnum 8 Hansyokumnum 8 Birthyear 4 Salecode 6 Salehostname 40 Salename 80
  Fromdate 8 Todate 8 Barei 1 Price 10)"}),

Define(Main, "BAMEIORIGIN", "馬名の意味由来データ", {"Kettonum"},
       {kRecord, "Kettonum 10 Bamei 36 Origin 64"}),

Define(Votes, "HYOSU1", "票数データ１", {"KeyCord"}, {kRecord, kRace, R"(
  TorokuTosu 2 SyussoTosu 2 7{ HatubaiFlag# 1 } FukuChakuBaraiKey 1)", kRefunds, R"(
  TanHyo 420 FukuHyo 420 WakukuHyo 540 UmarenHyo 2754 WideHyo 2754 UmatanHyo 5508 SanrenpukuHyo 16320
  14{ HyoTotal# 11 })"}),

Define(Votes, "HYOSU6", "票数データ６", {"KeyCord"}, {kRecord, kRace, R"(
  TorokuTosu 2 SyussoTosu 2 HatubaiFlag1 1 18{ HenkanUma# 1 } SanrentanHyo 102816 2{ HyoTotal# 11 })"}),

Define(Trifecta, "ODDS_SANRENTAN", "オッズ_3連単", {"KeyCord"},
       {kRecord, kRace, kOddsTime, "SanrentanFlag 1 TotalHyosuSanrentan 11 Data 83232"}),

Define(Changes, "BATAIJYU", "速報：馬体重データ", {"KeyCord"}, {kRecord, kRace, R"(
  HappyoTime 8 18{ Umaban# 2 Bamei# 36 BaTaijyu# 3 ZogenFugo# 1 ZogenSa# 3 })"}),

Define(Changes, "TENKO_BABA", "速報：天候馬場状態データ", {"KeyCord", "HappyoTime", "HenkoID"},
       {kRecord, kMeetingDay, R"(
  HappyoTime 8 HenkoID 1 AtoTenkoCD 1 AtoSibaBabaCD 1 AtoDirtBabaCD 1
  MaeTenkoCD 1 MaeSibaBabaCD 1 MaeDirtBabaCD 1)"}),

Define(Changes, "TORIKESI_JYOGAI", "速報：出走取消・競走除外データ", {"KeyCord", "Umaban"},
       {kRecord, kRace, "HappyoTime 8 Umaban 2 Bamei 36 JiyuKubun 3"}),

Define(Changes, "KISYU_CHANGE", "速報：騎手変更データ", {"KeyCord", "HappyoTime", "Umaban"},
       {kRecord, kRace, R"(
  HappyoTime 8 Umaban 2 Bamei 36 AtoFutan 3 AtoKisyuCode 5 AtoKisyuName 34 AtoMinaraiCD 1
  MaeFutan 3 MaeKisyuCode 5 MaeKisyuName 34 MaeMinaraiCD 1)"}),

Define(Changes, "HASSOU_CHANGE", "速報：発走時刻変更データ", {"KeyCord", "HappyoTime"},
       {kRecord, kRace, "HappyoTime 8 AtoJi 2 AtoFun 2 MaeJi 2 MaeFun 2"}),

Define(Changes, "COURSE_CHANGE", "速報：コース変更データ", {"KeyCord", "HappyoTime"},
       {kRecord, kRace, "HappyoTime 8 AtoKyori 4 AtoTruckCD 2 MaeKyori 4 MaeTruckCD 2 JiyuCD 6"}),

Define(Changes, "MINING", "速報：データマイニング予想", {"KeyCord"}, {kRecord, kRace, R"(
  MakeHM 4 18{ Umaban# 2 DMTime# 5 DMGosaP# 4 DMGosaM# 4 })"}),

  };
  return tables;
}
// clang-format on

std::string_view FileName(DatabaseFile file) {
  // The names are relative; CreateFile joins them to its folder. Under a changed name the creator
  // would make a new, empty file beside the old one. A new enumerator needs a case here and an
  // entry in kDatabaseFiles.
  switch (file) {
    case DatabaseFile::Main:
      return "Ranika.db";
    case DatabaseFile::Votes:
      return "Ranika_Hyosu.db";
    case DatabaseFile::Trifecta:
      return "Ranika_Sanrentan.db";
    case DatabaseFile::Changes:
      return "Ranika_Henko.db";
  }
  // Reached only by a value without a case, such as a number cast to the enum.
  throw std::out_of_range("no such database file");
}

// Writes the columns first and the key last. In BAMEIORIGIN, "Bamei 36" becomes "Bamei CHAR(36),"
// and the end reads "CONSTRAINT PK_BAMEIORIGIN PRIMARY KEY (Kettonum));". CHAR gives a column text
// affinity in SQLite, so a code such as 05 keeps its leading zero. No column is declared NOT NULL,
// and SQLite then accepts NULL even in these keys.
std::string Table::CreateStatement() const {
  std::string sql = "CREATE TABLE IF NOT EXISTS " + name + "(";
  for (const auto& [column, width] : columns) {
    // Only the column list gets the brackets. The keys below are written bare, which works out
    // because no table has Year or Time as a key.
    const bool isKeyword = column == "Year" || column == "Time";
    // Every column may end with a comma, since the constraint always follows.
    sql += (isKeyword ? "[" + column + "]" : column) + " CHAR(" + std::to_string(width) + "),";
  }
  // One table has a constraint name that differs from its own name; for the others it is PK_ and
  // the table name.
  sql += "CONSTRAINT PK_" + (name == "HASSOU_CHANGE" ? "HASSOU_JIKOKU_CHANGE" : name) + " PRIMARY KEY (";
  // Finds the last key by its address, not its text, so the loop must go by reference: a copy
  // would never match. With no keys at all the parentheses would stay open and the statement would
  // be invalid.
  for (const std::string& key : keys) sql += key + (&key == &keys.back() ? "));" : ",");
  return sql;
}

std::string Table::Caption() const {
  // UMA gives "競走馬マスタ(UMA)テーブル", and SETUP_TIME, without a label, "SETUP_TIME テーブル". CreateFile
  // appends the rest of its sentence directly to this.
  return label.empty() ? name + " テーブル" : label + "(" + name + ")テーブル";
}

const Table& FindTable(std::string_view name) {
  for (const Table& table : AllTables()) {
    // Compares exactly, unlike Database::HasTable, which ignores case: "race" finds nothing here
    // and ends in the exception. The reference points into the static list, so callers may keep
    // it.
    if (table.name == name) return table;
  }
  throw std::out_of_range("no such table: " + std::string(name));
}
