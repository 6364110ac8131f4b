#include "dye.h"

#include "kit.h"

namespace paper {

using engine::Colour;

Colour Dye::In(const Area& area, Colour tint) const {
  Colour mixed;
  for (const Ingredient& one : ingredients_) {
    const Colour colour = one.From == Source::Fixed ? one.Fixed : one.From == Source::Land ? area[one.Land] : tint;
    mixed = one.Share < 1 ? engine::Mix(mixed, colour, one.Share) : colour;
  }
  return mixed;
}

Dye Dyes::Read(Word tone) const {
  const std::vector<Word> words = tone.Split('/');
  if (words.size() % 2 == 0) throw Fault("\"" + std::string(tone) + "\" lacks a share");
  Dye dye;
  for (std::size_t i = 0; i < words.size(); i += i == 0 ? 1 : 2) {  // a tone, then others with their shares
    const Word word = words[i];
    const float share = i == 0 ? 1 : words[i + 1].Number() / 100;
    const std::optional<Hue> hue = engine::MemberOf<Hue>(word);
    if (word == "tint") {
      dye.ingredients_.push_back({Dye::Source::Given, {}, {}, share});
    } else if (hue) {
      dye.ingredients_.push_back({Dye::Source::Land, {}, *hue, share});
    } else if (const auto own = own_.find(word); own == own_.end()) {
      const std::optional<Colour> paper = kit_.FindTone(word);
      dye.ingredients_.push_back({Dye::Source::Fixed, paper ? *paper : ColourIn(word), {}, share});
    } else if (i == 0) {
      dye = own->second;
    } else if (own->second.ingredients_.size() == 1) {
      dye.ingredients_.push_back(own->second.ingredients_[0]);
      dye.ingredients_.back().Share = share;
    } else {
      throw Fault("\"" + std::string(word) + "\" is mixed itself: name it first");
    }
  }
  return dye;
}

}  // namespace paper
