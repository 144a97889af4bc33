#include "viewer/data/odds/clsDataOD.h"

#include <algorithm>

#include "viewer/data/format/Figures.h"

namespace {

/// The columns of every bet type go by the same names here. The trifecta's odds and all votes lie in files
/// that a database may lack.
DataRow ReadBet(PageReader& reader, const BetType& type, OddsMode mode, const QString& raceKey) {
  const BetColumns& columns = type.Columns(mode);
  if (!reader.Has(columns.file)) return {};
  const QString sql =
      QString("SELECT DataKubun, %1 AS Time, %2 AS Sale, %3 AS Total, %4 AS Packed FROM %5 WHERE KeyCord = ?")
          .arg(mode == OddsMode::Odds ? "HappyoTime" : "NULL", columns.saleFlag, columns.total,
               columns.packed, columns.table);
  return ReadRow(reader.File(columns.file), sql.toStdString(), {raceKey});
}

/// The flag is 0 for a bet that is not offered, 1 and 3 for one that was called off before or after its sale
/// began, and 7 for one that is sold. The tables differ in what any other flag counts as.
bool IsOffered(const DataRow& row, const BetType& type, OddsMode mode) {
  const QString flag = row.TextOr("Sale", mode == OddsMode::Odds ? "?" : "0");
  if (mode == OddsMode::Votes) return flag != "0" || type.tab == OddsTab::Trifecta;
  if (type.tab == OddsTab::Horses) return flag == "1" || flag == "3" || flag == "7";
  return flag != "0" && !flag.isEmpty();
}

QString HappyoString(const DataRow& row) {
  const QString kind = row.Text("DataKubun");
  if (kind == "1") return "データ: " + MDHM(row.Text("Time")) + " 現在";
  if (kind == "2") return "前売り最終";
  if (kind == "3") return "最終";
  if (kind == "4" || kind == "5") return "確定";
  return kind == "9" ? "中止" : "";
}

QString TotalText(const BetType& type, OddsMode mode, qint64 votes) {
  const char* colon = mode == OddsMode::Votes && type.tab == OddsTab::Trifecta ? "票：" : "：";
  return QString(type.name) + colon + QString::number(votes) + "票";
}

TabFigures ReadTab(PageReader& reader, const QString& raceKey, OddsTab tab, OddsMode mode) {
  TabFigures figures;
  figures.tab = tab;
  figures.mode = mode;
  bool shown = false;
  for (const BetType& type : BetTypes()) {
    if (type.tab != tab) continue;
    const DataRow row = ReadBet(reader, type, mode, raceKey);
    const bool offered = IsOffered(row, type, mode);
    figures.bets.emplace_back(type, mode,
                              offered || mode == OddsMode::Votes ? row.Text("Packed") : QString());
    figures.announcement = HappyoString(row);
    if (const qint64 votes = row.Amount("Total")) figures.totals << TotalText(type, mode, votes);
    // The horses are worth a look before anything is sold.
    const bool showsHorses = tab == OddsTab::Horses && mode == OddsMode::Odds && !row.IsNull("DataKubun");
    shown = shown || showsHorses || (offered && !figures.bets.back().Empty());
  }
  if (!shown) figures.bets.clear();
  return figures;
}

Entrants ReadRunners(Database& database, const QString& raceKey) {
  // A jockey without a page has no code here, and so no link.
  const DataRows rows = ReadRows(database, R"(
    SELECT Wakuban, Umaban, Bamei, KettoNum, SexCD, Barei, DataKubun, KisyuRyakusyo, KisyuCodeBefore,
      KisyuRyakusyoBefore, (SELECT KisyuCode FROM KISYU k WHERE k.KisyuCode = u.KisyuCode) AS KisyuCode
    FROM UMA_RACE u WHERE KeyCord = ? ORDER BY CAST(Umaban AS INTEGER))",
                                 {raceKey});
  // Numbers are drawn a day or two after the runners are named.
  const bool drawn = std::ranges::all_of(rows, [](const DataRow& row) { return row.Number("Umaban") > 0; });
  return drawn ? ReadEntrants(database, rows) : Entrants();
}

}  // namespace

bool clsDataOD::Fetch(PageReader& reader, const QString& raceKey, OddsMode mode,
                      const std::function<void(TabFigures)>& show) {
  const Entrants runners = ReadRunners(reader.Main(), raceKey);
  if (runners.empty()) return false;
  std::exception_ptr firstError;
  for (int tab = 0; tab < kOddsTabs; ++tab) {
    try {
      TabFigures figures = ReadTab(reader, raceKey, static_cast<OddsTab>(tab), mode);
      figures.runners = runners;
      show(std::move(figures));
    } catch (const std::exception&) {
      if (!firstError) firstError = std::current_exception();
    }
  }
  if (firstError) std::rethrow_exception(firstError);
  return true;
}
