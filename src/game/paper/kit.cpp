#include "kit.h"

#include <algorithm>
#include <pugixml.hpp>

#include "cutout.h"
#include "effect_book.h"
#include "engine/file.h"
#include "engine/log.h"
#include "land.h"
#include "wardrobe.h"

namespace paper {

namespace {

/// "M-3,.5 L-4.5,-4 ... Z M ...": straight cuts only. In the files y grows downwards.
engine::Shape ShapeIn(std::string_view path) {
  engine::Shape shape;
  for (std::size_t at = 0; at < path.size();) {
    const std::size_t end = std::min(path.find_first_of(" MLZ", at + 1), path.size());
    const Word word(path.substr(at, end - at));
    at = end;
    if (word == "Z" || word == " ") continue;
    if (word[0] == 'M') shape.emplace_back();
    const std::size_t comma = word.find(',');
    if (comma == word.npos || shape.empty()) throw Fault("an outline has only the letters M, L and Z");
    shape.back().push_back({Word(word.substr(1, comma - 1)).Number(), -Word(word.substr(comma + 1)).Number()});
  }
  if (shape.empty()) throw Fault("an outline is empty");
  engine::Tidy(shape);
  return shape;
}

/// What stands for a picture that is not drawn.
struct Nothing : engine::Picture {
  void Draw(engine::Canvas&, const engine::Matrix&, engine::Colour) const override {}
  engine::Box Bounds() const override { return {}; }
};

std::string TextOf(const std::filesystem::path& file) {
  std::optional<std::string> text = engine::ReadFile(file);
  if (!text) engine::LogError(file.string(), ":1: the file is missing");
  return std::move(text).value_or("");
}

/// One file of drawings.
struct Sheet {
  explicit Sheet(const std::filesystem::path& file) : File(file) {
    const std::string text = TextOf(file);
    const pugi::xml_parse_result result = Document.load_buffer(text.data(), text.size());
    if (!result) Tell(result.offset, result.description());
  }

  void Tell(std::ptrdiff_t offset, std::string_view what) const {
    const std::string text = TextOf(File);  // once more: faults are rare
    const auto line = std::count(text.begin(), text.begin() + offset, '\n') + 1;
    engine::LogError(File.filename().string(), ":", line, ": ", what);
  }

  /// None, and an error in the log, when they are drawn wrong.
  std::vector<Part::Piece> PiecesOf(pugi::xml_node group, const Names& tones) const {
    try {
      std::vector<Part::Piece> pieces;
      for (const pugi::xml_node path : group.children("path")) {
        const std::vector<Word> words = Word(path.attribute("class").value()).Split(' ');
        if (words.empty()) throw Fault("a shape has no tone");
        const int tone = tones.Find(words[0]);
        if (tone < 0) throw Fault("\"" + std::string(words[0]) + "\" is no tone");
        const auto is = [&words](std::string_view word) { return std::ranges::count(words, word) > 0; };
        Part::Piece piece{ShapeIn(path.attribute("d").value()), tone, is("flat"), is("soft"), is("halo"), {}};
        piece.Size = engine::BoundsOf(piece.Shape).Size();
        pieces.push_back(std::move(piece));
      }
      if (pieces.empty() || pieces.size() > Part::kMostPieces) throw Fault("a part has 1 to 32 shapes");
      return pieces;
    } catch (const Fault& wrong) {
      Tell(group.offset_debug(), group.attribute("id").value() + (": " + std::string(wrong.what())));
      return {};
    }
  }

  std::filesystem::path File;
  pugi::xml_document Document;
};

}  // namespace

std::string IconName(std::string_view kind, std::string_view record) {
  std::string name = std::string(kind).append("-").append(record);
  for (char& letter : name)
    letter = letter == '_' ? '-' : static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
  return name;
}

Kit::Kit(const std::filesystem::path& folder) {
  std::vector<std::filesystem::path> files;
  std::error_code none;
  for (const auto& entry : std::filesystem::directory_iterator(folder, none)) {
    if (entry.path().extension() == ".svg") files.push_back(entry.path());
  }
  std::ranges::sort(files);  // a folder lists them in any order
  for (const auto& file : files) ReadParts(file);
  ReadAreas(TextOf(folder / "areas.txt"));
  // Each of these may ask for those before it.
  moves_ = std::make_unique<Moves>(TextOf(folder / "clips.txt"));
  wardrobe_ = std::make_unique<Wardrobe>(TextOf(folder / "figures.txt"), *this, toneNames_);
  effects_ = std::make_unique<EffectBook>(TextOf(folder / "effects.txt"), *this);
  lands_ = std::make_unique<Lands>(TextOf(folder / "scenery.txt"), *this);
  here_ = &areas_["ash"];  // until a land is entered
}

Kit::~Kit() = default;

void Kit::Check() const {
  for (const auto& [name, part] : parts_) part.Pieces();
  moves_->Check();
  wardrobe_->Check();
}

void Kit::ReadParts(const std::filesystem::path& file) {
  const auto sheet = std::make_shared<Sheet>(file);
  for (const pugi::xml_node group : sheet->Document.child("svg").children("g")) {
    const std::string name = group.attribute("id").value();
    parts_.insert_or_assign(name, Part(name, [this, sheet, group] { return sheet->PiecesOf(group, toneNames_); }));
  }
}

void Kit::ReadAreas(std::string_view text) {
  ReadLines(text, "areas.txt",
            [this](const Line& line) { areas_.insert_or_assign(std::string(line[0]), Area(line.From(1))); });
}

const Part* Kit::FindPart(std::string_view name) const {
  const auto part = parts_.find(name);
  return part == parts_.end() ? nullptr : &part->second;
}

std::vector<const Part*> Kit::PartsOf(std::string_view beginning) const {
  std::vector<const Part*> parts;
  for (auto part = parts_.lower_bound(beginning); part != parts_.end() && part->first.starts_with(beginning); ++part) {
    parts.push_back(&part->second);
  }
  return parts;
}

std::optional<engine::Colour> Kit::FindTone(std::string_view name) const {
  const int tone = toneNames_.Find(name);
  if (tone < 0) return {};
  return wardrobe_->Plain()[static_cast<std::size_t>(tone)].Base;
}

const Area* Kit::FindArea(std::string_view name) const {
  const auto area = areas_.find(name);
  return area == areas_.end() ? nullptr : &area->second;
}

void Kit::Enter(std::string_view name) {
  if (const Land* const land = lands_->Find(name)) here_ = land->Colours;  // else the old light stays
}

const engine::Picture* Kit::Picture(std::string_view name, std::string_view words) {
  const std::string key = std::string(name).append(" ").append(words);
  const auto known = pictures_.find(key);
  if (known != pictures_.end()) return known->second.get();
  std::unique_ptr<engine::Picture> picture;
  if (const Part* const part = FindPart(name)) {
    picture = std::make_unique<Cutout>(*part, wardrobe_->Plain(), toneNames_, Line());  // stays if a word is wrong
    ReadLines(words, name, [&](const Line& line) {
      picture = std::make_unique<Cutout>(*part, wardrobe_->Plain(), toneNames_, line);
    });
  } else {
    engine::LogError("art/*.svg:1: no picture is called ", name);
    picture = std::make_unique<Nothing>();
  }
  return pictures_.emplace(key, std::move(picture)).first->second.get();
}

}  // namespace paper
