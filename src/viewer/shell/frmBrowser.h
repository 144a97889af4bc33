#pragma once

#include <QMainWindow>

#include "viewer/shell/AppMenus.h"
#include "viewer/shell/History.h"
#include "viewer/views/Pages.h"

class QScrollArea;
class ctlTitleBand;

/// A browser window: shows one page, follows its links, and remembers where it was.
class frmBrowser : public QMainWindow {
  Q_OBJECT
public:
  using PageFinder = const PageKind* (*)(QStringView viewerName);

  /// The menus are those of the application, and outlive its windows.
  frmBrowser(const PageContext& context, AppMenus& menus, PageFinder findPage = FindPage);

  void Navigate(const QString& viewerName, const QString& key);
  /// `offset` -1 is back, 1 is forward.
  void Go(int offset);
  void GoHome() { Navigate("Home", ""); }
  /// Makes the page anew, without its state.
  void Reload();
  /// Ends everything that the page does, and keeps the history.
  void FreeViewer();
  /// A window that is too large for that part of the screen begins at its corner.
  void CentreIn(const QRect& room);

signals:
  void NewWindow(const QString& viewerName, const QString& key);

protected:
  void contextMenuEvent(QContextMenuEvent* event) override;
  void closeEvent(QCloseEvent* event) override;

private:
  void MakeActions(AppMenus& menus);
  void ShowLinkMenu(const QString& viewerName, const QString& key);
  /// What is shown then: the home page when there is no data. Nothing when no page has that name.
  std::optional<HistoryEntry> ShowViewer(const QString& viewerName, const QString& key,
                                         const ViewerState& state = {});
  void SetupViewerTools(const PageKind& kind, const QString& key);
  void KeepState();
  void ShowTitle();
  void UpdateHistoryActions();

  const PageContext& mContext;
  const PageFinder mFindPage;
  History mHistory;
  ViewPage* mPage = nullptr;

  ctlTitleBand* mTitleBand;
  QScrollArea* mPageArea;
  QToolBar* mPageTools = nullptr;
  QAction* mBack = nullptr;
  QAction* mNext = nullptr;
  QAction* mHome = nullptr;
};
