#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

enum class Surface { Turf, Dirt, Jumps };

/// A distance that a racecourse offers.
struct Track {
  int course;
  std::string_view code;  ///< surface, direction and inner or outer track
  int distance;
  int gates;

  Surface Ground() const {
    return code[0] == '5' ? Surface::Jumps : code[0] == '2' && code[1] >= '3' ? Surface::Dirt : Surface::Turf;
  }
  /// 0 straight, 1 right-handed, 2 left-handed.
  int Turn() const;
  /// Seconds that a good open race takes on firm ground.
  double Par() const;
};

const std::vector<Track>& Tracks();

/// Where a race of this kind can be run, or any distance of the surface when nothing is near.
std::vector<const Track*> TracksFor(int course, Surface surface, int shortest, int longest);

/// Racecourses in the east are 3 to 6, in the west 7 to 10; all stables travel to 1 and 2.
inline bool IsHome(int course, bool west) {
  return course <= 2 || (course >= 7) == west;
}
