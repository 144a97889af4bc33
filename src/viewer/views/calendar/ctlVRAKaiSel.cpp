#include "viewer/views/calendar/ctlVRAKaiSel.h"

#include <QScrollBar>

#include "viewer/views/calendar/MeetingSelector.h"

namespace {

const QString kLastKey = "Key";
const QString kLastPlace = "Place";
constexpr int kFirstRaceColumn = 4;

const GridLook kLook{.widths = {{0, {1800, 540, 1300}}}};

}  // namespace

ctlVRAKaiSel::ctlVRAKaiSel(const PageContext& context, QWidget* parent)
    : GridPage(context, "出馬表開催選択", {}, parent), mSelector(new MeetingSelector) {
  const bool newestFirst = context.settings.Text(kSyutubahyoDSP) == "Bottom";
  mOrder = newestFirst ? MeetingOrder::NewestFirst : MeetingOrder::ByRacecourse;
  Head().AddToBand(mSelector);
  connect(mSelector, &MeetingSelector::Chosen, this, &ctlVRAKaiSel::LoadDays);
  connect(&Grid(), &ctlWrappedGrid::CellClicked, this, &ctlVRAKaiSel::ChangeOrder);
}

void ctlVRAKaiSel::SetKey(const QString& key) {
  mSelector->SetKey(mLeftOn.isEmpty() ? key : mLeftOn, Context().today().year());
  LoadDays();
}

ViewerState ctlVRAKaiSel::State() const {
  return {{kLastKey, mSelector->Key()}, {kLastPlace, Grid().verticalScrollBar()->value()}};
}

void ctlVRAKaiSel::Restore(const ViewerState& state) {
  mLeftOn = state.value(kLastKey).toString();
  mLastPlace = state.value(kLastPlace).toInt();
}

void ctlVRAKaiSel::LoadDays() {
  const QString year = mSelector->Year();
  const QString racecourse = mSelector->Racecourse();
  const int thisYear = Context().today().year();
  Load([=, this](PageReader& reader, const FetchSlot::Deliver& deliver) {
    const DataRows days = clsDataRAKaiSel::ReadDays(reader.Main(), year, racecourse);
    const QStringList years = clsDataRAKaiSel::ReadYears(reader.Main(), thisYear);
    deliver([=, this] {
      mSelector->SetYears(years);
      mDays = days;
      ShowDays();
      if (const int place = std::exchange(mLastPlace, 0)) Grid().verticalScrollBar()->setValue(place);
    });
  });
}

void ctlVRAKaiSel::ShowDays() {
  const clsGridData grid = clsDataRAKaiSel::Grid(mDays, mOrder);
  Present(grid, kLook);
  int row = 1;
  while (row < grid.Rows() && !grid.At(row, kFirstRaceColumn).HasAKey()) ++row;
  Grid().ScrollToRow(row);
}

void ctlVRAKaiSel::ChangeOrder(int row, int col) {
  if (row > 0 || col > 1 || mDays.empty()) return;
  const bool newestFirst = col == 0 && mOrder != MeetingOrder::NewestFirst;
  mOrder = newestFirst ? MeetingOrder::NewestFirst : MeetingOrder::ByRacecourse;
  if (col == 0) Context().settings.Set(kSyutubahyoDSP, newestFirst ? "Bottom" : "Top");
  ShowDays();
}
