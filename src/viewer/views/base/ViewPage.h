#pragma once

#include <QVariantMap>
#include <list>

#include "viewer/grid/LinkArea.h"
#include "viewer/views/base/Icons.h"
#include "viewer/views/base/PageColours.h"
#include "viewer/views/base/PageContext.h"
#include "viewer/views/base/PageFetch.h"

/// What a page leaves in the history and gets back before its key; empty when the user touched nothing.
using ViewerState = QVariantMap;

/// The base of every page. A browser window creates it by viewer name, restores its state when the history
/// holds one, sets its key, asks `NoData` and shows it. Closing or leaving the page destroys it at any
/// moment.
///
/// The window scrolls a page that is larger than itself (`setMinimumSize`), and shows the page's actions
/// (`AddTool`) as buttons. The links of all its grids and labels are followed.
class ViewPage : public LinkArea {
  Q_OBJECT
public:
  ViewPage(const PageContext& context, const QString& title, QWidget* parent);

  /// Reads the page's master row, so that title and `NoData` are known on return; the rest is fetched beside
  /// the window.
  virtual void SetKey(const QString& key) = 0;
  /// Restores the state, if any, and sets the key. An error is shown by the page as far as it got.
  void Open(const QString& key, const ViewerState& state = {});
  /// There is no row for its key.
  bool NoData() const { return mNoData; }

  /// Whether a pane still waits for its contents.
  bool IsLoading() const;
  /// Says below the page that something could not be read.
  void TellFailure(const QString& error);

  virtual ViewerState State() const { return {}; }
  virtual void Restore(const ViewerState& state) { Q_UNUSED(state); }

  QString Title() const { return mTitle; }
  /// What the desktop and the history call the page: a page whose title does not tell it from others says
  /// more (`setWindowTitle`).
  QString Caption() const { return windowTitle().isEmpty() ? mTitle : windowTitle(); }

signals:
  void WindowTitle(const QString& title);
  void StatusBarTextChange(const QString& text);

protected:
  void SetNoData() { mNoData = true; }
  void SetTitle(const QString& title);
  const PageContext& Context() const { return mContext; }

  /// As they were when the page was made.
  const PageColours& Colours() const { return mColours; }

  /// The database for the master row, in the window's thread; not to be kept.
  PageReader Read() const { return PageReader(mContext.databases); }
  /// Fills the panes by a fetch beside the window, in place of the one that still runs.
  void Load(const QList<ctlPane*>& panes, FetchSlot::Work work) { mFetch->Start(panes, std::move(work)); }
  /// For a part that is read beside the page's own fetch; the page owns it.
  PageFetch* AddFetch();

  /// A button in the window's toolbar.
  QAction* AddTool(Glyph picture, const QString& text, const QString& tip,
                   const std::function<void()>& clicked);

private:
  const PageContext& mContext;
  PageColours mColours;
  QString mTitle;
  bool mNoData = false;
  /// They end before the panes that they fill.
  std::list<PageFetch> mFetches;
  PageFetch* mFetch;
};
