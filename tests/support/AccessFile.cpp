#include "support/AccessFile.h"

#include <filesystem>

#include "core/text/Cp932.h"

namespace {

/// Where the two versions of the format differ; offsets are in bytes.
struct Format {
  size_t pageSize;
  size_t countSize;  ///< of the counts and offsets inside a row
  size_t rowCountInPage;
  size_t rowCount, columnCount, usageMap, firstColumn;  ///< in a table's definition
  size_t columnSize, columnNumber;                      ///< of and in a column's definition
};
constexpr Format kAccess97{2048, 1, 8, 12, 25, 35, 43, 18, 1};
constexpr Format kAccess2000{4096, 2, 12, 16, 45, 55, 63, 25, 5};

std::string Number(size_t value, size_t size) {
  std::string bytes;
  for (size_t i = 0; i < size; ++i) bytes += static_cast<char>(value >> 8 * i);
  return bytes;
}

void Put(std::string& bytes, size_t offset, const std::string& part) {
  bytes.replace(offset, part.size(), part);
}

class Writer {
public:
  explicit Writer(bool isAccess97) : mIsAccess97(isAccess97), mFormat(isAccess97 ? kAccess97 : kAccess2000) {}

  std::string Write(const AccessFile& file) {
    // Page 1 stays empty; the catalogue's definition is page 2, the table's page 3.
    for (int i = 0; i < 4; ++i) NewPage(0);
    Put(mPages[0], 0x14, Number(mIsAccess97 ? 0 : 1, 1));
    Put(mPages[0], 0x3E, "\xFB\x8A\xBC\x4E");  // "no key", as the header's cipher has it
    AddTable(2, {.table = "MSysObjects",
                 .columns = {{"Id", AccessFile::kLong}, {"Name"}, {"Type", AccessFile::kInteger}},
                 .rows = {{"2", "MSysObjects", "1"}, {"3", file.table, "1"}}});
    AddTable(3, file);
    std::string bytes;
    for (const std::string& page : mPages) bytes += page;
    return bytes;
  }

private:
  size_t NewPage(char type) {
    mPages.emplace_back(mFormat.pageSize, '\0')[0] = type;
    return mPages.size() - 1;
  }

  std::string Text(const std::string& text) const {
    if (mIsAccess97) return Cp932FromUtf8(text).value();
    std::string bytes;
    for (const char16_t unit : std::filesystem::path(text).u16string()) bytes += Number(unit, 2);
    return bytes;
  }

  /// Every column is one of variable length.
  std::string RowBytes(const AccessFile& table, const AccessFile::Row& row) const {
    std::string bytes = Number(row.size(), mFormat.countSize);
    std::string offsets;
    std::string hasValue((row.size() + 7) / 8, '\0');
    for (size_t i = 0; i < row.size(); ++i) {
      offsets.insert(0, Number(bytes.size(), mFormat.countSize));
      if (!row[i]) continue;
      hasValue[i / 8] |= static_cast<char>(1 << i % 8);
      const AccessFile::Type type = table.columns[i].type;
      bytes += type == AccessFile::kText ? Text(*row[i])
                                         : Number(std::stoul(*row[i]), type == AccessFile::kLong ? 4 : 2);
    }
    return bytes + Number(bytes.size(), mFormat.countSize) + offsets + Number(row.size(), mFormat.countSize) +
           hasValue;
  }

  /// Rows fill a page from its end, their offsets from its beginning. Gives the pages.
  std::vector<size_t> AddRows(size_t owner, const std::vector<std::string>& rows, size_t deleted = 0) {
    std::vector<size_t> pages;
    for (size_t i = 0, count = 0, start = 0; i < rows.size(); ++i) {
      if (count == 255 || start < rows[i].size() + mFormat.rowCountInPage + 2 * count + 4) {
        pages.push_back(NewPage(1));
        Put(mPages.back(), 4, Number(owner, 4));
        count = 0;
        start = mFormat.pageSize;
      }
      start -= rows[i].size();
      Put(mPages.back(), start, rows[i]);
      Put(mPages.back(), mFormat.rowCountInPage, Number(++count, 2));
      Put(mPages.back(), mFormat.rowCountInPage + 2 * count, Number(start | (i < deleted ? 0xC000 : 0), 2));
    }
    return pages;
  }

  /// A row that lists pages of bits, one bit for each page of the file. Gives the pointer to it.
  std::string AddUsageMap(const std::vector<size_t>& used) {
    const size_t bits = (mFormat.pageSize - 4) * 8;
    std::string map = "\1";
    for (size_t first = 0; first <= (used.empty() ? 0 : used.back()); first += bits) {
      map += Number(NewPage(5), 4);
      for (const size_t page : used) {
        if (page / bits == first / bits)
          mPages.back()[4 + page % bits / 8] |= static_cast<char>(1 << page % 8);
      }
    }
    return Number(AddRows(0, {map})[0] << 8, 4);
  }

  void AddTable(size_t page, const AccessFile& table) {
    std::vector<std::string> rows;
    for (const AccessFile::Row& row : table.rows) rows.push_back(RowBytes(table, row));
    const std::string map = AddUsageMap(AddRows(page, rows, table.deletedRows));

    std::string definition(mFormat.firstColumn, '\0');
    const std::string columnCount = Number(table.columns.size(), 2);
    Put(definition, mFormat.rowCount, Number(rows.size() - table.deletedRows + table.moreRowsInHeader, 4));
    Put(definition, mFormat.columnCount - 2, columnCount + columnCount);
    Put(definition, mFormat.usageMap, map + map);
    std::string names;
    for (size_t i = 0; i < table.columns.size(); ++i) {
      std::string column(mFormat.columnSize, '\0');
      column[0] = table.columns[i].type;
      Put(column, mFormat.columnNumber, Number(i, 2) + Number(i, 2) + Number(i, 2));
      definition += column;
      const std::string name = Text(table.columns[i].name);
      names += Number(name.size(), mFormat.countSize) + name;
    }
    definition += names;
    // It goes on from page to page, behind the eight bytes that name the next one.
    for (size_t done = 8; done < definition.size(); done += mFormat.pageSize - 8) {
      mPages[page][0] = 2;
      Put(mPages[page], 8, definition.substr(done, mFormat.pageSize - 8));
      const size_t next = done + mFormat.pageSize - 8 < definition.size() ? NewPage(2) : 0;
      Put(mPages[page], 4, Number(next, 4));
      page = next;
    }
  }

  bool mIsAccess97;
  Format mFormat;
  std::vector<std::string> mPages;
};

}  // namespace

std::string AccessFile::Bytes() const {
  return Writer(isAccess97).Write(*this);
}
