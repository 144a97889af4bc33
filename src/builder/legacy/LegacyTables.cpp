/*
 * Describes as data how older tables become rows of the main database. Define takes a list of
 * column names, gives each column the as-read rule and then lays the lines over them in order, so
 * later lines overrule earlier ones. The descriptions are built on first use and then live until
 * the program ends, which lets callers hold on to the references and pointers they get. A pattern
 * that matches no column throws during that building.
 */
#include "builder/legacy/LegacyTables.h"

#include <fnmatch.h>

#include <algorithm>
#include <sstream>
#include <stdexcept>

#include "core/database/Schema.h"
#include "core/text/FieldText.h"

namespace {

using enum LegacyRule::Conversion;
using enum LegacyRule::Test;
using enum LegacyTable::Stored;
using Names = LegacyTable::Names;
using Fields = std::vector<LegacyField>;

/// The rules of some columns, which are named with blanks between and with the shell's wildcards.
struct Line {
  std::string_view columns;
  LegacyRule insert;
  LegacyRule update = insert;
};

constexpr LegacyRule kAsRead{};
// As an insert rule this drops the column altogether; as an update rule alone it leaves a stored
// row's value as it is.
constexpr LegacyRule kNotWritten{None};
constexpr LegacyRule kTrimmed{Trimmed};
constexpr LegacyRule kQuoted{Quote};

// The length belongs to the test: UnlessZeros(4) holds back "0000" and NULL, but lets "00" pass.
constexpr LegacyRule UnlessZeros(size_t length, LegacyRule::Conversion conversion = AsRead) {
  return {conversion, NotZeros, length};
}

/// The leading column of a group. When it fails its test, the group's other columns get no value either.
constexpr LegacyRule Leading(size_t others, LegacyRule rule) {
  // The others are counted in column order, so a column added inside a group in the schema also
  // needs a new count.
  rule.followers = others;
  return rule;
}

/// Columns that hold zeros in a new row; a stored row keeps what they hold.
constexpr Line FirstZeros(std::string_view columns, size_t length) {
  return {columns, {Zeros, Always, length}, kNotWritten};
}

/// The horse number or combination of a payout, which its amount and its rank follow.
constexpr LegacyRule Selection(size_t length, LegacyRule::Test test = NotBlanks) {
  // With length 4, four blanks leave the combination, the amount and the rank without values;
  // "0000" passes unless the test is NotZerosOrBlanks.
  return Leading(2, {AsRead, test, length});
}

Names Words(std::string_view text) {
  Names words;
  std::istringstream stream{std::string(text)};
  for (std::string word; stream >> word;) words.push_back(word);
  return words;
}

Names ColumnsOf(std::string_view table) {
  Names names;
  for (const NamedWidth& column : FindTable(table).columns) names.push_back(column.name);
  return names;
}

/// The columns of a table from `first` to `last`.
Names ColumnsOf(std::string_view table, std::string_view first, std::string_view last) {
  // Both names must be columns of the table, and `first` must not lie behind `last`; the + 1 below
  // takes in `last` itself.
  const Names all = ColumnsOf(table);
  return {std::find(all.begin(), all.end(), first), std::find(all.begin(), all.end(), last) + 1};
}

/// Few columns have another name in the older database.
std::string SourceOf(const std::string& column) {
  // `column` is the target's name: "PayWideKumi1" is read from "PayWideKumiban1".
  return column == "RaceOmo" ? "Jyusyo1Ryakusyo6" : ReplaceAll(column, "Kumi", "Kumiban");
}

/// Every column takes its value as read, unless a line says otherwise; the last line that names it decides.
Fields Define(const Names& columns, std::initializer_list<Line> lines) {
  Fields fields;
  for (const std::string& column : columns) {
    // LegacyWriter puts `KeyCord` together itself from the `order` columns, so it is no field to
    // copy.
    if (column != "KeyCord") fields.push_back({column, SourceOf(column), kAsRead, kAsRead});
  }
  // Order matters here. In SCHEDULE, "Race*" first marks RaceOmo as not written, and the next line
  // makes it trimmed. A match replaces both rules, so nothing of an earlier line remains.
  for (const Line& line : lines) {
    for (const std::string& pattern : Words(line.columns)) {
      bool found = false;
      for (LegacyField& field : fields) {
        // fnmatch gives 0 for a match and heeds case. The loop goes on after a match because one
        // pattern may cover many columns.
        if (fnmatch(pattern.c_str(), field.column.c_str(), 0) != 0) continue;
        field.insert = line.insert;
        field.update = line.update;
        found = true;
      }
      if (!found) throw std::invalid_argument("a rule for the unknown column " + pattern);
    }
  }
  // Done only after the last line, since a later line may bring a column back. Only the insert
  // rule counts: a column with None there is gone for stored rows too, whatever its update rule.
  std::erase_if(fields, [](const LegacyField& field) { return field.insert.conversion == None; });
  return fields;
}

Fields Define(std::string_view table, std::initializer_list<Line> lines) {
  return Define(ColumnsOf(table), lines);
}

Fields MayLack(std::string_view column, Fields fields) {
  // Sets the mark on every field, so a second call around the first would clear the first one's
  // column.
  for (LegacyField& field : fields) field.mayBeMissing = field.column == column;
  return fields;
}

// Lines that several tables share. A new master's list of recent runs begins with twenty vacant places.

constexpr std::string_view kFirstTwentyRuns = "Maesou? Maesou1? Maesou20";
// Has to stand before `kNoRunsYet` and `kUnranked` in a table's lines; those bring back the first
// twenty runs, Rank and AnaSisu, and placed after them this line would drop them all again.
constexpr Line kNoLists{"Maesou* Rank AnaSisu", kNotWritten};
// The patterns match Maesou1 to Maesou9, Maesou10 to Maesou19 and Maesou20, so Maesou21 and later
// stay out.
constexpr Line kNoRunsYet = FirstZeros(kFirstTwentyRuns, 22);
constexpr Line kUnranked = FirstZeros("Rank AnaSisu", 1);
constexpr Line kLicenceDates{"IssueDate DelDate", UnlessZeros(8)};
constexpr Line kGradedWins{"SaikinJyusyo?SaikinJyusyoid", Leading(8, UnlessZeros(16))};
constexpr Line kGroupHorses{"*KettoNum", UnlessZeros(10)};
constexpr Line kGroupNames{"*Bamei *Hondai *Ryakusyo10 *Ryakusyo6", kQuoted};
constexpr Line kGroupShortestNames{"*Ryakusyo3", kTrimmed};
constexpr Line kPrizeTotals{"*Syokin*", UnlessZeros(10, Zero)};
constexpr Line kPlacings{"?_ChakuKaisu?", UnlessZeros(6, Zero)};
constexpr Line kYearOfTotals{"R_SetYear", UnlessZeros(4)};

// Set up at program start and copied by ConvertedTables, which therefore must not be called while
// other files' static objects are being built.
const Names kRaceOrder = {"Year", "MonthDay", "JyoCD", "RaceNum"};

// `stored` stays at its default, Kept: a row whose code and Num are stored already is left alone,
// so the update rules have no effect in these tables.
LegacyTable Results(const char* name, const char* target, const char* title, const char* code) {
  return {.name = name,
          .target = target,
          .title = title,
          .order = {code, "Num"},
          .key = {code, "Num"},
          .caption = {code, "Num"},
          .fields = Define(
              target, {{"*Ryakusyo", kNotWritten}, kPrizeTotals, {"*Chakukaisu?", UnlessZeros(6, Zero6)}})};
}

// Each line: columns, what a new row stores and, where that differs, what a stored row takes.
// clang-format off
const std::vector<LegacyTable>& ConvertedTables() {
  // Overlapping lines must keep their order: HARAI gives every "Pay*Pay?" column the Amount
  // conversion, then returns "PayReserved1Pay?" to as read. UMA_RACE is fed by two files, so its
  // columns are cut in two: RecordSpec to reserved1 come from UMA_RACE_A, Futan to KyakusituKubun
  // from UMA_RACE_B, each half with its own lines. Tables without `stored` keep rows that exist
  // already, so a second conversion adds only new keys to them.
  static const std::vector<LegacyTable> kTables = {

{.name = "SCHEDULE", .target = "SCHEDULE", .title = "スケジュール",
 .order = {"Year", "MonthDay", "JyoCD"}, .key = {"KeyCord"},
 .caption = {"Year", "MonthDay", "JyoCD", "Kaiji", "Nichiji", "Jyusyo1Ryakusyo10"},
 .stored = RewrittenUnlessNewer, .saysSaving = false,
 .fields = Define("SCHEDULE", {
   {"Race*", kNotWritten},
   {"*Hondai *Ryakusyo* RaceOmo", kTrimmed},
   {"Jyusyo1Ryakusyo3", kTrimmed, kAsRead},
   {"Jyusyo1TokuNum", {Blank}},
   {"Jyusyo2TokuNum", UnlessZeros(4, Blank)},
   {"Jyusyo3TokuNum Jyusyo[23]Kyori", UnlessZeros(4)},
   {"Jyusyo[23]Nkai", UnlessZeros(3)}})},

{.name = "UMA", .target = "UMA", .title = "競走馬",
 .order = {"KettoNum"}, .key = {"KettoNum"}, .caption = {"KettoNum", "Bamei"},
 .stored = RewrittenUnlessNewer, .commitsBatches = true,
 .fields = MayLack("ZaikyuFlag", Define("UMA", {
   {"RaceCount Speed* Power* JyosyoSisu TekiseiBaTaijyu CheckMark", kNotWritten},
   {"RegDate DelDate", UnlessZeros(8)},
   {"Bamei Ketto3InfoBamei* BreederName SanchiName BanusiName", kQuoted},
   {"BameiEng", kQuoted, {ShortQuote}},
   {"BameiKana ChokyosiRyakusyo Syotai", kTrimmed},
   {"Ketto3InfoHansyokuNum*", Leading(1, UnlessZeros(8, Blank))},
   {"ChokyosiCode", UnlessZeros(5)},
   {"BreederCode BanusiCode", UnlessZeros(6)},
   {"Ruikei*", UnlessZeros(9, Zero)},
   {"*Chakukaisu?", UnlessZeros(3, Number), UnlessZeros(3, Zero3)},
   {"Kyakusitu?", {Zero3}},
   FirstZeros("Kisoten? AnaSisu", 1)})),
 .followUps = HorseFollowUps},

{.name = "RACE", .target = "RACE", .title = "レース",
 .order = kRaceOrder, .key = {"KeyCord"},
 .caption = {"Year", "MonthDay", "JyoCD", "Kaiji", "Nichiji", "RaceNum", "Ryakusyo10"},
 .stored = RewrittenUnlessNewer, .commitsBatches = true,
 .fields = Define("RACE", {
   {"TrackMeiBefore KijyunTime", kNotWritten},
   {"Hondai Fukudai Kakko Ryakusyo* JyokenName Jyuni?", kTrimmed},
   {"*Eng", kQuoted},
   {"Kyori KyoriBefore TrackCDBefore HassoTimeBefore SyogaiMileTime", UnlessZeros(4)},
   {"LapTime* HaronTime*", UnlessZeros(3)},
   {"Honsyokin* Fukasyokin*", UnlessZeros(8, Zero)}}),
 .followUps = RaceFollowUps},

{.name = "KISHU", .target = "KISYU", .title = "騎手",
 .order = {"KisyuCode"}, .key = {"KisyuCode"}, .caption = {"KisyuCode", "KisyuName"},
 .stored = RewrittenUnlessNewer,
 .fields = Define("KISYU", {
   kNoLists, FirstZeros(kFirstTwentyRuns, 12), kUnranked, kLicenceDates,
   {"KisyuName* reserved *Ryakusyo Syotai", kQuoted},
   {"ChokyosiCode", UnlessZeros(5)},
   {"HatuKiJyo?Hatukijyoid", Leading(5, UnlessZeros(16))},
   {"HatuSyori?Hatusyoriid", Leading(3, UnlessZeros(16))},
   kGradedWins, kGroupHorses, kGroupNames, kGroupShortestNames})},

Results("KISHU_SEISEKI", "KISYU_SEISEKI", "騎手成績", "KisyuCode"),

{.name = "CHOKYO", .target = "CHOKYO", .title = "調教師",
 .order = {"ChokyosiCode"}, .key = {"ChokyosiCode"}, .caption = {"ChokyosiCode", "ChokyosiName"},
 .fields = Define("CHOKYO", {
   kNoLists, kNoRunsYet, kLicenceDates,
   {"ChokyosiName* ChokyosiRyakusyo Syotai", kQuoted},
   kGradedWins, kGroupHorses, kGroupNames, kGroupShortestNames})},

Results("CHOKYO_SEISEKI", "CHOKYO_SEISEKI", "調教師成績", "ChokyosiCode"),

{.name = "SEISAN", .target = "SEISAN", .title = "生産者",
 .order = {"BreederCode"}, .key = {"BreederCode"}, .caption = {"BreederCode", "BreederName"},
 .fields = Define("SEISAN", {
   kNoLists, kNoRunsYet, {"BreederName* Address", kQuoted}, kPrizeTotals, kPlacings, kYearOfTotals})},

{.name = "BANUSI", .target = "BANUSI", .title = "馬主",
 .order = {"BanusiCode"}, .key = {"BanusiCode"}, .caption = {"BanusiCode", "BanusiName"},
 .fields = Define("BANUSI", {
   kNoLists, kNoRunsYet, kUnranked, {"BanusiName* Fukusyoku", kQuoted}, kPrizeTotals, kPlacings, kYearOfTotals})},

{.name = "SANKU", .target = "SANKU", .title = "産駒",
 .order = {"KettoNum"}, .key = {"KettoNum"}, .caption = {"KettoNum"},
 .fields = Define("SANKU", {
   kNoLists, kNoRunsYet,
   {"BirthDate SanchiName", kQuoted},
   {"[FM]*Num", UnlessZeros(8)}})},

{.name = "HANSYOKU", .target = "HANSYOKU", .title = "繁殖",
 .order = {"HansyokuNum"}, .key = {"HansyokuNum"}, .caption = {"HansyokuNum", "Bamei"},
 .fields = Define("HANSYOKU", {
   kNoLists, kNoRunsYet,
   {"Bamei BameiEng SanchiName", kQuoted},
   {"BameiKana", kTrimmed},
   {"reserved", UnlessZeros(8, Blank)},
   {"KettoNum", UnlessZeros(10)},
   {"ImportYear", UnlessZeros(4)},
   {"Hansyoku[FM]Num", UnlessZeros(8)}})},

{.name = "UMA_RACE_A", .target = "UMA_RACE", .title = "馬毎レース",
 .order = kRaceOrder, .key = {"KeyCord", "KettoNum"},
 .caption = {"Year", "MonthDay", "JyoCD", "RaceNum", "Bamei"},
 .stored = RewrittenUnlessNewer, .commitsBatches = true,
 .fields = Define(ColumnsOf("UMA_RACE", "RecordSpec", "reserved1"), {
   {"Breeder*", kNotWritten},
   {"Bamei", kQuoted},
   {"ChokyosiRyakusyo", kTrimmed, kQuoted},
   {"BanusiName Fukusyoku reserved1", kTrimmed}}),
 .secondHalf = LegacyTable::SecondHalf{
   .name = "UMA_RACE_B",
   .key = {"B_Year", "B_MonthDay", "B_RaceNum", "B_KettoNum"},
   .keyInFirstHalf = {"Year", "MonthDay", "RaceNum", "KettoNum"},
   .fields = Define(ColumnsOf("UMA_RACE", "Futan", "KyakusituKubun"), {
     {"FutanFugo FutanZogen OddsFuku? NinkiFuku HaronL3Jyuni TM*", kNotWritten},
     {"reserved2 KisyuRyakusyo*", kTrimmed},
     {"FutanBefore", UnlessZeros(3)},
     {"KisyuCodeBefore", UnlessZeros(5)},
     {"MinaraiCD* DochakuTosu", kAsRead, UnlessZeros(1)},
     {"Honsyokin Fukasyokin", {Zero}},
     {"reserved[34]", UnlessZeros(3, Trimmed)},
     {"KettoNum?", UnlessZeros(10)},
     {"Bamei?", kQuoted}})},
 .followUps = RunnerFollowUps},

{.name = "HARAI", .target = "HARAI", .title = "払い戻し",
 .order = kRaceOrder, .key = {"KeyCord"},
 .caption = {"Year", "MonthDay", "JyoCD", "Kaiji", "Nichiji", "RaceNum"},
 .fields = Define("HARAI", {
   {"*Flag? Henkan*", {AsRead, IsOne}},
   {"HenkanUma19 HenkanUma2?", kNotWritten},
   {"Pay*Umaban? PayWakurenKumi?", Selection(2)},
   {"PayUmarenKumi? PayWideKumi? PayReserved1Kumi? PayUmatanKumi?", Selection(4)},
   {"PaySanren*Kumi?", Selection(6)},
   {"Pay*Pay?", {Amount}},
   {"PayReserved1Pay?", kAsRead}}),
 .followUps = PayoutFollowUps},

  };
  return kTables;
}
// clang-format on

}  // namespace

