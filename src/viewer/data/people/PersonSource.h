#pragma once

#include <functional>
#include <optional>

#include "viewer/data/people/HorseListGrid.h"
#include "viewer/data/people/PersonProfile.h"
#include "viewer/grid/GridLook.h"

/// What the page of one kind of person shows, and where it comes from.
struct PersonSource {
  struct Grid {
    std::function<clsGridData(Database&, const Person&)> make;
    GridLook look{};
  };
  /// Its grids lie below each other.
  struct Tab {
    const char* caption;
    std::vector<Grid> grids;
  };

  /// Nothing when there is no such person.
  std::optional<Person> Find(Database& database, const QString& code, QDate today) const;

  const char* title;
  std::string table;
  std::string codeColumn;
  PersonProfile (*profile)(Database&, const Person&);
  std::vector<Tab> tabs;
  /// For those whose last tab lists their horses.
  std::optional<HorsesOf> horses{};
};

const PersonSource& clsDataKS();  ///< jockeys
const PersonSource& clsDataCH();  ///< trainers
const PersonSource& clsDataBN();  ///< owners
const PersonSource& clsDataBR();  ///< breeders
