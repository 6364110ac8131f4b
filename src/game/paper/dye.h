#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "area.h"

namespace paper {

class Kit;

/// A colour as effects.txt names it: mixed of colours of the land, the one that code gives (`tint`), and fixed ones.
class Dye {
 public:
  engine::Colour In(const Area& area, engine::Colour tint) const;
  explicit operator bool() const { return !ingredients_.empty(); }

 private:
  friend class Dyes;

  enum class Source { Fixed, Land, Given };
  struct Ingredient {
    Source From;
    engine::Colour Fixed;
    Hue Land;
    float Share;  ///< 0 to 1: how much of it is in the mixture so far
  };
  std::vector<Ingredient> ingredients_;
};

/// The colours that effects.txt has names of its own for, beside those of the land and of papers.
class Dyes {
 public:
  explicit Dyes(const Kit& kit) : kit_(kit) {}

  void Add(Word name, Word tone) { own_.insert_or_assign(std::string(name), Read(tone)); }
  Dye Read(Word tone) const;  ///< "tint", "guard", "near/edge/40"; a fault when a word is unknown

 private:
  const Kit& kit_;
  std::map<std::string, Dye, std::less<>> own_;
};

}  // namespace paper
