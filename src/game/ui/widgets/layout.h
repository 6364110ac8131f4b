#pragma once

#include <filesystem>
#include <map>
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

/// A part of a feature, as one line of the layout writes it, with the parts that hang under it. assets/art/status.md
/// explains the kinds of parts and their words.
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

  engine::Point Spot(int index) const;  ///< where that one of `Count` lies
  engine::Box Room() const;             ///< what a finger feels of it: "hit=61x14+23,0", or its size
  bool Says(std::string_view word) const;
  std::string_view Option(std::string_view key) const;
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

/// What a state of a feature changes: "Plate.fill=ember" or "Plate=on".
struct Change {
  std::string Part, Word, Value;
};

/// The way of one value in a movement of the layout.
struct Track {
  std::string Part, Word;
  engine::Curve Way;
};
using Move = std::vector<Track>;

/// A text that explains a part to a player who taps it. Without a part it explains the feature's whole row.
struct Sign {
  TextID Text{};
  std::string Part;
  engine::Box Room;  ///< in which a finger finds it, from the part's place
};

/// The layout of one feature.
struct FeatureLayout {
  std::string Name;
  std::string Anchor;  ///< from where its place is counted: "mid", "top", "drag", "thing" ...
  engine::Point Place;
  float BelowTop = 0;  ///< the least distance from the upper edge: on a short screen the feature moves down
  std::vector<LayoutPart> Parts;
  std::map<std::string, std::vector<Change>, std::less<>> States;
  std::map<std::string, Move, std::less<>> Moves;
  KeyValues Settings;
  std::vector<Sign> Signs;

  const LayoutPart* Find(std::string_view name) const;
  engine::Curve Curve(std::string_view setting) const;
  float Number(std::string_view setting) const;
  std::string_view Word(std::string_view setting) const;
  TextID Tells(std::string_view part) const;  ///< what explains that part; `NONE` without a text
};

/// Where everything of the interface lies and how it looks, from status.txt and windows.txt.
class Layout : public engine::Current<Layout> {
 public:
  Layout(const DataRoot& data, const std::filesystem::path& art);

  const FeatureLayout& operator[](std::string_view feature) const;
  const std::map<std::string, FeatureLayout, std::less<>>& All() const { return features_; }
  /// The style "key" or, if there is one for that state, "key.pressed". The name of a colour is a plain sheet.
  Style StyleOf(std::string_view name, std::string_view state = {}) const;
  /// "ember", "night/85" (85 % of it), "#f7ebda", or a colour of the area in which the hero is, like "danger".
  engine::Colour ColourOf(std::string_view word) const;

  const DataRoot& Data;

 private:
  void Read(const std::filesystem::path& file);
  void ReadLine(const paper::Line& line);
  void ReadStyle(Style& style, const paper::Line& line, std::size_t from) const;
  void Add(LayoutPart part, int indent);
  void MakeLike(LayoutPart& part, std::string_view model) const;

  std::map<std::string, engine::Colour, std::less<>> tones_;
  std::map<std::string, Style, std::less<>> styles_;
  std::map<std::string, FeatureLayout, std::less<>> features_;
  FeatureLayout* feature_ = nullptr;               // the one that is read just now
  const char *pictureLine_, *textLine_;            // how wide the dark line around each is, unless the part tells it
  std::vector<std::pair<int, std::size_t>> nest_;  // the parts that the next line may hang under: indent and place
};

}  // namespace game::ui
