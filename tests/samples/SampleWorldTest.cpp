#include "samples/SampleWorld.h"

#include <gtest/gtest.h>

#include <fstream>
#include <iterator>
#include <map>

#include "support/TempFolder.h"

namespace {

using Files = std::map<std::string, std::string>;

Files FilesOf(const std::filesystem::path& folder) {
  Files files;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    if (!entry.is_regular_file()) continue;
    std::ifstream file(entry.path(), std::ios::binary);
    files[std::filesystem::relative(entry.path(), folder)] =
        std::string(std::istreambuf_iterator<char>(file), std::istreambuf_iterator<char>());
  }
  return files;
}

Files World(const SampleOptions& options) {
  const TempFolder folder;
  WriteSampleWorld(folder.Path(), options);
  return FilesOf(folder.Path());
}

}  // namespace

TEST(SampleWorld, ADayIsTheSameInEveryRange) {
  const Files all = World({.until = DayOf(2001, 6, 10), .days = 20, .oddsDays = 2, .racecourses = 1});
  const Files fewer = World({.until = DayOf(2001, 6, 3), .days = 9, .oddsDays = 2, .racecourses = 1});
  size_t shared = 0;
  for (const auto& [name, bytes] : fewer) {
    const auto same = all.find(name);
    if (same == all.end()) continue;
    ++shared;
    EXPECT_TRUE(same->second == bytes) << name;
  }
  EXPECT_GT(shared, fewer.size() / 2);
}

TEST(SampleWorld, ALaterLastDayOnlyAddsFiles) {
  const TempFolder folder;
  WriteSampleWorld(folder.Path(), {.until = DayOf(2001, 6, 6), .days = 9, .oddsDays = 0, .racecourses = 1});
  const Files before = FilesOf(folder.Path());
  WriteSampleWorld(folder.Path(), {.until = DayOf(2001, 6, 10), .days = 9, .oddsDays = 0, .racecourses = 1});
  const Files after = FilesOf(folder.Path());
  for (const auto& [name, bytes] : before) EXPECT_TRUE(after.at(name) == bytes) << name;
  EXPECT_TRUE(after.contains("RACE/20010606180000RA.jvd"))
      << "The last day between weekends has results now.";
}
