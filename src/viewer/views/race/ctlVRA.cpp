/*
 * Puts together the page of one race. SetKey reads the race's head, settles which tabs can be
 * seen, adds the tools and opens the results if there are any, else the card. LoadGrids then lets
 * clsDataRA fetch the data; it calls back with the grids, which are delivered to Present or
 * PresentResults. The past runs come last, as they are made from the runners which that fetch
 * returns.
 */
#include "viewer/views/race/ctlVRA.h"

#include <QAction>

#include "viewer/data/format/Keys.h"
#include "viewer/data/race/RaceGrids.h"
#include "viewer/data/records/RecordSearch.h"
#include "viewer/data/runs/HorseGrids.h"
#include "viewer/grid/GridSheet.h"
#include "viewer/grid/Twips.h"
#include "viewer/views/race/RaceHeader.h"
#include "viewer/views/runs/PastRunsView.h"

namespace {

// PastRunsView takes this as the column where the runs begin, so it has to agree with the columns
// that PastRunsGrid makes.
constexpr int kFirstRun = 3;

int Number(RaceTab tab) {
  return static_cast<int>(tab);
}

GridLook LookOf(RaceTab tab) {
  switch (tab) {
    case RaceTab::Pedigrees:
      return kPedigreeLook;
    case RaceTab::Conditions:
    case RaceTab::BestTimes:
      return kGroupedLook;
    case RaceTab::DaysRaces:
      return {.widths = {{0, {3840}, GridLook::kLast}}, .wrap = true};
    default:
      return {};
  }
}

/// Bet types without a result and refunds say the same in all columns.
GridLook PayoutLook(const clsGridData& grid) {
  GridLook look{.scrollBars = false};
  for (int row = 1; row < grid.Rows(); ++row) {
    // Columns 1 and 2 stand for all the columns here: if their texts are equal, the whole row is
    // merged. The head, row 0, is left out.
    if (grid.At(row, 1).text == grid.At(row, 2).text) look.mergeRows << row;
  }
  return look;
}

const GridLook kResultsLook{.scrollBars = false};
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

  // Number() uses a RaceTab's value as the index of its tab, so the tabs have to be added in the
  // enum's order. The past runs take their place among them through AddTo.
  Tabs().AddGrid("基本情報");
  Tabs().AddGrid("血　統");
  mPastRuns->AddTo(Tabs());
  Tabs().AddGrid("マイニング");
  Tabs().AddGrid("条件別成績");
  Tabs().AddGrid("持ちタイム");
  Tabs().Add("成　績", results);
  Tabs().AddGrid("レース選択");
}

void ctlVRA::SetKey(const QString& key) {
  const std::optional<RaceHead> head = ReadRaceHead(Read().Main(), key, Context().today());
  if (!head) return SetNoData();
  setWindowTitle(head->name);
  SetTitle(head->title);
  mHead->Show(*head);
  // Settled before OpenTab, which opens the results only if their tab can be seen.
  Tabs().SetTabVisible(Number(RaceTab::BestTimes), !head->isShougai);
  Tabs().SetTabVisible(Number(RaceTab::Results), head->hasResults);
  AddTools(*head);
  OpenTab(Number(head->hasResults ? RaceTab::Results : RaceTab::Card));
  LoadGrids(*head);
}

void ctlVRA::AddTools(const RaceHead& head) {
  // These open a page about the race in a new window.
  const auto add = [this](Glyph picture, const char* text, const char* tip, const char* viewerName,
                          const QString& key) {
    // An empty key leaves the tool in its place but disabled. The key is copied into the lambda,
    // but viewerName is a bare pointer, so it has to be a literal or something else that outlives
    // the tool.
    AddTool(picture, text, tip, [=, this] { emit NewWindow(viewerName, key); })->setEnabled(!key.isEmpty());
  };
  PageReader reader = Read();
  add(Glyph::Table, "オッズ", "このレースのオッズ表を開きます", "OD", head.key);
  // Differs from the tool above only by the mark behind the key, which ctlVOD::SetKey looks for to
  // choose the votes.
  add(Glyph::Table, "票数", "このレースの票数表を開きます", "OD", head.key + kVotesMark);
  AddTool(Glyph::Login, "PAT", "IPATに接続します", [this] { emit Context().app.BettingLogin(); });
  // Without the Changes database the key is empty, which disables the tool.
  add(Glyph::Notice, "変更情報", "この日の変更情報を開きます", "HK",
      Context().databases.Has(DatabaseFile::Changes) ? head.key : "");
  add(Glyph::Stopwatch, "レコード", "この条件のレコードを開きます", "RC",
      FindRecord(reader.Main(), head.recordKey));
  if (head.isG1) {
    add(Glyph::Stopwatch, "GIレコード", "この条件のGⅠレコードを開きます", "RC",
        FindRecord(reader.Main(), head.g1RecordKey));
  }
  addAction("")->setSeparator(true);
  AddTool(Glyph::Fetch, "開催情報", "このレースの馬体重、オッズ、結果の速報を取得します",
          [this, key = head.key] { emit Context().app.DBPrompt(FetchMode::RaceDay, key); });
}

void ctlVRA::LoadGrids(const RaceHead& head) {
  // The number is read here, before the load runs, so that the loader does not reach into the spin
  // box. If the user changes it meanwhile, PastRunsView::Show asks for the new number, and
  // PastRuns makes that grid then.
  LoadTabs([=, this, count = mPastRuns->Count()](PageReader& reader, const FetchSlot::Deliver& deliver) {
    // The inner lambdas copy the grids, as the references given to these callbacks need not
    // outlast the call.
    const clsDataRA::Show show{
        .grid = [&](RaceTab tab, const clsGridData& grid) { deliver([=, this] { Present(tab, grid); }); },
        .results = [&](const ResultGrids& grids) { deliver([=, this] { PresentResults(grids); }); }};
    const Entrants runners = clsDataRA::Fetch(reader.Main(), head, show);
    // Without runners there is nothing to make past runs of, and their tab is not marked as
    // filled.
    if (runners.empty()) return;
    // The grid for count is made in this constructor, as part of the load. Those for other numbers
    // are made on demand, from the copies of the race and the runners that the lambda keeps.
    const PastRuns runs(count, [=](int n) { return PastRunsGrid(head.race, runners, n); });
    deliver([=, this] { mPastRuns->Show(runs); });
  });
}

void ctlVRA::Present(RaceTab tab, const clsGridData& grid) {
  if (grid.Rows() > 0) Tabs().Present(Number(tab), grid, LookOf(tab));
}

void ctlVRA::PresentResults(const ResultGrids& grids) {
  mResults->Present(grids.finish, kResultsLook);
  mPayouts->Present(grids.payouts, PayoutLook(grids.payouts));
  mPayouts->parentWidget()->setVisible(grids.payouts.Rows() > 0);
  mLaps->Present(grids.laps, kLapLook);
  // This tab was added as a sheet of three grids and is not filled through Tabs().Present, so it
  // is marked here, once all three have their contents.
  Tabs().SetFilled(Number(RaceTab::Results));
}
