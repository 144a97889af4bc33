#pragma once

#include <QMenu>

class clsApp;

/// The menus that all browser windows show, and the commands of the whole application in them.
struct AppMenus {
  void Fill(clsApp& app);

  QMenu newWindow{"新しいウインドウ(&N)"};
  QMenu database{"データベース(&D)"};
  QMenu tools{"ツール(&T)"};
  QMenu help{"ヘルプ(&H)"};
  QAction quit{"終了(&X)"};
};
