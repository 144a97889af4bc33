#pragma once

#include "core/link/JvFolder.h"

/// Notes what is opened at the service, which is played from a folder.
class WatchedJvFolder : public JvFolder {
public:
  WatchedJvFolder(const std::filesystem::path& folder, std::string& opened)
      : JvFolder(folder), mOpened(opened) {}

  int JVRTOpen(std::string_view dataSpec, std::string_view key) override {
    mOpened += std::string(dataSpec) + " " + std::string(key) + "\n";
    return JvFolder::JVRTOpen(dataSpec, key);
  }

private:
  std::string& mOpened;
};
