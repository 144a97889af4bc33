/*
 * Builds the whole home page in its constructor: a main heading, then two menus, each with a
 * heading band above a grid of numbered links. Nothing is fetched here, and the entries come from
 * RaceMenu and MasterMenu.
 */
#include "viewer/views/ctlVHome.h"

#include <QVBoxLayout>

#include "ui/Fonts.h"
#include "viewer/grid/Twips.h"
#include "viewer/grid/ctlClickLabel.h"

namespace {

constexpr QChar kFullWidthOne(u'１');
constexpr int kColumnWidth = Pixels(2600);

}  // namespace

ctlVHome::ctlVHome(const PageContext& context, QWidget* parent) : ViewPage(context, "ホーム", parent) {
  setMinimumSize(Pixels(8000), Pixels(5000));
  auto* layout = new QVBoxLayout(this);
  layout->setContentsMargins(4, 5, 4, 5);
  layout->setSpacing(Pixels(300));
  AddHeading(*layout, "総合メニュー", 15.75);
  AddMenu(*layout, "レース情報", RaceMenu());
  AddMenu(*layout, "マスター情報", MasterMenu());
  layout->addStretch();
}

void ctlVHome::AddHeading(QVBoxLayout& layout, const QString& text, double points) {
  auto* band = new QWidget;
  SetBackground(*band, Colours().dark);
  auto* label = new QLabel(text, band);
  label->setFont(LabelFont(points, true));
  auto* inside = new QVBoxLayout(band);
  inside->setContentsMargins(Pixels(240), 5, 0, 5);
  inside->addWidget(label);
  layout.addWidget(band);
}

/// Two columns, the first one filled first.
void ctlVHome::AddMenu(QVBoxLayout& layout, const QString& heading, std::span<const MenuEntry> entries) {
  auto* section = new QVBoxLayout;
  section->setContentsMargins(Pixels(300), 0, Pixels(300), 0);
  section->setSpacing(Pixels(150));
  AddHeading(*section, heading, 12);

  auto* menu = new QGridLayout;
  menu->setContentsMargins(Pixels(300), 0, 0, 0);
  menu->setVerticalSpacing(Pixels(150));
  // Rounded up, so the left column takes the odd entry: 5 entries give 3 rows, with entries 0 to 2
  // at the left and 3 and 4 at the right.
  const int rows = (static_cast<int>(entries.size()) + 1) / 2;
  for (int i = 0; const MenuEntry& entry : entries) {
    clsGridItem link;
    // Full-width digits follow one another in Unicode, so i = 2 gives "３"; the digits last for
    // nine entries.
    link.text = QString(QChar(kFullWidthOne.unicode() + i)) + "．" + entry.name;
    link.LinkTo(entry.viewerName, entry.key).Tip(entry.toolTip);
    auto* label = new ctlClickLabel(link);
    QFont font = LabelFont(12);
    font.setItalic(true);
    label->setFont(font);
    menu->addWidget(label, i % rows, i / rows, Qt::AlignLeft);
    ++i;
  }
  // With the same minimum width in both menus, their second columns line up as long as no text in
  // the first is wider.
  menu->setColumnMinimumWidth(0, kColumnWidth);
  menu->setColumnStretch(1, 1);
  section->addLayout(menu);
  layout.addLayout(section);
}
