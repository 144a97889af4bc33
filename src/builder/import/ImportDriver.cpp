/*
 * Runs a whole import over all specs and reports how it went. Run first reads the bookkeeping row
 * and works out every from-time, so that a bad setting stops it before any record is read.
 * RunSpecs then gives each spec to a BatchImport, after which the indexes are made and the closing
 * lines logged. The settings and the database both remember how far each spec has come, and a
 * normal import weighs one against the other.
 */
#include "builder/import/ImportDriver.h"

#include <algorithm>

#include "builder/import/BatchImport.h"
#include "core/database/Schema.h"
#include "core/jobs/IndexJob.h"
#include "core/jobs/JikanHyoji.h"
#include "core/jobs/LocalTime.h"
#include "core/settings/DatabaseTrouble.h"

namespace {

// Length of yyyymmddhhmmss.
constexpr size_t kStampLength = 14;
constexpr std::string_view kFirstStamp = "20000101000000";
// Completes a four-digit year to a whole stamp at the start of January 1.
constexpr std::string_view kNewYear = "0101000000";
constexpr std::string_view kSchedule = "YSCH";
/// So many misnamed files are told by name.
constexpr size_t kMostNamesTold = 3;

}  // namespace

ImportDriver::ImportDriver(const ImportContext& context, JobReport& report)
    : mContext(context), mReport(report), mSettings(context.programFolder) {}

Outcome ImportDriver::Run(ImportKind kind) {
  mReport.Total(0, kWholeBar);
  mReport.Step(0, kWholeBar);
  JikanHyoji(mReport, "開始時間 ");
  const std::optional<Rows> bookkeeping = Bookkeeping();
  if (!bookkeeping) return Outcome::Failed;
  // The settings may have outlived the database that they tell of.
  if (bookkeeping->Empty() && mSettings.IsSetUp()) mSettings.SetSetUp(std::nullopt);
  const std::optional<std::vector<std::string>> fromTimes = FromTimes(kind, *bookkeeping);
  if (!fromTimes) return Outcome::Failed;

  std::vector<std::string> missed;
  Outcome outcome = RunSpecs(kind, *fromTimes, missed);
  IndexJob indexes(mContext.databaseFolder, mReport);
  if (outcome != Outcome::Done) {
    // The indexes are made even after a failure or a cancelled run, as some specs may have been
    // committed. The result is ignored, so that the outcome stays what it was.
    indexes.CreateEssential();
  } else if (kind == ImportKind::Normal) {
    outcome = indexes.EnsureEssential();
  } else {
    // The outcome of the index job replaces that of the specs, so a setup whose indexes fail isn't
    // marked as set up below.
    outcome = indexes.CreateAll();
  }

  if (outcome == Outcome::Done && kind == ImportKind::Setup) mSettings.SetSetUp(mContext.today);
  TellEnd(outcome);
  TellMisnamedFiles();
  // Kept back until here so that these lines stand at the end of the log, not among those of the
  // later specs.
  for (const std::string& line : missed) mReport.Log(line, LogStyle::Alarm);
  if (kind == ImportKind::Normal && mSettings.IsSetupUnfinished()) {
    mReport.Log(
        "セットアップが完了していないため、データが欠けています。SetupData の取込みをやり直してください。",
        LogStyle::Alarm);
  }
  JikanHyoji(mReport, "終了時間 ");
  return outcome;
}

void ImportDriver::TellEnd(Outcome outcome) {
  if (outcome == Outcome::Done) {
    // Only success fills the bars; otherwise they stay where the import stopped.
    mReport.Total(kWholeBar, kWholeBar);
    mReport.Step(kWholeBar, kWholeBar);
    mReport.CurrentRecord("");
    mReport.Log("データの取込みは正常に終了しました。", LogStyle::Success);
  } else {
    mReport.Log(outcome == Outcome::Cancelled ? "データの取込みは強制終了されました。"
                                              : "データの取込みは失敗しました。",
                LogStyle::Alarm);
  }
}

void ImportDriver::TellMisnamedFiles() {
  const std::unique_ptr<JvLink> link = mContext.makeLink();
  size_t count = 0;
  std::string names;
  for (const SpecPlan& plan : SpecPlans()) {
    for (const std::string& name : link->MisnamedFiles(plan.spec)) {
      // The count goes on past the names: with five such files three are named, followed by the
      // word for "and others".
      if (++count <= kMostNamesTold) names += (count > 1 ? "、" : "") + std::string(plan.spec) + "/" + name;
    }
  }
  if (count == 0) return;
  mReport.Log("名前が正しくないファイル " + std::to_string(count) + "件を取り込んでいません：" + names +
                  (count > kMostNamesTold ? " ほか" : ""),
              LogStyle::Alarm);
  mReport.Log(
      "名前は日時 yyyymmddhhmmss で始め、小文字の .jvd で終えてください。"
      "名前を直したファイルには SetupData の取込みが必要です。",
      LogStyle::Alarm);
}

