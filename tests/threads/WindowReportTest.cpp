/*
 * Lets a job thread report without pause while the test's thread takes the news, then compares
 * counts to show that no line is lost or doubled.
 */
#include "ui/WindowReport.h"

#include <gtest/gtest.h>

#include <thread>

TEST(WindowReportTest, PassesOnWhatAJobSaysWhileItRuns) {
  WindowReport report;
  int said = 0;
  std::thread job([&] {
    for (; !report.CancelAsked(); ++said) {
      report.CurrentRecord("RA7");
      report.Log("line", LogStyle::Normal);
      report.Step(said, said);
    }
  });
  size_t lines = 0;
  bool sawRecord = false;
  while (lines < 1000 || !sawRecord) {
    const JobNews news = report.Take();
    lines += news.lines.size();
    sawRecord |= news.record == "RA7";
  }
  report.AskCancel();
  job.join();
  // Lines said after the last round are still in the report, hence one more Take. `said` may be
  // read here because the job has been joined.
  EXPECT_EQ(lines + report.Take().lines.size(), static_cast<size_t>(said));
}
