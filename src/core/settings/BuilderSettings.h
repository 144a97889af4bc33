#pragma once

#include <chrono>
#include <filesystem>
#include <optional>
#include <string>

#include "core/settings/Profile.h"

/// Where the programs lie.
std::filesystem::path ExecutableFolder();

/// The folder that the environment variable RANIKA_HOME names, else the executable's. Settings files,
/// JVLink.ini, the error log and the lock files lie there.
std::filesystem::path ProgramFolder();

/// The settings file "Ranikadb.ini", which builder and viewer share.
class BuilderSettings {
public:
  explicit BuilderSettings(const std::filesystem::path& programFolder);

  /// Writes the file with all its defaults as they are on `today`; false when that fails.
  bool WriteDefaults(std::chrono::year_month_day today) const;

  /// [DataBase] DataBasePath, or the program folder when that is empty.
  std::filesystem::path DatabaseFolder() const;

  /// [Torikomi] HYOSU and ODDS_SANRENTAN: on only when exactly "ON".
  bool ImportsVotes() const;
  bool ImportsTrifectaOdds() const;

  /// [TimeStamp] MakeDate: whether a setup import has come to its end, and on which day.
  bool IsSetUp() const;
  void SetSetUp(std::optional<std::chrono::year_month_day> day) const;
  /// A setup that is repeated writes old records over newer ones until it has ended: [SetupTime] Unfinished
  /// is "ON" from `SetupHasBegun` to `SetSetUp`.
  void SetupHasBegun() const;
  /// None has ended yet, or the last one was broken off.
  bool IsSetupUnfinished() const;

  const Profile& File() const { return mProfile; }

private:
  std::filesystem::path mProgramFolder;
  Profile mProfile;
};
