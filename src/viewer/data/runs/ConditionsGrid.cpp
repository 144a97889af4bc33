/*
 * Shows how often each runner finished in each place under conditions like those of the race.
 * `GroupsFor` picks the groups that fit from a fixed table, once for the whole grid, so all rows
 * share the same columns. `Counts` then adds up each group's counts from the runner's row in UMA.
 * A group takes one column for each entry of `kPlaces`, in the headings as in the rows.
 */
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/HorseGrids.h"

namespace {

using enum Surface;

/// Counts that belong to a race on this surface, this way round and over such a distance: the sum of up to
/// three families of columns in UMA.
struct Group {
  // None fits a race on any surface.
  Surface surface;
  const char* caption;
  const char* tip;
  // Beginnings of column names; slots that are not used stay null.
  const char* families[3];
  char16_t way = 0;  ///< how the track's short name ends; 0 for any
  // Both limits belong to the range: 1600 m still falls into the group up to 1600, and 1601 m into
  // the next.
  int shortest = 0;
  int longest = 9999;
};

// The order here is the order of the columns on the page. The going groups set neither way nor
// distance, so all four of a surface show for any race on it.
constexpr Group kGroups[] = {
    {None, "総合", "総合着回数(中央＋地方＋海外)", {"Sogo"}},

    {Turf, "芝", "芝トラックでの総合着回数", {"Ba1", "Ba2", "Ba3"}},
    {Turf, "芝直", "芝・直線トラックでの着回数", {"Ba1"}, u'直'},
    {Turf, "芝左", "芝・左回りトラックでの着回数", {"Ba3"}, u'左'},
    {Turf, "芝右", "芝・右回りトラックでの着回数", {"Ba2"}, u'右'},
    {Turf, "芝1600m以下", "芝トラック1600m以下での着回数", {"Kyori1"}, 0, 0, 1600},
    {Turf, "芝1601m～2200m", "芝トラック1601m～2200mでの着回数", {"Kyori2"}, 0, 1601, 2200},
    {Turf, "芝2201m以上", "芝トラック2201m以上での着回数", {"Kyori3"}, 0, 2201},
    {Turf, "芝良", "芝トラック、馬場状態「良」での着回数", {"Jyotai1"}},
    {Turf, "芝稍重", "芝トラック、馬場状態「稍重」での着回数", {"Jyotai2"}},
    {Turf, "芝重", "芝トラック、馬場状態「重」での着回数", {"Jyotai3"}},
    {Turf, "芝不良", "芝トラック、馬場状態「不良」での着回数", {"Jyotai4"}},

    {Dirt, "ダート", "ダートトラックでの総合着回数", {"Ba4", "Ba5", "Ba6"}},
    {Dirt, "ダート直", "ダート・直線トラックでの着回数", {"Ba4"}, u'直'},
    {Dirt, "ダート左", "ダート・左回りトラックでの着回数", {"Ba6"}, u'左'},
    {Dirt, "ダート右", "ダート・右回りトラックでの着回数", {"Ba5"}, u'右'},
    {Dirt, "ダート1600m以下", "ダートトラック1600m以下での着回数", {"Kyori4"}, 0, 0, 1600},
    {Dirt, "ダート1601m～2200m", "ダートトラック1601m～2200mでの着回数", {"Kyori5"}, 0, 1601, 2200},
    {Dirt, "ダート2201m以上", "ダートトラック2201m以上での着回数", {"Kyori6"}, 0, 2201},
    {Dirt, "ダート良", "ダートトラック、馬場状態「良」での着回数", {"Jyotai5"}},
    {Dirt, "ダート稍重", "ダートトラック、馬場状態「稍重」での着回数", {"Jyotai6"}},
    {Dirt, "ダート重", "ダートトラック、馬場状態「重」での着回数", {"Jyotai7"}},
    {Dirt, "ダート不良", "ダートトラック、馬場状態「不良」での着回数", {"Jyotai8"}},

    {Obstacle, "障害", "障害レースでの総合着回数", {"Ba7"}},
    {Obstacle, "障害良", "障害レース、馬場状態「良」での着回数", {"Jyotai9"}},
    {Obstacle, "障害稍重", "障害レース、馬場状態「稍重」での着回数", {"Jyotai10"}},
    {Obstacle, "障害重", "障害レース、馬場状態「重」での着回数", {"Jyotai11"}},
    {Obstacle, "障害不良", "障害レース、馬場状態「不良」での着回数", {"Jyotai12"}},
};

// Has to name as many places as `PlaceCounts` holds, since the rows put one cell for each count.
constexpr const char* kPlaces[] = {"1着", "2着", "3着", "4着", "5着", "着外"};

// A left-handed turf race over 1600 m gets eight groups: the total, turf, turf left, turf up to
// 1600 m and the four goings. With six places each that makes 48 columns behind the leading ones.
std::vector<Group> GroupsFor(const DataRow& race) {
  const QString track = race.Text("TrackCD");
  const QString name = Conv::TRCK5(track);
  const int distance = race.Number("Kyori");
  std::vector<Group> groups;
  for (const Group& group : kGroups) {
    const bool fits = (group.surface == None || group.surface == SurfaceOf(track)) &&
                      (group.way == 0 || name.endsWith(QChar(group.way))) && distance >= group.shortest &&
                      distance <= group.longest;
    if (fits) groups.push_back(group);
  }
  return groups;
}

// Adds place by place: for all turf races the wins are those of Ba1, Ba2 and Ba3 together, then
// the second places, and so on.
PlaceCounts Counts(const DataRow& horse, const Group& group) {
  PlaceCounts sum{};
  for (const char* family : group.families) {
    if (!family) continue;
    const PlaceCounts counts = ReadPlaceCounts(horse, std::string(family) + "Chakukaisu#");
    for (size_t i = 0; i < sum.size(); ++i) sum[i] += counts[i];
  }
  return sum;
}

}  // namespace

clsGridData ConditionsGrid(const DataRow& race, const Entrants& entrants, const LeadColumns& lead) {
  const std::vector<Group> groups = GroupsFor(race);
  clsGridData grid;
  GridPen pen(grid);
  pen.Skip(static_cast<int>(lead.headings.size()));
  // The upper heading row repeats a group's caption over each of its places; the places themselves
  // follow in the row below.
  for (const Group& group : groups) {
    for (size_t place = 0; place < std::size(kPlaces); ++place)
      pen.Put(group.caption, Align::Centre).Tip(group.tip);
  }
  pen.NextRow();
  PutHeadings(pen, lead.headings);
  for (const Group& group : groups) {
    for (const char* place : kPlaces) PutHeading(pen, {.text = place, .tip = group.tip, .leastWidth = 420});
  }

  int index = 0;
  for (const Entrant& entrant : entrants) {
    pen.NextRow();
    lead.put(pen, entrant, index++);
    for (size_t g = 0; g < groups.size(); ++g) {
      // The shade changes from group to group, not from row to row, so the columns of one group
      // stand out together.
      const QColor back = g % 2 == 0 ? QColor(230, 230, 255) : QColor(245, 245, 255);
      for (const qint64 count : Counts(entrant.horse, groups[g])) {
        pen.Put(FitSpaceNum(count, 0), Align::Right).Back(back);
      }
    }
  }
  return grid;
}
