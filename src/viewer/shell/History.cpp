#include "viewer/shell/History.h"

void History::Visit(const HistoryEntry& place) {
  mPlaces.resize(mCurrent + 1);
  mPlaces.append(place);
  ++mCurrent;
}

HistoryEntry* History::At(int offset) {
  const qsizetype place = mCurrent + offset;
  return place >= 0 && place < mPlaces.size() ? &mPlaces[place] : nullptr;
}
