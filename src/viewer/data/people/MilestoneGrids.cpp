/*
 * Makes the grids of a jockey's or trainer's graded wins and of a jockey's first rides and wins.
 * Each race is a Milestone, which takes its texts from a group of columns in the master row and
 * looks the race up in RACE. What it finds there serves only the links and the tip with the full
 * name, so a race that the database lacks still fills its row. The Put methods each fill the next
 * cells of the pen's row, and their order must match the headings.
 */
#include "viewer/data/people/MilestoneGrids.h"

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/RunnerCells.h"

namespace {

constexpr int kGradedWins = 3;

constexpr Heading kJockeysWins[] = {{"年月日"}, {"回場日"}, {"R"}, {"競走名"}, {"出走"}, {"馬　名"}};
constexpr Heading kTrainersWins[] = {{"年月日"},   {"場回日"},           {"Ｒ"},
                                     {"レース名"}, {"出走", "出走頭数"}, {"馬　名"}};
constexpr Heading kFirstRides[] = {
    {.text = " ", .merged = true}, {" "}, {"年月日"}, {"回場日"}, {"R"}, {"出走"}, {"馬　名"}, {"確定"},
    {"特記", "特記事項"}};

/// A race as 16 characters name it; "0" or nothing stands for none.
struct RaceIdent {
  // "2023052805021211" gives the date 20230528, place 05, meeting 02, day 12 and race 11. Of "0"
  // only the date gets a character, and the other parts are empty.
  explicit RaceIdent(const QString& id)
      : date(id.left(8)),
        jyoCD(id.mid(8, 2)),
        kaiji(id.mid(10, 2)),
        nichiji(id.mid(12, 2)),
        raceNum(id.mid(14, 2)) {}

  // The 12 characters that RACE is searched by: meeting and day are left out, so the example above
  // becomes "202305280511".
  QString KeyCord() const { return date + jyoCD + raceNum; }

  QString date, jyoCD, kaiji, nichiji, raceNum;
};

using MeetingWording = QString (*)(const RaceIdent&);

/// "第3回 東京 5日目"
QString LongMeeting(const RaceIdent& race) {
  // First rides are put without asking HasDate, so a race that is not there has to give an empty
  // cell here.
  if (Val(race.kaiji) == 0) return "";
  return QString("第%1回 %3 %2日目").arg(Val(race.kaiji)).arg(Val(race.nichiji)).arg(Conv::KIBJ3(race.jyoCD));
}

/// "東京 3回 5日"
QString ShortMeeting(const RaceIdent& race) {
  return Conv::KIBJ3(race.jyoCD) + KN1(race.kaiji + race.nichiji);
}

/// One of these races: the columns of the master row whose names begin with `group`, and the race's own row.
class Milestone {
public:
  // The columns are named by group and suffix together: "SaikinJyusyo1" and "SaikinJyusyoid" read
  // "SaikinJyusyo1SaikinJyusyoid".
  Milestone(Database& database, const DataRow& master, std::string group, const char* idColumn)
      : mMaster(master),
        mGroup(std::move(group)),
        mIdent(Text(idColumn)),
        mRace(ReadRow(database, "SELECT Hondai, GradeCD FROM RACE WHERE KeyCord = ?", {mIdent.KeyCord()})) {}

  QString Text(const char* column) const { return Trim(mMaster.Text(mGroup + column)); }
  bool HasDate() const { return Val(mIdent.date) != 0; }

  /// Date, meeting and number.
  void PutWhen(GridPen& pen, MeetingWording meeting) const {
    LinkToRace(pen.Put(YMD4(mIdent.date)));
    LinkToRace(pen.Put(meeting(mIdent)));
    LinkToRace(pen.Put(FitSpaceNum(mIdent.raceNum, 0), Align::Right));
  }

  void PutName(GridPen& pen) const {
    // The race's own row is preferred for name and grade; without it the master row's name stands
    // alone.
    const QString tip =
        mRace.Found() ? Trim(mRace.Text("Hondai")) + Conv::GRAD3(mRace.Text("GradeCD")) : Text("Hondai");
    LinkToRace(pen.Put(Text("Ryakusyo6") + Conv::GRAD2(Text("GradeCD"))).Tip(tip));
  }

  /// The number of runners and the horse.
  void PutWho(GridPen& pen) const {
    const qint64 runners = Val(Text("SyussoTosu"));
    pen.Put(runners == 0 ? "" : FitSpaceNum(runners, 2) + "頭");
    LinkTo(pen.Put(Text("Bamei")), "UM", Text("KettoNum"));
  }

private:
  void LinkToRace(clsGridItem& item) const {
    if (mRace.Found()) item.LinkTo("RA", mIdent.KeyCord());
  }

  // The order of these members matters: mIdent is read through Text(), which needs mMaster and
  // mGroup, and mRace needs the key from mIdent. The master row is only referred to and must
  // outlive the Milestone.
  const DataRow& mMaster;
  std::string mGroup;
  RaceIdent mIdent;
  DataRow mRace;
};

// A win without a date leaves its row blank instead of moving the later ones up. As the pen may
// put nothing in the last rows, SetRows brings the grid to the head and three rows in any case.
clsGridData GradedWinsGrid(Database& database, const DataRow& master, std::span<const Heading> headings,
                           MeetingWording meeting) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, headings);
  for (int n = 1; n <= kGradedWins; ++n) {
    pen.NextRow();
    const Milestone win(database, master, "SaikinJyusyo" + std::to_string(n), "SaikinJyusyoid");
    if (!win.HasDate()) continue;
    win.PutWhen(pen, meeting);
    win.PutName(pen);
    win.PutWho(pen);
  }
  grid.SetRows(1 + kGradedWins);
  return grid;
}

}  // namespace

clsGridData JockeysGradedWinsGrid(Database& database, const Person& jockey) {
  return GradedWinsGrid(database, jockey.master, kJockeysWins, LongMeeting);
}

clsGridData TrainersGradedWinsGrid(Database& database, const Person& trainer) {
  return GradedWinsGrid(database, trainer.master, kTrainersWins, ShortMeeting);
}

clsGridData FirstRidesGrid(Database& database, const Person& jockey) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, kFirstRides);
  // Fills the seven columns that rides and wins share, and returns the race so that the rides can
  // add place and remark. For the wins those two stay blank.
  const auto putRow = [&](const char* caption, int n, const std::string& group, const char* idColumn) {
    const Milestone first(database, jockey.master, group + std::to_string(n), idColumn);
    pen.NextRow();
    pen.Put(caption);
    pen.Put(n == 1 ? "平地" : "障害");
    first.PutWhen(pen, LongMeeting);
    first.PutWho(pen);
    return first;
  };
  for (const int n : {1, 2}) {
    const Milestone ride = putRow("初騎乗", n, "HatuKiJyo", "Hatukijyoid");
    const qint64 place = Val(ride.Text("KakuteiJyuni"));
    const QString remark = Conv::IJKB1(ride.Text("IJyoCD"));
    pen.Put(place == 0 ? "" : QString::number(place) + "着");
    pen.Put(remark).Tip(remark);
  }
  for (const int n : {1, 2}) putRow("初勝利", n, "HatuSyori", "Hatusyoriid");
  return grid;
}
