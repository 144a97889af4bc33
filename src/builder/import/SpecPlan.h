#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "builder/import/ImportContext.h"
#include "core/writers/MasterNames.h"
#include "core/writers/RecentRuns.h"
#include "core/writers/RecordWriter.h"
#include "core/writers/WrittenFiles.h"

/// What the writers of one data spec share while it is imported.
struct WriterContext {
  WrittenFiles& files;
  ImportKind kind;
  std::chrono::year_month_day today;
  MasterNames names{files.Main()};
  RecentRuns recentRuns{files.Main()};
};

struct RecordPlan {
  std::string_view type;
  /// DataKubun values to skip, one character each: '0' deleted, '9' cancelled.
  std::string_view passedOver;
  DatabaseFile file;
  std::function<std::unique_ptr<RecordWriter>(WriterContext&)> makeWriter;
};

/// All that differs between the data specs.
struct SpecPlan {
  /// Places on the overall bar, whose maximum is 1000.
  struct Bar {
    int start;
    int span;  ///< over the files
    int end;   ///< when everything is read
    int noData;
  };

  std::string_view spec;
  Bar bar;
  std::string_view noDataText;
  std::string_view readEndText;
  std::string_view errorPlace;  ///< how the error log calls the import of this spec
  /// A record of a type that is not stored drops the rest of its file; elsewhere it is only passed over.
  bool skipsOtherFiles = false;
  bool tellsOpenErrors = false;   ///< in a message, not only in the log
  bool tellsMissedCalls = false;  ///< likewise, when JVGets says that a call before it is missing
  /// Whatever the setup time says: horses of today descend from those of then.
  bool isSetUpFromTheBeginning = false;
  /// What a setup says at its end when it has found no file of this spec; most may well be missing.
  std::string_view missedText = "";
  std::vector<RecordPlan> records;
  /// Whether the rest of the file behind this record is too old to be stored; the record itself still is.
  std::function<bool(const RecordView&, std::chrono::year_month_day today)> endsFile = nullptr;
};

/// In the order in which they are imported: runners take names and odds from rows that come before them.
std::span<const SpecPlan> SpecPlans();
