#pragma once

#include <optional>

#include "viewer/data/access/DataRow.h"
#include "viewer/grid/clsGridItem.h"

/// What the page of a racehorse, a foal or a breeding horse knows at once: its row, and the texts of its
/// head.
struct HorseProfile {
  /// A line of the head: a text, or a caption with the link behind it. Empty for what is not known.
  struct Fact {
    QString text;
    clsGridItem link{};
  };

  DataRow row;
  clsGridItem name;
  /// From the left, each from the top.
  std::vector<std::vector<Fact>> columns;
};

/// The value behind its caption; nothing when the value is blank or zeros.
HorseProfile::Fact Captioned(const char* caption, const QString& value);

/// A name that leads to its page, if it has one.
clsGridItem NameLink(Database& database, const QString& name, const char* viewerName, const QString& code);
