/*
 * Lists meeting days for the year and racecourse in the selector. SetKey and the selector's signal
 * both lead to LoadRows, which reads the rows and the years on offer in one fetch and delivers
 * them together.
 */
#include "viewer/views/calendar/CalendarPage.h"

#include "viewer/data/calendar/MeetingYears.h"
#include "viewer/views/calendar/MeetingSelector.h"

CalendarPage::CalendarPage(const PageContext& context, const QString& title, const Source& source,
                           QWidget* parent)
    : GridPage(context, title, {}, parent), mSource(source), mSelector(new MeetingSelector) {
  Head().AddToBand(mSelector);
  connect(mSelector, &MeetingSelector::Chosen, this, &CalendarPage::LoadRows);
}

void CalendarPage::SetKey(const QString& key) {
  mSelector->SetKey(ChoiceOr(key), Context().today().year());
  LoadRows();
}

QString CalendarPage::Choice() const {
  return mSelector->Key();
}

void CalendarPage::LoadRows() {
  const QString year = mSelector->Year();
  const QString racecourse = mSelector->Racecourse();
  const int thisYear = Context().today().year();
  // The choice is copied beforehand, so the reading part doesn't touch the widgets; only the
  // delivered part does.
  LoadGrid([=, this, source = mSource](PageReader& reader, const FetchSlot::Deliver& deliver) {
    const DataRows rows = source.read(reader.Main(), year, racecourse);
    const QStringList years = ReadMeetingYears(reader.Main(), source.table, thisYear);
    deliver([=, this] {
      mSelector->SetYears(years);
      ShowRows(rows);
      // Comes last, since ShowRows of a derived page may scroll too.
      ScrollAsLeft();
    });
  });
}
