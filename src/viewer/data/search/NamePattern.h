#pragma once

#include <QStringList>
#include <string>
#include <string_view>

/// Where in a name the typed text stands; in the order of the page's list.
enum class FindMode { Prefix, Suffix, Contains };

/// Whether ッ is another letter than ツ. Older names were registered without small kana.
enum class SmallKana { Distinct, AsLarge };

/// What the user typed, as a test of stored names. Both are compared without blanks and apostrophes (names
/// are stored without these), in either kana script, either width and either case. Every other character
/// stands for itself, and the empty text fits every name.
class NamePattern {
public:
  NamePattern(const QString& typed, FindMode mode, SmallKana smallKana);

  /// `name` is UTF-8, as it is stored, with or without its padding.
  bool Fits(std::string_view name) const;

  /// Only such a text can fit an English name.
  bool IsLatin() const;
  /// Whether `SmallKana` makes a difference to it.
  bool HasKanaOfTwoSizes() const;
  /// A horse's name that fits begins with one of these, which leads to it in an index; one empty text when it
  /// may begin with anything. Such names are written in full-width katakana or in Latin letters.
  QStringList Beginnings() const;

private:
  std::u16string mText;
  FindMode mMode;
  SmallKana mSmallKana;
};
