/*
 * Times the import of made-up race records against plain inserts of the same rows. The setup
 * writes master rows and one file of runner records into a temporary folder, and copies the
 * database before anything is imported, so both runs start from the same contents. BatchImport
 * then fills UMA_RACE from the file; the finished rows are read back and inserted into the copy
 * with one RowUpsert. Records and master rows share their numbering through SetRace, HorseNumber
 * and Code, so a change to one of these moves both sides.
 */
#include "ImportBench.h"

#include <sys/resource.h>

#include <chrono>
#include <cstdio>
#include <filesystem>
#include <fstream>

#include "builder/import/BatchImport.h"
#include "core/database/CreateDatabases.h"
#include "core/jobs/LocalTime.h"
#include "core/link/JvFolder.h"
#include "core/records/OddsRecords.h"
#include "core/records/RunnerRecord.h"
#include "core/settings/BuilderSettings.h"
#include "core/writers/RowUpsert.h"
#include "samples/RecordBytes.h"

namespace {

constexpr int kRaces = 12'500;
constexpr int kRunnersPerRace = 16;
constexpr int kRunners = kRaces * kRunnersPerRace;
constexpr int kHorses = 20'000;
constexpr int kJockeys = 150;
constexpr int kTrainers = 200;
constexpr int kOwners = 2'000;
constexpr int kBreeders = 800;

using Clock = std::chrono::steady_clock;

double Seconds(Clock::time_point since) {
  return std::chrono::duration<double>(Clock::now() - since).count();
}

// Pads with zeros on the left: 7 with width 5 becomes 00007. The number must not have more digits
// than the width, because the difference is unsigned and would wrap to a huge count.
std::string Code(int number, int width) {
  std::string digits = std::to_string(number);
  return std::string(static_cast<size_t>(width) - digits.size(), '0') + digits;
}

// Ten digits: 20, two digits that cycle through 18 to 23, and 100000 plus the index. Horse 7
// becomes 2019100007. The last six digits alone keep the numbers distinct.
std::string HorseNumber(int horse) {
  return "20" + Code(18 + horse % 6, 2) + Code(100'000 + horse, 6);
}

/// Twelve races on each of 36 courses and days a month, over the months of some years.
void SetRace(RecordBytes& record, int race) {
  // Race 5000 falls on day 138, which gives the year 2022 and the MonthDay 607 (138 / 8 % 12 + 1 =
  // 6 and 138 % 8 * 3 + 1 = 7), on course 7 as race 9. No two races share date, course and number.
  const int day = race / 36;
  record.SetNumber("Year", 2021 + day / 96).SetNumber("MonthDay", (day / 8 % 12 + 1) * 100 + day % 8 * 3 + 1);
  record.SetNumber("JyoCD", race / 12 % 3 + 5).Set("Kaiji", "01").Set("Nichiji", "01");
  record.SetNumber("RaceNum", race % 12 + 1).Set("DataKubun", "7").Set("MakeDate", "20260101");
}

RecordBytes Runner(int race, int place) {
  RecordBytes record(kRunnerRecord);
  SetRace(record, race);
  // 7919 leaves 15 when divided by 16, and 20,000 is a multiple of 16, so the 16 places of a race
  // never repeat a horse, which would give two records the same key. Over all races each horse
  // runs exactly ten times. Race 1 at place 2 gets horse 16 + 15838 = 15854.
  const int horse = (race * kRunnersPerRace + place * 7919) % kHorses;
  record.SetNumber("Wakuban", place / 2 + 1)
      .SetNumber("Umaban", place + 1)
      .Set("KettoNum", HorseNumber(horse));
  record.Set("Bamei", "サンプルホース").Set("SexCD", "1").Set("KeiroCD", "03").Set("Barei", "04");
  // Trainer and owner follow from the horse and stay the same in all its runs, while the jockey
  // changes with race and place. The codes run from 1 to the counts that FillMasters inserts, so
  // each has its master row.
  record.SetNumber("ChokyosiCode", horse % kTrainers + 1).Set("ChokyosiRyakusyo", "調教太郎");
  record.SetNumber("BanusiCode", horse % kOwners + 1)
      .Set("BanusiName", "株式会社　見本牧場")
      .Set("Futan", "560");
  record.Set("Fukusyoku", "緑，白二本輪，白袖").SetNumber("KisyuCode", (race + place) % kJockeys + 1);
  record.Set("KisyuCodeBefore", "00000").Set("KisyuRyakusyo", "騎手次郎").Set("BaTaijyu", "480");
  record.Set("ZogenFugo", "+").Set("ZogenSa", "004").Set("IJyoCD", "0").SetNumber("NyusenJyuni", place + 1);
  record.SetNumber("KakuteiJyuni", place + 1).Set("Time", "1345").Set("ChakusaCD", " 12");
  record.Set("Jyuni1c", "05").Set("Jyuni2c", "05").Set("Jyuni3c", "04").Set("Jyuni4c", "03");
  record.SetNumber("Odds", 23 + place * 40).SetNumber("Ninki", place + 1).Set("Honsyokin", "00012340");
  record.Set("HaronTimeL3", "345").Set("KettoNum1", HorseNumber(1)).Set("Bamei1", "サンプルホース");
  record.Set("TimeDiff", "+012").Set("DMKubun", "3").Set("DMTime", "13456").Set("DMJyuni", "04");
  return record;
}

std::string PlaceOdds() {
  std::string blocks;
  // A block has 12 characters: the number, eight digits and the number again. All 28 blocks are
  // written although the races have 16 runners, which makes 336 characters.
  for (int horse = 1; horse <= 28; ++horse) blocks += Code(horse, 2) + "00120018" + Code(horse, 2);
  return blocks;
}

void FillMasters(Database& main) {
  WriteTransaction transaction(main);
  for (int i = 0; i < kHorses; ++i) {
    main.Execute(
        "INSERT INTO UMA(KettoNum, Bamei, BreederCode, BreederName) VALUES(?, 'サンプルホース', ?, "
        "'見本　牧場')",
        {HorseNumber(i), Code(i % kBreeders + 1, 6)});
  }
  const auto people = [&](const std::string& table, const std::string& key, int width, int count, int entry) {
    for (int i = 1; i <= count; ++i) {
      main.Execute("INSERT INTO " + table + "(" + key + ", Maesou1) VALUES(?, ?)",
                   {Code(i, width), std::string(static_cast<size_t>(entry), '0')});
    }
  };
  people("KISYU", "KisyuCode", 5, kJockeys, 12);
  people("CHOKYO", "ChokyosiCode", 5, kTrainers, 22);
  people("BANUSI", "BanusiCode", 6, kOwners, 22);
  people("SEISAN", "BreederCode", 6, kBreeders, 22);
  const std::string odds = PlaceOdds();
  for (int race = 0; race < kRaces; ++race) {
    RecordBytes record(kWinOddsRecord);
    // The race key comes from the same SetRace as in the runners' records, so the odds belong to
    // the races that are imported later.
    SetRace(record, race);
    main.Execute("INSERT INTO ODDS_TANPUKUWAKU(KeyCord, FukuData) VALUES(?, ?)",
                 {record.View().RaceKey(), odds});
  }
  transaction.Commit();
  main.Checkpoint();
}

class Silence : public JobReport {
public:
  void Log(std::string_view line, LogStyle style) override {
    if (style == LogStyle::Alarm) std::printf("%.*s\n", static_cast<int>(line.size()), line.data());
  }
  void Total(int, int) override {}
  void Step(int, int) override {}
  void CurrentRecord(std::string_view) override {}
  void Message(std::string_view) override {}
  bool CancelAsked() const override { return false; }
};

const SpecPlan& RacePlan() {
  for (const SpecPlan& plan : SpecPlans()) {
    if (plan.spec == "RACE") return plan;
  }
  throw std::logic_error("no plan for RACE");
}

/// The finished rows, read back from the imported database.
std::vector<RowValues> FinishedRows(Database& main, const std::vector<std::string>& columns) {
  std::vector<RowValues> all;
  for (const Row row : main.Query("SELECT * FROM UMA_RACE ORDER BY rowid")) {
    RowValues values(columns.size());
    // SELECT * is read by position, so the columns have to be listed in the table's own order. A
    // null leaves its value unset.
    for (size_t i = 0; i < columns.size(); ++i) {
      if (const auto text = row.Get(i)) values.Set(i, *text);
    }
    all.push_back(std::move(values));
  }
  return all;
}

}  // namespace

int BenchImport() {
  const std::filesystem::path folder = std::filesystem::temp_directory_path() / "ranika-bench-import";
  const std::filesystem::path limitFolder = folder / "limit";
  // Clears what a failed or interrupted run left behind, since only a complete run removes the
  // folder at its end.
  std::filesystem::remove_all(folder);
  std::filesystem::create_directories(folder / "JV-Data" / "RACE");
  std::filesystem::create_directories(limitFolder);
  CreateDatabases(folder);
  {
    Database main(folder / FileName(DatabaseFile::Main), Access::Write);
    FillMasters(main);
    // The stream is closed at the end of this block, so the file is written in full before the
    // import reads it.
    std::ofstream records(folder / "JV-Data" / "RACE" / "20260101000000.jvd", std::ios::binary);
    for (int race = 0; race < kRaces; ++race) {
      for (int place = 0; place < kRunnersPerRace; ++place) records << Runner(race, place).Bytes();
    }
  }
  std::filesystem::copy(folder / FileName(DatabaseFile::Main), limitFolder);
  BuilderSettings(folder).WriteDefaults(Today());

  Silence report;
  const ImportContext context{.programFolder = folder,
                              .databaseFolder = folder,
                              .makeLink = [&] { return std::make_unique<JvFolder>(folder / "JV-Data"); },
                              .today = Today()};
  const auto importStart = Clock::now();
  if (BatchImport(context, RacePlan(), ImportKind::Normal, report).Run("20200101000000") != Outcome::Done)
    return 1;
  const double import = Seconds(importStart);
  // ru_maxrss is the highest value since the process started, so it is read before FinishedRows
  // loads all rows into memory. On Linux it is in kilobytes, hence the division by 1024 below.
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);

