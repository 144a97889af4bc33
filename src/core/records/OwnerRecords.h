#pragma once

#include "core/records/RecordType.h"

/// Owners and breeders. The "_Co" name has the legal form written out; the results are those of this year
/// ("H_") and of all years ("R_").

#define RANIKA_YEAR_AND_TOTAL_RESULTS                                     \
  "H_SetYear 4 H_HonSyokinTotal 10 H_FukaSyokin 10 6{ H_ChakuKaisu# 6 } " \
  "R_SetYear 4 R_HonSyokinTotal 10 R_FukaSyokin 10 6{ R_ChakuKaisu# 6 }"

inline constexpr RecordType kOwnerRecord{"BN", RANIKA_RECORD_START,
                                         "BanusiCode 6 BanusiName_Co 64 BanusiName 64 BanusiNameKana 50 "
                                         "BanusiNameEng 100 Fukusyoku 60 " RANIKA_YEAR_AND_TOTAL_RESULTS};
static_assert(kOwnerRecord.Length() == 475);

inline constexpr RecordType kBreederRecord{"BR", RANIKA_RECORD_START,
                                           "BreederCode 6 BreederName_Co 70 BreederName 70 BreederNameKana "
                                           "70 BreederNameEng 168 Address 20 " RANIKA_YEAR_AND_TOTAL_RESULTS};
static_assert(kBreederRecord.Length() == 535);
