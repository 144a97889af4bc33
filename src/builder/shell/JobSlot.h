#pragma once

#include <QObject>
#include <QTimer>
#include <filesystem>
#include <functional>
#include <thread>

#include "builder/shell/WindowReport.h"

enum class Job { None, Import, IndexBuild, RaceDay };

/// The builder's one running job, whatever started it. The work runs beside the window; everything else here
/// happens in the window's thread. The slot is free again after every end of the work, an exception included.
class JobSlot : public QObject {
  Q_OBJECT
public:
  using Work = std::function<Outcome(JobReport&)>;
  using Ended = std::function<void(Outcome)>;

  /// Unexpected errors go to the error log in the program folder.
  explicit JobSlot(std::filesystem::path programFolder);
  /// Stops the running job and waits for it.
  ~JobSlot() override;

  /// False, and nothing happens, while a job runs, a cancelled one too. `ended` is called once the slot is
  /// free again.
  bool Start(Job job, Work work, Ended ended = {});
  Job Running() const { return mRunning; }
  bool IsBusy() const { return mRunning != Job::None; }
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
  WindowReport mReport;
  QTimer mLook;
  std::thread mThread;
  Job mRunning = Job::None;
  Ended mEnded;
  bool mQuitAsked = false;
};
