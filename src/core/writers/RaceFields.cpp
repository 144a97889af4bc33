/*
 * Lists, column by column, how a race or runner record turns into its row. The rules depend on the
 * occasion: a new row has to be filled, so it tends to take zeros or blanks as they come, while
 * many updates hold such fields back to keep what is stored. Race days have a third rule where a
 * line names one. Both tables are built on the first call and shared from then on.
 */
#include "core/writers/RaceFields.h"

#include "core/records/RaceRecord.h"
#include "core/records/RunnerRecord.h"

namespace {

// UnlessZeros bars a field of nothing but zeros. An update that brings no prize money yet thus
// leaves a stored Honsyokin alone, though a new row takes the zeros.
constexpr Rule kBlankUnlessZeros{Rule::Blank, Rule::UnlessZeros};
constexpr Rule kZeroUnlessZeros{Rule::Zero, Rule::UnlessZeros};
constexpr Rule kNumberUnlessZeros{Rule::Number, Rule::UnlessZeros};
constexpr Rule kTrimUnlessZeros{Rule::Trimmed, Rule::UnlessZeros};
constexpr Rule kTrimUnlessBlank{Rule::Trimmed, Rule::UnlessBlank};
// Unlike the rules above, this one also names what is stored when the condition fails: a blank
// instead of nothing.
constexpr Rule kTrimOrBlank{Rule::Trimmed, Rule::UnlessBlank, Rule::StoreBlank};

}  // namespace

// Each line: columns, what a new row stores, what an update stores, what a race-day update stores.

const FieldTable& RaceFields() {
  // The viewer cuts the condition codes to three characters: the blank behind an updated one is harmless.
  static const FieldTable kTable(
      "RACE", {"KeyCord"}, kRaceRecord,
      {
          {"DataKubun MakeDate Corner? Syukaisu? RecordUpKubun", kRaw, kRaw, kRaw},
          {"TokuNum", kRawZero, kBlankUnlessZeros},
          {"Hondai Fukudai Kakko", kQuote, kTrim},
          {"HondaiEng FukudaiEng KakkoEng", kQuote, kQuote},
          {"Ryakusyo* JyokenName", kTrim, kTrim},
          {"Nkai", kNumber, kRawUnlessZeros},
          {"GradeCDBefore", kRawUnlessBlank, kRaw},
          {"JyokenCD?", kRaw, {Rule::RawBlank}},
          {"Kyori KyoriBefore", kRawZero, kRawUnlessZeros},
          {"CourseKubunCD", kRawOrBlank, kRaw},
          {"CourseKubunCDBefore", kRawOrBlank, kRawUnlessBlank},
          {"Honsyokin* Fukasyokin*", kZero, kZeroUnlessZeros},
          {"HassoTime HassoTimeBefore TorokuTosu", kRawZero, kRaw},
          {"SyussoTosu NyusenTosu SyogaiMileTime HaronTime*", kRawZero, kRaw, kRawUnlessZeros},
          {"LapTime*", kRawZero, kBlankUnlessZeros, kRaw},
          // Without a first lap the record has no laps yet: an update keeps the others.
          {"LapTime1", kRawZero, {Rule::Blank, Rule::UnlessZeros, Rule::StoreZero, 24}, kRaw},
          {"LapTime19 LapTime2[0-5]", kRawUnlessZeros, kBlankUnlessZeros},
          {"Jyuni?", kTrim, kTrim, kTrim},
      },
      {"KeyCord"});
  return kTable;
}

// The key is race and horse, not the horse number. So a record with a changed Umaban or Wakuban
// corrects the runner's row instead of adding a second one. The columns in the closing list, such
// as BreederCode and OddsFukuL, have no rule here; their values have to come from elsewhere than
// these lines.
const FieldTable& RunnerFields() {
  static const FieldTable kTable(
      "UMA_RACE", {"KeyCord", "KettoNum"}, kRunnerRecord,
      {
          {"DataKubun MakeDate Wakuban Umaban MinaraiCD MinaraiCDBefore", kRaw, kRaw, kRaw},
          {"IJyoCD Time RecordUpKubun", kRaw, kRaw, kRaw},
          {"Bamei Bamei?", kQuote, kQuote},
          {"ChokyosiCode FutanBefore", kRawZero, kRawZero},
          {"ChokyosiRyakusyo", kRaw, kQuote},
          {"BanusiCode", kRawZero, kRaw},
          {"BanusiName", kQuote, kQuote},
          {"Fukusyoku", kTrimOrBlank, kTrim},
          {"reserved1", kTrimUnlessBlank, kTrim},
          {"reserved2", kTrim, kTrim},
          {"KisyuCode", kRawZero, kRawZero, kRaw},
          {"KisyuCodeBefore", kRawZero, kRawZero, kRawUnlessZeros},
          {"KisyuRyakusyo KisyuRyakusyoBefore", kRaw, kRaw, kRaw},
          {"BaTaijyu", kRaw, kRaw, {Rule::Raw, Rule::UnlessBlank, Rule::Nothing, 2}},
          {"ZogenFugo ZogenSa", kRaw, kRaw, kRaw},
          {"NyusenJyuni KakuteiJyuni Jyuni?c Odds", kNumber, kNumber, kRaw},
          {"DochakuKubun", kRaw, kNumber},
          {"ChakusaCD", kRawOrBlank, kRaw, kRaw},
          {"ChakusaCDP ChakusaCDPP", kRawOrBlank, kRaw},
          {"Ninki", kNumber, kNumberUnlessZeros, kRaw},
          {"Honsyokin Fukasyokin", kZero, kZeroUnlessZeros},
          {"reserved3 reserved4", kTrimUnlessZeros, kTrimUnlessZeros},
          {"HaronTimeL3 TimeDiff", kRawZero, kRawUnlessZeros, kRaw},
          {"HaronTimeL4 KettoNum?", kRawZero, kRawUnlessZeros},
          // Kind "0" is no forecast.
          {"DMKubun", kRaw, {Rule::Raw, Rule::UnlessZeros, Rule::StoreZero, 4}},
          {"DMGosaP DMGosaM DMJyuni", kRaw, kNumber},
      },
      {"KeyCord", "BreederCode", "BreederName", "OddsFukuL", "OddsFukuH", "NinkiFuku", "YosoMark4"});
  return kTable;
}
