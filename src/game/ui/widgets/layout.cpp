#include "layout.h"

#include <algorithm>
#include <array>

#include "engine/file.h"
#include "engine/log.h"
#include "engine/read_number.h"
#include "game/names/stage.h"
#include "game/names/text_id.h"
#include "game/paper/kit.h"

namespace game::ui {

using paper::Line;
using paper::Word;

engine::Point LayoutPart::Spot(int index) const {
  if (index < static_cast<int>(Places.size())) return Places[static_cast<std::size_t>(index)];
  const engine::Point first = Places.empty() ? engine::Point() : Places[0];
  const Word step = Option("step");
  if (step.empty()) return first;
  const auto way = step.Numbers(',');
  const int row = static_cast<int>(Number("over", 0));
  const auto across = static_cast<float>(row ? index % row : index),
             down = static_cast<float>(row ? index / row : index);
  return first + engine::Point{way.at(0) * across, way.at(1) * down};
}

/// "61x14+23,0": the size, and where the middle lies.
static engine::Box ReadRoom(Word word) {
  const auto hit = word.Split('+');
  const auto size = hit[0].Numbers('x');
  const auto middle = hit.size() > 1 ? hit[1].Numbers(',') : std::vector<float>{0, 0};
  return engine::Box::Around({middle.at(0), middle.at(1)}, {size.at(0), size.at(1)});
}

engine::Box LayoutPart::Room() const {
  const std::string_view hit = Option("hit");
  return hit.empty() ? engine::Box::Around({}, Size) : ReadRoom(hit);
}

bool LayoutPart::Says(std::string_view word) const { return std::ranges::find(Words, word) != Words.end(); }

std::string_view LayoutPart::Option(std::string_view key) const {
  const auto found = Options.find(key);
  return found == Options.end() ? std::string_view() : found->second;
}

float LayoutPart::Number(std::string_view key, float unless) const {
  const Word word = Option(key);
  return word.empty() ? unless : word.Number();
}

static const LayoutPart* FindIn(const std::vector<LayoutPart>& parts, std::string_view name) {
  for (const LayoutPart& part : parts) {
    if (part.Name == name) return &part;
    if (const LayoutPart* inner = FindIn(part.Parts, name)) return inner;
  }
  return nullptr;
}

const LayoutPart* FeatureLayout::Find(std::string_view name) const {
  if (const LayoutPart* const part = FindIn(Parts, name)) return part;
  static const LayoutPart kNothing;
  engine::LogError(Word("where"), ": ", Name, " lacks the part ", name);
  return &kNothing;
}

std::string_view FeatureLayout::Word(std::string_view setting) const {
  const auto found = Settings.find(setting);
  if (found != Settings.end()) return found->second;
  if (setting == "where") return "windows.txt:1";  // nothing tells of this feature
  engine::LogError(Word("where"), ": ", Name, " lacks the setting ", setting);
  return {};
}

TextID FeatureLayout::Tells(std::string_view part) const {
  const auto sign = std::ranges::find(Signs, part, &Sign::Part);
  return sign == Signs.end() ? TextID::NONE : sign->Text;
}

/// "soft" leads from 0 to 1 in the way of that name, ".4:1,.9:1,1:0" from one time:value to the next.
static engine::Curve ReadCurve(Word word) {
  std::vector<Word> keys = word.Split(',');
  if (word.find(':') == word.npos) keys.emplace_back("1:1");
  return paper::ReadCurve(keys);
}

engine::Curve FeatureLayout::Curve(std::string_view setting) const { return ReadCurve(Word(setting)); }

float FeatureLayout::Number(std::string_view setting) const { return engine::ReadNumber(Word(setting)).value_or(0); }

Layout::Layout(const DataRoot& data, const std::filesystem::path& art) : Data(data) {
  // Over the open world pictures and texts have dark lines, in windows none.
  pictureLine_ = ".5", textLine_ = ".2";
  Read(art / "status.txt");
  pictureLine_ = textLine_ = "0";
  Read(art / "windows.txt");
}

const FeatureLayout& Layout::operator[](std::string_view feature) const {
  const auto found = features_.find(feature);
  if (found != features_.end()) return found->second;
  static const FeatureLayout kNothing;
  engine::LogError("windows.txt:1: neither here nor in status.txt is there a ", feature);
  return kNothing;
}

Style Layout::StyleOf(std::string_view name, std::string_view state) const {
  if (!state.empty()) {
    const auto changed = styles_.find(std::string(name) + "." + std::string(state));
    if (changed != styles_.end()) return changed->second;
  }
  const auto found = styles_.find(name);
  return found != styles_.end() ? found->second : Style{.Fill = ColourOf(name)};
}

engine::Colour Layout::ColourOf(std::string_view word) const {
  const std::size_t slash = word.find('/');
  const std::string_view name = word.substr(0, slash);
  if (name.empty() || name == "none") return {0, 0, 0, 0};
  engine::Colour colour;
  if (const auto tone = tones_.find(name); tone != tones_.end()) {
    colour = tone->second;
  } else if (name.starts_with('#')) {
    colour = paper::ColourIn(name);
  } else {
    colour = paper::Kit::Get().Here().Mixed(name);
  }
  return slash == word.npos ? colour : engine::Fade(colour, Word(word.substr(slash + 1)).Number() / 100);
}

void Layout::Read(const std::filesystem::path& file) {
  feature_ = nullptr;
  const std::string text = engine::ReadFile(file).value_or("");
  const std::string name = file.filename().string();
  // If a feature lacks something later, the log names the line where the feature begins.
  paper::ReadLines(text, name, [&](const Line& line) {
    ReadLine(line);
    if (line[0] == "==") feature_->Settings.emplace("where", name + ":" + std::to_string(line.Number));
  });
}

namespace {

/// How many numbers and words a part of each kind needs.
constexpr struct {
  std::string_view Name;
  std::size_t Numbers = 0, Words = 0;
} kKinds[] = {{"at"},         {"pic"},        {"text"},       {"paper"},      {"button"},      {"hit"},
              {"slot"},       {"digits", 1},  {"figure", 1},  {"slider", 1},  {"gauge", 0, 3}, {"tank", 0, 2},
              {"ring", 2, 2}, {"glow", 1, 1}, {"sign", 0, 1}, {"point", 0, 1}};

/// What both states and movements can change of a part.
constexpr std::string_view kValues[] = {"x", "y", "size", "turn", "alpha"};

template <class List>
bool IsAmong(const List& list, std::string_view word) {
  return std::ranges::find(list, word) != std::end(list);
}

/// Throws a fault for whatever could not be made or shown later.
void Check(const LayoutPart& part, const Layout& layout) {
  const std::string& kind = part.Kind;
  const auto* const needs = std::ranges::find(kKinds, kind, [](const auto& row) { return row.Name; });
  if (needs == std::end(kKinds)) throw paper::Fault("there are no parts like " + kind);
  if (part.Numbers.size() < needs->Numbers || part.Words.size() < needs->Words) throw paper::Fault("a word is missing");
  const bool isPicture = kind == "pic" || kind == "sign" || kind == "point";
  if (isPicture && !part.Words.empty() && !paper::Kit::Get().HasPicture(part.Words[0])) {
    throw paper::Fault("there is no picture " + part.Words[0]);
  }
  if (kind == "point" && !engine::MemberOf<Stage>(part.Name)) throw paper::Fault("there is no stage " + part.Name);
  for (const std::string& word : part.Words) {
    if (!isPicture && !IsAmong(std::array{"left", "right", "full", "many"}, word)) layout.StyleOf(word);
  }
  for (const auto& [key, value] : part.Options) {
    if (IsAmong(std::array{"alpha", "over", "lead", "cut", "line"}, key)) {
      part.Number(key, 0);
    } else if (kind == "pic" && key != "step") {
      layout.ColourOf(value);
    }
  }
  part.Room();
  if (part.Count > 1) part.Spot(1);
}

/// "Plate.fill=ember": the part has to stand above, and only a sheet can be filled.
Change ReadChange(Word word, const FeatureLayout& feature) {
  const auto key = word.Key().Split('.');
  const Change change{std::string(key.at(0)), key.size() > 1 ? std::string(key[1]) : "", std::string(word.Value())};
  const LayoutPart* const part = FindIn(feature.Parts, change.Part);
  if (!part) throw paper::Fault("there is no part " + change.Part + " above");
  if (change.Word.empty()     ? !IsAmong(std::array{"on", "off"}, change.Value)
      : change.Word == "fill" ? !IsAmong(std::array{"paper", "button"}, part->Kind)
                              : !IsAmong(kValues, change.Word)) {
    throw paper::Fault("\"" + std::string(word) + "\" changes nothing");
  }
  return change;
}

}  // namespace

static LayoutPart ReadPart(const Line& line) {
  LayoutPart part{.Kind = std::string(line[0])};
  const auto name = line[1].Split('*');
  part.Name = name[0];
  if (name.size() > 1) part.Count = static_cast<int>(name[1].Number());
  for (const Word word : line.From(2)) {
    if (word.starts_with('"')) continue;  // an example of the text, for whoever reads the file
    if (!word.Key().empty()) {
      if (word.Value().empty()) throw paper::Fault("nothing follows " + std::string(word));
      part.Options.emplace(word.Key(), word.Value());
    } else if (word == "off") {
      part.Off = true;
    } else if (word.IsNumber()) {
      part.Numbers.push_back(word.Number());
    } else if (word.find('@') != word.npos) {
      const auto size = word.Split('*');
      const auto numbers = size[0].Numbers('@');
      if (size.size() > 1) part.Options.emplace("lines", size[1]);  // tools/assets checks that no text has more
      part.Size = {numbers.at(0), numbers.at(1)};
    } else if (const auto place = word.Split(','); place.size() == 2 && place[0].IsNumber()) {
      part.Places.push_back({place[0].Number(), place[1].Number()});
    } else if (const auto size = word.Split('x'); size.size() == 2 && size[0].IsNumber() && size[1].IsNumber()) {
      part.Size = {size[0].Number(), size[1].Number()};
    } else if (const auto text = engine::MemberOf<TextID>(word); text && part.Kind == "text") {
      part.Text = *text;
    } else {
      part.Words.emplace_back(word);
    }
  }
  return part;
}

void Layout::ReadLine(const Line& line) {
  const Word kind = line[0];
  if (kind == "==") {
    LayoutPart head = ReadPart(line);
    if (const auto model = head.Option("like"); !model.empty()) MakeLike(head, model);
    feature_ = &features_[head.Name];
    *feature_ = {.Name = head.Name,
                 .Anchor = head.Words.at(0),
                 .Place = head.Spot(0),
                 .BelowTop = head.Number("below", 0),
                 .Parts = std::move(head.Parts)};
    nest_.clear();
  } else if (kind == "tone") {
    for (std::size_t i = 1; i + 1 < line.Words.size(); i += 2)
      tones_[std::string(line[i])] = paper::ColourIn(line[i + 1]);
  } else if (kind == "style") {
    Style& style = styles_[std::string(line[1])] = {.Fill = ColourOf(line[2])};
    ReadStyle(style, line, 3);
  } else if (kind == "state") {
    Style style = StyleOf(line[1].Split('.')[0]);
    ReadStyle(style, line, 2);
    styles_[std::string(line[1])] = style;
  } else if (!feature_) {
    throw paper::Fault("no feature stands above");
  } else if (kind == "set") {
    for (const Word word : line.From(1)) {
      if (word.Key().find("Curve") != word.npos) ReadCurve(word.Value());  // only to tell a fault in it now
      feature_->Settings.emplace(word.Key(), word.Value());
    }
  } else if (kind == "tells") {
    const auto text = engine::MemberOf<TextID>(line[1]);
    if (!text) throw paper::Fault("there is no text " + std::string(line[1]));
    Sign& sign = feature_->Signs.emplace_back(*text);
    if (line.Words.size() < 3) return;
    const LayoutPart* const part = FindIn(feature_->Parts, line[2]);
    if (!part) throw paper::Fault("there is no part " + std::string(line[2]) + " above");
    sign.Part = part->Name;
    sign.Room = line.Words.size() > 3 ? ReadRoom(line[3]) : part->Room();
  } else if (kind == "when") {
    std::vector<Change>& changes = feature_->States[std::string(line[1])];
    for (const Word word : line.From(2)) changes.push_back(ReadChange(word, *feature_));
  } else if (kind == "move") {
    Move& move = feature_->Moves[std::string(line[1])];
    if (!line[2].IsNumber()) throw paper::Fault("it lacks its seconds");  // only to be read: `Play` gets its own
    for (const Word word : line.From(3)) {
      const Change way = ReadChange(word, *feature_);
      if (!IsAmong(kValues, way.Word)) throw paper::Fault("nothing moves " + std::string(word.Key()));
      move.push_back({way.Part, way.Word, ReadCurve(word.Value())});
    }
  } else {
    LayoutPart part = ReadPart(line);
    part.Options.emplace("line", part.Kind == "text" ? textLine_ : pictureLine_);
    Check(part, *this);
    if (const auto model = part.Option("like"); !model.empty()) MakeLike(part, model);
    Add(std::move(part), line.Indent);
  }
}

void Layout::ReadStyle(Style& style, const Line& line, std::size_t from) const {
  for (const Word word : line.From(from)) {
    const Word key = word.Key();
    if (key == "fill") {
      style.Fill = ColourOf(word.Value());
      continue;
    }
    const float value = word.Value().Number();
    if (key == "cut")
      style.Cut = value;
    else if (key == "line")
      style.Line = value;
    else if (key == "edge")
      style.Edge = value;
    else if (key == "back")
      style.Back = value;
    else if (key == "deep")
      style.Deep = value;
    else if (key == "y")
      style.Y = value;
    else if (key == "alpha")
      style.Alpha = value;
    else if (key == "icon")
      style.Icon = value;
    else
      throw paper::Fault("a style has no " + std::string(key));
  }
}

/// Hangs a part under the last one that stands less indented.
void Layout::Add(LayoutPart part, int indent) {
  while (!nest_.empty() && nest_.back().first >= indent) nest_.pop_back();
  std::vector<LayoutPart>* under = &feature_->Parts;
  for (const auto& [_, place] : nest_) under = &(*under)[place].Parts;
  nest_.emplace_back(indent, under->size());
  under->push_back(std::move(part));
}

/// Gives copied parts the pictures and texts that are told for them: "ICON=do-dive".
static void Adapt(std::vector<LayoutPart>& parts, const KeyValues& options) {
  for (LayoutPart& part : parts) {
    if (const auto option = options.find(part.Name); option != options.end()) {
      const Word word(option->second);
      if (part.Kind == "text") {
        const auto text = engine::MemberOf<TextID>(word);
        if (!text) throw paper::Fault("there is no text " + option->second);
        part.Text = *text;
      } else if (part.Kind == "pic" && !paper::Kit::Get().HasPicture(word)) {
        throw paper::Fault("there is no picture " + std::string(word));
      } else {
        part.Words = {option->second};
      }
    }
    Adapt(part.Parts, options);
  }
}

/// Copies what hangs under the feature or the part with that name, but not its states, movements and settings.
void Layout::MakeLike(LayoutPart& part, std::string_view model) const {
  const auto feature = features_.find(model);
  const LayoutPart* other = feature == features_.end() && feature_ ? FindIn(feature_->Parts, model) : nullptr;
  if (feature == features_.end() && !other) throw paper::Fault("there is no " + std::string(model) + " to be like");
  part.Parts = other ? other->Parts : feature->second.Parts;
  Adapt(part.Parts, part.Options);
  for (const auto& [key, _] : part.Options) {  // small letters tell of the part itself
    if (key[0] < 'a' && !FindIn(part.Parts, key)) throw paper::Fault(std::string(model) + " has no part " + key);
  }
}

}  // namespace game::ui
