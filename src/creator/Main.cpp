#include <unistd.h>

#include <chrono>
#include <iostream>
#include <thread>

#include "core/database/CreateDatabases.h"
#include "core/text/TerminalText.h"
#include "ui/ProgramSetUp.h"

namespace {

void WriteLine(std::string_view text) {
  std::cout << TerminalText(text) << std::endl;
}

}  // namespace

/// Makes the database files in the current folder.
int main(int argc, char** argv) {
  try {
    WriteLine("Ranika.db を作成しています。");
    CreateDatabases(".", [](const Table& table) { WriteLine(table.Caption() + "を作成しました。"); });
  } catch (const std::exception& failure) {
    TellFailure(argc, argv, QMessageBox::NoIcon, "Ranikaのメッセージ", failure.what());
    return 1;
  }
  WriteLine("");
  WriteLine("データベースの構築とテーブルの作成を終了しました。");
  // Time to read the lines before a terminal opened only for this program closes.
  if (isatty(STDOUT_FILENO)) std::this_thread::sleep_for(std::chrono::milliseconds(2500));
}
