#pragma once

#include <QStringView>

#include "viewer/views/ViewPage.h"

/// How the title band leads from one race to the others of its day and racecourse.
enum class RaceChanger { None, Races, SpecialRaces };

/// One page of the viewer, and what its window adds to it.
struct PageKind {
  QStringView viewerName;
  ViewPage* (*create)(const PageContext& context);
  RaceChanger raceChanger = RaceChanger::None;
};

/// nullptr for a name that no page has.
const PageKind* FindPage(QStringView viewerName);
