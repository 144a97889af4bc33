#pragma once

#include "core/records/RecordType.h"

/// A runner of a race. `KettoNum1` to `Bamei3` are the horses that its time is compared with; the "DM" fields
/// are the service's forecast.
inline constexpr RecordType kRunnerRecord{
    "SE", kRaceHead,
    "Wakuban 1 Umaban 2 KettoNum 10 Bamei 36 UmaKigoCD 2 SexCD 1 HinsyuCD 1 KeiroCD 2 Barei 2 TozaiCD 1 "
    "ChokyosiCode 5 ChokyosiRyakusyo 8 BanusiCode 6 BanusiName 64 Fukusyoku 60 reserved1 60 "
    "Futan 3 FutanBefore 3 Blinker 1 reserved2 1 "
    "KisyuCode 5 KisyuCodeBefore 5 KisyuRyakusyo 8 KisyuRyakusyoBefore 8 MinaraiCD 1 MinaraiCDBefore 1 "
    "BaTaijyu 3 ZogenFugo 1 ZogenSa 3 IJyoCD 1 NyusenJyuni 2 KakuteiJyuni 2 DochakuKubun 1 DochakuTosu 1 "
    "Time 4 ChakusaCD 3 ChakusaCDP 3 ChakusaCDPP 3 4{ Jyuni#c 2 } Odds 4 Ninki 2 "
    "Honsyokin 8 Fukasyokin 8 reserved3 3 reserved4 3 HaronTimeL4 3 HaronTimeL3 3 "
    "3{ KettoNum# 10 Bamei# 36 } TimeDiff 4 RecordUpKubun 1 "
    "DMKubun 1 DMTime 5 DMGosaP 4 DMGosaM 4 DMJyuni 2 KyakusituKubun 1"};
static_assert(kRunnerRecord.Length() == 553);
