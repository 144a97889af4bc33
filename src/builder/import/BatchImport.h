#pragma once

#include <string>
#include <string_view>

#include "builder/import/SpecPlan.h"
#include "core/jobs/JobReport.h"
#include "core/link/JvSession.h"

/// Imports one data spec: opens it, stores its records, commits, and remembers up to where the service has
/// delivered. Whatever goes wrong, nothing uncommitted stays, and the next import reads the same records
/// again.
class BatchImport {
public:
  BatchImport(const ImportContext& context, const SpecPlan& plan, ImportKind kind, JobReport& report)
      : mContext(context), mPlan(plan), mKind(kind), mReport(report) {}

  /// `fromTime`: yyyymmddhhmmss, from which the service delivers.
  Outcome Run(std::string_view fromTime);
  /// The line that a failed run has logged.
  const std::string& Failure() const { return mFailure; }

private:
  Outcome Import(JvSession& session, const JvLink::Opened& opened);
  void Tell(const JvError& error);
  Outcome Fail(int number, const std::string& reason);

  const ImportContext& mContext;
  const SpecPlan& mPlan;
  ImportKind mKind;
  JobReport& mReport;
  std::string mFailure;
};
