/*
 * Copies the rows of one older Access table into the main database, from one source file or from a
 * pair whose rows are matched by key. Run opens the readers, sorts and counts the rows, and only
 * then begins a write transaction. Each row goes through the writer, which is flushed before a
 * commit. A stop or an error leaves Run as an exception, and the batch that is open is dropped
 * with its transaction.
 */
#include "builder/legacy/TableConversion.h"

#include <stdexcept>

#include "builder/legacy/LegacyWriter.h"
#include "core/jobs/LocalTime.h"
#include "core/text/FieldText.h"

namespace {

// Ten thousand is one 万, the unit of the progress message: at row 30,000 it says 3. Another size
// would need another text.
constexpr int kBatchRows = 10'000;
/// In characters: titles and counts stand one below the other in the log.
constexpr size_t kLogColumnWidth = 7;

}  // namespace

std::filesystem::path LegacyFile(const std::filesystem::path& folder, std::string_view name) {
  return folder / ("sub" + std::string(name) + ".mdb");
}

void TableConversion::Run(const std::filesystem::path& legacyFolder, Database& main) {
  mReport.Step(0, kWholeBar);
  if (mTable.saysPreparing) mReport.CurrentRecord("　" + mTable.title + "データの変換の準備をしています。");
  const auto& second = mTable.secondHalf;
  LegacyReader source(LegacyFile(legacyFolder, mTable.name), mTable.name);
  std::optional<LegacyReader> secondSource;
  if (second) secondSource.emplace(LegacyFile(legacyFolder, second->name), second->name);
  LegacyWriter writer(mTable, main, source, second ? &*secondSource : nullptr);

  RowIndex rows(source, mTable.order, [this] { StopIfAsked(); });
  CheckCount(mTable.name, source, rows);
  std::optional<RowIndex> secondRows;
  if (second) {
    secondRows.emplace(*secondSource, second->key, [this] { StopIfAsked(); });
    CheckCount(second->name, *secondSource, *secondRows);
  }
  LogStart(rows.Size());

  std::optional<WriteTransaction> batch(std::in_place, main);
  const auto commit = [&] {
    writer.Flush();
    batch->Commit();
  };
  for (int row = 1; rows.MoveToNext(); ++row) {
    mReport.Step(row, static_cast<int>(rows.Size()));
    if (mTable.commitsBatches && row % kBatchRows == 0) {
      commit();
      mReport.CurrentRecord(" " + std::to_string(row / kBatchRows) + " 万件のデータの変換を終了しました。");
      batch.emplace(main);
    }
    // Set before Store and cleared after it, so that Key() still names the row when Store throws,
    // and is empty when a stop ends the run.
    mKey = writer.KeyText();
    ShowRow(source);
    writer.Store([&] { return secondRows->MoveToMatch(source, second->keyInFirstHalf); });
    mKey.clear();
    StopIfAsked();
  }
  mReport.CurrentRecord(mTable.saysSaving ? "　" + mTable.title + "データを保存しています。" : "");
  // The last chance to stop: what was stored since the last batch, or the whole table if it has no
  // batches, is still uncommitted.
  StopIfAsked();
  commit();
}

/// A header may name too few rows when Access was not closed properly; nothing is lost then.
void TableConversion::CheckCount(std::string_view name, const LegacyReader& reader,
                                 const RowIndex& rows) const {
  // With 100 rows promised, 98 read end the conversion, while 102 only give a warning.
  if (rows.Size() == reader.PromisedRows()) return;
  const std::string file = LegacyFile({}, name).string();
  const std::string counts = "（記録された件数 " + std::to_string(reader.PromisedRows()) +
                             "、読み込めた件数 " + std::to_string(rows.Size()) + "）";
  if (rows.Size() < reader.PromisedRows()) throw std::runtime_error(file + " が壊れています。" + counts);
  mReport.Log(ClockText() + "　警告：" + file + " のデータ数が一致しません。" + counts);
}

void TableConversion::LogStart(size_t rows) const {
  const std::string padded = mTable.title + "　　　　　　　";
  // Fills the title up to 7 characters with wide blanks: a title of 4 gets 3. A longer title would
  // make substr throw.
  const std::string_view padding = Characters(padded, 1, kLogColumnWidth).substr(mTable.title.size());
  const std::string count = std::string(kLogColumnWidth, ' ') + std::to_string(rows);
  mReport.Log(ClockText() + "　" + mTable.title + "データを変換しています。" + std::string(padding) +
              "（データ数 =" + count.substr(count.size() - kLogColumnWidth) + " 件）");
}

void TableConversion::ShowRow(LegacyReader& source) const {
  std::string caption;
  for (const std::string& column : mTable.caption) caption += source.Text(column);
  mReport.CurrentRecord(caption);
}

void TableConversion::StopIfAsked() const {
  if (mTable.canBeStopped && mReport.CancelAsked()) throw Stopped();
}
