#include "viewer/views/base/DaySelector.h"

#include <QKeyEvent>
#include <QLineEdit>

namespace {

const QString kStoredForm = "yyyyMMdd";

}  // namespace

DaySelector::DaySelector(QWidget* parent) : QDateEdit(parent) {
  setLocale(QLocale::Japanese);
  setDisplayFormat("yyyy/MM/dd");
  setCalendarPopup(true);
  // The arrow keys and the wheel go from day to day, not from year to year.
  setCurrentSection(DaySection);
}

QString DaySelector::Day() const {
  return date().toString(kStoredForm);
}

bool DaySelector::SetDay(const QString& day, QDate today) {
  const QDate date = QDate::fromString(day, kStoredForm);
  const bool isDay = date.isValid() && date >= minimumDate();
  const QSignalBlocker quiet(this);
  setDate(isDay ? date : today);
  return isDay;
}

void DaySelector::stepBy(int steps) {
  if (currentSection() != DaySection) return QDateEdit::stepBy(steps);
  setDate(date().addDays(steps));
  setSelectedSection(DaySection);
}

void DaySelector::keyPressEvent(QKeyEvent* event) {
  // After a full year or month Qt has moved on and selected the next section: a "/" would skip that one.
  if (event->text() == "/" && lineEdit()->hasSelectedText()) return;
  // With the whole date selected a digit would be refused: it begins a new date.
  const bool isDigit = event->key() >= Qt::Key_0 && event->key() <= Qt::Key_9;
  if (isDigit && lineEdit()->selectedText() == text()) setSelectedSection(YearSection);
  QDateEdit::keyPressEvent(event);
}
