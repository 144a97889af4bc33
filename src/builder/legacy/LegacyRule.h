#pragma once

#include <optional>
#include <string>
#include <string_view>

/// What a column stores of a value of the older database. Unlike a record's field, such a value may be NULL
/// and of any length; so a test names its length, and "00" is not "0000".
struct LegacyRule {
  /// Every conversion takes NULL as the empty text.
  enum Conversion : unsigned char {
    AsRead,  ///< NULL stays NULL in a new row, and empties the column of a stored one
    Trimmed,
    Quote,       ///< TrimQuote
    ShortQuote,  ///< the first 36 characters of TrimQuote
    Blank,       ///< TrimBlank
    Zero,        ///< TrimZero
    Zero3,       ///< TrimZero3
    Zero6,       ///< TrimZero6
    Amount,      ///< TrimZero9
    Number,      ///< the leading digits as a number; "0" when there are none
    Zeros,       ///< no value is read: `length` zeros
    None,        ///< no value is read, and none is stored
  };
  /// A value that fails its test is not stored. NULL fails every test.
  enum Test : unsigned char { Always, NotNull, NotZeros, NotBlanks, NotZerosOrBlanks, IsOne };

  Conversion conversion = AsRead;
  Test test = Always;
  size_t length = 0;
  /// How many columns behind this one get no value either when the test fails.
  size_t followers = 0;

  bool ReadsValue() const { return conversion != Zeros && conversion != None; }
  bool Passes(std::optional<std::string_view> value) const;
  std::string Convert(std::string_view value) const;
};
