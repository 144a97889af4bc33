#pragma once

#include <string>

#include "Racing.h"

/// All that the world tells, as the service's records. `made` is the day of which a record tells.

/// How much of a race is told, by the service's data kinds.
namespace Stage {
constexpr char kEntries = '1';
constexpr char kCard = '2';
constexpr char kTopThree = '3';
constexpr char kAllPlaces = '5';
constexpr char kAllTimes = '6';
constexpr char kResult = '7';
constexpr char kCancelled = '9';
constexpr char kLocal = 'A';  ///< the result of a race in local racing
constexpr char kAbroad = 'B';
}  // namespace Stage

std::string RaceRecord(const Race& race, char stage, Day made);
std::string RunnerRecords(const Race& race, char stage, Day made);

/// Nothing for a race that was cancelled, like all about its money.
std::string PayoutRecord(const Race& race, char kind, Day made);
/// The odds record of a number from 1 (win, place, bracket quinella) to 6 (trifecta). `time` is mmddhhmm;
/// `sales` is the part of the final votes that is cast already.
std::string OddsRecord(const Race& race, int number, char kind, Day made, std::string_view time = "00000000",
                       double sales = 1);
/// Of all kinds of bets but the trifecta, or of that.
std::string VotesRecord(const Race& race, bool trifecta, char kind, Day made, double sales = 1);

std::string ScheduleRecord(const Meeting& meeting, bool isRun, Day made);
/// A race with a name and those of the horses that are registered for it; nothing for other races.
std::string SpecialRaceRecord(const Race& race, const std::vector<Racehorse*>& horses, Day made);
/// Nothing when the horse doesn't go up the slope that day.
std::string TrainingRecord(uint64_t seed, const Racehorse& horse, Day made);

std::string HorseRecord(const Racehorse& horse, Day made);
std::string JockeyRecord(int number, const Career& career, Day made);
std::string TrainerRecord(int number, const Career& career, Day made);
/// Nothing for `kNobody`.
std::string OwnerRecord(int number, const Career& career, Day made);
std::string BreederRecord(int number, const Career& career, Day made);
/// The fastest wins of a course or of a top race, oldest first.
std::string BestTimeRecords(const std::vector<Feat>& wins, bool isTopRace);
/// A foal with its ancestors, and one of those.
std::string FoalRecord(HorseId id, Day made);
std::string BreedingHorseRecord(HorseId id, Day made);
