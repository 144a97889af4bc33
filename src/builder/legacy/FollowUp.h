#pragma once

#include <memory>
#include <string_view>
#include <vector>

class Database;
class LegacyReader;

/// What a converted row changes besides its own columns. It works inside the conversion's transaction, and
/// reads the row on which the reader stands.
class FollowUp {
public:
  virtual ~FollowUp() = default;

  /// After a row was inserted or rewritten. `keyCord` is empty for the masters, which have none.
  virtual void Follow(std::string_view keyCord, bool isNew) = 0;
  /// Writes what was kept in memory; called before every commit.
  virtual void Flush() {}
};

using FollowUps = std::vector<std::unique_ptr<FollowUp>>;

/// Some of them fill columns that the creator doesn't make: a horse's own recent runs, and the runners and
/// payouts in a race's row. Those are left out unless the database has all of their columns.

FollowUps HorseFollowUps(Database& main, LegacyReader& source);
FollowUps RaceFollowUps(Database& main, LegacyReader& source);
FollowUps RunnerFollowUps(Database& main, LegacyReader& source);
FollowUps PayoutFollowUps(Database& main, LegacyReader& source);
