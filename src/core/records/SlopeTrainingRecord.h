#pragma once

#include "core/records/RecordType.h"

/// A timed run on the training slope: furlong times in tenths of a second, counted from the end.
inline constexpr RecordType kSlopeTrainingRecord{
    "HC", RANIKA_RECORD_START,
    "TresenKubun 1 ChokyoDate 8 ChokyoTime 4 KettoNum 10 HaronTime4 4 LapTime4 3 HaronTime3 4 LapTime3 3 "
    "HaronTime2 4 LapTime2 3 LapTime1 3"};
static_assert(kSlopeTrainingRecord.Length() == 58);
