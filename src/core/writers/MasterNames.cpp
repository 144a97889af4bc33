/*
 * Answers lookups in other tables from memory after the first query, and remembers a missing row
 * as well. An entry stays until the matching Changed method drops it, so a writer has to call that
 * after storing a row.
 */
#include "core/writers/MasterNames.h"

#include "core/text/FieldText.h"

const std::optional<std::string>& MasterNames::Trainer(std::string_view code) {
  return Find(mTrainers, "SELECT ChokyosiRyakusyo FROM CHOKYO WHERE ChokyosiCode = ?", code);
}

const std::optional<std::string>& MasterNames::Jockey(std::string_view code) {
  return Find(mJockeys, "SELECT KisyuRyakusyo FROM KISYU WHERE KisyuCode = ?", code);
}

const MasterNames::Breeder* MasterNames::BreederOf(std::string_view kettoNum) {
  const auto [entry, isNew] = mBreederOf.try_emplace(std::string(kettoNum));
  if (isNew) {
    const Rows rows = mMain.Query("SELECT BreederCode, BreederName FROM UMA WHERE KettoNum = ?", {kettoNum});
    if (!rows.Empty()) {
      // Breeders of the same code and name share one element of the set. Its elements never move
      // and none is erased, so the pointers stay valid even after HorseChanged.
      Breeder breeder{rows[0].Text("BreederCode"), ReplaceAll(rows[0].Text("BreederName"), "　", "")};
      entry->second = &*mBreeders.insert(std::move(breeder)).first;
    }
  }
  return entry->second;
}

// The reference is to the single remembered value, which a call for another race overwrites.
const std::optional<std::string>& MasterNames::PlaceOdds(std::string_view raceKey) {
  if (mOddsRace != raceKey) {
    const Rows rows = mMain.Query("SELECT FukuData FROM ODDS_TANPUKUWAKU WHERE KeyCord = ?", {raceKey});
    mPlaceOdds = rows.Empty() ? std::nullopt : std::optional(rows[0].Text("FukuData"));
    mOddsRace = raceKey;
  }
  return mPlaceOdds;
}

// For code "0" no query is made.
void MasterNames::Complete(RowValues& values, size_t code, size_t shortName, Lookup lookup) {
  if (values.Text(code) == "0") {
    values.Set(shortName, " ");
  } else if (const std::optional<std::string>& name = (this->*lookup)(values.Text(code))) {
    values.Set(shortName, *name);
  }
}

const std::optional<std::string>& MasterNames::Find(Names& names, const std::string& sql,
                                                    std::string_view code) {
  const auto [entry, isNew] = names.try_emplace(std::string(code));
  if (isNew) {
    const Rows rows = mMain.Query(sql, {code});
    // NULL becomes an empty text, which still counts as found; only a missing row leaves the entry
    // without a value.
    if (!rows.Empty()) entry->second = std::string(rows[0].Get(0).value_or(""));
  }
  return entry->second;
}
