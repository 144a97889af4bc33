/*
 * Tests the reader of Access files and the index over its rows on files built in memory and
 * written to a temporary folder. Read turns a whole table into text, so a test compares rows or
 * expects the exception that a bad file causes. The damage test starts from the same good file and
 * changes bytes at random. The index test has two readers on one file, because an index moves its
 * reader from row to row.
 */
#include "builder/legacy/LegacyReader.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <random>
#include <set>

#include "builder/legacy/RowIndex.h"
#include "support/AccessFile.h"
#include "support/TempFolder.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

class LegacyReaderTest : public testing::Test {
protected:
  /// The columns Name and Number of every row of the table T.
  std::vector<std::string> Read(const std::string& bytes) {
    // The file says T, Name and Number; asking for t, NAME and number shows that case doesn't
    // matter.
    LegacyReader reader(mFolder.Write("t.mdb", bytes), "t");
    std::vector<std::string> rows;
    reader.ForEachRow([&](LegacyReader::Position) {
      // Get tells a null from an empty text, while Text gives an empty text for both.
      rows.push_back(std::string(reader.Get(reader.Column("NAME")).value_or("NULL")) + "|" +
                     std::string(reader.Text("number")));
    });
    return rows;
  }

  TempFolder mFolder;
  // The first row is written as deleted and must not be read. 70000 doesn't fit in 16 bits, so the
  // whole long has to be read.
  AccessFile mFile{.table = "T",
                   .columns = {{"Name"}, {"Number", AccessFile::kLong}},
                   .rows = {{"gone", "1"}, {"Ⅰ～－山﨑ｱ ", "70000"}, {"", "0"}, {std::nullopt, std::nullopt}},
                   .deletedRows = 1};
};

}  // namespace

TEST_F(LegacyReaderTest, ReadsBothVersionsOfTheFormatWhateverTheEnvironmentSays) {
  for (const bool isAccess97 : {false, true}) {
    // These variables set the character sets of mdbtools. Neither value suits the text expected
    // below, so a reader that heeded them would return other characters.
    setenv("MDBICONV", "ISO-8859-1", 1);
    setenv("MDB_JET3_CHARSET", "SHIFT_JIS", 1);
    mFile.isAccess97 = isAccess97;
    EXPECT_THAT(Read(mFile.Bytes()), ElementsAre("Ⅰ～－山﨑ｱ |70000", "|0", "NULL|")) << isAccess97;
  }
}

TEST_F(LegacyReaderTest, SaysWhatIsWrongWithAFile) {
  const std::string whole = mFile.Bytes();
  std::string withoutMap = whole;
  // The last page holds the table's usage map as its only row: it shrinks to the page's last byte.
  withoutMap.replace(whole.size() - 4096 + 14, 2, "\xFF\x0F");
  // The changes add up: withoutColumn still has its table T, and the file built in the list has
  // neither the table nor the column.
  mFile.columns[1].name = "Other";
  const std::string withoutColumn = mFile.Bytes();
  mFile.table = "Other";
  const std::pair<std::string, std::string> kCases[] = {
      {"", "t.mdb が壊れています。"},
      {std::string(8192, 'x'), "t.mdb を Access のファイルとして開けません。"},
      {whole.substr(0, whole.size() - 1), "t.mdb が壊れています。"},
      {whole.substr(0, 4 * 4096), "t.mdb が壊れています。"},
      {withoutMap, "t.mdb が壊れています。"},
      {withoutColumn, "t.mdb に列 number がありません。"},
      {mFile.Bytes(), "t.mdb にテーブル t がありません。"}};
  for (const auto& entry : kCases) {
    EXPECT_THAT([&] { Read(entry.first); }, ThrowsMessage<std::runtime_error>(HasSubstr(entry.second)));
  }
}

TEST_F(LegacyReaderTest, SurvivesDamageAnywhere) {
  const std::string whole = mFile.Bytes();
  std::vector<size_t> used;
  for (size_t i = 1; i < whole.size(); ++i) {
    // Leaves out the long runs of zeros, where a change would seldom matter; a zero right after
    // another byte stays in.
    if (whole[i] != 0 || whole[i - 1] != 0) used.push_back(i);
  }
  // The fixed seed makes the same damage in each run, so a failure can be repeated.
  std::mt19937 random(1);
  int refused = 0;
  for (int trial = 0; trial < 500; ++trial) {
    std::string damaged = whole;
    for (int i = 0; i < 3; ++i) damaged[used[random() % used.size()]] = static_cast<char>(random());
    try {
      // Damage may go unnoticed or be refused with a runtime_error; a crash or another kind of
      // exception fails the test.
      Read(damaged);
    } catch (const std::runtime_error&) {
      ++refused;
    }
  }
  // Guards against a reader that accepts everything, which would make the loop above pass without
  // proof.
  EXPECT_GT(refused, 100);
}

TEST_F(LegacyReaderTest, IndexOrdersByColumnAfterColumnAndFindsTheFirstOfEquals) {
  // Enough rows for several pages; "1" and "10" tell comparing columns from comparing their joined texts.
  AccessFile file{.table = "T", .columns = {{"A"}, {"B"}, {"Name"}}, .rows = {{"10", "1", "last"}}};
  std::vector<std::string> expected;
  // These 600 rows have equal keys and must come out in the order of the file.
  for (int i = 0; i < 600; ++i) file.rows.push_back({"1", "9", expected.emplace_back(std::to_string(i))});
  file.rows.push_back({"1", "2", "first"});
  expected.insert(expected.begin(), "first");
  expected.push_back("last");
  const std::filesystem::path path = mFolder.Write("t.mdb", file.Bytes());
  LegacyReader reader(path, "T");
  LegacyReader other(path, "T");
  RowIndex rows(reader, {"A", "B"}, [] {});
  RowIndex otherRows(other, {"A", "B"}, [] {});

  std::vector<std::string> names;
  std::set<std::string> matches;
  while (rows.MoveToNext()) {
    names.emplace_back(reader.Text("Name"));
    // With the columns swapped no row matches: 10 and 1 looks for 1 and 10, which isn't there even
    // though the digits are alike.
    EXPECT_FALSE(otherRows.MoveToMatch(reader, {"B", "A"}));
    ASSERT_TRUE(otherRows.MoveToMatch(reader, {"A", "B"}));
    matches.emplace(other.Text("Name"));
  }
  EXPECT_EQ(names, expected);
  // The 600 equal rows all lead to the first of them, "0".
  EXPECT_THAT(matches, ElementsAre("0", "first", "last"));
}
