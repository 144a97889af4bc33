/*
 * Builds a table of how often each entrant has finished in each place under conditions like those
 * of a given race. GroupsFor picks the fitting entries of kGroups by surface, way and distance,
 * and each becomes six columns. Two heading rows come first, then one row per entrant, whose cells
 * Count adds up from the horse's UMA row. The groups depend on the race alone, so all entrants
 * share them.
 */
#include "viewer/data/Figures.h"
#include "viewer/data/HorseGrids.h"
#include "viewer/data/clsCodeConverter.h"

namespace {

/// The way that a track runs: how its short name ends.
constexpr char16_t kStraight = u'直';
constexpr char16_t kLeft = u'左';
constexpr char16_t kRight = u'右';
// Marks groups that take a track of whatever way; GroupsFor tests for it before it looks at the
// name.
constexpr char16_t kAnyWay = 0;

// The upper end for groups without a limit of their own. Both ends of a range count as inside.
constexpr int kLongest = 9999;

/// Counts that belong to a race of this surface, way and distance; they are the sum of up to three families
/// of columns in UMA.
struct Group {
  const char* caption;
  const char* tip;
  Surface surface;
  char16_t way;
  int shortest;
  int longest;
  // Stems of column names, completed in Count. Entries left out of the initialiser are null and
  // are skipped there.
  const char* families[3];
};

// The order here is the order of the columns. For turf and for dirt the three ranges of distance
// meet without gap or overlap, at 1600 and 1601 and at 2200 and 2201, so a race fits only one of
// them.
constexpr Group kGroups[] = {
    {"総合", "総合着回数(中央＋地方＋海外)", Surface::None, kAnyWay, 0, kLongest, {"Sogo"}},

    {"芝", "芝トラックでの総合着回数", Surface::Turf, kAnyWay, 0, kLongest, {"Ba1", "Ba2", "Ba3"}},
    {"芝直", "芝・直線トラックでの着回数", Surface::Turf, kStraight, 0, kLongest, {"Ba1"}},
    {"芝左", "芝・左回りトラックでの着回数", Surface::Turf, kLeft, 0, kLongest, {"Ba3"}},
    {"芝右", "芝・右回りトラックでの着回数", Surface::Turf, kRight, 0, kLongest, {"Ba2"}},
    {"芝1600m以下", "芝トラック1600m以下での着回数", Surface::Turf, kAnyWay, 0, 1600, {"Kyori1"}},
    {"芝1601m～2200m", "芝トラック1601m～2200mでの着回数", Surface::Turf, kAnyWay, 1601, 2200, {"Kyori2"}},
    {"芝2201m以上", "芝トラック2201m以上での着回数", Surface::Turf, kAnyWay, 2201, kLongest, {"Kyori3"}},
    {"芝良", "芝トラック、馬場状態「良」での着回数", Surface::Turf, kAnyWay, 0, kLongest, {"Jyotai1"}},
    {"芝稍重", "芝トラック、馬場状態「稍重」での着回数", Surface::Turf, kAnyWay, 0, kLongest, {"Jyotai2"}},
    {"芝重", "芝トラック、馬場状態「重」での着回数", Surface::Turf, kAnyWay, 0, kLongest, {"Jyotai3"}},
    {"芝不良", "芝トラック、馬場状態「不良」での着回数", Surface::Turf, kAnyWay, 0, kLongest, {"Jyotai4"}},

    {"ダート", "ダートトラックでの総合着回数", Surface::Dirt, kAnyWay, 0, kLongest, {"Ba4", "Ba5", "Ba6"}},
    {"ダート直", "ダート・直線トラックでの着回数", Surface::Dirt, kStraight, 0, kLongest, {"Ba4"}},
    {"ダート左", "ダート・左回りトラックでの着回数", Surface::Dirt, kLeft, 0, kLongest, {"Ba6"}},
    {"ダート右", "ダート・右回りトラックでの着回数", Surface::Dirt, kRight, 0, kLongest, {"Ba5"}},
    {"ダート1600m以下", "ダートトラック1600m以下での着回数", Surface::Dirt, kAnyWay, 0, 1600, {"Kyori4"}},
    {"ダート1601m～2200m",
     "ダートトラック1601m～2200mでの着回数",
     Surface::Dirt,
     kAnyWay,
     1601,
     2200,
     {"Kyori5"}},
    {"ダート2201m以上",
     "ダートトラック2201m以上での着回数",
     Surface::Dirt,
     kAnyWay,
     2201,
     kLongest,
     {"Kyori6"}},
    {"ダート良",
     "ダートトラック、馬場状態「良」での着回数",
     Surface::Dirt,
     kAnyWay,
     0,
     kLongest,
     {"Jyotai5"}},
    {"ダート稍重",
     "ダートトラック、馬場状態「稍重」での着回数",
     Surface::Dirt,
     kAnyWay,
     0,
     kLongest,
     {"Jyotai6"}},
    {"ダート重",
     "ダートトラック、馬場状態「重」での着回数",
     Surface::Dirt,
     kAnyWay,
     0,
     kLongest,
     {"Jyotai7"}},
    {"ダート不良",
     "ダートトラック、馬場状態「不良」での着回数",
     Surface::Dirt,
     kAnyWay,
     0,
     kLongest,
     {"Jyotai8"}},

    {"障害", "障害レースでの総合着回数", Surface::Obstacle, kAnyWay, 0, kLongest, {"Ba7"}},
    {"障害良", "障害レース、馬場状態「良」での着回数", Surface::Obstacle, kAnyWay, 0, kLongest, {"Jyotai9"}},
    {"障害稍重",
     "障害レース、馬場状態「稍重」での着回数",
     Surface::Obstacle,
     kAnyWay,
     0,
     kLongest,
     {"Jyotai10"}},
    {"障害重", "障害レース、馬場状態「重」での着回数", Surface::Obstacle, kAnyWay, 0, kLongest, {"Jyotai11"}},
    {"障害不良",
     "障害レース、馬場状態「不良」での着回数",
     Surface::Obstacle,
     kAnyWay,
     0,
     kLongest,
     {"Jyotai12"}},
};

constexpr const char* kPlaces[] = {"1着", "2着", "3着", "4着", "5着", "着外"};

// The going isn't tested, so its four groups come together. A left-handed turf race over 1600 m
// gets eight groups: 総合, 芝, 芝左, 芝1600m以下 and the four for the going, which makes 48 columns. A
// missing distance reads as 0 and fits the ranges that begin at 0.
std::vector<Group> GroupsFor(const DataRow& race) {
  const QString track = race.Text("TrackCD");
  const QString name = Conv::TRCK5(track);
  const int distance = race.Number("Kyori");
  std::vector<Group> groups;
  for (const Group& group : kGroups) {
    const bool fits = (group.surface == Surface::None || group.surface == SurfaceOf(track)) &&
                      (group.way == kAnyWay || name.endsWith(QChar(group.way))) &&
                      distance >= group.shortest && distance <= group.longest;
    if (fits) groups.push_back(group);
  }
  return groups;
}

// For 芝 and place 2 this adds Ba1Chakukaisu2, Ba2Chakukaisu2 and Ba3Chakukaisu2. A horse without a
// UMA row reads as 0 in each, and so gets empty cells.
int Count(const DataRow& horse, const Group& group, int place) {
  int count = 0;
  for (const char* family : group.families) {
    if (family) count += horse.Number(std::string(family) + "Chakukaisu#", place);
  }
  return count;
}

}  // namespace

