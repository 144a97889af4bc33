#pragma once

#include "core/records/RecordType.h"

/// A horse at stud: the sires and dams that pedigrees point at.
inline constexpr RecordType kBreedingHorseRecord{
    "HN", RANIKA_RECORD_START,
    "HansyokuNum 8 reserved 8 KettoNum 10 DelKubun 1 Bamei 36 BameiKana 40 BameiEng 80 BirthYear 4 "
    "SexCD 1 HinsyuCD 1 KeiroCD 2 HansyokuMochiKubun 1 ImportYear 4 SanchiName 20 "
    "HansyokuFNum 8 HansyokuMNum 8"};
static_assert(kBreedingHorseRecord.Length() == 243);

/// A foal with the breeding numbers of its ancestors: F is a sire, M a dam, read from the foal outwards.
inline constexpr RecordType kProduceRecord{
    "SK", RANIKA_RECORD_START,
    "KettoNum 10 BirthDate 8 SexCD 1 HinsyuCD 1 KeiroCD 2 SankuMochiKubun 1 ImportYear 4 "
    "BreederCode 6 SanchiName 20 FNum 8 MNum 8 FFNum 8 FMNum 8 MFNum 8 MMNum 8 "
    "FFFNum 8 FFMNum 8 FMFNum 8 FMMNum 8 MFFNum 8 MFMNum 8 MMFNum 8 MMMNum 8"};
static_assert(kProduceRecord.Length() == 176);
