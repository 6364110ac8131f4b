#pragma once

namespace engine {

/// How many steps of 1/60 s the game does before a picture. What a slow device cannot make up is dropped.
class StepClock {
 public:
  static constexpr int kMost = 6;

  double UntilNextStep() const;    ///< seconds from the last steps until the next one is due
  int StepsAfter(double seconds);  ///< since the last steps

 private:
  double rest_ = 0;  // time that is not stepped yet
};

}  // namespace engine
