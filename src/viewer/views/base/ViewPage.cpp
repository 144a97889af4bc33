/*
 * Runs what pages have in common: Open restores a state and then sets the key, fetches fill the
 * panes, and TellFailure puts errors from both into the status bar.
 */
#include "viewer/views/base/ViewPage.h"

#include <QAction>
#include <algorithm>

// AddFetch runs in the initialiser list, so mContext and mFetches must stay declared before
// mFetch.
ViewPage::ViewPage(const PageContext& context, const QString& title, QWidget* parent)
    : LinkArea(parent),
      mContext(context),
      mColours{context.settings.Colour(kBackColorLight), context.settings.Colour(kBackColorDark)},
      mTitle(title),
      mFetch(AddFetch()) {
  SetBackground(*this, mColours.light);
}

void ViewPage::Open(const QString& key, const ViewerState& state) {
  try {
    if (!state.isEmpty()) Restore(state);
    SetKey(key);
  } catch (const std::exception& error) {
    for (ctlPane* pane : findChildren<ctlPane*>()) {
      // Panes that have their contents keep them; the others would go on waiting for a fetch that
      // may never have started.
      if (pane->CurrentMode() != ctlPane::Mode::Contents) pane->SetMode(ctlPane::Mode::Failed);
    }
    TellFailure(error.what());
  }
}

void ViewPage::SetTitle(const QString& title) {
  mTitle = title;
  emit WindowTitle(title);
}

PageFetch* ViewPage::AddFetch() {
  // A std::list doesn't move its elements, so the returned pointer stays valid when more fetches
  // are added.
  PageFetch* fetch = &mFetches.emplace_back(mContext.fetches);
  connect(fetch, &PageFetch::Failed, this, &ViewPage::TellFailure);
  return fetch;
}

QAction* ViewPage::AddTool(Glyph picture, const QString& text, const QString& tip,
                           const std::function<void()>& clicked) {
  QAction* tool = addAction(MakeIcon(picture), text, this, clicked);
  tool->setToolTip(tip);
  return tool;
}

bool ViewPage::IsLoading() const {
  return std::ranges::any_of(findChildren<ctlPane*>(), [](const ctlPane* pane) {
    return pane->CurrentMode() == ctlPane::Mode::Loading;
  });
}

void ViewPage::TellFailure(const QString& error) {
  emit StatusBarTextChange("データを読み込めませんでした。　" + error);
}
