#pragma once

#include "core/records/RecordType.h"

/// The names of a race, and which running of it this is.
#define RANIKA_RACE_NAMES                                                                        \
  "YoubiCD 1 TokuNum 4 Hondai 60 Fukudai 60 Kakko 60 HondaiEng 120 FukudaiEng 120 KakkoEng 120 " \
  "Ryakusyo10 20 Ryakusyo6 12 Ryakusyo3 6 Kubun 1 Nkai 3 "

/// A race: its name, conditions, prizes, and once it is run weather, laps and passing orders.
///
/// The "Before" fields hold what was valid before a change: fewer prizes than the current ones, zeros or
/// blanks when nothing changed. Prizes are in hundreds of yen; laps and furlong times in tenths of a second.
inline constexpr RecordType kRaceRecord{
    "RA", kRaceHead,
    RANIKA_RACE_NAMES
    "GradeCD 1 GradeCDBefore 1 SyubetuCD 2 KigoCD 3 JyuryoCD 1 5{ JyokenCD# 3 } JyokenName 60 "
    "Kyori 4 KyoriBefore 4 TrackCD 2 TrackCDBefore 2 CourseKubunCD 2 CourseKubunCDBefore 2 "
    "7{ Honsyokin# 8 } 5{ HonsyokinBefore# 8 } 5{ Fukasyokin# 8 } 3{ FukasyokinBefore# 8 } "
    "HassoTime 4 HassoTimeBefore 4 TorokuTosu 2 SyussoTosu 2 NyusenTosu 2 "
    "TenkoCD 1 SibaBabaCD 1 DirtBabaCD 1 25{ LapTime# 3 } "
    "SyogaiMileTime 4 HaronTimeS3 3 HaronTimeS4 3 HaronTimeL3 3 HaronTimeL4 3 "
    "4{ Corner# 1 Syukaisu# 1 Jyuni# 70 } RecordUpKubun 1"};
static_assert(kRaceRecord.Length() == 1270);