const std::vector<std::string>& LegacyNames() {
  // Holds more names than there are descriptions: the ODDS files, HANRO, RECORD and TOKU, for
  // example, have none, and UMA_RACE_B is reached through UMA_RACE_A.
  static const Names kNames = Words(R"(
    SCHEDULE UMA RACE KISHU KISHU_SEISEKI CHOKYO CHOKYO_SEISEKI SEISAN BANUSI SANKU HANSYOKU
    UMA_RACE_A UMA_RACE_B HARAI
    ODDS_SANREN0 ODDS_SANREN1 ODDS_SANREN2 ODDS_SANREN3 ODDS_SANREN4
    ODDS_SANREN5 ODDS_SANREN6 ODDS_SANREN7 ODDS_SANREN8 ODDS_SANREN9 ODDS_TANPUKUWAKU ODDS_UMAREN
    ODDS_UMATAN0 ODDS_UMATAN1 ODDS_UMATAN2 ODDS_UMATAN3 ODDS_UMATAN4
    ODDS_UMATAN5 ODDS_UMATAN6 ODDS_UMATAN7 ODDS_UMATAN8 ODDS_UMATAN9 ODDS_WIDE
    HANRO RECORD TOKU TOKU_RACE RAKaiSel)");
  return kNames;
}

const LegacyTable* FindLegacyTable(std::string_view name) {
  const auto found = std::ranges::find(ConvertedTables(), name, &LegacyTable::name);
  // Compares exactly, and by the older name: "KISHU" is found, its target "KISYU" is not. The
  // pointer leads into the static list and stays valid.
  return found == ConvertedTables().end() ? nullptr : &*found;
}

