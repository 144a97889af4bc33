#pragma once

#include <cstddef>
#include <cstdint>
#include <iterator>

/// Reproducible random numbers. Every question to chance has a stream of its own, named by numbers (the
/// world's seed, a day, a horse), so that no answer depends on what was asked before.
class Dice {
public:
  template <typename... Names>
  explicit Dice(uint64_t seed, Names... names) : mState(seed) {
    ((mState = Mix(mState ^ Mix(static_cast<uint64_t>(names) + 0x9E3779B97F4A7C15))), ...);
  }

  uint64_t Next() { return Mix(mState += 0x9E3779B97F4A7C15); }
  /// From 0 up to, but not including, `count`.
  int Below(int count) { return static_cast<int>((Next() >> 32) * static_cast<uint64_t>(count) >> 32); }
  int Between(int first, int last) { return first + Below(last - first + 1); }
  /// From 0 to 1.
  double Unit() { return static_cast<double>(Next() >> 11) * 0x1p-53; }
  bool Chance(double probability) { return Unit() < probability; }
  template <typename Choices>
  const auto& OneOf(const Choices& choices) {
    return choices[static_cast<size_t>(Below(static_cast<int>(std::size(choices))))];
  }

  /// Bell-shaped around 0 with deviation 1, never beyond 3.5: the sum of four even numbers.
  double Bell() {
    const uint64_t bits = Next();
    const auto sum =
        static_cast<double>((bits & 0xFFFF) + (bits >> 16 & 0xFFFF) + (bits >> 32 & 0xFFFF) + (bits >> 48));
    return (sum - 131070) * (1.7320508 / 65536);
  }

private:
  static constexpr uint64_t Mix(uint64_t value) {
    value = (value ^ value >> 30) * 0xBF58476D1CE4E5B9;
    value = (value ^ value >> 27) * 0x94D049BB133111EB;
    return value ^ value >> 31;
  }

  uint64_t mState;
};
