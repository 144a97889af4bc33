/*
 * Gives pages their colours, their title and an orderly end to a fetch. The constructor paints the
 * page and connects its fetch slot to EndFetch, which deals with panes still loading.
 */
#include "viewer/views/ViewPage.h"

#include <QFrame>

#include "viewer/data/Colours.h"
#include "viewer/grid/ctlPane.h"

namespace {

// The text colour follows from the background. Without automatic filling a child widget would not
// paint its own background.
void Colour(QWidget& widget, QColor background) {
  QPalette palette = widget.palette();
  const QColor text = ContrastTextColor(background);
  palette.setColor(QPalette::Window, background);
  palette.setColor(QPalette::WindowText, text);
  widget.setPalette(palette);
  widget.setAutoFillBackground(true);
}

}  // namespace

ViewPage::ViewPage(const PageContext& context, const QString& title, QWidget* parent)
    : QWidget(parent), mContext(context), mTitle(title), mFetch(context.fetches) {
  Colour(*this, context.settings.Colour(kBackColorLight));
  connect(&mFetch, &FetchSlot::Finished, this, &ViewPage::EndFetch);
}

void ViewPage::SetTitle(const QString& title) {
  mTitle = title;
  emit WindowTitle(title);
}

QFrame* ViewPage::NewBand() {
  auto* band = new QFrame(this);
  Colour(*band, mContext.settings.Colour(kBackColorDark));
  return band;
}

void ViewPage::EndFetch(const QString& error) {
  for (ctlPane* pane : findChildren<ctlPane*>()) {
    // Panes that the fetch has filled are no longer loading and keep their contents. This runs
    // after an error as well as after success.
    if (pane->CurrentMode() == ctlPane::Mode::Loading) pane->SetMode(ctlPane::Mode::NoData);
  }
  if (!error.isEmpty()) emit StatusBarTextChange("データを読み込めませんでした。　" + error);
}
