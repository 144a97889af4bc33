#pragma once

#include "core/records/RecordType.h"

/// Payouts of a race. Flag n of the first three groups belongs to the n-th of the nine bet types, whose
/// payout lines follow in the same order.
inline constexpr RecordType kPayoutRecord{
    "HR", kRaceHead,
    "TorokuTosu 2 SyussoTosu 2 "
    "9{ FuseirituFlag# 1 } 9{ TokubaraiFlag# 1 } 9{ HenkanFlag# 1 } "
    "28{ HenkanUma# 1 } 8{ HenkanWaku# 1 } 8{ HenkanDoWaku# 1 } "
    "3{ PayTansyoUmaban# 2 PayTansyoPay# 9 PayTansyoNinki# 2 } "
    "5{ PayFukusyoUmaban# 2 PayFukusyoPay# 9 PayFukusyoNinki# 2 } "
    "3{ PayWakurenKumi# 2 PayWakurenPay# 9 PayWakurenNinki# 2 } "
    "3{ PayUmarenKumi# 4 PayUmarenPay# 9 PayUmarenNinki# 3 } "
    "7{ PayWideKumi# 4 PayWidePay# 9 PayWideNinki# 3 } "
    "3{ PayReserved1Kumi# 4 PayReserved1Pay# 9 PayReserved1Ninki# 3 } "
    "6{ PayUmatanKumi# 4 PayUmatanPay# 9 PayUmatanNinki# 3 } "
    "3{ PaySanrenpukuKumi# 6 PaySanrenpukuPay# 9 PaySanrenpukuNinki# 3 } "
    "6{ PaySanrentanKumi# 6 PaySanrentanPay# 9 PaySanrentanNinki# 4 }"};
static_assert(kPayoutRecord.Length() == 717);
