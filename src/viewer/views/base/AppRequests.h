#pragma once

#include <QObject>

#include "core/realtime/FetchMode.h"

/// What pages ask of the application. It answers once the click is over, for it may end the page that asks.
class AppRequests : public QObject {
  Q_OBJECT
signals:
  /// `key` is a race key, or a day yyyymmdd.
  void DBPrompt(FetchMode mode, const QString& key);
  void BettingLogin();
};
