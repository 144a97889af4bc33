/*
 * Builds parts of a profile's head: captioned facts, and names whose link is set before
 * DropDeadLink gets the item.
 */
#include "viewer/data/horses/HorseProfile.h"

#include "viewer/data/access/DeadLinks.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/runs/RunnerCells.h"

HorseProfile::Fact Captioned(const char* caption, const QString& value) {
  // Without a value the caption goes too.
  return {Emp(value) ? QString() : caption + value};
}

clsGridItem NameLink(Database& database, const QString& name, const char* viewerName, const QString& code) {
  clsGridItem item;
  item.text = Trim(name);
  LinkTo(item, viewerName, code);
  DropDeadLink(database, item);
  return item;
}
