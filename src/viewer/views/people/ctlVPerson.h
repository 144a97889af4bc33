#pragma once

#include "viewer/data/people/PersonSource.h"
#include "viewer/views/base/PageHead.h"
#include "viewer/views/base/TabPage.h"

/// The page of a jockey, trainer, owner or breeder, as its source describes it. The key is the person's code.
class ctlVPerson : public TabPage {
  Q_OBJECT
public:
  ctlVPerson(const PageContext& context, const PersonSource& source, QWidget* parent = nullptr);

  void SetKey(const QString& key) override;

private:
  void ShowProfile(const PersonProfile& profile);
  void LoadGrids(const Person& person);
  void Present(int tab, const QList<clsGridData>& grids);
  void HorsesHeadClicked(int col);
  void FocusLowerGrid();

  const PersonSource& mSource;
  PageHead* mHead;
  /// Those of each of the source's tabs.
  QList<QList<ctlWrappedGrid*>> mGrids;
  ctlWrappedGrid* mHorses = nullptr;
};
