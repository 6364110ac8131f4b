#pragma once

#include <string_view>
#include <vector>

namespace engine {

/// A value over 0 to 1, from key to key. Before the first key it comes from 0, after the last one it stays.
class Curve {
 public:
  /// The way to a key. Smooth is slow at both ends, Fast gets faster, Soft slows down, Over goes past the key and back.
  enum class Way { Line, Smooth, Fast, Soft, Over, Whip };

  Curve() = default;
  explicit Curve(std::string_view keys);  ///< times and values, each behind its way: "soft .25:1 fast .5:0 line 1:-2"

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
