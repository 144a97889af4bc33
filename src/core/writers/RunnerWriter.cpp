/*
 * Adds to a runner's row what its own record does not tell. Complete works on the values that the
 * field rules have filled, before the row is written; Stored runs after the write and hands
 * results on to the recent runs. A live update takes a short way through place odds and jockey
 * names. Refresh decides beforehand whether the row is written at all, and enters the result
 * itself when it is not.
 */
#include "core/writers/RunnerWriter.h"

#include "core/records/OddsRecords.h"
#include "core/text/FieldText.h"
#include "core/writers/RaceFields.h"

namespace {

/// The places of the columns that need more than their own field.
struct Columns {
  static size_t Of(std::string_view column) { return RunnerFields().IndexOf(column); }

  size_t raceKey = Of("KeyCord");
  size_t horse = Of("KettoNum");
  size_t horseNumber = Of("Umaban");
  size_t trainer = Of("ChokyosiCode");
  size_t trainerName = Of("ChokyosiRyakusyo");
  size_t owner = Of("BanusiCode");
  size_t ownerName = Of("BanusiName");
  size_t breeder = Of("BreederCode");
  size_t breederName = Of("BreederName");
  size_t jockey = Of("KisyuCode");
  size_t jockeyName = Of("KisyuRyakusyo");
  size_t formerJockey = Of("KisyuCodeBefore");
  size_t formerJockeyName = Of("KisyuRyakusyoBefore");
  size_t placeOddsLow = Of("OddsFukuL");
  size_t placeOddsHigh = Of("OddsFukuH");
  size_t placeRank = Of("NinkiFuku");
  size_t forecastKind = Of("DMKubun");
  size_t forecastTime = Of("DMTime");
  size_t forecastRank = Of("DMJyuni");
  size_t forecastMark = Of("YosoMark4");
};

// The columns are looked up by name once, at the first call, and the places are then shared by all
// writers.
const Columns& At() {
  static const Columns kColumns;
  return kColumns;
}

/// Of the ranks 1 to 7.
constexpr std::string_view kForecastMarks[] = {"◎", "○", "▲", "△", "△", "△", "△"};

// Rank 1 gives "◎" and ranks 4 to 7 give "△"; a rank outside the list, such as 0 or 8, gives a
// full-width blank.
std::string_view ForecastMark(long long rank) {
  return rank >= 1 && rank <= static_cast<long long>(std::size(kForecastMarks)) ? kForecastMarks[rank - 1]
                                                                                : "　";
}

}  // namespace

RunnerWriter::RunnerWriter(Database& main, const RaceSpecOptions& options, MasterNames& names,
                           RecentRuns& recentRuns)
    : TableWriter(main, RunnerFields()), mOptions(options), mNames(names), mRecentRuns(recentRuns) {}

void RunnerWriter::Complete(const RecordView& record, Purpose purpose, RowValues& values) {
  // Place odds are completed for every purpose, so this stands before the early return of a live
  // update.
  CompletePlaceOdds(purpose, values);
  if (purpose == Purpose::Live) {
    CompleteLive(values);
    return;
  }
  CompleteOwner(purpose, values);
  CompleteBreeder(purpose, values);
  CompleteForecast(record, purpose, values);
  mNames.CompleteTrainer(values, At().trainer, At().trainerName);
  mNames.CompleteJockey(values, At().jockey, At().jockeyName);
  mNames.CompleteJockey(values, At().formerJockey, At().formerJockeyName);
}

void RunnerWriter::CompleteOwner(Purpose purpose, RowValues& values) {
  if (purpose == Purpose::Insert && values.Text(At().owner) == "0") {
    values.Set(At().ownerName, " ");
  } else {
    // The name is changed in place, without Set: whether it counts as a value stays as its field
    // rule decided.
    std::string& name = values.Buffer(At().ownerName);
    if (name.find("　") != std::string::npos) name = ReplaceAll(name, "　", "");
  }
}

const MasterNames::Breeder* RunnerWriter::BreederOf(std::string_view horse) {
  // A number of ten zeros is not looked up; the callers treat it like a horse without a known
  // breeder.
  return horse == "0000000000" ? nullptr : mNames.BreederOf(horse);
}

