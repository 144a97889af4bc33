#include "core/text/FieldText.h"
#include "core/writers/MasterFields.h"
#include "core/writers/MasterWriters.h"
#include "core/writers/TableWriter.h"

namespace {

/// Owners and breeders: a company's name is stored with its legal form abbreviated.
class OwnerWriter : public TableWriter {
public:
  /// `name`: the column of the name; the record's field with the legal form has "_Co" behind it.
  /// `joining`: whether new rows or updates join the parts of the name, which full-width blanks separate.
  OwnerWriter(Database& main, const FieldTable& fields, const std::string& name, Purpose joining)
      : TableWriter(main, fields),
        mName(IndexOf(name)),
        mNameWithForm(IndexOf(name + "_Co")),
        mJoining(joining) {}

private:
  void Complete(const RecordView& record, Purpose purpose, RowValues& values) override {
    const std::string_view withForm = Bytes(record, mNameWithForm);
    if (withForm == Bytes(record, mName)) return;
    std::string name = TrimQuote(Utf8FromCp932(withForm));
    if (purpose == mJoining) name = ReplaceAll(name, "　", "");
    values.Set(mName, ReplaceAll(ReplaceAll(name, "株式会社", "（株）"), "有限会社", "（有）"));
  }

  const size_t mName;
  const size_t mNameWithForm;
  const Purpose mJoining;
};

}  // namespace

std::unique_ptr<RecordWriter> MakeOwnerWriter(Database& main, MasterNames&) {
  return std::make_unique<OwnerWriter>(main, OwnerFields(), "BanusiName", Purpose::Insert);
}

std::unique_ptr<RecordWriter> MakeBreederWriter(Database& main, MasterNames&) {
  return std::make_unique<OwnerWriter>(main, BreederFields(), "BreederName", Purpose::Update);
}
