#pragma once

#include <QList>

#include "viewer/views/base/ViewPage.h"

struct HistoryEntry {
  QString viewerName;
  QString key;
  QString caption;
  ViewerState state;
};

/// The entries that a window has shown, and the one where it stands.
class History {
public:
  /// Forgets the entries ahead.
  void Visit(const HistoryEntry& entry);

  /// nullptr where there is none: `offset` -1 is the entry before, 1 the next one.
  HistoryEntry* At(int offset = 0);
  void Move(int offset) { mCurrent += offset; }

private:
  QList<HistoryEntry> mEntries;
  qsizetype mCurrent = -1;
};
