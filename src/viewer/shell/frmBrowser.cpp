/*
 * Shows one page at a time in a window and moves between pages along a history. Navigate and Go
 * first save the state of the present page in its history entry, then let ShowViewer build the new
 * page, and change the history only when that succeeds. ShowViewer also replaces the page's tools,
 * race buttons and titles. FreeViewer can leave the window without a page; the history survives
 * this, so Reload can build the page again.
 */
#include "viewer/shell/frmBrowser.h"

#include <QContextMenuEvent>
#include <QMenuBar>
#include <QScreen>
#include <QScrollArea>
#include <QStatusBar>
#include <QToolBar>
#include <QVBoxLayout>

#include "viewer/ViewerMessages.h"
#include "viewer/data/format/Keys.h"
#include "viewer/data/race/RaceList.h"
#include "viewer/shell/ctlTitleBand.h"
#include "viewer/views/base/Icons.h"

namespace {

/// Title, race changer and a few rows can be seen.
constexpr QSize kSmallest(500, 340);
/// What the desktop puts around a window.
constexpr QSize kFrame(8, 40);

}  // namespace

frmBrowser::frmBrowser(const PageContext& context, AppMenus& menus, PageFinder findPage)
    : mContext(context), mFindPage(findPage), mTitleBand(new ctlTitleBand), mPageArea(new QScrollArea) {
  setAttribute(Qt::WA_DeleteOnClose);
  auto* inside = new QWidget;
  auto* layout = new QVBoxLayout(inside);
  layout->setContentsMargins(0, 0, 0, 0);
  layout->setSpacing(0);
  layout->addWidget(mTitleBand);
  layout->addWidget(mPageArea, 1);
  mPageArea->setWidgetResizable(true);
  mPageArea->setFrameShape(QFrame::NoFrame);
  // The keyboard belongs to the page's grids.
  mPageArea->setFocusPolicy(Qt::NoFocus);
  setCentralWidget(inside);
  statusBar();
  MakeActions(menus);

  // Race buttons come with a page, so there is a current history entry by the time one is clicked.
  connect(mTitleBand, &ctlTitleBand::RaceChosen, this, [this](const QString& race) {
    // What follows the race in a key says how the page opens.
    const HistoryEntry shown = *mHistory.At();
    Navigate(shown.viewerName, race + shown.key.mid(kRaceKeyLength));
  });
  setMinimumSize(kSmallest);
  const QStringList size = context.settings.Text(kWindowSize).split('x');
  // "1180x800" on a desktop with 1024 by 768 available gives 1016 by 728. A missing or unreadable
  // number counts as 0, and the minimum size then takes over.
  resize(QSize(size.value(0).toInt(), size.value(1).toInt()).boundedTo(screen()->availableSize() - kFrame));
}

void frmBrowser::CentreIn(const QRect& room) {
  // A window of 1000 by 700 in a room of 1400 by 900 gets margins of 196 and 80. If the room is
  // too small, the margin is 0 and the window starts at the room's upper left corner.
  const QSize margin = (room.size() - size() - kFrame).expandedTo({0, 0}) / 2;
  move(room.left() + margin.width(), room.top() + margin.height());
}

void frmBrowser::MakeActions(AppMenus& menus) {
  setToolButtonStyle(Qt::ToolButtonTextBesideIcon);
  setIconSize({16, 16});
  QToolBar* tools = addToolBar("移動");
  tools->setObjectName("navigation");
  tools->setMovable(false);
  const auto add = [&](Glyph icon, const QString& text, char letter, const QList<QKeySequence>& keys,
                       auto action) {
    QAction* added = tools->addAction(MakeIcon(icon), text + "(&" + letter + ")", this, action);
    // The menu shows the text with its access letter, as in "戻る(&B)", and the toolbar the plain
    // text.
    added->setIconText(text);
    added->setShortcuts(keys);
    return added;
  };
  mBack = add(Glyph::Back, "戻る", 'B', {{"Alt+Left"}, {Qt::Key_Back}}, [this] { Go(-1); });
  mNext = add(Glyph::Next, "進む", 'N', {{"Alt+Right"}, {Qt::Key_Forward}}, [this] { Go(1); });
  mHome = add(Glyph::Home, "ホーム", 'H', {{"Alt+Home"}}, [this] { GoHome(); });
  QAction* reload = add(Glyph::Reload, "更新", 'R', {{"F5"}, {"Ctrl+R"}}, [this] { Reload(); });

  mPageTools = addToolBar("ページ");
  mPageTools->setMovable(false);

  QMenu* file = menuBar()->addMenu("ファイル(&F)");
  // addMenu does not take ownership of an existing menu, so the shared menus survive the closing
  // of this window.
  file->addMenu(&menus.newWindow);
  file->addAction("ウインドウを閉じる(&W)", QKeySequence("Ctrl+W"), this, &QWidget::close);
  file->addSeparator();
  file->addAction(&menus.quit);
  menuBar()->addMenu("移動(&G)")->addActions({mBack, mNext, mHome, reload});
  for (QMenu* menu : {&menus.database, &menus.tools, &menus.help}) menuBar()->addMenu(menu);
}

void frmBrowser::Navigate(const QString& viewerName, const QString& key) {
  // Must come before the page and the history position change, because the state goes into the
  // current entry.
  KeepState();
  const std::optional<HistoryEntry> shown = ShowViewer(viewerName, key);
  if (!shown) {
    // A new window must show something.
    if (!mPage) GoHome();
    return TellNoPage(this);
  }
  // Records what ShowViewer really opened, which is the home page when the requested one had no
  // data.
  mHistory.Visit(*shown);
  UpdateHistoryActions();
}

