#include "effect_book.h"

#include <algorithm>
#include <map>

#include "cut_shapes.h"
#include "engine/log.h"
#include "kit.h"

namespace paper {

namespace {

constexpr std::pair<std::string_view, float Channels::*> kChannels[] = {
    {"x", &Channels::X},       {"y", &Channels::Y},       {"way", &Channels::Way},   {"far", &Channels::Far},
    {"flat", &Channels::Flat}, {"turn", &Channels::Turn}, {"size", &Channels::Size}, {"long", &Channels::Long},
    {"wide", &Channels::Wide}, {"fade", &Channels::Fade}, {"late", &Channels::Late}, {"slow", &Channels::Slow}};

/// The pieces that are neither pictures nor cut shapes, and how many numbers each needs at least.
struct Kind {
  Piece::Kind What;
  std::size_t Numbers;
};
constexpr std::pair<std::string_view, Kind> kKinds[] = {
    {"ring", {Piece::Kind::Ring, 3}},     {"arc", {Piece::Kind::Arc, 3}},     {"glow", {Piece::Kind::Glow, 1}},
    {"beam", {Piece::Kind::Beam, 2}},     {"trail", {Piece::Kind::Trail, 2}}, {"text", {Piece::Kind::Text, 1}},
    {"digits", {Piece::Kind::Digits, 1}}, {"item", {Piece::Kind::Item, 0}}};

constexpr std::pair<std::string_view, bool Piece::*> kWords[] = {{"core", &Piece::Core},
                                                                 {"thin", &Piece::Thin},
                                                                 {"add", &Piece::Add},
                                                                 {"torn", &Piece::Torn},
                                                                 {"hold", &Piece::Stays}};

template <class Row, std::size_t Rows>
auto Find(const Row (&table)[Rows], std::string_view name) {
  const auto found = std::ranges::find(table, name, &Row::first);
  return found == std::end(table) ? nullptr : &found->second;
}

/// A column of light that fades upwards.
engine::Mesh Beam(float width, float height) {
  constexpr float kSoft = 0.15f;  // about a pixel of a phone
  engine::Mesh beam;
  const engine::Shape column{{{-width / 2, height}, {width / 2, height}, {width / 2, 0}, {-width / 2, 0}}};
  Cut(beam, column, engine::Ink({{0, engine::kWhite}, {height, engine::Fade(engine::kWhite, 0)}}), kSoft);
  return beam;
}

}  // namespace

/// Reads the file line by line, then ties together what names each other.
class EffectBook::Reader {
 public:
  Reader(EffectBook& book, Kit& kit) : book_(book), kit_(kit) {}

  void Read(const Line& line);
  void Finish();

 private:
  void Begin(const Line& line);
  Piece ReadPiece(std::span<const Word> words);
  void ReadLife(Piece& piece, std::span<const Word> words);
  bool ReadChannel(Piece& piece, Word word, engine::Curve::Way way, std::span<const float> times);
  Amount ReadAmount(Word word);

  void Resolve(const EffectPlan& plan, Piece& piece);
  template <class Use>
  void ForEachPiece(Use use);
  static Life LifeOf(const State& state, int depth = 0);

