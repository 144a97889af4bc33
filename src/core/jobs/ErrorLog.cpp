/*
 * Builds one error entry as UTF-8 text, converts it to code page 932 and appends it to the log
 * file.
 */
#include "core/jobs/ErrorLog.h"

#include <ctime>
#include <fstream>
#include <string>

#include "core/text/Cp932.h"

bool WriteErrorLog(const std::filesystem::path& programFolder, int number, std::string_view place,
                   std::string_view description) {
  const std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  // The time takes 33 bytes in UTF-8, as each of its six Japanese characters needs three, and one
  // more for the terminator.
  char time[64];
  std::strftime(time, sizeof time, "%Y年%m月%d日 %H時%M分%S秒", &local);

  const std::string head = std::string(60, '-') + "\r\n エラー発生時刻 : " + time +
                           "\r\n エラー番号　　 : " + std::to_string(number) + "\r\n エラー詳細　　 : ";
  const std::string indent = "\r\n    　　　　  ";
  // The file is read with programs of that code page; a description in another script is left out.
  const std::string text = Cp932FromUtf8(head + std::string(place) + indent + std::string(description))
                               .value_or(Cp932FromUtf8(head + std::string(place)).value_or(""));
  // Binary mode keeps the written "\r\n" as it is on every platform.
  std::ofstream file(programFolder / "ErrorLog.txt", std::ios::binary | std::ios::app);
  file << text << "\r\n\r\n";
  // Closing flushes the buffer, so a write that fails only then still shows in fail().
  file.close();
  return !file.fail();
}
