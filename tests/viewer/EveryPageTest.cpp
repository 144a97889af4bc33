/*
 * Walks a browser window through its pages over a small sample world that has gone through the
 * importer. Opening a page navigates, does what the page needs before it shows anything and waits
 * until it has loaded; the links found there lead to further pages. The tests use this walk to
 * check which kinds of page are reached and filled, to gather a key per kind for windows that
 * change and close at random, and to compare what pages show before and after padding is stripped
 * from the database.
 */
#include <gmock/gmock.h>

#include <QLineEdit>
#include <QMessageBox>
#include <QPushButton>
#include <QStatusBar>
#include <random>
#include <set>

#include "builder/import/ImportDriver.h"
#include "core/link/JvFolder.h"
#include "samples/SampleWorld.h"
#include "support/GridTexts.h"
#include "support/PageTest.h"
#include "support/RecordingReport.h"
#include "support/TestDatabase.h"
#include "viewer/data/access/DataRow.h"
#include "viewer/grid/ctlClickLabel.h"
#include "viewer/grid/ctlWrappedGrid.h"
#include "viewer/shell/clsApp.h"
#include "viewer/shell/frmBrowser.h"
#include "viewer/views/ctlVHome.h"

namespace {

/// A viewer name and a key.
using Link = std::pair<QString, QString>;

/// In bytes: narrower columns hold codes and figures.
constexpr int kShortestName = 6;

/// A browser window on a small sample world, imported as a user's would be.
class EveryPage : public PageTest {
protected:
  // The order matters: the sample files and settings must be there before the import, and the
  // import must be done before the databases are turned to this folder and the window is shown.
  void SetUp() override {
    const std::filesystem::path& home = mData.Folder();
    const SampleOptions world{.until = DayOf(2001, 6, 10), .days = 9, .oddsDays = 9, .racecourses = 1};
    WriteSampleWorld(home / "JV-Data", world);
    const BuilderSettings settings(home);
    settings.WriteDefaults(world.until);
    settings.File().Write("SetupTime", "SetupTime", "20000101000000");
    const ImportContext import{home, home, [&] { return MakeJvLink(home); }, world.until};
    RecordingReport report;
    ASSERT_EQ(ImportDriver(import, report).Run(ImportKind::Setup), Outcome::Done) << report.log;

    // No import fills the file of race-day changes.
    for (const Row& day : mData.Read("SCHEDULE")) {
      mData.Insert("HASSOU_CHANGE", {{"KeyCord", day.Text("KeyCord") + "01"},
                                     {"Year", day.Text("Year")},
                                     {"MonthDay", day.Text("MonthDay")},
                                     {"JyoCD", day.Text("JyoCD")},
                                     {"RaceNum", "01"},
                                     {"HappyoTime", "06100900"}});
    }
    // The base class set these on its own empty folder; from here on pages read the imported
    // files.
    mDatabases.SetFolder(home);
    // The same day as `until` above, so what pages show doesn't depend on when the test runs.
    mContext.today = [] { return QDate(2001, 6, 10); };
    // Requests for new windows are only noted, which lets LinksOf treat them as links.
    QObject::connect(&mWindow, &frmBrowser::NewWindow, [this](const QString& viewerName, const QString& key) {
      mNewWindows.emplace_back(viewerName, key);
    });
    mWindow.show();
  }

  /// Opens a page and waits until it is filled.
  ViewPage& Open(const Link& link) {
    mWindow.Navigate(link.first, link.second);
    // A page given to deleteLater stays a child of the window until this event is handled, and
    // findChild could then return it instead of the new one.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    ViewPage& page = *mWindow.findChild<ViewPage*>();
    EXPECT_EQ(mWindow.findChild<QMessageBox*>(), nullptr);
    // Holds in both directions: a browser that falls back to the home page for some other link is
    // noticed.
    EXPECT_EQ(dynamic_cast<ctlVHome*>(&page) != nullptr, link.first == "Home");
    AskForContents(link, page);
    EXPECT_TRUE(Settles(page));
    EXPECT_EQ(mWindow.statusBar()->currentMessage(), "");
    return page;
  }

  /// Does what a user must do before a page shows anything.
  void AskForContents(const Link& link, ViewPage& page) {
    if (link.first == "RCSel") page.findChild<QPushButton*>()->click();
    // The key of a Find link is the number of the tab.
    if (link.first == "Find") Search(page, link.second.toInt());
  }