  EffectBook& book_;
  Kit& kit_;
  EffectPlan* plan_ = nullptr;
  int dice_ = 0;  // amounts so far
};

EffectBook::EffectBook(std::string_view text, Kit& kit) : dyes_(kit) {
  Reader reader(*this, kit);
  ReadLines(text, "effects.txt", [&reader](const Line& line) { reader.Read(line); });
  reader.Finish();
  for (int i = 0; i < 10; ++i) digits_[static_cast<std::size_t>(i)] = kit.FindPart("digit-" + std::to_string(i));
}

const EffectPlan& EffectBook::operator[](std::string_view effect) const {
  const auto found = plans_.find(effect);
  if (found != plans_.end()) return found->second;
  engine::LogError("effects.txt:1: no effect is called ", effect);
  return none_;
}

engine::Curve EffectBook::Curve(Word name) const {
  if (const auto own = curves_.find(name); own != curves_.end()) return own->second;
  engine::Curve::Way way = engine::Curve::Way::Line;
  if (!engine::Curve::ReadWay(name, way)) engine::LogError("effects.txt:1: no curve is called ", name);
  engine::Curve curve;
  curve.Add(1, 1, way);
  return curve;
}

engine::Colour EffectBook::Colour(Word tone) const {
  try {
    return dyes_.Read(tone).In(Kit::Get().Here(), {});
  } catch (const Fault& fault) {
    engine::LogError("effects.txt: ", fault.what());
    return engine::kWhite;
  }
}

void EffectBook::Reader::Read(const Line& line) {
  const Word first = line[0];
  if (first == "tones") {
    for (const Word word : line.From(1)) book_.dyes_.Add(word.Key(), word.Value());
  } else if (first == "curve") {
    book_.curves_.insert_or_assign(std::string(line[1]), ReadCurve(line.From(2)));
  } else if (first == "==") {
    Begin(line);
  } else if (!plan_) {
    throw Fault("an effect begins with ==");
  } else if (first != "-") {
    std::erase_if(plan_->States, [first](const State& state) { return state.Name == first; });  // the parent's
    plan_->States.push_back({.Name = std::string(first)});
  } else if (plan_->States.empty()) {
    throw Fault("a piece belongs to a state");
  } else {
    plan_->States.back().Pieces.push_back(ReadPiece(line.From(1)));
    plan_->States.back().Pieces.back().Line = line.Number;
  }
}

/// "== Name [parent] [setting=value ...]"
void EffectBook::Reader::Begin(const Line& line) {
  plan_ = &book_.plans_.insert_or_assign(std::string(line[1]), EffectPlan()).first->second;
  for (const Word word : line.From(2)) {
    if (word.Key().empty()) {
      const auto parent = book_.plans_.find(word);
      if (parent == book_.plans_.end()) throw Fault("there is no effect " + std::string(word) + " above");
      *plan_ = parent->second;
      continue;
    }
    std::erase_if(plan_->Settings, [word](const auto& old) { return old.first == word.Key(); });
    plan_->Settings.emplace_back(word.Key(), word.Value());
  }
  plan_->Name = line[1];
}

/// "[copies] what [numbers] [tone] [word] [channel=value] time [way] [channel=value ...] time ..."
Piece EffectBook::Reader::ReadPiece(std::span<const Word> words) {
  const auto next = [&words] {
    if (words.empty()) throw Fault("it is not told what to show");
    const Word word = words.front();
    words = words.subspan(1);
    return word;
  };
  Piece piece;
  Word what = next();
  if (what.IsNumber()) {
    piece.Copies = static_cast<int>(what.Number());
    what = next();
  }
  piece.Name = what;
  std::vector<float> numbers;
  for (std::size_t i = 0; i < words.size() && words[i].IsNumber(); ++i) numbers.push_back(words[i].Number());
  std::size_t needed = 0;
  engine::Shape shape = CutShape(what, numbers);
  if (!shape.empty()) {
    needed = 2;
    engine::Tidy(shape);
    book_.cuts_.emplace_back(std::string(what), [shape] { return std::vector<Part::Piece>{{.Shape = shape}}; });
    piece.What = Piece::Kind::Cut;
    piece.Cut = &book_.cuts_.back();
    if (what == "blade" || what == "splinter") piece.Heart = {0.9f, 0.5f};  // long, as they are
  } else if (const Kind* const kind = Find(kKinds, what)) {
    needed = kind->Numbers;
    piece.What = kind->What;
  }
  if (numbers.size() < needed) throw Fault(std::string(what) + " lacks a number");
  if (piece.What != Piece::Kind::Picture && piece.What != Piece::Kind::Item) {  // the first numbers of those are times
    words = words.subspan(numbers.size());
    piece.Numbers = std::move(numbers);
  }
  if (what == "glow") engine::Glow(piece.Light, {}, piece.Numbers[0], engine::kWhite);
  if (what == "beam") piece.Light = Beam(piece.Numbers[0], piece.Numbers[1]);
  ReadLife(piece, words);
  return piece;
}

/// What it is for all its life, then how it changes from one time to the next.
void EffectBook::Reader::ReadLife(Piece& piece, std::span<const Word> words) {
  std::vector<float> times;
  std::vector<float> rests;  // times without a word: until then nothing changes
  engine::Curve::Way way = engine::Curve::Way::Smooth;
  for (std::size_t i = 0; i < words.size(); ++i) {
    const Word word = words[i];
    if (word.IsNumber()) {
      if (!times.empty() && (i + 1 == words.size() || words[i + 1].IsNumber())) rests.push_back(word.Number());
      times.push_back(word.Number());
      way = engine::Curve::Way::Smooth;
    } else if (ReadChannel(piece, word, way, times)) {
      continue;
    } else if (!word.Key().empty()) {
      piece.Tones.append(word).append(" ");
    } else if (const auto* const flag = Find(kWords, word)) {
      piece.*(*flag) = true;
    } else if (word == "loop" && !times.empty()) {
      piece.Loop = times.back();
    } else if (!engine::Curve::ReadWay(word, way)) {
      piece.Colour = book_.dyes_.Read(word);
    }
  }
  for (Track& track : piece.Tracks) {
    for (const float time : rests) {
      const auto later = std::ranges::find_if(track.Keys, [time](const Track::Key& key) { return key.Time > time; });
      track.Keys.insert(later, {time, engine::Curve::Way::Line, 1, {}});
    }
  }
  if (times.empty()) times.push_back(0);
  piece.First = times.front();
  piece.Last = times.back();
  if (times.size() == 1) piece.Stays = true;  // no second time ends it
}

/// "size=.2", "y-6", "x+4~12"
bool EffectBook::Reader::ReadChannel(Piece& piece, Word word, engine::Curve::Way way, std::span<const float> times) {
  const std::size_t end = word.find_first_of("=+-");
  if (end == word.npos) return false;
  const auto* const channel = Find(kChannels, word.substr(0, end));
  if (!channel) return false;
  const Amount amount = ReadAmount(word.substr(end + 1));
  if (times.empty()) {
    if (word[end] != '=') throw Fault("\"" + std::string(word) + "\" needs a time before it");
    piece.Rest.emplace_back(*channel, amount);
    return true;
  }
  auto track = std::ranges::find(piece.Tracks, *channel, &Track::Channel);
  if (track == piece.Tracks.end()) track = piece.Tracks.insert(track, {*channel, {}});
  track->Keys.push_back({times.back(), way, word[end] == '=' ? 0.f : word[end] == '+' ? 1.f : -1.f, amount});
  return true;
}

/// "3", "3~5" by chance, "3>5" from the first copy to the last.
Amount EffectBook::Reader::ReadAmount(Word word) {
  const std::size_t middle = word.find_first_of("~>");
  if (middle == word.npos) return {.From = word.Number()};
  return {Word(word.substr(0, middle)).Number(), Word(word.substr(middle + 1)).Number(),
          word[middle] == '~' ? Amount::Spread::Chance : Amount::Spread::Copies, ++dice_};
}

/// Calls `use` for each piece. One in which `use` finds a fault is left out.
template <class Use>
void EffectBook::Reader::ForEachPiece(Use use) {
  for (auto& [name, plan] : book_.plans_) {
    for (State& state : plan.States) {
      for (auto piece = state.Pieces.begin(); piece != state.Pieces.end();) {
        try {
          use(plan, *piece);
          ++piece;
        } catch (const Fault& fault) {
          engine::LogError("effects.txt:", piece->Line, ": ", name, " ", state.Name, ": ", fault.what());
          piece = state.Pieces.erase(piece);
        }
      }
    }
  }
}

void EffectBook::Reader::Finish() {
  ForEachPiece([this](const EffectPlan& plan, Piece& piece) { Resolve(plan, piece); });
  ForEachPiece([](const EffectPlan&, const Piece& piece) {
    if (piece.Inner) LifeOf(*piece.Inner);  // a fault when it shows itself
  });
  for (auto& [name, plan] : book_.plans_) {
    for (State& state : plan.States) state.Life = LifeOf(state);
  }
}

/// What it shows is another effect, another state of the same one, or a picture.
void EffectBook::Reader::Resolve(const EffectPlan& plan, Piece& piece) {
  if (piece.What != Piece::Kind::Picture) return;
  const std::vector<Word> path = Word(piece.Name).Split('.');
  const auto other = book_.plans_.find(path[0]);
  if (other == book_.plans_.end()) {
    piece.Inner = plan.Find(piece.Name);
  } else if (path.size() > 1) {
    piece.Inner = other->second.Find(path[1]);
  } else if (!other->second.States.empty()) {
    piece.Inner = &other->second.States.front();
  }
  if (piece.Inner) {
    piece.What = Piece::Kind::State;
    return;
  }
  piece.Cut = kit_.FindPart(piece.Name);
  if (!piece.Cut) throw Fault("there is no " + piece.Name);
  if (piece.Colour) {
    piece.What = Piece::Kind::Cut;
  } else {
    piece.Picture = kit_.Picture(piece.Name, piece.Tones);
  }
}

/// Where chance says how late or slow a copy is, one case stands for all: others may lose their last moment.
Life EffectBook::Reader::LifeOf(const State& state, int depth) {
  constexpr int kDeepest = 8;  // states in each other
  if (depth > kDeepest) throw Fault("it shows itself");
  Life life;
  for (const Piece& piece : state.Pieces) {
    const Life inner = piece.Inner ? LifeOf(*piece.Inner, depth + 1) : Life{.Ends = piece.Stays ? Life::kNever : 0};
    const bool once = piece.First == piece.Last;  // with a single time, it lasts as long as what it shows
    const float trail = piece.What == Piece::Kind::Trail ? piece.Numbers[0] : 0;
    const float length = once ? piece.First + inner.Length : piece.Last;
    const float ends = once ? piece.First + inner.Ends : piece.Stays || piece.Loop >= 0 ? Life::kNever : piece.Last;
    for (int copy = 0; copy < piece.Copies; ++copy) {
      const Channels at = piece.At(0, copy, 0);
      life.Length = std::max(life.Length, at.Late + length * at.Slow + trail);
      life.Ends = std::max(life.Ends, at.Late + ends * at.Slow + trail);
    }
    life.Trail = std::max({life.Trail, trail, inner.Trail});
  }
  return life;
}

}  // namespace paper
