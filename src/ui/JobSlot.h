#pragma once

#include <QObject>
#include <QTimer>
#include <filesystem>
#include <functional>
#include <thread>

#include "ui/WindowReport.h"

/// A window's one running job, whatever started it. The work runs beside the window; everything else here
/// happens in the window's thread. The slot is free again after every end of the work, an exception included.
class JobSlot : public QObject {
  Q_OBJECT
public:
  using Work = std::function<Outcome(JobReport&)>;
  using Ended = std::function<void(Outcome)>;

  /// Unexpected errors go to the error log in the program folder, under the name of the program.
  JobSlot(std::filesystem::path programFolder, std::string program);
  /// Stops the running job and waits for it.
  ~JobSlot() override;

  /// False, and nothing happens, while a job runs, a cancelled one too. `ended` is called once the slot is
  /// free again.
  bool Start(Work work, Ended ended = {});
  bool IsBusy() const { return mThread.joinable(); }
  void Cancel() { mReport.AskCancel(); }
  /// Stops the running job, however much it would still like to do; then, or at once, the program may end.
  void Quit();

signals:
  void Changed();                  ///< a job has begun or ended
  void Said(const JobNews& news);  ///< some 20 times a second while it runs, and at its end
  void MayQuit();

private:
  Outcome Run(const Work& work);
  void Finish(Outcome outcome);

  std::filesystem::path mProgramFolder;
  std::string mProgram;
  WindowReport mReport;
  QTimer mLook;
  std::thread mThread;
  Ended mEnded;
  bool mQuitAsked = false;
};
