#pragma once

#include "core/writers/FieldTable.h"

/// How masters, schedule, pedigrees, special races and slope training become rows. What a column needs beyond
/// its own field is completed by the writer of the table.

const FieldTable& HorseFields();
const FieldTable& JockeyFields();
const FieldTable& JockeyResultsFields();
const FieldTable& TrainerFields();
const FieldTable& TrainerResultsFields();
const FieldTable& OwnerFields();
const FieldTable& BreederFields();
const FieldTable& CourseRecordFields();
const FieldTable& MeetingDayFields();
const FieldTable& BreedingHorseFields();
const FieldTable& ProduceFields();
const FieldTable& SpecialRaceFields();
const FieldTable& SpecialEntryFields();
const FieldTable& SlopeTrainingFields();
