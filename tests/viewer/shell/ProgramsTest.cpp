/*
 * Holds the builder's lock file as a running builder would, so that StartBuilder has to answer
 * with a message.
 */
#include "viewer/shell/Programs.h"

#include <gtest/gtest.h>

#include <QLockFile>

#include "core/settings/ProgramFiles.h"
#include "support/TempFolder.h"

TEST(Programs, TheBuilderIsNotStartedTwice) {
  const TempFolder folder;
  QLockFile builder(QString::fromStdString((folder / kBuilderLockFile).string()));
  ASSERT_TRUE(builder.tryLock());
  EXPECT_TRUE(StartBuilder(folder.Path(), "bataijyu").contains("既に起動しています"));
}
