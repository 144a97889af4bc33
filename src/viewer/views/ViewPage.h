#pragma once

#include <QVariantMap>
#include <QWidget>

struct PageContext;

/// What a page leaves in the history and gets back before its key; empty when the user touched nothing.
using ViewerState = QVariantMap;

/// The base of every page. A browser window creates it by viewer name, restores its state when the history
/// holds one, sets its key, asks `NoData` and shows it. Closing or leaving the page destroys it at any
/// moment.
class ViewPage : public QWidget {
  Q_OBJECT
public:
  ViewPage(const PageContext& context, const QString& title, QWidget* parent);

  /// Reads the page's master row, so that title and `NoData` are known on return; the rest is fetched beside
  /// the window.
  virtual void SetKey(const QString& key) = 0;
  virtual bool NoData() const { return false; }

  virtual ViewerState State() const { return {}; }
  virtual void Restore(const ViewerState& state) { Q_UNUSED(state); }

  QString Title() const { return mTitle; }

signals:
  void ChangeTo(const QString& viewerName, const QString& key);
  void NewWindow(const QString& viewerName, const QString& key);
  void WindowTitle(const QString& title);
  void LinkContextMenu(const QString& viewerName, const QString& key);

protected:
  void SetTitle(const QString& title);
  const PageContext& Context() const { return mContext; }

private:
  const PageContext& mContext;
  QString mTitle;
};
