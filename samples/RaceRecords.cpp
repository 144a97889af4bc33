/*
 * Turns a race into one race record and a string of runner records, holding as much as is known at
 * the given stage. Both functions begin with the key and the facts known beforehand, then add
 * results once the race counts as run. Laps, corner orders and closing times come from a
 * RaceStory, odds from Betting, and both are matched to the runners by index. The results must be
 * in the race before a stage from the top three onwards is asked for.
 */
#include <algorithm>
#include <cstdlib>
#include <numeric>

#include "Betting.h"
#include "People.h"
#include "RaceStory.h"
#include "RecordParts.h"
#include "Records.h"
#include "core/records/RaceRecord.h"
#include "core/records/RunnerRecord.h"

namespace {

// Stages are compared by their order as characters, so this covers the top three and whatever
// sorts after it. A cancelled race does not count as run at any stage.
bool IsRun(const Race& race, char stage) {
  return stage >= Stage::kTopThree && !race.cancelled;
}

/// Of foreign races the service knows little more than places and times.
bool HasStory(char stage) {
  return stage >= Stage::kAllTimes && stage != Stage::kAbroad;
}

// Cancellation shows only from the top three onwards; before that, the record keeps the stage it
// was asked for.
char KindOf(const Race& race, char stage) {
  return stage >= Stage::kTopThree && race.cancelled ? Stage::kCancelled : stage;
}

// Needs a placed horse and at least four laps, as the sums reach four entries in from either end.
// Times are in tenths of a second.
void SetStory(RecordBytes& record, const Race& race) {
  const RaceStory story(race);
  const std::vector<int>& laps = story.laps;
  record.SetNumber("HaronTimeL3", std::accumulate(laps.end() - 3, laps.end(), 0));
  record.SetNumber("HaronTimeL4", std::accumulate(laps.end() - 4, laps.end(), 0));
  if (race.terms.IsJump()) {
    // A jump race gets its average time for 1600 metres in place of laps: 2100 tenths over 3200
    // metres become 1050.
    const int time = Tenths(race.Placed().front()->time);
    record.SetNumber("SyogaiMileTime", ClockTime(time * 1600 / race.terms.distance));
  } else {
    record.SetNumbers("LapTime1", laps);
    record.SetNumber("HaronTimeS3", std::accumulate(laps.begin(), laps.begin() + 3, 0));
    record.SetNumber("HaronTimeS4", std::accumulate(laps.begin(), laps.begin() + 4, 0));
  }
  // Groups are filled from 1 whatever the corner's number, so a sprint with corners 3 and 4 uses
  // groups 1 and 2. The group may move on only in the last of the three fields.
  for (int group = 1; const RaceStory::Corner& corner : story.corners) {
    record.SetNumber(Indexed("Corner", group), corner.number).SetNumber(Indexed("Syukaisu", group), 1);
    record.Set(Indexed("Jyuni", group++), corner.order);
  }
}

// Before the race the booked jockey is named, afterwards the one who rode. If they differ, the
// booked one moves to the fields for the earlier jockey, with the same weight, since a change of
// jockey leaves the carried weight as it was.
void SetJockey(RecordBytes& record, const Race& race, const Runner& runner, bool isRun) {
  const Person jockey = PersonOf(kJockeys, isRun ? runner.jockey : runner.bookedJockey);
  record.Set("KisyuCode", jockey.code).Set("KisyuRyakusyo", jockey.shortName);
  record.SetNumber("Futan", runner.carried);
  if (race.terms.special == 0)
    record.SetNumber("MinaraiCD", Allowance(runner.bookedJockey, YearOf(race.meeting.day)));
  if (!isRun || runner.jockey == runner.bookedJockey) return;
  const Person before = PersonOf(kJockeys, runner.bookedJockey);
  record.Set("KisyuCodeBefore", before.code).Set("KisyuRyakusyoBefore", before.shortName);
  record.SetNumber("FutanBefore", runner.carried);
}

// The rank is one more than the number of runners with a faster forecast, so equal forecasts share
// a rank: two at the front are both 1, and the next is 3.
void SetForecast(RecordBytes& record, const Race& race, const Runner& runner, bool isRun) {
  const int time = ForecastTime(race, runner);
  const auto faster = std::count_if(race.runners.begin(), race.runners.end(),
                                    [&](const Runner& other) { return ForecastTime(race, other) < time; });
  record.SetNumber("DMKubun", isRun ? 3 : 1).SetNumber("DMJyuni", faster + 1);
  record.SetNumber("DMTime", ForecastClock(time)).SetNumber("DMGosaP", 60).SetNumber("DMGosaM", 80);
}

// Expects a runner that has a place, in a race with at least two placed horses. Arrival and place
// are written separately because a demotion makes them differ.
void SetPlace(RecordBytes& record, const Race& race, const Runner& runner) {
  const std::vector<const Runner*> placed = race.Placed();
  record.SetNumber("NyusenJyuni", runner.arrival).SetNumber("KakuteiJyuni", runner.place);
  if (runner.deadHeat) record.SetNumber("DochakuKubun", 1).SetNumber("DochakuTosu", 2);
  record.SetNumber("Time", ClockTime(Tenths(runner.time)));
  record.SetNumber("Honsyokin", runner.prize).SetNumber("Fukasyokin", runner.added);
  record.SetNumber("RecordUpKubun", race.record && runner.place == 1 ? 2 : 0);
  // The margin is to the horse directly ahead in the final order, which the winner does not have.
  if (placed.front() != &runner)
    record.Set("ChakusaCD", MarginCode(**(std::find(placed.begin(), placed.end(), &runner) - 1), runner));
  // The winner is compared with the second, all others with the winner.
  const Runner& rival = *placed[placed.front() == &runner ? 1 : 0];
  record.Set("KettoNum1", rival.horse->id.Registration()).Set("Bamei1", rival.horse->id.Names().text);
  const int difference = std::clamp(Tenths(runner.time) - Tenths(rival.time), -999, 999);
  // Adding 1000 and dropping the first digit pads to three digits: -3 becomes "-003". The clamp to
  // 999 keeps the sum at four digits.
  record.Set("TimeDiff",
             (difference < 0 ? "-" : "+") + std::to_string(1000 + std::abs(difference)).substr(1));
}

}  // namespace

