#include "viewer/views/race/ctlVRA.h"

#include <QAction>

#include "viewer/data/race/RaceGrids.h"
#include "viewer/data/records/RecordSearch.h"
#include "viewer/data/runs/HorseGrids.h"
#include "viewer/grid/GridSheet.h"
#include "viewer/grid/Twips.h"
#include "viewer/views/base/PageLinks.h"
#include "viewer/views/race/RaceHeader.h"
#include "viewer/views/runs/PastRunsView.h"

namespace {

constexpr int kFirstRun = 3;
/// Behind a race's key: the odds page begins with the votes.
constexpr char kVotes[] = "H";

int Number(RaceTab tab) {
  return static_cast<int>(tab);
}

/// The column of body weights comes and goes, so that owner and breeder are counted from the end.
GridLook CardLook(const clsGridData& grid) {
  const int owner = grid.Cols() - 7;
  return {.widths = {{6, {210}}}, .maxWidths = {{10, 1380}, {owner, 2070}, {owner + 1, 2070}}};
}

GridLook LookOf(RaceTab tab, const clsGridData& grid) {
  switch (tab) {
    case RaceTab::Card:
      return CardLook(grid);
    case RaceTab::Pedigrees:
      return {.mergeCols = {0, 1, 2, 3, 4, 5}, .hover = Hover::Spread};
    case RaceTab::Conditions:
      return {.fixedRows = 2,
              .fitFromRow = 1,
              .widths = {{3, {420}, GridLook::kLast}},
              .mergeRows = {0},
              .blankHeads = 3};
    case RaceTab::BestTimes:
      return {.fixedRows = 2, .fitFromRow = 1, .mergeRows = {0}, .blankHeads = 3};
    case RaceTab::DaysRaces:
      return {.widths = {{0, {3840}, GridLook::kLast}}, .wrap = true};
    default:
      return {};
  }
}

/// Bet types without a result and refunds say the same in all columns.
GridLook PayoutLook(const clsGridData& grid) {
  GridLook look{.mergeCols = {0}, .scrollBars = false};
  for (int row = 1; row < grid.Rows(); ++row) {
    if (grid.At(row, 1).text == grid.At(row, 2).text) look.mergeRows << row;
  }
  return look;
}

const GridLook kResultsLook{.widths = {{10, {210}}}, .hiddenCols = {0}, .scrollBars = false};
/// The corners' long texts stand in the first column, and run on over the others.
const GridLook kLapLook{.fixedRows = 0,
                        .widths = {{0, {660}, 8}},
                        .alignments = {{Align::Right, 0, 9}},
                        .overflow = true,
                        .lines = false,
                        .scrollBars = false,
                        .clickable = false};

}  // namespace

ctlVRA::ctlVRA(const PageContext& context, QWidget* parent)
    : TabPage(context, "出馬表", parent),
      mHead(PutHead(new RaceHeader(Colours()))),
      mPastRuns(new PastRunsView(context.settings, kFirstRun)) {
  setMinimumSize(Pixels(7000), Pixels(5000));
  auto* results = new GridSheet;
  mResults = results->AddBelow();
  mPayouts = results->AddBelow("払　戻");
  mLaps = results->AddBeside("ラップタイム");

  Tabs().AddGrid("基本情報");
  Tabs().AddGrid("血　統");
  const int pastRuns = Tabs().Add(mPastRuns->Caption(), mPastRuns);
  Tabs().AddGrid("マイニング");
  Tabs().AddGrid("条件別成績");
  Tabs().AddGrid("持ちタイム");
  Tabs().Add("成　績", results);
  Tabs().AddGrid("レース選択");
  connect(mPastRuns, &PastRunsView::CaptionChanged, this,
          [=, this](const QString& caption) { Tabs().SetCaption(pastRuns, caption); });
  FollowLinks(this);
}

void ctlVRA::SetKey(const QString& key) {
  const std::optional<RaceHead> head = ReadRaceHead(Read().Main(), key, Context().today());
  mNoData = !head;
  if (!head) return;
  setWindowTitle(head->name);
  SetTitle(head->title);
  mHead->Show(*head);
  Tabs().SetTabVisible(Number(RaceTab::BestTimes), !head->isShougai);
  Tabs().SetTabVisible(Number(RaceTab::Results), head->hasResults);
  AddTools(*head);
  OpenTab(Number(head->hasResults ? RaceTab::Results : RaceTab::Card));
  Load(*head);
}

/// Each opens a page about the race in a new window.
void ctlVRA::AddTools(const RaceHead& head) {
  const auto add = [this](const char* text, const char* tip, const char* viewerName, const QString& key) {
    auto* tool = new QAction(text, this);
    tool->setToolTip(tip);
    tool->setData(viewerName);
    tool->setEnabled(!key.isEmpty());
    connect(tool, &QAction::triggered, this, [=, this] { emit NewWindow(viewerName, key); });
    addAction(tool);
  };
  PageReader reader = Read();
  add("オッズ", "このレースのオッズ表を開きます", "OD", head.key);
  add("票数", "このレースの票数表を開きます", "OD", head.key + kVotes);
  add("変更情報", "この日の変更情報を開きます", "HK",
      Context().databases.Has(DatabaseFile::Changes) ? head.key : "");
  add("レコード", "この条件のレコードを開きます", "RC", FindRecord(reader.Main(), head.recordKey));
  if (head.isG1) {
    add("GIレコード", "この条件のGⅠレコードを開きます", "RC", FindRecord(reader.Main(), head.g1RecordKey));
  }
}

void ctlVRA::Load(const RaceHead& head) {
  Fetch().Start([=, this](PageReader& reader, const FetchSlot::Deliver& deliver) {
    const auto show = [&](RaceTab tab, const QList<clsGridData>& grids) {
      deliver([=, this] { Present(tab, grids); });
    };
    const Entrants runners = clsDataRA::Fetch(reader.Main(), head, show);
    if (runners.empty()) return;
    deliver([=, this] {
      mPastRuns->Show([=](int count) { return PastRunsGrid(head.race, runners, count); });
      Tabs().SetFilled(Number(RaceTab::PastRuns));
    });
  });
}

void ctlVRA::Present(RaceTab tab, const QList<clsGridData>& grids) {
  if (tab == RaceTab::Results) return PresentResults(grids);
  if (grids[0].Rows() > 0) Tabs().Present(Number(tab), grids[0], LookOf(tab, grids[0]));
}

void ctlVRA::PresentResults(const QList<clsGridData>& grids) {
  mResults->Present(grids[0], kResultsLook);
  mPayouts->Present(grids[1], PayoutLook(grids[1]));
  mPayouts->parentWidget()->setVisible(grids[1].Rows() > 0);
  mLaps->Present(grids[2], kLapLook);
  Tabs().SetFilled(Number(RaceTab::Results));
}
