#pragma once

#include "viewer/views/horses/HorsePage.h"

/// The page of a foal, with its pedigree.
class ctlVSK : public HorsePage {
  Q_OBJECT
public:
  explicit ctlVSK(const PageContext& context, QWidget* parent = nullptr);

private:
  void LoadGrids(const DataRow& foal) override;
};
