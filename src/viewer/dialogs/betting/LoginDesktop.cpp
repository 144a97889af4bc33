/*
 * Connects the betting login to the real desktop, with the keychain library for the secret and Qt
 * for the browser, where reading and keeping only start a job and the answer follows when it has
 * finished.
 */
#include "viewer/dialogs/betting/LoginDesktop.h"

#include <qt6keychain/keychain.h>

#include <QDesktopServices>

namespace {

/// It deletes itself once it has answered.
template <typename Job>
Job* NewJob() {
  auto* job = new Job("Korvane");
  // Both kinds of job share this service and key, so a read finds what the last write has kept.
  job->setKey("IPAT");
  // That would be a plain settings file.
  job->setInsecureFallback(false);
  return job;
}

void ReadSecret(QObject* asker, std::function<void(std::optional<QString>)> answer) {
  auto* job = NewJob<QKeychain::ReadPasswordJob>();
  QObject::connect(job, &QKeychain::Job::finished, asker, [job, answer] {
    // A missing entry still shows that the store has answered.
    const bool hasStore = job->error() == QKeychain::NoError || job->error() == QKeychain::EntryNotFound;
    answer(hasStore ? std::optional(job->textData()) : std::nullopt);
  });
  job->start();
}

void KeepSecret(const QString& secret, QObject* asker, std::function<void(bool)> answer) {
  auto* job = NewJob<QKeychain::WritePasswordJob>();
  job->setTextData(secret);
  QObject::connect(job, &QKeychain::Job::finished, asker,
                   [job, answer] { answer(job->error() == QKeychain::NoError); });
  job->start();
}

}  // namespace

LoginDesktop LoginDesktop::Real() {
  return {ReadSecret, KeepSecret, QDesktopServices::openUrl, LoginPage::RuntimeFolder()};
}
