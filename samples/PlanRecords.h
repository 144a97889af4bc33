#pragma once

#include <string>

#include "Race.h"
#include "Register.h"

/// Writes what is known before the races: meetings, special registrations, and training.
class PlanRecords {
public:
  explicit PlanRecords(Register& names) : mNames(names) {}

  std::string MeetingOf(const Meeting& meeting, Day made) const;
  /// A race with a name and the horses registered for it; `others` are the weekend's races, in which some of
  /// them run in the end.
  std::string RegistrationOf(const Race& race, const std::vector<Race>& others, Day made);
  /// Empty when the horse does not go up the slope that day.
  std::string TrainingOf(const Racehorse& horse, Day day) const;

private:
  Register& mNames;
};
