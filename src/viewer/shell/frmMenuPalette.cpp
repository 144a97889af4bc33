/*
 * Builds a tool window of menu buttons and adapts it to the settings. The constructor makes a
 * heading and buttons for each shared menu list, then the database buttons, whose clicks are
 * passed straight to the application. Apply can run again whenever settings or dialogs change; it
 * touches only window flags and attributes, not the buttons.
 */
#include "viewer/shell/frmMenuPalette.h"

#include <QLabel>
#include <QToolButton>

#include "ui/Fonts.h"
#include "viewer/ViewerMessages.h"
#include "viewer/shell/clsApp.h"
#include "viewer/views/MenuEntries.h"

frmMenuPalette::frmMenuPalette(clsApp& app) : QWidget(nullptr, Qt::Tool), mLayout(new QVBoxLayout(this)) {
  setWindowTitle("メニュー");
  // It is seldom the active window when the mouse rests on it.
  setAttribute(Qt::WA_AlwaysShowToolTips);
  mLayout->setContentsMargins(6, 6, 6, 6);
  mLayout->setSpacing(1);
  // In a vertical layout a strut sets a least width, here 150 pixels.
  mLayout->addStrut(150);
  // The window is as large as its buttons.
  mLayout->setSizeConstraint(QLayout::SetFixedSize);
  const std::pair<const char*, std::span<const MenuEntry>> sections[] = {{"レース情報", RaceMenu()},
                                                                         {"マスター情報", MasterMenu()}};
  for (const auto& [heading, entries] : sections) {
    AddHeading(heading);
    // Each handler copies its entry but refers to the application, which must outlive the palette.
    for (const MenuEntry& entry : entries)
      AddButton(entry.name, [&app, entry] { app.NewWindow(entry.viewerName, entry.key); });
  }
  AddHeading("データベース");
  AddButton("速報データの取得", [&app] {
    app.FetchStoredDates();
  })->setToolTip(QString("レース結果、馬体重、データマイニング情報を取得します。\n") + kWhereDatesAreSet);
  AddButton("通常データの取り込み", [&app] { app.ImportData("data"); });
  AddButton("SetupDataの取り込み", [&app] { app.ImportData("setup"); });
}

void frmMenuPalette::Apply(const ViewerSettings& settings, bool mayBeOnTop) {
  // Changing a window flag hides the window in Qt, so its visibility is read first and put back at
  // the end. A palette that was hidden stays hidden.
  const bool wasVisible = isVisible();
  setWindowFlag(Qt::WindowStaysOnTopHint, mayBeOnTop && settings.Flag(kMenuAlwaysTop));
  // The last window with this attribute ends the program. New flags reset it.
  setAttribute(Qt::WA_QuitOnClose, settings.Flag(kMenuStaysAlone));
  setVisible(wasVisible);
}

void frmMenuPalette::AddHeading(const QString& text) {
  auto* label = new QLabel(text);
  label->setFont(LabelFont(9, true));
  label->setContentsMargins(2, mLayout->count() ? 8 : 0, 0, 2);
  mLayout->addWidget(label);
}

QWidget* frmMenuPalette::AddButton(const QString& text, const std::function<void()>& clicked) {
  auto* button = new QToolButton;
  button->setText(text);
  button->setAutoRaise(true);
  button->setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Fixed);
  connect(button, &QToolButton::clicked, this, clicked);
  mLayout->addWidget(button);
  return button;
}
