#include "area.h"

#include <algorithm>

namespace paper {

using engine::Colour;

Colour ColourIn(Word word) {
  const bool isHex =
      word.size() == 7 && word[0] == '#' &&
      std::all_of(word.begin() + 1, word.end(), [](unsigned char digit) { return std::isxdigit(digit); });
  if (!isHex) throw Fault("\"" + std::string(word) + "\" is no colour");
  return engine::ReadColour(std::string(word).c_str());
}

Area::Area(std::span<const Word> colours) {
  if (colours.size() != colours_.size()) throw Fault("an area has twelve colours");
  std::ranges::transform(colours, colours_.begin(), ColourIn);
}

Colour Area::Plain(Word word) const {
  const std::optional<Hue> hue = engine::MemberOf<Hue>(word);
  return hue ? (*this)[*hue] : ColourIn(word);
}

Colour Area::Mixed(Word tone) const {
  const std::vector<Word> words = tone.Split('/');
  if (words.size() % 2 == 0) throw Fault("\"" + std::string(tone) + "\" lacks a share");
  Colour colour = Plain(words[0]);
  for (std::size_t i = 1; i < words.size(); i += 2) {
    colour = engine::Mix(colour, Plain(words[i]), words[i + 1].Number() / 100);
  }
  return colour;
}

}  // namespace paper
