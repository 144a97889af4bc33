/*
 * Changes settings through the widgets of the dialog and reads back what accept has stored. An
 * entry that cannot be used brings a message and leaves the old settings, and the dialog keeps its
 * contents for another try. The dialogs outlive accept, so the tests delete them.
 */
#include "viewer/dialogs/frmSettings.h"

#include <gtest/gtest.h>

#include <QAction>
#include <QMessageBox>

#include "core/link/JvFolder.h"
#include "support/PrintText.h"
#include "support/TempFolder.h"
#include "support/Windows.h"

TEST(frmSettingsTest, StoresWhatTheUserChose) {
  const TempFolder folder;
  const ViewerSettings settings(folder.Path());
  // These colours are not touched in the dialog; accept must leave them as they were.
  settings.SetColour(kBackColorLight, QColor(1, 2, 3));
  settings.SetColour(kBackColorDark, QColor(4, 5, 6));
  auto* dialog = new frmSettings(settings, folder.Path(), nullptr);
  dialog->findChild<QComboBox*>()->setCurrentText("騎手");
  dialog->findChild<QSpinBox*>()->setValue(7);
  const std::pair<const char*, bool> boxes[] = {
      {"起動時に表示する", false}, {"常に手前に表示する", true}, {"ほかのウインドウを閉じても残す", false}};
  for (QCheckBox* box : dialog->findChildren<QCheckBox*>()) {
    for (const auto& [text, checked] : boxes) {
      if (box->text() == text) box->setChecked(checked);
    }
  }
  for (QLineEdit* edit : dialog->findChildren<QLineEdit*>()) {
    // The service folder is told by its present text and the dates by their placeholder. The
    // relative jv is resolved against the settings' folder, where it does not exist yet.
    if (edit->text() == QString::fromStdString(ServiceFolder(folder.Path()).string())) edit->setText("jv");
    if (!edit->placeholderText().isEmpty()) edit->setText("20241221");
  }
  dialog->accept();
  EXPECT_TRUE(dialog->findChild<QMessageBox*>()) << "there is no such service folder";
  // One bad entry holds back the others too, even the valid 7.
  EXPECT_NE(settings.KakoNum(), 7);
  std::filesystem::create_directory(folder / "jv");
  dialog->accept();

  // The chosen 騎手 is stored as a viewer and a key, not by its label.
  EXPECT_EQ(settings.Text(kHomeViewer) + " " + settings.Text(kHomeKey), "Find 1");
  EXPECT_EQ(settings.KakoNum(), 7);
  EXPECT_EQ(settings.Colour(kBackColorLight), QColor(1, 2, 3));
  EXPECT_EQ(settings.Colour(kBackColorDark), QColor(4, 5, 6));
  EXPECT_FALSE(settings.Flag(kMenuShow));
  EXPECT_TRUE(settings.Flag(kMenuAlwaysTop));
  EXPECT_FALSE(settings.Flag(kMenuStaysAlone));
  EXPECT_EQ(settings.RTDates(), QStringList("20241221"));
  EXPECT_EQ(ServiceFolder(folder.Path()), folder / "jv");
  delete dialog;
}

TEST(frmSettingsTest, LetsAnyDateBeEditedAndStoresOnlyDates) {
  const TempFolder folder;
  const ViewerSettings settings(folder.Path());
  settings.Set(kRTDates, "20241221,20241222");
  auto* dialog = new frmSettings(settings, folder.Path(), nullptr);
  QLineEdit* dates = nullptr;
  for (QLineEdit* edit : dialog->findChildren<QLineEdit*>()) {
    if (!edit->placeholderText().isEmpty()) dates = edit;
  }
  // Position 8 is just behind the first date. Backspace leaves 2024122, which is one digit short
  // and refused; the 0 typed later at the same place makes it 20241220.
  dates->setCursorPosition(8);
  QTest::keyClick(dates, Qt::Key_Backspace);
  dialog->accept();
  EXPECT_TRUE(TakeMessage().ends_with("\n2024122"));
  EXPECT_EQ(settings.Text(kRTDates), "20241221,20241222");

  QTest::keyClicks(dates, "0");
  dialog->accept();
  EXPECT_EQ(settings.Text(kRTDates), "20241220,20241222");
  delete dialog;
}
