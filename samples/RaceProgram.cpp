#include "RaceProgram.h"

#include <algorithm>
#include <array>

#include "Dice.h"
#include "Names.h"
#include "core/text/FieldText.h"

namespace {

struct TopRace {
  int week;
  int course;  ///< where it is run
  Surface surface;
  int distance;
  int youngest;
  int oldest;
  bool fillies;
  std::string_view name;
  std::string_view latin;
  std::string_view shortName;
  int firstYear;
};

/// The races of the highest grade, all on Sundays.
constexpr TopRace kTopRaces[] = {
    {7, 5, Surface::Dirt, 1600, 4, 99, false, "武蔵野冬王冠", "Musashino Winter Crown", "冬王冠", 1984},
    {11, 9, Surface::Turf, 2000, 4, 99, false, "難波大賞典", "Naniwa Daishoten", "難波大", 1957},
    {12, 9, Surface::Turf, 1200, 4, 99, false, "白鷺スプリントカップ", "Shirasagi Sprint Cup", "白鷺Ｃ",
     1971},
    {13, 9, Surface::Turf, 1600, 3, 3, true, "花王女賞", "Hana Ojo Sho", "花王女", 1939},
    {14, 6, Surface::Turf, 2000, 3, 3, false, "若駿記念", "Wakashun Kinen", "若駿記", 1939},
    {16, 8, Surface::Turf, 3200, 4, 99, false, "都大路王冠賞", "Miyako Oji Crown", "都大路", 1937},
    {17, 5, Surface::Turf, 1600, 3, 3, false, "武蔵野マイルカップ", "Musashino Mile Cup", "武蔵Ｍ", 1996},
    {18, 5, Surface::Turf, 1600, 4, 99, true, "千代姫ステークス", "Chiyohime Stakes", "千代姫", 1986},
    {19, 5, Surface::Turf, 2400, 3, 3, true, "東都女王賞", "Toto Queen Sho", "東女王", 1938},
    {20, 5, Surface::Turf, 2400, 3, 3, false, "東都大競走", "Toto Grand Race", "東都大", 1932},
    {21, 5, Surface::Turf, 1600, 3, 99, false, "新緑マイルステークス", "Shinryoku Mile Stakes", "新緑Ｍ",
     1951},
    {23, 9, Surface::Turf, 2200, 3, 99, false, "摂津杯", "Settsu Hai", "摂津杯", 1960},
    {39, 5, Surface::Turf, 1400, 3, 99, false, "秋風スプリント", "Akikaze Sprint", "秋風Ｓ", 1967},
    {41, 8, Surface::Turf, 2000, 3, 3, true, "紅葉女王賞", "Koyo Queen Sho", "紅葉女", 1996},
    {42, 8, Surface::Turf, 3000, 3, 3, false, "洛陽大賞", "Rakuyo Taisho", "洛陽大", 1938},
    {43, 5, Surface::Turf, 2000, 3, 99, false, "東都秋王冠賞", "Toto Autumn Crown", "秋王冠", 1937},
    {44, 8, Surface::Turf, 2200, 3, 99, true, "古都女王杯", "Koto Queen Cup", "古都女", 1976},
    {45, 8, Surface::Turf, 1600, 3, 99, false, "錦秋マイル", "Kinshu Mile", "錦秋Ｍ", 1984},
    {46, 5, Surface::Turf, 2400, 3, 99, false, "東都国際カップ", "Toto International Cup", "東国際", 1981},
    {47, 8, Surface::Dirt, 1800, 3, 99, false, "霜月ダート王冠", "Shimotsuki Dirt Crown", "霜月王", 1990},
    {48, 9, Surface::Turf, 1600, 2, 2, true, "雛菊フューチュリティ", "Hinagiku Futurity", "雛菊Ｆ", 1949},
    {49, 9, Surface::Turf, 1600, 2, 2, false, "朝霧フューチュリティ", "Asagiri Futurity", "朝霧Ｆ", 1949},
    {50, 6, Surface::Turf, 2500, 3, 99, false, "中山大暮賞", "Nakayama Grand Finale", "大暮賞", 1956},
    {51, 6, Surface::Turf, 2000, 2, 2, false, "望月フューチュリティ", "Mochizuki Futurity", "望月Ｆ", 1984}};

bool IsSunday(Day day) {
  return WeekdayOf(day) == 7;
}

const TopRace* TopRaceOn(const Meeting& meeting) {
  if (!IsSunday(meeting.day)) return nullptr;
  const int week = RacingWeek(meeting.day);
  const auto* race = std::find_if(std::begin(kTopRaces), std::end(kTopRaces), [&](const TopRace& top) {
    return top.week == week && top.course == meeting.course;
  });
  return race == std::end(kTopRaces) ? nullptr : race;
}

char GradeOf(int week, const Meeting& meeting) {
  if (IsSunday(meeting.day)) {
    if (meeting.rank == 2) return week % 3 == 0 ? 'C' : 'E';
    return week % 3 == meeting.rank ? 'B' : 'C';
  }
  return meeting.rank == week % 2 && week % 3 != 0 ? 'C' : 'E';
}

}  // namespace

