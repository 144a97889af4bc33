/*
 * Finds out whether a window could open by connecting to the display server's socket and closing
 * the connection at once, without sending anything. QT_QPA_PLATFORM decides first whether a server
 * is needed. Then DISPLAY is tried, and WAYLAND_DISPLAY only if that gives no answer.
 */
#include "core/settings/Display.h"

#include <netdb.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <cstddef>
#include <cstdlib>
#include <cstring>
#include <string>

namespace {

std::string Environment(const char* name) {
  const char* value = std::getenv(name);
  return value ? value : "";
}

bool Answers(int family, const void* address, socklen_t length) {
  const int handle = socket(family, SOCK_STREAM | SOCK_CLOEXEC, 0);
  const bool answers = handle >= 0 && connect(handle, static_cast<const sockaddr*>(address), length) == 0;
  if (handle >= 0) close(handle);
  return answers;
}

/// A path that begins with a zero byte names an abstract socket.
bool LocalSocketAnswers(const std::string& path) {
  sockaddr_un address{};
  address.sun_family = AF_UNIX;
  // The address was zeroed and one byte of sun_path stays free, so a file path keeps its closing
  // zero.
  if (path.size() >= sizeof address.sun_path) return false;
  std::memcpy(address.sun_path, path.data(), path.size());
  // The length ends with the name: in an abstract name, further zero bytes would count as part of
  // it.
  return Answers(AF_UNIX, &address, offsetof(sockaddr_un, sun_path) + path.size());
}

bool RemoteSocketAnswers(const std::string& host, int port) {
  addrinfo hints{};
  // The family stays unspecified, so IPv4 and IPv6 addresses are both tried until one answers.
  hints.ai_socktype = SOCK_STREAM;
  addrinfo* addresses = nullptr;
  if (getaddrinfo(host.c_str(), std::to_string(port).c_str(), &hints, &addresses) != 0) return false;
  bool answers = false;
  for (const addrinfo* i = addresses; i && !answers; i = i->ai_next) {
    answers = Answers(i->ai_family, i->ai_addr, i->ai_addrlen);
  }
  freeaddrinfo(addresses);
  return answers;
}

/// `display` is written "host:number.screen"; without a host it is on this machine.
bool X11Answers(const std::string& display) {
  // The last colon counts, since a host may hold colons itself. atoi stops at the point, so ":1.0"
  // gives 1.
  const size_t colon = display.rfind(':');
  if (colon == std::string::npos) return false;
  const int number = std::atoi(display.c_str() + colon + 1);
  const std::string host = display.substr(0, colon);
  // Display n of a host listens on TCP port 6000 + n, so "host:1" means port 6001.
  if (!host.empty() && host != "unix") return RemoteSocketAnswers(host, 6000 + number);
  const std::string path = "/tmp/.X11-unix/X" + std::to_string(number);
  return LocalSocketAnswers(path) || LocalSocketAnswers('\0' + path);
}

bool WaylandAnswers(const std::string& display) {
  if (display.empty()) return false;
  return LocalSocketAnswers(display[0] == '/' ? display : Environment("XDG_RUNTIME_DIR") + "/" + display);
}

}  // namespace

bool HasDisplay() {
  const std::string platform = Environment("QT_QPA_PLATFORM");
  const bool needsServer = platform.empty() || platform.starts_with("xcb") || platform.starts_with("wayland");
  return !needsServer || X11Answers(Environment("DISPLAY")) || WaylandAnswers(Environment("WAYLAND_DISPLAY"));
}
