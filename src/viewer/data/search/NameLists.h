#pragma once

#include <vector>

#include "viewer/data/format/CodeTable.h"
#include "viewer/data/search/NamePattern.h"
#include "viewer/grid/Heading.h"

/// The tabs of the name search, in their order.
enum class FindTab { Horses, Jockeys, Trainers, Owners, Breeders, BreedingHorses };

/// Lists of horses end here.
inline constexpr size_t kMostListed = 2000;

struct NameColumn {
  enum class Shows { Field, EnglishName, FieldUnlessNull, RowNumber, Age, SexAndAge };

  Heading heading;
  /// What it reads of the table, as in a SELECT, and the texts for it when that is a code.
  const char* field = nullptr;
  const CodeTable* codes = nullptr;
  Shows shows = Shows::Field;
};

/// Where a search looks, and how it lists what it finds.
struct NameList {
  const char* table;
  const char* keyField;
  /// The page that a row leads to.
  const char* viewerName;
  /// A row is listed when one of these fits.
  std::vector<const char*> names;
  const char* englishName;
  const char* order;
  SmallKana smallKana = SmallKana::AsLarge;
  /// Said when the list has reached `kMostListed`. The lists of people have none, and no end.
  const char* limitText = nullptr;
  std::vector<NameColumn> columns;
};

const NameList& ListOf(FindTab tab);
/// For a horse's name that is not found as it was typed: the same name with kana of the other size.
const NameList& OldSpellingsList();
