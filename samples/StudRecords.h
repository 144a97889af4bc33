#pragma once

#include <set>
#include <string>

#include "Register.h"

/// Writes foals and the horses at stud as the service's pedigree data.
class StudRecords {
public:
  explicit StudRecords(Register& names) : mNames(names) {}

  std::string FoalOf(HorseId id, Day made);
  std::string BreedingHorse(const BreedingId& id, Day made);

private:
  Register& mNames;
};

/// The ancestors of some horses, each once.
std::set<BreedingId> AncestorsOf(const Studbook& horses, const std::vector<HorseId>& ids);
