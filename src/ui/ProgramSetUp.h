#pragma once

#include <QApplication>
#include <QFont>
#include <QLockFile>
#include <QMessageBox>
#include <filesystem>
#include <memory>
#include <string_view>

inline constexpr const char* kNoDisplayText =
    "画面に接続できないため、ウインドウを表示できません。\n"
    "デスクトップで起動するか、環境変数 DISPLAY に画面を指定してください。";

/// Makes the application object with its font, and gives Qt's own dialogs and buttons their Japanese texts;
/// those stay English where the translations are not installed.
///
/// Without a display that takes windows it doesn't return: `withoutDisplay` goes to standard error, and the
/// program ends with status 1.
std::unique_ptr<QApplication> StartApplication(int& argc, char** argv, const QFont& font,
                                               std::string_view withoutDisplay = kNoDisplayText);

/// The last words of a program that has no application object yet: in a message box, or without a display on
/// standard error.
void TellFailure(int& argc, char** argv, QMessageBox::Icon icon, const QString& title, const char* text);

/// The lock that a program holds in the program folder while it shows a window. It ends with the program,
/// however long that runs.
class ProgramLock : public QLockFile {
public:
  ProgramLock(const std::filesystem::path& programFolder, const char* lockFile);
};
