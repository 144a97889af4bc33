#pragma once

#include "core/records/RecordType.h"

/// Vote counts of a race: all kinds of bets but the trifecta, and the trifecta. The long fields are runs of
/// entries of fixed width (combination, votes, popularity).
inline constexpr RecordType kVotesRecord{
    "H1", kRaceHead,
    "TorokuTosu 2 SyussoTosu 2 7{ HatubaiFlag# 1 } FukuChakuBaraiKey 1 "
    "28{ HenkanUma# 1 } 8{ HenkanWaku# 1 } 8{ HenkanDoWaku# 1 } "
    "TanHyo 420 FukuHyo 420 WakukuHyo 540 UmarenHyo 2754 WideHyo 2754 UmatanHyo 5508 SanrenpukuHyo 16320 "
    "14{ HyoTotal# 11 }"};
inline constexpr RecordType kTrifectaVotesRecord{
    "H6", kRaceHead,
    "TorokuTosu 2 SyussoTosu 2 HatubaiFlag1 1 18{ HenkanUma# 1 } SanrentanHyo 102816 2{ HyoTotal# 11 }"};

static_assert(kVotesRecord.Length() == 28953);
static_assert(kTrifectaVotesRecord.Length() == 102888);
