#pragma once

#include <deque>
#include <map>
#include <string>
#include <string_view>

#include "dye.h"
#include "part.h"
#include "recipe.h"

namespace paper {

class Kit;

/// All effects, as effects.txt tells them.
class RecipeBook {
 public:
  RecipeBook(std::string_view text, Kit& kit);

  const Recipe& operator[](std::string_view effect) const;  ///< an empty one, and an error in the log, without it

  engine::Curve Curve(Word name) const;  ///< one of the file's, or a way; a fault when it is neither
  Dye Colour(Word tone) const { return dyes_.Read(tone); }

 private:
  class Reader;

  Dyes dyes_;
  std::map<std::string, engine::Curve, std::less<>> curves_;
  std::map<std::string, Recipe, std::less<>> recipes_;
  std::deque<Part> cuts_;
  Recipe none_;
};

}  // namespace paper
