/*
 * Gathers records into files, each named by its kind, day, hour and contents. The plan, race and
 * money writers turn meetings and races into text, which is joined here and handed to
 * ServiceFiles. Races pass through several times, first as entries, then as a card and at last
 * with results, and the private Write makes the pair of race and runner files for each of these.
 */
#include "RaceFiles.h"

#include <algorithm>

#include "RaceDay.h"

namespace {

constexpr int kDawn = 6;
constexpr int kEvening = 18;
// WriteExtraCard and HasExtraCard must agree on this name and on kDawn, or a written card would
// not be found again.
constexpr const char* kExtra = "-extra";

}  // namespace

void RaceFiles::WriteSchedule(Day firstOfMonth) const {
  const int year = YearOf(firstOfMonth);
  std::string records;
  for (const Meeting& meeting : MeetingsOf(year)) {
    // Meetings before this month are left out, so the list shrinks through the year until December
    // adds the next one.
    if (meeting.day >= firstOfMonth) records += mPlans.MeetingOf(meeting, firstOfMonth);
  }
  if (MonthOf(firstOfMonth) == 12) {
    for (const Meeting& meeting : MeetingsOf(year + 1)) records += mPlans.MeetingOf(meeting, firstOfMonth);
  }
  mFiles.Write("YSCH", firstOfMonth, 5, "YS", records);
}

void RaceFiles::WriteExtraMeetings(Day day) const {
  std::string records;
  for (const Meeting& meeting : ExtraMeetings(day)) records += mPlans.MeetingOf(meeting, day);
  // A name of its own keeps this apart from the monthly schedule, which may be made on the same
  // day.
  mFiles.Write("YSCH", day, 5, "YS-extra", records);
}

void RaceFiles::WriteRegistrations(Day monday, const std::vector<Race>& races) {
  std::string records;
  for (const Race& race : races) {
    // The whole list goes along, since horses registered here may run in another of these races.
    if (race.terms.special != 0) records += mPlans.RegistrationOf(race, races, monday);
  }
  mFiles.Write("TOKU", monday, 12, "TK", records);
}

void RaceFiles::WriteTraining(Day day, const std::vector<Race>& races) const {
  std::string records;
  for (const Race& race : races) {
    for (const Runner& runner : race.runners) {
      // A horse that stays off the slope gives an empty text, which adds nothing.
      if (!runner.horse->IsVisitor()) records += mPlans.TrainingOf(*runner.horse, day);
    }
  }
  mFiles.Write("SLOP", day, 16, "HC", records);
}

void RaceFiles::Write(Day made, int hour, std::string_view what, const std::vector<Race>& races, char stage) {
  std::string raceRecords, runnerRecords;
  for (const Race& final : races) {
    // Time 0 lies before every announcement, so entries and cards show the planned start and
    // neither withdrawals nor results, though the races passed in are already decided.
    const Race race = stage < Stage::kTopThree ? AsKnown(final, 0) : final;
    raceRecords += mRaces.RaceOf(race, stage, made);
    runnerRecords += mRaces.RunnersOf(race, stage, made);
  }
  mFiles.Write("RACE", made, hour, std::string("RA").append(what), raceRecords);
  mFiles.Write("RACE", made, hour, std::string("SE").append(what), runnerRecords);
}

void RaceFiles::WriteEntries(Day monday, const std::vector<Race>& races) {
  if (races.empty()) return;
  // Both days of a weekend are written on the same Monday at the same hour; only this part of the
  // name tells the files apart.
  const bool sunday = WeekdayOf(races.front().meeting.day) == 7;
  Write(monday, 15, sunday ? "-entries-sunday" : "-entries-saturday", races, Stage::kEntries);
}

void RaceFiles::WriteCard(const std::vector<Race>& races) {
  // The first race gives the date for all, so the list must hold a single day.
  if (!races.empty()) Write(races.front().meeting.day - days(1), 10, "-card", races, Stage::kCard);
}

void RaceFiles::WriteExtraCard(const std::vector<Race>& races) {
  // The card of an extra day appears that very morning, twelve hours before its results.
  if (!races.empty()) Write(races.front().meeting.day, kDawn, kExtra, races, Stage::kCard);
}

bool RaceFiles::HasExtraCard(Day day) const {
  return mFiles.Has("RACE", day, kDawn, std::string("RA") + kExtra);
}

void RaceFiles::WriteResults(const std::vector<Race>& races, bool withOdds) {
  if (races.empty()) return;
  const Day day = races.front().meeting.day;
  // Odds come first in name order: runners take theirs from them.
  for (int number = 1; withOdds && number <= 6; ++number) {
    std::string odds;
    for (const Race& race : races) odds += mMoney.Odds(race, number, '4', day);
    mFiles.Write("RACE", day, kEvening, "O" + std::to_string(number), odds);
  }
  std::string payouts, votes, trifectaVotes;
  for (const Race& race : races) {
    payouts += mMoney.Payouts(race, '2', day);
    // Without odds there are payouts but no votes; H1 and H6 are still handed on, with no records
    // in them.
    if (!withOdds) continue;
    votes += mMoney.Votes(race, '4', day);
    trifectaVotes += mMoney.TrifectaVotes(race, '4', day);
  }
  mFiles.Write("RACE", day, kEvening, "HR", payouts);
  mFiles.Write("RACE", day, kEvening, "H1", votes);
  mFiles.Write("RACE", day, kEvening, "H6", trifectaVotes);
  Write(day, kEvening, "", races, Stage::kResult);
}

void RaceFiles::WriteCorrection(Day monday, const std::vector<Race>& races) {
  // The first race 7 in the order of the list that was run; without one, no correction is made.
  const auto race =
      std::find_if(races.begin(), races.end(), [](const Race& r) { return r.number == 7 && !r.cancelled; });
  if (race == races.end()) return;
  // The weather had been taken down wrongly.
  Race corrected = *race;
  // Only the sky changes, from 1 to 2 or from anything else to 1. The copy keeps the result as it
  // was.
  corrected.weather.sky = corrected.weather.sky == 1 ? 2 : 1;
  mFiles.Write("DIFF", monday, 7, "RA", mRaces.RaceOf(corrected, Stage::kResult, monday));
  mFiles.Write("DIFF", monday, 7, "SE", mRaces.RunnersOf(corrected, Stage::kResult, monday));
}
