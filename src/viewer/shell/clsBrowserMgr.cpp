/*
 * Keeps track of the browser windows and passes on what concerns them all. Windows delete
 * themselves when closed, so the list holds QPointers that may have become null.
 */
#include "viewer/shell/clsBrowserMgr.h"

#include <QApplication>

#include "viewer/ViewerMessages.h"

clsBrowserMgr::~clsBrowserMgr() {
  for (frmBrowser* window : mWindows) delete window;
}

void clsBrowserMgr::NewWindow(const QString& viewerName, const QString& key, const QRect& room) {
  // Closed windows must leave the list first, or the test below would take them for open ones.
  mWindows.removeAll(nullptr);
  // Only the first window opens in any case, and then shows the home page.
  if (!mWindows.isEmpty() && !FindPage(viewerName)) return TellNoPage(QApplication::activeWindow());
  auto* window = new frmBrowser(mContext, mMenus);
  mWindows.append(window);
  QObject::connect(window, &frmBrowser::NewWindow, window,
                   [this](const QString& viewerName, const QString& key) { NewWindow(viewerName, key); });
  window->Navigate(viewerName, key);
  if (room.isValid()) window->CentreIn(room);
  window->show();
}

void clsBrowserMgr::AllFreeViewer(const std::function<void()>& ended) {
  for (frmBrowser* window : mWindows) {
    if (window) window->FreeViewer();
  }
  // The pages are freed before their fetches are told to end.
  mContext.fetches.EndAll(ended);
}

void clsBrowserMgr::AllReload() {
  for (frmBrowser* window : mWindows) {
    if (window) window->Reload();
  }
}
