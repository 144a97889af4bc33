/*
 * Stores horses in the table UMA and adds what the column rules can't express: a name without
 * country marks, the trainer's short name from the shared MasterNames, and a blank breeder name
 * for code "0" in new rows.
 */
#include "core/text/FieldText.h"
#include "core/writers/MasterFields.h"
#include "core/writers/MasterWriters.h"
#include "core/writers/TableWriter.h"

namespace {

class HorseWriter : public TableWriter {
public:
  HorseWriter(Database& main, MasterNames& names) : TableWriter(main, HorseFields()), mNames(names) {}

private:
  void Complete(const RecordView&, Purpose purpose, RowValues& values) override {
    RemoveCountries(values.Buffer(mNameEng), purpose);
    mNames.CompleteTrainer(values, mTrainer, mTrainerName);
    if (purpose == Purpose::Insert && values.Text(mBreeder) == "0") values.Set(mBreederName, " ");
  }

  void Stored(const RecordView&, Purpose, const RowValues& values) override {
    // MasterNames may remember this horse's breeder, or that it had no row; without this, runners
    // would go on getting the old answer.
    mNames.HorseChanged(values.Text(mKettoNum));
  }

  // Edits the row's text in place. The bare "JPN" and empty brackets go only from new rows; the
  // marks in brackets go for every purpose.
  static void RemoveCountries(std::string& name, Purpose purpose) {
    for (const std::string_view mark : {"(JPN)", "(USA)", "(GB)", "(AUS)", "(IRE)"}) Remove(name, mark);
    if (purpose != Purpose::Insert) return;
    Remove(name, "JPN");
    Remove(name, "()");
  }

  static void Remove(std::string& name, std::string_view mark) {
    if (name.find(mark) != std::string::npos) name = ReplaceAll(name, mark, "");
  }

  MasterNames& mNames;
  // Looked up once for each writer; the base class, which is given the table, is constructed
  // before these members.
  const size_t mKettoNum = IndexOf("KettoNum");
  const size_t mNameEng = IndexOf("BameiEng");
  const size_t mTrainer = IndexOf("ChokyosiCode");
  const size_t mTrainerName = IndexOf("ChokyosiRyakusyo");
  const size_t mBreeder = IndexOf("BreederCode");
  const size_t mBreederName = IndexOf("BreederName");
};

}  // namespace

std::unique_ptr<RecordWriter> MakeHorseWriter(Database& main, MasterNames& names) {
  return std::make_unique<HorseWriter>(main, names);
}
