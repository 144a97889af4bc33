#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

/// One search index of the main database file. The creator makes none of them: builder and viewer do.
struct SearchIndex {
  const char* name;
  const char* table;
  const char* column;
  bool ignoresCase;
  /// Pages are unbearably slow without it: it is made at every end of an import, a failed one too.
  bool isEssential;
  std::string_view logText;  ///< written behind the time; when it is empty, the index is made silently
  /// Where the overall bar and the bar below it stand once the index is made.
  std::optional<int> overallBar, bar;
  /// Where the lower bar stands once the index is removed. An index without it is never removed.
  std::optional<int> removalBar;
  /// Where the one bar of the viewer's maintenance stands once the index is made anew.
  std::optional<int> maintenanceBar = {};

  std::string CreateStatement() const;
  std::string DropStatement() const;
};

/// In the order in which they are made and removed.
std::span<const SearchIndex> SearchIndexes();