Outcome ImportDriver::RunSpecs(ImportKind kind, const std::vector<std::string>& fromTimes,
                               std::vector<std::string>& missed) {
  std::vector<std::string> failures;
  size_t scrolledAway = 0;  // of the failures, behind the lines of a later spec
  bool foundFiles = false;
  for (size_t i = 0; i < fromTimes.size(); ++i) {
    // The from-times were made in the order of the plans, so the same index fits both.
    const SpecPlan& plan = SpecPlans()[i];
    BatchImport import(mContext, plan, kind, mReport);
    const Outcome ended = import.Run(fromTimes[i]);
    if (ended == Outcome::Cancelled) return ended;
    if (ended == Outcome::Done) {
      // Noted with the first spec that succeeds, not at the start: a setup that finds no files
      // leaves the settings as they were.
      if (kind == ImportKind::Setup && !foundFiles) mSettings.SetupHasBegun();
      foundFiles = true;
      // Only failures followed by a later success are logged again. If the first spec fails, the
      // second succeeds and the third fails, the first one's line is repeated and the third's is
      // not.
      scrolledAway = failures.size();
    } else if (ended == Outcome::Failed) {
      // Without the schedule the rest has nothing to stand on, and a setup counts as broken off; every other
      // spec may still bring what is new.
      if (plan.spec == kSchedule) return kind == ImportKind::Setup ? Outcome::Cancelled : Outcome::Failed;
      failures.push_back(import.Failure());
    } else if (kind == ImportKind::Setup && !plan.missedText.empty()) {
      const std::filesystem::path folder = mContext.makeLink()->Folder() / plan.spec;
      missed.push_back(std::string(plan.missedText) + "フォルダ " + folder.string() + " に、" + fromTimes[i] +
                       " より後のファイルがありません。");
    }
  }
  for (size_t i = 0; i < scrolledAway; ++i) mReport.Log(failures[i], LogStyle::Alarm);
  // One failed spec makes the whole import fail, though what the others committed stays.
  if (!failures.empty()) return Outcome::Failed;
  // A normal import without new files is up to date; a setup without any file has nothing to build
  // on and fails.
  if (foundFiles || kind == ImportKind::Normal) return Outcome::Done;
  mReport.Log(ClockText() + "　" + mContext.makeLink()->Folder().string() +
                  " に取り込むファイルがありません。その中のフォルダ RACE、DIFF などに、" +
                  fromTimes.front() + " より後の日時で始まる名前の .jvd ファイルを置いてください。",
              LogStyle::Alarm);
  return Outcome::Failed;
}

std::optional<Rows> ImportDriver::Bookkeeping() {
  if (const auto trouble = DatabaseTrouble(mContext.databaseFolder, mContext.programFolder)) {
    mReport.Message(*trouble);
    return std::nullopt;
  }
  const std::filesystem::path main = mContext.databaseFolder / FileName(DatabaseFile::Main);
  try {
    // The connection is a temporary that closes with this statement, before the specs open the
    // file for writing.
    return Database(main, Access::Read).Query("SELECT * FROM SETUP_TIME");
  } catch (const SQLite::Exception& error) {
    mReport.Message(main.string() + "に接続できませんでした。\n" + ReasonText(error));
    return std::nullopt;
  }
}

std::optional<std::vector<std::string>> ImportDriver::FromTimes(ImportKind kind, const Rows& bookkeeping) {
  std::vector<std::string> times;
  for (const SpecPlan& plan : SpecPlans()) {
    const auto time = kind == ImportKind::Setup ? SetupFrom(plan) : NormalFrom(plan, bookkeeping);
    // One bad stamp voids the whole list, so no spec is imported with the others left out.
    if (!time) return std::nullopt;
    times.push_back(*time);
  }
  return times;
}

std::string ImportDriver::SetupFrom(const SpecPlan& plan) {
  return plan.isSetUpFromTheBeginning ? std::string(kFirstStamp) : Corrected("SetupTime", "SetupTime");
}

std::optional<std::string> ImportDriver::NormalFrom(const SpecPlan& plan, const Rows& bookkeeping) {
  const Profile& settings = mSettings.File();
  // Only the schedule's stamp is repaired here; for any other spec a wrong length stops the import
  // with a message.
  const std::string stamp =
      plan.spec == kSchedule ? Corrected("TimeStamp", plan.spec) : settings.Read("TimeStamp", plan.spec);
  if (stamp.size() != kStampLength) {
    mReport.Message(settings.File().filename().string() + " の " + std::string(plan.spec) +
                    " 桁数が不良です。");
    return std::nullopt;
  }
  // A database that was restored from a copy is older than the settings; it knows best what it holds.
  const std::string stored = bookkeeping.Empty() ? "" : bookkeeping[0].Text(plan.spec);
  // Stamps of equal length compare as text in order of time. With 20240310120000 in the settings
  // and 20240201090000 in the database, the import starts from February, and records may be read
  // twice rather than missed.
  if (IsTimestamp(stored)) return std::min(stamp, stored);
  // No stamp after a whole setup: nothing of this spec has come since the time at which that began.
  return mSettings.IsSetUp() ? std::min(stamp, SetupFrom(plan)) : stamp;
}

std::string ImportDriver::Corrected(std::string_view section, std::string_view key) {
  const std::string stamp = mSettings.File().Read(section, key);
  const std::string year = stamp.substr(0, 4);
  const std::string thisYear = DateText(mContext.today).substr(0, 4);
  std::string corrected = stamp;
  // Years compare as text, and an empty stamp also ends up here. In 2024, a stamp of 2031 becomes
  // 20240101000000, and the cut-off 202305 becomes 20230101000000.
  if (year < "2000") {
    corrected = kFirstStamp;
  } else if (year > thisYear) {
    corrected = thisYear + std::string(kNewYear);
  } else if (stamp.size() != kStampLength) {
    corrected = year + std::string(kNewYear);
  }
  if (corrected != stamp) mSettings.File().Write(section, key, corrected);
  return corrected;
}
