#pragma once

#include "core/records/RecordType.h"

/// The record time of a course, or of a Grade 1 race, and up to three horses that hold it.
inline constexpr RecordType kCourseRecord{
    "RC", RANIKA_RECORD_START,
    "Recinfokubun 1 Year 4 MonthDay 4 JyoCD 2 Kaiji 2 Nichiji 2 RaceNum 2 "
    "Tokunum 4 Hondai 60 GradeCD 1 SyubetuCD 2 Kyori 4 TrackCD 2 Reckubun 1 Rectime 4 "
    "TenkoCD 1 SibaBabaCD 1 DirtBabaCD 1 "
    "3{ Recumakettonum# 10 Recumabamei# 36 RecumaumakigoCD# 2 RecumasexCD# 1 Recumachokyosicode# 5 "
    "Recumachokyosiname# 34 Recumafutan# 3 Recumakisyucode# 5 Recumakisyuname# 34 }"};
static_assert(kCourseRecord.Length() == 499);
