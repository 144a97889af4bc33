/*
 * Checks what a conversion writes beyond the tables' own rows: race labels in the calendar, lists
 * of recent runs, and runners and payouts repeated in RACE. The older files and rows put straight
 * into the database set the scene, and one or two conversions follow. Rows stored beforehand
 * matter most, since several of these updates are made for new rows alone. Some target columns
 * aren't in a newly created database, so AddColumns has to come before the conversion that should
 * fill them.
 */
#include "builder/legacy/ConversionTest.h"

namespace {

using testing::ElementsAre;

// As long as one entry of a list, 12 digits of the race and 10 of the horse; it fills places
// without a run.
const std::string kNoRun(22, '0');

class FollowUpTest : public ConversionTest {
protected:
  /// Columns that the creator doesn't make, in the notation of the schema.
  void AddColumns(const std::string& table, std::string_view columns) {
    // "15{ Maesou# 12 }" stands for Maesou1 to Maesou15. The width isn't used, as each column is
    // added as plain CHAR.
    for (const NamedWidth& column : ExpandFields(columns)) {
      mDatabase.Writer().Execute("ALTER TABLE " + table + " ADD " + column.name + " CHAR");
    }
  }

  static Values Runner(const std::string& race, const std::string& horse, Values more = {}) {
    // insert doesn't replace, so a DataKubun given in `more` wins over the "7".
    more.insert({{"KettoNum", horse}, {"DataKubun", "7"}});
    return Race(race, more);
  }
};

}  // namespace

TEST_F(FollowUpTest, NewRacesLabelTheirPlacesInTheCalendar) {
  // The label isn't decided by one field: condition 010 gives 1000万 with grade E but the race's
  // own short name with grade H. Type 18 or 19 puts 障害 before 500万 and オープン, but not before 未勝利.
  // The apostrophe in the name has to get through the SQL unharmed.
  const struct {
    std::string number, condition, type, grade, label;
  } kCases[] = {{"01", "703", "11", " ", "未勝利"},    {"02", "703", "18", " ", "未勝利"},
                {"03", "000", "11", " ", " "},         {"04", "999", "19", " ", "障害オープン"},
                {"05", "005", "18", "A", "障害500万"}, {"06", "999", "18", " ", "O'金杯 "},
                {"07", "010", "11", "E", "1000万"},    {"08", "999", "11", " ", "O'金杯 "},
                {"09", "999", "11", " ", "オープン"},  {"10", "010", "11", "H", "O'金杯 "},
                {"11", "999", "11", "A", "O'金杯 "},   {"12", "016", "11", "L", "1600万"}};
  // Race 13, race 00 and a race on a day without a calendar row have no place to label and must
  // not fail the run.
  std::vector<Values> races = {Race("200401040613"), Race("200401040600"), Race("200401050601")};
  for (const auto& c : kCases) {
    races.push_back(Race("2004010406" + c.number, {{"DataKubun", "9"},
                                                   {"JyokenCD5", c.condition},
                                                   {"SyubetuCD", c.type},
                                                   {"GradeCD", c.grade},
                                                   {"Ryakusyo6", "O'金杯 "}}));
  }
  Write("SCHEDULE", {Race("200401040600")});
  Write("RACE", races);
  ASSERT_EQ(Convert(), Outcome::Done);
  EXPECT_THAT(Select("SELECT KeyCord FROM SCHEDULE"), ElementsAre("2004010406"));
  for (const auto& c : kCases) {
    EXPECT_THAT(Select("SELECT Race" + std::to_string(Val(c.number)) + " FROM SCHEDULE"),
                ElementsAre(c.label));
  }

  // The races are stored by now and no longer new, so the second run must leave the label alone.
  mDatabase.Writer().Execute("UPDATE SCHEDULE SET Race1 = 'old'");
  ASSERT_EQ(Convert(), Outcome::Done);
  EXPECT_THAT(Select("SELECT Race1 FROM SCHEDULE"), ElementsAre("old"));
}

