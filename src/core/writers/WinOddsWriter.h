#pragma once

#include "core/writers/MasterNames.h"
#include "core/writers/MoneyTables.h"
#include "core/writers/TableWriter.h"

/// Win, place and bracket odds; runners take their place odds from them.
class WinOddsWriter : public TableWriter {
public:
  WinOddsWriter(Database& main, MasterNames& names) : TableWriter(main, OddsFields("O1")), mNames(names) {}

private:
  void Stored(const RecordView&, Purpose, const RowValues&) override { mNames.PlaceOddsChanged(); }

  MasterNames& mNames;
};
