#pragma once

#include "viewer/views/horses/HorsePage.h"

/// The page of a stallion or mare, with the list of its foals.
class ctlVHN : public HorsePage {
  Q_OBJECT
public:
  explicit ctlVHN(const PageContext& context, QWidget* parent = nullptr);

private:
  void LoadGrids(const DataRow& horse) override;
};
