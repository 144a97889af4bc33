/*
 * Holds the table that tells the rest of the odds code where each bet type is stored and how its
 * packed text is cut. The widths must match the stored items exactly, since BetFigures cuts them
 * one after the other without separators: an item of place odds takes 2 + 4 + 4 + 2 = 12
 * characters, one of trifecta odds 3 × 2 + 7 + 4 = 17. Fields that an entry leaves out keep the
 * defaults of BetType, such as two digits for each member.
 */
#include "viewer/data/odds/BetTypes.h"

namespace {

constexpr DatabaseFile kMain = DatabaseFile::Main;
// The trifecta's votes are in this file too, but in HYOSU6, where flag and total are numbered from
// 1 again; its odds have a file of their own.
constexpr DatabaseFile kVotes = DatabaseFile::Votes;

// clang-format off
constexpr BetType kBetTypes[] = {
    {.name = "単勝", .tab = OddsTab::Horses, .members = 1, .oddsDigits = 4, .rankDigits = 2,
     .odds = {kMain, "ODDS_TANPUKUWAKU", "TanData", "TansyoFlag", "TotalHyosuTansyo"},
     .votes = {kVotes, "HYOSU1", "TanHyo", "HatubaiFlag1", "HyoTotal1"}},
    {.name = "複勝", .tab = OddsTab::Horses, .members = 1, .oddsDigits = 4, .oddsRange = true, .rankDigits = 2,
     .odds = {kMain, "ODDS_TANPUKUWAKU", "FukuData", "FukusyoFlag", "TotalHyosuFukusyo"},
     .votes = {kVotes, "HYOSU1", "FukuHyo", "HatubaiFlag2", "HyoTotal2"}},
    {.name = "枠連", .tab = OddsTab::Horses, .members = 2, .memberDigits = 1, .oddsDigits = 5, .rankDigits = 2,
     .odds = {kMain, "ODDS_TANPUKUWAKU", "WakuData", "WakurenFlag", "TotalHyosuWakuren"},
     .votes = {kVotes, "HYOSU1", "WakukuHyo", "HatubaiFlag3", "HyoTotal3"}},
    {.name = "馬連", .tab = OddsTab::Quinella, .members = 2, .oddsDigits = 6, .rankDigits = 3,
     .odds = {kMain, "ODDS_UMAREN", "Data", "UmarenFlag", "TotalHyosuUmaren"},
     .votes = {kVotes, "HYOSU1", "UmarenHyo", "HatubaiFlag4", "HyoTotal4"}},
    {.name = "ワイド", .tab = OddsTab::QuinellaPlace, .members = 2, .oddsDigits = 5, .oddsRange = true,
     .rankDigits = 3,
     .odds = {kMain, "ODDS_WIDE", "Data", "WideFlag", "TotalHyosuWide"},
     .votes = {kVotes, "HYOSU1", "WideHyo", "HatubaiFlag5", "HyoTotal5"}},
    {.name = "馬単", .tab = OddsTab::Exacta, .members = 2, .ordered = true, .oddsDigits = 6, .rankDigits = 3,
     .odds = {kMain, "ODDS_UMATAN", "Data", "UmatanFlag", "TotalHyosuUmatan"},
     .votes = {kVotes, "HYOSU1", "UmatanHyo", "HatubaiFlag6", "HyoTotal6"}},
    {.name = "３連複", .tab = OddsTab::Trio, .members = 3, .oddsDigits = 6, .rankDigits = 3,
     .odds = {kMain, "ODDS_SANREN", "Data", "SanrenFlag", "TotalHyosuSanren"},
     .votes = {kVotes, "HYOSU1", "SanrenpukuHyo", "HatubaiFlag7", "HyoTotal7"}},
    {.name = "３連単", .tab = OddsTab::Trifecta, .members = 3, .ordered = true, .oddsDigits = 7, .rankDigits = 4,
     .odds = {DatabaseFile::Trifecta, "ODDS_SANRENTAN", "Data", "SanrentanFlag", "TotalHyosuSanrentan"},
     .votes = {kVotes, "HYOSU6", "SanrentanHyo", "HatubaiFlag1", "HyoTotal1"}},
};
// clang-format on

}  // namespace

// The table is static, so pointers to its entries, such as the one BetFigures keeps, stay valid.
std::span<const BetType> BetTypes() {
  return kBetTypes;
}

const char* ModeName(OddsMode mode) {
  return mode == OddsMode::Odds ? "オッズ" : "票数";
}
