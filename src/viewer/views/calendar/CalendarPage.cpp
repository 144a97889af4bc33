#include "viewer/views/calendar/CalendarPage.h"

#include "viewer/data/calendar/MeetingYears.h"
#include "viewer/views/calendar/MeetingSelector.h"

namespace {

const QString kLastKey = "Key";
const QString kTopRow = "row";

}  // namespace

CalendarPage::CalendarPage(const PageContext& context, const QString& title, const Source& source,
                           QWidget* parent)
    : GridPage(context, title, {}, parent), mSource(source), mSelector(new MeetingSelector) {
  Head().AddToBand(mSelector);
  connect(mSelector, &MeetingSelector::Chosen, this, &CalendarPage::LoadRows);
}

void CalendarPage::SetKey(const QString& key) {
  mSelector->SetKey(mLeftOn.isEmpty() ? key : mLeftOn, Context().today().year());
  LoadRows();
}

ViewerState CalendarPage::State() const {
  return {{kLastKey, mSelector->Key()}, {kTopRow, Grid().TopRow()}};
}

void CalendarPage::Restore(const ViewerState& state) {
  mLeftOn = state.value(kLastKey).toString();
  mLastTopRow = state.value(kTopRow).toInt();
}

void CalendarPage::LoadRows() {
  const QString year = mSelector->Year();
  const QString racecourse = mSelector->Racecourse();
  const int thisYear = Context().today().year();
  LoadGrid([=, this, source = mSource](PageReader& reader, const FetchSlot::Deliver& deliver) {
    const DataRows rows = source.read(reader.Main(), year, racecourse);
    const QStringList years = ReadMeetingYears(reader.Main(), source.table, thisYear);
    deliver([=, this] {
      mSelector->SetYears(years);
      ShowRows(rows);
      if (const int row = std::exchange(mLastTopRow, 0)) Grid().ScrollToRow(row);
    });
  });
}
