#include "Racing.h"

#include <algorithm>

#include "Dice.h"
#include "People.h"

namespace {

/// Racing starts some years before anybody looks, so that horses of all ages and their results are there.
const Day kFirstMonday = DayOf(1995, 1, 2);

template <typename Person, size_t N>
void Succeed(std::array<Person, N>& people, std::vector<Person>& former, uint64_t seed, int year,
             Career (*careerOf)(uint64_t, int, int)) {
  former.clear();
  for (size_t place = 0; place < N; ++place) {
    Person& person = people[place];
    const Career career = careerOf(seed, static_cast<int>(place), year);
    if (career == person.career) {
      person.results.BeginYear();
      continue;
    }
    if (person.career.firstYear != 0) former.push_back(person);
    person = {};
    person.career = career;
  }
}

}  // namespace

void PersonFile::Add(const Race& race, const Runner& runner) {
  const Day day = race.meeting.day;
  results.Add({&race.terms, race.Going(), runner.place, runner.style, runner.prize, runner.added}, day);

  const Milestone milestone = {race.Mark(),           race.terms,   race.Starters(),
                               runner.horse->foal.id, runner.place, runner.fate};
  const size_t kind = race.terms.IsJump();
  // Whoever began before this world did keeps these empty.
  const bool known = DayOf(career.firstYear, 1, 1) >= kFirstMonday;
  if (known && firstRides[kind].mark.race == 0) firstRides[kind] = milestone;
  if (runner.place != 1) return;
  if (known && firstWins[kind].mark.race == 0) firstWins[kind] = milestone;
  if (!race.terms.IsGraded()) return;
  std::rotate(gradedWins.begin(), gradedWins.end() - 1, gradedWins.end());
  gradedWins[0] = milestone;
}

Racing::Racing(uint64_t seed) : mSeed(seed), mStables(seed), mOwners(kOwners), mBreeders(kBreeders) {
  mWeek.monday = kFirstMonday - days(7);
  while (mWeek.monday + days(7) < Begin()) Advance();
}

const RaceWeek& Racing::Advance() {
  for (const Race& race : mWeek.races) Conclude(race);
  mWeek.races.clear();
  mVisitors.clear();
  const Day monday = mWeek.monday += days(7);
  // The week that holds New Year's Day belongs to the old year: nobody races then.
  if (YearOf(monday) != YearOf(monday - days(7)) || monday == kFirstMonday) BeginYear(YearOf(monday));
  mStables.Begin(monday);

  const Day saturday = monday + days(5);
  if (mMeetings.empty() || YearOf(mMeetings.front().day) != YearOf(saturday))
    mMeetings = MeetingsOf(YearOf(saturday));
  std::vector<Meeting> meetings;
  std::copy_if(mMeetings.begin(), mMeetings.end(), std::back_inserter(meetings), [&](const Meeting& meeting) {
    return meeting.day >= saturday && meeting.day <= saturday + days(1);
  });
  mWeek.races =
      RaceOffice(mSeed, mRiders).Draw(meetings, mStables.Ready(saturday, meetings.size() * kRaces * 14));
  RunAll(mWeek.races);
  return mWeek;
}

std::vector<Race> Racing::ExtraRaces(Day day) {
  std::vector<Race> races = RaceOffice(mSeed, mRiders).Draw(ExtraMeetings(day), mStables.Rested(day));
  RunAll(races);
  return races;
}

void Racing::RunAll(std::vector<Race>& races) {
  const RaceRun run(mSeed, mRiders);
  for (Race& race : races) {
    InviteVisitor(race);
    run.Run(race);
    const Runner* winner = race.Winner();
    const int track = static_cast<int>(race.terms.track - Tracks().data());
    const auto best = mCourseRecords.find({track, race.terms.oldest == 2});
    race.record = winner != nullptr && best != mCourseRecords.end() && winner->time < best->second.time - 0.1;
  }
}

void Racing::InviteVisitor(Race& race) {
  const bool invited = WeekdayOf(race.meeting.day) == 7 && Number(race.meeting.day) / 7 % 4 == 0;
  if (!invited || race.number != kMainRace || race.meeting.rank != 0 || race.runners.empty()) return;
  auto visitor = std::make_unique<Racehorse>();
  visitor->visitorAge = std::min(race.terms.oldest, 5);
  visitor->foal.ability = 2.2;
  visitor->foal.weight = visitor->weight = 490;
  visitor->foal.bestDistance = race.terms.track->distance;
  visitor->foal.style = 2;
  visitor->foal.filly = race.terms.fillies;
  visitor->foal.id.number = Number(race.meeting.day);
  visitor->form = 0.8;

  Runner& runner = race.runners[race.Key() % race.runners.size()];
  runner.horse->entered = false;
  runner.horse = visitor.get();
  runner.carried = WeightToCarry(race.terms, *visitor, race.meeting.day);
  runner.jockey = kJockeys - 1;
  mVisitors.push_back(std::move(visitor));
}

void Racing::BeginYear(int year) {
  Succeed(mJockeys, mFormerJockeys, mSeed, year, JockeyCareer);
  Succeed(mTrainers, mFormerTrainers, mSeed, year, TrainerCareer);
  for (size_t place = 0; place < mRiders.size(); ++place) {
    const Career& career = mJockeys[place].career;
    mRiders[place].skill = Dice(mSeed, 'k', career.place, career.generation).Bell();
    mRiders[place].wins = mJockeys[place].results.total.Wins();
    mRiders[place].apprentice = year < career.firstYear + 5 && career.place < kJockeys - kVisitors;
  }
  for (auto* houses : {&mOwners, &mBreeders}) {
    for (auto& house : *houses) house.BeginYear();
  }
}

void Racing::Conclude(const Race& race) {
  if (race.cancelled) return;
  for (const Runner& runner : race.runners) {
    const Racehorse& horse = *runner.horse;
    if (runner.Starts()) {
      const auto jockey = static_cast<size_t>(runner.jockey);
      mJockeys[jockey].Add(race, runner);
      mRiders[jockey].wins = mJockeys[jockey].results.total.Wins();
      if (!horse.IsVisitor()) {
        const Start start = {&race.terms,  race.Going(), runner.place,
                             runner.style, runner.prize, runner.added};
        mTrainers[static_cast<size_t>(horse.foal.stable)].Add(race, runner);
        mOwners[static_cast<size_t>(horse.foal.owner)].Add(start, race.meeting.day);
        mBreeders[static_cast<size_t>(horse.foal.breeder)].Add(start, race.meeting.day);
      }
    }
    if (!horse.IsVisitor()) mStables.Return(race, runner);
  }
  TakeTime(race);
}

void Racing::TakeTime(const Race& race) {
  const Runner* winner = race.Winner();
  if (winner == nullptr || winner->horse->IsVisitor()) return;
  const Racehorse& horse = *winner->horse;
  const auto take = [&](BestTime& best) {
    if (best.time != 0 && winner->time > best.time - 0.1) return;
    best.time = winner->time;
    best.race = race;
    best.race.runners.clear();
    best.horse = horse.foal.id;
    best.jockey = mJockeys[static_cast<size_t>(winner->jockey)].career;
    best.trainer = mTrainers[static_cast<size_t>(horse.foal.stable)].career;
    best.carried = winner->carried;
    best.sex = horse.foal.filly ? 2 : 1;
  };
  const int track = static_cast<int>(race.terms.track - Tracks().data());
  take(mCourseRecords[{track, race.terms.oldest == 2}]);
  if (race.terms.IsTopGrade()) take(mTopRaceRecords[race.terms.special]);
}
