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

  engine::Curve Curve(Word name) const;    ///< one of the file's, or a way; straight, and an error in the log, without
  engine::Colour Colour(Word tone) const;  ///< in this land; white, and an error in the log, when it is none
  const Part* Digit(char digit) const { return digits_[static_cast<std::size_t>(digit - '0')]; }  ///< knife-cut

 private:
  class Reader;

  Dyes dyes_;
  std::map<std::string, engine::Curve, std::less<>> curves_;
  std::map<std::string, EffectPlan, std::less<>> recipes_;
  std::deque<Part> cuts_;
  std::array<const Part*, 10> digits_;
  EffectPlan none_;
};

}  // namespace paper