std::string RaceRecord(const Race& race, char stage, Day made) {
  const Terms& terms = race.terms;
  const int entered = static_cast<int>(race.runners.size());
  RecordBytes record = Begin(kRaceRecord, KindOf(race, stage), made);
  SetRaceKey(record, race);
  SetConditions(record, race);
  for (int place = 1; place <= 5; ++place) record.SetNumber(Indexed("Honsyokin", place), terms.Prize(place));
  // Before the card all entries count as starters; the card leaves out those that do not start.
  record.SetNumber("TorokuTosu", entered)
      .SetNumber("SyussoTosu", stage == Stage::kCard ? race.Starters() : entered);
  record.SetNumber("HassoTime", ClockMinutes(race.plannedStart));
  if (!IsRun(race, stage)) return record.Bytes();

  // A moved start replaces the planned time written above, which goes to its own field instead.
  if (race.startTime != race.plannedStart) {
    record.SetNumber("HassoTime", ClockMinutes(race.startTime));
    record.SetNumber("HassoTimeBefore", ClockMinutes(race.plannedStart));
  }
  const std::vector<const Runner*> placed = race.Placed();
  record.SetNumber("SyussoTosu", race.Starters()).SetNumber("NyusenTosu", static_cast<int>(placed.size()));
  SetWeather(record, race);
  // Relies on three placed horses; RunRace provides for this by letting numbers 1 to 4 finish.
  for (int place = 1; place <= 3; ++place)
    record.SetNumber(Indexed("Fukasyokin", place), placed[static_cast<size_t>(place) - 1]->added);
  if (HasStory(stage)) SetStory(record, race);
  return record.SetNumber("RecordUpKubun", race.record ? 2 : 0).Bytes();
}

std::string RunnerRecords(const Race& race, char stage, Day made) {
  const bool isRun = IsRun(race, stage);
  // Built once for all runners. Without a placed horse its laps and corners stay empty, but its
  // runners can still be indexed.
  const RaceStory story(race);
  const bool hasOdds = stage >= Stage::kCard && !race.cancelled && !race.meeting.IsAway();
  // The loop reads these tickets by the runner's index, so they must stand in the order of
  // race.runners.
  const std::vector<Ticket> odds = Betting(race, isRun ? 1 : kEarlySales).Tickets(Bets().front());
  std::string records;
  for (size_t i = 0; i < race.runners.size(); ++i) {
    const Runner& runner = race.runners[i];
    RecordBytes record = Begin(kRunnerRecord, KindOf(race, stage), made);
    SetRaceKey(record, race);
    const HorseId id = runner.horse->id;
    SetHorse(record, id, YearOf(race.meeting.day));
    // Blinkers follow from the horse's number alone: horse 16 or 26 wears them in every race.
    record.SetNumber("HinsyuCD", 1).SetNumber("KeiroCD", id.Coat()).SetNumber("Blinker", id.number % 10 == 6);
    record.SetNumber("Barei", runner.horse->AgeOn(race.meeting.day));
    const House owner = OwnerOf(id.Owner());
    record.Set("BanusiCode", owner.code).Set("BanusiName", owner.name.text).Set("Fukusyoku", owner.colours);
    SetJockey(record, race, runner, isRun);
    if (stage >= Stage::kCard) {
      record.SetNumber("Wakuban", runner.bracket).SetNumber("Umaban", runner.number);
      if (!race.meeting.IsAway()) SetForecast(record, race, runner, isRun);
    }
    if (isRun || stage == Stage::kCard) SetCode(record, "IJyoCD", runner.fate);
    if (hasOdds) record.SetNumber("Odds", odds[i].odds).SetNumber("Ninki", odds[i].rank);
    // Horses that did not start get no weight, style or result. One that started but did not
    // finish has no place, so it skips the place fields but still gets its corners.
    if (isRun && runner.Starts()) {
      if (stage != Stage::kAbroad) SetWeight(record.SetNumber("KyakusituKubun", runner.style), runner);
      if (runner.place != 0) SetPlace(record, race, runner);
      if (HasStory(stage))
        record.SetNumbers("Jyuni1c", story.runners[i].corners)
            .SetNumber("HaronTimeL3", story.runners[i].last3);
    }
    records += record.Bytes();
  }
  return records;
}
