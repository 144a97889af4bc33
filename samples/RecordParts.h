#pragma once

#include <initializer_list>

#include "Race.h"
#include "core/records/RecordBytes.h"

/// Fields that several record types share.

/// A record with all its numbers at zero, as the service fills what is not known. The fields that begin like
/// `texts` stay blank.
RecordBytes ZeroFilled(const RecordType& type, std::initializer_list<std::string_view> texts);
/// The field of a group by its number: "Jyuni" and 2 and "c" make "Jyuni2c".
std::string Indexed(std::string_view field, int index, std::string_view rest = {});

/// A new record with its kind and date.
RecordBytes Begin(const RecordBytes& blank, char kind, Day made);
/// Year to day of the meeting.
void SetMeeting(RecordBytes& record, const Meeting& meeting);
/// Year to race number.
void SetRaceKey(RecordBytes& record, const Meeting& meeting, int race);
/// Weekday to number of the running.
void SetTitle(RecordBytes& record, const Terms& terms, Day day);
/// Grade, ages, sexes, weight rule and classes.
void SetConditions(RecordBytes& record, const Terms& terms);

/// 16 characters: date, racecourse, meeting, day and race.
std::string RaceId(const Meeting& meeting, int race);
char WeekdayCode(Day day);
std::string EntryCode(const Terms& terms);
/// Minutes, seconds and tenths.
int ClockTime(int tenths);
/// Hours and minutes.
int ClockMinutes(int minutes);

/// How a horse's weight has changed since its last start, as sign and three digits; blanks for its first
/// start.
struct WeightChange {
  std::string sign = " ";
  std::string digits = "   ";
};
WeightChange ChangeOf(const Runner& runner);
