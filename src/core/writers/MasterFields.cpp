/*
 * Describes, table by table, which rule each column of a record follows when its row is inserted
 * or updated. Each function builds its FieldTable at the first call and returns the same object
 * from then on; a pattern that matches no field throws at that first call. Columns without a line
 * are stored raw by inserts and updates. As no line here gives a third rule, race-day updates have
 * kKeep for everything but the keys. Where two lines match one column the later one holds, so
 * their order matters, and patterns distinguish upper and lower case.
 */
#include "core/writers/MasterFields.h"

#include "core/records/CourseRecord.h"
#include "core/records/HorseRecord.h"
#include "core/records/OwnerRecords.h"
#include "core/records/PedigreeRecords.h"
#include "core/records/PersonRecords.h"
#include "core/records/ScheduleRecord.h"
#include "core/records/SlopeTrainingRecord.h"
#include "core/records/SpecialRaceRecord.h"

namespace {

constexpr Rule kBlank{Rule::Blank};
constexpr Rule kBlankUnlessZeros{Rule::Blank, Rule::UnlessZeros};
constexpr Rule kKana{Rule::Kana};
constexpr Rule kKanaOrBlank{Rule::Kana, Rule::UnlessBlank, Rule::StoreBlank};

/// The leading field of a group. Zeros there mean an empty group, whose other columns get no value.
constexpr Rule GroupId(int others, Rule::Conversion conversion = Rule::Raw) {
  // `others` leaves the id itself out of the count. It has to agree with the number of columns
  // that follow the id in the record's group, so a change of the layout means a change here.
  return {conversion, Rule::UnlessZeros, Rule::StoreZero, others};
}

/// An entry for a special race behind the race's own head.
constexpr RecordType kEntryWithRace{
    "", "- 3 MakeDate 8 Year 4 MonthDay 4 JyoCD 2 Kaiji 2 Nichiji 2 RaceNum 2 ", kEntryBlock.fields};

// For tables about horses' runs: trainers, owners and breeders. These three columns come last in
// the row, after the computed ones.
const std::initializer_list<FirstText> kNoRunsYet = {
    {"Maesou1", "0000000000000000000000"}, {"Rank", "0"}, {"AnaSisu", "0"}};
// The same columns for jockeys, with a shorter Maesou1.
const std::initializer_list<FirstText> kNoRidesYet = {
    {"Maesou1", "000000000000"}, {"Rank", "0"}, {"AnaSisu", "0"}};

// Shared by jockeys and trainers, whose results have the same block behind different codes. The
// key is the code together with Num, so one person has several rows. `head` must name both key
// fields, because the block doesn't bring them; `shortName` is a computed column and so can't
// appear in a rule.
FieldTable ResultsFields(std::string_view table, std::string_view code, std::string_view head,
                         std::string_view shortName) {
  return FieldTable(table, {code, "Num"}, {"", head, kResultsBlock.fields},
                    {{"*Syokin* *Chakukaisu*", kZero, kZero}}, {shortName});
}

}  // namespace

// Each line: columns, what a new row stores, what an update stores.

const FieldTable& HorseFields() {
  // The line for Ketto3InfoHansyokuNum1 has to stay below the one with the wildcard, which matches
  // that column too: its update rule converts to Blank where the others have Raw. In the other
  // order the wildcard would win. BreederCode differs between insert and update, and HorseWriter
  // looks at the stored code only for new rows.
  static const FieldTable kTable(
      "UMA", {"KettoNum"}, kHorseRecord,
      {{"Bamei BameiEng Syotai BreederName SanchiName BanusiName Ketto3InfoBamei*", kQuote, kQuote},
       {"Ketto3InfoHansyokuNum*", kBlank, {Rule::Raw, Rule::UnlessZeros, Rule::Nothing, 1}},
       {"Ketto3InfoHansyokuNum1", kBlank, {Rule::Blank, Rule::UnlessZeros, Rule::Nothing, 1}},
       {"ChokyosiCode BanusiCode", kRawZero, kRawZero},
       {"ChokyosiRyakusyo", kRaw, kQuote},
       {"BreederCode", kRawZero, kRawUnlessZeros},
       {"Ruikei* *Chakukaisu*", kZero, kZero},
       {"Kyakusitu? RaceCount", kNumber, kZero}});
  return kTable;
}

