/*
 * Drives the login dialog against a desktop made of lambdas, which plays the secret store and the
 * browser. A test opens the dialog, passes on the store's answer through mAnswerReading at the
 * moment it chooses, fills the boxes and connects. The outcome is read from mBrowsed, mStore,
 * Pages and the message shown. Changes to the desktop are made before Open, which hands it to the
 * dialog.
 */
#include "viewer/dialogs/betting/frmIPAT.h"

#include <gmock/gmock.h>

#include <QDir>

#include "support/TempFolder.h"
#include "support/Windows.h"

using namespace std::chrono_literals;
using testing::HasSubstr;

namespace {

/// More fields than the dialog has rows at first; the blanks of a value count.
const LoginForm kLogin{"https://bet.example/login",
                       {{"id", "12345"}, {"pin", " a&b\"'暗証 "}, {"c", ""}, {"d", "4"}, {"e", "5"}}};

class frmIPATTest : public testing::Test {
protected:
  // Called again, it destroys the old dialog and builds a new one, so a second Open plays the next
  // start: what the dialog knows then came from mStore.
  void Open() {
    mDialog.emplace(mDesktop);
    mDialog->show();
  }
  /// The address, then name and value of each row.
  QList<QLineEdit*> Boxes() const {
    // The address is the box with a placeholder. The stable partition moves it to the front and
    // keeps the others in order, so names are at 1, 3, 5 and values at 2, 4, 6.
    QList<QLineEdit*> boxes = mDialog->findChildren<QLineEdit*>();
    std::ranges::stable_partition(boxes, [](QLineEdit* box) { return !box->placeholderText().isEmpty(); });
    return boxes;
  }

  void Enter(const LoginForm& form) {
    Boxes()[0]->setText(form.address);
    // Boxes is asked anew for each text, because rows are added while the form fills up. A list
    // taken before the loop would be too short for the five fields of kLogin.
    for (int box = 0; const LoginForm::Field& field : form.fields) {
      Boxes().at(++box)->setText(field.name);
      Boxes().at(++box)->setText(field.value);
    }
  }
  void Connect() { Button(*mDialog, "接続").click(); }

  QStringList Pages() const { return QDir(mDesktop.pageFolder).entryList(QDir::Files); }
  bool SaysThatItForgets() const {
    return std::ranges::any_of(mDialog->findChildren<QLabel*>(),
                               [](QLabel* label) { return label->text().contains("記憶できません"); });
  }

  TempFolder mRuntime;
  std::optional<QString> mStore = "";  ///< nothing: the desktop has none
  std::function<void(std::optional<QString>)> mAnswerReading;
  bool mHasBrowser = true;
  QList<QByteArray> mBrowsed;
  LoginDesktop mDesktop{.readSecret = [this](QObject*, auto answer) { mAnswerReading = answer; },
                        .keepSecret =
                            [this](const QString& secret, QObject*, auto answer) {
                              if (mStore) mStore = secret;
                              answer(mStore.has_value());
                            },
                        .openInBrowser =
                            [this](const QUrl& url) {
                              using std::filesystem::perms;
                              // The page holds the login as plain text, so its permissions must
                              // already be narrow at the moment the browser is told of it.
                              QFile page(url.toLocalFile());
                              EXPECT_EQ(page.filesystemFileName().parent_path(), mRuntime.Path());
                              EXPECT_EQ(status(page.filesystemFileName()).permissions(),
                                        perms::owner_read | perms::owner_write);
                              if (mHasBrowser && page.open(QFile::ReadOnly)) mBrowsed << page.readAll();
                              return mHasBrowser;
                            },
                        .pageFolder = QString::fromStdString(mRuntime.Path())};
  // Declared last and so destroyed first, while the members that the desktop's lambdas use still
  // exist.
  std::optional<frmIPAT> mDialog;
};

}  // namespace

TEST_F(frmIPATTest, HandsTheLoginToTheBrowserAndKnowsItNextTime) {
  Open();
  mAnswerReading(mStore);
  Enter(kLogin);
  Connect();
  Open();
  mAnswerReading(mStore);
  for (qsizetype value = 2; value < Boxes().size(); value += 2)
    EXPECT_EQ(Boxes()[value]->echoMode(), QLineEdit::Password);
  Connect();
  // The second page was built from the kept secret alone. That it equals the first shows that
  // blanks, quotes and the empty value survive the store.
  EXPECT_EQ(mBrowsed, QList({kLogin.Html(), kLogin.Html()}));
  EXPECT_FALSE(SaysThatItForgets());
  EXPECT_EQ(TakeMessage(), "");
}

TEST_F(frmIPATTest, WorksWithoutASecretStoreAndSaysSo) {
  mStore.reset();
  Open();
  mAnswerReading(mStore);
  EXPECT_TRUE(SaysThatItForgets());
  Enter(kLogin);
  Connect();
  EXPECT_EQ(mBrowsed, QList({kLogin.Html()}));
  EXPECT_TRUE(SaysThatItForgets());
}

TEST_F(frmIPATTest, ALateAnswerOfTheStoreLeavesWhatWasTyped) {
  Open();
  Enter({"https://other.example/", {}});
  // The answer is dropped as a whole: even the value box in which nothing was typed stays empty.
  // Mixing the two would pair stored values with another address.
  mAnswerReading(kLogin.Json());
  EXPECT_EQ(Boxes()[0]->text(), "https://other.example/");
  EXPECT_EQ(Boxes()[2]->text(), "");
}

TEST_F(frmIPATTest, AnAddressWithoutEncryptionIsNeitherUsedNorKept) {
  Open();
  Enter({"http://bet.example/login", kLogin.fields});
  Connect();
  EXPECT_THAT(TakeMessage(), HasSubstr("https://"));
  EXPECT_EQ(mStore, "");
  EXPECT_TRUE(mBrowsed.isEmpty() && Pages().isEmpty());
}

TEST_F(frmIPATTest, ThePageOutlivesTheWindowButNotItsTimeNorTheProgram) {
  mDesktop.pageLifetime = 1ms;
  Open();
  Enter(kLogin);
  Connect();
  Connect();
  mDialog->close();
  // Connecting twice leaves a single page, not one for each click.
  EXPECT_EQ(Pages().size(), 1) << "the browser may still be starting";
  EXPECT_TRUE(Becomes([this] { return Pages().isEmpty(); }));

  Connect();
  // The name is kept for the last part, where RemoveLeftovers has to recognise a real page by it
  // and spare other.html.
  const QString page = Pages().value(0);
  mDialog.reset();
  EXPECT_EQ(Pages(), QStringList());

  // As a killed viewer leaves it.
  mRuntime.Write(page.toStdString(), "login");
  mRuntime.Write("other.html", "");
  LoginPage::RemoveLeftovers(mDesktop.pageFolder);
  EXPECT_EQ(Pages(), QStringList("other.html"));
}

TEST_F(frmIPATTest, SaysSoWhenBrowserOrRuntimeFolderAreMissing) {
  mHasBrowser = false;
  Open();
  Enter(kLogin);
  Connect();
  EXPECT_THAT(TakeMessage(), HasSubstr("ブラウザを起動できませんでした。"));
  // With no browser to read it, the page is gone at once and does not wait for its lifetime to
  // pass.
  EXPECT_EQ(Pages(), QStringList());

  mDesktop.pageFolder = "";
  Open();
  Enter(kLogin);
  Connect();
  EXPECT_THAT(TakeMessage(), HasSubstr("ランタイムフォルダ"));
}
