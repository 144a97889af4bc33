/*
 * Gathers horses, people and houses and writes their records into the DIFF and BLOD files of a
 * Monday. A Circle holds whom the given races or horses touch; Write walks through it, has
 * mMasters and mStud turn the entries into text, and hands one string per record type to mFiles.
 * WriteRegister fills a Circle from the last starts in the world and goes through the same Write,
 * while former people, course records and the studbook are read straight from mNames.
 */
#include "MasterFiles.h"

namespace {

constexpr int kHour = 6;

std::string File(std::string_view type, std::string_view what) {
  return std::string(type).append("-").append(what);
}

}  // namespace

// The circle keeps the address of the horse, so the horse must outlive it and stay in place. A
// horse added twice is listed twice, whereas the sets hold a person once.
void Circle::Add(const Racehorse& horse) {
  if (horse.IsVisitor()) return;
  horses.push_back(&horse);
  trainers.insert(horse.foal.stable);
  owners.insert(horse.foal.owner);
  breeders.insert(horse.foal.breeder);
}

void Circle::Add(const Race& race) {
  for (const Runner& runner : race.runners) {
    Add(*runner.horse);
    // Jockeys count even on a visiting horse, because turning visitors away is left to the Add
    // above. A negative formerJockey stands for none.
    jockeys.insert(runner.jockey);
    if (runner.formerJockey >= 0) jockeys.insert(runner.formerJockey);
  }
}

void MasterFiles::Write(Day monday, std::string_view what, const Circle& circle, bool withAncestors) {
  const Racing& world = mNames.World();
  std::string horses, jockeys, trainers, owners, breeders, foals, ancestors;
  std::vector<HorseId> ids;
  for (const Racehorse* horse : circle.horses) {
    horses += mMasters.HorseOf(*horse, monday);
    foals += mStud.FoalOf(horse->foal.id, monday);
    ids.push_back(horse->foal.id);
  }
  for (const int place : circle.jockeys)
    jockeys += mMasters.JockeyOf(world.Jockeys()[static_cast<size_t>(place)], monday);
  for (const int place : circle.trainers)
    trainers += mMasters.TrainerOf(world.Trainers()[static_cast<size_t>(place)], monday);
  for (const int number : circle.owners) owners += mMasters.OwnerOf(number, monday);
  for (const int number : circle.breeders) breeders += mMasters.BreederOf(number, monday);
  // Without ancestors the text stays empty, but the HN file is still passed on below.
  if (withAncestors) {
    for (const BreedingId& id : AncestorsOf(mNames.Horses(), ids))
      ancestors += mStud.BreedingHorse(id, monday);
  }
  mFiles.Write("DIFF", monday, kHour, File("UM", what), horses);
  mFiles.Write("DIFF", monday, kHour, File("KS", what), jockeys);
  mFiles.Write("DIFF", monday, kHour, File("CH", what), trainers);
  mFiles.Write("DIFF", monday, kHour, File("BN", what), owners);
  mFiles.Write("DIFF", monday, kHour, File("BR", what), breeders);
  mFiles.Write("BLOD", monday, kHour, File("SK", what), foals);
  mFiles.Write("BLOD", monday, kHour, File("HN", what), ancestors);
}

void MasterFiles::WriteRegister(Day monday) {
  constexpr days kHalfYear(200);
  const Racing& world = mNames.World();
  Circle circle;
  const auto collect = [&](const auto& people, std::set<int>& active, const auto& lastStart) {
    for (size_t i = 0; i < people.size(); ++i) {
      // A last start exactly 200 days before monday still counts, one 201 days before does not.
      if (lastStart(people[i]) >= monday - kHalfYear) active.insert(static_cast<int>(i));
    }
  };
  const auto ofPerson = [](const PersonFile& file) { return file.results.lastStart; };
  const auto ofHouse = [](const History<HouseResults>& house) { return house.lastStart; };
  collect(world.Jockeys(), circle.jockeys, ofPerson);
  collect(world.Trainers(), circle.trainers, ofPerson);
  // The place in Owners() or Breeders() becomes the number that Write passes on, so the two must
  // agree.
  collect(world.Owners(), circle.owners, ofHouse);
  collect(world.Breeders(), circle.breeders, ofHouse);
  Write(monday, "register", circle, false);
  WriteCourseRecords(monday);
}

void MasterFiles::WriteFormerPeople(Day monday) {
  std::string jockeys, trainers;
  for (const PersonFile& file : mNames.World().FormerJockeys()) jockeys += mMasters.JockeyOf(file, monday);
  for (const PersonFile& file : mNames.World().FormerTrainers()) trainers += mMasters.TrainerOf(file, monday);
  mFiles.Write("DIFF", monday, kHour, "KS-former", jockeys);
  mFiles.Write("DIFF", monday, kHour, "CH-former", trainers);
}

void MasterFiles::WriteCourseRecords(Day monday) {
  std::string records;
  for (const auto& [track, best] : mNames.World().CourseRecords())
    records += mMasters.BestTimeOf(best, false, monday);
  for (const auto& [special, best] : mNames.World().TopRaceRecords())
    records += mMasters.BestTimeOf(best, true, monday);
  mFiles.Write("DIFF", monday, kHour, "RC", records);
}

// Both years are included; a firstYear after lastYear gives an empty text. The name has the same
// HN form as in Write, so `what` must differ from that of a Write for the same Monday.
void MasterFiles::WriteStudbook(Day monday, std::string_view what, int firstYear, int lastYear) {
  std::string records;
  for (int year = firstYear; year <= lastYear; ++year) {
    for (const BreedingId& id : mNames.Horses().StudHorsesOf(year))
      records += mStud.BreedingHorse(id, monday);
  }
  mFiles.Write("BLOD", monday, kHour, File("HN", what), records);
}
