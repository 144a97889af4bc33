/*
 * Copies one column of a code table into a hash when built, then answers each lookup from it or
 * from the fallback.
 */
#include "viewer/data/format/CodeTable.h"

CodeTable::CodeTable(std::span<const CodeTexts> rows, const char* otherwise, int column)
    : mOtherwise(otherwise) {
  for (const CodeTexts& row : rows) {
    // A null text leaves the code out, so it gets the fallback; an empty text is an answer.
    if (const char* text = row.texts[column]) mTexts.insert(row.code, text);
  }
}

QString CodeTable::operator()(const QString& code) const {
  const auto found = mTexts.find(code);
  if (found != mTexts.end()) return *found;
  if (!mOtherwise.contains("%1")) return mOtherwise;
  return code.isEmpty() ? "" : QString(mOtherwise).replace("%1", code);
}
