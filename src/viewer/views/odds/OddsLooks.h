/*
 * Names the orders of an odds tab and declares its look.
 */
#pragma once

#include "viewer/data/odds/BetTypes.h"
#include "viewer/grid/GridLook.h"

enum class OddsOrder { Number, Popularity };

GridLook OddsLook(OddsTab tab, OddsMode mode, OddsOrder order);
