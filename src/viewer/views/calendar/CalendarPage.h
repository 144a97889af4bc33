#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/views/base/GridPage.h"

class MeetingSelector;

/// A list of a year's meeting days, chosen by year and racecourse. Back in the history it shows the same
/// choice, at the same row.
class CalendarPage : public GridPage {
  Q_OBJECT
public:
  void SetKey(const QString& key) override;

protected:
  struct Source {
    /// The year box offers the years that have rows in this table.
    const char* table;
    DataRows (*read)(Database& database, const QString& year, const QString& racecourse);
  };

  CalendarPage(const PageContext& context, const QString& title, const Source& source, QWidget* parent);

  /// Presents what the source has read.
  virtual void ShowRows(const DataRows& rows) = 0;

private:
  QString Choice() const override;
  void LoadRows();

  const Source mSource;
  MeetingSelector* mSelector;
};
