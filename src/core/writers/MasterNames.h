#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "core/database/Database.h"
#include "core/writers/RowValues.h"

/// What runners take from the masters, each looked up once. A writer that changes a master row has to say so.
class MasterNames {
public:
  struct Breeder {
    std::string code;
    std::string name;
  };

  /// `main` must outlive it.
  explicit MasterNames(Database& main) : mMain(main) {}

  /// Short names as the master row holds them ("" for NULL); nothing when there is no row.
  const std::optional<std::string>& Trainer(std::string_view code);
  const std::optional<std::string>& Jockey(std::string_view code);
  const std::optional<Breeder>& BreederOf(std::string_view kettoNum);

  /// Puts the trainer's short name beside the code: blank without a trainer ("0"), else as the master has it.
  /// Without a master row, what the record itself gave stays.
  void CompleteTrainer(RowValues& values, size_t code, size_t shortName);

  void TrainerChanged(std::string_view code) { mTrainers.erase(std::string(code)); }
  void JockeyChanged(std::string_view code) { mJockeys.erase(std::string(code)); }
  void HorseChanged(std::string_view kettoNum) { mBreeders.erase(std::string(kettoNum)); }

private:
  using Names = std::unordered_map<std::string, std::optional<std::string>>;
  const std::optional<std::string>& Find(Names& names, const std::string& sql, std::string_view code);

  Database& mMain;
  Names mTrainers;
  Names mJockeys;
  std::unordered_map<std::string, std::optional<Breeder>> mBreeders;
};
