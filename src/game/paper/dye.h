#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "area.h"

namespace paper {

class Kit;

/// The two colours that the game gives to an effect.
struct Tints {
  engine::Colour First, Second;
};

/// A colour as effects name it: mixed of the land's, the game's and fixed ones.
class Dye {
 public:
  engine::Colour In(const Area& area, const Tints& tints) const;
  explicit operator bool() const { return !shares_.empty(); }

 private:
  friend class Dyes;

  enum class Source { Fixed, Land, First, Second };
  struct Ingredient {
    Source From;
    engine::Colour Fixed;
    Hue Land;
    float Percent;
  };
  std::vector<Ingredient> shares_;
};

/// The words for colours that effects have beside those of the land and of all papers.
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
