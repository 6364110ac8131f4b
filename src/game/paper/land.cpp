#include "land.h"

#include <algorithm>
#include <array>

#include "engine/log.h"
#include "kit.h"

namespace paper {

namespace {

template <class Kind>
using Named = std::pair<std::string_view, Kind>;

constexpr std::array<Named<Land::Sheet::Kind>, 8> kSheets{{{"sky", Land::Sheet::Kind::Sky},
                                                           {"disc", Land::Sheet::Kind::Disc},
                                                           {"cloud", Land::Sheet::Kind::Cloud},
                                                           {"ray", Land::Sheet::Kind::Ray},
                                                           {"glow", Land::Sheet::Kind::Glow},
                                                           {"paper", Land::Sheet::Kind::Paper},
                                                           {"hang", Land::Sheet::Kind::Hang},
                                                           {"hole", Land::Sheet::Kind::Hole}}};
constexpr std::array<Named<Land::Piece::Kind>, 4> kEdges{{{"flat", Land::Piece::Kind::Flat},
                                                          {"ridge", Land::Piece::Kind::Ridge},
                                                          {"dunes", Land::Piece::Kind::Dunes},
                                                          {"cloud", Land::Piece::Kind::Cloud}}};

std::vector<float> NumbersIn(std::span<const Word> words) {
  std::vector<float> numbers;
  for (const Word& word : words) numbers.push_back(word.Number());
  return numbers;
}

void NeedGroupsOf(std::size_t count, const std::vector<float>& numbers) {
  if (numbers.empty() || numbers.size() % count != 0) {
    throw Fault("numbers come in groups of " + std::to_string(count));
  }
}

}  // namespace

Lands::Lands(std::string_view text, const Kit& kit) : kit_(kit) {
  ReadLines(text, "scenery.txt", [this](const Line& line) { Read(line); });
}

const Land* Lands::Find(std::string_view name) const {
  const auto land = lands_.find(name);
  if (land != lands_.end()) return &land->second;
  engine::LogError("scenery.txt:1: no land is called ", name);
  return nullptr;
}

void Lands::Read(const Line& line) {
  if (line[0] == "style") return ReadStyle(line);
  if (line[0] == "land") {
    const Area* const area = kit_.FindArea(line.Words.size() > 2 ? line[2] : line[1]);
    land_ = area ? &(lands_[std::string(line[1])] = Land{.Colours = area}) : nullptr;
    if (!land_) throw Fault("there are no such colours");
    if (line.Words.size() > 3) land_->Line = line[3].Number();
    return;
  }
  if (!land_) throw Fault("a land has to come first");

  if (line[0] == "ground") {
    const auto style = styles_.find(line[1]);
    if (style == styles_.end()) throw Fault("there is no such ground");
    land_->Ground = style->second;
    land_->GroundSeed = static_cast<int>(line[2].Number());
  } else if (line[0] == "under") {
    land_->Lamps = PartsIn(line[2]);
    land_->BuriedSeed = static_cast<int>(line[3].Number());
    land_->Buried = PartsIn(line[1]);  // last: without lamps or a seed nothing lies there
  } else if (line[0] == "air") {
    for (const Word& tone : line.From(2)) land_->FlakeTones.push_back(land_->Colours->Mixed(tone));
    if (land_->FlakeTones.empty()) throw Fault("flakes need a tone");
    land_->Flakes = static_cast<int>(line[1].Number());
  } else if (line[0] == "rain") {
    land_->DropTone = land_->Colours->Mixed(line[2]);
    land_->Drops = static_cast<int>(line[1].Number());
  } else {
    const auto kind = std::ranges::find(kSheets, line[0], &Named<Land::Sheet::Kind>::first);
    if (kind == kSheets.end()) throw Fault("\"" + std::string(line[0]) + "\" is unknown");
    ReadSheet(line, kind->second);
  }
}

void Lands::ReadStyle(const Line& line) {
  Land::Style style;
  for (const Word& word : line.From(2)) {
    if (word.Key() == "cut") {
      style.Cut = word.Value().Number();
    } else if (word.Key() == "gap") {
      style.Gap = word.Value().Number();
    } else if (word.Key() == "tuft") {
      style.Tufts = PartsIn(word.Value());
    } else if (word.Key() == "face") {
      style.Faces = PartsIn(word.Value());
    } else {
      throw Fault("\"" + std::string(word) + "\" is unknown");
    }
  }
  if (!style.Tufts.empty() && style.Gap <= 0) throw Fault("tufts need a gap");
  styles_[std::string(line[1])] = std::move(style);
}

void Lands::ReadSheet(const Line& line, Land::Sheet::Kind what) {
  using Kind = Land::Sheet::Kind;
  Land::Sheet sheet{.What = what};
  const Area& colours = *land_->Colours;
  if (what == Kind::Sky) {
    for (const Word& word : line.From(1)) {  // written from above, kept from below
      const std::vector<Word> stop = word.Split(':');
      if (stop.size() != 2) throw Fault("a stop of the sky is a place and a tone");
      sheet.Stops.insert(sheet.Stops.begin(), {1 - stop[0].Number(), colours.Mixed(stop[1])});
    }
    if (sheet.Stops.empty()) throw Fault("a sky has colours");
  } else if (what == Kind::Disc) {
    sheet.Numbers = NumbersIn(line.From(1).first(std::min<std::size_t>(3, line.Words.size() - 1)));
    NeedGroupsOf(3, sheet.Numbers);
    sheet.Tone = line.Words.size() > 4 ? colours.Mixed(line[4]) : colours[Hue::light];
    sheet.Stays = line.Words.size() > 5 && line[5] == "stays";
  } else if (what == Kind::Cloud || what == Kind::Ray || what == Kind::Glow) {
    sheet.Numbers = NumbersIn(line.From(1));
    NeedGroupsOf(what == Kind::Cloud ? 3 : 4, sheet.Numbers);
  } else {
    sheet.Share = line[1].Number();
    sheet.Tone = colours.Mixed(line[2]);
    const std::size_t head = what == Kind::Hole ? 4 : 3;
    if (what == Kind::Hole) sheet.Rim = colours.Mixed(line[3]);
    std::span<const Word> rest = line.From(head);
    while (!rest.empty()) {  // "| piece | piece"
      rest = rest.subspan(1);
      const auto end = std::ranges::find(rest, Word("|"));
      const auto length = static_cast<std::size_t>(end - rest.begin());
      sheet.Pieces.push_back(PieceIn(rest.first(length)));
      rest = rest.subspan(length);
    }
  }
  land_->Sheets.push_back(std::move(sheet));
}

Land::Piece Lands::PieceIn(std::span<const Word> words) const {
  if (words.size() < 2) throw Fault("a piece has a name and a place");
  Land::Piece piece{.Numbers = NumbersIn(words.subspan(1))};
  const auto edge = std::ranges::find(kEdges, words[0], &Named<Land::Piece::Kind>::first);
  if (edge != kEdges.end()) {
    piece.What = edge->second;
    return piece;
  }
  const std::vector<Word> name = words[0].Split('%');
  piece.Parts = PartsIn(name[0]);
  if (name.size() > 1) {
    const std::vector<Word> gap = name[1].Split('+');
    piece.Gap = gap[0].Number();
    if (gap.size() > 1) piece.At = gap[1].Number();
    if (piece.Gap < 1) throw Fault("a row needs a gap");
  } else if (words.size() < 3) {
    throw Fault("a piece has two numbers for its place");
  }
  return piece;
}

std::vector<const Part*> Lands::PartsIn(Word names) const {
  std::vector<const Part*> parts;
  for (const Word& name : names.Split(',')) {
    parts.push_back(kit_.FindPart(name));
    if (!parts.back()) throw Fault("\"" + std::string(name) + "\" is not drawn");
  }
  return parts;
}

}  // namespace paper
