/*
 * Works out the main race of a meeting from the calendar, together with prizes, a standard time
 * and a name. MainRaceOf first looks for a fixed race in the table, and otherwise draws the terms
 * with dice seeded from the race's special number, so that the same number brings the same draws.
 * That number links the parts: SpecialNumber makes it, Terms carries it, and TitleOf turns it back
 * into a table row or a place name. No state is kept between calls.
 */
#include "RaceProgram.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "Dice.h"
#include "Names.h"
#include "core/text/FieldText.h"

namespace {

struct TopRace {
  int week;
  int course;
  Surface surface;
  int distance;
  // Equal ages confine the race to one age group; an oldest age of 99 means that there is no upper
  // limit.
  int youngest;
  int oldest;
  bool fillies;
  std::string_view name;
  std::string_view latin;
};

/// The races of the highest grade, all on Sundays. Their special numbers are their places here, from 1 on.
constexpr TopRace kTopRaces[] = {
    {7, 5, Surface::Dirt, 1600, 4, 99, false, "武蔵野冬王冠", "Musashino Winter Crown"},
    {11, 9, Surface::Turf, 2000, 4, 99, false, "難波大賞典", "Naniwa Daishoten"},
    {12, 9, Surface::Turf, 1200, 4, 99, false, "白鷺スプリントカップ", "Shirasagi Sprint Cup"},
    {13, 9, Surface::Turf, 1600, 3, 3, true, "花王女賞", "Hana Ojo Sho"},
    {14, 6, Surface::Turf, 2000, 3, 3, false, "若駿記念", "Wakashun Kinen"},
    {16, 8, Surface::Turf, 3200, 4, 99, false, "都大路王冠賞", "Miyako Oji Crown"},
    {17, 5, Surface::Turf, 1600, 3, 3, false, "武蔵野マイルカップ", "Musashino Mile Cup"},
    {18, 5, Surface::Turf, 1600, 4, 99, true, "千代姫ステークス", "Chiyohime Stakes"},
    {19, 5, Surface::Turf, 2400, 3, 3, true, "東都女王賞", "Toto Queen Sho"},
    {20, 5, Surface::Turf, 2400, 3, 3, false, "東都大競走", "Toto Grand Race"},
    {21, 5, Surface::Turf, 1600, 3, 99, false, "新緑マイルステークス", "Shinryoku Mile Stakes"},
    {23, 9, Surface::Turf, 2200, 3, 99, false, "摂津杯", "Settsu Hai"},
    {39, 5, Surface::Turf, 1400, 3, 99, false, "秋風スプリント", "Akikaze Sprint"},
    {41, 8, Surface::Turf, 2000, 3, 3, true, "紅葉女王賞", "Koyo Queen Sho"},
    {42, 8, Surface::Turf, 3000, 3, 3, false, "洛陽大賞", "Rakuyo Taisho"},
    {43, 5, Surface::Turf, 2000, 3, 99, false, "東都秋王冠賞", "Toto Autumn Crown"},
    {44, 8, Surface::Turf, 2200, 3, 99, true, "古都女王杯", "Koto Queen Cup"},
    {45, 8, Surface::Turf, 1600, 3, 99, false, "錦秋マイル", "Kinshu Mile"},
    {46, 5, Surface::Turf, 2400, 3, 99, false, "東都国際カップ", "Toto International Cup"},
    {47, 8, Surface::Dirt, 1800, 3, 99, false, "霜月ダート王冠", "Shimotsuki Dirt Crown"},
    {48, 9, Surface::Turf, 1600, 2, 2, true, "雛菊フューチュリティ", "Hinagiku Futurity"},
    {49, 9, Surface::Turf, 1600, 2, 2, false, "朝霧フューチュリティ", "Asagiri Futurity"},
    {50, 6, Surface::Turf, 2500, 3, 99, false, "中山大暮賞", "Nakayama Grand Finale"},
    {51, 6, Surface::Turf, 2000, 2, 2, false, "望月フューチュリティ", "Mochizuki Futurity"}};
// The other special numbers start right after this count, now 24. A row more or less therefore
// shifts them all, and with them the names and the draws of those races; a row put in the middle
// also renumbers the top races behind it.
constexpr int kTopRaceCount = std::size(kTopRaces);

}  // namespace

// The class sets the winner's prize, and a grade with a case below replaces it. Second place in an
// open race without a grade gets 230000 / 100 * 40 = 92000. Dividing first loses nothing while the
// winners' sums are multiples of 100. Places outside 1 to 5 get 0.
int Terms::Prize(int place) const {
  constexpr int kWinners[] = {70000, 51000, 76000, 105000, 182000, 230000};
  constexpr int kShares[] = {100, 40, 25, 15, 10};
  int winner = kWinners[static_cast<size_t>(raceClass)];
  if (grade == 'A') winner = youngest == 2 ? 700000 : 1300000;
  if (grade == 'B' || grade == 'F') winner = 580000;
  if (grade == 'C' || grade == 'H') winner = 390000;
  return place >= 1 && place <= 5 ? winner / 100 * kShares[place - 1] : 0;
}