  std::vector<std::string> columns;
  for (const NamedWidth& column : FindTable("UMA_RACE").columns) columns.push_back(column.name);
  Database imported(folder / FileName(DatabaseFile::Main), Access::Read);
  const std::vector<RowValues> rows = FinishedRows(imported, columns);

  Database limit(limitFolder / FileName(DatabaseFile::Main), Access::Write);
  RowUpsert upsert(limit, "UMA_RACE", {"KeyCord", "KettoNum"}, columns);
  // The upsert is set up before the clock starts; the transaction, its commit and the checkpoint
  // are part of the time.
  const auto limitStart = Clock::now();
  WriteTransaction transaction(limit);
  for (const RowValues& row : rows) upsert.Insert(row);
  transaction.Commit();
  limit.Checkpoint();
  const double engine = Seconds(limitStart);

  std::printf("runners           %10zu of %d\n", rows.size(), kRunners);
  std::printf("import            %10.2f s  %8.0f rows/s\n", import,
              static_cast<double>(rows.size()) / import);
  std::printf("engine's limit    %10.2f s  %8.0f rows/s\n", engine,
              static_cast<double>(rows.size()) / engine);
  std::printf("ratio             %10.2f\n", import / engine);
  std::printf("peak memory       %10ld MB\n", usage.ru_maxrss / 1024);
  std::filesystem::remove_all(folder);
  return 0;
}
