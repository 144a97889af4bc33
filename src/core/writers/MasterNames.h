#pragma once

#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>

#include "core/database/Database.h"
#include "core/writers/RowValues.h"

/// What runners take from other tables, each looked up once. A writer that changes such a row has to say so.
class MasterNames {
public:
  struct Breeder {
    std::string code;
    std::string name;  ///< without full-width blanks, as runners show it
    auto operator<=>(const Breeder&) const = default;
  };

  /// `main` must outlive it.
  explicit MasterNames(Database& main) : mMain(main) {}

  /// Short names as the master row holds them ("" for NULL); nothing when there is no row.
  const std::optional<std::string>& Trainer(std::string_view code);
  const std::optional<std::string>& Jockey(std::string_view code);
  /// Nullptr when the horse has no row.
  const Breeder* BreederOf(std::string_view kettoNum);

  /// Put the short name beside the code: blank for nobody ("0"), else as the master has it. Without a master
  /// row, what the record itself gave stays.
  void CompleteTrainer(RowValues& values, size_t code, size_t shortName) {
    Complete(values, code, shortName, &MasterNames::Trainer);
  }
  void CompleteJockey(RowValues& values, size_t code, size_t shortName) {
    Complete(values, code, shortName, &MasterNames::Jockey);
  }

  /// `FukuData` of a race: twelve characters for each horse number. Nothing when the race has no odds. Only
  /// that of the last race is remembered.
  const std::optional<std::string>& PlaceOdds(std::string_view raceKey);

  void TrainerChanged(std::string_view code) { mTrainers.erase(std::string(code)); }
  void JockeyChanged(std::string_view code) { mJockeys.erase(std::string(code)); }
  void HorseChanged(std::string_view kettoNum) { mBreederOf.erase(std::string(kettoNum)); }
  void PlaceOddsChanged() { mOddsRace.clear(); }

private:
  using Names = std::unordered_map<std::string, std::optional<std::string>>;
  using Lookup = const std::optional<std::string>& (MasterNames::*)(std::string_view code);
  void Complete(RowValues& values, size_t code, size_t shortName, Lookup lookup);
  const std::optional<std::string>& Find(Names& names, const std::string& sql, std::string_view code);

  Database& mMain;
  Names mTrainers;
  Names mJockeys;
  std::set<Breeder> mBreeders;  ///< each kept once: horses are many
  std::unordered_map<std::string, const Breeder*> mBreederOf;
  std::string mOddsRace;
  std::optional<std::string> mPlaceOdds;
};
