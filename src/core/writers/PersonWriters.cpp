/*
 * Stores jockeys and trainers together with their results. For each person record the main row is
 * completed and stored first; Stored then tells MasterNames of the change and hands the same
 * record to a ResultsWriter, which cuts three result rows out of it. The short name goes the same
 * way: it is worked out for a new person's main row and passed on to the first result row.
 */
#include <optional>

#include "core/records/PersonRecords.h"
#include "core/text/FieldText.h"
#include "core/writers/MasterFields.h"
#include "core/writers/MasterWriters.h"
#include "core/writers/TableWriter.h"

namespace {

/// The first six characters of a name, of a foreign one those behind the initials ("Ｃ．", "Ａ．Ｂ．").
std::string ShortName(std::string_view fullName) {
  constexpr size_t kLength = 6;
  const std::string name = ReplaceAll(fullName, "　", "");
  // A name that fits into six characters once its full-width blanks are gone is returned whole,
  // initials included.
  if (Characters(name, 1, kLength) == name) return name;
  // The fourth character is tested first, because a name with two initials has a dot in second
  // place as well. "Ａ．Ｂ．" has dots at 2 and 4, so the cut starts at 5; after a single "Ｃ．" it
  // starts at 3.
  const size_t first = Characters(name, 4, 1) == "．" ? 5 : Characters(name, 2, 1) == "．" ? 3 : 1;
  return std::string(Characters(name, first, kLength));
}

/// The results of a jockey or trainer: three rows, of which only the first carries the short name.
class ResultsWriter : public TableWriter {
public:
  ResultsWriter(Database& main, const FieldTable& fields, const RecordType& person, std::string_view code,
                std::string_view shortName)
      : TableWriter(main, fields),
        mCode(Layout(person).Find(code)),
        mFirstBlock(Layout(person).Find("Results1").position),
        mShortName(IndexOf(shortName)) {}

  /// A new person gets the rows that are missing, for a known one those that are there are updated.
  void StoreAll(const RecordView& person, Purpose purpose, std::string_view shortName) {
    constexpr int kLength = kResultsBlock.Length();
    for (int i = 0; i < 3; ++i) {
      // Builds a small record of its own for each row: the person's code, the row's digit "0" to
      // "2", then the i-th results block. The blocks must lie side by side in the person's record,
      // as each position is counted from the first.
      mBlock.assign(person.Cut(mCode));
      mBlock += static_cast<char>('0' + i);
      mBlock += person.Cut(mFirstBlock + i * kLength, kLength);
      // Complete reads this while the row is stored. It is a view of the caller's text and valid
      // only during this StoreAll.
      mName = i == 0 ? shortName : " ";
      if (purpose == Purpose::Insert) {
        StoreMissing(RecordView(mBlock));
      } else {
        StoreKnown(RecordView(mBlock));
      }
    }
  }

private:
  void Complete(const RecordView&, Purpose purpose, RowValues& values) override {
    if (purpose == Purpose::Insert) values.Set(mShortName, mName);
  }

  const Layout::Slot mCode;
  const int mFirstBlock;
  const size_t mShortName;
  std::string mBlock;
  std::string_view mName;
};

class JockeyWriter : public TableWriter {
public:
  JockeyWriter(Database& main, MasterNames& names)
      : TableWriter(main, JockeyFields()),
        mNames(names),
        mResults(main, JockeyResultsFields(), kJockeyRecord, "KisyuCode", "KisyuRyakusyo") {}

private:
  void Complete(const RecordView& record, Purpose purpose, RowValues& values) override {
    // Comes before the return below because updates need the trainer's name completed, too.
    mNames.CompleteTrainer(values, mTrainer, mTrainerName);
    if (purpose != Purpose::Insert) return;
    const std::string name = ShortName(record.Text(mName));
    if (!name.empty()) values.Set(mShortName, name);
  }

  void Stored(const RecordView& record, Purpose purpose, const RowValues& values) override {
    mNames.JockeyChanged(values.Text(mCode));
    // The short name stays unset when a new jockey's name is empty, so a blank stands in for it.
    mResults.StoreAll(record, purpose, values.IsSet(mShortName) ? values.Text(mShortName) : " ");
  }

  MasterNames& mNames;
  ResultsWriter mResults;
  const Layout::Slot mName = Layout(kJockeyRecord).Find("KisyuName");
  const size_t mCode = IndexOf("KisyuCode");
  const size_t mShortName = IndexOf("KisyuRyakusyo");
  const size_t mTrainer = IndexOf("ChokyosiCode");
  const size_t mTrainerName = IndexOf("ChokyosiRyakusyo");
};

class TrainerWriter : public TableWriter {
public:
  TrainerWriter(Database& main, MasterNames& names)
      : TableWriter(main, TrainerFields()),
        mNames(names),
        mResults(main, TrainerResultsFields(), kTrainerRecord, "ChokyosiCode", "ChokyosiRyakusyo") {}

private:
  void Complete(const RecordView&, Purpose purpose, RowValues& values) override {
    if (purpose == Purpose::Insert) values.Set(mShortName, ShortName(values.Text(mName)));
  }

  void Stored(const RecordView& record, Purpose purpose, const RowValues& values) override {
    mNames.TrainerChanged(values.Text(mCode));
    mResults.StoreAll(record, purpose, values.Text(mShortName));
  }

  MasterNames& mNames;
  ResultsWriter mResults;
  const size_t mCode = IndexOf("ChokyosiCode");
  const size_t mName = IndexOf("ChokyosiName");
  const size_t mShortName = IndexOf("ChokyosiRyakusyo");
};

}  // namespace

std::unique_ptr<RecordWriter> MakeJockeyWriter(Database& main, MasterNames& names) {
  return std::make_unique<JockeyWriter>(main, names);
}

std::unique_ptr<RecordWriter> MakeTrainerWriter(Database& main, MasterNames& names) {
  return std::make_unique<TrainerWriter>(main, names);
}
