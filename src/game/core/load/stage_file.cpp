#include "stage_file.h"

#include <algorithm>
#include <cstdlib>
#include <map>
#include <span>

#include "game/core/data_asset_stage.h"
#include "game/stage/logic/trap/kind.h"

namespace game::load {

using engine::Toml;

namespace {

// The start, the lamp, two doors, the monument, the recall stone, the fountain, the chest, the gate and two boards.
constexpr std::string_view kPlaces = "SRABMWFIGPQ";
constexpr int kMostUp = 4, kMostDown = 8;  // rows of a joint that is not written

bool IsGround(char sign) { return std::ranges::find(Grounds(), sign, &GroundKind::Sign) != Grounds().end(); }

std::string InCapitals(std::string text) {
  std::ranges::transform(text, text.begin(),
                         [](char c) { return c >= 'a' && c <= 'z' ? static_cast<char>(c - 32) : c; });
  return text;
}

/// A cell that has only a text, like `A = "FOREST_02"`, means it for this word.
std::string_view WordOf(std::string_view key) {
  if (key == "A" || key == "B") return "to";
  return key == "P" || key == "Q" ? "board" : "enemy";
}

/// The traps that have a sign of their own.
const Toml* TrapOf(char sign) {
  static const std::map<char, Toml> kTraps = [] {
    std::map<char, Toml> traps;
    for (std::string& name : stage::TrapKind::Names()) {
      if (const char own = stage::TrapKind::Find(name)->Sign) traps[own] = {std::move(name)};
    }
    return traps;
  }();
  const auto found = kTraps.find(sign);
  return found == kTraps.end() ? nullptr : &found->second;
}

/// Words with the kinds of their values: t is a text, n a number, y a truth, p a place [x, y], l a list, w a table of
/// words. The `idea` of a stage is only for whoever reads its file.
using Vocabulary = std::span<const std::pair<std::string_view, std::string_view>>;
constexpr std::pair<std::string_view, std::string_view> kStageWords[] = {
    {"idea", "t"},   {"map", "t"},    {"origin", "p"},   {"one_way", "t"}, {"music", "t"},
    {"area", "t"},   {"land", "t"},   {"title", "tp"},   {"camera", "p"},  {"number", "t"},
    {"length", "t"}, {"advert", "y"}, {"show_map", "y"}, {"cells", "w"},   {"fields", "l"}};
constexpr std::pair<std::string_view, std::string_view> kCellWords[] = {
    {"enemy", "t"},   {"id", "nl"},    {"wait", "n"},   {"trap", "t"},   {"to", "t"},   {"at", "tp"},
    {"height", "n"},  {"shift", "p"},  {"board", "t"},  {"music", "ty"}, {"fade", "n"}, {"left", "tpy"},
    {"right", "tpy"}, {"camera", "p"}, {"ground", "t"}, {"secret", "y"}, {"drawn", "y"}};
constexpr std::pair<std::string_view, std::string_view> kFieldWords[] = {
    {"at", "tp"}, {"camera", "p"}, {"secret", "y"}, {"index", "n"}};

bool IsOneOf(const Toml& value, std::string_view kinds) {
  constexpr int kMost = 9999;
  const auto may = [kinds](char kind) { return kinds.find(kind) != kinds.npos; };
  if (const int* const number = value.As<int>()) return may('n') && *number >= 0 && *number <= kMost;
  if (value.As<std::string>()) return may('t');
  if (value.As<bool>()) return may('y');
  if (value.As<Toml::Table>()) return may('w');
  const Point point = ToPoint(&value, {kMost + 1, 0});  // any other list is beyond the limits
  return may('l') || (may('p') && std::abs(point.X) <= kMost && std::abs(point.Y) <= kMost);
}

void CheckWords(const DataFile& file, const Toml& written, Vocabulary known) {
  for (const auto& [word, value] : engine::All<Toml::Table>(&written)) {
    const auto found = std::ranges::find(known, word, &Vocabulary::value_type::first);
    if (found == known.end()) {
      file.Fault(value.Line, "unknown word \"", word, "\"");
    } else if (!IsOneOf(value, found->second)) {
      file.Fault(value.Line, "\"", word, "\" can't be that");
    }
  }
}

bool IsNamed(const MapCell& cell, std::string_view key) {
  if (key.size() == 1) return key[0] == cell.Sign;
  return key == std::to_string(cell.X) + "," + std::to_string(cell.Y);
}

}  // namespace

const Toml* MapCell::Find(std::string_view word) const {
  const auto found =
      std::find_if(Things.rbegin(), Things.rend(), [&](const auto& thing) { return thing.first == word; });
  return found == Things.rend() ? nullptr : found->second;
}

StageFile::StageFile(const std::filesystem::path& path, Faults& faults)
    : File(path, faults), Name(InCapitals(path.stem().string())) {
  CheckWords();
  ReadMap();
  ReadPieces();
  ReadThings();
  CheckSigns();
  ReadGround();
  NumberFields();
}

void StageFile::CheckWords() const {
  load::CheckWords(File, File.Data, kStageWords);
  for (const auto& [key, value] : engine::All<Toml::Table>(File.Data.Find("cells"))) {
    if (!IsOneOf(value, "tw")) File.Fault(value.Line, "\"", key, "\" can't be that");
    load::CheckWords(File, value, kCellWords);
  }
  for (const Toml& field : engine::All<Toml::List>(File.Data.Find("fields"))) {
    load::CheckWords(File, field, kFieldWords);
  }
}

void StageFile::ReadMap() {
  const Toml* const map = File.Data.Find("map");
  const std::string* const drawing = map ? map->As<std::string>() : nullptr;
  if (!drawing) return File.Fault(1, "the map is missing");
  const Toml* const written = File.Data.Find("origin");
  Point origin = ToPoint(written, {0, 0});
  if (origin.X < 0 || origin.Y < 0) {
    File.Fault(written->Line, "the map begins left of column 0 or above row 0");
    origin = {0, 0};
  }
  int x = origin.X, y = origin.Y, line = map->Line + 1;
  for (const char sign : *drawing) {
    if (sign == '\n') {
      x = origin.X;
      ++y;
      ++line;
    } else {
      if (sign != ' ') cells_.push_back({x, y, sign, line});
      ++x;
    }
  }
  if (cells_.empty()) File.Fault(map->Line, "the map has no ground");
  std::ranges::sort(cells_, {}, [](const MapCell& cell) { return std::pair(cell.X, cell.Y); });
}

void StageFile::ReadPieces() {
  for (MapCell& cell : cells_) {
    const MapCell* const before = At(cell.X - 1, cell.Y);
    cell.Piece = before ? before->Piece : static_cast<int>(pieces_.size());
    if (!before) pieces_.emplace_back();
    pieces_[static_cast<std::size_t>(cell.Piece)].push_back(&cell);
  }
}

void StageFile::ReadThings() {
  for (MapCell& cell : cells_) {
    if (const Toml* const trap = TrapOf(cell.Sign)) cell.Things.emplace_back("trap", trap);
  }
  const Toml* const written = File.Data.Find("cells");
  const Toml::Table* const entries = written ? written->As<Toml::Table>() : nullptr;
  if (!entries) return;
  for (const auto& [key, value] : *entries) {
    std::size_t count = 0;
    for (MapCell& cell : cells_) {
      if (!IsNamed(cell, key)) continue;
      cell.Line = value.Line;
      if (const Toml::Table* const words = value.As<Toml::Table>()) {
        for (const auto& [word, thing] : *words) cell.Things.emplace_back(word, &thing);
      } else {
        cell.Things.emplace_back(WordOf(key), &value);
      }
      if (const Toml* const id = value.Find("id")) {
        const Toml::List* const ids = id->As<Toml::List>();  // one for each equal letter, from the left
        const Toml* const own = !ids ? id : count < ids->size() ? &(*ids)[count] : nullptr;
        cell.RespawnID = own && own->As<int>() ? *own->As<int>() : 0;
      }
      ++count;
    }
    if (count == 0) File.Fault(value.Line, "\"", key, "\" is not on the map");
  }
}

void StageFile::CheckSigns() const {
  const Toml* const written = File.Data.Find("cells");
  for (const MapCell& cell : cells_) {
    const std::string_view sign(&cell.Sign, 1);
    if (IsGround(cell.Sign) || kPlaces.find(sign) != kPlaces.npos || TrapOf(cell.Sign)) continue;
    if (!written || !written->Find(sign)) File.Fault(cell.Line, "\"", sign, "\" is not explained under [cells]");
  }
}

/// Under a letter, the ground is the same as to its left; at the beginning of a piece, as to its right.
void StageFile::ReadGround() {
  for (const std::vector<MapCell*>& piece : pieces_) {
    const auto isPlain = [](const MapCell* cell) { return IsGround(cell->Sign); };
    const auto first = std::ranges::find_if(piece, isPlain);
    char ground = first == piece.end() ? '-' : (*first)->Sign;
    for (MapCell* const cell : piece) {
      if (isPlain(cell)) ground = cell->Sign;
      const std::string said = cell->Get("ground", std::string(1, ground));
      cell->Ground = said.size() == 1 ? said[0] : ' ';
      if (!IsGround(cell->Ground)) File.Fault(cell->Line, "there is no ground ", said);
    }
  }
}

/// A piece of ground gets the number that is written for it, or else the next free one.
void StageFile::NumberFields() {
  std::vector<int> numbers(pieces_.size(), -1);
  const Toml* const written = File.Data.Find("fields");
  const Toml::List* const fields = written ? written->As<Toml::List>() : nullptr;
  for (std::size_t i = 0; fields && i < fields->size(); ++i) {
    const Toml& words = (*fields)[i];
    const Toml* const at = words.Find("at");
    const MapCell* const cell = at ? Find(*at) : nullptr;
    if (!cell) {
      File.Fault(words.Line, "this field is not on the map");
      continue;
    }
    const auto piece = static_cast<std::size_t>(cell->Piece);
    if (const Toml* const index = words.Find("index"); index && index->As<int>()) numbers[piece] = *index->As<int>();
    for (MapCell* const one : pieces_[piece]) {
      for (const std::string_view word : {"camera", "secret"}) {
        if (const Toml* const thing = words.Find(word)) one->Things.insert(one->Things.begin(), {word, thing});
      }
    }
  }
  int next = 0;
  for (std::size_t piece = 0; piece < pieces_.size(); ++piece) {
    if (numbers[piece] < 0) {
      while (std::ranges::find(numbers, next) != numbers.end()) ++next;
      numbers[piece] = next;
    }
    for (MapCell* const cell : pieces_[piece]) cell->Field = numbers[piece];
  }
}

const MapCell* StageFile::At(int x, int y) const {
  const auto place = [](const MapCell& cell) { return std::pair(cell.X, cell.Y); };
  const auto found = std::ranges::lower_bound(cells_, std::pair(x, y), {}, place);
  return found != cells_.end() && place(*found) == std::pair(x, y) ? &*found : nullptr;
}

const MapCell* StageFile::Find(char sign) const {
  const auto found = std::ranges::find(cells_, sign, &MapCell::Sign);
  return found == cells_.end() ? nullptr : &*found;
}

const MapCell* StageFile::Find(const Toml& place) const {
  if (const std::string* const key = place.As<std::string>()) {
    const auto found = std::ranges::find_if(cells_, [&](const MapCell& cell) { return IsNamed(cell, *key); });
    return found == cells_.end() ? nullptr : &*found;
  }
  const Point at = ToPoint(&place, {-1, -1});
  return At(at.X, at.Y);
}

const MapCell* StageFile::Start() const {
  for (const char sign : {'S', 'B', 'A'}) {
    if (const MapCell* const cell = Find(sign)) return cell;
  }
  return cells_.empty() ? nullptr : &cells_.front();
}

const MapCell* StageFile::Joint(const MapCell& cell, int side) const {
  if (At(cell.X + side, cell.Y)) return nullptr;
  if (const Toml* const written = cell.Find(side > 0 ? "right" : "left")) {
    return written->As<bool>() ? nullptr : Find(*written);
  }
  if (cell.Sign == 'A' || cell.Sign == 'B') return nullptr;  // a step there leads through the door
  const MapCell* nearest = nullptr;
  for (const MapCell& other : cells_) {  // of two that are equally near, the upper one is first
    if (other.X != cell.X + side || other.Y < cell.Y - kMostUp || other.Y > cell.Y + kMostDown) continue;
    if (!nearest || std::abs(other.Y - cell.Y) < std::abs(nearest->Y - cell.Y)) nearest = &other;
  }
  return nearest;
}

Point ToPoint(const Toml* value, Point unless) {
  const Toml::List* const list = value ? value->As<Toml::List>() : nullptr;
  if (!list || list->size() != 2 || !(*list)[0].As<int>() || !(*list)[1].As<int>()) return unless;
  return {*(*list)[0].As<int>(), *(*list)[1].As<int>()};
}

}  // namespace game::load
