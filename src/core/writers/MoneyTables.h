#pragma once

#include "core/writers/FieldTable.h"

/// Payouts, odds and vote counts: plain tables, stored alike by imports and on race days, so that a later
/// record corrects an earlier one completely, a flag or payout line that it clears included.

const FieldTable& HaraiFields();

/// The odds table that takes the records of a type, "O1" to "O6".
const FieldTable& OddsFields(std::string_view recordType);

/// "H1" and "H6".
const FieldTable& VoteFields(std::string_view recordType);
