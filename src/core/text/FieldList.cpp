/*
 * Expands a short notation into a flat list of field names and widths. Items reads pairs of name
 * and width; a word such as "3{" repeats what stands before its closing brace, by calling Items
 * again for each pass. In a name, # becomes the counter of the innermost repeat and @ that of the
 * one around it: "2{ 2{ x@# 1 } }" gives x11, x12, x21 and x22.
 */
#include "core/text/FieldList.h"

#include <charconv>
#include <stdexcept>

namespace {

class Expander {
public:
  explicit Expander(std::string_view notation) : mRest(notation) {}

  std::vector<NamedWidth> Run() {
    Items(0, 0);
    // Items also stops at a closing brace, so anything left here begins with one too many.
    if (!mRest.empty()) Fail();
    return std::move(mFields);
  }

private:
  /// Reads items up to the closing brace or the end.
  void Items(int counter, int outerCounter) {
    for (std::string_view word = Peek(); !word.empty() && word != "}"; word = Peek()) {
      Next();
      if (word.ends_with('{')) {
        const int count = Number(word.substr(0, word.size() - 1));
        const std::string_view body = mRest;
        for (int i = 1; i <= count; ++i) {
          // Each pass reads the body anew, and after the last one mRest stands behind the brace.
          // Number refuses a count of 0, with which the body would not be skipped.
          mRest = body;
          Items(i, counter);
          if (Next() != "}") Fail();
        }
      } else {
        mFields.push_back({Name(word, counter, outerCounter), Number(Next())});
      }
    }
  }

  static std::string Name(std::string_view pattern, int counter, int outerCounter) {
    std::string name;
    for (const char c : pattern) {
      if (c == '#') {
        name += std::to_string(counter);
      } else if (c == '@') {
        name += std::to_string(outerCounter);
      } else {
        name += c;
      }
    }
    return name;
  }

  std::string_view Peek() {
    // Only blanks and line feeds part words, so a closing brace needs one before it.
    mRest.remove_prefix(std::min(mRest.find_first_not_of(" \n"), mRest.size()));
    return mRest.substr(0, mRest.find_first_of(" \n"));
  }

  std::string_view Next() {
    const std::string_view word = Peek();
    mRest.remove_prefix(word.size());
    return word;
  }

  int Number(std::string_view text) const {
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || number <= 0) Fail();
    return number;
  }

  [[noreturn]] void Fail() const {
    throw std::invalid_argument("malformed field list before: " + std::string(mRest.substr(0, 40)));
  }

  std::string_view mRest;
  std::vector<NamedWidth> mFields;
};

}  // namespace

std::vector<NamedWidth> ExpandFields(std::string_view notation) {
  return Expander(notation).Run();
}