TEST_F(FollowUpTest, NewResultsEnterTheRecentRunsOfBreederOwnerAndTrainer) {
  // A runner doesn't name its breeder; the code is found through the horse. Horse 2000100002 has
  // no row here, so its run is missing from the breeder's list below.
  Write("UMA", {{{"KettoNum", "2000100001"}, {"BreederCode", "000456"}}});
  Write("SEISAN", {{{"BreederCode", "000456"}}});
  Write("BANUSI", {{{"BanusiCode", "000123"}}});
  Write("KISHU", {{{"KisyuCode", "01088"}}});
  // This stored run is newer than the converted ones and has to stay ahead of them.
  mDatabase.Insert("CHOKYO", {{"ChokyosiCode", "01084"}, {"Maesou1", "2024052605112021100001"}});
  // This result is already stored, so its race 200402010601 must not enter the lists.
  mDatabase.Insert("UMA_RACE", {{"KeyCord", "200402010601"}, {"KettoNum", "2000100001"}});
  const Values people = {{"BanusiCode", "000123"}, {"ChokyosiCode", "01084"}, {"KisyuCode", "01088"}};
  Values entered = people;
  // With DataKubun 2 instead of 7 the runner of 200403010601 is converted but enters no list.
  entered["DataKubun"] = "2";
  WriteRunners({Runner("200401100611", "2000100001", people), Runner("200401040611", "2000100001", people),
                Runner("200401040611", "2000100002", people), Runner("200402010601", "2000100001", people),
                Runner("200403010601", "2000100001", entered)});

  // The second run finds all results stored and must not enter them again.
  for (int run = 0; run < 2; ++run) {
    ASSERT_EQ(Convert(), Outcome::Done);
    const std::string sql = "SELECT Maesou1, Maesou2, Maesou3, Maesou4 FROM ";
    // An entry is the race key followed by the horse: 200401100611 and 2000100001. Of two runs in
    // the same race the one converted later stands first.
    const std::string runs = "2004011006112000100001|2004010406112000100002|2004010406112000100001";
    EXPECT_THAT(Select(sql + "BANUSI"), ElementsAre(runs + "|" + kNoRun));
    EXPECT_THAT(Select(sql + "CHOKYO"), ElementsAre("2024052605112021100001|" + runs));
    EXPECT_THAT(Select(sql + "SEISAN"),
                ElementsAre("2004011006112000100001|2004010406112000100001|" + kNoRun + "|" + kNoRun));
    // The jockey gets no runs although the runners name him.
    EXPECT_THAT(Select("SELECT Maesou1 FROM KISYU"), ElementsAre("000000000000"));
  }
}

TEST_F(FollowUpTest, HorsesListTheirOwnRunsWhereTheDatabaseHasColumnsForIt) {
  AddColumns("UMA", "15{ Maesou# 12 }");
  // Horse 2 has a list already, and its new run of 2004 has to go between the two stored ones.
  mDatabase.Insert("UMA", {{"KettoNum", "2"}, {"Maesou1", "200501010601"}, {"Maesou2", "200301010601"}});
  Write("UMA", {{{"KettoNum", "1"}}, {{"KettoNum", "2"}}, {{"KettoNum", "3"}}});
  // One of these four counts. The second is on the same day as the first, the third has DataKubun
  // 1, and horse 9 has no row in UMA.
  std::vector<Values> runners = {Runner("200401040611", "2"), Runner("200401040801", "2"),
                                 Runner("200402040611", "2", {{"DataKubun", "1"}}),
                                 Runner("200401040611", "9")};
  // Sixteen runs for fifteen places: the run of the 10th drops out, and Maesou15 is that of the
  // 11th.
  for (int day = 10; day <= 25; ++day)
    runners.push_back(Runner("200401" + std::to_string(day) + "0601", "1"));
  WriteRunners(runners);
  ASSERT_EQ(Convert(), Outcome::Done);
  // Too old for a list that is full.
  WriteRunners({Runner("200401010601", "1")});
  ASSERT_EQ(Convert(), Outcome::Done);
  EXPECT_THAT(Select("SELECT Maesou1, Maesou2, Maesou3, Maesou15 FROM UMA ORDER BY KettoNum"),
              ElementsAre("200401250601|200401240601|200401230601|200401110601",
                          "200501010601|200401040611|200301010601|",
                          "000000000000|000000000000|000000000000|000000000000"));
}