const LegacyTable& RaceMeetSelectionTable() {
  static const Names kDay = {"Year", "MonthDay", "JyoCD"};
  // The columns are written out instead of being taken from the schema. NotNull keeps a NULL from
  // emptying a stored Dai or GradeCD column; "Dai*" covers the DaiToolTip columns too. `Rewritten`
  // replaces a stored row without comparing dates.
  static const LegacyTable kTable{
      .name = "RAKaiSel",
      .target = "RAKaiSel",
      .title = "出馬表選択画面",
      .order = kDay,
      .key = kDay,
      .caption = kDay,
      .stored = Rewritten,
      .saysPreparing = false,
      .saysSaving = false,
      .canBeStopped = false,
      .fields = Define(Words("Year MonthDay JyoCD YoubiCD CanLink JyoCD0 JyoCD1 JyoCD2 Dai0 Dai1 Dai2 "
                             "DaiToolTip0 DaiToolTip1 DaiToolTip2 GradeCD0 GradeCD1 GradeCD2"),
                       {{"Dai*", {Trimmed, NotNull}}, {"GradeCD?", {AsRead, NotNull}}})};
  return kTable;
}

const std::vector<LegacyField>& PayoutSummaryFields() {
  // Two of each bet type, but four of the place bet and five of the quinella place.
  constexpr Line kLaterPayouts{
      "PayReserved* PayTansyo*3 PayFukusyo*5 PayWakuren*3 PayWide*[67] PayUma*[3-6] PaySanren*[3-6]",
      kNotWritten};
  // `kLaterPayouts` must come last, or the other lines would bring those columns back. A
  // four-digit combination of "0000" is stored in HARAI itself but not here. "PayTansyo*3" and its
  // like take out number, amount and rank together, so the two columns behind a remaining
  // Selection still belong to it.
  static const Fields kFields = Define(ColumnsOf("HARAI", "PayTansyoUmaban1", "PaySanrentanNinki6"),
                                       {{"Pay*Umaban? PayWakurenKumi?", Selection(2)},
                                        {"PayUma*Kumi? PayWideKumi?", Selection(4, NotZerosOrBlanks)},
                                        {"PaySanren*Kumi?", Selection(6, NotZerosOrBlanks)},
                                        {"Pay*Pay?", {Amount}},
                                        kLaterPayouts});
  return kFields;
}
