#pragma once

#include <QDate>
#include <functional>

#include "viewer/data/access/FetchSlot.h"
#include "viewer/settings/ViewerValues.h"
#include "viewer/views/base/AppRequests.h"

/// What pages get from the application, which keeps it as long as there are pages.
struct PageContext {
  clsDatabaseMgr& databases;
  FetchCrew& fetches;
  const ViewerSettings& settings;
  ViewerValues& values;
  AppRequests& app;
  std::function<QDate()> today = QDate::currentDate;
};
