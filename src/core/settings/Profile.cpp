/*
 * Reads and changes single values within the raw bytes of a settings file. Find locates a value,
 * or the spot for a new one, as byte offsets. Read cuts out and converts just that part, and Write
 * replaces or inserts there, so the rest of the file is never converted. Callers pass and get
 * UTF-8; the file holds code page 932.
 */
#include "core/settings/Profile.h"

#include <algorithm>

#include "core/settings/FileUpdate.h"
#include "core/text/Cp932.h"
#include "core/text/FieldText.h"

namespace {

std::string_view Strip(std::string_view text) {
  text.remove_prefix(std::min(text.find_first_not_of(" \t\r"), text.size()));
  return text.substr(0, text.find_last_not_of(" \t\r") + 1);
}

/// Whether bytes of the file spell `name`. They are converted first: a second byte of a Japanese character
/// can look like a letter.
bool Names(std::string_view bytes, std::string_view name) {
  const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 'a' - 'A') : c; };
  return std::ranges::equal(Utf8FromCp932(Strip(bytes)), name, {}, lower, lower);
}

std::string LineEnd(std::string_view bytes) {
  const size_t lineFeed = bytes.find('\n');
  return lineFeed == bytes.npos || (lineFeed > 0 && bytes[lineFeed - 1] == '\r') ? "\r\n" : "\n";
}

/// Where a key stands in the file's bytes, or where it would belong.
struct Place {
  bool hasSection = false;
  bool hasKey = false;
  size_t start = 0;   ///< of the value; without a key, the line to insert it at
  size_t length = 0;  ///< of the value
};

// The first matching section and the first matching key in it count; the next section head ends
// the search. Without the key, start ends up behind the section's last setting, or behind its
// head, so a new key joins the others.
Place Find(std::string_view bytes, std::string_view section, std::string_view key) {
  Place place{.start = bytes.size()};
  for (size_t next, start = 0; start < bytes.size(); start = next) {
    next = std::min(bytes.find('\n', start), bytes.size() - 1) + 1;
    const std::string_view line = Strip(bytes.substr(start, next - start - (bytes[next - 1] == '\n')));
    if (line.starts_with('[')) {
      if (place.hasSection) break;
      place.hasSection = Names(line.substr(1, line.rfind(']') - 1), section);
      if (place.hasSection) place.start = next;
      continue;
    }
    const size_t equals = line.find('=');
    if (!place.hasSection || line.starts_with(';') || equals == line.npos) continue;
    place.start = next;
    if (!Names(line.substr(0, equals), key)) continue;

    // In "A=5 'x" the equals sign is at 1 and the apostrophe at 4, so 4 - 1 - 1 = 2 characters are
    // taken: "5 ". Without an apostrophe the count is huge and substr stops at the line's end.
    const std::string_view untilRemark = line.substr(equals + 1, line.find('\'', equals) - equals - 1);
    const std::string_view value = Strip(untilRemark);
    place.hasKey = true;
    // Both views point into bytes, so the difference is an offset. An empty value starts right
    // behind the equals sign, not behind the blanks.
    place.start = (value.empty() ? untilRemark : value).data() - bytes.data();
    place.length = value.size();
    break;
  }
  return place;
}

}  // namespace

std::string Profile::Read(std::string_view section, std::string_view key) const {
  const std::string bytes = ReadWholeFile(mFile).value_or("");
  const Place place = Find(bytes, section, key);
  return Utf8FromCp932(std::string_view(bytes).substr(place.start, place.length));
}

std::filesystem::path Profile::ReadFolder(std::string_view section, std::string_view key,
                                          const std::filesystem::path& programFolder) const {
  const std::filesystem::path folder = ReplaceAll(Read(section, key), "\\", "/");
  // With the program folder /p, an empty value becomes /p/ and then /p, and a relative db/x/
  // becomes /p/db/x. A whole path takes the program folder's place.
  const std::filesystem::path full = (programFolder / folder).lexically_normal();
  return full.has_filename() ? full : full.parent_path();
}

bool Profile::Write(std::string_view section, std::string_view key, std::string_view value) const {
  const auto sectionBytes = Cp932FromUtf8(section);
  const auto keyBytes = Cp932FromUtf8(key);
  const auto valueBytes = Cp932FromUtf8(value);
  if (!sectionBytes || !keyBytes || !valueBytes) return false;
  if ((*sectionBytes + *keyBytes + *valueBytes).find_first_of("\r\n'") != std::string::npos) return false;

  // Locked before the reading and until Replace is done, else a change that another program makes
  // in between would be lost.
  const FileUpdate update(mFile);
  std::optional<std::string> bytes = ReadWholeFile(mFile);
  if (!bytes) return false;
  const Place place = Find(*bytes, section, key);
  if (place.hasKey) {
    bytes->replace(place.start, place.length, *valueBytes);
  } else {
    const std::string lineEnd = LineEnd(*bytes);
    std::string lines = *keyBytes + "=" + *valueBytes + lineEnd;
    if (!place.hasSection)
      lines = (bytes->empty() ? "" : lineEnd) + "[" + *sectionBytes + "]" + lineEnd + lines;
    // A last line without a line end would otherwise run into the new one.
    if (place.start > 0 && (*bytes)[place.start - 1] != '\n') lines = lineEnd + lines;
    bytes->insert(place.start, lines);
  }
  return update.Replace(*bytes);
}

bool Profile::WriteFile(std::string_view lines) const {
  const auto bytes = Cp932FromUtf8(ReplaceAll(lines, "\n", "\r\n"));
  return bytes && FileUpdate(mFile).Replace(*bytes);
}

bool Profile::Exists() const {
  std::error_code unreadable;
  return std::filesystem::exists(mFile, unreadable);
}