clsGridData ConditionsGrid(const DataRow& race, const Entrants& entrants, const LeadColumns& lead) {
  const std::vector<Group> groups = GroupsFor(race);
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, lead.headings);
  for (const Group& group : groups) {
    // The caption is repeated for all six places, so that it stands over each column of its group.
    for (size_t place = 0; place < std::size(kPlaces); ++place)
      pen.Put(group.caption, Align::Centre).Tip(group.tip);
  }
  pen.NextRow();
  PutHeadings(pen, lead.headings);
  for (const Group& group : groups) {
    for (const char* place : kPlaces) pen.Put(place, Align::Centre).Tip(group.tip);
  }

  int index = 0;
  for (const Entrant& entrant : entrants) {
    pen.NextRow();
    lead.put(pen, entrant, index++);
    for (size_t g = 0; g < groups.size(); ++g) {
      // The shade changes with the group, not with the column, so that six cells read as one
      // block.
      const QColor back = g % 2 == 0 ? QColor(230, 230, 255) : QColor(245, 245, 255);
      // From 1, as the column names count the places; 6 is 着外.
      for (size_t place = 1; place <= std::size(kPlaces); ++place) {
        const int count = Count(entrant.horse, groups[g], static_cast<int>(place));
        pen.Put(count == 0 ? "" : QString::number(count), Align::Right).Back(back);
      }
    }
  }
  return grid;
}
