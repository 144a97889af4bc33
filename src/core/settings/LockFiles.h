#pragma once

/// Files in the program folder that a program with a window keeps locked (QLockFile, never stale by age) as
/// long as it runs, so that the others can tell.
inline constexpr const char* kBuilderLockFile = "DAVadu.lock";
inline constexpr const char* kViewerLockFile = "Korvane.lock";
