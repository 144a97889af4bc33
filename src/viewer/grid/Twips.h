#pragma once

/// Places and sizes are given in twips, 1/1440 inch: 15 of them make a pixel.
constexpr int Pixels(int twips) {
  return (twips + 7) / 15;
}
