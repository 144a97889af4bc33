#pragma once

#include <QDate>

#include "viewer/data/access/DataRow.h"

/// A jockey, trainer, owner or breeder, as known when the page opens: all that it shows follows from this.
struct Person {
  QString code;
  /// The row of KISYU, CHOKYO, BANUSI or SEISAN.
  DataRow master;
  QDate today;
};
