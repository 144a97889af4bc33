/*
 * Translates race-day records into UPDATE statements on the tables RACE and UMA_RACE. Each Change
 * function cuts its fields out through Fields, which also converts them to UTF-8, and passes
 * column and text pairs on. Runner changes go through UpdateRunner, which checks the horse's
 * number, while forecasts first pass UpdateRanked, which works out their ranks. All of them end in
 * Update, whose count of changed rows tells whether the race or runner is stored.
 */
#include "core/realtime/RaceDayChanges.h"

#include <algorithm>

#include "core/records/OddsRecords.h"
#include "core/records/RaceDayRecords.h"
#include "core/text/FieldText.h"

namespace {

struct Value {
  std::string_view column;
  std::string text;
};
using Values = std::vector<Value>;

/// The fields of one record by their names.
class Fields {
public:
  // Keeps a reference to the record, which must therefore outlive this object.
  Fields(const RecordType& type, const RecordView& record) : mLayout(type), mRecord(record) {}

  std::string operator[](const std::string& name) const {
    return Utf8FromCp932(mRecord.Cut(mLayout.Find(name)));
  }
  /// Of a horse's block.
  std::string operator()(const char* name, int horse) const { return (*this)[name + std::to_string(horse)]; }

private:
  Layout mLayout;
  const RecordView& mRecord;
};

// Gives numbers the form in which the columns hold them: 7 becomes "07" and 12 stays "12".
std::string TwoDigits(int number) {
  return (number < 10 ? "0" : "") + std::to_string(number);
}

/// `where` names the rows with "?" for the keys.
bool Update(Database& main, const std::string& table, const Values& values, const std::string& where,
            std::initializer_list<std::string_view> keys) {
  // Needs at least one value. Two values give "UPDATE RACE SET SibaBabaCD=?,DirtBabaCD=? WHERE
  // ...", where the last comma has been overwritten by the blank before WHERE. Column names are
  // put in as they are, so they must come from the code and not from a record.
  std::string sql = "UPDATE " + table + " SET ";
  for (const Value& value : values) sql += std::string(value.column) + "=?,";
  sql.back() = ' ';
  SQLite::Statement& update = main.Prepared(sql + "WHERE " + where);
  int parameter = 0;
  // The texts are bound without a copy and have to live until exec is done, which the caller's
  // `values` ensure. The keys are bound as copies, because their strings are temporary. Parameters
  // count on from the values to the keys, in the order of the question marks.
  for (const Value& value : values) update.bindNoCopy(++parameter, value.text);
  for (const std::string_view key : keys) update.bind(++parameter, std::string(key));
  const int changed = update.exec();
  // SQLite accepts no new bindings on a statement that has run until it is reset.
  update.reset();
  // SQLite also counts a matching row whose values stay the same, so false means that no row
  // matched.
  return changed > 0;
}

/// A horse without a number is none.
bool UpdateRunner(Database& main, const std::string& raceKey, long long horse, const Values& values) {
  // The check comes before the cast to int, and it also turns away a number read as 0.
  if (horse < 1 || horse > kHorsesInRace) return false;
  return Update(main, "UMA_RACE", values, "KeyCord=? AND Umaban=?",
                {raceKey, TwoDigits(static_cast<int>(horse))});
}

struct Forecast {
  long long horse;
  std::string rankedBy;
  Values values;
};

/// Horses level with each other rank by their numbers.
bool UpdateRanked(Database& main, const std::string& raceKey, std::vector<Forecast> forecasts,
                  std::string_view rankColumn, bool highestFirst) {
  // Blocks without a horse must go before the ranks are counted, or they would use some up.
  std::erase_if(forecasts, [](const Forecast& forecast) { return forecast.horse < 1; });
  // The ranking values are compared as text, which orders digits like numbers only while all have
  // the same width. With lowest first, horse 3 at "11034" and horses 5 and 2 at "11102" rank 3, 2,
  // 5 and get "01", "02" and "03".
  std::ranges::sort(forecasts, [&](const Forecast& a, const Forecast& b) {
    if (a.rankedBy == b.rankedBy) return a.horse < b.horse;
    return highestFirst ? a.rankedBy > b.rankedBy : a.rankedBy < b.rankedBy;
  });
  bool isKnown = false;
  int rank = 0;
  for (Forecast& forecast : forecasts) {
    forecast.values.push_back({rankColumn, TwoDigits(++rank)});
    // The operator |= has no short circuit, so the remaining runners are updated after one has
    // been found. A horse that is not stored still uses up its rank.
    isKnown |= UpdateRunner(main, raceKey, forecast.horse, forecast.values);
  }
  return isKnown;
}

}  // namespace

bool ChangeWeights(Database& main, MasterNames&, const RecordView& record) {
  const Fields fields(kWeightsRecord, record);
  bool isKnown = false;
  for (int horse = 1; horse <= kHorsesInRace; ++horse) {
    // The number of the block serves as the horse's number; for the forecasts it is read from the
    // block instead.
    isKnown |= UpdateRunner(main, record.RaceKey(), horse,
                            {{"BaTaijyu", fields("BaTaijyu", horse)},
                             {"ZogenFugo", fields("ZogenFugo", horse)},
                             {"ZogenSa", fields("ZogenSa", horse)}});
  }
  return isKnown;
}

