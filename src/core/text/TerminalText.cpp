/*
 * Converts UTF-8 to the character set of the user's locale through iconv. The encoding is
 * determined at the first call and kept for the life of the process.
 */
#include "core/text/TerminalText.h"

#include <iconv.h>
#include <langinfo.h>
#include <locale.h>

namespace {

// Reads the environment into a locale object of its own, so the program's global locale is neither
// needed nor changed.
std::string EncodingOfTheLocale() {
  const locale_t locale = newlocale(LC_CTYPE_MASK, "", nullptr);
  if (!locale) return "UTF-8";
  // Copied, because the returned pointer may not outlive the locale.
  const std::string encoding = nl_langinfo_l(CODESET, locale);
  freelocale(locale);
  return encoding == "ANSI_X3.4-1968" ? "UTF-8" : encoding;
}

}  // namespace

std::string TerminalText(std::string_view utf8) {
  static const std::string encoding = EncodingOfTheLocale();
  return encoding == "UTF-8" ? std::string(utf8) : EncodedText(utf8, encoding);
}

std::string EncodedText(std::string_view utf8, const std::string& encoding) {
  const iconv_t converter = iconv_open((encoding + "//TRANSLIT").c_str(), "UTF-8");
  // An encoding unknown to iconv gets the text back as UTF-8.
  if (converter == iconv_t(-1)) return std::string(utf8);
  std::string input(utf8);
  std::string output(utf8.size() * 4 + 16, '\0');
  char* from = input.data();
  char* to = output.data();
  size_t fromLeft = input.size();
  size_t toLeft = output.size();
  iconv(converter, &from, &fromLeft, &to, &toLeft);
  // Without input, this writes the closing shift sequence that stateful encodings such as
  // ISO-2022-JP need.
  iconv(converter, nullptr, nullptr, &to, &toLeft);
  iconv_close(converter);
  output.resize(output.size() - toLeft);
  return output;
}
