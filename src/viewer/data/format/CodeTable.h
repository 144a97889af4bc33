#pragma once

#include <QHash>
#include <QString>
#include <span>

/// A code and up to four texts for it: tables that know the same codes stand side by side.
struct CodeTexts {
  const char* code;
  const char* texts[4];
};

/// What a code is shown as: `table(code)`.
class CodeTable {
public:
  /// `otherwise` is what a code outside the table gives; "%1" in it is the code. What holds no code at all
  /// gives the empty text then.
  CodeTable(std::span<const CodeTexts> rows, const char* otherwise, int column = 0);

  QString operator()(const QString& code) const;

private:
  QHash<QString, QString> mTexts;
  QString mOtherwise;
};
