#pragma once

#include "viewer/data/special/clsDataTKKaiSel.h"
#include "viewer/views/calendar/CalendarPage.h"

/// The calendar of special registrations: the special races of a year, with links to their horses.
class ctlVTKKaiSel : public CalendarPage {
public:
  explicit ctlVTKKaiSel(const PageContext& context, QWidget* parent = nullptr)
      : CalendarPage(context, "特別登録馬 開催選択", {"TOKU_RACE", clsDataTKKaiSel::ReadRaces}, parent) {}

private:
  void ShowRows(const DataRows& races) override { Present(clsDataTKKaiSel::Grid(races), {}); }
};
