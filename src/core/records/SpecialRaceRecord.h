#pragma once

#include "core/records/RaceRecord.h"
#include "core/records/RecordType.h"

/// A horse entered for a special race. The list of a race ends at the first number that is blank or zero.
inline constexpr RecordType kEntryBlock{"", "",
                                        "Num 3 KettoNum 10 Bamei 36 UmaKigoCD 2 SexCD 1 TozaiCD 1 "
                                        "ChokyosiCode 5 ChokyosiRyakusyo 8 Futan 3 Koryu 1"};
static_assert(kEntryBlock.Length() == 70);

/// A special race with the horses entered for it.
inline constexpr RecordType kSpecialRaceRecord{"TK", kRaceHead,
                                               RANIKA_RACE_NAMES
                                               "GradeCD 1 SyubetuCD 2 KigoCD 3 JyuryoCD 1 5{ JyokenCD# 3 } "
                                               "Kyori 4 TrackCD 2 CourseKubunCD 2 HandiDate 8 TorokuTosu 3",
                                               "300{ Entry# 70 }"};
static_assert(kSpecialRaceRecord.Length() == 21655);
