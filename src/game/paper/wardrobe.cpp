#include "wardrobe.h"

#include <algorithm>

#include "kit.h"

namespace paper {

using engine::Point;

namespace {

constexpr std::string_view kFile = "figures.txt";
constexpr float kLarge = 1.3f;  // from this size on, figures have motions of their own: those of others reach too far

/// Where the parts of an upright body are joined: the torso seen from the ground, the others from the hip.
Point SpotOf(Slot slot) {
  switch (slot) {
    case Slot::torso: return {0, 11};
    case Slot::head:
    case Slot::neck:
    case Slot::back: return {0.3f, 9.5f};
    case Slot::load: return {-2.5f, 6.5f};
    case Slot::tail: return {-3, 9};
    case Slot::armF: return {-2.2f, 8};
    case Slot::armB: return {2.4f, 8};
    default: return {};
  }
}

Tone ToneIn(Word word) {
  const std::vector<Word> colours = word.Split('/');
  if (colours.size() < 2) return {ColourIn(word), {}};
  return {ColourIn(colours[0]), ColourIn(colours[1])};
}

/// "arm" clothes both arms, unless one has a word of its own.
std::string_view PairName(std::string_view slot) {
  return slot.ends_with('F') || slot.ends_with('B') ? slot.substr(0, slot.size() - 1) : slot;
}

float WidthOf(const Dress& dress) {
  if (dress.Has(Slot::footF) || !dress.Has(Slot::torso)) return dress.Width;  // feet stand equally wide
  const auto torso = std::ranges::find(dress.Pieces, Slot::torso, &Dress::Piece::On);
  return std::clamp(torso->Paper->Bounds().Size().x * 0.45f, 2.f, 14.f);
}

/// What shines in the head is the eye. A beast without a head has it in its body.
void FindEye(Dress& dress) {
  for (const Dress::Piece& piece : dress.Pieces) {
    const engine::Box& bounds = piece.Paper->Bounds();
    if (piece.On == Slot::torso && dress.Spot(Slot::torso).y == 0) {  // it begins at the ground
      dress.Eye = {Slot::torso, {0.4f * bounds.right, 0.65f * bounds.top}};
    }
    for (const Part::Piece& shape : piece.Paper->Pieces()) {
      if (piece.On == Slot::head && shape.Halo) dress.Eye = {Slot::head, engine::BoundsOf(shape.Shape).Middle()};
    }
  }
}

}  // namespace

const Part& Dress::Piece::With(int look) const {
  for (const auto& [of, part] : Looks) {
    if (of == look) return *part;
  }
  return *Paper;
}

bool Dress::Has(Slot slot) const {
  return std::ranges::any_of(Pieces, [slot](const Piece& piece) { return piece.On == slot; });
}

const Clip* Dress::Find(const paper::Moves& moves, std::string_view clip) const {
  const Clip* found = Size >= kLarge ? moves.Find(Moves, "LARGE_" + std::string(clip)) : nullptr;
  if (!found) found = moves.Find(Moves, clip);
  return found ? found : moves.Find(FirstMoves, clip);
}

Wardrobe::Wardrobe(std::string_view text, const Kit& kit, Names& tones) : kit_(kit), toneNames_(tones) {
  ReadLines(text, kFile, [this](const Line& line) { Read(line); });
}

void Wardrobe::Check() const {
  for (const std::string& figure : written_) Find(figure);
}

void Wardrobe::Read(const Line& line) {
  if (line[0] == "tones") {
    for (const Word& word : line.From(1)) {
      const auto tone = static_cast<std::size_t>(toneNames_.Number(word.Key()));
      if (tones_.size() <= tone) tones_.resize(tone + 1);
      tones_[tone] = ToneIn(word.Value());
    }
    return;
  }
  Words words;
  for (const Word& word : line.From(1)) {
    if (!word.Key().empty()) {
      words.insert_or_assign(std::string(word.Key()), std::string(word.Value()));
      continue;
    }
    const auto parent = figures_.find(word);
    if (parent == figures_.end()) throw Fault("\"" + std::string(word) + "\" is not written above");
    for (const auto& [key, value] : parent->second.Says) words.insert_or_assign(key, value);
  }
  written_.emplace_back(line[0]);
  figures_.insert_or_assign(written_.back(), Figure{line.Number, std::move(words)});
}

Dress Wardrobe::Made(const Words& words) const {
  Dress dress{.Colours = tones_, .Moves = kit_.Motions().Set("body")};
  for (int i = 0; i < kSlots; ++i) {
    const auto slot = static_cast<Slot>(i);
    dress.Spots[static_cast<std::size_t>(i)] = SpotOf(slot);
    const std::string_view name = engine::NameOf(slot);
    const auto own = words.find(name), both = words.find(PairName(name));
    if (own != words.end() || both != words.end())
      PutOn(dress, slot, Word(own != words.end() ? own->second : both->second));
  }
  std::ranges::stable_sort(dress.Pieces, {}, [](const Dress::Piece& piece) { return piece.Before; });
  for (const auto& [key, value] : words) {
    if (engine::MemberOf<Slot>(key) || key == "arm" || key == "leg" || key == "foot") continue;  // put on above
    if (key == "size") {
      dress.Size = Word(value).Number();
    } else if (key == "moves") {
      dress.Moves = kit_.Motions().Set(value);
      if (dress.Moves < 0) throw Fault("\"" + value + "\" are unknown moves");
    } else {
      const int tone = toneNames_.Find(key);
      if (tone < 0) throw Fault("\"" + key + "\" is no tone");
      dress.Colours[static_cast<std::size_t>(tone)] = ToneIn(Word(value));
    }
  }
  dress.FirstMoves = dress.Moves;
  dress.Width = WidthOf(dress);
  FindEye(dress);
  return dress;
}

/// "part,~part@x,y": what a slot wears, and where it is joined to the body. In the text y counts downwards.
void Wardrobe::PutOn(Dress& dress, Slot slot, Word value) const {
  const std::vector<Word> words = value.Split('@');
  if (words.size() > 1) {
    const std::vector<float> spot = words[1].Numbers(',');
    if (spot.size() != 2) throw Fault("a joint has two numbers");
    dress.Spots[static_cast<std::size_t>(slot)] = {spot[0], -spot[1]};
  }
  for (Word word : words.empty() ? std::vector<Word>() : words[0].Split(',')) {
    Dress::Piece piece{.On = slot, .Before = slot};
    for (; word.find_first_of("~^|") == 0; word.remove_prefix(1)) {
      if (word[0] == '~') piece.Sways = true;
      if (word[0] == '^') piece.Before = Slot::front;
      if (word[0] == '|') piece.GoesOn = true;
    }
    piece.Paper = kit_.FindPart(word);
    if (!piece.Paper) throw Fault("\"" + std::string(word) + "\" is not drawn");
    for (const Part* const other : kit_.PartsOf(std::string(word) + "-")) {
      const int look = kit_.Motions().Look(std::string_view(other->Name()).substr(word.size() + 1));
      if (look >= 0) piece.Looks.emplace_back(look, other);
    }
    dress.Pieces.push_back(std::move(piece));
  }
}

const Dress* Wardrobe::Find(std::string_view name, std::string_view form, std::string_view costume) const {
  std::string key(name);
  if (!form.empty()) key.append(".").append(form);
  const auto figure = figures_.find(key);
  if (figure == figures_.end()) return nullptr;
  const auto& [line, says] = figure->second;
  const bool isBeast = !says.contains("leg");                           // no costume fits it
  const auto over = isBeast ? figures_.end() : figures_.find(costume);  // none for "", or when it is not written
  if (over != figures_.end()) key.append("+").append(costume);

  const auto [known, isNew] = made_.try_emplace(std::move(key));
  std::optional<Dress>& dress = known->second;
  if (isNew) {
    Words words = says;
    if (over != figures_.end()) {
      for (const auto& [slot, value] : over->second.Says) words.insert_or_assign(slot, value);
    }
    TryLine(kFile, line, [&] { dress = Made(words); });
    const Dress* const first = form.empty() ? nullptr : Find(name);
    if (dress && first) dress->FirstMoves = first->Moves;
  }
  return dress ? &*dress : nullptr;
}

}  // namespace paper
