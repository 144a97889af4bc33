/*
 * Checks the JvLink that plays records from a folder in place of the service. Each test writes
 * files into a temporary folder, opens a data spec or a race day and reads until the end or an
 * error. The cases fix which files are chosen and in what order, where a record ends, how skipping
 * works and which result codes faults give. An open link must be closed before it can be opened
 * again.
 */
#include "core/link/JvFolder.h"

#include <gtest/gtest.h>

#include "support/TempFolder.h"

namespace {

constexpr const char* kFirst = "RACE/20240106120000.jvd";
constexpr const char* kSecond = "RACE/20240107120000-ra.jvd";

/// All that is left of an open data spec, one line a result: the file, then the record or the result.
std::string ReadAll(JvLink& link) {
  std::string all;
  std::string_view record;
  std::string file;
  // The limit turns a link that never reports its end into a failed comparison instead of a
  // hanging test.
  for (int i = 0; i < 100; ++i) {
    const int result = link.JVGets(record, file);
    if (result == JvResult::kEnd) return all + "end";
    all += file + " ";
    // A positive result is the length of the record, which is appended with its own line end;
    // other results are written as numbers.
    all += result > 0 ? std::string(record) : std::to_string(result) + "\n";
    EXPECT_TRUE(result <= 0 || result == static_cast<int>(record.size()));
    // The end of a file is -1 and reading goes on with the next one; lower codes are errors, after
    // which a further call would give the same again.
    if (result < JvResult::kFileEnd) return all + "failed";
  }
  return all + "never ends";
}

}  // namespace

class JvFolderTest : public testing::Test {
protected:
  // Declared before the link, which takes its path when it is built.
  TempFolder folder;
  JvFolder link{folder.Path()};
  std::string_view record;
  std::string file;
};

TEST_F(JvFolderTest, DeliversTheLaterFilesInNameOrder) {
  // The later file is written first, so the expected order can only come from the names.
  folder.Write(kSecond, "RA72\r\n");
  // Only "\r\n" ends a record. The single "\n" after "lone" stays inside the second one, which
  // makes two records and not three.
  folder.Write(kFirst, "RA71\r\nSE7 lone\nfeed\r\n");
  // Its time equals the start time given to JVOpen, and only later files count. The two files
  // after it are passed over for their names: one has a further ending, the other no time.
  folder.Write("RACE/20240105120000.jvd", "old\r\n");
  folder.Write("RACE/20240108120000.jvd.new", "unfinished\r\n");
  folder.Write("RACE/readme.jvd", "no\r\n");
  ASSERT_EQ(link.JVInit("UNKNOWN"), JvResult::kOk);

  const JvLink::Opened opened = link.JVOpen("RACE", "20240105120000", JvLink::kNormalData);
  EXPECT_EQ(opened.result, JvResult::kOk);
  EXPECT_EQ(opened.fileCount, 2);
  EXPECT_EQ(opened.downloadCount, 0);
  // The time is the leading 14 digits of the last name, without the "-ra" that follows them.
  EXPECT_EQ(opened.lastFileTimestamp, "20240107120000");
  EXPECT_EQ(ReadAll(link),
            "20240106120000.jvd RA71\r\n20240106120000.jvd SE7 lone\nfeed\r\n20240106120000.jvd -1\n"
            "20240107120000-ra.jvd RA72\r\n20240107120000-ra.jvd -1\nend");

  // A second open is refused while the first stands, even though everything has been read.
  EXPECT_EQ(link.JVOpen("RACE", "20240105120000", JvLink::kNormalData).result, JvResult::kOpenBefore);
  link.JVClose();
  EXPECT_EQ(link.JVOpen("RACE", "20240107120000", JvLink::kNormalData).result, JvResult::kNoData);
  EXPECT_EQ(link.JVOpen("SLOP", "20240105120000", JvLink::kNormalData).result, JvResult::kNoData);
  // An open that found no data leaves nothing open to read from.
  EXPECT_EQ(link.JVGets(record, file), JvResult::kNotOpen);
}

TEST_F(JvFolderTest, SkipGoesOnWithTheNextFile) {
  folder.Write(kFirst, "RA1\r\nRA2\r\n");
  folder.Write(kSecond, "RA3\r\n");
  // An empty start time excludes no file.
  link.JVOpen("RACE", "", JvLink::kSetupData);
  link.JVSkip();  // nothing is begun yet
  ASSERT_GT(link.JVGets(record, file), 0);
  // Drops the unread RA2 together with the file's own end result, so reading starts cleanly at the
  // second file.
  link.JVSkip();
  EXPECT_EQ(ReadAll(link), "20240107120000-ra.jvd RA3\r\n20240107120000-ra.jvd -1\nend");
}

