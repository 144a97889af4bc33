/*
 * Checks that a session closes its link on every path tested here, and that waiting for a download
 * can be cancelled. The session owns the link, so the recorded calls have to be rescued when the
 * link is destroyed.
 */
#include "core/link/JvSession.h"

#include <gmock/gmock.h>

#include "support/RecordingReport.h"
#include "support/ScriptedJvLink.h"

using testing::ElementsAre;

namespace {

/// Leaves its calls behind when the session ends it.
class WatchedLink : public ScriptedJvLink {
public:
  explicit WatchedLink(std::vector<std::string>& kept) : mKept(kept) {}
  // Runs after the session has made its last call, so the copy includes the final JVClose. The
  // vector belongs to the test and must outlive the link.
  ~WatchedLink() override { mKept = calls; }

private:
  std::vector<std::string>& mKept;
};

}  // namespace

TEST(JvSessionTest, ClosesWhateverHappens) {
  std::vector<std::string> calls;
  const auto run = [&](std::initializer_list<int> opens) {
    auto link = std::make_unique<WatchedLink>(calls);
    link->Opens(opens);
    // The session is a temporary and ends with this statement, also when Open throws.
    JvSession(std::move(link)).Open("RACE", "20240101000000", JvLink::kNormalData);
  };
  const std::string init = "JVInit UNKNOWN";
  const std::string open = "JVOpen RACE 20240101000000 1";
  run({JvResult::kOk});
  EXPECT_THAT(calls, ElementsAre(init, open, "JVClose"));
  EXPECT_THROW(run({-303}), JvError);
  EXPECT_THAT(calls, ElementsAre(init, open, "JVClose"));
  // The first open finds the link already open. The session closes it and tries once more, which
  // gives two pairs of open and close.
  run({JvResult::kOpenBefore, JvResult::kOk});
  EXPECT_THAT(calls, ElementsAre(init, open, "JVClose", open, "JVClose"));
}

TEST(JvSessionTest, ACancelEndsTheWaitForADownload) {
  auto link = std::make_unique<ScriptedJvLink>();
  link->Fails(JvResult::kDownloading).File("a.jvd", {"RA\r\n"});
  JvSession session(std::move(link));
  session.OpenRaceDay("0B12", "20240505");
  RecordingReport report;
  // Cancelled from the start: Read then hands back kDownloading instead of waiting for the file
  // that the script has ready behind it.
  report.cancelAfter = 0;
  std::string_view record;
  std::string file;
  EXPECT_EQ(session.Read(record, file, report), JvResult::kDownloading);
}
