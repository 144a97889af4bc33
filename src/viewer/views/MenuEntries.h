#pragma once

#include <QString>
#include <span>

/// A page that menus lead to.
struct MenuEntry {
  QString name;
  QString viewerName;
  QString key;
  QString toolTip = {};
};

/// Pages about races, and the searches for horses and people, in the order of all menus.
std::span<const MenuEntry> RaceMenu();
std::span<const MenuEntry> MasterMenu();
