/*
 * Derives people, owners and breeders from nothing but their numbers. No state is kept here, so
 * other code can hold a plain number, as runners do with their jockeys, and ask for the details
 * when it writes a record. The Profession passed in fixes the years of a career.
 */
#include "People.h"

#include <algorithm>
#include <iterator>

#include "core/text/FieldText.h"

Person PersonOf(const Profession& profession, int number) {
  Person person;
  // The code has room for numbers up to 89998; beyond that the cut to five digits would make codes
  // repeat.
  person.code = std::to_string(10001 + number).substr(0, 5);
  person.woman = number % 15 == 8;
  person.west = number % 2 == 1;
  person.name = PersonName(profession.firstName + number, person.woman);
  person.shortName = Characters(ReplaceAll(person.name.text, "　", ""), 1, 4);
  if (number % 40 == 17) {
    person.name = ForeignName(profession.firstName + number);
    person.shortName = person.name.kana;
    person.homeland = "フランス";
  }
  // Jockey 13, for example, begins in 1973 + 13 / 6 = 1975, is born in 1956 and retires at the end
  // of 1999, the 25th year.
  const int year = profession.FirstYear(number);
  person.born = DayOf(year - profession.firstAge, 1, 1) + days(number * 83 % 365);
  person.licensed = DayOf(year, 3, 1);
  person.retires = DayOf(year + Profession::kCareer - 1, 12, 31);
  return person;
}

int Allowance(int jockey, int year) {
  // Three kilograms in the first year, then two, one and none.
  return std::max(0, 3 - (year - kJockeys.FirstYear(jockey)));
}

House OwnerOf(int number) {
  constexpr const char* kColours[] = {"赤", "青", "黄", "緑", "紫", "白", "黒", "桃", "水色", "茶"};
  constexpr const char* kPatterns[] = {"", "一本輪", "山形一本輪", "玉霰", "元禄", "襷", "縦縞", "格子縞"};
  static const Name kInLetters[] = {
      {"ＡＢＣ商事", "エービーシーショウジ", "ABC Shoji Co.,Ltd."},
      {"Ｋ＆Ｍホールディングス", "ケイアンドエムホールディングス", "K&M Holdings"},
      {"Ｐ．オニール", "オニール", "Patrick O'Neil"}};
  House owner;
  owner.code = "000000";
  if (number == kNobody) return owner;
  owner.code = std::to_string(100000 + number * 7);
  owner.name = PersonName(900 + number, number % 6 == 5);
  // Numbers 2, 5 and 8 take these names. This comes before the full name is copied from the text.
  if (number % 3 == 2 && number < 9) owner.name = kInLetters[number / 3];
  owner.fullName = owner.name.text;
  if (number % 3 == 1) {
    const Name name = HorseName(number);
    owner.name = {name.text + "レーシング", name.kana + "レーシング", name.latin + " Racing Co.,Ltd."};
    owner.fullName = "株式会社　" + owner.name.text;
  }
  // Number 123 gives 緑，黄一本輪，青袖.
  owner.colours = std::string(kColours[number % 10]) + "，" + kColours[number / 10 % 10] +
                  kPatterns[number / 3 % 8] + "，" + kColours[number / 100 % 10] + "袖";
  return owner;
}

House BreederOf(int number) {
  constexpr const char* kPlaces[] = {"浦河町", "新冠町", "日高町", "新ひだか町",
                                     "千歳市", "安平町", "平取町"};
  if (number == kNobody) return {"000000", {"Ｆａｉｒｗａｙ　Ｓｔｕｄ", "", ""}, "", "米", ""};
  // Some are called after their family, and write that in katakana.
  Name name = number % 10 == 1 ? FamilyName(number) : PlaceName(number);
  if (number % 10 == 1) name.text = ToZenkakuKana(name.kana);
  House breeder;
  // Starting at 300000 keeps these codes apart from those of owners, which stay below 110000 for
  // kOwners numbers.
  breeder.code = std::to_string(300000 + number * 11);
  breeder.name = {name.text + "牧場", name.kana + "ﾎﾞｸｼﾞｮｳ", name.latin + " Bokujo"};
  breeder.fullName = (number % 2 == 0 ? "有限会社　" : "") + breeder.name.text;
  breeder.place = kPlaces[number % std::size(kPlaces)];
  return breeder;
}
