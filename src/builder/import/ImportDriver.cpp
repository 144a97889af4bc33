#include "builder/import/ImportDriver.h"

#include "builder/import/BatchImport.h"
#include "core/database/Schema.h"
#include "core/jobs/IndexJob.h"
#include "core/jobs/JikanHyoji.h"
#include "core/jobs/LocalTime.h"

namespace {

constexpr int kBarMaximum = 1000;
constexpr size_t kStampLength = 14;
constexpr std::string_view kFirstStamp = "20000101000000";
constexpr std::string_view kNewYear = "0101000000";

/// Masters and pedigrees are always set up from the beginning: horses of today descend from those of then.
bool IsSetUpFromTheBeginning(const SpecPlan& plan) {
  return plan.spec == "DIFF" || plan.spec == "BLOD";
}

}  // namespace

ImportDriver::ImportDriver(const ImportPlace& place, JobReport& report)
    : mPlace(place), mReport(report), mSettings(place.programFolder) {}

Outcome ImportDriver::Run(ImportKind kind) {
  mReport.Total(0, kBarMaximum);
  mReport.Step(0, kBarMaximum);
  JikanHyoji(mReport, "開始時間 ");
  const std::filesystem::path main = mPlace.databaseFolder / FileName(DatabaseFile::Main);
  if (!std::filesystem::exists(main)) {
    mReport.Message(main.string() + "に接続できませんでした。");
    return Outcome::Failed;
  }
  const std::optional<std::vector<std::string>> fromTimes = FromTimes(kind);
  if (!fromTimes) return Outcome::Failed;

  const Outcome outcome = RunSpecs(kind, *fromTimes);
  if (outcome == Outcome::Done) {
    mReport.Total(kBarMaximum, kBarMaximum);
    mReport.Step(kBarMaximum, kBarMaximum);
    mReport.CurrentRecord("");
    mReport.Log("データの取込みは正常に終了しました。", LogStyle::Success);
  } else {
    mReport.Log(mStopped ? "データの取込みは強制終了されました。" : "データの取込みは失敗しました。",
                LogStyle::Alarm);
  }
  JikanHyoji(mReport, "終了時間 ");
  return outcome;
}

Outcome ImportDriver::RunSpecs(ImportKind kind, const std::vector<std::string>& fromTimes) {
  Outcome outcome = Outcome::Done;
  for (size_t i = 0; i < fromTimes.size(); ++i) {
    const Outcome ended = BatchImport(mPlace, SpecPlans()[i], kind, mReport).Run(fromTimes[i]);
    if (ended == Outcome::Cancelled || ended == Outcome::Failed) outcome = ended;
    // Without the schedule the rest has nothing to stand on; every other spec may still bring what is new.
    const bool lacksSchedule = ended == Outcome::Failed && i == 0;
    mStopped = ended == Outcome::Cancelled || (lacksSchedule && kind == ImportKind::Setup);
    if (mStopped || lacksSchedule) break;
  }

  IndexJob indexes(mPlace.databaseFolder, mReport);
  if (outcome != Outcome::Done) {
    indexes.CreateEssential();
    return outcome;
  }
  if (kind == ImportKind::Normal) return indexes.EnsureEssential();
  outcome = indexes.CreateAll();
  if (outcome == Outcome::Done) mSettings.File().Write("TimeStamp", "MakeDate", DateText(mPlace.today));
  return outcome;
}

std::optional<std::vector<std::string>> ImportDriver::FromTimes(ImportKind kind) {
  std::vector<std::string> times;
  const std::string setupTime = kind == ImportKind::Setup ? Corrected("SetupTime", "SetupTime") : "";
  for (const SpecPlan& plan : SpecPlans()) {
    if (kind == ImportKind::Setup) {
      times.emplace_back(IsSetUpFromTheBeginning(plan) ? kFirstStamp : setupTime);
    } else if (plan.spec == "YSCH") {
      times.push_back(Corrected("TimeStamp", plan.spec));
    } else {
      times.push_back(mSettings.File().Read("TimeStamp", plan.spec));
      if (times.back().size() != kStampLength) {
        mReport.Message(mSettings.File().File().filename().string() + " の " + std::string(plan.spec) +
                        " 桁数が不良です。");
        return std::nullopt;
      }
    }
  }
  return times;
}

std::string ImportDriver::Corrected(std::string_view section, std::string_view key) {
  const std::string stamp = mSettings.File().Read(section, key);
  const std::string year = stamp.substr(0, 4);
  const std::string thisYear = DateText(mPlace.today).substr(0, 4);
  std::string corrected = stamp;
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
