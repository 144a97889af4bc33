#pragma once

#include <QPointer>

#include "viewer/shell/frmBrowser.h"

/// The open browser windows.
class clsBrowserMgr {
public:
  clsBrowserMgr(const PageContext& context, AppMenus& menus) : mContext(context), mMenus(menus) {}
  ~clsBrowserMgr();

  /// In the middle of `room`; without one, where the desktop puts it.
  void NewWindow(const QString& viewerName, const QString& key, const QRect& room = {});

  /// Before something works on the database that no page should read: ends all pages and their fetches. It
  /// returns at once; `ended` is called when the last fetch is gone. `AllReload` makes the pages anew.
  void AllFreeViewer(const std::function<void()>& ended = [] {});
  void AllReload();

private:
  const PageContext& mContext;
  AppMenus& mMenus;
  QList<QPointer<frmBrowser>> mWindows;
};