void RunnerWriter::CompleteBreeder(Purpose purpose, RowValues& values) {
  const bool isNew = purpose == Purpose::Insert;
  // An update looks up breeders only for horses whose number starts with breederFrom or a later
  // year. With breederFrom at 2015, a number starting with "2014" returns here and one starting
  // with "2015" goes on. New rows are not limited.
  if (!isNew && Val(values.Text(At().horse).substr(0, 4)) < mOptions.breederFrom) return;
  if (const MasterNames::Breeder* breeder = BreederOf(values.Text(At().horse))) {
    values.Set(At().breeder, breeder->code);
    values.Set(At().breederName, breeder->name);
  } else if (isNew) {
    values.Set(At().breeder, "0");
    values.Set(At().breederName, " ");
  }
}

void RunnerWriter::CompletePlaceOdds(Purpose purpose, RowValues& values) {
  const auto number = static_cast<int>(Val(values.Text(At().horseNumber)));
  // Without a horse number there is no entry to pick from the odds, so the three columns stay as
  // the field rules left them.
  if (number == 0) return;
  if (const std::optional<std::string>& entries = mNames.PlaceOdds(values.Text(At().raceKey))) {
    const PlaceOdds odds(RecordView(*entries), number);
    values.Set(At().placeOddsLow, odds.lowest);
    values.Set(At().placeOddsHigh, odds.highest);
    values.Set(At().placeRank, odds.popularity);
  } else if (purpose == Purpose::Insert) {
    // A new row starts with "0" while the race has no odds; other purposes set nothing here.
    for (const size_t column : {At().placeOddsLow, At().placeOddsHigh, At().placeRank})
      values.Set(column, "0");
  }
}

void RunnerWriter::CompleteForecast(const RecordView& record, Purpose purpose, RowValues& values) const {
  if (purpose == Purpose::Insert || mOptions.updatesForecastMark) {
    // The rank is read from the record and not from the values, so the mark does not depend on
    // what the column's rule made of it.
    values.Set(At().forecastMark, ForecastMark(Val(Bytes(record, At().forecastRank))));
  }
  if (purpose == Purpose::Insert && values.Text(At().forecastKind) == "0") {
    // This runs over neighbouring columns and so relies on their order in the field table:
    // whatever stands between DMTime and DMJyuni becomes "0" too.
    for (size_t column = At().forecastTime; column <= At().forecastRank; ++column) values.Set(column, "0");
  }
}

/// On a race day the stored names stay until the jockey changes.
void RunnerWriter::CompleteLive(RowValues& values) {
  if (values.IsSet(At().formerJockey)) {
    mNames.CompleteJockey(values, At().jockey, At().jockeyName);
    mNames.CompleteJockey(values, At().formerJockey, At().formerJockeyName);
  } else {
    // An unset value makes the update keep the stored name, even if the record delivered one.
    values.Unset(At().jockeyName);
    values.Unset(At().formerJockeyName);
  }
}

void RunnerWriter::Stored(const RecordView& record, Purpose purpose, const RowValues& values) {
  // The limit by day holds for new rows only; a row that is updated goes on whatever its day.
  if (purpose == Purpose::Insert && record.Day() < mOptions.recentRunsFrom) return;
  EnterRecentRuns(record, values.Text(At().horse));
}

void RunnerWriter::EnterRecentRuns(const RecordView& record, std::string_view horse) {
  constexpr std::string_view kResults = "567AB";
  // A record counts as a result when its DataKubun is one of these characters: "7" is entered, "2"
  // is not.
  if (!mOptions.entersRecentRuns || kResults.find(record.DataKubun()) == std::string_view::npos) return;
  const MasterNames::Breeder* breeder = BreederOf(horse);
  mRecentRuns.Add(record, breeder ? breeder->code : "");
}

bool RunnerWriter::Refresh(const RecordView& record) {
  if (mOptions.refreshesEntries) return TableWriter::Refresh(record);
  // No values have been filled for this record yet, so the horse is cut from the record itself.
  const std::string_view horse = Bytes(record, At().horse);
  const Rows raceCard =
      Connection().Query("SELECT 1 FROM UMA_RACE WHERE KeyCord = ? AND KettoNum = ? AND DataKubun > '1'",
                         {record.RaceKey(), horse});
  if (!raceCard.Empty()) return TableWriter::Refresh(record);
  // Stored does not run on this path, so the result has to be entered here. False tells that no
  // runner's row was written.
  EnterRecentRuns(record, horse);
  return false;
}
