#include "viewer/shell/History.h"

void History::Visit(const HistoryEntry& entry) {
  // Standing at index 0 of three entries, this keeps one; the new entry becomes index 1.
  mEntries.resize(mCurrent + 1);
  mEntries.append(entry);
  ++mCurrent;
}

HistoryEntry* History::At(int offset) {
  const qsizetype index = mCurrent + offset;
  return index >= 0 && index < mEntries.size() ? &mEntries[index] : nullptr;
}
