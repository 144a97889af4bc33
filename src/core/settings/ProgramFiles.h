#pragma once

/// The settings files in the program folder.
inline constexpr const char* kBuilderSettingsFile = "Ranikadb.ini";
inline constexpr const char* kViewerSettingsFile = "KorvaneDB.ini";
inline constexpr const char* kLinkSettingsFile = "JVLink.ini";

/// Files in the program folder that a program with a window keeps locked (QLockFile, never stale by age) as
/// long as it runs, so that the others can tell.
inline constexpr const char* kBuilderLockFile = "DAVadu.lock";
inline constexpr const char* kViewerLockFile = "Korvane.lock";
