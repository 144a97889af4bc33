/*
 * Runs fetches on the crew's threads and checks what a slot hands back to the test's thread:
 * deliveries in order, one Finished signal carrying the error text, and nothing once the slot is
 * destroyed. Posted work is run by the event loop, which turns here only inside QSignalSpy::wait.
 */
#include "viewer/data/access/FetchSlot.h"

#include <gtest/gtest.h>

#include <QSignalSpy>
#include <QStringList>

#include "support/Patience.h"
#include "support/TempFolder.h"

namespace {

class FetchSlotTest : public testing::Test {
protected:
  // The order counts: the crew uses the databases and these use the folder's path, so destruction
  // runs the other way round.
  TempFolder mFolder;
  clsDatabaseMgr mDatabases{mFolder.Path()};
  FetchCrew mCrew{mDatabases, FetchSlot::Post};
};

}  // namespace

TEST_F(FetchSlotTest, DeliversInOrderAndFinishesOnce) {
  FetchSlot slot(mCrew);
  QSignalSpy finished(&slot, &FetchSlot::Finished);
  QStringList parts;
  slot.Start([&](PageReader&, const FetchSlot::Deliver& deliver) {
    for (const char* part : {"head", "runs", "times"})
      deliver([&parts, part] { parts << QString::fromLatin1(part); });
  });
  ASSERT_TRUE(finished.wait(kPatience));
  EXPECT_EQ(parts, QStringList({"head", "runs", "times"}));
  EXPECT_EQ(finished.count(), 1);
  EXPECT_EQ(finished[0][0].toString(), "");
}

TEST_F(FetchSlotTest, ReportsAMissingFileOnce) {
  FetchSlot slot(mCrew);
  QSignalSpy finished(&slot, &FetchSlot::Finished);
  // The folder holds no database, so Main() throws, and the message must arrive as the argument of
  // Finished.
  slot.Start([](PageReader& reader, const FetchSlot::Deliver&) { reader.Main(); });
  ASSERT_TRUE(finished.wait(kPatience));
  EXPECT_TRUE(finished[0][0].toString().contains("Ranika.db")) << finished[0][0].toString().toStdString();
  EXPECT_FALSE(finished.wait(50));
}

TEST_F(FetchSlotTest, SaysNothingMoreOnceItsPageIsGone) {
  int deliveries = 0;
  std::atomic<bool> posted = false;
  std::atomic<bool> gone = false;
  std::atomic<bool> leftByException = false;
  auto slot = std::make_unique<FetchSlot>(mCrew);
  slot->Start([&](PageReader&, const FetchSlot::Deliver& deliver) {
    deliver([&] { ++deliveries; });
    posted = true;
    while (!gone) std::this_thread::yield();
    try {
      deliver([&] { ++deliveries; });
    } catch (const FetchCancelled&) {
      leftByException = true;
      throw;
    }
  });
  while (!posted) std::this_thread::yield();
  // No event loop has turned yet, so the first delivery is still queued and has to be dropped. The
  // second is tried only after this and must throw FetchCancelled.
  slot.reset();
  gone = true;
  while (!leftByException) std::this_thread::yield();

  // Whatever the first fetch posted lies before this one's end.
  FetchSlot next(mCrew);
  QSignalSpy finished(&next, &FetchSlot::Finished);
  next.Start([](PageReader&, const FetchSlot::Deliver&) {});
  ASSERT_TRUE(finished.wait(kPatience));
  EXPECT_EQ(deliveries, 0);
}
