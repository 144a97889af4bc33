#pragma once

#include <QObject>

/// What a page wants fetched from the service.
enum class FetchMode {
  RaceDay,       ///< all that is new about a race or a day
  Odds,          ///< a race's odds
  OddsAndVotes,  ///< the same, and its vote counts
};

/// What pages ask of the application. It answers once the click is over, for it may end the page that asks.
class AppRequests : public QObject {
  Q_OBJECT
signals:
  /// `key` is a race key, or a day yyyymmdd.
  void DBPrompt(FetchMode mode, const QString& key);
  void BettingLogin();
};
