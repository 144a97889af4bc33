#include "viewer/views/base/ViewPage.h"

#include "viewer/grid/ctlPane.h"

ViewPage::ViewPage(const PageContext& context, const QString& title, QWidget* parent)
    : QWidget(parent),
      mContext(context),
      mColours{context.settings.Colour(kBackColorLight), context.settings.Colour(kBackColorDark)},
      mTitle(title),
      mFetch(context.fetches) {
  SetBackground(*this, mColours.light);
  connect(&mFetch, &FetchSlot::Finished, this, &ViewPage::EndFetch);
}

void ViewPage::Open(const QString& key, const ViewerState& state) {
  try {
    if (!state.isEmpty()) Restore(state);
    SetKey(key);
  } catch (const std::exception& error) {
    EndFetch(error.what());
  }
}

void ViewPage::SetTitle(const QString& title) {
  mTitle = title;
  emit WindowTitle(title);
}

void ViewPage::EndFetch(const QString& error) {
  for (ctlPane* pane : findChildren<ctlPane*>()) {
    if (pane->CurrentMode() == ctlPane::Mode::Loading) pane->SetMode(ctlPane::Mode::NoData);
  }
  if (!error.isEmpty()) TellFailure(error);
}

void ViewPage::TellFailure(const QString& error) {
  emit StatusBarTextChange("データを読み込めませんでした。　" + error);
}
