#pragma once

/// How many milliseconds a test waits for what comes in any case. Only a fault makes it wait that long.
inline constexpr int kPatience = 60'000;
