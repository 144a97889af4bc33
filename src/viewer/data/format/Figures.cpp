/*
 * Turns numbers, dates, times and amounts of the records into texts of steady width. Text input is
 * mostly read through Val, so blanks and zeros both arrive as 0, which many of the functions take
 * for no value. TwoWide and PadLeft do the aligning; the amounts pass through Grouped and
 * GroupedTenths in units of 100 yen.
 */
#include "viewer/data/format/Figures.h"

#include <QDate>
#include <QStringBuilder>
#include <QStringList>
#include <numeric>

#include "viewer/data/format/Texts.h"

namespace {

/// The number in two characters of a text, right-aligned.
QString Two(QStringView text, int position) {
  // Going by way of the number turns a stored leading zero into a blank: "05" becomes " 5".
  return TwoWide(Val(text.mid(position, 2)));
}

/// Units of 100 yen as units of 10,000 yen with one decimal.
QString GroupedTenths(qint64 amount) {
  // Cuts whatever is below a tenth, so callers round first.
  return Grouped(amount / 100) + u'.' + QString::number(amount / 10 % 10);
}

}  // namespace

QString ValStr(const QString& number) {
  const qint64 value = Val(number);
  if (value != 0) return QString::number(value);
  // Val is 0 for blanks as well as for zeros, so the text itself decides: "000" gives "0", blanks
  // give the empty text.
  return !number.isEmpty() && number.count(u'0') == number.size() ? "0" : "";
}

QString FitSpaceNum(qint64 number, int width) {
  return PadLeft(number == 0 ? QString() : QString::number(number), width);
}

QString FitSpaceNum(const QString& number, int width) {
  return FitSpaceNum(Val(number), width);
}

QString TwoWide(qint64 number) {
  // Long lists ask for these by the ten thousand.
  static const QStringList kSmall = [] {
    QStringList texts;
    for (int small = 0; small < 100; ++small) texts << PadLeft(QString::number(small), 2);
    return texts;
  }();
  // Numbers outside 0 to 99 are converted on each call and may be wider than two characters.
  return number >= 0 && number < kSmall.size() ? kSmall[number] : QString::number(number);
}

QString ZeroPadded(qint64 number, int width) {
  return QString::number(number).rightJustified(width, u'0');
}

QString Grouped(qint64 number) {
  QString text = QString::number(number);
  // Working from the right keeps the positions still to come valid after an insertion. The limit
  // of 1 protects the minus sign: "-123" must not become "-,123".
  for (qsizetype end = text.size() - 3; end > (number < 0 ? 1 : 0); end -= 3) text.insert(end, u',');
  return text;
}

QString Tenths(qint64 tenths) {
  return QString::number(tenths / 10) + "." + QString::number(tenths % 10);
}

QString SSSs(const QString& time) {
  const qint64 value = Val(time);
  return value == 0 ? "" : Tenths(value);
}

QString MSSss(const QString& time) {
  const auto part = [&](int position, int width) {
    // Each part is read as a number and padded again, so blanks turn into zeros. There is no test
    // for a missing time: an empty text gives "0.00.00".
    return ZeroPadded(Val(time.mid(position, width)), width);
  };
  return part(0, 1) + "." + part(1, 2) + "." + part(3, 2);
}

QString RaceTime(const QString& time) {
  if (Val(time) == 0) return "";
  // The slices below need at least four characters, which a text without its leading zero would
  // not have: "591" becomes " 591" and then " .59.1".
  const QString four = PadLeft(time, 4);
  return four.first(1) + "." + four.sliced(1, 2) + "." + four.sliced(3);
}

QString YMD1(const QString& date) {
  if (Val(date) == 0) return "";
  return QStringView(date).left(4) % u'年' % Two(date, 4) % u'月' % Two(date, 6) % u'日';
}

QString YMD2(const QString& date) {
  if (Val(date) == 0) return "";
  return date.left(4) + "/" + Two(date, 4) + "/" + Two(date, 6);
}

QString YMD3(const QString& date) {
  if (Val(date) == 0) return "";
  // Copies the stored digits, so leading zeros stay, unlike in YMD1 and YMD2.
  return date.mid(2, 2) + "/" + date.mid(4, 2) + "/" + date.mid(6, 2);
}