  /// For the name of the first horse or person that the tab can find.
  void Search(ViewPage& page, int tab) {
    // Indexed by tab: 0 looks for a Bamei in UMA, 5 for one in HANSYOKU. `tab` must lie between 0
    // and 5.
    constexpr std::pair<const char*, const char*> kNames[] = {
        {"UMA", "Bamei"},         {"KISYU", "KisyuName"},    {"CHOKYO", "ChokyosiName"},
        {"BANUSI", "BanusiName"}, {"SEISAN", "BreederName"}, {"HANSYOKU", "Bamei"}};
    const auto& [table, column] = kNames[tab];
    const std::string sql = "SELECT " + std::string(column) + " FROM " + table + " LIMIT 1";
    for (QLineEdit* box : page.findChildren<QLineEdit*>()) {
      if (!box->isVisible()) continue;
      // The name comes from the database itself, so the search has something to find.
      box->setText(ReadRow(mData.Writer(), sql).Text(column));
      QTest::keyClick(box, Qt::Key_Return);
    }
  }

  /// Of its labels, grids and buttons.
  std::vector<Link> LinksOf(ViewPage& page) {
    std::vector<Link> links;
    const auto add = [&](const clsGridItem& item) {
      if (item.HasAKey()) links.emplace_back(item.link, item.key);
    };
    for (const ctlClickLabel* label : page.findChildren<ctlClickLabel*>()) add(label->Link());
    for (const ctlWrappedGrid* control : page.findChildren<ctlWrappedGrid*>()) {
      const clsGridData& grid = control->Grid();
      // One counter covers all cells: with 4 columns, cell 6 is row 1, column 2. A grid without
      // columns gives a product of 0, so the loop never divides by zero.
      for (int cell = 0; cell < grid.Rows() * grid.Cols(); ++cell)
        add(grid.At(cell / grid.Cols(), cell % grid.Cols()));
    }
    // Triggering a tool may ask the window to go to another page, which would take this one away
    // in mid-loop. Sent on as NewWindow, the request ends up in `mNewWindows` instead.
    QObject::disconnect(&page, &ViewPage::ChangeTo, &mWindow, nullptr);
    QObject::connect(&page, &ViewPage::ChangeTo, &mWindow, &frmBrowser::NewWindow);
    for (QAction* tool : page.actions()) tool->trigger();
    // The exchange empties the list, so the next page doesn't get these links too.
    std::ranges::copy(std::exchange(mNewWindows, {}), std::back_inserter(links));
    return links;
  }

  /// Follows links from the home page on: a few from each kind of page to each other kind.
  void Walk(const std::function<void(const Link&, ViewPage&)>& visit) {
    constexpr int kFew = 3;
    std::vector<Link> links{{"Home", ""}};
    std::map<std::pair<QString, QString>, int> followed;
    // `links` grows during the loop, which makes this a breadth-first walk. Hence an index, and a
    // copy of the link: push_back may move the elements.
    for (size_t i = 0; i < links.size(); ++i) {
      const Link link = links[i];
      SCOPED_TRACE((link.first + " " + link.second).toStdString());
      ViewPage& page = Open(link);
      visit(link, page);
      std::vector<Link> onward = LinksOf(page);
      // Not always the first rows, and the same ones in every run.
      std::ranges::stable_sort(onward, {},
                               [](const Link& next) { return qChecksum(next.second.toLatin1()); });
      for (const Link& next : onward) {
        // Known links are skipped before they are counted, so the limit applies to new ones.
        if (std::ranges::count(links, next) > 0) continue;
        // From the home page each new link is followed. Elsewhere the old value of the counter is
        // compared, so 0, 1 and 2 pass and the fourth link between the same two kinds is dropped.
        if (link.first == "Home" || followed[{link.first, next.first}]++ < kFew) links.push_back(next);
      }
    }
  }

  /// Every text, with the sizes of the grids.
  static QStringList Look(const ViewPage& page) {
    QStringList lines{page.Title()};
    for (const QLabel* label : page.findChildren<QLabel*>()) lines << label->text();
    for (const ctlWrappedGrid* grid : page.findChildren<ctlWrappedGrid*>()) {
      // The preferred width reveals a change of layout that equal texts would hide.
      lines << QString::number(grid->sizeHint().width());
      for (int row = 0; row < grid->Grid().Rows(); ++row) lines << RowTexts(grid->Grid(), row);
    }
    return lines;
  }

  TestDatabase mData;
  AppMenus mMenus;
  frmBrowser mWindow{mContext, mMenus};
  std::vector<Link> mNewWindows;
};

}  // namespace