void frmBrowser::Go(int offset) {
  KeepState();
  const HistoryEntry* entry = mHistory.At(offset);
  if (!entry) return;
  if (!ShowViewer(entry->viewerName, entry->key, entry->state)) return TellNoPage(this);
  // The position moves after the page has opened, so an entry that can't be shown leaves the
  // window and its history as they were.
  mHistory.Move(offset);
  UpdateHistoryActions();
}

void frmBrowser::Reload() {
  // Relies on the history and not on mPage, so it also works after FreeViewer. The stored state is
  // not handed on.
  if (const HistoryEntry* entry = mHistory.At()) ShowViewer(entry->viewerName, entry->key);
}

void frmBrowser::KeepState() {
  if (mPage) mHistory.At()->state = mPage->State();
}

std::optional<HistoryEntry> frmBrowser::ShowViewer(const QString& viewerName, const QString& key,
                                                   const ViewerState& state) {
  const PageKind* kind = mFindPage(viewerName);
  // An unknown name ends here, with the old page still in place.
  if (!kind) return std::nullopt;
  statusBar()->clearMessage();
  HistoryEntry shown{viewerName, key, {}, {}};

  // The status bar is connected before Open, so messages sent while the page opens are seen. The
  // other signals are connected once the final page is settled.
  const auto make = [this](const PageKind& kind) {
    std::unique_ptr<ViewPage> page(kind.create(mContext));
    connect(page.get(), &ViewPage::StatusBarTextChange, statusBar(),
            [this](const QString& text) { statusBar()->showMessage(text); });
    return page;
  };
  std::unique_ptr<ViewPage> page = make(*kind);
  page->Open(key, state);
  if (page->NoData()) {
    kind = mFindPage(u"Home");
    shown = {"Home", "", {}, {}};
    page = make(*kind);
  }

  // The old page stays until its successor has been built and opened.
  FreeViewer();
  mPage = page.release();
  connect(mPage, &ViewPage::WindowTitle, this, &frmBrowser::ShowTitle);
  connect(mPage, &ViewPage::ChangeTo, this, &frmBrowser::Navigate);
  connect(mPage, &ViewPage::NewWindow, this, &frmBrowser::NewWindow);
  connect(mPage, &ViewPage::LinkContextMenu, this, &frmBrowser::ShowLinkMenu);
  shown.caption = mPage->Caption();
  // WindowTitle was not yet connected during Open, so the title is fetched here once.
  ShowTitle();
  SetupViewerTools(*kind, shown.key);
  // It holds the keyboard until a grid appears. Were it nobody's, Qt would give it to the page's first
  // control when the window is activated, as if the user had chosen that one.
  mPageArea->setFocus();
  mPageArea->setWidget(mPage);
  mPage->show();
  return shown;
}

void frmBrowser::FreeViewer() {
  if (!mPage) return;
  mPageTools->clear();
  // Between now and its deletion the old page can no longer navigate or change the title.
  mPage->disconnect();
  // It may be about to return from the click that led here.
  mPageArea->takeWidget()->deleteLater();
  mPage = nullptr;
}

void frmBrowser::SetupViewerTools(const PageKind& kind, const QString& key) {
  const QList<QAction*> tools = mPage->actions();
  mPageTools->addActions(tools);
  mPageTools->setVisible(!tools.isEmpty());

  QStringList races;
  const QString race = key.left(kRaceKeyLength);
  // Kinds without a race table get an empty list, which clears the buttons of the page before. A
  // failed read does the same and is reported in the page, which stays open.
  if (kind.raceTable) {
    try {
      races = ReadRacesBeside(PageReader(mContext.databases).Main(), kind.raceTable, race);
    } catch (const std::exception& error) {
      mPage->TellFailure(error.what());
    }
  }
  mTitleBand->SetRaces(races, race);
}

void frmBrowser::ShowTitle() {
  mTitleBand->SetTitle(mPage->Title());
  setWindowTitle(mPage->Caption() + " - Korvane");
}

void frmBrowser::UpdateHistoryActions() {
  const auto update = [](QAction* action, const char* text, const HistoryEntry* entry) {
    // A null entry means there is nothing in that direction: the action is disabled and its tip
    // loses the caption.
    action->setEnabled(entry);
    action->setToolTip(entry ? text + ("：" + entry->caption) : text);
  };
  update(mBack, "戻る", mHistory.At(-1));
  update(mNext, "進む", mHistory.At(1));
}

void frmBrowser::ShowLinkMenu(const QString& viewerName, const QString& key) {
  auto* menu = new QMenu(this);
  menu->setAttribute(Qt::WA_DeleteOnClose);
  // Name and key are captured by copy, since popup returns before the user chooses.
  menu->addAction("新しいウインドウで開く(&W)", this, [=, this] { emit NewWindow(viewerName, key); });
  menu->addActions({mBack, mNext});
  menu->popup(QCursor::pos());
}

void frmBrowser::contextMenuEvent(QContextMenuEvent* event) {
  auto* menu = new QMenu(this);
  menu->setAttribute(Qt::WA_DeleteOnClose);
  menu->addActions({mBack, mNext, mHome});
  menu->popup(event->globalPos());
}

void frmBrowser::closeEvent(QCloseEvent* event) {
  // The size of a maximized window is not stored, so the last normal size remains for new windows.
  // They all share this one entry: the window closed last decides.
  if (!isMaximized()) mContext.settings.Set(kWindowSize, QString("%1x%2").arg(width()).arg(height()));
  QMainWindow::closeEvent(event);
}
