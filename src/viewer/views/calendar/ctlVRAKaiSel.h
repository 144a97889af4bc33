#pragma once

#include "viewer/views/calendar/CalendarPage.h"

/// The race-meet calendar: the meeting days of a year, with links to their races.
class ctlVRAKaiSel : public CalendarPage {
  Q_OBJECT
public:
  explicit ctlVRAKaiSel(const PageContext& context, QWidget* parent = nullptr);

private:
  void ShowRows(const DataRows& days) override;
  void ChangeOrder(int row, int col);

  DataRows mDays;
};
