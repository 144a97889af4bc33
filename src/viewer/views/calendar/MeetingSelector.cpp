/*
 * Joins an editable year box and a racecourse list into a key and back. The modified flag of the
 * year's line edit marks a year still being typed, and SetYears leaves the box alone while it is
 * set.
 */
#include "viewer/views/calendar/MeetingSelector.h"

#include <QComboBox>
#include <QHBoxLayout>
#include <QLabel>
#include <QLineEdit>
#include <QRegularExpressionValidator>

#include "viewer/data/format/Figures.h"

namespace {

// The position in this array is the code in the key, so the order must not change.
const char* const kRacecourses[] = {"全場", "札幌", "函館", "福島", "新潟", "東京",
                                    "中山", "中京", "京都", "阪神", "小倉"};

}  // namespace

MeetingSelector::MeetingSelector(QWidget* parent)
    : QWidget(parent), mYear(new QComboBox), mRacecourse(new QComboBox) {
  mYear->setEditable(true);
  mYear->setInsertPolicy(QComboBox::NoInsert);
  mYear->setValidator(new QRegularExpressionValidator(QRegularExpression("[0-9]{0,4}"), mYear));
  for (const char* racecourse : kRacecourses) mRacecourse->addItem(racecourse);
  mRacecourse->setMaxVisibleItems(mRacecourse->count());

  auto* parts = new QHBoxLayout(this);
  parts->setContentsMargins(0, 0, 0, 0);
  parts->addWidget(mYear);
  parts->addWidget(new QLabel("年"));
  parts->addWidget(mRacecourse);

  const auto yearChosen = [this] {
    // Typing sets the flag; without this reset, SetYears would skip its refill after a typed year
    // was confirmed.
    mYear->lineEdit()->setModified(false);
    emit Chosen();
  };
  connect(mYear, &QComboBox::activated, this, yearChosen);
  connect(mYear->lineEdit(), &QLineEdit::returnPressed, this, yearChosen);
  connect(mRacecourse, &QComboBox::activated, this, &MeetingSelector::Chosen);
}

QString MeetingSelector::Year() const {
  // An empty box counts as year 0.
  return ZeroPadded(mYear->currentText().toInt(), 4);
}

QString MeetingSelector::Racecourse() const {
  return ZeroPadded(mRacecourse->currentIndex(), 2);
}

void MeetingSelector::SetKey(const QString& key, int thisYear) {
  const bool isKey = key.size() == 6;
  mYear->setEditText(isKey ? key.left(4) : QString::number(thisYear));
  const int racecourse = isKey ? key.mid(4).toInt() : 0;
  // "201805" gives index 5, 東京; "201811" is past the last index, 10, and falls back to 0.
  mRacecourse->setCurrentIndex(racecourse > 0 && racecourse < mRacecourse->count() ? racecourse : 0);
}

void MeetingSelector::SetYears(const QStringList& years) {
  if (years.isEmpty() || mYear->lineEdit()->isModified()) return;
  const QString shown = mYear->currentText();
  mYear->clear();
  mYear->addItems(years);
  // A year missing from the list gives -1, which leaves no item chosen; the text is then put back.
  mYear->setCurrentIndex(years.indexOf(shown));
  mYear->setEditText(shown);
}