std::string Terms::AgeCode() const {
  if (IsJump()) return youngest == 4 ? "19" : "18";
  return youngest == 2 ? "11" : youngest == 4 ? "14" : oldest == 3 ? "12" : "13";
}

std::string Terms::ClassCode() const {
  constexpr std::string_view kCodes[] = {"701", "703", "005", "010", "016", "999"};
  return std::string(kCodes[static_cast<size_t>(raceClass)]);
}

int Terms::Prize(int place) const {
  constexpr int kWinners[] = {70000, 51000, 76000, 105000, 182000, 230000};
  constexpr int kShares[] = {100, 40, 25, 15, 10};
  int first = kWinners[static_cast<size_t>(raceClass)];
  if (IsJump()) first = raceClass == RaceClass::Maiden ? 78000 : 140000;
  if (grade == 'A') first = youngest == 2 ? 700000 : 1300000;
  if (grade == 'B') first = 580000;
  if (grade == 'C') first = 390000;
  if (grade == 'F') first = 660000;
  if (grade == 'G' || grade == 'H') first = 350000;
  return place >= 1 && place <= 5 ? first / 100 * kShares[place - 1] : 0;
}

int Terms::Earned() const {
  constexpr int kEarned[] = {40000, 40000, 50000, 60000, 90000, 120000};
  return IsGraded() ? Prize(1) / 2 : kEarned[static_cast<size_t>(raceClass)];
}

int SpecialNumber(const Meeting& meeting, int raceNumber) {
  return ((RacingWeek(meeting.day) * 2 + IsSunday(meeting.day)) * 3 + meeting.rank) * 3 + raceNumber - 8;
}

RaceTitle TitleOf(const Terms& terms, int year) {
  RaceTitle title;
  if (terms.special == 0) return title;
  if (terms.grade == 'A') {
    const int week = (terms.special - 1) / 18;
    for (const TopRace& top : kTopRaces) {
      if (top.week != week || top.course != terms.track->course) continue;
      const std::string name(top.name);
      const std::string shortName(top.shortName);
      return {name,      std::string(top.latin),  name, Characters(name, 1, 6) == name ? name : shortName,
              shortName, year - top.firstYear + 1};
    }
  }
  struct Ending {
    std::string_view text, latin, letter;
  };
  constexpr Ending kPlain = {"特別", " Tokubetsu", "特"};
  constexpr Ending kNamed[] = {
      {"ステークス", " Stakes", "Ｓ"}, {"賞", " Sho", "賞"}, {"カップ", " Cup", "Ｃ"}};
  constexpr Ending kGraded[] = {
      {"記念", " Kinen", "記"}, {"ステークス", " Stakes", "Ｓ"}, {"杯", " Hai", "杯"}};
  constexpr Ending kJump = {"ジャンプステークス", " Jump Stakes", "Ｊ"};
  const Name place = PlaceName(terms.special);
  const Ending& ending = terms.IsJump()                           ? kJump
                         : terms.IsGraded()                       ? kGraded[terms.special % 3]
                         : terms.raceClass < RaceClass::ThreeWins ? kPlain
                                                                  : kNamed[terms.special % 3];
  title.text = place.text + std::string(ending.text);
  title.latin = place.latin + std::string(ending.latin);
  title.ten = title.text;
  title.six = title.three = place.text + std::string(ending.letter);
  if (ending.letter == "特" || ending.letter == "記") title.six = title.text;
  title.running = terms.IsGraded() ? year - 1950 - terms.special % 45 : 0;
  return title;
}

