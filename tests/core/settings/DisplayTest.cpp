/*
 * Takes HasDisplay through one sequence of environments, from no display at all to a platform that
 * needs none. The steps build on each other, because variables set earlier stay set. A display
 * that is merely named doesn't count until something accepts connections there.
 */
#include "core/settings/Display.h"

#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <cstdlib>
#include <cstring>

#include "support/TempFolder.h"

TEST(DisplayTest, CountsOnlyWhenItAnswers) {
  for (const char* name : {"QT_QPA_PLATFORM", "DISPLAY", "WAYLAND_DISPLAY"}) unsetenv(name);
  EXPECT_FALSE(HasDisplay());
  setenv("DISPLAY", ":4711", 1);
  EXPECT_FALSE(HasDisplay());

  TempFolder folder;
  setenv("XDG_RUNTIME_DIR", folder.Path().c_str(), 1);
  setenv("WAYLAND_DISPLAY", "wayland-0", 1);
  EXPECT_FALSE(HasDisplay());
  sockaddr_un address{};
  address.sun_family = AF_UNIX;
  std::strcpy(address.sun_path, (folder / "wayland-0").c_str());
  const int server = socket(AF_UNIX, SOCK_STREAM, 0);
  ASSERT_EQ(bind(server, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
  // A socket that is bound but not listening refuses connections.
  ASSERT_EQ(listen(server, 1), 0);
  EXPECT_TRUE(HasDisplay());
  close(server);
  // Closing leaves the socket's file in the folder, so finding the file can't be enough.
  EXPECT_FALSE(HasDisplay());

  setenv("QT_QPA_PLATFORM", "offscreen", 1);
  EXPECT_TRUE(HasDisplay());
}
