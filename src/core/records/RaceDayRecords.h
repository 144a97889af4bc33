#pragma once

#include "core/records/RecordType.h"

/// What the service announces on a race day about races and runners that are known already.
///
/// `HappyoTime` is when it was announced: month, day, hour and minute. "Ato" fields hold the state after a
/// change, "Mae" fields the one before it.

inline constexpr int kHorsesInRace = 18;

/// The horses' weights. Block n belongs to horse number n.
inline constexpr RecordType kWeightsRecord{
    "WH", kRaceHead, "HappyoTime 8 18{ Umaban# 2 Bamei# 36 BaTaijyu# 3 ZogenFugo# 1 ZogenSa# 3 }"};

/// The forecast finishing times, blank for a horse without one.
inline constexpr RecordType kTimeForecastRecord{"DM", kRaceHead,
                                                "MakeHM 4 18{ Umaban# 2 DMTime# 5 DMGosaP# 4 DMGosaM# 4 }"};
/// The forecast scores of the horses against each other.
inline constexpr RecordType kMatchForecastRecord{"TM", kRaceHead, "MakeHM 4 18{ Umaban# 2 TMScore# 4 }"};

/// Weather and going of a racecourse. `HenkoID`: 1 both, 2 only the weather, 3 only the going.
inline constexpr RecordType kWeatherRecord{
    "WE", RANIKA_RECORD_START "Year 4 MonthDay 4 JyoCD 2 Kaiji 2 Nichiji 2 ",
    "HappyoTime 8 HenkoID 1 AtoTenkoCD 1 AtoSibaBabaCD 1 AtoDirtBabaCD 1 "
    "MaeTenkoCD 1 MaeSibaBabaCD 1 MaeDirtBabaCD 1"};

/// A horse that does not start. `DataKubun`: 1 withdrawn, 2 excluded.
inline constexpr RecordType kScratchRecord{"AV", kRaceHead, "HappyoTime 8 Umaban 2 Bamei 36 JiyuKubun 3"};

inline constexpr RecordType kJockeyChangeRecord{
    "JC", kRaceHead,
    "HappyoTime 8 Umaban 2 Bamei 36 AtoFutan 3 AtoKisyuCode 5 AtoKisyuName 34 AtoMinaraiCD 1 "
    "MaeFutan 3 MaeKisyuCode 5 MaeKisyuName 34 MaeMinaraiCD 1"};

/// Start times as hour and minute.
inline constexpr RecordType kStartTimeRecord{"TC", kRaceHead, "HappyoTime 8 AtoHassoTime 4 MaeHassoTime 4"};

static_assert(kWeightsRecord.Length() == 845);
static_assert(kTimeForecastRecord.Length() == 301);
static_assert(kMatchForecastRecord.Length() == 139);
static_assert(kWeatherRecord.Length() == 40);
static_assert(kScratchRecord.Length() == 76);
static_assert(kJockeyChangeRecord.Length() == 159);
static_assert(kStartTimeRecord.Length() == 43);