Terms MainRace(const Meeting& meeting) {
  const int week = RacingWeek(meeting.day);
  const int month = MonthOf(meeting.day);
  Terms terms;
  terms.special = SpecialNumber(meeting, kMainRace);
  terms.raceClass = RaceClass::Open;
  if (const TopRace* top = TopRaceOn(meeting)) {
    terms.grade = 'A';
    terms.youngest = top->youngest;
    terms.oldest = top->oldest;
    terms.fillies = top->fillies;
    terms.track = TracksFor(meeting.course, top->surface, top->distance, top->distance).front();
    return terms;
  }
  // The same every year: drawn from the race's number alone.
  Dice dice(static_cast<uint64_t>(terms.special), meeting.course);
  terms.grade = GradeOf(week, meeting);
  const bool young = dice.Chance(0.35);
  terms.youngest = month <= 5 ? (young ? 3 : 4) : young && month >= 9 ? 2 : 3;
  if (terms.youngest == 2 || (month <= 5 && young)) terms.oldest = terms.youngest;
  terms.fillies = dice.Chance(0.12);
  const auto tracks = TracksFor(meeting.course, dice.Chance(0.22) ? Surface::Dirt : Surface::Turf,
                                terms.youngest == 2 ? 1200 : 1000, terms.youngest == 2 ? 2000 : 2600);
  terms.track = tracks[static_cast<size_t>(dice.Below(static_cast<int>(tracks.size())))];
  const bool handicap = terms.oldest > 3 && dice.Chance(0.3);
  terms.weightRule = handicap ? '1' : terms.oldest <= 3 ? '3' : '2';
  if (terms.grade == 'E' && terms.oldest > 3 && dice.Chance(0.65)) terms.raceClass = RaceClass::ThreeWins;
  return terms;
}

std::optional<Terms> GradedJumpRace(const Meeting& meeting) {
  struct Jump {
    int week, course;
    char grade;
  };
  constexpr Jump kJumps[] = {{9, 9, 'H'},  {15, 6, 'F'}, {20, 5, 'H'}, {25, 7, 'H'}, {30, 4, 'H'},
                             {36, 8, 'H'}, {41, 5, 'H'}, {45, 8, 'G'}, {51, 6, 'F'}, {11, 9, 'G'}};
  const int week = RacingWeek(meeting.day);
  for (const Jump& jump : kJumps) {
    if (IsSunday(meeting.day) || jump.week != week || jump.course != meeting.course) continue;
    Terms terms;
    terms.raceClass = RaceClass::Open;
    terms.grade = jump.grade;
    terms.youngest = MonthOf(meeting.day) <= 5 ? 4 : 3;
    terms.special = 1000 + week;
    terms.track = TracksFor(meeting.course, Surface::Jumps, jump.grade == 'F' ? 4000 : 3000, 9999).back();
    return terms;
  }
  return std::nullopt;
}

std::vector<RaceClass> ClassesOf(int raceNumber, Day day) {
  using enum RaceClass;
  const int month = MonthOf(day);
  const bool newcomers = month >= 6 || month <= 3;
  switch (raceNumber) {
    case 1:
    case 2:
    case 3:
      return {Maiden, OneWin};
    case 4:
      return {Maiden, OneWin};
    case 5:
      return newcomers ? std::vector{Newcomers, Maiden} : std::vector{Maiden, OneWin};
    case 6:
      return newcomers ? std::vector{Newcomers, Maiden, OneWin} : std::vector{Maiden, OneWin};
    case 10:
      return {ThreeWins, TwoWins, OneWin};
    case 9:
    case 12:
      return {TwoWins, OneWin};
    default:
      return {OneWin, Maiden};
  }
}
