#include "core/settings/Profile.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>

#include "core/settings/FileUpdate.h"
#include "core/text/Cp932.h"
#include "support/TempFolder.h"

class ProfileTest : public testing::Test {
protected:
  void Store(std::string_view text) const {
    std::ofstream(profile.File(), std::ios::binary) << Cp932FromUtf8(text).value();
  }
  std::string Stored() const { return Utf8FromCp932(ReadWholeFile(profile.File()).value()); }

  TempFolder folder;
  Profile profile{folder / "Test.ini"};
};

TEST_F(ProfileTest, ReadsValues) {
  Store(
      "Lost=1\r\n[Other]\r\nPath=other\r\n\r\n [DataBase] \r\n;Path=no\r\n"
      "Path=C:\\表 示\\db 'where it lies\r\n  Tenso = Tensu \r\nEmpty=\r\nRemark='only\r\nEq=a=b\r\n"
      "表ア=ア\r\n表チ=チ\r\n[database]\r\nLate=1\r\n[End]\r\nLast=x");
  const struct {
    const char* section;
    const char* key;
    const char* value;
  } cases[] = {
      {"DataBase", "Path", "C:\\表 示\\db"},
      {"DATABASE", "path", "C:\\表 示\\db"},
      {"DataBase", "Tenso", "Tensu"},
      {"DataBase", "Empty", ""},
      {"DataBase", "Remark", ""},
      {"DataBase", "Eq", "a=b"},
      {"DataBase", "表チ", "チ"},  // differs from the key before only as a letter's case does
      {"DataBase", "Last", ""},
      {"DataBase", ";Path", ""},
      {"End", "Last", "x"},
      {"Missing", "Path", ""},
  };
  for (const auto& [section, key, value] : cases) EXPECT_EQ(profile.Read(section, key), value) << key;
  EXPECT_EQ(Profile(folder / "missing.ini").Read("DataBase", "Path"), "");
}

TEST_F(ProfileTest, WritesOneValueAndKeepsTheRest) {
  Store("; 設定\r\n[A]\r\nX = 1  'remark\r\njunk\r\n\r\n; about B\r\n[B]\r\nX=2\r\nY=\r\n\r\n[C]\r\nZ=3");
  EXPECT_TRUE(profile.Write("a", "x", "東京"));
  EXPECT_TRUE(profile.Write("A", "New", "n"));
  EXPECT_TRUE(profile.Write("B", "Y", std::string(300, 'y')));
  EXPECT_TRUE(profile.Write("C", "Z2", "4"));
  EXPECT_TRUE(profile.Write("D", "E", "5"));
  EXPECT_EQ(Stored(),
            "; 設定\r\n[A]\r\nX = 東京  'remark\r\nNew=n\r\njunk\r\n\r\n; about B\r\n[B]\r\nX=2\r\nY=" +
                std::string(300, 'y') + "\r\n\r\n[C]\r\nZ=3\r\nZ2=4\r\n\r\n[D]\r\nE=5\r\n");
  EXPECT_EQ(profile.Read("B", "Y").size(), 300u);
}

TEST_F(ProfileTest, KeepsPlainLineEnds) {
  Store("[A]\nX=1\n");
  EXPECT_TRUE(profile.Write("A", "Y", "2"));
  EXPECT_EQ(Stored(), "[A]\nX=1\nY=2\n");
}

TEST_F(ProfileTest, MakesAMissingFile) {
  EXPECT_TRUE(profile.Write("A", "X", "1"));
  EXPECT_EQ(Stored(), "[A]\r\nX=1\r\n");
}

TEST_F(ProfileTest, ALinkStaysALinkAndAFileKeepsItsRights) {
  namespace fs = std::filesystem;
  folder.Write("elsewhere/real.ini", "[A]\r\nX=1\r\n");
  fs::permissions(folder / "elsewhere/real.ini", fs::perms::owner_read | fs::perms::owner_write);
  fs::create_symlink(folder / "elsewhere/real.ini", profile.File());
  EXPECT_TRUE(profile.Write("A", "X", "2"));
  EXPECT_TRUE(fs::is_symlink(profile.File()));
  EXPECT_EQ(Profile(folder / "elsewhere/real.ini").Read("A", "X"), "2");
  EXPECT_EQ(fs::status(profile.File()).permissions(), fs::perms::owner_read | fs::perms::owner_write);
}

TEST_F(ProfileTest, RefusesWhatItCouldNotReadBack) {
  Store("[A]\r\nX=1\r\n");
  for (const char* value : {"한", "a\nY=2", "a\rb", "O'Hara"}) EXPECT_FALSE(profile.Write("A", "X", value));
  EXPECT_FALSE(profile.Write("A", "X\r\nY", "1"));
  EXPECT_EQ(Stored(), "[A]\r\nX=1\r\n");
  EXPECT_FALSE(Profile(folder / "no/such/folder.ini").Write("A", "X", "1"));
}

TEST_F(ProfileTest, ReadsFoldersWithEitherSeparator) {
  Store("[F]\r\nA=/data\\db\\\r\nB=/data/db//\r\nC=sub\\db\r\nD=\r\nE=/\r\n");
  const std::pair<const char*, const char*> cases[] = {
      {"A", "/data/db"}, {"B", "/data/db"}, {"C", "/home/me/sub/db"}, {"D", "/home/me"}, {"E", "/"}};
  for (const auto& [key, path] : cases) EXPECT_EQ(profile.ReadFolder("F", key, "/home/me"), path) << key;
}

TEST_F(ProfileTest, WritersInTwoProcessesKeepEachOthersKeys) {
  constexpr int kKeys = 50;
  const auto writeAll = [&](const std::string& section) {
    for (int i = 0; i < kKeys; ++i) {
      if (!profile.Write(section, "K" + std::to_string(i), "1")) return false;
    }
    return true;
  };
  const pid_t child = fork();
  if (child == 0) _exit(writeAll("Child") ? 0 : 1);
  EXPECT_TRUE(writeAll("Parent"));
  int status = -1;
  ASSERT_EQ(waitpid(child, &status, 0), child);
  EXPECT_EQ(status, 0);
  for (int i = 0; i < kKeys; ++i) {
    EXPECT_EQ(profile.Read("Child", "K" + std::to_string(i)), "1") << i;
    EXPECT_EQ(profile.Read("Parent", "K" + std::to_string(i)), "1") << i;
  }
}
