#pragma once

/// Whether windows can be opened. Ask before making the application object: without a display Qt ends the
/// whole program. An invisible platform chosen by QT_QPA_PLATFORM, such as "offscreen", counts as a display.
bool HasDisplay();