const FieldTable& JockeyFields() {
  // Name, reading and sex have kKeep for updates, so only a new row takes them from the record.
  // The "?" stands for exactly one character, here the number of the group. The KettoNum columns
  // are split over two lines because they differ in what an insert stores; their update rule is
  // the same. KisyuRyakusyo is no field of the record but a computed column, and the one from
  // which MasterNames::Jockey reads.
  static const FieldTable kTable("KISYU", {"KisyuCode"}, kJockeyRecord,
                                 {{"IssueDate DelDate", kRawUnlessZeros, kRaw},
                                  {"KisyuName KisyuNameEng", kQuote, kKeep},
                                  {"KisyuNameKana", kKana, kKeep},
                                  {"SexCD", kRaw, kKeep},
                                  {"reserved", kQuote, kQuote},
                                  {"Syotai", kQuote, kBlank},
                                  {"ChokyosiCode", kRawZero, kRawZero},
                                  {"HatuKiJyo?Hatukijyoid", GroupId(5), GroupId(5)},
                                  {"HatuSyori?Hatusyoriid", GroupId(3), GroupId(3)},
                                  {"SaikinJyusyo?SaikinJyusyoid", GroupId(8), GroupId(8)},
                                  {"HatuKiJyo?KettoNum HatuSyori2KettoNum", kRawZero, kRawZero},
                                  {"HatuSyori1KettoNum SaikinJyusyo?KettoNum", kRaw, kRawZero},
                                  {"*Bamei *Hondai *Ryakusyo10 *Ryakusyo6", kQuote, kQuote}},
                                 {"KisyuRyakusyo"}, kNoRidesYet);
  return kTable;
}

const FieldTable& JockeyResultsFields() {
  // The head gives KisyuCode a width of 5 and Num a width of 1; the results block follows.
  static const FieldTable kTable =
      ResultsFields("KISYU_SEISEKI", "KisyuCode", "KisyuCode 5 Num 1 ", "KisyuRyakusyo");
  return kTable;
}

const FieldTable& TrainerFields() {
  // The brackets split the three SaikinJyusyo groups: the ids of the first two are taken raw, that
  // of the third with the Quote conversion. No id matches both lines, so their order is free.
  // ChokyosiRyakusyo is computed and is what MasterNames::Trainer reads.
  static const FieldTable kTable(
      "CHOKYO", {"ChokyosiCode"}, kTrainerRecord,
      {{"ChokyosiName ChokyosiNameEng", kQuote, kKeep},
       {"ChokyosiNameKana", kKana, kKeep},
       {"SexCD", kRaw, kKeep},
       {"Syotai", kQuote, kQuote},
       {"SaikinJyusyo[12]SaikinJyusyoid", GroupId(8), GroupId(8)},
       {"SaikinJyusyo3SaikinJyusyoid", GroupId(8, Rule::Quote), GroupId(8, Rule::Quote)},
       {"*Bamei *Hondai *Ryakusyo10 *Ryakusyo6", kQuote, kQuote}},
      {"ChokyosiRyakusyo"}, kNoRunsYet);
  return kTable;
}

const FieldTable& TrainerResultsFields() {
  // Built like the jockeys' results, under the trainer's code.
  static const FieldTable kTable =
      ResultsFields("CHOKYO_SEISEKI", "ChokyosiCode", "ChokyosiCode 5 Num 1 ", "ChokyosiRyakusyo");
  return kTable;
}

const FieldTable& OwnerFields() {
  // "BanusiName" has no wildcard and so doesn't touch BanusiName_Co, which has kKeep even for
  // inserts. The empty braces stand for the computed columns, of which there are none; without
  // them kNoRunsYet would land in their place.
  static const FieldTable kTable("BANUSI", {"BanusiCode"}, kOwnerRecord,
                                 {{"BanusiName_Co", kKeep, kKeep},
                                  {"BanusiName BanusiNameEng Fukusyoku", kQuote, kQuote},
                                  {"BanusiNameKana", kKanaOrBlank, kKana},
                                  {"H_SetYear", kRawZero, kRaw},
                                  {"*Syokin* *ChakuKaisu?", kZero, kZero}},
                                 {}, kNoRunsYet);
  return kTable;
}

