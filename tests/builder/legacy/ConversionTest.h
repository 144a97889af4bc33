/*
 * Common ground for the conversion tests: it builds older Access files from a few named values,
 * converts them and reads the result back as text. File takes its columns from the schema of the
 * target table, so a row names just the values that matter to a test. Write puts such files into
 * the folder that Convert reads, and Select looks into the database that Convert fills.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "builder/legacy/DBchange.h"
#include "core/text/FieldText.h"
#include "support/AccessFile.h"
#include "support/RecordingReport.h"
#include "support/TestDatabase.h"

/// A folder for the older files, and an empty database to convert them into.
class ConversionTest : public testing::Test {
protected:
  using Values = std::map<std::string, std::optional<std::string>>;

  // Both UMA_RACE_A and UMA_RACE_B belong to UMA_RACE, and KISHU_SEISEKI becomes KISYU_SEISEKI; a
  // name with neither part stays as it is.
  static std::string TargetOf(const std::string& name) {
    return name.starts_with("UMA_RACE") ? "UMA_RACE" : ReplaceAll(name, "KISHU", "KISYU");
  }

  /// `more` and the columns that make up a race's key, such as "200401040611".
  static Values Race(const std::string& key, Values more = {}) {
    // insert keeps what `more` already has, so a test can override a part of the key. RaceNum is
    // all that follows the tenth digit: "20040104069" gives "9".
    more.insert({{"Year", key.substr(0, 4)},
                 {"MonthDay", key.substr(4, 4)},
                 {"JyoCD", key.substr(8, 2)},
                 {"RaceNum", key.substr(10)},
                 {"Kaiji", "01"},
                 {"Nichiji", "02"}});
    return more;
  }

  /// An older table with all the columns of its target. What a row doesn't name is `others`.
  static AccessFile File(const std::string& name, const std::vector<Values>& rows,
                         const std::optional<std::string>& others = std::nullopt) {
    AccessFile file{.table = name, .columns = {}, .rows = {}};
    for (const NamedWidth& column : FindTable(TargetOf(name)).columns) {
      // The older files say Kumiban where the schema says Kumi, so rows have to use the older
      // name, such as PayUmarenKumiban1.
      file.columns.push_back({ReplaceAll(column.name, "Kumi", "Kumiban")});
    }
    for (const Values& values : rows) {
      AccessFile::Row& row = file.rows.emplace_back();
      for (const AccessFile::Column& column : file.columns) {
        const auto found = values.find(column.name);
        row.push_back(found == values.end() ? others : found->second);
      }
    }
    // These names change after the rows are filled, since the values are looked up by column name.
    // That way the same rows serve for both halves of the runners.
    for (AccessFile::Column& column : file.columns) {
      const std::string& is = column.name;
      const bool isKey = is == "Year" || is == "MonthDay" || is == "RaceNum" || is == "KettoNum";
      if (isKey && name == "UMA_RACE_B") column.name = "B_" + is;
    }
    return file;
  }

  void Write(const AccessFile& file) { mLegacy.Write("sub" + file.table + ".mdb", file.Bytes()); }
  void Write(const std::string& name, const std::vector<Values>& rows) { Write(File(name, rows)); }
  void WriteRunners(const std::vector<Values>& rows) {
    Write("UMA_RACE_A", rows);
    Write("UMA_RACE_B", rows);
  }

  Outcome Convert() { return DBchange(mLegacy.Path(), mDatabase.Folder(), mReport).DB_Change(); }

  /// Every row of a query as its values with "|" between.
  std::vector<std::string> Select(const std::string& sql) {
    std::vector<std::string> rows;
    SQLite::Statement query(mDatabase.Writer().Raw(), sql);
    while (query.executeStep()) {
      std::string& row = rows.emplace_back();
      for (int i = 0; i < query.getColumnCount(); ++i) {
        // A null shows as NULL and an empty text as nothing, which lets the tests tell them apart.
        row += (i == 0 ? "" : "|") + std::string(query.getColumn(i).getText("NULL"));
      }
    }
    return rows;
  }

  TempFolder mLegacy;
  TestDatabase mDatabase;
  RecordingReport mReport;
};
