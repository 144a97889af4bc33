/*
 * Puts together the head of a person's page from the master row: names, the date of the data and a
 * list of labels. Jockeys and trainers share LicensedProfile and pass in the labels that are their
 * own; owners and breeders share FirmProfile. Labels are laid out by position, in pairs, so one
 * that doesn't apply is left empty and not taken out. Only a jockey's profile uses the database,
 * to check the link to the trainer.
 */
#include "viewer/data/people/PersonProfile.h"

#include "viewer/data/access/DeadLinks.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"

namespace {

using Label = PersonProfile::Label;

// Without a text the caption goes too, so callers pass "" for whatever should not show.
Label Captioned(const char* caption, const QString& text) {
  return {Trim(text).isEmpty() ? QString() : caption + text};
}

/// The whole years since the date in a column, followed by `unit`; empty when it holds no date.
QString YearsSince(const Person& person, const char* column, const char* unit) {
  // The year is counted only once its day has come: for 19800615 the result is 43 on 14 June 2024
  // and 44 a day later. A 29 February counts from 1 March in common years.
  const QDate day = QDate::fromString(person.master.Text(column), "yyyyMMdd");
  if (!day.isValid()) return "";
  const QDate today = person.today;
  const bool early = std::pair(today.month(), today.day()) < std::pair(day.month(), day.day());
  return QString::number(today.year() - day.year() - (early ? 1 : 0)) + unit;
}

/// What only jockeys or only trainers have, for the lower line.
struct OwnLabels {
  Label licence;
  Label stable{};
  Label invitation{};
};

/// Jockeys and trainers.
PersonProfile LicensedProfile(const Person& person, const QString& name, const QString& reading,
                              const OwnLabels& own) {
  const DataRow& master = person.master;
  const QString centre = master.Text("TozaiCD");
  const QString struckOff = Conv::UM_DelKubun(master.Text("DelKubun"));
  // Sex and age are taken as plain texts because they share one label; either may be missing. The
  // age gets its opening bracket as the caption and its closing one with the unit, so both go when
  // there is no date of birth.
  const QString sex =
      Captioned("性別 ：", master.Number("SexCD") == 0 ? "" : Conv::KS_SexCD(master.Text("SexCD"))).text;
  const QString age = Captioned("（", YearsSince(person, "BirthDate", "歳）")).text;
  // A surname of four syllables is wider than its characters, which move below its middle.
  const bool indented = reading.mid(4, 1) == u"　";
  // The labels alternate between upper and lower line: centre above licence, birth above first
  // licence, sex and age above stable, striking off above invitation.
  return {.name = (indented ? " " : "") + name,
          .reading = CTrim(reading),
          .madeOn = MadeOn(master),
          .labels = {{centre.isEmpty() ? "" : "所属 ：" + Conv::TZSZ2(centre)},
                     own.licence,
                     Captioned("生年月日：", YMD1(master.Text("BirthDate"))),
                     Captioned("初免許　：", YMD1(master.Text("IssueDate"))),
                     {sex + age},
                     own.stable,
                     {struckOff.isEmpty() ? "" : struckOff + " ：" + YMD1(master.Text("DelDate"))},
                     own.invitation}};
}

/// Owners and breeders: their three names stand in columns that begin alike.
PersonProfile FirmProfile(const DataRow& master, const std::string& nameColumn, const Label& own) {
  return {.name = master.Text(nameColumn),
          .reading = master.Text(nameColumn + "Kana"),
          .madeOn = MadeOn(master),
          .labels = {{master.Text(nameColumn + "Eng")}, own}};
}

// The link is checked before the label is made: if no key is left after DropDeadLink, the whole
// label is empty, even where the master row has the trainer's name.
Label Stable(Database& database, const DataRow& jockey) {
  clsGridItem trainer;
  trainer.text = jockey.Text("ChokyosiRyakusyo");
  if (!Emp(jockey.Text("ChokyosiCode"))) trainer.LinkTo("CH", jockey.Text("ChokyosiCode"));
  DropDeadLink(database, trainer);
  return trainer.HasAKey() ? Label{"所属調教師 ：", trainer} : Label{};
}

}  // namespace

PersonProfile JockeyProfile(Database& database, const Person& jockey) {
  const DataRow& master = jockey.master;
  return LicensedProfile(jockey, Trim(master.Text("KisyuName")) + " " + Conv::KSMN1(master.Text("MinaraiCD")),
                         master.Text("KisyuNameKana"),
                         {.licence = Captioned("資格 ：", Conv::KSSK1(master.Text("SikakuCD"))),
                          .stable = Stable(database, master)});
}

PersonProfile TrainerProfile(Database&, const Person& trainer) {
  const DataRow& master = trainer.master;
  // Years of experience run up to today, which would be wrong for one who has stopped; the empty
  // text drops the caption as well.
  const bool retired = master.Number("DelKubun") == 1;
  return LicensedProfile(
      trainer, master.Text("ChokyosiName"), master.Text("ChokyosiNameKana"),
      {.licence = Captioned("経験 ：", retired ? "" : YearsSince(trainer, "IssueDate", "年")),
       .invitation = Captioned("招待地域 ：", master.Text("Syotai"))});
}

// The database is not needed here, but PersonSource::profile asks for one signature for all four
// kinds.
PersonProfile OwnerProfile(Database&, const Person& owner) {
  return FirmProfile(owner.master, "BanusiName", Captioned("服色 ：", owner.master.Text("Fukusyoku")));
}

PersonProfile BreederProfile(Database&, const Person& breeder) {
  return FirmProfile(breeder.master, "BreederName", Captioned("所在地：", breeder.master.Text("Address")));
}
