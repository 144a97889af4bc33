#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

/// Results of the data service that its callers act on.
namespace JvResult {
constexpr int kOk = 0;
constexpr int kNoData = -1;        ///< of an open
constexpr int kFileEnd = -1;       ///< of JVGets: the next record comes from another file
constexpr int kEnd = 0;            ///< of JVGets: everything is read
constexpr int kOpenBefore = -202;  ///< the last open was not closed: close, then open again
constexpr int kNotReady = -201;    ///< of JVGets
constexpr int kNotOpen = -203;     ///< of JVGets
constexpr int kBadParameter = -111;
constexpr int kNoService = -301;  ///< of JVInit
constexpr int kDownloading = -3;  ///< of JVGets: the file is still on its way, ask again
constexpr int kFileDamaged = -502;
constexpr int kFileMissing = -503;
}  // namespace JvResult

/// yyyymmddhhmmss, by which the service orders its files.
inline bool IsTimestamp(std::string_view text) {
  return text.size() == 14 && text.find_first_not_of("0123456789") == std::string_view::npos;
}

/// The data service's operations: JVInit, one JVOpen or JVRTOpen, JVGets until it gives 0, JVClose.
class JvLink {
public:
  static constexpr int kNormalData = 1;
  static constexpr int kSetupData = 4;
  static constexpr size_t kLongestRecord = 102901;
  /// Jobs show as much of a record while they work on it.
  static constexpr size_t kShownBytes = 38;

  struct Opened {
    int result = 0;
    int fileCount = 0;
    int downloadCount = 0;
    /// yyyymmddhhmmss: from here the next import of the data spec goes on.
    std::string lastFileTimestamp = "";
  };

  virtual ~JvLink() = default;

  virtual int JVInit(std::string_view softwareId) = 0;
  virtual Opened JVOpen(std::string_view dataSpec, std::string_view fromTime, int option) = 0;
  /// `key` is a date yyyymmdd or a 12-character race key.
  virtual int JVRTOpen(std::string_view dataSpec, std::string_view key) = 0;
  /// Above 0: the length of `record`, which stays valid until the next call. `fileName` is the file it came
  /// from, or the one that ended.
  virtual int JVGets(std::string_view& record, std::string& fileName) = 0;
  /// Drops the rest of the current file; the next record comes from the next one.
  virtual void JVSkip() = 0;
  virtual void JVClose() = 0;

  virtual std::string Version() const = 0;
  /// Where its files lie, each in a folder named after its data spec: for telling the user where to look.
  virtual std::filesystem::path Folder() const = 0;
  /// What lies in the folder of an accumulated data spec under a name that no JVOpen delivers, in name order.
  /// Hidden files don't count.
  virtual std::vector<std::string> MisnamedFiles(std::string_view dataSpec) const = 0;
};
