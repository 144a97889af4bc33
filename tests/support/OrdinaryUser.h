#pragma once

#include <filesystem>

/// Permissions don't hold for root: while this lives, a test that runs as root is somebody else. It must be
/// made before the test's folders, so that they are that user's.
class OrdinaryUser {
public:
  OrdinaryUser();
  ~OrdinaryUser();
  OrdinaryUser(const OrdinaryUser&) = delete;
  OrdinaryUser& operator=(const OrdinaryUser&) = delete;

private:
  bool mWasRoot;
};

/// Gives a file or folder other permissions, written as for chmod, while it lives.
class Permitted {
public:
  Permitted(std::filesystem::path file, int mode);
  ~Permitted();
  Permitted(const Permitted&) = delete;
  Permitted& operator=(const Permitted&) = delete;

private:
  std::filesystem::path mFile;
  std::filesystem::perms mFormer;
};
