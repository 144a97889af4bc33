#pragma once

#include <QDate>
#include <functional>

#include "viewer/data/access/FetchSlot.h"
#include "viewer/settings/ViewerSettings.h"

/// What pages get from the application, which keeps it as long as there are pages.
struct PageContext {
  clsDatabaseMgr& databases;
  FetchCrew& fetches;
  const ViewerSettings& settings;
  std::function<QDate()> today = QDate::currentDate;
};
