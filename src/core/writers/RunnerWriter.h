#pragma once

#include "core/writers/MasterNames.h"
#include "core/writers/RaceSpecOptions.h"
#include "core/writers/RecentRuns.h"
#include "core/writers/TableWriter.h"

/// Stores the runners of races with what other tables know of them: the masters' names, the breeder and the
/// place odds. Results enter the recent runs.
class RunnerWriter : public TableWriter {
public:
  /// `names` and `recentRuns` must outlive it.
  RunnerWriter(Database& main, const RaceSpecOptions& options, MasterNames& names, RecentRuns& recentRuns);

  /// A runner that is only known from the list of entries waits for the import, which knows the rest of the
  /// race card, unless the options say otherwise. Its result enters the recent runs all the same.
  bool Refresh(const RecordView& record) override;
  void Flush() override { mRecentRuns.Flush(); }

private:
  void Complete(const RecordView& record, Purpose purpose, RowValues& values) override;
  void Stored(const RecordView& record, Purpose purpose, const RowValues& values) override;

  const MasterNames::Breeder* BreederOf(std::string_view horse);
  void CompleteOwner(Purpose purpose, RowValues& values);
  void CompleteBreeder(Purpose purpose, RowValues& values);
  void CompletePlaceOdds(Purpose purpose, RowValues& values);
  void CompleteForecast(const RecordView& record, Purpose purpose, RowValues& values) const;
  void CompleteLive(RowValues& values);
  void EnterRecentRuns(const RecordView& record, std::string_view horse);

  const RaceSpecOptions mOptions;
  MasterNames& mNames;
  RecentRuns& mRecentRuns;
};
