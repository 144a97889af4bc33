#include "core/writers/MasterNames.h"

const std::optional<std::string>& MasterNames::Trainer(std::string_view code) {
  return Find(mTrainers, "SELECT ChokyosiRyakusyo FROM CHOKYO WHERE ChokyosiCode = ?", code);
}

const std::optional<std::string>& MasterNames::Jockey(std::string_view code) {
  return Find(mJockeys, "SELECT KisyuRyakusyo FROM KISYU WHERE KisyuCode = ?", code);
}

const std::optional<MasterNames::Breeder>& MasterNames::BreederOf(std::string_view kettoNum) {
  const auto [entry, isNew] = mBreeders.try_emplace(std::string(kettoNum));
  if (isNew) {
    const Rows rows = mMain.Query("SELECT BreederCode, BreederName FROM UMA WHERE KettoNum = ?", {kettoNum});
    if (!rows.Empty()) entry->second = Breeder{rows[0].Text("BreederCode"), rows[0].Text("BreederName")};
  }
  return entry->second;
}

void MasterNames::CompleteTrainer(RowValues& values, size_t code, size_t shortName) {
  if (values.Text(code) == "0") {
    values.Set(shortName, " ");
  } else if (const std::optional<std::string>& name = Trainer(values.Text(code))) {
    values.Set(shortName, *name);
  }
}

const std::optional<std::string>& MasterNames::Find(Names& names, const std::string& sql,
                                                    std::string_view code) {
  const auto [entry, isNew] = names.try_emplace(std::string(code));
  if (isNew) {
    const Rows rows = mMain.Query(sql, {code});
    if (!rows.Empty()) entry->second = std::string(rows[0].Get(0).value_or(""));
  }
  return entry->second;
}
