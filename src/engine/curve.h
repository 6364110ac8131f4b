#pragma once

#include <string_view>
#include <vector>

namespace engine {

/// A value over 0 to 1. It sets out from 0, goes from key to key and stays at the last. Who gives the keys gives them
/// in the order of their times.
class Curve {
 public:
  /// The way to a key. Line is even, Smooth slow at both ends, Fast gets faster, Whip too, but less, Soft slows down,
  /// and Over goes past the key and back.
  enum class Way { Line, Smooth, Fast, Soft, Over, Whip };

  Curve() = default;
  explicit Curve(std::string_view keys);  ///< a way, then time:value of keys that it leads to: "soft .25:1 line 1:-2"

  void Add(float time, float value, Way way = Way::Smooth) { keys_.push_back({time, value, way}); }
  float operator()(float time) const;

  static float Ease(Way way, float share);
  static bool ReadWay(std::string_view name, Way& way);  ///< false if it is no way's name

 private:
  struct Key {
    float time, value;
    Way way;
  };
  std::vector<Key> keys_;
};

}  // namespace engine
