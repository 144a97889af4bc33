#pragma once

#include <QStringView>

#include "viewer/views/base/ViewPage.h"

/// One page of the viewer, and what its window adds to it.
struct PageKind {
  QStringView viewerName;
  ViewPage* (*create)(const PageContext& context);
  /// RACE or TOKU_RACE: the window leads from one race to the others of its day and racecourse.
  const char* raceTable = nullptr;
};

/// nullptr for a name that no page has.
const PageKind* FindPage(QStringView viewerName);
