/*
 * Runs one job at a time on a thread of its own. While it runs, a timer passes on what the job has
 * reported; at its end Finish joins the thread, passes on the rest and calls the callback.
 */
#include "ui/JobSlot.h"

#include <utility>

#include "core/jobs/ErrorLog.h"
#include "core/jobs/LocalTime.h"

namespace {

constexpr std::chrono::milliseconds kLookInterval(50);

}  // namespace

JobSlot::JobSlot(std::filesystem::path programFolder, std::string program)
    : mProgramFolder(std::move(programFolder)), mProgram(std::move(program)) {
  mLook.setInterval(kLookInterval);
  connect(&mLook, &QTimer::timeout, this, [this] { emit Said(mReport.Take()); });
}

JobSlot::~JobSlot() {
  // The job is asked to end first, or the join would wait for all of its work. A thread still
  // joinable when destroyed would end the program.
  mReport.AskEnd();
  if (mThread.joinable()) mThread.join();
}

bool JobSlot::Start(Work work, Ended ended) {
  if (IsBusy() || mQuitAsked) return false;
  mEnded = std::move(ended);
  mReport.Reset();
  mThread = std::thread([this, work = std::move(work)] {
    const Outcome outcome = Run(work);
    // Queued, so that Finish runs in the thread of this object: the worker cannot join itself.
    QMetaObject::invokeMethod(
        this, [this, outcome] { Finish(outcome); }, Qt::QueuedConnection);
  });
  mLook.start();
  emit Changed();
  return true;
}

Outcome JobSlot::Run(const Work& work) {
  try {
    return work(mReport);
  } catch (const std::exception& error) {
    mReport.Log(ClockText() + "　処理中にエラーが発生しました。" + error.what(), LogStyle::Alarm);
    WriteErrorLog(mProgramFolder, 0, mProgram, error.what());
    return Outcome::Failed;
  }
}

void JobSlot::Finish(Outcome outcome) {
  mThread.join();
  mLook.stop();
  // Takes what was reported after the timer's last look.
  emit Said(mReport.Take());
  // Moved out before the call, so that the callback may start another job, which sets mEnded
  // again.
  const Ended ended = std::exchange(mEnded, {});
  emit Changed();
  if (ended) ended(outcome);
  if (mQuitAsked) emit MayQuit();
}

void JobSlot::Quit() {
  mQuitAsked = true;
  mReport.AskEnd();
  // With a job still running, Finish emits this once the job has ended.
  if (!IsBusy()) emit MayQuit();
}
