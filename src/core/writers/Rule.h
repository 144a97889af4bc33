#pragma once

#include <string>
#include <string_view>

/// What a column stores of a record's field.
struct Rule {
  enum Conversion : unsigned char {
    Raw,       ///< as delivered
    RawBlank,  ///< as delivered, followed by one blank
    Trimmed,
    Quote,   ///< TrimQuote
    Blank,   ///< TrimBlank
    Zero,    ///< TrimZero
    Amount,  ///< TrimZero9
    Number,  ///< the leading digits as a number; "0" when there are none
    Kana,    ///< ToZenkakuKana
    None,    ///< nothing: the column keeps what it holds
  };
  /// A field that is all zeros or all blanks may store something else.
  enum Test : unsigned char { Always, UnlessZeros, UnlessBlank };
  enum Instead : unsigned char { Nothing, StoreZero, StoreBlank };

  Conversion conversion = Raw;
  Test test = Always;
  Instead instead = Nothing;
  /// How many fields behind this one have no value either when the test finds it empty.
  int followers = 0;

  /// Whether the field is empty by the test.
  bool IsEmpty(std::string_view bytes) const;
  /// Converts the field's bytes into `text`. False: no value, which an insert stores as NULL and an update
  /// takes as "keep what is there".
  bool Apply(std::string_view bytes, std::string& text) const;
};

inline constexpr Rule kRaw{};
inline constexpr Rule kKeep{Rule::None};
inline constexpr Rule kTrim{Rule::Trimmed};
inline constexpr Rule kQuote{Rule::Quote};
inline constexpr Rule kZero{Rule::Zero};
inline constexpr Rule kNumber{Rule::Number};
inline constexpr Rule kRawZero{Rule::Raw, Rule::UnlessZeros, Rule::StoreZero};      ///< "000" becomes "0"
inline constexpr Rule kRawUnlessZeros{Rule::Raw, Rule::UnlessZeros};                ///< "000" is no value
inline constexpr Rule kRawUnlessBlank{Rule::Raw, Rule::UnlessBlank};                ///< "   " is no value
inline constexpr Rule kRawOrBlank{Rule::Raw, Rule::UnlessBlank, Rule::StoreBlank};  ///< "   " becomes " "
