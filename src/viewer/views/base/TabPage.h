#pragma once

#include "viewer/grid/TabPanes.h"
#include "viewer/views/base/ViewPage.h"

class QVBoxLayout;

/// A page made of a head and tabs. Back in the history it opens on the tab that it was left on.
class TabPage : public ViewPage {
  Q_OBJECT
public:
  ViewerState State() const override;
  void Restore(const ViewerState& state) override;

protected:
  TabPage(const PageContext& context, const QString& title, QWidget* parent);

  template <typename Head>
  Head* PutHead(Head* head) {
    PutAboveTabs(head);
    return head;
  }
  TabPanes& Tabs() { return *mTabs; }

  /// Starts the fetch for all tabs that are not filled yet.
  void LoadTabs(FetchSlot::Work work);

  /// Shows the tab that the page was left on, or `first` on a new page. Called when it is known which tabs
  /// are visible.
  void OpenTab(int first);

private:
  void PutAboveTabs(QWidget* head);

  QVBoxLayout* mParts;
  TabPanes* mTabs;
  int mLeftOn = -1;
};
