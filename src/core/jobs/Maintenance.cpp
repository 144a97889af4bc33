/*
 * Runs the index rebuild of the main database and, while the indexes are away, deletes old and
 * withdrawn races. The deletion is handed to RebuildAround as a callback and so shares its
 * transaction. Two framing lines enclose the log; after a database error the closing one is left
 * out and the reason is logged instead.
 */
#include "core/jobs/Maintenance.h"

#include "core/database/Database.h"
#include "core/jobs/IndexJob.h"
#include "core/jobs/JikanHyoji.h"
#include "core/jobs/LocalTime.h"

namespace {

constexpr size_t kHyphens = 28;

struct Deletion {
  const char* table;
  /// DataKubun values whose rows go whatever their year: '0' withdrawn, '1' list of entries, '9' cancelled.
  const char* kinds;
  // The first ODDS row speaks for all five, so a null here only skips the log line, not the
  // deletion.
  const char* subject;  ///< for the log; none where the line before tells of this table too
};

constexpr Deletion kDeletions[] = {
    {"SCHEDULE", "'0', '9'", "スケジュールデータ"},
    {"RACE", "'0', '1', '9'", "レースデータ"},
    {"UMA_RACE", "'0', '1', '9'", "馬毎のレースデータ、出走馬データ"},
    {"HARAI", "'0', '9'", "配当データ"},
    {"ODDS_TANPUKUWAKU", "'0', '9'", "オッズデータ"},
    {"ODDS_UMAREN", "'0', '9'", nullptr},
    {"ODDS_WIDE", "'0', '9'", nullptr},
    {"ODDS_UMATAN", "'0', '9'", nullptr},
    {"ODDS_SANREN", "'0', '9'", nullptr},
};

void DeleteOldRaces(Database& main, const std::string& year, const std::string& today, JobReport& report) {
  for (const Deletion& deletion : kDeletions) {
    if (deletion.subject) {
      report.Log(ClockText() + "　" + year + "年度以前の" + deletion.subject + "を削除しています。");
    }
    // Table and kinds come from the constant rows above and are pasted in, since SQL can't bind a
    // table name or a list; the year is bound.
    main.Execute(std::string("DELETE FROM ") + deletion.table + " WHERE Year <= ? OR DataKubun IN (" +
                     deletion.kinds + ")",
                 {year});
  }
  // The pair is compared from the left: with today at 20240315, rows of 2023 go, and those of 2024
  // with a MonthDay before 0315. Today's rows stay.
  main.Execute("DELETE FROM TOKU_RACE WHERE (Year, MonthDay) < (?, ?)",
               {today.substr(0, 4), today.substr(4)});
  report.Log("設定年度の削除は正常に終了しました。", LogStyle::Success);
}

}  // namespace

Outcome Maintenance::Run(JobReport& report) const {
  JikanHyoji(report, "開始時間 ", kHyphens);
  try {
    IndexJob(databaseFolder, report).RebuildAround([&](Database& main) {
      // Without a year the indexes are still made anew; only the deletion is left out.
      if (!lastDeleted) return;
      // DateText pads the year to four digits, so 2019 becomes "20190101" and then "2019".
      DeleteOldRaces(main, DateText(*lastDeleted / 1 / 1).substr(0, 4), DateText(today), report);
    });
  } catch (const SQLite::Exception& error) {
    report.Log("データベースの設定年度の変更に失敗しました。", LogStyle::Alarm);
    report.Log(ReasonText(error));
    report.Log("データベースは開始前の状態のままです。");
    return Outcome::Failed;
  }
  JikanHyoji(report, "終了時間 ", kHyphens);
  return Outcome::Done;
}