TEST_F(FollowUpTest, RacesListTheirRunnersWhereTheDatabaseHasColumnsForIt) {
  AddColumns("RACE", "18{ Kyosoba# 10 }");
  Write("RACE", {Race("200401040611")});
  // Unlike the recent runs, the list of runners also takes a runner that is already stored; it is
  // expected in place 5.
  mDatabase.Insert("UMA_RACE", {{"KeyCord", "200401040611"}, {"KettoNum", "stored"}});
  std::vector<Values> runners = {Runner("200401040612", "no race", {{"Umaban", "01"}}),
                                 Runner("200401040611", "no number")};
  // A place needs a two-digit number from 01 to 18 and a horse that isn't all zeros. "1.5" must
  // not overwrite place 1, and "010" must not fill place 10.
  const std::pair<std::string, std::string> kNumbers[] = {
      {"01", "first"}, {"18", "last"}, {"05", "stored"},  {"02", "0000000000"},
      {"00", "none"},  {"19", "high"}, {"1.5", "broken"}, {"010", "long"}};
  for (const auto& [number, horse] : kNumbers) {
    runners.push_back(Runner("200401040611", horse, {{"Umaban", number}, {"DataKubun", "2"}}));
  }
  WriteRunners(runners);
  ASSERT_EQ(Convert(), Outcome::Done);
  EXPECT_THAT(Select("SELECT Kyosoba1, Kyosoba2, Kyosoba5, Kyosoba10, Kyosoba18 FROM RACE"),
              ElementsAre("first|NULL|stored|NULL|last"));
}

TEST_F(FollowUpTest, RacesRepeatTheirPayoutsWhereTheDatabaseHasColumnsForIt) {
  for (const std::string bet : {"2{ PayTansyo", "4{ PayFukusyo", "2{ PayWakuren", "2{ PayUmaren",
                                "5{ PayWide", "2{ PayUmatan", "2{ PaySanrenpuku", "2{ PaySanrentan"}) {
    // Drops the count, so "2{ PayTansyo" gives the stem PayTansyo. The two bets that end in "syo"
    // name a horse, the others a combination.
    const std::string stem = bet.substr(3);
    AddColumns("RACE", bet + (bet.ends_with("syo") ? "Umaban" : "Kumi") + "# 6 " + stem + "Pay# 9 " + stem +
                           "Ninki# 4 }");
  }
  // A blank number, or a combination of zeros, leaves all its columns NULL, even with a payout of
  // 100 beside it. "00" for a single horse is copied. The sixth PayWide has no column in RACE,
  // which got five.
  const Values payouts = {
      {"PayTansyoUmaban1", "  "},         {"PayTansyoPay1", "000000100"},    {"PayTansyoUmaban2", "00"},
      {"PayTansyoPay2", "000000450"},     {"PayUmarenKumiban1", "0000"},     {"PayWideKumiban5", "0512"},
      {"PayWideNinki5", "001"},           {"PayWideKumiban6", "0513"},       {"PayUmatanKumiban2", "    "},
      {"PaySanrentanKumiban1", "000000"}, {"PaySanrentanKumiban2", "010203"}};
  Write("RACE", {Race("200401040601"), Race("200401040602"), Race("200401040603")});
  // The payouts of race 03 are stored already and so not new; its row in RACE stays without them.
  mDatabase.Insert("HARAI", {{"KeyCord", "200401040603"}});
  Write("HARAI", {Race("200401040601", payouts), Race("200401040602"), Race("200401040603", payouts),
                  Race("200401040604", payouts)});
  ASSERT_EQ(Convert(), Outcome::Done) << mReport.log;
  const std::string nothing = "NULL|NULL|NULL|NULL|NULL|NULL|NULL|NULL|NULL|NULL";
  // A payout loses its leading zeros, 000000450 becoming 450, and a missing Ninki beside it
  // becomes an empty text.
  EXPECT_THAT(Select("SELECT PayTansyoPay1, PayTansyoUmaban2, PayTansyoPay2, PayTansyoNinki2, PayUmarenKumi1,"
                     " PayWideKumi5, PayWideNinki5, PayUmatanKumi2, PaySanrentanKumi1, PaySanrentanKumi2"
                     " FROM RACE ORDER BY KeyCord"),
              ElementsAre("NULL|00|450||NULL|0512|001|NULL|NULL|010203", nothing, nothing));

  Write("RACE", {Race("200401040605")});
  Write(File("HARAI", {Race("200401040605")}, "filled"));
  ASSERT_EQ(Convert(), Outcome::Done);
  const std::string race = Select("SELECT * FROM RACE WHERE RaceNum = '05'")[0];
  // The added columns come last in the table: 21 groups of number, payout and Ninki, from
  // 2+4+2+2+5+2+2+2. A payout that isn't a number becomes a blank.
  EXPECT_THAT(race, testing::MatchesRegex(R"(.*NULL(\|filled\| \|filled){21})"));
}
