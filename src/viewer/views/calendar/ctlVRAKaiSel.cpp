#include "viewer/views/calendar/ctlVRAKaiSel.h"

#include "viewer/views/calendar/MeetingSelector.h"

namespace {

const QString kLastKey = "Key";
const QString kTopRow = "row";
constexpr int kFirstRaceColumn = 4;

}  // namespace

ctlVRAKaiSel::ctlVRAKaiSel(const PageContext& context, QWidget* parent)
    : GridPage(context, "出馬表開催選択", {}, parent), mSelector(new MeetingSelector) {
  Head().AddToBand(mSelector);
  connect(mSelector, &MeetingSelector::Chosen, this, &ctlVRAKaiSel::LoadDays);
  connect(&Grid(), &ctlWrappedGrid::CellClicked, this, &ctlVRAKaiSel::ChangeOrder);
}

void ctlVRAKaiSel::SetKey(const QString& key) {
  mSelector->SetKey(mLeftOn.isEmpty() ? key : mLeftOn, Context().today().year());
  LoadDays();
}

ViewerState ctlVRAKaiSel::State() const {
  return {{kLastKey, mSelector->Key()}, {kTopRow, Grid().TopRow()}};
}

void ctlVRAKaiSel::Restore(const ViewerState& state) {
  mLeftOn = state.value(kLastKey).toString();
  mLastTopRow = state.value(kTopRow).toInt();
}

void ctlVRAKaiSel::LoadDays() {
  const QString year = mSelector->Year();
  const QString racecourse = mSelector->Racecourse();
  const int thisYear = Context().today().year();
  LoadGrid([=, this](PageReader& reader, const FetchSlot::Deliver& deliver) {
    const DataRows days = clsDataRAKaiSel::ReadDays(reader.Main(), year, racecourse);
    const QStringList years = clsDataRAKaiSel::ReadYears(reader.Main(), thisYear);
    deliver([=, this] {
      mSelector->SetYears(years);
      mDays = days;
      ShowDays();
      if (const int row = std::exchange(mLastTopRow, 0)) Grid().ScrollToRow(row);
    });
  });
}

void ctlVRAKaiSel::ShowDays() {
  const clsGridData grid = clsDataRAKaiSel::Grid(mDays, Context().values.kaiSelSortMode);
  Present(grid, {});
  int row = 1;
  while (row < grid.Rows() && !grid.At(row, kFirstRaceColumn).HasAKey()) ++row;
  Grid().ScrollToRow(row);
}

void ctlVRAKaiSel::ChangeOrder(int row, int col) {
  if (row > 0 || col > 1 || mDays.empty()) return;
  MeetingOrder& order = Context().values.kaiSelSortMode;
  const bool newestFirst = col == 0 && order != MeetingOrder::NewestFirst;
  order = newestFirst ? MeetingOrder::NewestFirst : MeetingOrder::ByRacecourse;
  if (col == 0) Context().settings.Set(kSyutubahyoDSP, newestFirst ? "Bottom" : "Top");
  ShowDays();
}
