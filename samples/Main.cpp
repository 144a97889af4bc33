/*
 * Reads the command line and writes either a made-up racing world or only the race-day files of
 * its last day. The first word is the folder; the rest goes to WishOf, which returns the options
 * or nothing. The exit code is 2 for words that make no sense, 1 for a failure while writing and 0
 * otherwise.
 */
#include <charconv>
#include <iostream>
#include <optional>
#include <string_view>
#include <vector>

#include "SampleWorld.h"
#include "core/jobs/LocalTime.h"

namespace {

constexpr std::string_view kUsage =
    "usage: ranika-sample <service-folder> [--days N] [--until yyyymmdd] [--seed S] [--odds-days N]\n"
    "       ranika-sample <service-folder> --live hhmm [--until yyyymmdd] [--seed S]\n"
    "Writes a made-up racing world as the files that the data service would deliver.\n"
    "  --days N          days of races, the last one included (60)\n"
    "  --until yyyymmdd  the last day: its races are entered, not run (today)\n"
    "  --seed S          another number makes another world (1)\n"
    "  --odds-days N     days with odds and votes, which are large (14)\n"
    "  --live hhmm       writes only the last day's race-day data, as they stand at that time\n";

std::optional<long> NumberOf(std::string_view text) {
  long number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // Reading stops at the first character that doesn't belong to the number, so the test of the end
  // refuses 12x. Empty text and numbers too large for a long come back as errors.
  if (error != std::errc() || end != text.data() + text.size() || number < 0) return std::nullopt;
  return number;
}

struct Wish {
  SampleOptions options;
  std::optional<int> live;  ///< minutes after midnight
};

/// Nothing when the words make no sense.
std::optional<Wish> WishOf(const std::vector<std::string_view>& words) {
  Wish wish;
  SampleOptions& options = wish.options;
  options.until = Today();
  options.days = 60;
  // Words are taken in pairs of name and value, and a repeated option overwrites the earlier one.
  for (size_t i = 0; i < words.size(); i += 2) {
    // Every value has to be a number, even the eight digits of --until; a last name without a
    // value ends here too.
    const std::optional<long> number = i + 1 < words.size() ? NumberOf(words[i + 1]) : std::nullopt;
    if (!number) return std::nullopt;
    // --days needs at least 1, while --odds-days may be 0. --live 1530 becomes 15 * 60 + 30 = 930,
    // and 1575 is refused for its minutes.
    if (words[i] == "--days" && *number > 0 && *number < 100000)
      options.days = static_cast<int>(*number);
    else if (words[i] == "--odds-days" && *number < 100000)
      options.oddsDays = static_cast<int>(*number);
    else if (words[i] == "--seed")
      options.seed = static_cast<uint64_t>(*number);
    else if (words[i] == "--live" && *number < 2400 && *number % 100 < 60)
      wish.live = static_cast<int>(*number / 100 * 60 + *number % 100);
    else if (const auto date = DateOfText(words[i + 1]); words[i] == "--until" && date)
      options.until = *date;
    else
      return std::nullopt;
  }
  return wish;
}

}  // namespace

int main(int count, char** words) {
  // The minimum keeps the beginning of the range from passing its end when no folder is given.
  const std::vector<std::string_view> rest(words + std::min(count, 2), words + count);
  const std::optional<Wish> wish = WishOf(rest);
  // The count is tested first, since words[1] is a folder only from two words on. A dash there
  // means that an option stands in the folder's place.
  if (count < 2 || words[1][0] == '-' || !wish) {
    std::cerr << kUsage;
    return 2;
  }
  try {
    if (wish->live)
      WriteSampleRaceDay(words[1], wish->options, *wish->live);
    else
      WriteSampleWorld(words[1], wish->options);
  } catch (const std::exception& error) {
    std::cerr << "ranika-sample: " << error.what() << "\n";
    return 1;
  }
}
