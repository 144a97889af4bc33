#include "builder/legacy/LegacyReader.h"

// In this order: mdbtools.h includes glib.h as C, which GLib's templates don't survive.
#include <glib.h>
#include <mdbtools.h>

#include <cstdlib>
#include <map>
#include <stdexcept>
#include <vector>

#include "core/text/FieldText.h"

namespace {

constexpr unsigned long kCataloguePage = 2;
constexpr int kRowsOfPage = 256;
/// Of a row's entry in its page. The flag marks a deleted row, and one that has moved to another page, where
/// it is met again.
constexpr int kRowOffsetBits = 0x1FFF;
constexpr int kRowIsGone = 0x4000;
/// The kind of the map and one page number.
constexpr size_t kSmallestUsageMap = 5;

struct WithoutCase {
  bool operator()(std::string_view a, std::string_view b) const {
    return a.size() != b.size() ? a.size() < b.size() : g_ascii_strncasecmp(a.data(), b.data(), a.size()) < 0;
  }
};

/// The library takes its encodings from the environment. Left alone, it reads the Japanese of Access 97 as
/// plain Shift-JIS, which lacks "Ⅰ" and "﨑".
void ChooseEncodings() {
  if (std::getenv("MDBICONV")) unsetenv("MDBICONV");
  const char* const chosen = std::getenv("MDB_JET3_CHARSET");
  if (!chosen || std::string_view(chosen) != "CP932") setenv("MDB_JET3_CHARSET", "CP932", 1);
}

}  // namespace

class LegacyReader::File {
public:
  explicit File(const std::filesystem::path& path) : mName(path.filename().string()) {
    std::error_code error;
    const std::uintmax_t size = std::filesystem::file_size(path, error);
    if (error) Fail("が見つかりません。");
    ChooseEncodings();
    mHandle.reset(mdb_open(path.c_str(), MDB_NOFLAGS));
    if (!mHandle) Fail("を Access のファイルとして開けません。");
    // The library would fill up half a page with zeros and go on.
    if (size % static_cast<size_t>(mHandle->fmt->pg_size) != 0) FailAsDamaged();
  }

  MdbHandle* Handle() const { return mHandle.get(); }

  [[noreturn]] void Fail(const std::string& words) const { throw std::runtime_error(mName + " " + words); }
  [[noreturn]] void FailAsDamaged() const { Fail("が壊れています。"); }

private:
  std::string mName;
  std::unique_ptr<MdbHandle, decltype(&mdb_close)> mHandle{nullptr, mdb_close};
};

/// Takes rows apart itself: in the library's bound columns NULL looks like the empty text, and every column
/// would be converted whether anybody reads it or not.
class LegacyReader::Table {
public:
  Table(const File& file, unsigned long page) : mFile(file), mHandle(file.Handle()) {
    mEntry.mdb = mHandle;
    mEntry.object_type = MDB_TABLE;
    mEntry.table_pg = page;
    mDefinition.reset(mdb_read_table(&mEntry));
    if (!mDefinition || mDefinition->map_sz < kSmallestUsageMap || mDefinition->num_cols > MDB_MAX_COLS ||
        !mdb_read_columns(mDefinition.get())) {
      mFile.FailAsDamaged();
    }
    mFields.resize(mDefinition->num_cols);
    mTexts.resize(mDefinition->num_cols);
    for (size_t i = 0; i < mFields.size(); ++i) mColumns.emplace(Definition(i).name, i);
  }

  /// The page of a table's definition. The library's own search also reads the properties of all objects, and
  /// never ends with some damaged ones.
  static unsigned long PageOf(const File& file, std::string_view name) {
    Table catalogue(file, kCataloguePage);
    const auto id = catalogue.Find("Id");
    const auto objectName = catalogue.Find("Name");
    const auto type = catalogue.Find("Type");
    if (!id || !objectName || !type) file.FailAsDamaged();
    std::optional<unsigned long> page;
    catalogue.ForEachRow([&](Position) {
      const std::string found(catalogue.Get(*objectName).value_or(""));
      const bool isNamed = g_ascii_strcasecmp(found.c_str(), std::string(name).c_str()) == 0;
      if (isNamed && Val(catalogue.Get(*type).value_or("")) == MDB_TABLE) {
        page = Val(catalogue.Get(*id).value_or("")) & 0xFFFFFF;
      }
    });
    if (!page) file.Fail("にテーブル " + std::string(name) + " がありません。");
    return *page;
  }

