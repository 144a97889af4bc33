#pragma once

#include <string>
#include <string_view>
#include <vector>

/// The values of one row, reused from row to row so that nothing is allocated on the way. A value that is not
/// set is NULL in a new row and keeps the stored one in an update.
class RowValues {
public:
  explicit RowValues(size_t count) : mTexts(count), mSet(count) {}

  void Set(size_t index, std::string_view text) {
    mTexts[index].assign(text);
    mSet[index] = true;
  }
  void Unset(size_t index) { mSet[index] = false; }
  void UnsetAll() { mSet.assign(mSet.size(), false); }

  /// For filling a text in place; `SetFilled` tells whether it became a value.
  std::string& Buffer(size_t index) { return mTexts[index]; }
  void SetFilled(size_t index, bool set) { mSet[index] = set; }

  bool IsSet(size_t index) const { return mSet[index]; }
  const std::string& Text(size_t index) const { return mTexts[index]; }
  size_t Size() const { return mTexts.size(); }

private:
  std::vector<std::string> mTexts;
  std::vector<char> mSet;
};
