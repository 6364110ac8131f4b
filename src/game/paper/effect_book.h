#pragma once

#include <array>
#include <deque>
#include <map>
#include <string>
#include <string_view>

#include "effect_plan.h"
#include "part.h"

namespace paper {

class Kit;

/// All effects, as effects.txt tells them.
class EffectBook {
 public:
  EffectBook(std::string_view text, Kit& kit);

  const EffectPlan& operator[](std::string_view effect) const;  ///< an empty one, and an error in the log, without it

  /// A curve that the file names, or one like "soft". Even, and an error in the log, when there is none.
  engine::Curve Curve(Word name) const;
  engine::Colour Colour(Word tone) const;  ///< in this land; white, and an error in the log, when it is none
  const Part* Digit(char digit) const { return digits_[static_cast<std::size_t>(digit - '0')]; }

 private:
  class Reader;

  Dyes dyes_;
  std::map<std::string, engine::Curve, std::less<>> curves_;
  std::map<std::string, EffectPlan, std::less<>> plans_;
  std::deque<Part> cuts_;  // shapes that are told by numbers
  std::array<const Part*, 10> digits_;
  EffectPlan none_;
};

}  // namespace paper
