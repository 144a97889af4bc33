/*
 * Turns the bytes of one field into the text that a column stores, or tells that there is no
 * value. The test for an empty field comes first and may put "0" or a blank in its place; the
 * conversion sees what is left.
 */
#include "core/writers/Rule.h"

#include "core/text/Cp932.h"
#include "core/text/FieldText.h"

namespace {

bool HoldsOnly(char c, std::string_view bytes) {
  return bytes.find_first_not_of(c) == std::string_view::npos;
}

}  // namespace

bool Rule::IsEmpty(std::string_view bytes) const {
  // A field of no bytes counts as blank but not as zeros: nothing in it differs from the wanted
  // character, hence the extra check.
  return (test == UnlessZeros && !bytes.empty() && HoldsOnly('0', bytes)) ||
         (test == UnlessBlank && HoldsOnly(' ', bytes));
}

bool Rule::Apply(std::string_view bytes, std::string& text) const {
  if (conversion == None) return false;
  if (test != Always && IsEmpty(bytes)) {
    if (instead == Nothing) return false;
    text = instead == StoreZero ? "0" : " ";
    return true;
  }
  // The buffer may still hold the text of an earlier row, and some conversions append to it.
  text.clear();
  switch (conversion) {
    case Raw:
    case RawBlank:
      AppendUtf8(text, bytes);
      if (conversion == RawBlank) text += ' ';
      break;
    // These work on digits, blanks and apostrophes, which are the same in both encodings.
    case Trimmed:
      AppendUtf8(text, Trim(bytes));
      break;
    case Blank:
      AppendUtf8(text, TrimBlank(bytes));
      break;
    case Zero:
      AppendUtf8(text, TrimZero(bytes));
      break;
    case Amount:
      AppendUtf8(text, TrimZero9(bytes));
      break;
    case Number:
      text = std::to_string(Val(bytes));
      break;
    case Quote:
      AppendUtf8(text, Trim(bytes));
      std::erase(text, '\'');
      // A field of nothing but blanks or apostrophes ends up as one blank, not as an empty text.
      if (text.empty()) text = " ";
      break;
    case Kana:
      text = ToZenkakuKana(Utf8FromCp932(bytes));
      break;
    case None:
      break;
  }
  return true;
}
