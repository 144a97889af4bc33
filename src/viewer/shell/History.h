#pragma once

#include <QList>

#include "viewer/views/ViewPage.h"

struct HistoryEntry {
  QString viewerName;
  QString key;
  QString caption;
  ViewerState state;
};

/// The places that a window has shown, and the one where it stands.
class History {
public:
  /// Forgets the places ahead.
  void Visit(const HistoryEntry& place);

  /// nullptr where there is none: `offset` -1 is the place before, 1 the next one.
  HistoryEntry* At(int offset = 0);
  void Move(int offset) { mCurrent += offset; }

private:
  QList<HistoryEntry> mPlaces;
  qsizetype mCurrent = -1;
};
