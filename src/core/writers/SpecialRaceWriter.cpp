#include "core/records/SpecialRaceRecord.h"
#include "core/text/FieldText.h"
#include "core/writers/MasterFields.h"
#include "core/writers/MasterWriters.h"
#include "core/writers/TableWriter.h"

namespace {

/// A special race and the horses entered for it.
class SpecialRaceWriter : public TableWriter {
public:
  explicit SpecialRaceWriter(Database& main)
      : TableWriter(main, SpecialRaceFields()), mEntries(main, SpecialEntryFields()) {}

private:
  /// The entries are numbered anew in every record, so those of an earlier one give way to them. A withdrawn
  /// record lists nothing and leaves them.
  void Stored(const RecordView& race, Purpose, const RowValues&) override {
    constexpr std::string_view kWithdrawn = "0";
    if (race.DataKubun() != kWithdrawn) {
      Connection().Execute("DELETE FROM TOKU WHERE KeyCord = ?", {race.RaceKey()});
    }
    constexpr int kHead = TotalWidth(kRaceHead);
    constexpr int kLength = kEntryBlock.Length();
    for (int position = mFirstEntry; position < kSpecialRaceRecord.Length(); position += kLength) {
      if (Val(RecordView(race.Cut(position, kLength)).Cut(mNumber)) == 0) break;
      mEntry.assign(race.Cut(1, kHead)).append(race.Cut(position, kLength));
      mEntries.Store(RecordView(mEntry));
    }
  }

  TableWriter mEntries;
  std::string mEntry;
  const Layout::Slot mNumber = Layout(kEntryBlock).Find("Num");
  const int mFirstEntry = Layout(kSpecialRaceRecord).Find("Entry1").position;
};

}  // namespace

std::unique_ptr<RecordWriter> MakeSpecialRaceWriter(Database& main, MasterNames&) {
  return std::make_unique<SpecialRaceWriter>(main);
}
