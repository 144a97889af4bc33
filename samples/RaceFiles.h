#pragma once

#include <vector>

#include "MoneyRecords.h"
#include "PlanRecords.h"
#include "RaceRecords.h"
#include "ServiceFiles.h"

/// Writes races as they become known: entries, cards, results (RACE), the plans before (YSCH, TOKU, SLOP) and
/// corrections after (DIFF).
class RaceFiles {
public:
  RaceFiles(const ServiceFiles& files, Register& names)
      : mFiles(files), mRaces(names), mMoney(names.Seed()), mPlans(names) {}

  void WriteSchedule(Day firstOfMonth) const;
  void WriteExtraMeetings(Day day) const;
  void WriteRegistrations(Day monday, const std::vector<Race>& races);
  void WriteTraining(Day day, const std::vector<Race>& races) const;

  /// The races of one day, each before numbers and brackets are drawn, after that, and run.
  void WriteEntries(Day monday, const std::vector<Race>& races);
  void WriteCard(const std::vector<Race>& races);
  void WriteExtraCard(const std::vector<Race>& races);
  bool HasExtraCard(Day day) const;
  void WriteResults(const std::vector<Race>& races, bool withOdds);
  void WriteCorrection(Day monday, const std::vector<Race>& races);

private:
  void Write(Day made, int hour, std::string_view what, const std::vector<Race>& races, char stage);

  const ServiceFiles& mFiles;
  RaceRecords mRaces;
  MoneyRecords mMoney;
  PlanRecords mPlans;
};
