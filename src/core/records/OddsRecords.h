#pragma once

#include "core/records/RecordType.h"
#include "core/records/RecordView.h"

/// Odds of a race, one record type for each kind of bet. The long fields are runs of entries of fixed width
/// (combination, odds, popularity) and are stored as they come.
///
/// `HappyoTime` is month, day, hour and minute; eight zeros when it was not announced.

#define RANIKA_ODDS_HEAD "HappyoTime 8 TorokuTosu 2 SyussoTosu 2 "

/// Win, place and bracket quinella. In the first two, entry n is that of horse number n.
inline constexpr RecordType kWinOddsRecord{
    "O1", kRaceHead,
    RANIKA_ODDS_HEAD
    "TansyoFlag 1 FukusyoFlag 1 WakurenFlag 1 FukuChakuBaraiKey 1 TanData 224 FukuData 336 WakuData 324 "
    "TotalHyosuTansyo 11 TotalHyosuFukusyo 11 TotalHyosuWakuren 11"};
inline constexpr RecordType kQuinellaOddsRecord{
    "O2", kRaceHead, RANIKA_ODDS_HEAD "UmarenFlag 1 Data 1989 TotalHyosuUmaren 11"};
inline constexpr RecordType kQuinellaPlaceOddsRecord{
    "O3", kRaceHead, RANIKA_ODDS_HEAD "WideFlag 1 Data 2601 TotalHyosuWide 11"};
inline constexpr RecordType kExactaOddsRecord{"O4", kRaceHead,
                                              RANIKA_ODDS_HEAD "UmatanFlag 1 Data 3978 TotalHyosuUmatan 11"};
inline constexpr RecordType kTrioOddsRecord{"O5", kRaceHead,
                                            RANIKA_ODDS_HEAD "SanrenFlag 1 Data 12240 TotalHyosuSanren 11"};
inline constexpr RecordType kTrifectaOddsRecord{
    "O6", kRaceHead, RANIKA_ODDS_HEAD "SanrentanFlag 1 Data 83232 TotalHyosuSanrentan 11"};

static_assert(kWinOddsRecord.Length() == 960);
static_assert(kQuinellaOddsRecord.Length() == 2040);
static_assert(kQuinellaPlaceOddsRecord.Length() == 2652);
static_assert(kExactaOddsRecord.Length() == 4029);
static_assert(kTrioOddsRecord.Length() == 12291);
static_assert(kTrifectaOddsRecord.Length() == 83283);

/// What `TanData` says of a horse number.
struct WinOdds {
  WinOdds(const RecordView& entries, int horse)
      : odds(entries.Cut((horse - 1) * 8 + 3, 4)), popularity(entries.Cut((horse - 1) * 8 + 7, 2)) {}

  std::string_view odds;
  std::string_view popularity;
};

/// What `FukuData` says of a horse number.
struct PlaceOdds {
  PlaceOdds(const RecordView& entries, int horse)
      : lowest(entries.Cut((horse - 1) * 12 + 3, 4)),
        highest(entries.Cut((horse - 1) * 12 + 7, 4)),
        popularity(entries.Cut((horse - 1) * 12 + 11, 2)) {}

  std::string_view lowest;
  std::string_view highest;
  std::string_view popularity;
};
