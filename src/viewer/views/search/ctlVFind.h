#pragma once

#include "viewer/views/base/TabPage.h"

class SearchForm;

/// The name search: horses, people and breeding horses, a tab each. The key is the number of the tab to show.
/// One search runs at a time; the history keeps what was typed, not what was found.
class ctlVFind : public TabPage {
  Q_OBJECT
public:
  explicit ctlVFind(const PageContext& context, QWidget* parent = nullptr);

  void SetKey(const QString& key) override;
  ViewerState State() const override;
  void Restore(const ViewerState& state) override;

protected:
  void showEvent(QShowEvent* event) override;

private:
  void Search(int tab);
  void FocusName();

  QList<SearchForm*> mForms;
};
