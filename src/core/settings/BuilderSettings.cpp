/*
 * Writes the builder's settings file from a template and answers questions about imports and setup
 * from its entries. The state of the setup lies in two of them: `MakeDate` stays at zeros until a
 * setup is recorded, and `Unfinished` marks a later setup that has begun on top of a recorded one.
 * A setup run therefore calls `SetupHasBegun` first and `SetSetUp` at its end.
 */
#include "core/settings/BuilderSettings.h"

#include <cstdio>
#include <cstdlib>

#include "core/jobs/LocalTime.h"
#include "core/settings/ProgramFiles.h"
#include "core/text/FieldText.h"

namespace {

/// "{...}" stands for what depends on the day.
constexpr std::string_view kTemplate =
    R"(;****************************************************************************
; 「Ranikaのデータベース」DAVadu版 の設定ファイルです。
;　　　　　　　　　　　作成　{today}
;****************************************************************************
[StartProgram]
StartProgram=

[SetupTime]
SetupTime={from}

[TimeStamp]
MakeDate=00000000
YSCH={from}
DIFF={from}
RACE={from}
BLOD={from}
TOKU={from}
SLOP={from}

[RaceYear]
RaceYear={raceYear}

[RaceDay]
RaceDay={raceDay}

[YosoHoho]
YosoHoho=3

[DataBase]
DataBaseName=DAVadu
DataBasePath=

[Torikomi]
ODDS_SANRENTAN=ON
HYOSU=ON
TOKU=ON
HANRO=ON

[Odds_DIR]
Odds_DIR=

[SetTimer]
Timer=OFF
Interval=20000
ShutDown=ON

[Sound]
Sound=ON
ButtonClick=C:\windows\MEDIA\Start.wav
RaceKakutei=C:\windows\MEDIA\notify.wav

[NTP]
Address=ntp.example.org
Port=123

[RaceEizo]
LinkSaki=mms://stream.example.org/jra/jra_seiseki/

[NET]
Caption1=Ranika
Address1=https://www.example.org/
Caption2=ＪＲＡ
Address2=https://www.example.org/
Caption3=JRA-VAN
Address3=https://www.example.org/
Caption4=
Address4=
Caption5=
Address5=

[TargetLink]
TargetLink=
SirusiTenso=ON
Tenso = Tensu
KaimeLink=OFF
)";

constexpr int kYearsOfData = 7;
constexpr std::string_view kNeverSetUp = "00000000";

std::string Digits(unsigned number, int width) {
  // The width is a minimum: 6 with width 2 gives "06", and a longer number keeps all its digits.
  char digits[16];
  std::snprintf(digits, sizeof(digits), "%0*u", width, number);
  return digits;
}

std::string Year(std::chrono::year year) {
  return Digits(static_cast<int>(year), 4);
}

/// Saturday and Sunday are race days themselves; the other days belong to the Sunday before.
std::chrono::year_month_day RaceWeekendDay(std::chrono::sys_days today) {
  const std::chrono::weekday weekday(today);
  // The difference of two weekdays is 0 to 6 days, so Sunday stays and Wednesday goes back three
  // days. Saturday needs its own case, or it would go back six days to the weekend before.
  return weekday == std::chrono::Saturday ? today : today - (weekday - std::chrono::Sunday);
}

}  // namespace

std::filesystem::path ExecutableFolder() {
  // The link names the running executable whatever the working directory is. Where it can't be
  // read, this throws.
  return std::filesystem::read_symlink("/proc/self/exe").parent_path();
}

std::filesystem::path ProgramFolder() {
  const char* home = std::getenv("RANIKA_HOME");
  // An empty variable counts as one that isn't set.
  if (!home || !*home) return ExecutableFolder();
  const std::filesystem::path folder = std::filesystem::absolute(home).lexically_normal();
  // "/opt/ranika/" keeps its slash when normalized and then has no file name; its parent path is
  // "/opt/ranika", so both spellings give the same folder.
  return folder.has_filename() ? folder : folder.parent_path();
}

BuilderSettings::BuilderSettings(const std::filesystem::path& programFolder)
    : mProgramFolder(programFolder), mProfile(programFolder / kBuilderSettingsFile) {}

bool BuilderSettings::WriteDefaults(std::chrono::year_month_day today) const {
  // The year has to come from this day, too. On Wednesday, 1 January 2025, the race day is Sunday,
  // 29 December 2024, which gives `RaceYear` 2024 and `RaceDay` 1229.
  const auto raceDay = RaceWeekendDay(today);
  const auto number = [](auto part) { return std::to_string(static_cast<unsigned>(part)); };
  const std::string day =
      Year(today.year()) + "年" + number(today.month()) + "月" + number(today.day()) + "日";
  // `{from}` is the first of January seven years back, at midnight: "20180101000000" in 2025. No
  // value contains a brace, so the order of the replacements doesn't matter.
  const std::pair<std::string_view, std::string> values[] = {
      {"{today}", day},
      {"{from}", Year(today.year() - std::chrono::years(kYearsOfData)) + "0101000000"},
      {"{raceYear}", Year(raceDay.year())},
      {"{raceDay}", Digits(unsigned(raceDay.month()), 2) + Digits(unsigned(raceDay.day()), 2)},
  };
  std::string lines(kTemplate);
  for (const auto& [name, value] : values) lines = ReplaceAll(lines, name, value);
  return mProfile.WriteFile(lines);
}

std::filesystem::path BuilderSettings::DatabaseFolder() const {
  return mProfile.ReadFolder("DataBase", "DataBasePath", mProgramFolder);
}

bool BuilderSettings::ImportsVotes() const {
  // Only the exact text "ON" switches the import on.
  return mProfile.Read("Torikomi", "HYOSU") == "ON";
}

bool BuilderSettings::ImportsTrifectaOdds() const {
  return mProfile.Read("Torikomi", "ODDS_SANRENTAN") == "ON";
}

bool BuilderSettings::IsSetUp() const {
  return mProfile.Read("TimeStamp", "MakeDate") != kNeverSetUp;
}

void BuilderSettings::SetSetUp(std::optional<std::chrono::year_month_day> day) const {
  // Without a day the zeros come back, and the database counts as never set up.
  mProfile.Write("TimeStamp", "MakeDate", day ? DateText(*day) : kNeverSetUp);
  // The template has no such entry, and writing only over "ON" avoids adding one that says nothing
  // new.
  if (mProfile.Read("SetupTime", "Unfinished") == "ON") mProfile.Write("SetupTime", "Unfinished", "OFF");
}

void BuilderSettings::SetupHasBegun() const {
  // Before the first setup the zeros in `MakeDate` already say that it is unfinished. Later on the
  // old date stays in place, so an interrupted run shows only by this mark.
  if (IsSetUp()) mProfile.Write("SetupTime", "Unfinished", "ON");
}

bool BuilderSettings::IsSetupUnfinished() const {
  return !IsSetUp() || mProfile.Read("SetupTime", "Unfinished") == "ON";
}
