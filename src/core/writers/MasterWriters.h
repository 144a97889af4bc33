#pragma once

#include <memory>

#include "core/database/Database.h"
#include "core/writers/MasterNames.h"
#include "core/writers/RecordWriter.h"

/// The writers of masters, schedule, pedigrees, special races and slope training, each named after what its
/// records describe. `main` and `names` must outlive them.
using MakeWriter = std::unique_ptr<RecordWriter>(Database& main, MasterNames& names);

MakeWriter MakeHorseWriter;          ///< UM into UMA
MakeWriter MakeJockeyWriter;         ///< KS into KISYU and KISYU_SEISEKI
MakeWriter MakeTrainerWriter;        ///< CH into CHOKYO and CHOKYO_SEISEKI
MakeWriter MakeOwnerWriter;          ///< BN into BANUSI
MakeWriter MakeBreederWriter;        ///< BR into SEISAN
MakeWriter MakeCourseRecordWriter;   ///< RC into RECORD
MakeWriter MakeScheduleWriter;       ///< YS into SCHEDULE
MakeWriter MakeBreedingHorseWriter;  ///< HN into HANSYOKU
MakeWriter MakeProduceWriter;        ///< SK into SANKU
MakeWriter MakeSpecialRaceWriter;    ///< TK into TOKU_RACE and TOKU
MakeWriter MakeSlopeTrainingWriter;  ///< HC into HANRO
