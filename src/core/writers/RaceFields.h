#pragma once

#include "core/writers/FieldTable.h"

/// Races and runners as rows of `RACE` and `UMA_RACE`. The columns that need more than their own field are
/// completed by RaceWriter and RunnerWriter.

const FieldTable& RaceFields();
const FieldTable& RunnerFields();
