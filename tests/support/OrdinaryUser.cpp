#include "support/OrdinaryUser.h"

#include <sys/prctl.h>
#include <unistd.h>

#include <cstdlib>
#include <stdexcept>

OrdinaryUser::OrdinaryUser() : mWasRoot(geteuid() == 0) {
  constexpr uid_t kNobody = 65534;
  if (mWasRoot && seteuid(kNobody) != 0) throw std::runtime_error("cannot become another user");
}

OrdinaryUser::~OrdinaryUser() {
  if (!mWasRoot) return;
  if (seteuid(0) != 0) std::abort();
  // A change of user forbids looking into the process, which the leak sanitizer does at the end.
  prctl(PR_SET_DUMPABLE, 1);
}

Permitted::Permitted(std::filesystem::path file, int mode)
    : mFile(std::move(file)), mFormer(std::filesystem::status(mFile).permissions()) {
  std::filesystem::permissions(mFile, static_cast<std::filesystem::perms>(mode));
}

Permitted::~Permitted() {
  std::error_code ignored;
  std::filesystem::permissions(mFile, mFormer, ignored);
}
