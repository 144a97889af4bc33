/*
 * Reads the horses of a race from the database: the entrants with their UMA rows, a horse's
 * ancestors, and its past runs. The functions keep no state. A row that isn't found becomes an
 * empty one instead of an error, so callers have to ask whether it was there.
 */
#include "viewer/data/Entrants.h"

#include "viewer/data/Texts.h"

Entrants ReadEntrants(Database& database, const DataRows& entries) {
  Entrants entrants;
  for (const DataRow& entry : entries) {
    // One entrant for each entry, in the same order, even when UMA has no such horse.
    entrants.push_back(
        {entry, ReadRow(database, "SELECT * FROM UMA WHERE KettoNum = ?", {entry.Text("KettoNum")}), {}, {}});
  }
  return entrants;
}

Ancestors ReadAncestors(Database& database, const DataRow& horse) {
  Ancestors ancestors;
  for (size_t i = 0; i < ancestors.size(); ++i) {
    const int n = static_cast<int>(i) + 1;
    const QString number = horse.Text("Ketto3InfoHansyokuNum#", n);
    const DataRow row =
        ReadRow(database, "SELECT Bamei, BameiEng FROM HANSYOKU WHERE HansyokuNum = ?", {number});
    QString name = Trim(row.Text("Bamei"));
    // The name falls back from Bamei to BameiEng, then to the copy in the horse's own row, which
    // also serves ancestors that HANSYOKU lacks.
    if (name.isEmpty()) name = Trim(row.Text("BameiEng"));
    if (name.isEmpty()) name = Trim(horse.Text("Ketto3InfoBamei#", n));
    ancestors[i] = {number, name, row.Found()};
  }
  return ancestors;
}

// Newest first. The tilde sorts after the digits, so runs on lastDay itself are included: a key
// that begins with 20240505 and goes on with a digit is less than 20240505~. A run without a race
// keeps its row, with NULL in the columns of RACE.
DataRows ReadRuns(Database& database, const QString& kettoNum, const QString& lastDay) {
  // The plus signs keep the engine on the index of the horse's runs. A left join, so that it never begins
  // with the races.
  return ReadRows(database, R"(
    SELECT u.KeyCord, u.DataKubun, u.Year, u.MonthDay, u.JyoCD, u.Kaiji, u.Nichiji, u.RaceNum, u.Wakuban,
      u.Umaban, u.KettoNum, u.Bamei, u.Futan, u.Blinker, u.KisyuCode, u.KisyuRyakusyo, u.KisyuRyakusyoBefore,
      u.MinaraiCD, u.BaTaijyu, u.ZogenFugo, u.ZogenSa, u.IJyoCD, u.KakuteiJyuni, u.Time, u.Jyuni1c,
      u.Jyuni2c, u.Jyuni3c, u.Jyuni4c, u.Odds, u.Ninki, u.Honsyokin, u.Fukasyokin, u.HaronTimeL3, u.TimeDiff,
      u.KettoNum1, u.Bamei1, u.KettoNum2, u.Bamei2, u.KettoNum3, u.Bamei3, u.KyakusituKubun,
      r.KeyCord AS RaceKey, r.DataKubun AS RaceDataKubun, r.YoubiCD, r.Hondai, r.Ryakusyo6, r.GradeCD,
      r.SyubetuCD, r.JyokenCD5, r.JyuryoCD, r.Kyori, r.TrackCD, r.TorokuTosu, r.SyussoTosu, r.TenkoCD,
      r.SibaBabaCD, r.DirtBabaCD
    FROM UMA_RACE u LEFT JOIN RACE r ON r.KeyCord = u.KeyCord
    WHERE u.KettoNum = ? AND +u.KeyCord < ?
    ORDER BY +u.Year DESC, +u.MonthDay DESC, +u.RaceNum DESC, +u.JyoCD DESC)",
                  {kettoNum, lastDay + "~"});
}

// RaceKey comes from RACE's side of the join in ReadRuns, so it is NULL when no race matched;
// KeyCord is the run's own and wouldn't tell.
bool HasRace(const DataRow& run) {
  return !run.IsNull("RaceKey");
}
