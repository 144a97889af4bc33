#include <gtest/gtest.h>

#include <QApplication>

/// The leak check asks for it. What the font library keeps for itself depends on the fonts of the machine.
extern "C" const char* __lsan_default_suppressions() {
  return "leak:libfontconfig";
}

/// Window tests run without a display, under the platform "offscreen".
int main(int argc, char** argv) {
  if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
  testing::InitGoogleTest(&argc, argv);
  QApplication application(argc, argv);
  return RUN_ALL_TESTS();
}
