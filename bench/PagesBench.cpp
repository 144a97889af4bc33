/*
 * Times how long pages of the viewer take to open in an offscreen window. BenchPages goes through
 * PageLines and has one Stage open each page for its keys; Stage::Time returns the sorted times,
 * from which the median and the worst are printed. The race page runs first, because the medians
 * are also given as multiples of its own.
 */
#include "PagesBench.h"

#include <QApplication>
#include <QElapsedTimer>
#include <QTemporaryDir>
#include <QVBoxLayout>
#include <algorithm>
#include <cstdio>

#include "PageLines.h"
#include "ui/Fonts.h"
#include "ui/ProgramSetUp.h"
#include "viewer/views/Pages.h"

namespace {

constexpr size_t kLeastOpenings = 25;
constexpr size_t kMostKeys = 200;
constexpr QSize kPageSize(1180, 700);

/// As much of the viewer as pages need, with the settings of a new user.
class Stage {
public:
  explicit Stage(const std::filesystem::path& databaseFolder) : mDatabases(databaseFolder) {
    mLayout->setContentsMargins(0, 0, 0, 0);
    mLayout->setSizeConstraint(QLayout::SetNoConstraint);
    mWindow.setFixedSize(kPageSize);
    mWindow.show();
  }

  /// In milliseconds, the shortest first.
  std::vector<double> Time(const PageLine& line) {
    const Rows keys =
        PageReader(mDatabases).Main().Query(std::string(line.keys) + " LIMIT " + std::to_string(kMostKeys));
    if (keys.Empty()) throw std::runtime_error("the database has no key to time");
    std::vector<double> times;
    // Fewer than 25 keys are taken in turn: of 3 keys the first is opened 9 times and the others 8
    // times. With 200 keys each is opened once.
    for (size_t i = 0; i < std::max(keys.Size(), kLeastOpenings); ++i) {
      const std::string key(keys[i % keys.Size()].Get(0).value_or(""));
      times.push_back(TimeOpening(line, QString::fromStdString(key)));
    }
    std::ranges::sort(times);
    return times;
  }

private:
  double TimeOpening(const PageLine& line, const QString& key) {
    QElapsedTimer clock;
    clock.start();
    const std::unique_ptr<ViewPage> page(FindPage(line.viewerName)->create(mContext));
    QString failure;
    // Any text for the status bar counts as a failure, unless an empty one follows it. Connected
    // before Open, so that messages sent while opening are caught.
    QObject::connect(page.get(), &ViewPage::StatusBarTextChange,
                     [&](const QString& text) { failure = text; });
    page->Open(key);
    if (page->NoData()) throw std::runtime_error("no data for " + key.toStdString());
    mLayout->addWidget(page.get());
    page->show();
    if (line.then) line.then(*page);
    while (page->IsLoading()) QApplication::processEvents(QEventLoop::WaitForMoreEvents);
    // Lays out and paints what came last.
    QApplication::processEvents();
    QApplication::processEvents();
    if (!failure.isEmpty()) throw std::runtime_error(failure.toStdString());
    // The clock is read before the page is destroyed at the end of the scope, so tearing it down
    // isn't timed.
    return static_cast<double>(clock.nsecsElapsed()) / 1e6;
  }

  // The members need this order: the settings use the folder, the context takes the objects above
  // it, and the layout needs its window.
  QTemporaryDir mProgramFolder;
  ViewerSettings mSettings{mProgramFolder.path().toStdString()};
  ViewerValues mValues{mSettings};
  AppRequests mRequests;
  clsDatabaseMgr mDatabases;
  FetchCrew mFetches{mDatabases, FetchSlot::Post};
  PageContext mContext{mDatabases, mFetches, mSettings, mValues, mRequests};
  QWidget mWindow;
  QVBoxLayout* mLayout = new QVBoxLayout(&mWindow);
};

}  // namespace

int BenchPages(const std::filesystem::path& databaseFolder, std::string_view only) {
  // Qt reads this when the application is created, so it has to be set before that.
  qputenv("QT_QPA_PLATFORM", "offscreen");
  int argc = 1;
  char name[] = "ranika-bench";
  char* argv[] = {name, nullptr};
  const auto application = StartApplication(argc, argv, LabelFont());

  Stage stage(databaseFolder);
  double racePage = 0;
  int status = 0;
  for (const PageLine& line : PageLines()) {
    const bool isRacePage = &line == &PageLines().front();
    // An empty filter is found in every name and lets all lines run. With "owner", the race page,
    // both owner pages and the owner search run.
    if (!isRacePage && std::string_view(line.name).find(only) == std::string_view::npos) continue;
    try {
      const std::vector<double> times = stage.Time(line);
      const double median = times[times.size() / 2];
      if (isRacePage) racePage = median;
      std::printf("%-34s %4zu times   median %6.1f ms   worst %6.1f ms   %5.2f race pages\n", line.name,
                  times.size(), median, times.back(), median / racePage);
      std::fflush(stdout);
    } catch (const std::exception& error) {
      std::fprintf(stderr, "%s: %s\n", line.name, error.what());
      // Without the race page's time there is nothing to compare with; other failures only set the
      // exit status.
      if (isRacePage) return 1;
      status = 1;
    }
  }
  return status;
}
