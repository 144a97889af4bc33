/*
 * Takes a login address and form fields from the user, keeps them in the secret store and passes
 * them to the browser as a local page. The constructor builds the window and asks the store for
 * the last login, which Fill enters when the answer comes. The fields live in mRows, which AddRow
 * extends as the user types. Connect collects them through Entered and goes on only if the form
 * has no fault.
 */
#include "viewer/dialogs/betting/frmIPAT.h"

#include <QDialogButtonBox>
#include <QFormLayout>
#include <QPushButton>
#include <QScrollArea>

#include "viewer/ViewerMessages.h"

namespace {

constexpr int kFirstRows = 4;
constexpr QSize kSize(500, 340);

}  // namespace

frmIPAT::frmIPAT(const LoginDesktop& desktop)
    : mDesktop(desktop), mPage(desktop.pageFolder, desktop.pageLifetime) {
  setWindowTitle("IPAT接続");
  // It has no parent, and must not keep the program running alone.
  setAttribute(Qt::WA_QuitOnClose, false);
  resize(kSize);

  auto* about = new QLabel(
      "投票サイトのログイン先と、ログインフォームの項目を入力してください。\n"
      "［接続］を押すと、お使いのブラウザがその内容を送信します。");
  mAddress->setPlaceholderText("https://");
  mStoreNote->setWordWrap(true);
  auto* buttons = new QDialogButtonBox;
  buttons->addButton("接続(&C)", QDialogButtonBox::AcceptRole)->setDefault(true);
  buttons->addButton("閉じる", QDialogButtonBox::RejectRole);
  connect(buttons, &QDialogButtonBox::accepted, this, &frmIPAT::Connect);
  connect(buttons, &QDialogButtonBox::rejected, this, &frmIPAT::reject);

  auto* layout = new QFormLayout(this);
  layout->addRow(about);
  layout->addRow("ログイン先(&A)", mAddress);
  layout->addRow(MakeFieldArea());
  layout->addRow(mStoreNote);
  layout->addRow(buttons);
  while (mRows.size() < kFirstRows) AddRow();

  // Asked last, since the answer needs the note and the rows. With the dialog as asker, no answer
  // arrives after its end.
  mDesktop.readSecret(this, [this](const std::optional<QString>& secret) {
    TellStore(secret.has_value());
    // The store may have kept the user waiting, who has begun to type meanwhile.
    if (secret && Entered() == LoginForm()) Fill(LoginForm::FromJson(*secret));
  });
}

QWidget* frmIPAT::MakeFieldArea() {
  mFields->addWidget(new QLabel("項目名"), 0, 0);
  mFields->addWidget(new QLabel("値"), 0, 1);
  mFields->setColumnStretch(0, 1);
  mFields->setColumnStretch(1, 2);
  auto* inside = new QWidget;
  auto* layout = new QVBoxLayout(inside);
  layout->addLayout(mFields);
  layout->addStretch();
  auto* area = new QScrollArea;
  area->setWidgetResizable(true);
  area->setFocusPolicy(Qt::NoFocus);
  area->setWidget(inside);
  return area;
}

void frmIPAT::AddRow() {
  const FieldRow row{new QLineEdit, new QLineEdit};
  row.value->setEchoMode(QLineEdit::Password);
  const int line = mFields->rowCount();
  mFields->addWidget(row.name, line, 0);
  mFields->addWidget(row.value, line, 1);
  // Rows that are added later are created after the buttons, and would otherwise follow them in
  // the tab order.
  setTabOrder(mRows.isEmpty() ? mAddress : mRows.last().value, row.name);
  setTabOrder(row.name, row.value);
  mRows << row;
  // Looks at the last row, whichever has changed. If Fill enters four fields into the four first
  // rows, the name of the fourth adds a fifth, empty row.
  connect(row.name, &QLineEdit::textChanged, this, [this] {
    if (!mRows.last().name->text().isEmpty()) AddRow();
  });
}

LoginForm frmIPAT::Entered() const {
  LoginForm form{mAddress->text().trimmed(), {}};
  for (const FieldRow& row : mRows) {
    // The value is not trimmed, as spaces may belong to a password. A value without a name is
    // kept, so that Fault can tell of it; only a row that is blank in both is dropped.
    const LoginForm::Field field{row.name->text().trimmed(), row.value->text()};
    if (field != LoginForm::Field()) form.fields << field;
  }
  return form;
}

void frmIPAT::Fill(const LoginForm& form) {
  mAddress->setText(form.address);
  while (mRows.size() < form.fields.size()) AddRow();
  for (qsizetype i = 0; const LoginForm::Field& field : form.fields) {
    // A copy, not a reference: setting the last name makes AddRow append to mRows, which may move
    // its elements.
    const FieldRow row = mRows[i++];
    row.name->setText(field.name);
    row.value->setText(field.value);
  }
}

void frmIPAT::TellStore(bool keepsLogin) {
  mStoreNote->setText(keepsLogin ? "入力内容は、接続するときにデスクトップのキーリングに記憶します。"
                                 : "デスクトップのキーリングを利用できないため、入力内容は記憶できません。");
}

void frmIPAT::Connect() {
  const LoginForm form = Entered();
  QString fault = form.Fault();
  if (fault.isEmpty()) {
    // Nothing waits for the store. If it can't keep the login, only the note changes, and the
    // browser is started all the same.
    mDesktop.keepSecret(form.Json(), this, [this](bool isKept) { TellStore(isKept); });
    fault = HandToBrowser(form);
  }
  if (!fault.isEmpty()) ShowMessage(this, QMessageBox::Warning, kErrorTitle, fault);
}

QString frmIPAT::HandToBrowser(const LoginForm& form) {
  const std::optional<QUrl> page = mPage.Write(form.Html());
  if (!page) return "ブラウザに渡すページを、ランタイムフォルダ（XDG_RUNTIME_DIR）に作成できませんでした。";
  if (mDesktop.openInBrowser(*page)) return "";
  // No browser will read the page now, so it need not wait for its timer.
  mPage.Remove();
  return "ブラウザを起動できませんでした。デスクトップの既定のブラウザを確認してください。";
}
