#pragma once

/// A race's key is its day yyyymmdd, its racecourse and its number: "202412220611". Day and racecourse alone
/// name a meeting day.
inline constexpr int kDayLength = 8;
inline constexpr int kMeetingKeyLength = 10;
inline constexpr int kRaceKeyLength = 12;

/// Behind a race's key: the odds page shows the votes.
inline constexpr char kVotesMark[] = "H";
