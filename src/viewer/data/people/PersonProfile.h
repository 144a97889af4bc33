#pragma once

#include "viewer/data/people/Person.h"
#include "viewer/grid/clsGridItem.h"

/// What the head of a person's page says.
struct PersonProfile {
  /// A text, and for some a link right behind it.
  struct Label {
    QString text;
    clsGridItem link{};
  };

  QString name;
  QString reading;
  QString madeOn;
  /// In two lines: one pair below each other after the other. Those that don't apply are empty.
  std::vector<Label> labels;
};

PersonProfile JockeyProfile(Database& database, const Person& jockey);
PersonProfile TrainerProfile(Database& database, const Person& trainer);
PersonProfile OwnerProfile(Database& database, const Person& owner);
PersonProfile BreederProfile(Database& database, const Person& breeder);