// The speeds are seconds for 1000 metres. The exponent above 1 makes longer races slower per
// metre: 2000 metres on turf take about 119.8 seconds, not 114.8.
double Terms::Par() const {
  const double speed = IsJump() ? 65 : surface == Surface::Turf ? 57.4 : 59.6;
  return speed * std::pow(distance / 1000.0, 1.062);
}

RaceTitle TitleOf(const Terms& terms, int year) {
  if (terms.special == 0) return {};
  RaceTitle title;
  if (terms.grade == 'A') {
    const TopRace& top = kTopRaces[terms.special - 1];
    title = {std::string(top.name), std::string(top.latin), {}, 0};
  } else {
    constexpr std::string_view kEndings[][2] = {
        {"ステークス", " Stakes"}, {"賞", " Sho"}, {"カップ", " Cup"}, {"特別", " Tokubetsu"}};
    // Graded races choose among the first three endings, so the fourth is left to races without a
    // grade.
    const auto& [text, latin] = kEndings[terms.IsGraded() ? terms.special % 3 : terms.special % 4];
    const Name place = PlaceName(terms.special);
    title = {place.text + std::string(text), place.latin + std::string(latin), {}, 0};
  }
  title.shortText = ReplaceAll(ReplaceAll(title.text, "ステークス", "Ｓ"), "カップ", "Ｃ");
  if (terms.IsGraded()) title.running = year - 1940 - terms.special % 50;
  return title;
}

// Each meeting takes three numbers in a row, for races 9 to 11, and each day leaves room for ranks
// 0 to 2; values beyond these would run into a neighbour's numbers. Saturday adds 0 to the day and
// Sunday 1. Race 11 of rank 1 on the Sunday of week 10 gives day 21 and 25 + 64 * 3 + 2 = 219.
int SpecialNumber(const Meeting& meeting, int raceNumber) {
  const int day = RacingWeek(meeting.day) * 2 + WeekdayOf(meeting.day) % 2;
  return kTopRaceCount + 1 + (day * 3 + meeting.rank) * 3 + raceNumber - 9;
}

Terms MainRaceOf(const Meeting& meeting) {
  const int week = RacingWeek(meeting.day);
  const bool sunday = WeekdayOf(meeting.day) == 7;
  if (meeting.IsAbroad()) return {.grade = 'B', .special = 2000 + week, .distance = 2000};
  if (meeting.IsAway())
    return {.surface = Surface::Dirt,
            .raceClass = RaceClass::TwoWins,
            .grade = 'E',
            .special = 2000 + week,
            .distance = 1600};
  Terms terms;
  const auto* top = std::find_if(std::begin(kTopRaces), std::end(kTopRaces), [&](const TopRace& race) {
    return sunday && race.week == week && race.course == meeting.course;
  });
  if (top != std::end(kTopRaces)) {
    terms.grade = 'A';
    terms.special = static_cast<int>(top - kTopRaces) + 1;
    terms.surface = top->surface;
    // In 2024 this holds for week 19, for instance, whose 2400 metres become 2200.
    terms.shortened = (YearOf(meeting.day) + week) % 9 == 0;
    terms.distance = top->distance - (terms.shortened ? 200 : 0);
    terms.youngest = top->youngest;
    terms.oldest = top->oldest;
    terms.fillies = top->fillies;
    return terms;
  }

  terms.special = SpecialNumber(meeting, kMainRace);
  // The same every year: drawn from the race's number alone.
  Dice dice(static_cast<uint64_t>(terms.special));
  const bool spring = week < 22;
  terms.youngest = spring ? 4 : 3;
  if (WeekdayOf(meeting.day) == 6 && meeting.rank == 1 && week % 5 == 0) {
    terms.surface = Surface::Jumps;
    terms.grade = week % 25 == 0 ? 'F' : 'H';
  } else {
    terms.surface = dice.Chance(0.25) ? Surface::Dirt : Surface::Turf;
    // A grade 'B' is settled without a draw, so the later draws come one step earlier in that
    // case. A new draw anywhere in this sequence would change what follows for existing numbers.
    terms.grade = sunday && week % 3 == meeting.rank ? 'B' : dice.Chance(sunday ? 0.6 : 0.2) ? 'C' : 'E';
    // One age alone: three-year-olds before week 22, two-year-olds after week 35, and no such race
    // in between.
    if (dice.Chance(0.3) && (spring || week > 35)) terms.youngest = terms.oldest = spring ? 3 : 2;
    terms.fillies = dice.Chance(0.12);
    if (terms.grade == 'E' && terms.oldest == 99) terms.raceClass = RaceClass::ThreeWins;
  }
  // The distances on offer depend on the surface, which must be settled by now.
  terms.distance = dice.OneOf(DistancesOf(meeting.course, terms.surface));
  return terms;
}