const FieldTable& BreederFields() {
  // Parallel to the owners, except that "?_SetYear" accepts any single character in front, where
  // the owners' table names H_SetYear alone. "ChakuKaisu" has a capital K in both, unlike
  // "Chakukaisu" in the tables of horses and results.
  static const FieldTable kTable("SEISAN", {"BreederCode"}, kBreederRecord,
                                 {{"BreederName_Co", kKeep, kKeep},
                                  {"BreederName BreederNameEng Address", kQuote, kQuote},
                                  {"BreederNameKana", kKanaOrBlank, kKana},
                                  {"?_SetYear", kRawZero, kRaw},
                                  {"*Syokin* *ChakuKaisu?", kZero, kZero}},
                                 {}, kNoRunsYet);
  return kTable;
}

const FieldTable& CourseRecordFields() {
  // KeyCord is both the key and a computed column: the record has no such field, and
  // CourseRecordWriter puts it together.
  static const FieldTable kTable(
      "RECORD", {"KeyCord"}, kCourseRecord,
      {{"Hondai Recumabamei? Recumachokyosiname? Recumakisyuname?", kQuote, kQuote}}, {"KeyCord"});
  return kTable;
}

const FieldTable& MeetingDayFields() {
  // The first group has no line for Ryakusyo3, which therefore stays raw there, while groups 2 and
  // 3 trim it. TokuNum, Nkai and Kyori have rules that differ from group to group, so a wildcard
  // over all three would change what is stored. ScheduleWriter fills KeyCord and RaceOmo.
  static const FieldTable kTable(
      "SCHEDULE", {"KeyCord"}, kScheduleRecord,
      {{"Jyusyo?Hondai Jyusyo?Ryakusyo10 Jyusyo?Ryakusyo6 Jyusyo[23]Ryakusyo3", kTrim, kTrim},
       {"Jyusyo1TokuNum", kBlank, kBlank},
       {"Jyusyo1Nkai Jyusyo1Kyori", kRaw, kBlank},
       {"Jyusyo2TokuNum", kBlank, kRawUnlessZeros},
       {"Jyusyo2Nkai", kRawZero, kBlankUnlessZeros},
       {"Jyusyo2Kyori Jyusyo3TokuNum", kRawUnlessZeros, kBlankUnlessZeros},
       {"Jyusyo3Nkai Jyusyo3Kyori", kRawUnlessZeros, kRawUnlessZeros}},
      {"KeyCord", "RaceOmo"});
  return kTable;
}

const FieldTable& BreedingHorseFields() {
  // The reading is only trimmed here, whereas those of people, owners and breeders are converted
  // with kKana.
  static const FieldTable kTable(
      "HANSYOKU", {"HansyokuNum"}, kBreedingHorseRecord,
      {{"Bamei BameiEng SanchiName", kQuote, kQuote},
       {"BameiKana", kTrim, kTrim},
       {"reserved", kBlankUnlessZeros, kBlankUnlessZeros},
       {"KettoNum ImportYear HansyokuFNum HansyokuMNum", kRawUnlessZeros, kRawUnlessZeros}});
  return kTable;
}

const FieldTable& ProduceFields() {
  // "[FM]*Num" matches names that begin with F or M and end in Num, so the key KettoNum isn't
  // among them.
  static const FieldTable kTable(
      "SANKU", {"KettoNum"}, kProduceRecord,
      {{"SanchiName", kQuote, kQuote}, {"[FM]*Num", kRawUnlessZeros, kBlankUnlessZeros}});
  return kTable;
}

const FieldTable& SpecialRaceFields() {
  // "Hondai" and the other exact names don't reach their counterparts in Eng, which the last line
  // covers.
  static const FieldTable kTable("TOKU_RACE", {"KeyCord"}, kSpecialRaceRecord,
                                 {{"TokuNum", kBlank, kBlank},
                                  {"Hondai Fukudai Kakko Ryakusyo10 Ryakusyo6", kTrim, kTrim},
                                  {"*Eng", kQuote, kQuote}},
                                 {"KeyCord"});
  return kTable;
}

const FieldTable& SpecialEntryFields() {
  // The fields of the race's head become columns of every entry, and Num tells the entries of one
  // race apart.
  static const FieldTable kTable("TOKU", {"KeyCord", "Num"}, kEntryWithRace,
                                 {{"Bamei ChokyosiRyakusyo", kQuote, kQuote}}, {"KeyCord"});
  return kTable;
}

const FieldTable& SlopeTrainingFields() {
  // Without rules, inserts and updates store every column raw. It takes all four key columns to
  // identify a row.
  static const FieldTable kTable("HANRO", {"TresenKubun", "ChokyoDate", "ChokyoTime", "KettoNum"},
                                 kSlopeTrainingRecord, {});
  return kTable;
}
