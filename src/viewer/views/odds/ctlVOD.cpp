/*
 * Shows the odds or the votes of one race, with a BetView on each tab. SetKey reads the race's
 * head, opens the first tab, adds the tools and starts the load, whose figures come back tab by
 * tab through deliver. The order is held here once and passed on to the views; axis and range
 * belong to the views and are only collected for the saved state.
 */
#include "viewer/views/odds/ctlVOD.h"

#include <QAction>
#include <QActionGroup>

#include "viewer/data/format/Keys.h"
#include "viewer/data/odds/clsDataOD.h"
#include "viewer/views/odds/BetView.h"
#include "viewer/views/race/RaceHeader.h"

namespace {

constexpr const char* kCaptions[kOddsTabs] = {"単複枠", " 馬連 ", "ワイド", " 馬単 ", "３連複", "３連単"};

/// What the history keeps beside the tab.
constexpr char kByNumber[] = "NumNinkiIsNum";
// Each tab has keys of its own, so that the axis chosen for Trio does not overwrite the one for
// Trifecta in the state.
constexpr struct {
  OddsTab tab;
  const char* axis;
  const char* range;
} kChoices[] = {{OddsTab::Trio, "AxisNum", "AxisNinki"}, {OddsTab::Trifecta, "AxisNumST", "AxisNinkiST"}};

}  // namespace

ctlVOD::ctlVOD(const PageContext& context, QWidget* parent)
    : TabPage(context, {}, parent), mHead(PutHead(new RaceHeader(Colours()))) {
  // View() finds a view by the tab's number, so they have to be added in the enum's order.
  for (int tab = 0; tab < kOddsTabs; ++tab) {
    mViews << new BetView(static_cast<OddsTab>(tab));
    Tabs().Add(kCaptions[tab], mViews.last(), TabPanes::WhenEmpty::Disable);
  }
  connect(&Tabs(), &TabPanes::CurrentChanged, this, &ctlVOD::ShowAnnouncement);
}

void ctlVOD::SetKey(const QString& key) {
  const std::optional<RaceHead> head = ReadRaceHead(Read().Main(), key, Context().today());
  if (!head) return SetNoData();
  // The key as it was given decides: the race's key with kVotesMark behind it means votes,
  // anything else odds.
  const OddsMode mode = key == head->key + kVotesMark ? OddsMode::Votes : OddsMode::Odds;
  setWindowTitle(ModeName(mode) + (" " + head->name));
  SetTitle(ModeName(mode) + (" " + head->title));
  mHead->Show(*head);
  OpenTab(0);
  // Has to follow mHead->Show, which writes the race's stage to the same label.
  ShowAnnouncement();
  LoadFigures(*head, mode, AddTools(head->key, mode));
}

ViewerState ctlVOD::State() const {
  ViewerState state = TabPage::State();
  state[kByNumber] = mOrder == OddsOrder::Number;
  for (const auto& names : kChoices) {
    const BetView::Choice choice = View(names.tab).Chosen();
    state[names.axis] = choice.axis;
    state[names.range] = choice.range;
  }
  return state;
}

void ctlVOD::Restore(const ViewerState& state) {
  TabPage::Restore(state);
  for (const auto& names : kChoices) {
    View(names.tab).Restore({state[names.axis].toInt(), state[names.range].toInt()});
  }
  // A state without a saved order gives the order by number.
  SetOrder(state.value(kByNumber, true).toBool() ? OddsOrder::Number : OddsOrder::Popularity);
}

QList<QAction*> ctlVOD::AddTools(const QString& raceKey, OddsMode mode) {
  auto* orders = new QActionGroup(this);
  const auto addOrder = [&](const char* text, const char* tip, OddsOrder order) {
    QAction* tool = orders->addAction(AddTool(Glyph::Order, text, tip, [=, this] { SetOrder(order); }));
    tool->setCheckable(true);
    // SetOrder does not touch the tools, so the check mark agrees with a restored order only if
    // Restore has run before SetKey.
    tool->setChecked(order == mOrder);
  };
  addOrder("馬番順", "馬番順に表示します", OddsOrder::Number);
  addOrder("人気順", "人気順に表示します", OddsOrder::Popularity);
  addAction("")->setSeparator(true);
  AddTool(Glyph::Table, "出馬表", "このレースの出馬表を開きます",
          [=, this] { emit ChangeTo("RA", raceKey); });
  // Taken before the fetch tool is added: LoadFigures disables these tools when there are no
  // runners, and fetching stays possible.
  const QList<QAction*> tools = actions();

  const FetchMode fetch = mode == OddsMode::Odds ? FetchMode::Odds : FetchMode::OddsAndVotes;
  const QString name = ModeName(mode);
  addAction("")->setSeparator(true);
  AddTool(Glyph::Fetch, name + "取得", "このレースの最新の" + name + "を取得します",
          [=, this] { emit Context().app.DBPrompt(fetch, raceKey); });
  return tools;
}

void ctlVOD::LoadFigures(const RaceHead& head, OddsMode mode, const QList<QAction*>& tools) {
  const auto show = [this, entered = head.race.Number("TorokuTosu")](const TabFigures& figures) {
    // The axis offers the larger of TorokuTosu and the last runner's Umaban: 16 and 18 give 18
    // horses. back() needs at least one runner in the figures.
    View(figures.tab).Show(figures, std::max(entered, figures.runners.back().entry.Number("Umaban")));
    Tabs()
        .Pane(static_cast<int>(figures.tab))
        ->SetMode(figures.bets.empty() ? ctlPane::Mode::NoData : ctlPane::Mode::Contents);
    // The tab in view may be the one that has just got its figures, and with them its
    // announcement.
    ShowAnnouncement();
  };
  LoadTabs([=, key = head.key](PageReader& reader, const FetchSlot::Deliver& deliver) {
    const bool hasRunners = clsDataOD::Fetch(reader, key, mode, [&](TabFigures figures) {
      deliver([show, figures = std::move(figures)] { show(figures); });
    });
    if (hasRunners) return;
    deliver([=] {
      for (QAction* tool : tools) tool->setEnabled(false);
    });
  });
}

void ctlVOD::SetOrder(OddsOrder order) {
  mOrder = order;
  for (BetView* view : mViews) view->SetOrder(order);
}

/// In place of the race's stage: each tab's figures have a time of their own.
void ctlVOD::ShowAnnouncement() {
  mHead->ShowStage(mViews[Tabs().Current()]->Announcement());
}
