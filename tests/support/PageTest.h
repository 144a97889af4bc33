#pragma once

#include <gtest/gtest.h>

#include <QTest>

#include "support/Patience.h"
#include "support/TempFolder.h"
#include "viewer/views/base/ViewPage.h"

/// What a page needs of the application, over an empty folder.
class PageTest : public testing::Test {
protected:
  /// Waits until no pane of the page is loading.
  static bool Settles(const ViewPage& page) {
    return QTest::qWaitFor([&] { return !page.IsLoading(); }, kPatience);
  }

  TempFolder mFolder;
  clsDatabaseMgr mDatabases{mFolder.Path()};
  FetchCrew mCrew{mDatabases, FetchSlot::Post};
  ViewerSettings mSettings{mFolder.Path()};
  ViewerValues mValues{mSettings};
  AppRequests mRequests;
  PageContext mContext{mDatabases, mCrew, mSettings, mValues, mRequests};
};
