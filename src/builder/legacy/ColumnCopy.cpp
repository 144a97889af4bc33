/*
 * Copies fields by rules: the constructor looks up each source column once and reserves a run of
 * target columns, and `Fill` then puts field i at `mFirstValue` + i for every row.
 */
#include "builder/legacy/ColumnCopy.h"

ColumnCopy::ColumnCopy(const std::vector<LegacyField>& fields, LegacyReader& source,
                       std::vector<std::string>& columns)
    : mFields(fields), mSource(source), mFirstValue(columns.size()) {
  for (const LegacyField& field : fields) {
    columns.push_back(field.column);
    // Only what an insert reads is demanded; an update rule whose column is missing is passed over
    // in `Fill`.
    const bool isNeeded = field.insert.ReadsValue() && !field.mayBeMissing;
    mSourceColumns.push_back(isNeeded ? source.Column(field.source) : source.FindColumn(field.source));
  }
}

bool ColumnCopy::Fill(bool isNew, RowValues& values) const {
  bool filledAny = false;
  for (size_t i = 0; i < mFields.size(); ++i) {
    const LegacyRule& rule = isNew ? mFields[i].insert : mFields[i].update;
    if (rule.conversion == LegacyRule::None || (rule.ReadsValue() && !mSourceColumns[i])) continue;
    const std::optional<std::string_view> value =
        rule.ReadsValue() ? mSource.Get(*mSourceColumns[i]) : std::nullopt;
    if (!rule.Passes(value)) {
      // A rule that fails takes its followers with it: with two followers at i = 5, the loop goes
      // on at 8.
      i += rule.followers;
    } else if (value || !isNew || rule.conversion != LegacyRule::AsRead) {
      // NULL is converted like an empty text, except that a plain copy into a new row leaves the
      // column unset.
      values.Set(mFirstValue + i, rule.Convert(value.value_or("")));
      filledAny = true;
    }
  }
  return filledAny;
}
