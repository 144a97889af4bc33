#pragma once

#include "Race.h"
#include "samples/RecordBytes.h"

/// Fields that several record types share. A `group` goes before the names of its fields.

/// As the service fills them: zeros for numbers that are not known, blanks for texts, full-width ones for
/// Japanese names.
RecordBytes Blank(const RecordType& type);
/// The same with a kind and a date.
RecordBytes Begin(const RecordType& type, char kind, Day made);

/// "Jyuni" and 2 and "c" make "Jyuni2c".
std::string Indexed(std::string_view field, int index, std::string_view rest = {});
void SetCode(RecordBytes& record, std::string_view field, char code);

/// Year to day of the meeting.
void SetMeeting(RecordBytes& record, const Meeting& meeting);
/// Year to race number.
void SetRaceKey(RecordBytes& record, const Race& race);
/// Names and grade.
void SetTitle(RecordBytes& record, const std::string& group, const Terms& terms, int year);
/// Names, grade, ages, sexes, weight rule and track.
void SetTerms(RecordBytes& record, const std::string& group, const Terms& terms, const Meeting& meeting);
/// All of that, and what a record of one race tells besides.
void SetConditions(RecordBytes& record, const Race& race);
void SetWeather(RecordBytes& record, const Race& race);
/// A horse and its trainer in a year.
void SetHorse(RecordBytes& record, HorseId horse, int year);
/// A horse's weight and how it has changed since the last start; `number` is part of the fields' names.
void SetWeight(RecordBytes& record, const Runner& runner, const std::string& number = {});

/// The service's own forecast of a finishing time, in hundredths of a second.
int ForecastTime(const Race& race, const Runner& runner);
/// Minutes, seconds and hundredths.
int ForecastClock(int hundredths);

std::string AgeCode(const Terms& terms);
std::string TrackCode(const Terms& terms, int course);
/// Tenths of a second as minutes, seconds and tenths.
int ClockTime(int tenths);
/// Hours and minutes.
int ClockMinutes(int minutes);
