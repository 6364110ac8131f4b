#include "view.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/log.h"
#include "engine/picture.h"
#include "engine/screen.h"
#include "game/core/measures.h"
#include "game/paper/figure.h"
#include "game/paper/lines.h"
#include "item_button.h"
#include "slider.h"
#include "spot.h"

namespace game::ui {

using engine::Node;
using engine::Point;

Button::Button(Node& parent, const LayoutPart& part, Point place)
    : Paper(parent, part.Words.empty() ? "" : part.Words[0], part.Size, place),
      Touch(*this, part.Room().Size(), part.Room().Middle()) {
  Touch.OneFinger = true;
}

static std::unique_ptr<Node> MakeNode(const LayoutPart& part, Node& parent, Point place) {
  const std::string& kind = part.Kind;
  if (kind == "at") return std::make_unique<Node>(parent, place);
  if (kind == "pic") return std::make_unique<Pic>(parent, part, place);
  if (kind == "text") return std::make_unique<Text>(parent, part, place);
  if (kind == "digits") return std::make_unique<Digits>(parent, part, place);
  if (kind == "gauge") return std::make_unique<Gauge>(parent, part, place);
  if (kind == "tank") return std::make_unique<Tank>(parent, part, place);
  if (kind == "ring") return std::make_unique<RingGauge>(parent, part, place);
  if (kind == "glow") return std::make_unique<Glow>(parent, part, place);
  if (kind == "button") return std::make_unique<Button>(parent, part, place);
  if (kind == "slot") return std::make_unique<ItemButton>(parent, place);
  if (kind == "slider") return std::make_unique<Slider>(parent, part, place);
  constexpr Point kEverything{2000, 2000};
  const Point size = part.Says("full") ? kEverything : part.Size;
  if (kind == "hit") {
    auto area = std::make_unique<engine::TouchArea>(parent, size, place);
    area->OneFinger = !part.Says("many");
    return area;
  }
  if (kind == "paper") {
    const auto style = std::ranges::find_if(part.Words, [](const std::string& word) { return word != "full"; });
    auto paper = std::make_unique<Paper>(parent, style == part.Words.end() ? "" : *style, size, place);
    if (const float cut = part.Number("cut", 0); cut > 0) paper->Corners(cut);
    return paper;
  }
  if (kind == "figure") {
    auto figure = std::make_unique<paper::Figure>(parent, place);
    figure->Scale({part.Numbers.at(0), std::abs(part.Numbers.at(0))});
    return figure;
  }
  return nullptr;  // a row of a table that only its feature knows
}

void Parts::Make(const std::vector<LayoutPart>& parts, Node& parent) {
  for (const LayoutPart& part : parts) {
    const int count = part.Kind == "slot" ? static_cast<int>(part.Places.size()) : part.Count;  // a slot at each place
    for (int i = 0; i < count; ++i) {
      auto node = MakeNode(part, parent, part.Spot(i));
      if (!node) continue;
      node->Visible(!part.Off);
      auto* const sheet = dynamic_cast<Paper*>(node.get());
      Node& carrier = sheet ? sheet->Face : *node;
      pieces_.push_back({&part, i, std::move(node), {}});
      pieces_.back().Under.Make(part.Parts, carrier);
    }
  }
}

/// The line where the layout begins the feature of these pieces.
static std::string WhereOf(const std::vector<Piece>& pieces) {
  const std::function<bool(const std::vector<LayoutPart>&)> has = [&](const std::vector<LayoutPart>& parts) {
    return std::ranges::any_of(parts,
                               [&](const LayoutPart& part) { return &part == pieces[0].Told || has(part.Parts); });
  };
  for (const auto& [name, feature] : Layout::Get().All()) {
    if (!pieces.empty() && has(feature.Parts)) return std::string(feature.Word("where")) + ": ";
  }
  return "windows.txt:1: ";  // there are no pieces that would tell it
}

const Piece* Parts::Search(std::string_view name, int& index) const {
  for (const Piece& piece : pieces_) {
    if (piece.Told->Name == name && index-- == 0) return &piece;
    if (const Piece* inner = piece.Under.Search(name, index)) return inner;
  }
  return nullptr;
}

/// Also those that hang under others, in the order of the layout.
template <class Visit>
void Parts::Each(std::string_view name, const Visit& visit) const {
  for (const Piece& piece : pieces_) {
    if (piece.Told->Name == name) visit(piece);
    piece.Under.Each(name, visit);
  }
}

namespace {

const LayoutPart kPlain{.Numbers = {1, 1}}, kGauge{.Numbers = {1, 1}, .Words = {"none", "none", "none"}};

/// Takes the place of a part that the layout lacks, whatever kind of part is asked for. Nobody sees it.
struct Nothing : Pic,
                 Text,
                 Digits,
                 Button,
                 Slider,
                 Gauge,
                 Tank,
                 RingGauge,
                 engine::TouchArea,
                 ItemButton,
                 paper::Figure {
  explicit Nothing(Node& nowhere)
      : Pic(nowhere, kPlain, {}),
        Text(nowhere, kPlain, {}),
        Digits(nowhere, kPlain, {}),
        Button(nowhere, kPlain, {}),
        Slider(nowhere, kPlain, {}),
        Gauge(nowhere, kGauge, {}),
        Tank(nowhere, kGauge, {}),
        RingGauge(nowhere, kGauge, {}),
        TouchArea(nowhere, {}),
        ItemButton(nowhere, {}),
        Figure(nowhere) {}
};

}  // namespace

const Piece& Parts::Missing(std::string_view name, int index) const {
  static engine::Layer nowhere;
  auto& known = missing_[std::string(name)];
  if (int first = 0; known.empty()) {
    engine::LogError(WhereOf(pieces_),
                     Search(name, first) ? "another kind of part is called " : "the layout lacks the part ", name);
  }
  Piece& piece = known[index];
  if (!piece.Node) piece.Node.reset(static_cast<Pic*>(new Nothing(nowhere)));
  return piece;
}

const Piece& Parts::At(std::string_view name, int index) const {
  int left = index;
  const Piece* const piece = Search(name, left);
  return piece ? *piece : Missing(name, index);
}

Node& Parts::NodeOf(std::string_view name, int index) const { return *At(name, index).Node; }
const Parts& Parts::In(std::string_view name, int index) const { return At(name, index).Under; }

View::View(Node& parent, std::string_view feature) : Node(parent), Design(Layout::Get()[feature]) {
  Make(Design.Parts, *this);
  Arrange();
  Enable();
}

const Sign* View::SignAt(Point place) const {
  constexpr float kHalfRow = 6;
  for (const Sign& sign : Design.Signs) {
    bool isThere = sign.Part.empty() && Shown() && std::abs(WorldPlace().y - place.y) <= kHalfRow;
    Each(sign.Part, [&](const Piece& piece) {
      const engine::Node& part = *piece.Node;  // a faded one tells nothing
      isThere |= part.Shown() && part.Alpha() > 0 && sign.Room.Holds(place - part.WorldPlace());
    });
    if (isThere) return &sign;
  }
  return nullptr;
}

void View::Shift(Point way) {
  shift_ = way;
  if (followed_) return PlaceBeside(*followed_);
  Arrange();
}

void View::Arrange() {
  constexpr float kHeads = 75;  // from the middle of the screen to the heads of those who stand on the ground
  float y = Design.Place.y;
  if (Design.Anchor == "top") y += SafeTop();
  if (Design.Anchor == "sky") y += (kHeads + LayoutHeight() / 2) / 2;
  if (Design.BelowTop > 0) y = std::min(y, SafeTop() - Design.BelowTop);
  Place(Point{Design.Place.x, y} + shift_);
}

/// Shifts, turns, sizes or fades a part: places and turns are added to what the layout tells, the others multiply it.
static void Set(const Piece& piece, std::string_view word, float value) {
  Node& node = *piece.Node;
  const LayoutPart& told = *piece.Told;
  auto* const pic = dynamic_cast<Pic*>(&node);
  if (word == "x") {
    node.X(told.Spot(piece.Index).x + value);
  } else if (word == "y") {
    node.Y(told.Spot(piece.Index).y + value);
  } else if (word == "alpha") {
    node.Alpha(told.Number("alpha", 100) / 100 * value);
  } else if (word == "size") {
    if (pic)
      pic->Sized((told.Numbers.empty() ? 1 : told.Numbers[0]) * value);
    else if (auto* const text = dynamic_cast<Text*>(&node))
      text->Sized(value);
    else {
      const float size = told.Kind == "figure" ? told.Numbers.at(0) : 1;  // below 0: mirrored
      node.Scale(Point{size, std::abs(size)} * value);
    }
  } else if (word == "turn" && pic) {
    pic->Turned((told.Numbers.size() > 1 ? told.Numbers[1] : 0) + value);
  } else {
    engine::LogError(told.Name, " has no ", word, " to change");
  }
}

/// Gives a part back what the layout tells of it.
static void Reset(const Piece& piece, std::string_view word) {
  if (word.empty())
    piece.Node->Visible(!piece.Told->Off);
  else if (word != "fill")
    Set(piece, word, word == "size" || word == "alpha" ? 1 : 0);
  else if (auto* const sheet = dynamic_cast<Paper*>(piece.Node.get()))
    sheet->State({});
}

static void Apply(const Piece& piece, const Change& change) {
  const std::string_view word = change.Word;
  if (word.empty()) {
    piece.Node->Visible(change.Value == "on");
  } else if (word == "fill") {
    if (auto* const sheet = dynamic_cast<Paper*>(piece.Node.get())) sheet->Fill(Layout::Get().ColourOf(change.Value));
  } else {
    Set(piece, word, paper::Word(change.Value).Number());
  }
}

static void TellLacking(const FeatureLayout& told, std::string_view what, std::string_view name) {
  engine::LogError(told.Word("where"), ": ", told.Name, " has no ", what, " ", name);
}

void View::State(std::string_view state, bool on) {
  const auto told = Design.States.find(state);
  if (told == Design.States.end()) return TellLacking(Design, "state", state);
  const auto known = std::ranges::find(states_, state);
  if (on == (known != states_.end())) return;
  if (on) {
    states_.push_back(told->first);
  } else {
    states_.erase(known);
  }
  for (const Change& change : told->second) {
    Each(change.Part, [&](const Piece& piece) { Reset(piece, change.Word); });
  }
  for (const std::string_view active : states_) {  // other states may change the same parts
    for (const Change& change : Design.States.find(active)->second) {
      Each(change.Part, [&](const Piece& piece) { Apply(piece, change); });
    }
  }
}

void View::Play(std::string_view move, float seconds, int index) {
  const auto told = Design.Moves.find(move);
  if (told == Design.Moves.end()) return TellLacking(Design, "movement", move);
  std::erase_if(running_, [&](const Running& one) { return one.Way == &told->second && one.Index == index; });
  running_.push_back({&told->second, 0, seconds, index});
  Show(running_.back());
}

void View::Show(const Running& running) const {
  const float share = running.Length > 0 ? std::min(running.Time / running.Length, 1.f) : 1;
  for (const Track& track : *running.Way) {
    int index = 0;
    Each(track.Part, [&](const Piece& piece) {
      if (running.Index < 0 || index++ == running.Index) Set(piece, track.Word, track.Way(share));
    });
  }
}

void View::Follow(Point place) {
  followed_ = place;
  PlaceBeside(place);
}

void View::PlaceBeside(Point place) {
  constexpr float kEdge = 78, kBelowTop = 2;  // how far sheets may reach: sideways from the middle, and to the top
  constexpr float kFading = 8;                // beyond the edge it fades, and is gone after so much
  const Point spot = WorldToInterface(place) + Design.Place + shift_;
  float left = kEdge, right = -kEdge, top = -1000;
  Node* tail = nullptr;
  for (const Piece& piece : pieces_) {  // the sheet of a board in the world is a picture, `UI_Image`
    if (piece.Told->Name == "Tail") tail = piece.Node.get();
    const auto* const sheet = dynamic_cast<const Paper*>(piece.Node.get());
    const auto* const board = piece.Told->Name == "UI_Image" ? dynamic_cast<const Pic*>(piece.Node.get()) : nullptr;
    if (!sheet && !(board && board->Picture())) continue;
    const Point half = (sheet ? sheet->Size() : board->Picture()->Bounds().Size()) * 0.5f;
    left = std::min(left, spot.x + piece.Node->X() - half.x);
    right = std::max(right, spot.x + piece.Node->X() + half.x);
    top = std::max(top, spot.y + piece.Node->Y() + half.y);
  }
  const float aside = std::max(0.f, -kEdge - left) - std::max(0.f, right - kEdge);
  const float down = std::max(0.f, top - (SafeTop() - kBelowTop));
  Place({std::nearbyint(spot.x + aside), std::nearbyint(spot.y - down)});
  if (tail) tail->X(-aside);
  Alpha(std::clamp((kEdge + kFading - std::abs(spot.x)) / kFading, 0.f, 1.f));
}

void View::OnFrame(float seconds) {
  if (followed_) {
    if (Visible()) PlaceBeside(*followed_);
  } else if (engine::Screen::Get().Changed() && Design.Anchor != "drag") {  // DragWindow places those
    Arrange();
  }
  for (Running& one : running_) {
    one.Time += seconds;
    Show(one);
  }
  std::erase_if(running_, [](const Running& one) { return one.Time >= one.Length; });
}

}  // namespace game::ui