QString YMD4(const QString& date) {
  const QDate day = QDate::fromString(date.left(8), "yyyyMMdd");
  // A date with day 00 is not valid for QDate and is shown without a weekday. Otherwise dayOfWeek
  // counts from 1 for Monday, hence the - 1.
  if (!day.isValid()) return YMD1(date);
  return YMD1(date) + "(" + QString("月火水木金土日").at(day.dayOfWeek() - 1) + ")";
}

QString MadeOn(const DataRow& row) {
  return YMD1(row.Text("MakeDate")) + "作成";
}

QString MDHM(const QString& time) {
  if (Val(time) == 0) return "";
  return Two(time, 0) + "月" + Two(time, 2) + "日" + HHNN1(time.mid(4));
}

QString HHNN1(const QString& time) {
  return Two(time, 0) + "時" + Two(time, 2) + "分";
}

QString HHNN2(const QString& time) {
  return Two(time, 0) + ":" + time.mid(2, 2);
}

QString HHNN3(const QString& time) {
  return Two(time, 0) + "：" + time.mid(2, 2);
}

QString KN1(const QString& meeting) {
  return Val(meeting) == 0 ? "" : Two(meeting, 0) + "回" + Two(meeting, 2) + "日";
}

QString Age(const QString& date, const QString& birthDate) {
  if (Val(date) == 0 || Val(birthDate) == 0) return "";
  // Only the years count, not the birthday: 20190105 and 20160420 give " 3".
  const qint64 years = Val(QStringView(date).left(4)) - Val(QStringView(birthDate).left(4));
  return years < 0 ? "" : TwoWide(years);
}

QString TenThousands(qint64 amount) {
  // Adding 5 rounds to the nearest tenth before GroupedTenths cuts: 1234 gives "12.3", 1235 gives
  // "12.4" and 1996 carries to "20.0".
  return amount % 100 == 0 ? Grouped(amount / 100) : GroupedTenths(amount + 5);
}

QString Money4(qint64 amount) {
  constexpr qint64 kOku = 1'000'000;
  // Must be taken before the rounding: 999,996 becomes 1,000,000 below, yet keeps its decimal as
  // "1億   0.0万".
  const bool whole = amount % 100 == 0;
  // Rounded before the 億 are split off: it may carry into them.
  amount = (amount + 5) / 10 * 10;
  const qint64 rest = amount % kOku;
  if (amount >= kOku) {
    const QString oku = QString::number(amount / kOku) + "億";
    if (whole) return oku + PadLeft(Grouped(rest / 100), 6) + u'万';
    // A rest below 1,000万 has at most five characters, as in "999.9"; a larger one has seven with
    // its comma, as in "1,234.5".
    return oku + " " + PadLeft(GroupedTenths(rest), rest < kOku / 10 ? 5 : 7) + u'万';
  }
  if (!whole) return PadLeft(GroupedTenths(amount), amount < kOku / 10 ? 6 : 7) + u'万';
  return PadLeft(Grouped(amount / 100), amount < 10'000 ? 0 : 6) + u'万';
}

PlaceCounts ReadPlaceCounts(const DataRow& row, std::string_view pattern) {
  PlaceCounts counts;
  for (size_t i = 0; i < counts.size(); ++i) counts[i] = row.Number(pattern, static_cast<int>(i) + 1);
  return counts;
}

QString Chakukaisu2(const PlaceCounts& counts, int option) {
  const qint64 total = std::accumulate(counts.begin(), counts.end(), 0LL);
  // The test for a total of 0 also guards the division at the end.
  if (total == 0 || option < 0 || option >= kPlaceFigures) return "";
  if (option < 6) return counts[option] == 0 ? "" : QString::number(counts[option]);
  if (option == 6) return QString::number(total);
  // Options 7 to 11 add up the first one to five counts. With counts 1, 2, 0, 1, 0, 4 option 8 has
  // a part of 3 in a total of 8.
  const qint64 part =
      option == 12 ? counts[5] : std::accumulate(counts.begin(), counts.begin() + (option - 6), 0LL);
  // Rounds to the nearest tenth of a percent in whole numbers, half upwards: 3 of 8 is 6008 / 16 =
  // 375, shown as "37.5%"; 2 of 3 is 4003 / 6 = 667, shown as "66.7%".
  return Tenths((2000 * part + total) / (2 * total)) + "%";
}
