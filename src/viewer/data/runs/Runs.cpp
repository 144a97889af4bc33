/*
 * Reads runs joined with their races and answers basic questions about the rows. The three readers
 * differ only in the condition they give to Select, so their rows have the same columns and any
 * function about runs can take them.
 */
#include "viewer/data/runs/Runs.h"

#include "viewer/data/format/Texts.h"

namespace {

/// A left join, so that the engine never begins with the races.
std::string Select(const char* condition) {
  // Day, racecourse and race number come from the run's own row, so they are there even if the
  // race is missing. The condition is appended as it stands; values belong in its placeholders.
  return std::string(R"(
    SELECT u.KeyCord, u.DataKubun, u.Year, u.MonthDay, u.JyoCD, u.Kaiji, u.Nichiji, u.RaceNum, u.Wakuban,
      u.Umaban, u.KettoNum, u.Bamei, u.Futan, u.Blinker, u.KisyuCode, u.KisyuRyakusyo, u.KisyuRyakusyoBefore,
      u.MinaraiCD, u.BaTaijyu, u.ZogenFugo, u.ZogenSa, u.IJyoCD, u.KakuteiJyuni, u.Time, u.Jyuni1c,
      u.Jyuni2c, u.Jyuni3c, u.Jyuni4c, u.Odds, u.Ninki, u.Honsyokin, u.Fukasyokin, u.HaronTimeL3, u.TimeDiff,
      u.KettoNum1, u.Bamei1, u.KettoNum2, u.Bamei2, u.KettoNum3, u.Bamei3, u.KyakusituKubun, u.KisyuCodeBefore,
      r.KeyCord AS RaceKey, r.YoubiCD, r.Hondai, r.Ryakusyo6, r.GradeCD, r.SyubetuCD, r.JyokenCD5,
      r.JyuryoCD, r.Kyori, r.TrackCD, r.TorokuTosu, r.SyussoTosu, r.TenkoCD, r.SibaBabaCD, r.DirtBabaCD
    FROM UMA_RACE u LEFT JOIN RACE r ON r.KeyCord = u.KeyCord
    WHERE )") +
         condition;
}

}  // namespace

DataRows ReadRuns(Database& database, const QString& kettoNum, const QString& lastDay) {
  // Horses without a number of their own share the one of zeros.
  if (Emp(kettoNum)) return {};
  // The plus signs keep the engine on the index of the horse's runs.
  static const std::string kSql = Select(R"(u.KettoNum = ? AND +u.KeyCord < ?
    ORDER BY +u.Year DESC, +u.MonthDay DESC, +u.RaceNum DESC, +u.JyoCD DESC)");
  // "~" sorts after digits, so keys that begin with the last day itself are still below the bound.
  // The default becomes "9999~", above any year.
  return ReadRows(database, kSql, {kettoNum, lastDay + "~"});
}

DataRow ReadRun(Database& database, const QString& raceKey, const QString& kettoNum) {
  static const std::string kSql = Select("u.KeyCord = ? AND u.KettoNum = ?");
  return ReadRow(database, kSql, {raceKey, kettoNum});
}

DataRow ReadRide(Database& database, const QString& raceKey, const QString& kisyuCode) {
  static const std::string kSql = Select("u.KeyCord = ? AND u.KisyuCode = ?");
  return ReadRow(database, kSql, {raceKey, kisyuCode});
}

QString RaceDay(const DataRow& run) {
  return run.Text("Year") + run.Text("MonthDay");
}

bool HasRace(const DataRow& run) {
  // Relies on the alias set in Select: after the left join it is NULL exactly when no race
  // matched.
  return !run.IsNull("RaceKey");
}

bool IsCancelled(const DataRow& run) {
  return run.Text("DataKubun") == "9";
}
