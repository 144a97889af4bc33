#pragma once

#include "viewer/data/calendar/clsDataRAKaiSel.h"
#include "viewer/views/base/GridPage.h"

class MeetingSelector;

/// The race-meet calendar: the meeting days of a year, with links to their races.
class ctlVRAKaiSel : public GridPage {
  Q_OBJECT
public:
  explicit ctlVRAKaiSel(const PageContext& context, QWidget* parent = nullptr);

  void SetKey(const QString& key) override;
  ViewerState State() const override;
  void Restore(const ViewerState& state) override;

private:
  void LoadDays();
  void ShowDays();
  void ChangeOrder(int row, int col);

  MeetingSelector* mSelector;
  QString mLeftOn;
  int mLastTopRow = 0;
  DataRows mDays;
};
