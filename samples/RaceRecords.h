/*
 * A race and its runners become record strings through two separate calls, each taking the stage
 * and the day of making.
 */
#pragma once

#include <string>

#include "Betting.h"
#include "RaceStory.h"
#include "Register.h"
#include "core/records/RecordBytes.h"

/// Writes races and their runners as the service's records.
class RaceRecords {
public:
  explicit RaceRecords(Register& names) : mNames(names) {}

  std::string RaceOf(const Race& race, char stage, Day made);
  std::string RunnersOf(const Race& race, char stage, Day made);

private:
  void SetEntry(RecordBytes& record, const Race& race, const Runner& runner);
  void SetResult(RecordBytes& record, const Race& race, const Runner& runner);

  // Held by reference, so the register must outlive this object.
  Register& mNames;
};
