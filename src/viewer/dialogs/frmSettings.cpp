/*
 * Shows the viewer's settings and stores them when the user accepts. The constructor fills the
 * controls, which hold all edits until then; a colour is kept in a property of its button. accept
 * checks the dates and the data folder before it calls Store, so a refused entry leaves everything
 * as it was. The dialog closes only when every value could be stored.
 */
#include "viewer/dialogs/frmSettings.h"

#include <QColorDialog>
#include <QDate>
#include <QDialogButtonBox>
#include <QFileDialog>
#include <QFormLayout>
#include <QRegularExpressionValidator>

#include "core/link/JvFolder.h"
#include "viewer/ViewerMessages.h"
#include "viewer/views/MenuEntries.h"

namespace {

constexpr const char* kColour = "colour";

// The property holds the colour that ChosenColour reads back; the icon is just a sample of it for
// the user.
void ShowColour(QPushButton& button, QColor colour) {
  button.setProperty(kColour, colour);
  QPixmap sample(40, 14);
  sample.fill(colour);
  button.setIcon(sample);
  button.setIconSize(sample.size());
}

QColor ChosenColour(const QPushButton& button) {
  return button.property(kColour).value<QColor>();
}

}  // namespace

// The initialisers of mLight and mDark call NewColourButton, which reads mSettings, so that member
// has to be declared before them.
frmSettings::frmSettings(const ViewerSettings& settings, const std::filesystem::path& programFolder,
                         QWidget* parent)
    : QDialog(parent),
      mSettings(settings),
      mProgramFolder(programFolder),
      mLight(NewColourButton(kBackColorLight)),
      mDark(NewColourButton(kBackColorDark)) {
  setAttribute(Qt::WA_DeleteOnClose);
  setWindowTitle("設定");

  // Each entry carries the viewer's name and the page's key as its data. The search for the
  // current page compares this pair, and Store writes it.
  mHomeView->addItem("ホーム", QStringList{"Home", ""});
  for (const std::span<const MenuEntry> entries : {RaceMenu(), MasterMenu()}) {
    for (const MenuEntry& entry : entries)
      mHomeView->addItem(entry.name, QStringList{entry.viewerName, entry.key});
  }
  // A stored page that is in neither menu gives the index -1. Nothing is selected then, and Store
  // leaves the home page alone.
  mHomeView->setCurrentIndex(
      mHomeView->findData(QStringList{settings.Text(kHomeViewer), settings.Text(kHomeKey)}));
  // The range has to come first, as setValue forces a number into it: 120 would become 99.
  mKakoNum->setRange(1, 99);
  mKakoNum->setValue(settings.KakoNum());
  mMenuShow->setChecked(settings.Flag(kMenuShow));
  mMenuAlwaysTop->setChecked(settings.Flag(kMenuAlwaysTop));
  mMenuStaysAlone->setChecked(settings.Flag(kMenuStaysAlone));
  mRTDates->setText(settings.RTDates().join(","));
  mRTDates->setPlaceholderText("20241221,20241222");
  // Whether they are dates is seen at the end: a list has to pass through other forms while it is edited.
  mRTDates->setValidator(new QRegularExpressionValidator(QRegularExpression("[0-9, ]*"), this));

  auto* form = new QFormLayout(this);
  form->addRow("最初に開くページ(&H)", mHomeView);
  form->addRow("過去走の表示数(&K)", mKakoNum);
  form->addRow("背景色（明）(&L)", mLight);
  form->addRow("背景色（暗）(&D)", mDark);
  form->addRow("メニューパレット", mMenuShow);
  form->addRow("", mMenuAlwaysTop);
  form->addRow("", mMenuStaysAlone);
  form->addRow("速報データの日付(&R)", mRTDates);
  form->addRow("JV-Linkのデータフォルダ(&J)", NewServiceRow());
  auto* buttons = new QDialogButtonBox(QDialogButtonBox::Ok | QDialogButtonBox::Cancel);
  connect(buttons, &QDialogButtonBox::accepted, this, &frmSettings::accept);
  connect(buttons, &QDialogButtonBox::rejected, this, &frmSettings::reject);
  form->addRow(buttons);
}

