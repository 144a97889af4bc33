#pragma once

#include "Race.h"

/// What of a race is known at a time of its day. Times are minutes after midnight.

constexpr int kMorning = 7 * 60;

/// When a withdrawal, a new jockey or a later start are announced.
int WithdrawalTime(const Race& race, const Runner& runner);
int JockeyChangeTime(const Race& race);
int DelayTime(const Race& race);
/// When the horses have been weighed.
int WeighingTime(const Race& race);

/// The race without what is still to come: withdrawals, changes, and places that are not confirmed yet.
Race AsKnown(const Race& race, int time);

/// How much of the result the service tells, as a data kind; the race card before.
char StageAt(const Race& race, int time);

/// The part of the final votes that is cast.
double SalesAt(const Race& race, int time);
