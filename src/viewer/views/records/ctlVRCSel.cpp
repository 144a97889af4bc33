/*
 * Offers the lists of records as buttons and shows the one that is pressed. The buttons share one
 * group, so one list is chosen at a time; a click leads through idClicked to LoadList, which
 * fetches the list and presents it.
 */
#include "viewer/views/records/ctlVRCSel.h"

#include <QButtonGroup>
#include <QGridLayout>
#include <QPushButton>

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/records/clsDataRCSel.h"
#include "viewer/grid/Twips.h"

namespace {

constexpr int kRacecourses = 10;
constexpr int kButtonsInARow = 5;

}  // namespace

ctlVRCSel::ctlVRCSel(const PageContext& context, QWidget* parent)
    : GridPage(context, "レコード一覧", "レコード選択", parent), mLists(new QButtonGroup(this)) {
  Head().AddTitle("レコード表");
  // The captions have to follow the order of the list numbers: the first gets kTurf, the next
  // kTurf + 1.
  AddChoices(0, "中央競馬レコード", clsDataRCSel::kTurf, {"芝", "ダート", "GⅠ競走"});
  QStringList racecourses;
  for (int code = 1; code <= kRacecourses; ++code) racecourses << Conv::KIBJ3(ZeroPadded(code, 2)) + "競馬場";
  // Here a list's number is the racecourse's code, 1 to 10. The numbers from kTurf on must not
  // meet these, as the ids share one group.
  AddChoices(1, "各競馬場コースレコード", 1, racecourses);
  connect(mLists, &QButtonGroup::idClicked, this, &ctlVRCSel::LoadList);
  // Buttons can't give way as texts do.
  Head().setSizePolicy(QSizePolicy::Minimum, QSizePolicy::Fixed);
  setMinimumHeight(Pixels(5000));
}

void ctlVRCSel::AddChoices(int col, const QString& caption, int firstList, const QStringList& lists) {
  auto* choices = new QWidget;
  auto* places = new QGridLayout(choices);
  places->setContentsMargins(0, 0, 0, 0);
  places->setSpacing(2);
  for (int i = 0; i < lists.size(); ++i) {
    auto* button = new QPushButton(lists[i]);
    button->setCheckable(true);
    mLists->addButton(button, firstList + i);
    places->addWidget(button, i / kButtonsInARow, i % kButtonsInARow, Qt::AlignTop);
  }
  Head().AddLabel(0, col, LabelFont())->setText(caption);
  Head().AddControl(choices, 1, col);
}

void ctlVRCSel::SetKey(const QString&) {
  // A click, not setChecked(), as only clicks emit idClicked, which starts the load. A number
  // without a button does nothing.
  if (QAbstractButton* button = mLists->button(ChoiceOr({}).toInt())) button->click();
}

QString ctlVRCSel::Choice() const {
  // With no button pressed this is "-1", for which SetKey finds no button.
  return QString::number(mLists->checkedId());
}

void ctlVRCSel::LoadList() {
  // The id is read before the load starts, so a later press does not change what this load
  // fetches.
  LoadGrid([list = mLists->checkedId(), this](PageReader& reader, const FetchSlot::Deliver& deliver) {
    const clsDataRCSel records = clsDataRCSel::Fetch(reader.Main(), list);
    deliver([=, this] {
      Present(records.grid, {.mergeRows = records.titleRows, .wrap = true, .hover = Hover::Cell});
      ScrollAsLeft();
    });
  });
}