bool ChangeTimeForecasts(Database& main, MasterNames&, const RecordView& record) {
  constexpr std::string_view kNoTime = "99999";
  const Fields fields(kTimeForecastRecord, record);
  std::vector<Forecast> forecasts;
  for (int block = 1; block <= kHorsesInRace; ++block) {
    std::string time = fields("DMTime", block);
    // A blank would sort before any digit and take the first rank, so a missing time becomes the
    // highest one. It is stored in that form too.
    if (Trim(time).empty()) time = kNoTime;
    forecasts.push_back({Val(fields("Umaban", block)),
                         time,
                         {{"DMKubun", fields["DataKubun"]},
                          {"DMTime", time},
                          {"DMGosaP", fields("DMGosaP", block)},
                          {"DMGosaM", fields("DMGosaM", block)}}});
  }
  return UpdateRanked(main, record.RaceKey(), std::move(forecasts), "DMJyuni", false);
}

bool ChangeMatchForecasts(Database& main, MasterNames&, const RecordView& record) {
  const Fields fields(kMatchForecastRecord, record);
  std::vector<Forecast> forecasts;
  for (int block = 1; block <= kHorsesInRace; ++block) {
    const std::string score = fields("TMScore", block);
    forecasts.push_back({Val(fields("Umaban", block)), score, {{"TMScore", score}}});
  }
  // The highest score ranks first, so a blank one falls to the end without a substitute, as a
  // space sorts before the digits.
  return UpdateRanked(main, record.RaceKey(), std::move(forecasts), "TMJyuni", true);
}

bool ChangeRunnerOdds(Database& main, MasterNames&, const RecordView& record) {
  const Fields fields(kWinOddsRecord, record);
  // The win and place entries are cut out once for the whole race, and each horse finds its own in
  // them by number.
  const std::string winEntries = fields["TanData"];
  const std::string placeEntries = fields["FukuData"];
  bool isKnown = false;
  for (int horse = 1; horse <= kHorsesInRace; ++horse) {
    const WinOdds win(RecordView(winEntries), horse);
    const PlaceOdds place(RecordView(placeEntries), horse);
    isKnown |= UpdateRunner(main, record.RaceKey(), horse,
                            {{"Odds", std::string(win.odds)},
                             {"Ninki", std::string(win.popularity)},
                             {"OddsFukuL", std::string(place.lowest)},
                             {"OddsFukuH", std::string(place.highest)},
                             {"NinkiFuku", std::string(place.popularity)}});
  }
  return isKnown;
}

bool ChangeWeather(Database& main, MasterNames&, const RecordView& record) {
  const Fields fields(kWeatherRecord, record);
  const Value weather{"TenkoCD", fields["AtoTenkoCD"]};
  const Value turf{"SibaBabaCD", fields["AtoSibaBabaCD"]};
  const Value dirt{"DirtBabaCD", fields["AtoDirtBabaCD"]};
  Values values;
  // Case 1 changes weather and ground, 2 the weather alone and 3 the ground alone. Columns that
  // the notice is not about stay out of the statement, so their stored values are kept.
  switch (Val(fields["HenkoID"])) {
    case 1:
      values = {weather, turf, dirt};
      break;
    case 2:
      values = {weather};
      break;
    case 3:
      values = {turf, dirt};
      break;
    default:
      return false;
  }
  // Races that were run before keep the weather that they had.
  const std::string course = fields["Year"] + fields["MonthDay"] + fields["JyoCD"];
  // The key range takes in the day's races at one racecourse. Month, day and start time are joined
  // to compare with the time of the notice: for "01061030" a race at 0955 gives "01060955" and
  // stays as it is, while one at 1110 is updated. A race whose start time is missing or zero is
  // updated as well.
  return Update(main, "RACE", values,
                "KeyCord>=? AND KeyCord<? AND "
                "(coalesce(CAST(HassoTime AS INTEGER),0)=0 OR MonthDay||HassoTime>=?)",
                {course, course + "~", fields["HappyoTime"]});
}

bool ChangeScratched(Database& main, MasterNames&, const RecordView& record) {
  const Fields fields(kScratchRecord, record);
  // Runners have a code of their own for a horse that is only excluded at the start: 2.
  const std::string kind = fields["DataKubun"];
  // Kind "2" is stored as "3"; other kinds are stored unchanged.
  return UpdateRunner(main, record.RaceKey(), Val(fields["Umaban"]),
                      {{"MakeDate", fields["MakeDate"]}, {"IJyoCD", kind == "2" ? "3" : kind}});
}

bool ChangeJockey(Database& main, MasterNames& names, const RecordView& record) {
  const Fields fields(kJockeyChangeRecord, record);
  const auto shortName = [&](const std::string& which) {
    // The name found by the jockey's code is preferred; the trimmed name in the record serves only
    // when there is none.
    return names.Jockey(fields[which + "KisyuCode"]).value_or(std::string(Trim(fields[which + "KisyuName"])));
  };
  return UpdateRunner(main, record.RaceKey(), Val(fields["Umaban"]),
                      {{"MakeDate", fields["MakeDate"]},
                       {"KisyuCode", fields["AtoKisyuCode"]},
                       {"KisyuCodeBefore", fields["MaeKisyuCode"]},
                       {"KisyuRyakusyo", shortName("Ato")},
                       {"KisyuRyakusyoBefore", shortName("Mae")},
                       {"MinaraiCD", fields["AtoMinaraiCD"]},
                       {"MinaraiCDBefore", fields["MaeMinaraiCD"]},
                       {"Futan", fields["AtoFutan"]},
                       {"FutanBefore", fields["MaeFutan"]}});
}

// ChangeWeather compares with HassoTime, so a moved start also decides which later notices reach
// the race.
bool ChangeStartTime(Database& main, MasterNames&, const RecordView& record) {
  const Fields fields(kStartTimeRecord, record);
  return Update(main, "RACE",
                {{"MakeDate", fields["MakeDate"]},
                 {"HassoTime", fields["AtoHassoTime"]},
                 {"HassoTimeBefore", fields["MaeHassoTime"]}},
                "KeyCord=?", {record.RaceKey()});
}
