#pragma once

#include "core/records/RecordType.h"

/// Jockeys and trainers: who they are, their latest wins in graded races, and their results.

/// Results of this year, of last year and of all years, in this order. The six counts of a group are the
/// places one to five and all others. Racecourse n has the groups 2n-1 (flat) and 2n (jumps); the groups of
/// distances are turf up to 1600 m, up to 2200 m and above, then dirt.
inline constexpr RecordType kResultsBlock{
    "", "",
    "SetYear 4 HonSyokinHeichi 10 HonSyokinSyogai 10 FukaSyokinHeichi 10 FukaSyokinSyogai 10 "
    "6{ HeichiChakukaisu# 6 } 6{ SyogaiChakukaisu# 6 } "
    "20{ 6{ Jyo@Chakukaisu# 6 } } 6{ 6{ Kyori@Chakukaisu# 6 } }"};
inline constexpr std::string_view kThreeResultsBlocks = "3{ Results# 1052 }";
static_assert(kResultsBlock.Length() == 1052);

#define RANIKA_RECENT_GRADED_WINS                                                        \
  "3{ SaikinJyusyo#SaikinJyusyoid 16 SaikinJyusyo#Hondai 60 SaikinJyusyo#Ryakusyo10 20 " \
  "SaikinJyusyo#Ryakusyo6 12 SaikinJyusyo#Ryakusyo3 6 SaikinJyusyo#GradeCD 1 "           \
  "SaikinJyusyo#SyussoTosu 2 SaikinJyusyo#KettoNum 10 SaikinJyusyo#Bamei 36 }"

inline constexpr RecordType kJockeyRecord{
    "KS", RANIKA_RECORD_START "KisyuCode 5 DelKubun 1 IssueDate 8 DelDate 8 BirthDate 8 ",
    "KisyuName 34 reserved 34 KisyuNameKana 30 - 8 KisyuNameEng 80 SexCD 1 SikakuCD 1 MinaraiCD 1 TozaiCD 1 "
    "Syotai 20 ChokyosiCode 5 ChokyosiRyakusyo 8 "
    "2{ HatuKiJyo#Hatukijyoid 16 HatuKiJyo#SyussoTosu 2 HatuKiJyo#KettoNum 10 HatuKiJyo#Bamei 36 "
    "HatuKiJyo#KakuteiJyuni 2 HatuKiJyo#IJyoCD 1 } "
    "2{ HatuSyori#Hatusyoriid 16 HatuSyori#SyussoTosu 2 HatuSyori#KettoNum 10 "
    "HatuSyori#Bamei 36 } " RANIKA_RECENT_GRADED_WINS,
    kThreeResultsBlocks};
static_assert(kJockeyRecord.Length() == 4171);

inline constexpr RecordType kTrainerRecord{
    "CH", RANIKA_RECORD_START "ChokyosiCode 5 DelKubun 1 IssueDate 8 DelDate 8 BirthDate 8 ",
    "ChokyosiName 34 ChokyosiNameKana 30 - 8 ChokyosiNameEng 80 SexCD 1 TozaiCD 1 "
    "Syotai 20 " RANIKA_RECENT_GRADED_WINS,
    kThreeResultsBlocks};
static_assert(kTrainerRecord.Length() == 3860);
