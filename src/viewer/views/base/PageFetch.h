#pragma once

#include "viewer/data/access/FetchSlot.h"
#include "viewer/grid/ctlPane.h"

/// A fetch beside the window, and the panes that wait for it. When it ends, those of them that it has not
/// filled say that there is no data, or that they could not be read; other panes stay as they are.
class PageFetch : public QObject {
  Q_OBJECT
public:
  explicit PageFetch(FetchCrew& crew);

  /// Replaces a fetch that still runs; the panes that waited for that one alone go blank.
  void Start(const QList<ctlPane*>& panes, FetchSlot::Work work);

signals:
  void Failed(const QString& error);

private:
  void Settle(ctlPane::Mode mode);

  FetchSlot mSlot;
  QList<ctlPane*> mPanes;
};
