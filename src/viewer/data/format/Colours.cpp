/*
 * Maps codes, places and odds texts to cell colours. Brackets and places are looked up through
 * Nth, which counts from 1 and answers white outside its table, while the weekday and grade
 * functions answer an invalid QColor when they have no colour to give.
 */
#include "viewer/data/format/Colours.h"

#include <cmath>
#include <span>

#include "viewer/data/format/Texts.h"

namespace {

constexpr QColor kBrackets[] = {kWhite,        kNearBlack,  {255, 0, 0},   {0, 0, 255},
                                {255, 255, 0}, {0, 255, 0}, {255, 128, 0}, {255, 128, 255}};

constexpr QColor kPlaces[] = {
    {255, 222, 255}, {255, 222, 162}, {200, 255, 255}, {221, 204, 188}, {221, 204, 188}};

QColor Nth(std::span<const QColor> colours, int n) {
  return n >= 1 && n <= static_cast<int>(colours.size()) ? colours[n - 1] : kWhite;
}

}  // namespace

QColor GetWakubanColor(int bracket) {
  return Nth(kBrackets, bracket);
}

QColor GetChakujyunColor(int place) {
  return Nth(kPlaces, place);
}

QColor WeekdayColor(int weekday) {
  return weekday == 2 || weekday == 3 ? kDarkRed : QColor();
}

QColor GradeColor(const QString& grade) {
  if (grade == "A" || grade == "F") return kRed;
  return grade == "B" || grade == "G" ? kDarkRed : QColor();
}

QColor ContrastTextColor(QColor background) {
  constexpr double kGamma = 2.2;
  const auto light = [](int part) { return std::pow(part, kGamma); };
  // Brightness is weighed in linear light and then brought back to the 0 to 255 scale. Pure red
  // comes to 126 and gets white text, pure green to 219 and gets black.
  const double sum = std::round(0.2126 * light(background.red()) + 0.7152 * light(background.green()) +
                                0.0724 * light(background.blue()));
  return std::round(std::pow(sum, 1 / kGamma)) < 128 ? kWhite : QColor(Qt::black);
}

QColor OddsColor(const QString& odds) {
  const QString lowest = odds.contains(u'～') ? Trim(odds.section(u'～', 0, 0)) : odds;
  if (lowest.size() <= 3) return kRed;
  // The word excluded here is four half-width characters long, so by length alone it would pass
  // for odds such as "12.3".
  return lowest.size() == 4 && lowest != "ﾄﾘｹｼ" ? QColor(1, 1, 255) : kNearBlack;
}
