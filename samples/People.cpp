#include "People.h"

#include <array>
#include <iterator>

#include "Dice.h"
#include "core/text/FieldText.h"

namespace {

/// Careers at a place follow each other without a gap; all of them last equally long.
Career CareerAt(int place, int year, int length, int phase) {
  const int generation = (year - 1900 + phase) / length;
  const int firstYear = 1900 + generation * length - phase;
  return {place, generation, firstYear, firstYear + length - 1};
}

std::string Code(int width, int number) {
  const std::string digits = std::to_string(number);
  return std::string(static_cast<size_t>(width) - digits.size(), '0') + digits;
}

Day SomeDay(Dice& dice, int year) {
  return DayOf(year, 1, 1) + days(dice.Below(365));
}

constexpr std::string_view kColours[] = {"赤", "青", "黄",   "緑", "紫",  "白",
                                         "黒", "桃", "水色", "茶", "海老"};
constexpr std::string_view kPatterns[] = {"一本輪", "二本輪", "山形一本輪", "玉霰",
                                          "元禄",   "襷",     "縦縞",       "格子縞"};
constexpr std::string_view kCountries[] = {"愛国", "英国", "仏国", "豪州", "独国"};
constexpr std::string_view kStudPlaces[] = {"浦河町", "新冠町", "日高町", "新ひだか町", "千歳市",
                                            "安平町", "平取町", "様似町", "白老町",     "七戸町"};

std::string Colours(Dice& dice) {
  const auto colour = [&] { return std::string(kColours[dice.Below(std::size(kColours))]); };
  std::string text = colour();
  if (dice.Chance(0.8)) text += "，" + colour() + std::string(kPatterns[dice.Below(std::size(kPatterns))]);
  text += "，" + colour() + "袖";
  if (dice.Chance(0.4)) text += colour() + std::string(kPatterns[dice.Below(2)]);
  return text;
}

}  // namespace

Career JockeyCareer(uint64_t seed, int place, int year) {
  Dice dice(seed, 'J', place);
  const int length = place >= kJockeys - kVisitors ? dice.Between(2, 4) : dice.Between(9, 30);
  return CareerAt(place, year, length, dice.Below(length));
}

Career TrainerCareer(uint64_t seed, int place, int year) {
  Dice dice(seed, 'T', place);
  const int length = dice.Between(14, 32);
  return CareerAt(place, year, length, dice.Below(length));
}

Person Jockey(uint64_t seed, const Career& career) {
  Dice dice(seed, 'j', career.place, career.generation);
  Person person;
  person.career = career;
  person.visitor = career.place >= kJockeys - kVisitors;
  person.code = Code(5, (person.visitor ? 5000 : 0) + career.generation * kJockeys + career.place + 1);
  person.woman = !person.visitor && career.firstYear > 1995 && dice.Chance(0.07);
  person.west = IsWest(career.place);
  person.jumps = Jumps(career.place);
  const auto number = static_cast<uint64_t>(career.generation * kJockeys + career.place);
  person.name = person.visitor ? VisitorName(number) : PersonName(seed, number, person.woman);
  if (person.visitor) person.home = kCountries[dice.Below(std::size(kCountries))];
  person.licensed = DayOf(career.firstYear, 3, 1);
  person.born = SomeDay(dice, career.firstYear - (person.visitor ? 27 : 19));
  return person;
}

Person Trainer(uint64_t seed, const Career& career) {
  Dice dice(seed, 't', career.place, career.generation);
  Person person;
  person.career = career;
  person.code = Code(5, career.generation * kTrainers + career.place + 1);
  person.west = IsWest(career.place);
  person.name =
      PersonName(seed + 1, static_cast<uint64_t>(career.generation * kTrainers + career.place), false);
  person.licensed = DayOf(career.firstYear, 1, 1);
  person.born = SomeDay(dice, career.firstYear - dice.Between(34, 44));
  return person;
}

House Owner(uint64_t seed, int number) {
  Dice dice(seed, 'O', number);
  House owner;
  owner.code = Code(6, 1000 + number * 7);
  if (dice.Chance(0.6)) {
    const Name name = PersonName(seed + 2, static_cast<uint64_t>(number), dice.Chance(0.2));
    owner.name = owner.fullName = name.text;
    owner.kana = name.kana;
    owner.latin = name.latin;
  } else {
    constexpr std::array<std::array<std::string_view, 3>, 4> kKinds = {
        {{"レーシング", "ﾚｰｼﾝｸﾞ", " Racing"},
         {"ホースクラブ", "ﾎｰｽｸﾗﾌﾞ", " Horse Club"},
         {"商事", "ｼｮｳｼﾞ", " Shoji"},
         {"サラブレッド", "ｻﾗﾌﾞﾚｯﾄﾞ", " Thoroughbred"}}};
    const Name name = HorseName(seed + 1, number);
    const auto& kind = kKinds[static_cast<size_t>(dice.Below(4))];
    owner.name = name.text + std::string(kind[0]);
    owner.fullName = (dice.Chance(0.7) ? "株式会社　" : "有限会社　") + owner.name;
    owner.kana = ToHalfWidthKana(name.text) + std::string(kind[1]);
    owner.latin = name.latin + std::string(kind[2]) + " Co.,Ltd.";
  }
  owner.colours = Colours(dice);
  return owner;
}

House Breeder(uint64_t seed, int number) {
  Dice dice(seed, 'B', number);
  House breeder;
  breeder.code = Code(6, 300000 + number * 11);
  // Few farms are called after a family, or they would all have the same names.
  if (number % 12 == 0) {
    const Name name = PersonName(seed + 3, static_cast<uint64_t>(number), false);
    breeder.name = name.text.substr(0, name.text.find("　")) + "牧場";
    breeder.kana = name.kana.substr(0, name.kana.find(' ')) + "ﾎﾞｸｼﾞｮｳ";
    breeder.latin = name.latin.substr(name.latin.find(' ') + 1) + " Bokujo";
  } else {
    const Name name = PlaceName(number);
    const bool farm = dice.Chance(0.5);
    breeder.name = name.text + (farm ? "ファーム" : "牧場");
    breeder.kana = name.kana + (farm ? "ﾌｧｰﾑ" : "ﾎﾞｸｼﾞｮｳ");
    breeder.latin = name.latin + (farm ? " Farm" : " Bokujo");
  }
  breeder.fullName = dice.Chance(0.5) ? "有限会社　" + breeder.name : breeder.name;
  breeder.place = kStudPlaces[dice.Below(std::size(kStudPlaces))];
  return breeder;
}

std::string ShortName(const Person& person) {
  std::string name = ReplaceAll(person.name.text, "　", "");
  // Four characters, three bytes each; of a visitor's name the family name alone.
  if (person.visitor) name = name.substr(6);
  return name.substr(0, 12);
}