  std::optional<size_t> Find(std::string_view column) const {
    const auto found = mColumns.find(column);
    return found == mColumns.end() ? std::nullopt : std::optional(found->second);
  }

  size_t PromisedRows() const { return mDefinition->num_rows; }

  void ForEachRow(const std::function<void(Position)>& visit) {
    mdb_rewind_table(mDefinition.get());
    // A damaged map may lead back to pages that have been read.
    for (Position lastPage = 0; mdb_read_next_dpg(mDefinition.get()) && mHandle->cur_pg > lastPage;) {
      lastPage = mHandle->cur_pg;
      const int rows = mdb_get_int16(mHandle->pg_buf, mHandle->fmt->row_count_offset);
      for (int row = 0; row < std::min(rows, kRowsOfPage); ++row) {
        if (TakeApart(row)) visit(lastPage * kRowsOfPage + row);
      }
    }
  }

  void MoveTo(Position position) {
    if (!mdb_read_pg(mHandle, static_cast<unsigned long>(position / kRowsOfPage)) ||
        !TakeApart(static_cast<int>(position % kRowsOfPage))) {
      mFile.Fail("を読み込めません。");
    }
  }

  std::optional<std::string_view> Get(size_t index) {
    const MdbColumn& column = Definition(index);
    const MdbField& field = mFields[index];
    // A truth value has no bytes: it lies in the bit that says NULL for other columns.
    if (column.col_type == MDB_BOOL) return field.is_null ? "0" : "1";
    if (field.is_null) return std::nullopt;
    if (field.start < 0 || field.siz < 0 || field.start + field.siz > mHandle->fmt->pg_size) {
      mFile.FailAsDamaged();
    }
    if (mTexts[index].empty()) mTexts[index] = ToText(column, field);
    return mTexts[index];
  }

private:
  const MdbColumn& Definition(size_t index) const {
    return *static_cast<MdbColumn*>(g_ptr_array_index(mDefinition->columns, index));
  }

  /// Finds the values of a row of the page that was read last. False when no row is there.
  bool TakeApart(int row) {
    int start = 0;
    size_t size = 0;
    for (std::string& text : mTexts) text.clear();
    return mdb_find_row(mHandle, row, &start, &size) == 0 && size > 0 && !(start & kRowIsGone) &&
           mdb_crack_row(mDefinition.get(), start & kRowOffsetBits, size, mFields.data()) >= 0;
  }

  std::string ToText(const MdbColumn& column, const MdbField& field) const {
    const std::unique_ptr<char, decltype(&g_free)> text(
        column.col_type == MDB_NUMERIC
            ? mdb_numeric_to_string(mHandle, field.start, column.col_scale, column.col_prec)
            : mdb_col_to_string(mHandle, mHandle->pg_buf, field.start, column.col_type, field.siz),
        g_free);
    return text ? text.get() : "";
  }

  const File& mFile;
  MdbHandle* mHandle;
  MdbCatalogEntry mEntry{};  ///< the definition points to it
  std::unique_ptr<MdbTableDef, decltype(&mdb_free_tabledef)> mDefinition{nullptr, mdb_free_tabledef};
  std::map<std::string_view, size_t, WithoutCase> mColumns;
  std::vector<MdbField> mFields;    ///< of the row on which it stands
  std::vector<std::string> mTexts;  ///< of those fields that have been asked for
};

LegacyReader::LegacyReader(const std::filesystem::path& file, std::string_view table)
    : mFile(std::make_unique<File>(file)),
      mTable(std::make_unique<Table>(*mFile, Table::PageOf(*mFile, table))) {}

LegacyReader::~LegacyReader() = default;

void LegacyReader::Check(const std::filesystem::path& file) {
  const File opened(file);
  const Table catalogue(opened, kCataloguePage);
}

std::optional<size_t> LegacyReader::FindColumn(std::string_view name) const {
  return mTable->Find(name);
}

size_t LegacyReader::Column(std::string_view name) const {
  const std::optional<size_t> column = FindColumn(name);
  if (!column) mFile->Fail("に列 " + std::string(name) + " がありません。");
  return *column;
}

size_t LegacyReader::PromisedRows() const {
  return mTable->PromisedRows();
}

void LegacyReader::ForEachRow(const std::function<void(Position)>& visit) {
  mTable->ForEachRow(visit);
}

void LegacyReader::MoveTo(Position position) {
  mTable->MoveTo(position);
}

std::optional<std::string_view> LegacyReader::Get(size_t column) {
  return mTable->Get(column);
}
