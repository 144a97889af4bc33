#pragma once

#include "core/database/Database.h"
#include "core/records/RecordView.h"
#include "core/writers/MasterNames.h"

/// Takes what a race-day record tells to the stored races or runners that it is about. False when none of
/// them is stored: nothing is ever inserted.
using RaceDayChange = bool(Database& main, MasterNames& names, const RecordView& record);

RaceDayChange ChangeWeights;         ///< WH
RaceDayChange ChangeTimeForecasts;   ///< DM
RaceDayChange ChangeMatchForecasts;  ///< TM
RaceDayChange ChangeRunnerOdds;      ///< O1
RaceDayChange ChangeWeather;         ///< WE
RaceDayChange ChangeScratched;       ///< AV
RaceDayChange ChangeJockey;          ///< JC
RaceDayChange ChangeStartTime;       ///< TC
