#include "dye.h"

#include "kit.h"

namespace paper {

using engine::Colour;

Colour Dye::In(const Area& area, const Tints& tints) const {
  Colour mixed;
  for (const Ingredient& share : shares_) {
    const Colour colour = share.From == Source::Fixed   ? share.Fixed
                          : share.From == Source::Land  ? area[share.Land]
                          : share.From == Source::First ? tints.First
                                                        : tints.Second;
    mixed = share.Percent < 1 ? engine::Mix(mixed, colour, share.Percent) : colour;
  }
  return mixed;
}

Dye Dyes::Read(Word tone) const {
  const std::vector<Word> words = tone.Split('/');
  if (words.size() % 2 == 0) throw Fault("\"" + std::string(tone) + "\" lacks a share");
  Dye dye;
  for (std::size_t i = 0; i < words.size(); i += i == 0 ? 1 : 2) {
    const Word word = words[i];
    const float part = i == 0 ? 1 : words[i + 1].Number() / 100;
    const std::optional<Hue> hue = engine::MemberOf<Hue>(word);
    if (word == "tint" || word == "tint2") {
      dye.shares_.push_back({word == "tint" ? Dye::Source::First : Dye::Source::Second, {}, {}, part});
    } else if (hue) {
      dye.shares_.push_back({Dye::Source::Land, {}, *hue, part});
    } else if (const auto own = own_.find(word); own == own_.end()) {
      const std::optional<Colour> paper = kit_.FindTone(word);
      dye.shares_.push_back({Dye::Source::Fixed, paper ? *paper : ColourIn(word), {}, part});
    } else if (i == 0 || own->second.shares_.size() == 1) {
      for (Dye::Ingredient share : own->second.shares_)
        dye.shares_.push_back(i == 0 ? share : (share.Percent = part, share));
    } else {
      throw Fault("\"" + std::string(word) + "\" is mixed itself: name it first");
    }
  }
  return dye;
}

}  // namespace paper
