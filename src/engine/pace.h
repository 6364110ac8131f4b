#pragma once

namespace engine {

/// How many steps of 1/60 s the game does before a picture. What a slow device cannot make up is dropped.
class Pace {
 public:
  static constexpr int kMost = 6;

  int StepsAfter(double seconds);  ///< since the last picture
  void Reset() { rest_ = 0; }      ///< after a pause

 private:
  double rest_ = 0;  // time that is not stepped yet
};

}  // namespace engine
