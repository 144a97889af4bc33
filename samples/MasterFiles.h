#pragma once

#include <set>
#include <vector>

#include "MasterRecords.h"
#include "ServiceFiles.h"
#include "StudRecords.h"

/// Horses and the people around them, whose master data are due.
struct Circle {
  std::vector<const Racehorse*> horses;
  std::set<int> jockeys, trainers, owners, breeders;

  void Add(const Racehorse& horse);
  void Add(const Race& race);
};

/// Writes the master data (DIFF) and pedigrees (BLOD) of a Monday.
class MasterFiles {
public:
  MasterFiles(const ServiceFiles& files, Register& names)
      : mFiles(files), mNames(names), mMasters(names), mStud(names) {}

  /// `what` tells apart the files of one Monday.
  void Write(Day monday, std::string_view what, const Circle& circle, bool withAncestors);
  /// Everybody who had a start in the last half year, and all course records.
  void WriteRegister(Day monday);
  void WriteFormerPeople(Day monday);
  void WriteCourseRecords(Day monday);
  /// All horses at stud that were born in these years.
  void WriteStudbook(Day monday, std::string_view what, int firstYear, int lastYear);

private:
  const ServiceFiles& mFiles;
  Register& mNames;
  MasterRecords mMasters;
  StudRecords mStud;
};
