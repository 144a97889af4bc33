/*
 * Judges and reshapes single values of the older database: Passes says whether a value may be
 * stored, Convert gives the text to store, and neither calls the other.
 */
#include "builder/legacy/LegacyRule.h"

#include "core/text/FieldText.h"

bool LegacyRule::Passes(std::optional<std::string_view> value) const {
  // Settled before the NULL check, so Always is the one test that NULL passes.
  if (test == Always) return true;
  if (!value) return false;
  // Size and content must both match: with length 4, "0000" is a run, while "00" is not and passes
  // NotZeros.
  const auto isRunOf = [&](char c) {
    return value->size() == length && value->find_first_not_of(c) == std::string_view::npos;
  };
  switch (test) {
    case NotZeros:
      return !isRunOf('0');
    case NotBlanks:
      return !isRunOf(' ');
    case NotZerosOrBlanks:
      return !isRunOf('0') && !isRunOf(' ');
    case IsOne:
      return *value == "1";
    case Always:
    case NotNull:
      break;
  }
  return true;
}

std::string LegacyRule::Convert(std::string_view value) const {
  switch (conversion) {
    case Trimmed:
      return std::string(Trim(value));
    case Quote:
      return TrimQuote(value);
    case ShortQuote:
      return std::string(Characters(TrimQuote(value), 1, 36));
    case Blank:
      return std::string(TrimBlank(value));
    case Zero:
      return std::string(TrimZero(value));
    case Zero3:
      return std::string(TrimZero3(value));
    case Zero6:
      return std::string(TrimZero6(value));
    case Amount:
      return std::string(TrimZero9(value));
    case Number:
      return std::to_string(Val(value));
    case Zeros:
      return std::string(length, '0');
    case AsRead:
    case None:
      break;
  }
  return std::string(value);
}
