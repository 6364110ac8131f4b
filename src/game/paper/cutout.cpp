#include "cutout.h"

#include "kit.h"

namespace paper {

Cutout::Cutout(const Part& part, const Tones& tones, const Names& toneNames, const Line& words)
    : part_(part), tones_(tones) {
  for (const Word& word : words.Words) {
    if (word.Key() == "flat") {
      flat_ = ColourIn(word.Value());
    } else if (word.Key() == "line") {
      line_ = word.Value().Number();
    } else {
      const int tone = toneNames.Find(word.Key()), other = toneNames.Find(word.Value());
      if (tone < 0) throw Fault("\"" + std::string(word) + "\" is no tone");
      tones_[static_cast<std::size_t>(tone)] =
          other < 0 ? Tone{ColourIn(word.Value()), {}} : tones[static_cast<std::size_t>(other)];
    }
  }
}

void Cutout::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const {
  constexpr engine::Colour kLine{34, 31, 44, 255};
  if (line_ > 0) part_.DrawLine(canvas, place, line_, Multiply(tint, kLine));
  if (flat_) {
    part_.DrawFlat(canvas, place, Multiply(tint, *flat_));
  } else {
    part_.Draw(canvas, place, tones_, Kit::Get().LightHere(), tint);
  }
}

}  // namespace paper
