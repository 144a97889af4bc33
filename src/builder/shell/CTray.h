#pragma once

#include <QSystemTrayIcon>
#include <QTimer>

/// The program's icon in the notification area. Its two pictures take turns while something is going on.
class CTray : public QObject {
  Q_OBJECT
public:
  CTray();

  /// Whether the desktop has a notification area.
  static bool IsAvailable() { return QSystemTrayIcon::isSystemTrayAvailable(); }

  /// A notification area that comes later shows the icon, too.
  void AddIcon();
  void DeleteIcon();
  void Blink(bool on);

  /// The database that the program builds: at rest, and the other picture.
  static QIcon Picture(bool resting = true);

signals:
  void Click();

private:
  void Show(bool resting);

  QSystemTrayIcon mIcon;
  QTimer mTurn;
  bool mResting = true;
};
