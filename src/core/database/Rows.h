#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace SQLite {
class Statement;
}

class Rows;

/// One row of a finished query. Copies are cheap and stay valid without the `Rows` that it came from.
/// Columns are found by name without regard to case; a name that the query did not select throws
/// std::out_of_range. NULL, "" and "0" are three different things.
class Row {
public:
  /// Nothing for NULL.
  std::optional<std::string_view> Get(std::string_view column) const;
  std::optional<std::string_view> Get(size_t column) const;
  /// The text, or `null` for NULL.
  std::string Text(std::string_view column, std::string_view null = "") const;
  bool IsNull(std::string_view column) const { return !Get(column); }

private:
  friend class Rows;
  struct Data;
  Row(std::shared_ptr<const Data> data, size_t index) : mData(std::move(data)), mIndex(index) {}

  std::shared_ptr<const Data> mData;
  size_t mIndex;
};

/// All rows of a query, copied into memory, so that no cursor stays open.
class Rows {
public:
  /// Runs the statement to its end, or until it has given `most` rows: then it stays open for the next ones.
  explicit Rows(SQLite::Statement& statement, size_t most = SIZE_MAX);

  size_t Size() const;
  bool Empty() const { return Size() == 0; }
  Row operator[](size_t index) const { return Row(mData, index); }

  class Iterator {
  public:
    Iterator(const Rows& rows, size_t index) : mRows(rows), mIndex(index) {}
    Row operator*() const { return mRows[mIndex]; }
    Iterator& operator++() { return ++mIndex, *this; }
    bool operator!=(const Iterator& other) const { return mIndex != other.mIndex; }

  private:
    const Rows& mRows;
    size_t mIndex;
  };
  Iterator begin() const { return {*this, 0}; }
  Iterator end() const { return {*this, Size()}; }

private:
  std::shared_ptr<const Row::Data> mData;
};
