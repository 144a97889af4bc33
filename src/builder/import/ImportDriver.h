#pragma once

#include <optional>
#include <string>
#include <vector>

#include "builder/import/SpecPlan.h"
#include "core/jobs/JobReport.h"
#include "core/settings/BuilderSettings.h"

/// One whole import: all data specs in their order, each from where the last import ended (normal), or from
/// the settings' setup time (setup). It logs how it went, sees to the search indexes, and knows no window.
class ImportDriver {
public:
  ImportDriver(const ImportContext& context, JobReport& report);

  Outcome Run(ImportKind kind);

private:
  /// SETUP_TIME, which gets its one row with the first thing that is imported; nothing when it can't be read.
  std::optional<Rows> Bookkeeping();
  /// The from-time of every spec, in the order of the plans; nothing when the settings hold a malformed one.
  std::optional<std::vector<std::string>> FromTimes(ImportKind kind, const Rows& bookkeeping);
  std::string SetupFrom(const SpecPlan& plan);
  std::optional<std::string> NormalFrom(const SpecPlan& plan, const Rows& bookkeeping);
  /// Puts a stamp right that lies outside the service's years or is cut short, and writes it back.
  std::string Corrected(std::string_view section, std::string_view key);
  /// `missed` gets a line for each spec that a setup needs and has not found, for the end of the log.
  Outcome RunSpecs(ImportKind kind, const std::vector<std::string>& fromTimes,
                   std::vector<std::string>& missed);
  void TellEnd(Outcome outcome);
  void TellMisnamedFiles();

  const ImportContext& mContext;
  JobReport& mReport;
  BuilderSettings mSettings;
};
