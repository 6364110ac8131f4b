#include "game/core/kinds.h"
#include "game/names/item_name.h"
#include "game/names/msg_board.h"
#include "game/names/text_id.h"

#include "engine/file.h"
#include "load/data_file.h"

namespace game {

using engine::Toml;

namespace {

struct Kinds {
  std::unordered_map<ItemName, WeaponMoves> Moves;
  std::vector<BoardText> Boards;
  std::vector<ItemName> Book{ItemName::NONE};
  std::vector<TextID> Notices;
};

TextID FindText(std::string_view name) {
  return engine::IsLearnt(engine::NamesOf<TextID>(), name) ? load::ToId<TextID>(name) : TextID::NONE;
}

const Toml::Table& TableOf(const load::DataFile& file, std::string_view name) {
  const Toml* const section = file.Data.Find(name);
  if (!section || !section->As<Toml::Table>()) file.Fault(1, "the table [", name, "] is missing");
  return engine::All<Toml::Table>(section);
}

/// "LEFT FLICK POWER_SLASH": up to three touches, and the ability that they start.
WeaponMove ReadMove(const load::DataFile& file, int line, std::string_view text) {
  static constexpr std::pair<std::string_view, TextID> kTouches[] = {
      {"LEFT", TextID::ACTION_NAME_LEFT}, {"RIGHT", TextID::ACTION_NAME_RIGHT},  {"FLICK", TextID::ACTION_NAME_FLICK},
      {"DODGE", TextID::TIP_TITLE_DODGE}, {"GUARD", TextID::ABILITY_NAME_GUARD}, {"PARRY", TextID::ABILITY_NAME_PARRY}};
  WeaponMove move;
  std::vector<std::string_view> words = load::Words(text);
  if (words.size() < 2 || words.size() > 4) {
    file.Fault(line, "a move has one to three touches, and what they do");
    return move;
  }
  const std::string ability(words.back());
  words.pop_back();
  for (std::size_t i = 0; i < words.size(); ++i) {
    const auto* const touch = std::ranges::find(kTouches, words[i], &std::pair<std::string_view, TextID>::first);
    if (touch == std::end(kTouches)) {
      file.Fault(line, "there is no touch ", words[i]);
    } else {
      move.Touches[i] = touch->second;
    }
  }
  move.Ability = FindText("ABILITY_NAME_" + ability);
  if (move.Ability == TextID::NONE) move.Ability = FindText("ENCHANT_NAME_" + ability);
  if (move.Ability == TextID::NONE) file.Fault(line, "no text calls anything ", ability);
  return move;
}

Kinds Read(const load::DataFile& file) {
  Kinds kinds;
  for (const auto& [name, entry] : TableOf(file, "book")) {
    const auto weapon = load::MemberOf<ItemName>(name);
    if (!weapon) file.Fault(entry.Line, "there is no item ", name);
    WeaponMoves& moves = kinds.Moves[kinds.Book.emplace_back(weapon.value_or(ItemName::NONE))];
    const std::string* const text = entry.As<std::string>();
    if (!text) file.Fault(entry.Line, name, " tells no moves");
    if (!text || text->empty()) continue;
    const std::size_t comma = std::min(text->find(','), text->size());
    moves[0] = ReadMove(file, entry.Line, std::string_view(*text).substr(0, comma));
    if (comma < text->size()) moves[1] = ReadMove(file, entry.Line, std::string_view(*text).substr(comma + 1));
  }
  for (const auto& [name, entry] : TableOf(file, "board")) {
    const std::vector<std::string_view> texts = load::Words(&entry);
    if (texts.empty() || texts.size() > 2) file.Fault(entry.Line, "a board has a title, and a text below it");
    BoardText& board = kinds.Boards.emplace_back(load::ToId<MsgBoard>(name));
    for (const std::string_view text : texts) {
      board.Content = FindText(text);  // a title alone is the content, too
      if (text == texts.front()) board.Title = board.Content;
      if (board.Content == TextID::NONE) file.Fault(entry.Line, "there is no text ", text);
    }
  }
  for (const auto& [occasion, texts] : TableOf(file, "told")) {
    for (const std::string_view text : load::Words(&texts)) {
      if (kinds.Notices.emplace_back(FindText(text)) == TextID::NONE) file.Fault(texts.Line, "there is no text ", text);
    }
  }
  return kinds;
}

std::optional<Kinds> known;

/// Tests use the kinds without loading the game's data.
const Kinds& Known() {
  load::Faults faults = 0;
  if (!known) known = Read(load::DataFile(engine::AssetFolder() / "data/kinds.toml", faults));
  return *known;
}

}  // namespace

const std::vector<BoardText>& Boards() { return Known().Boards; }
const std::vector<ItemName>& WeaponBook() { return Known().Book; }
const WeaponMoves& MovesOf(ItemName weapon) {
  static const WeaponMoves kNone;
  const auto found = Known().Moves.find(weapon);
  return found == Known().Moves.end() ? kNone : found->second;
}

const std::vector<TextID>& Notices() { return Known().Notices; }

void ReadKinds(const load::DataFile& kinds) { known = Read(kinds); }

}  // namespace game
