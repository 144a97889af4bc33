/*
 * Fills the service's fixed-layout pedigree records from the Studbook. Both record writers copy a
 * prepared blank and overwrite the fields they know, so a field left unset keeps the blank's
 * content. Names and breeders come through the Register, while birth, coat and parents are derived
 * from the horse's id.
 */
#include "StudRecords.h"

#include "RecordParts.h"
#include "core/records/PedigreeRecords.h"

namespace {

/// Older horses have no page of their own: nothing is known of their races.
constexpr int kFirstKnownFoals = 1992;

}  // namespace

std::string StudRecords::FoalOf(HorseId id, Day made) {
  static const RecordBytes blank = ZeroFilled(kProduceRecord, {"SanchiName"});
  // Must stay in the order of Studbook::AncestorsOf, as the loop below pairs the two by index: 2
  // is the sire's sire, 13 the last dam on the dam's side.
  constexpr std::string_view kAncestors[] = {"FNum",   "MNum",   "FFNum",  "FMNum",  "MFNum",
                                             "MMNum",  "FFFNum", "FFMNum", "FMFNum", "FMMNum",
                                             "MFFNum", "MFMNum", "MMFNum", "MMMNum"};
  const Studbook& horses = mNames.Horses();
  const House& breeder = mNames.BreederAt(horses.BreederOf(id));
  RecordBytes record = Begin(blank, '1', made);
  record.Set("KettoNum", id.Registration()).Set("BirthDate", DateText(horses.BirthOf(id)));
  // The same rule as in Studbook::Look: odd numbers are fillies.
  record.Set("SexCD", id.number % 2 == 1 ? "2" : "1")
      .Set("HinsyuCD", "1")
      .SetNumber("KeiroCD", horses.CoatOf(id));
  record.Set("BreederCode", breeder.code).Set("SanchiName", breeder.place);
  const std::array<BreedingId, 14> ancestors = horses.AncestorsOf(id);
  for (size_t i = 0; i < ancestors.size(); ++i) record.Set(kAncestors[i], ancestors[i].Registration());
  return record.Bytes();
}

std::string StudRecords::BreedingHorse(const BreedingId& id, Day made) {
  static const RecordBytes blank = ZeroFilled(kBreedingHorseRecord, {"Bamei", "SanchiName"});
  const Studbook& horses = mNames.Horses();
  const HorseId foal = AsFoal(id);
  const bool imported = id.kind == BreedingId::Kind::Import;
  const Name name = horses.NameOf(id);
  RecordBytes record = Begin(blank, '1', made);
  record.Set("HansyokuNum", id.Registration());
  // A home-bred horse of 1991 or an import keeps the zeros of the blank here.
  if (!imported && id.year >= kFirstKnownFoals) record.Set("KettoNum", foal.Registration());
  record.Set("Bamei", name.text).Set("BameiKana", ToHalfWidthKana(name.text)).Set("BameiEng", name.latin);
  record.SetNumber("BirthYear", id.year).Set("SexCD", id.IsMare() ? "2" : "1").Set("HinsyuCD", "1");
  record.SetNumber("KeiroCD", horses.CoatOf(foal)).Set("HansyokuMochiKubun", imported ? "3" : "0");
  // Imports are taken to arrive at five: born in 1985, imported in 1990.
  if (imported) record.SetNumber("ImportYear", id.year + 5);
  record.Set("SanchiName", imported ? horses.CountryOf(id) : horses.BirthplaceOf(foal));
  record.Set("HansyokuFNum", horses.SireOf(foal).Registration())
      .Set("HansyokuMNum", horses.DamOf(foal).Registration());
  return record.Bytes();
}

// The set drops repeats, which are common because few sires serve many foals.
std::set<BreedingId> AncestorsOf(const Studbook& horses, const std::vector<HorseId>& ids) {
  std::set<BreedingId> ancestors;
  for (const HorseId id : ids) {
    const auto all = horses.AncestorsOf(id);
    ancestors.insert(all.begin(), all.end());
  }
  return ancestors;
}
