/*
 * Reads the head of a special race, then its horses, and shows each tab as soon as its data is
 * there. The entries come first; two threads then read the runs while the calling thread makes the
 * grids that do not need them. Only the best times wait for both threads. The horses are returned
 * with their runs and ancestors filled in, for grids that are made later.
 */
#include "viewer/data/special/clsDataTK.h"

#include <future>

#include "viewer/data/access/DeadLinks.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Keys.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/special/RegisteredGrids.h"

namespace {

QString Name(const DataRow& race) {
  const int edition = race.Number("Nkai");
  const QString grade = race.Text("GradeCD");
  // The length is tested as well, because an empty text, or a longer one such as "BC", would also
  // count as contained.
  const bool isGraded = grade.size() == 1 && QStringView(u"ABCFGH").contains(grade);
  return Conv::KIBJ3(race.Text("JyoCD")) + " " + QString::number(race.Number("RaceNum")) + "R　" +
         (edition == 0 ? "" : "第" + QString::number(edition) + "回 ") + race.Text("Hondai") +
         (isGraded ? "　" + Conv::GRAD2(grade) : "");
}

QString Course(const DataRow& race) {
  const QString kind = race.Text("CourseKubunCD");
  return (Trim(kind).isEmpty() ? "" : kind + " コース ") + Conv::TRCK2(race.Text("TrackCD")) + " 距離 " +
         FitSpaceNum(race.Number("Kyori"), 4) + "ｍ";
}

QString HandicapDay(const QString& date) {
  if (Val(date) == 0) return "";
  return "ハンデ発表　" + date.left(4) + "年" + QString::number(Val(date.mid(4, 2))) + "月" +
         QString::number(Val(date.mid(6, 2))) + "日";
}

/// Reads the horses' runs on a thread and a connection of its own, and touches nothing else of them. The
/// future waits for it when it is destroyed.
std::future<void> StartReadingRuns(const PageReader& reader, std::span<Entrant> horses,
                                   const QString& lastDay) {
  // The task holds `reader` by reference and points into the caller's horses, so both must outlive
  // the future, and the horses must not be moved or resized meanwhile.
  return std::async(std::launch::async,
                    [&reader, horses, lastDay] { ReadAllRuns(reader.Another().Main(), horses, lastDay); });
}

}  // namespace

std::optional<RaceHead> clsDataTK::ReadHead(Database& database, const QString& key) {
  // Only the race's part of the key is used, so a longer key finds its race too.
  const DataRow race =
      ReadRow(database, "SELECT * FROM TOKU_RACE WHERE KeyCord = ?", {key.left(kRaceKeyLength)});
  if (!race.Found()) return std::nullopt;
  const int horses = race.Number("TorokuTosu");
  const bool isHandicap = race.Text("JyuryoCD") == "1";

  RaceHead head;
  head.key = race.Text("KeyCord");
  head.race = race;
  head.title = ReadableDay(head.key) + Conv::YOBI7(race.Text("YoubiCD"));
  head.name = Name(race);
  head.stage = isHandicap ? Conv::TK_DKBN(race.Text("DataKubun")) : "";
  head.conditions = RaceConditions(race);
  head.course = Course(race);
  head.figures[0] = horses == 0 ? "" : "登録頭数　　" + QString::number(horses) + "頭";
  head.figures[1] = HandicapDay(race.Text("HandiDate"));
  head.madeOn = MadeOn(race);
  head.isShougai = IsShougai(race);
  return head;
}

Entrants clsDataTK::Fetch(PageReader& reader, const RaceHead& head,
                          const std::function<void(SpecialTab, const clsGridData&)>& show) {
  Database& database = reader.Main();
  // The left join keeps entries whose trainer is not in CHOKYO, with a null TrainerKey that
  // `RegisteredHorsesGrid` looks for. Adding 0 sorts by number; as text, "10" would come before
  // "9".
  Entrants horses = ReadEntrants(database, ReadRows(database, R"(
    SELECT t.*, c.ChokyosiCode AS TrainerKey
    FROM TOKU t LEFT JOIN CHOKYO c ON c.ChokyosiCode = t.ChokyosiCode
    WHERE t.KeyCord = ? ORDER BY t.Num + 0)",
                                                    {head.key}));
  if (horses.empty()) return horses;

  // A hundred horses have thousands of runs, which take twice as long to read as all the rest.
  const QString day = head.key.left(kDayLength);
  // The halves do not overlap, so no horse is filled by two threads. Five horses are split into 2
  // and 3; a single one leaves the first half empty.
  const size_t half = horses.size() / 2;
  // Declared after `horses` and so destroyed before it: even when a later step throws, the threads
  // have ended before the horses go.
  std::future<void> runs[] = {StartReadingRuns(reader, std::span(horses).first(half), day),
                              StartReadingRuns(reader, std::span(horses).subspan(half), day)};

  clsGridData list = RegisteredHorsesGrid(horses);
  // Has to come before the grid is shown, as it changes the links in it.
  DropDeadLinks(database, list);
  show(SpecialTab::Horses, list);
  show(SpecialTab::Conditions, RegisteredConditionsGrid(head.race, horses));

  // Fills the same horses that the threads are working on, which is only possible because those
  // touch nothing but the runs.
  ReadAllAncestors(database, horses);
  show(SpecialTab::Pedigrees, RegisteredPedigreeGrid(horses));

  // Waits for each half, and throws here what its thread threw.
  for (std::future<void>& reading : runs) reading.get();
  if (!head.isShougai) show(SpecialTab::BestTimes, RegisteredBestTimesGrid(head.race, horses));
  return horses;
}