QPushButton* frmSettings::NewColourButton(const Setting& setting) {
  auto* button = new QPushButton;
  ShowColour(*button, mSettings.Colour(setting));
  connect(button, &QPushButton::clicked, this, [this, button] {
    // The colour dialog is a child of this window and deletes itself when closed, so finding one
    // means that it is still open, for this button or the other.
    if (findChild<QColorDialog*>()) return;
    auto* dialog = new QColorDialog(ChosenColour(*button), this);
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    // The signal comes only when the user confirms, so a cancelled dialog leaves the button's
    // colour as it was.
    connect(dialog, &QColorDialog::colorSelected, button,
            [button](QColor colour) { ShowColour(*button, colour); });
    dialog->open();
  });
  return button;
}

QWidget* frmSettings::NewServiceRow() {
  mServiceFolder->setText(QString::fromStdString(ServiceFolder(mProgramFolder).string()));
  QAction* choose =
      mServiceFolder->addAction(style()->standardIcon(QStyle::SP_DirOpenIcon), QLineEdit::TrailingPosition);
  choose->setToolTip("フォルダを選ぶ");
  connect(choose, &QAction::triggered, this, [this] {
    auto* dialog = new QFileDialog(this, "JV-Linkのデータフォルダ", mServiceFolder->text());
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->setFileMode(QFileDialog::Directory);
    connect(dialog, &QFileDialog::fileSelected, mServiceFolder, &QLineEdit::setText);
    dialog->open();
  });
  mServiceFolder->setMinimumWidth(320);
  return mServiceFolder;
}

std::filesystem::path frmSettings::ChosenServiceFolder() const {
  const std::string text = mServiceFolder->text().toStdString();
  // An absolute path replaces the program's folder in this join, and a relative one is taken from
  // there: "data" means the folder of that name inside it. An empty box stands for the usual
  // folder.
  return mProgramFolder / (text.empty() ? kUsualServiceFolder : text);
}

void frmSettings::accept() {
  for (const QString& date : DatesOf(mRTDates->text())) {
    // The validator can't see this: 20240230 has eight digits but is no day. The first such entry
    // ends the check and is shown in the message.
    if (QDate::fromString(date, "yyyyMMdd").isValid()) continue;
    mRTDates->setFocus();
    return ShowMessage(this, QMessageBox::Warning, kErrorTitle,
                       "速報データの日付は、年月日の８桁を「,」で区切って入力してください。\n" + date);
  }
  // A folder that the user left alone may be missing: that must not keep the other settings from being
  // stored.
  const std::filesystem::path service = ChosenServiceFolder();
  // With the error code, is_directory doesn't throw: a folder that can't be looked at counts as
  // missing.
  if (std::error_code missing; service != ServiceFolder(mProgramFolder) && !is_directory(service, missing)) {
    mServiceFolder->setFocus();
    return ShowMessage(this, QMessageBox::Warning, kErrorTitle,
                       "JV-Linkのデータフォルダがありません。\n" + QString::fromStdString(service.string()));
  }
  // If something was not stored, the dialog stays open with all entries, and the user can try
  // again.
  if (Store()) return QDialog::accept();
  ShowMessage(this, QMessageBox::Warning, kErrorTitle, kNotStoredText);
}

bool frmSettings::Store() {
  // Empty when no page is selected; the stored one then stays, and that is no failure.
  const QStringList home = mHomeView->currentData().toStringList();
  bool stored = home.isEmpty() || (mSettings.Set(kHomeViewer, home[0]) && mSettings.Set(kHomeKey, home[1]));
  // With &= the right side runs even after a failure, so one value that can't be stored doesn't
  // hold back the others.
  stored &= mSettings.Set(kKakoNum, QString::number(mKakoNum->value()));
  stored &= mSettings.SetColour(kBackColorLight, ChosenColour(*mLight));
  stored &= mSettings.SetColour(kBackColorDark, ChosenColour(*mDark));
  stored &= mSettings.SetFlag(kMenuShow, mMenuShow->isChecked());
  stored &= mSettings.SetFlag(kMenuAlwaysTop, mMenuAlwaysTop->isChecked());
  stored &= mSettings.SetFlag(kMenuStaysAlone, mMenuStaysAlone->isChecked());
  stored &= mSettings.Set(kRTDates, mRTDates->text());
  const std::filesystem::path service = ChosenServiceFolder();
  // The same comparison as in accept: a folder that the user left alone is not written again.
  if (service != ServiceFolder(mProgramFolder)) stored &= SetServiceFolder(mProgramFolder, service);
  return stored;
}