TEST_F(EveryPage, IsReachedByLinksAndFilled) {
  std::set<QString> filled;
  Walk([&](const Link& link, ViewPage& page) {
    const QList<ctlWrappedGrid*> grids = page.findChildren<ctlWrappedGrid*>();
    // A page counts as filled when one of its grids has at least two rows. The return leaves this
    // visit, not the walk.
    if (std::ranges::none_of(grids, [](const ctlWrappedGrid* grid) { return grid->Grid().Rows() > 1; }))
      return;
    filled.insert(link.first);
    if (link.first == "Find") filled.insert("Find" + link.second);
    // An extra name makes the list below demand a filled OD page whose key ends in H.
    if (link.first == "OD" && link.second.endsWith(u'H')) filled.insert("votes");
  });
  EXPECT_THAT(filled, testing::UnorderedElementsAreArray<QString>(
                          {"RAKaiSel", "RA",   "OD",    "votes", "HK",    "RCSel", "RC",    "HCSel",
                           "TKKaiSel", "TK",   "UM",    "SK",    "HN",    "KS",    "CH",    "BN",
                           "BR",       "Find", "Find0", "Find1", "Find2", "Find3", "Find4", "Find5"}));
  EXPECT_GT(Open({"TKSel", "20010610"}).findChild<ctlWrappedGrid*>()->Grid().Rows(), 1)
      << "no link leads there";
}

/// With the address sanitizer this finds what outlives its page or its window.
TEST_F(EveryPage, PagesAndWindowsMayGoAtAnyMoment) {
  std::map<QString, QString> keys{{"TKSel", "20010610"}};
  // Inserting into a map keeps the first key of each viewer name; later links of that kind change
  // nothing.
  Walk([&](const Link& link, ViewPage&) { keys.insert(link); });
  // The 17 viewer names in the list of the test above, without "votes" and the numbered Find
  // entries, and also Home and TKSel.
  ASSERT_EQ(keys.size(), 19u);

  clsApp app(mData.Folder(), mData.Folder());
  app.Start();
  const auto windows = [this] {
    QList<frmBrowser*> all;
    for (QWidget* widget : QApplication::topLevelWidgets()) {
      // The fixture's own window is left out, as the test closes windows from this list.
      if (auto* window = qobject_cast<frmBrowser*>(widget); window && window != &mWindow) all << window;
    }
    return all;
  };
  // The fixed seed makes the same sequence of numbers in each run, though the timing of the
  // loading may differ.
  std::mt19937 random(1);
  const auto anyWindow = [&] { return windows()[random() % windows().size()]; };
  const auto maybeWait = [&] {
    // Two times in three there is no wait, otherwise 0 to 19 milliseconds, so pages go at
    // different stages of their loading.
    if (random() % 3 == 0) QTest::qWait(random() % 20);
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
  };
  const std::function<void(frmBrowser*)> waysToGo[] = {[](frmBrowser* window) { window->Go(-1); },
                                                       [](frmBrowser* window) { window->Reload(); },
                                                       [&](frmBrowser* window) {
                                                         // The last window stays, since `anyWindow` takes a
                                                         // remainder by the number of windows and needs at
                                                         // least one.
                                                         if (windows().size() > 1) window->close();
                                                       }};
  // Every page goes in every way, and then something goes in any window, whatever that shows.
  for (int round = 0; round < 2; ++round) {
    for (const auto& [viewerName, key] : keys) {
      for (const auto& go : waysToGo) {
        // Makes up for closed windows and keeps the loop from opening more than four.
        if (windows().size() < 4) app.NewWindow(viewerName, key);
        frmBrowser* window = anyWindow();
        window->Navigate(viewerName, key);
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        AskForContents({viewerName, key}, *window->findChild<ViewPage*>());
        maybeWait();
        go(window);
        maybeWait();
        // `window` may have been closed by `go`, so a window is picked anew instead of using the
        // pointer again.
        waysToGo[random() % std::size(waysToGo)](anyWindow());
        maybeWait();
      }
    }
  }
  for (const frmBrowser* window : windows()) EXPECT_TRUE(Settles(*window->findChild<ViewPage*>()));
}

TEST_F(EveryPage, LooksTheSameWithoutTheServicesPadding) {
  std::map<Link, QStringList> padded;
  Walk([&](const Link& link, ViewPage& page) { padded[link] = Look(page); });

  int changed = 0;
  for (const Table& table : AllTables()) {
    for (const NamedWidth& column : table.columns) {
      // Takes full-width spaces off the end of a text. The condition leaves other rows alone, so
      // `changed` doesn't count rows that had no such padding.
      const QString strip = QString("UPDATE %1 SET [%2] = rtrim([%2], '　') WHERE substr([%2], -1) = '　'")
                                .arg(table.name.c_str(), column.name.c_str());
      if (column.width >= kShortestName) changed += mData.Writer(table.file).Execute(strip.toStdString());
    }
  }
  ASSERT_GT(changed, 0);
  // Opens the noted links directly instead of walking again, so the same pages are compared
  // whatever links they show now.
  for (const auto& [link, look] : padded) {
    EXPECT_EQ(Look(Open(link)), look) << link.first.toStdString() << " " << link.second.toStdString();
  }
}
