/*
 * Gathers the input widgets for the viewer's settings in one dialog. The widgets are members, so
 * an entry stays in them until it is read, and the override of `accept` puts the dialog's own code
 * in the path of its confirmation.
 */
#pragma once

#include <QCheckBox>
#include <QComboBox>
#include <QDialog>
#include <QLineEdit>
#include <QPushButton>
#include <QSpinBox>

#include "viewer/settings/ViewerSettings.h"

/// The settings that the user may change; they are stored when the dialog is accepted.
class frmSettings : public QDialog {
  Q_OBJECT
public:
  frmSettings(const ViewerSettings& settings, const std::filesystem::path& programFolder, QWidget* parent);

  void accept() override;

private:
  QPushButton* NewColourButton(const Setting& setting);
  QWidget* NewServiceRow();
  std::filesystem::path ChosenServiceFolder() const;
  bool Store();

  // Held by reference, not copied: the settings object has to outlive the dialog.
  const ViewerSettings& mSettings;
  const std::filesystem::path mProgramFolder;

  QComboBox* mHomeView = new QComboBox;
  QSpinBox* mKakoNum = new QSpinBox;
  QPushButton* mLight;
  QPushButton* mDark;
  QCheckBox* mMenuShow = new QCheckBox("起動時に表示する");
  QCheckBox* mMenuAlwaysTop = new QCheckBox("常に手前に表示する");
  QCheckBox* mMenuStaysAlone = new QCheckBox("ほかのウインドウを閉じても残す");
  QLineEdit* mRTDates = new QLineEdit;
  QLineEdit* mServiceFolder = new QLineEdit;
};
