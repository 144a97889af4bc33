#pragma once

#include <string>
#include <vector>

#include "builder/import/SpecPlan.h"
#include "core/jobs/JobReport.h"
#include "core/link/JvSession.h"

/// The reading half of a batch import: takes the records of an opened data spec to the writers of their
/// types. Rows that are not committed when it goes are undone.
class RecordImport {
public:
  RecordImport(const ImportContext& context, const SpecPlan& plan, ImportKind kind, JobReport& report);

  /// Reads everything that the opened service delivers. `Done` or `Cancelled`; errors are thrown.
  Outcome ReadAll(JvSession& session, int fileCount);
  /// Commits, with the time up to which the service has delivered.
  void Commit(const std::string& timestamp);

private:
  struct Target {
    const RecordPlan* plan;
    std::unique_ptr<RecordWriter> writer;  ///< none while its database file is switched off
  };

  void Take(JvSession& session, const RecordView& record, const std::string& fileName);
  void Skip(JvSession& session, const std::string& fileName);
  void FileDone(const std::string& fileName, std::string_view how);

  const SpecPlan& mPlan;
  JobReport& mReport;
  WrittenFiles mFiles;
  WriterContext mContext;
  std::vector<Target> mTargets;
  int mFilesDone = 0;
  int mFileCount = 0;
};