TEST_F(JvFolderTest, PlaysRaceDays) {
  folder.Write("0B12/20240107.jvd", "RA1\r\n");
  folder.Write("0B31/202401070611.jvd", "");
  EXPECT_EQ(link.JVRTOpen("0B12", "20240106"), JvResult::kNoData);
  // The path would lead to an existing file, but a key that is not plain digits is refused before
  // it is used.
  EXPECT_EQ(link.JVRTOpen("0B12", "../0B12/20240107"), JvResult::kBadParameter);
  ASSERT_EQ(link.JVRTOpen("0B12", "20240107"), JvResult::kOk);
  EXPECT_EQ(link.JVRTOpen("0B31", "202401070611"), JvResult::kOpenBefore);
  EXPECT_EQ(ReadAll(link), "20240107.jvd RA1\r\n20240107.jvd -1\nend");
  link.JVClose();
  // An empty file still opens with success; its first result is the end of the file.
  ASSERT_EQ(link.JVRTOpen("0B31", "202401070611"), JvResult::kOk);
  EXPECT_EQ(ReadAll(link), "202401070611.jvd -1\nend");
}

TEST_F(JvFolderTest, SaysWhatIsWrongWithAFile) {
  // The last record lacks its "\r\n". The complete one before it is delivered first, and the
  // damage is reported only when reading gets there.
  folder.Write(kFirst, "RA1\r\nRA2 cut");
  folder.Write(kSecond, "RA3\r\n");
  link.JVOpen("RACE", "", JvLink::kSetupData);
  EXPECT_EQ(ReadAll(link), "20240106120000.jvd RA1\r\n20240106120000.jvd -502\nfailed");
  EXPECT_EQ(link.JVGets(record, file), JvResult::kFileDamaged);  // it stays so
  // The list of files was fixed by JVOpen, so a file deleted since is still due and gives -503
  // instead of being passed over.
  std::filesystem::remove(folder / kSecond);
  link.JVSkip();
  EXPECT_EQ(ReadAll(link), "20240107120000-ra.jvd -503\nfailed");
  link.JVClose();

  std::filesystem::remove(folder / kFirst);
  // A folder under the name of a data file is listed but can't be read as one.
  std::filesystem::create_directory(folder / kFirst);
  link.JVOpen("RACE", "", JvLink::kSetupData);
  EXPECT_EQ(ReadAll(link), "20240106120000.jvd -502\nfailed");
}

TEST_F(JvFolderTest, RecordsCrossTheBlocksOfALargeFile) {
  std::string content;
  std::vector<std::string> records;
  for (size_t i = 0; content.size() < 5'000'000; ++i) {
    // Lengths include the line end. Records of 900 to 999 bytes mix with ones at or just below the
    // limit, so that record ends fall at many different offsets.
    const size_t length = i % 7 == 0 ? JvLink::kLongestRecord - i % 5 : 900 + i % 100;
    records.push_back(std::string(length - 2, static_cast<char>('A' + i % 26)) + "\r\n");
    content += records.back();
  }
  folder.Write(kFirst, content);
  link.JVOpen("RACE", "", JvLink::kSetupData);
  for (const std::string& expected : records) {
    ASSERT_GT(link.JVGets(record, file), 0);
    ASSERT_TRUE(record == expected);
  }
  EXPECT_EQ(link.JVGets(record, file), JvResult::kFileEnd);
  link.JVClose();

  // The limit counts the line end too, so this record is two bytes too long: the longest valid one
  // has kLongestRecord - 2 bytes before it.
  folder.Write(kFirst, std::string(JvLink::kLongestRecord, 'A') + "\r\n");
  link.JVOpen("RACE", "", JvLink::kSetupData);
  EXPECT_EQ(link.JVGets(record, file), JvResult::kFileDamaged);
}

TEST_F(JvFolderTest, TheSettingsNameTheFolder) {
  EXPECT_EQ(ServiceFolder(folder.Path()), folder / "JV-Data");
  // Neither a setting nor the default folder exists yet, so the link can be made but not
  // initialised.
  EXPECT_EQ(MakeJvLink(folder.Path())->JVInit("UNKNOWN"), JvResult::kNoService);
  folder.Write("service/RACE/20240106120000.jvd", "RA1\r\n");
  ASSERT_TRUE(SetServiceFolder(folder.Path(), folder / "service"));
  const std::unique_ptr<JvLink> service = MakeJvLink(folder.Path());
  EXPECT_EQ(service->JVInit("UNKNOWN"), JvResult::kOk);
  EXPECT_EQ(service->JVOpen("RACE", "", JvLink::kSetupData).fileCount, 1);
}
