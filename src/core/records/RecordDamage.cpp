/*
 * Decides from the first two bytes of a record which checks apply. A stored type is held against
 * its frame: the exact length, then the meeting day, racecourse and race number where its head has
 * them. For a type that isn't stored, there is only the list of known names, a comparison with the
 * stored types for a misspelt name, and a search for a stray line end. The first damage found is
 * the one reported.
 */
#include "core/records/RecordDamage.h"

#include <algorithm>

#include "core/records/CourseRecord.h"
#include "core/records/HorseRecord.h"
#include "core/records/OddsRecords.h"
#include "core/records/OwnerRecords.h"
#include "core/records/PayoutRecord.h"
#include "core/records/PedigreeRecords.h"
#include "core/records/PersonRecords.h"
#include "core/records/RaceDayRecords.h"
#include "core/records/RaceRecord.h"
#include "core/records/RunnerRecord.h"
#include "core/records/ScheduleRecord.h"
#include "core/records/SlopeTrainingRecord.h"
#include "core/records/SpecialRaceRecord.h"
#include "core/records/VoteRecords.h"

namespace {

// What a sound record of a stored type must look like, derived from its layout at compile time.
// The flags compare the text of the head, so a head in another spelling would skip the key checks
// even with the same widths. `kWeatherRecord` has a day but no race; `kHorseRecord` has neither.
struct Frame {
  constexpr Frame(const RecordType& type)
      : name(type.name),
        length(static_cast<size_t>(type.Length())),
        hasRace(type.head == kRaceHead),
        hasDay(type.head.starts_with(RANIKA_RECORD_START "Year 4 MonthDay 4 JyoCD 2 ")) {}

  std::string_view name;
  size_t length;
  bool hasRace;
  bool hasDay;  ///< at a racecourse; a race has one, too
};

/// The most frequent ones first.
constexpr Frame kStoredTypes[] = {kRunnerRecord,        kSlopeTrainingRecord,
                                  kHorseRecord,         kProduceRecord,
                                  kBreedingHorseRecord, kRaceRecord,
                                  kPayoutRecord,        kWinOddsRecord,
                                  kQuinellaOddsRecord,  kQuinellaPlaceOddsRecord,
                                  kExactaOddsRecord,    kTrioOddsRecord,
                                  kTrifectaOddsRecord,  kVotesRecord,
                                  kTrifectaVotesRecord, kJockeyRecord,
                                  kTrainerRecord,       kOwnerRecord,
                                  kBreederRecord,       kCourseRecord,
                                  kScheduleRecord,      kSpecialRaceRecord,
                                  kWeightsRecord,       kTimeForecastRecord,
                                  kMatchForecastRecord, kWeatherRecord,
                                  kScratchRecord,       kJockeyChangeRecord,
                                  kStartTimeRecord};

/// The service has these too. Nothing is stored of them, and their layouts are not known here.
constexpr std::string_view kOtherTypes[] = {"BT", "CC", "CK", "CS", "HS", "HY", "JG", "WC", "WF"};

// Works on plain char values, because `std::isdigit` is undefined for the negative ones that bytes
// of double-byte text can have.
bool IsDigit(char c) {
  return c >= '0' && c <= '9';
}

/// Foreign racecourses have letters in their code: "A4".
bool IsDayAtCourse(std::string_view key) {
  const auto isCode = [](char c) { return IsDigit(c) || (c >= 'A' && c <= 'Z'); };
  // The key is yyyymmdd and the two characters of the racecourse, as in "2024060105". Month and
  // day are compared as text, which orders them like numbers only because the first eight
  // characters are known to be digits by then.
  return std::ranges::all_of(key.substr(0, 8), IsDigit) && (key.starts_with("19") || key.starts_with("20")) &&
         key.substr(4, 2) <= "12" && key.substr(6, 2) <= "31" && std::ranges::all_of(key.substr(8), isCode);
}

std::optional<std::string> DamageOfStored(const RecordView& record, const Frame& frame) {
  // This has to come before the key check: a record cut short could give a key of fewer than eight
  // characters, on which `substr(8)` throws. The view has dropped the line end, so the size
  // compares directly with the layout's length.
  if (record.Bytes().size() != frame.length) {
    return "レコード " + std::string(frame.name) +
           (record.Bytes().size() < frame.length ? " が途中で切れています。（" : " が長すぎます。（") +
           std::to_string(record.Bytes().size()) + "バイト）";
  }
  if ((frame.hasDay && !IsDayAtCourse(record.MeetingKey())) ||
      (frame.hasRace && !std::ranges::all_of(record.RaceNum(), IsDigit))) {
    return "レコード " + std::string(frame.name) + " の開催日・競馬場・レース番号が正しくありません。";
  }
  return std::nullopt;
}

std::optional<std::string> DamageOfOther(const RecordView& record) {
  const std::string_view type = record.Type();
  // One wrong letter makes "HS" of "HR"; the length still tells what it was.
  const auto isMisspelt = [&](const Frame& frame) {
    // The order matters: a record as long as a frame surely has two bytes of type to index, while
    // one of a single byte has not. A record "HS" of 717 bytes shares the H and the length with
    // "HR" and is reported.
    return record.Bytes().size() == frame.length && (type[0] == frame.name[0] || type[1] == frame.name[1]);
  };
  if (std::ranges::count(kOtherTypes, type) == 0 || std::ranges::any_of(kStoredTypes, isMisspelt)) {
    return "レコード種別が正しくありません。";
  }
  // Half a line end: the next record hangs on behind it.
  if (record.Bytes().find_first_of("\r\n") != std::string_view::npos) return "行末が壊れています。";
  return std::nullopt;
}

}  // namespace

std::optional<std::string> RecordDamage(const RecordView& record) {
  // A line of nothing but CR LF ends up here as well, since the view drops it.
  if (record.Bytes().empty()) return "空の行です。";
  const auto frame = std::ranges::find(kStoredTypes, record.Type(), &Frame::name);
  return frame == std::end(kStoredTypes) ? DamageOfOther(record) : DamageOfStored(record, *frame);
}
