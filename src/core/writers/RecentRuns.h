#pragma once

#include <array>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "core/database/Database.h"
#include "core/records/RecordView.h"

/// The 32 latest runs of breeders, owners, jockeys and trainers, newest first: the columns `Maesou1` to
/// `Maesou32` of their master rows.
///
/// New runs are collected in memory, and `Flush` enters them in the lists as they then are. So a master row
/// may come after its runs, and one that hundreds of runs touch is written once.
class RecentRuns {
public:
  explicit RecentRuns(Database& main);

  /// The masters whose lists a run enters; an empty code names nobody. The breeder's comes from the horse's
  /// master row; it may also be "0" or zeros when there is none.
  struct Codes {
    std::string_view breeder;
    std::string_view owner;
    std::string_view jockey;
    std::string_view trainer;
  };

  void Add(std::string_view raceKey, std::string_view horse, const Codes& codes);
  /// Collects the run that a runner's record tells of.
  void Add(const RecordView& runner, std::string_view breederCode);

  /// To be called inside the transaction that stores the runners. A master without a row has no list.
  void Flush();

private:
  /// Race key and horse; a jockey's has no horse. What is left of the width are NUL characters.
  using Run = std::array<char, 22>;
  /// Oldest first, so that the newest run is only appended. Runs of the same race stand side by side, as they
  /// came.
  using Runs = std::vector<Run>;

  struct Masters {
    std::string select;
    std::string update;
    std::unordered_map<std::string, Runs> newRuns;  ///< by the master's code
  };

  static Masters MastersIn(const std::string& table, const std::string& key);
  static void Collect(Masters& masters, std::string_view code, const Run& run);
  static void Enter(Runs& runs, const Run& run);
  void Flush(Masters& masters);

  Database& mMain;
  Masters mBreeders = MastersIn("SEISAN", "BreederCode");
  Masters mOwners = MastersIn("BANUSI", "BanusiCode");
  Masters mJockeys = MastersIn("KISYU", "KisyuCode");
  Masters mTrainers = MastersIn("CHOKYO", "ChokyosiCode");
};
