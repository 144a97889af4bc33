#include "PagesBench.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <functional>

#include "viewer/data/access/PageReader.h"
#include "viewer/data/calendar/clsDataRAKaiSel.h"
#include "viewer/data/race/clsDataRA.h"
#include "viewer/data/runs/HorseGrids.h"

namespace {

constexpr int kKeys = 300;
constexpr int kPastRuns = 15;

using Clock = std::chrono::steady_clock;
using Shown = std::function<void()>;

struct Page {
  const char* name;
  const char* keys;  ///< a query whose first column is taken
  /// Does what the page does when its key is set, and tells of every grid.
  std::function<void(PageReader&, const QString& key, const Shown&)> open;
};

void OpenRace(PageReader& reader, const QString& key, const Shown& shown) {
  const std::optional<RaceHead> head = ReadRaceHead(reader.Main(), key, QDate::currentDate());
  if (!head) return;
  const Entrants runners =
      clsDataRA::Fetch(reader.Main(), *head, [&](RaceTab, const QList<clsGridData>&) { shown(); });
  if (PastRunsGrid(head->race, runners, kPastRuns).Rows() > 0) shown();
}

void OpenCalendar(PageReader& reader, const QString& key, const Shown& shown) {
  const DataRows days = clsDataRAKaiSel::ReadDays(reader.Main(), key, "00");
  clsDataRAKaiSel::ReadYears(reader.Main(), QDate::currentDate().year());
  if (clsDataRAKaiSel::Grid(days, MeetingOrder::NewestFirst).Rows() > 0) shown();
}

const Page kPages[] = {
    {"calendar", "SELECT DISTINCT Year FROM SCHEDULE", OpenCalendar},
    {"race", "SELECT KeyCord FROM RACE ORDER BY random()", OpenRace},
    {"race, 18 runners", "SELECT KeyCord FROM RACE WHERE SyussoTosu = '18' ORDER BY random()", OpenRace},
};

void Print(const char* name, const char* what, std::vector<double> times) {
  if (times.empty()) return;
  std::sort(times.begin(), times.end());
  std::printf("%-18s %-12s %5zu keys   median %7.1f ms   worst %7.1f ms\n", name, what, times.size(),
              times[times.size() / 2], times.back());
}

}  // namespace

int BenchPages(const std::filesystem::path& databaseFolder) {
  clsDatabaseMgr databases(databaseFolder);
  for (const Page& page : kPages) {
    std::vector<QString> keys;
    {
      PageReader reader(databases);
      for (const Row row : reader.Main().Query(std::string(page.keys) + " LIMIT " + std::to_string(kKeys))) {
        keys.push_back(QString::fromStdString(std::string(row.Get(0).value_or(""))));
      }
    }
    std::vector<double> first, last;
    for (const QString& key : keys) {
      const auto start = Clock::now();
      bool hasShown = false;
      double latest = 0;
      PageReader reader(databases);
      page.open(reader, key, [&] {
        latest = std::chrono::duration<double, std::milli>(Clock::now() - start).count();
        if (!std::exchange(hasShown, true)) first.push_back(latest);
      });
      if (hasShown) last.push_back(latest);
    }
    Print(page.name, "first grid", first);
    Print(page.name, "last grid", last);
  }
  return 0;
}
