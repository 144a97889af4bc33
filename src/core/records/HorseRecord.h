#pragma once

#include "core/records/RecordType.h"

/// A racehorse: its three generations of ancestors, the people around it, and its places by kind of race.
///
/// The ancestors stand in the order sire, dam, sire's sire, sire's dam and so on. The six counts of a group
/// are the places one to five and all others.
inline constexpr RecordType kHorseRecord{
    "UM", RANIKA_RECORD_START,
    "KettoNum 10 DelKubun 1 RegDate 8 DelDate 8 BirthDate 8 Bamei 36 - 36 BameiEng 60 ZaikyuFlag 1 - 19 "
    "UmaKigoCD 2 SexCD 1 HinsyuCD 1 KeiroCD 2 14{ Ketto3InfoHansyokuNum# 8 Ketto3InfoBamei# 36 } "
    "TozaiCD 1 ChokyosiCode 5 ChokyosiRyakusyo 8 Syotai 20 BreederCode 6 BreederName 70 SanchiName 20 "
    "BanusiCode 6 BanusiName 64 RuikeiHonsyoHeiti 9 RuikeiHonsyoSyogai 9 RuikeiFukaHeichi 9 "
    "RuikeiFukaSyogai 9 RuikeiSyutokuHeichi 9 RuikeiSyutokuSyogai 9 "
    "6{ SogoChakukaisu# 3 } 6{ ChuoChakukaisu# 3 } 7{ 6{ Ba@Chakukaisu# 3 } } "
    "12{ 6{ Jyotai@Chakukaisu# 3 } } 6{ 6{ Kyori@Chakukaisu# 3 } } 4{ Kyakusitu# 3 } RaceCount 3"};
static_assert(kHorseRecord.Length() == 1575);
