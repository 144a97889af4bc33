/*
 * Runs the conversion of old table files into the main database. Both public methods first see
 * which files are present and then hand the names to `Convert`, together with a function that
 * finds the table for a name. `Convert` works through them in order on one connection and turns
 * every standard exception into a logged outcome.
 */
#include "builder/legacy/DBchange.h"

#include <sqlite3.h>

#include <stdexcept>

#include "builder/legacy/TableConversion.h"
#include "core/database/Schema.h"
#include "core/jobs/LocalTime.h"

namespace {

Database OpenMain(const std::filesystem::path& folder) {
  const std::filesystem::path file = folder / FileName(DatabaseFile::Main);
  if (!std::filesystem::exists(file)) throw std::runtime_error(file.string() + " が見つかりません。");
  return Database(file, Access::Write);
}

}  // namespace

Outcome DBchange::DB_Change() {
  std::vector<std::string> present;
  for (const std::string& name : LegacyNames()) {
    if (IsPresent(name)) present.push_back(name);
  }
  return present.empty() ? Outcome::NoData : Convert(present, FindLegacyTable);
}

Outcome DBchange::RAKaiSel() {
  const std::string& name = RaceMeetSelectionTable().name;
  if (!IsPresent(name)) return Outcome::NoData;
  return Convert({name}, [](std::string_view) { return &RaceMeetSelectionTable(); });
}

// A path that can't be examined counts as missing instead of throwing, and so does a folder of
// that name.
bool DBchange::IsPresent(const std::string& name) {
  const std::filesystem::path file = LegacyFile(mLegacyFolder, name);
  std::error_code unreadable;
  if (std::filesystem::is_regular_file(file, unreadable)) return true;
  mReport.Log("　" + file.string() + " が見つかりません。");
  return false;
}

// `names` must not be empty, since the first one stands in the log if the database can't even be
// opened.
Outcome DBchange::Convert(const std::vector<std::string>& names,
                          const LegacyTable* (*tableOf)(std::string_view)) {
  std::string current = names.front();
  // Lives outside the `try` block so that `end` can still ask for the key after an exception.
  std::optional<TableConversion> conversion;
  const auto end = [&](Outcome outcome, const std::string& reason = "") {
    const std::string key =
        conversion && !conversion->Key().empty() ? "（キー " + conversion->Key() + "）" : "";
    const std::string words = outcome == Outcome::Failed ? "変換に失敗しました。" : "変換を中止しました。";
    mReport.Log(ClockText() + "　[" + current + "] " + words + key + reason, LogStyle::Alarm);
    return outcome;
  };
  try {
    Database main = OpenMain(mDatabaseFolder);
    main.WaitUnless([this] { return mReport.CancelAsked(); });
    for (const std::string& name : names) {
      current = name;
      if (const LegacyTable* table = tableOf(name)) {
        // Checked before the file is read, so that a missing target is reported by its name.
        if (!main.HasTable(table->target)) {
          throw std::runtime_error("データベースにテーブル " + table->target + " がありません。");
        }
        conversion.emplace(*table, mReport).Run(mLegacyFolder, main);
      } else {
        // A name without a table has nothing to convert, but its file must still open and have a
        // readable catalogue; a damaged one ends the run.
        LegacyReader::Check(LegacyFile(mLegacyFolder, name));
      }
    }
    main.Checkpoint();
    return Outcome::Done;
  } catch (const TableConversion::Stopped&) {
    return end(Outcome::Cancelled);
  } catch (const SQLite::Exception& error) {
    // A busy database after a request to stop means that the wait was broken off, which is no
    // failure. This handler must stand before the general one, which would catch the exception
    // too.
    const bool stoppedWaiting = error.getErrorCode() == SQLITE_BUSY && mReport.CancelAsked();
    return stoppedWaiting ? end(Outcome::Cancelled) : end(Outcome::Failed, ReasonText(error));
  } catch (const std::exception& error) {
    return end(Outcome::Failed, error.what());
  }
}
