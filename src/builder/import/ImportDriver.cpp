#include "builder/import/ImportDriver.h"

#include "builder/import/BatchImport.h"
#include "core/database/Schema.h"
#include "core/jobs/IndexJob.h"
#include "core/jobs/JikanHyoji.h"
#include "core/jobs/LocalTime.h"

namespace {

constexpr size_t kStampLength = 14;
constexpr std::string_view kFirstStamp = "20000101000000";
constexpr std::string_view kNewYear = "0101000000";
constexpr std::string_view kSchedule = "YSCH";

}  // namespace

ImportDriver::ImportDriver(const ImportPlace& place, JobReport& report)
    : mPlace(place), mReport(report), mSettings(place.programFolder) {}

Outcome ImportDriver::Run(ImportKind kind) {
  mReport.Total(0, kWholeBar);
  mReport.Step(0, kWholeBar);
  JikanHyoji(mReport, "開始時間 ");
  const std::filesystem::path main = mPlace.databaseFolder / FileName(DatabaseFile::Main);
  if (!std::filesystem::exists(main)) {
    mReport.Message(main.string() + "に接続できませんでした。");
    return Outcome::Failed;
  }
  const std::optional<std::vector<std::string>> fromTimes = FromTimes(kind);
  if (!fromTimes) return Outcome::Failed;

  Outcome outcome = RunSpecs(kind, *fromTimes);
  IndexJob indexes(mPlace.databaseFolder, mReport);
  if (outcome != Outcome::Done) {
    indexes.CreateEssential();
  } else if (kind == ImportKind::Normal) {
    outcome = indexes.EnsureEssential();
  } else {
    outcome = indexes.CreateAll();
  }

  if (outcome == Outcome::Done) {
    if (kind == ImportKind::Setup) mSettings.File().Write("TimeStamp", "MakeDate", DateText(mPlace.today));
    mReport.Total(kWholeBar, kWholeBar);
    mReport.Step(kWholeBar, kWholeBar);
    mReport.CurrentRecord("");
    mReport.Log("データの取込みは正常に終了しました。", LogStyle::Success);
  } else {
    mReport.Log(outcome == Outcome::Cancelled ? "データの取込みは強制終了されました。"
                                              : "データの取込みは失敗しました。",
                LogStyle::Alarm);
  }
  JikanHyoji(mReport, "終了時間 ");
  return outcome;
}

Outcome ImportDriver::RunSpecs(ImportKind kind, const std::vector<std::string>& fromTimes) {
  Outcome outcome = Outcome::Done;
  for (size_t i = 0; i < fromTimes.size(); ++i) {
    const SpecPlan& plan = SpecPlans()[i];
    const Outcome ended = BatchImport(mPlace, plan, kind, mReport).Run(fromTimes[i]);
    if (ended == Outcome::Cancelled) return ended;
    if (ended != Outcome::Failed) continue;
    // Without the schedule the rest has nothing to stand on, and a setup counts as broken off; every other
    // spec may still bring what is new.
    if (plan.spec == kSchedule) return kind == ImportKind::Setup ? Outcome::Cancelled : Outcome::Failed;
    outcome = Outcome::Failed;
  }
  return outcome;
}

std::optional<std::vector<std::string>> ImportDriver::FromTimes(ImportKind kind) {
  std::vector<std::string> times;
  const std::string setupTime = kind == ImportKind::Setup ? Corrected("SetupTime", "SetupTime") : "";
  for (const SpecPlan& plan : SpecPlans()) {
    if (kind == ImportKind::Setup) {
      times.emplace_back(plan.isSetUpFromTheBeginning ? kFirstStamp : setupTime);
    } else if (plan.spec == kSchedule) {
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
