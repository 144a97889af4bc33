/*
 * Shows the meeting days in the order held in the shared kaiSelSortMode. ShowRows keeps the rows,
 * so that a click in the head row can present them in another order without a new fetch.
 */
#include "viewer/views/calendar/ctlVRAKaiSel.h"

#include "viewer/data/calendar/clsDataRAKaiSel.h"

namespace {

constexpr int kFirstRaceColumn = 4;

}  // namespace

ctlVRAKaiSel::ctlVRAKaiSel(const PageContext& context, QWidget* parent)
    : CalendarPage(context, "出馬表開催選択", {"SCHEDULE", clsDataRAKaiSel::ReadDays}, parent) {
  connect(&Grid(), &ctlWrappedGrid::CellClicked, this, &ctlVRAKaiSel::ChangeOrder);
}

void ctlVRAKaiSel::ShowRows(const DataRows& days) {
  mDays = days;
  const clsGridData grid = clsDataRAKaiSel::Grid(mDays, Context().values.kaiSelSortMode);
  Present(grid, {});
  // Below the head row, looks for the first day with a link in its first race column.
  int row = 1;
  while (row < grid.Rows() && !grid.At(row, kFirstRaceColumn).HasAKey()) ++row;
  Grid().ScrollToRow(row);
}

void ctlVRAKaiSel::ChangeOrder(int row, int col) {
  if (row > 0 || col > 1 || mDays.empty()) return;
  MeetingOrder& order = Context().values.kaiSelSortMode;
  // Column 0 switches between the two orders; column 1 always gives ByRacecourse.
  const bool newestFirst = col == 0 && order != MeetingOrder::NewestFirst;
  order = newestFirst ? MeetingOrder::NewestFirst : MeetingOrder::ByRacecourse;
  if (col == 0) Context().settings.Set(kSyutubahyoDSP, newestFirst ? "Bottom" : "Top");
  ShowRows(mDays);
}
