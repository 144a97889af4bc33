#pragma once

#include "core/records/RecordType.h"

/// A meeting day of one racecourse with its graded races; zeros where there are fewer than three.
inline constexpr RecordType kScheduleRecord{
    "YS", RANIKA_RECORD_START "Year 4 MonthDay 4 JyoCD 2 Kaiji 2 Nichiji 2 YoubiCD 1 ",
    "3{ Jyusyo#TokuNum 4 Jyusyo#Hondai 60 Jyusyo#Ryakusyo10 20 Jyusyo#Ryakusyo6 12 Jyusyo#Ryakusyo3 6 "
    "Jyusyo#Nkai 3 Jyusyo#GradeCD 1 Jyusyo#SyubetuCD 2 Jyusyo#KigoCD 3 Jyusyo#JyuryoCD 1 "
    "Jyusyo#Kyori 4 Jyusyo#TrackCD 2 }"};
static_assert(kScheduleRecord.Length() == 380);
