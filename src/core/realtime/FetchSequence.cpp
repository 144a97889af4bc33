/*
 * Turns a mode and its keys into a series of service calls, and stores the records of each call
 * before the next begins. Run opens one LiveStore for the whole series; RunSteps then goes through
 * the steps of each key, taking a new link from makeLink each time. Service errors come back
 * inside Fetched and become messages in RunSteps, while database errors are thrown and end in the
 * catch blocks of Run.
 */
#include "core/realtime/FetchSequence.h"

#include <sstream>

#include "core/realtime/LiveStore.h"
#include "core/realtime/RealtimeFetch.h"
#include "core/settings/DatabaseTrouble.h"
#include "core/text/FieldText.h"

namespace {

constexpr size_t kDateLength = 8;

struct Step {
  /// Some data specs come for whole days only.
  enum Key { AsGiven, Day };

  std::string_view dataSpec;
  Key key;
  std::string_view text;
};

constexpr Step kWeights{"0B11", Step::Day, "　馬体重情報を取得中です。"};
constexpr Step kWin{"0B31", Step::AsGiven, "　単勝・複勝のオッズを取得中です。"};
constexpr Step kQuinella{"0B32", Step::AsGiven, "　馬連のオッズを取得中です。"};
constexpr Step kWide{"0B33", Step::AsGiven, "　ワイドのオッズを取得中です。"};
constexpr Step kExacta{"0B34", Step::AsGiven, "　馬単のオッズを取得中です。"};
constexpr Step kTrio{"0B35", Step::AsGiven, "　３連複オッズを取得中です。"};
constexpr Step kTrifecta{"0B36", Step::AsGiven, "　３連単オッズを取得中です。"};
constexpr Step kVotes{"0B20", Step::AsGiven, "　投票数を取得中です。"};
constexpr Step kTimes{"0B13", Step::Day, "　データマイニングのタイム型情報を取得中です。"};
constexpr Step kMatches{"0B17", Step::Day, "　データマイニングの対戦型情報を取得中です。"};
constexpr Step kResults{"0B12", Step::AsGiven, "　レース結果を取得中です。"};
constexpr std::string_view kAnyForecast = "　データマイニング情報を取得中です。";

std::vector<Step> StepsOf(FetchMode mode) {
  switch (mode) {
    case FetchMode::RaceDay:
      return {kWeights, kWin, kQuinella, kWide, kExacta, kTrio, kVotes, kTimes, kMatches, kResults};
    case FetchMode::Odds:
      return {kWin, kQuinella, kWide, kExacta, kTrio, kTrifecta};
    case FetchMode::OddsAndVotes:
      return {kWin, kQuinella, kWide, kExacta, kTrio, kTrifecta, kVotes};
    case FetchMode::Dates:
      break;
  }
  return {kResults, kWeights, {"0B13", Step::Day, kAnyForecast}, {"0B17", Step::Day, kAnyForecast}};
}

// Only `Dates` cuts its keys to eight characters; the other modes pass theirs whole. Empty
// elements are dropped, so "20240106, 20240107," gives two keys.
std::vector<std::string> KeysOf(FetchMode mode, const std::string& list) {
  std::vector<std::string> keys;
  std::istringstream elements(list);
  for (std::string element; std::getline(elements, element, ',');) {
    const std::string_view key = Trim(element);
    if (!key.empty()) keys.emplace_back(mode == FetchMode::Dates ? key.substr(0, kDateLength) : key);
  }
  return keys;
}

constexpr std::pair<int, const char*> kReadErrors[] = {
    {JvResult::kNotReady, "JVInitが行われていません。"},
    {JvResult::kNotOpen, "JVOpenが行われていません。"},
    {JvResult::kFileDamaged, "ダウンロード中にエラーが発生しました。"},
    {JvResult::kFileMissing, "ファイルがありません。"},
};

// A refused opening shows its error code, because RunSteps ends there. Read errors get their text
// from kReadErrors, and whatever is not listed falls back to the error's own words.
std::string MessageOf(const JvError& error) {
  const std::string advice = error.advice.empty() ? "" : "\n" + error.advice;
  if (error.call == "JVRTOpen") {
    return FetchSequence::kNoConnection + ("\nJV-Linkのエラーコード: " + std::to_string(error.code)) + advice;
  }
  for (const auto& [code, text] : kReadErrors) {
    if (error.call == "JVGets" && error.code == code) return text + advice;
  }
  return error.what();
}

Outcome RunSteps(const FetchSequence& sequence, LiveStore& store, JobReport& report) {
  Outcome outcome = Outcome::Done;
  for (const std::string& key : KeysOf(sequence.mode, sequence.key)) {
    for (const Step& step : StepsOf(sequence.mode)) {
      // Without a trifecta file the step is left out before it is logged, so nothing is fetched
      // that could not be stored.
      if (step.dataSpec == kTrifecta.dataSpec && !store.Writes(DatabaseFile::Trifecta)) continue;
      report.Log(step.text);
      const Fetched fetched = RealtimeFetch(sequence.makeLink(), step.dataSpec,
                                            step.key == Step::Day ? key.substr(0, kDateLength) : key, report);
      // A cancelled fetch carries no records, so there is nothing of this step to store.
      if (fetched.outcome == Outcome::Cancelled) return Outcome::Cancelled;
      // A result is made of many records: with one of them damaged, a race would show half of its finish.
      const bool isTorn = step.dataSpec == kResults.dataSpec && fetched.error &&
                          fetched.error->code == JvResult::kFileDamaged;
      if (!isTorn) store.Store(fetched.records);
      // Records that came before an error are already stored at this point, unless they are torn
      // results.
      if (!fetched.error) continue;
      report.Message(MessageOf(*fetched.error));
      outcome = Outcome::Failed;
      // Only a failed read lets the next step run. Any other error ends the remaining steps and
      // keys as well, and one failure is enough to make the whole outcome Failed.
      if (fetched.error->call != "JVGets") return outcome;
    }
  }
  return outcome;
}

}  // namespace

Outcome FetchSequence::Run(JobReport& report) const {
  std::string reason;
  try {
    LiveStore store(databaseFolder, BuilderSettings(programFolder), LiveStore::Entries::Refresh);
    // Set before the first write, so that a user can cancel while another program holds the
    // database.
    store.WaitUnless([&report] { return report.CancelAsked(); });
    return RunSteps(*this, store, report);
  } catch (const SQLite::Exception& error) {
    // A cancel ends the wait for another program's writing with an error.
    if (report.CancelAsked()) return Outcome::Cancelled;
    reason = ReasonText(error);
  } catch (const std::exception& error) {
    reason = error.what();
  }
  // The text of DatabaseTrouble comes first if it finds a cause; otherwise the message shows the
  // caught reason and the folder.
  report.Message(
      "速報データを保存できませんでした。\n" +
      DatabaseTrouble(databaseFolder, programFolder).value_or(reason + "\n" + databaseFolder.string()));
  return Outcome::Failed;
}
