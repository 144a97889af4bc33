#pragma once

#include <QVariantMap>
#include <QWidget>

#include "viewer/views/base/PageColours.h"
#include "viewer/views/base/PageContext.h"

/// What a page leaves in the history and gets back before its key; empty when the user touched nothing.
using ViewerState = QVariantMap;

/// The base of every page. A browser window creates it by viewer name, restores its state when the history
/// holds one, sets its key, asks `NoData` and shows it. Closing or leaving the page destroys it at any
/// moment.
///
/// The window scrolls a page that is larger than itself (`setMinimumSize`), and shows the page's actions
/// (`addAction`) as buttons; one whose data is a viewer name stays away until there is that page. Once put
/// together, a page calls `FollowLinks`.
class ViewPage : public QWidget {
  Q_OBJECT
public:
  ViewPage(const PageContext& context, const QString& title, QWidget* parent);

  /// Reads the page's master row, so that title and `NoData` are known on return; the rest is fetched beside
  /// the window.
  virtual void SetKey(const QString& key) = 0;
  /// Restores the state, if any, and sets the key. An error is shown by the page as far as it got.
  void Open(const QString& key, const ViewerState& state = {});
  virtual bool NoData() const { return false; }

  /// Says below the page that something could not be read.
  void TellFailure(const QString& error);

  virtual ViewerState State() const { return {}; }
  virtual void Restore(const ViewerState& state) { Q_UNUSED(state); }

  QString Title() const { return mTitle; }
  /// What the desktop and the history call the page: a page whose title does not tell it from others says
  /// more (`setWindowTitle`).
  QString Caption() const { return windowTitle().isEmpty() ? mTitle : windowTitle(); }

signals:
  void ChangeTo(const QString& viewerName, const QString& key);
  void NewWindow(const QString& viewerName, const QString& key);
  void WindowTitle(const QString& title);
  void LinkContextMenu(const QString& viewerName, const QString& key);
  void StatusBarTextChange(const QString& text);

protected:
  void SetTitle(const QString& title);
  const PageContext& Context() const { return mContext; }

  /// As they were when the page was made.
  const PageColours& Colours() const { return mColours; }

  /// The database for the master row, in the window's thread; not to be kept.
  PageReader Read() const { return PageReader(mContext.databases); }
  /// The page's fetch beside the window. When it ends, panes that still load say that there is no data, and
  /// an error is shown. A page that needs a second one makes a `FetchSlot` of its own.
  FetchSlot& Fetch() { return mFetch; }

private:
  void EndFetch(const QString& error);

  const PageContext& mContext;
  PageColours mColours;
  QString mTitle;
  FetchSlot mFetch;
};
