#include "builder/import/RecordImport.h"

#include <algorithm>
#include <thread>

#include "core/jobs/LocalTime.h"
#include "core/settings/BuilderSettings.h"

using namespace std::chrono_literals;

namespace {

constexpr int kBarMaximum = 1000;
constexpr auto kDownloadPause = 100ms;
constexpr auto kDownloadPatience = 10min;
constexpr size_t kShownBytes = 38;

}  // namespace

RecordImport::ReadError::ReadError(int result)
    : std::runtime_error("JVLink - JVGetsエラー:" + std::to_string(result)), code(result) {}

RecordImport::RecordImport(const ImportPlace& place, const SpecPlan& plan, ImportKind kind, JobReport& report)
    : mPlan(plan),
      mReport(report),
      mFiles(place.databaseFolder),
      mContext{.files = mFiles, .kind = kind, .today = place.today} {
  OpenFiles(place);
  for (const RecordPlan& record : plan.records) {
    mTargets.push_back({&record, mFiles.Find(record.file) ? record.makeWriter(mContext) : nullptr});
  }
  mFiles.BeforeCommit([this](DatabaseFile file) {
    for (const Target& target : mTargets) {
      if (target.writer && target.plan->file == file) target.writer->Flush();
    }
  });
}

void RecordImport::OpenFiles(const ImportPlace& place) {
  const BuilderSettings settings(place.programFolder);
  for (const RecordPlan& record : mPlan.records) {
    const bool isWanted = (record.file == DatabaseFile::Votes && settings.ImportsVotes()) ||
                          (record.file == DatabaseFile::Trifecta && settings.ImportsTrifectaOdds());
    if (isWanted && !mFiles.Find(record.file)) mFiles.Open(record.file);
  }
}

Outcome RecordImport::ReadAll(JvLink& link, int fileCount) {
  mFileCount = fileCount;
  mReport.Step(0, fileCount);
  std::string_view record;
  std::string fileName;
  auto lastAnswer = std::chrono::steady_clock::now();
  while (true) {
    const int result = link.JVGets(record, fileName);
    if (mReport.CancelAsked()) return Outcome::Cancelled;
    if (result > 0) {
      Take(link, RecordView(record), fileName);
    } else if (result == JvResult::kEnd) {
      mReport.Total(mPlan.bar.end, kBarMaximum);
      mReport.Log(ClockText() + std::string(mPlan.readEndText));
      return Outcome::Done;
    } else if (result == JvResult::kFileEnd) {
      FileDone(fileName, "終了");
      mReport.Total(mPlan.bar.start + mPlan.bar.span * mFilesDone / std::max(mFileCount, 1), kBarMaximum);
    } else if (result == JvResult::kDownloading) {
      if (std::chrono::steady_clock::now() - lastAnswer > kDownloadPatience) throw ReadError(result);
      std::this_thread::sleep_for(kDownloadPause);
      continue;
    } else {
      throw ReadError(result);
    }
    if (result <= 0) lastAnswer = std::chrono::steady_clock::now();
  }
}

void RecordImport::Take(JvLink& link, const RecordView& record, const std::string& fileName) {
  const auto target = std::find_if(mTargets.begin(), mTargets.end(),
                                   [&](const Target& each) { return each.plan->type == record.Type(); });
  if (target == mTargets.end()) {
    if (mPlan.skipsOtherFiles) Skip(link, fileName);
    return;
  }
  if (!target->writer) return Skip(link, fileName);
  if (target->plan->passedOver.find(record.DataKubun()) != std::string_view::npos) return;
  mReport.CurrentRecord(record.Cut(1, kShownBytes));
  mFiles.WriteTo(target->plan->file);
  target->writer->Store(record);
  if (mPlan.endsFile && mPlan.endsFile(record, mContext.today)) Skip(link, fileName);
}

void RecordImport::Skip(JvLink& link, const std::string& fileName) {
  FileDone(fileName, "Skip");
  link.JVSkip();
}

void RecordImport::FileDone(const std::string& fileName, std::string_view how) {
  ++mFilesDone;
  mReport.Step(mFilesDone, mFileCount);
  mReport.Log(ClockText() + "　" + fileName + "　(" + std::to_string(mFilesDone) + "/" +
              std::to_string(mFileCount) + ")　" + std::string(how));
}

void RecordImport::Commit(const std::string& timestamp) {
  if (!timestamp.empty()) {
    mFiles.WriteTo(DatabaseFile::Main);
    const std::string today = DateText(mContext.today);
    const std::string column(mPlan.spec);
    Database& main = mFiles.Main();
    if (main.Execute("UPDATE SETUP_TIME SET MakeDate = ?, " + column + " = ?", {today, timestamp}) == 0) {
      main.Execute("INSERT INTO SETUP_TIME(MakeDate, " + column + ") VALUES(?, ?)", {today, timestamp});
    }
  }
  mFiles.Commit();
  for (const DatabaseFile file : kDatabaseFiles) {
    if (Database* database = mFiles.Find(file)) database->Checkpoint();
  }
}
