/*
 * Fills a test database with one finished race: the race, its runners, then the odds and votes of
 * each bet type, packed into the columns which that type names.
 */
#pragma once

#include <string>

#include "support/PackedFigures.h"
#include "support/TestDatabase.h"

/// A race with its runners, two to a bracket, and the final odds and votes of all bet types.
inline void InsertRaceWithOdds(TestDatabase& data, const std::string& key, int horses) {
  data.Insert("RACE", {{"KeyCord", key}, {"DataKubun", "7"}, {"TorokuTosu", std::to_string(horses)}});
  for (int horse = 1; horse <= horses; ++horse) {
    // Horses 1 and 2 are in bracket 1, 15 and 16 in 8, and min keeps 17 and 18 there too. KettoNum
    // falls as Umaban rises, so the two orders differ.
    data.Insert("UMA_RACE", {{"KeyCord", key},
                             {"KettoNum", std::to_string(2020000099 - horse)},
                             {"Umaban", std::to_string(horse)},
                             {"Wakuban", std::to_string(std::min(8, (horse + 1) / 2))},
                             {"Bamei", "馬" + std::to_string(horse)}});
  }
  for (const OddsMode mode : {OddsMode::Odds, OddsMode::Votes}) {
    for (int total = 1; const BetType& type : BetTypes()) {
      const BetColumns& columns = type.Columns(mode);
      // Bets with one digit for each member are on brackets, so they have eight numbers whatever
      // the field's size.
      const QString packed = PackedFigures(type, mode, type.memberDigits == 1 ? 8 : horses);
      // Several bet types share a row.
      const QString sql = QString(
                              "INSERT INTO %1(KeyCord, DataKubun, %2, %3, %4) VALUES(?1, '5', '7', ?2, ?3) "
                              "ON CONFLICT DO UPDATE SET %2 = '7', %3 = ?2, %4 = ?3")
                              .arg(columns.table, columns.saleFlag, columns.total, columns.packed);
      data.Writer(columns.file)
          .Query(sql.toStdString(), {key, "00" + std::to_string(total++), packed.toStdString()});
    }
  }
}
