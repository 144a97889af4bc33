#pragma once

#include <gtest/gtest.h>

#include "support/TempFolder.h"
#include "viewer/views/base/PageContext.h"

/// What a page needs of the application, over an empty folder.
class PageTest : public testing::Test {
protected:
  TempFolder mFolder;
  clsDatabaseMgr mDatabases{mFolder.Path()};
  FetchCrew mCrew{mDatabases, FetchSlot::Post};
  ViewerSettings mSettings{mFolder.Path()};
  PageContext mContext{mDatabases, mCrew, mSettings};
};
