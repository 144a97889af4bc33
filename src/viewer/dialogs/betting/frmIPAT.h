#pragma once

#include <QDialog>
#include <QGridLayout>
#include <QLabel>
#include <QLineEdit>

#include "viewer/dialogs/betting/LoginDesktop.h"
#include "viewer/dialogs/betting/LoginForm.h"

/// The login to the betting site. The program knows neither the site's address nor its form: the user enters
/// both, and their own browser posts the form.
///
/// Closing only hides it, so that the page for the browser lives as long as it should.
class frmIPAT : public QDialog {
  Q_OBJECT
public:
  explicit frmIPAT(const LoginDesktop& desktop);

private:
  struct FieldRow {
    QLineEdit* name;
    QLineEdit* value;
  };

  QWidget* MakeFieldArea();
  /// There is always an empty row for one more field.
  void AddRow();
  LoginForm Entered() const;
  void Fill(const LoginForm& form);
  void TellStore(bool keepsLogin);
  void Connect();
  /// Why it failed, or "".
  QString HandToBrowser(const LoginForm& form);

  const LoginDesktop mDesktop;
  LoginPage mPage;

  QLineEdit* mAddress = new QLineEdit;
  QGridLayout* mFields = new QGridLayout;
  QList<FieldRow> mRows;
  QLabel* mStoreNote = new QLabel;
};
