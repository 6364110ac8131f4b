#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/colour.h"
#include "engine/current.h"
#include "engine/curve.h"
#include "engine/geometry.h"
#include "game/forward.h"
namespace paper {
struct Line;
class Word;
}  // namespace paper

namespace game::ui {

using KeyValues = std::map<std::string, std::string, std::less<>>;

/// A part of a feature, as the layout writes it: what it is, where it lies, and what hangs under it.
struct LayoutPart {
  std::string Kind;
  std::string Name;
  int Count = 1;  ///< "Name*9" is nine of them
  std::vector<engine::Point> Places;
  engine::Point Size;              ///< "62x15.6"; of a text: its room, then the height of its letters
  std::vector<float> Numbers;      ///< size and turn of a picture, height of digits, length of a slider
  std::vector<std::string> Words;  ///< sprite, style, colours
  KeyValues Options;
  TextID Text{};
  bool Off = false;  ///< hidden unless a state shows it
  std::vector<LayoutPart> Parts;

  engine::Point Spot(int index) const;  ///< where that one of them lies
  engine::Box Room() const;             ///< what a finger feels of it: "hit=61x14+23,0", or its size
  bool Says(std::string_view word) const;
  std::string_view Option(std::string_view key, std::string_view unless = {}) const;
  float Number(std::string_view key, float unless) const;
};

/// How a cut sheet looks: its colour, how far its corners are cut, its line of light, its depth.
struct Style {
  engine::Colour Fill;
  float Cut = 0, Line = 0;
  float Edge = 75;                ///< how bright its upper left edge is, in percent
  float Back = 0, Deep = 0;       ///< a dark edge below the face; a frame to sink into
  float Y = 0;                    ///< how far the face has moved
  float Alpha = 100, Icon = 100;  ///< of the face and of what lies on it, in percent
};

/// What a state of a feature changes: "HPBar.fill=ember" or "Plate=on".
struct Change {
  std::string Part, Word, Value;
};

/// The way of one value in a movement of the layout.
struct Track {
  std::string Part, Word;
  engine::Curve Way;
};
struct Move {
  float Length = 1;
  std::vector<Track> Tracks;
};

/// What a part tells to whoever taps it; without one, the whole row.
struct Sign {
  TextID Text{};
  std::string Part;
  engine::Box Room;
};

/// The layout of one feature.
struct FeatureLayout {
  std::string Name;
  std::string Anchor;  ///< what its zero is seen from: mid, top, drag, thing ...
  engine::Point Place;
  float BelowTop = 0;  ///< on a short screen it gives way, to stay so far below the upper edge
  std::vector<LayoutPart> Parts;
  std::map<std::string, std::vector<Change>, std::less<>> States;
  std::map<std::string, Move, std::less<>> Moves;
  KeyValues Settings;
  std::vector<Sign> Signs;

  const LayoutPart* Find(std::string_view name) const;
  engine::Curve Curve(std::string_view setting) const;
  float Number(std::string_view setting) const;
  std::string_view Word(std::string_view setting) const;
  TextID Tells(std::string_view part) const;  ///< `NONE` when that tells nothing
};

/// Where everything of the interface lies and how it looks, from status.txt and windows.txt.
class Layout : public engine::Current<Layout> {
 public:
  Layout(const DataRoot& data, const std::filesystem::path& art);

  const FeatureLayout& operator[](std::string_view feature) const;
  const std::map<std::string, FeatureLayout, std::less<>>& All() const { return features_; }
  /// "key" or, where it is pressed or chosen, "key.pressed". A colour alone is a plain sheet.
  Style StyleOf(std::string_view name, std::string_view state = {}) const;
  /// "ember", "night/85", "#f7ebda", or a colour of the area that one is in, like "danger".
  engine::Colour ColourOf(std::string_view word) const;

  const DataRoot& Data;

 private:
  void Read(const std::filesystem::path& file);
  void ReadLine(const paper::Line& line);
  void ReadStyle(Style& style, const paper::Line& line, std::size_t from) const;
  void Add(LayoutPart part, int indent);
  void Follow(LayoutPart& part, std::string_view model) const;

  std::map<std::string, engine::Colour, std::less<>> tones_;
  std::map<std::string, Style, std::less<>> styles_;
  std::map<std::string, FeatureLayout, std::less<>> features_;
  FeatureLayout* feature_ = nullptr;  // the one that is read just now
  const char *pictureLine_, *textLine_;
  std::vector<std::pair<int, std::size_t>> nest_;  // the parts that the next line may hang under: indent and place
};

}  // namespace game::ui
