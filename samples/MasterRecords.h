/*
 * Declares the writer that turns horses, people and course records into text, with the names taken
 * from a shared Register that must outlive it.
 */
#pragma once

#include <string>

#include "Register.h"

// SetPerson takes a reference, so this declaration is enough here.
class RecordBytes;

/// Writes horses, people and course records as the service's master data.
class MasterRecords {
public:
  explicit MasterRecords(Register& names) : mNames(names) {}

  std::string HorseOf(const Racehorse& horse, Day made);
  std::string JockeyOf(const PersonFile& file, Day made);
  std::string TrainerOf(const PersonFile& file, Day made);
  std::string OwnerOf(int number, Day made);
  std::string BreederOf(int number, Day made);
  std::string BestTimeOf(const BestTime& best, bool topRace, Day made);

private:
  void SetPerson(RecordBytes& record, const Person& person, const PersonFile& file, Day made);

  Register& mNames;
};
