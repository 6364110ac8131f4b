#include <algorithm>
#include <cctype>
#include <map>
#include <regex>
#include <set>
#include <sstream>
#include <unordered_map>

#include "check.h"
#include "engine/file.h"
#include "engine/learnt_names.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/core/data_asset_text.h"
#include "game/core/load/data_file.h"
#include "game/names/enemy.h"
#include "game/names/enum_se.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/names/text_id.h"
#include "game/names/trap.h"
#include "game/player/items/recipes.h"

using namespace game;

namespace {

/// Counts all names in the code and in the files of designers, so that a name that nobody uses is found.
class Pages {
 public:
  explicit Pages(Faults& faults) : faults_(faults) {
    for (const std::filesystem::path& folder : {faults.Assets / "../src", faults.Assets}) {
      std::error_code none;  // assets alone have no code beside them
      constexpr auto kFollow = std::filesystem::directory_options::follow_directory_symlink;  // tests have links
      for (const auto& file : std::filesystem::recursive_directory_iterator(folder, kFollow, none)) {
        const std::string kind = file.path().extension().string();
        if (kind == ".h" || kind == ".cpp" || kind == ".toml" || kind == ".txt") Read(file.path());
      }
    }
  }

  int Count(std::string_view name) const {
    const auto found = words_.find(std::string(name));
    return found == words_.end() ? 0 : found->second;
  }
  /// Whether a rule of the code gives that item or gift to the hero: "ItemName SALT".
  bool Gives(const std::string& name) const { return given_.contains(name); }
  /// Whether the code asks that of a food: "Serves leaf", "Tastes green".
  bool Asks(const std::string& what) const { return asked_.contains(what); }

 private:
  void Read(const std::filesystem::path& file) {
    // Words of the code before what is given.
    static constexpr std::string_view kGiving[] = {"NewItem",  "Leave", "Give", "GiveFire",
                                                   "GiftList", "Load",  "drop", "TurnInHandInto"};
    const std::string text = engine::ReadFile(file).value_or("");
    const auto isPart = [](char sign) { return sign == '_' || std::isalnum(static_cast<unsigned char>(sign)); };
    bool gives = false;  // until the statement ends
    std::string_view before;
    int line = 1;
    for (auto at = text.begin(); at != text.end();) {
      if (std::string_view(at, text.end()).starts_with("//")) at = std::find(at, text.end(), '\n');
      const auto end = std::find_if_not(at, text.end(), isPart);
      const std::string_view word(at, end);
      if (word.empty()) {
        if (at == text.end()) break;
        gives &= *at != ';';
        line += *at++ == '\n';
        continue;
      }
      at = end;
      if (word == "Named") CheckCall(file, line, {end, text.end()});
      if (word == "Of") CheckOption(file, line, "(\"", {end, text.end()});
      if (word == "Switch") CheckOption(file, line, ">(ui, window, \"", {end, text.end()});
      if (word == "Play") CheckSound(file, line, {end, text.end()});
      if (word == "Serves" || word == "Tastes")
        asked_.insert(std::string(word) + " " + NameAfter("(\"", {end, text.end()}));
      if (word == "HasTaste") asked_.insert("Tastes " + NameAfter("(content, \"", {end, text.end()}));
      if (before == "tells" && word.starts_with("MSG_") && !engine::IsLearnt(engine::NamesOf<TextID>(), word))
        faults_.Add(file, line, "there is no text " + std::string(word));
      gives |= std::ranges::count(kGiving, word) > 0;
      if (gives) given_.insert(std::string(before) + " " + std::string(word));
      ++words_[std::string(word)];
      before = word;
    }
  }

  /// What follows `Named`: `<Enemy>("LOG_LV2_TYPE_WAIT")`. That name has to be in the data, and not in the enumeration.
  void CheckCall(const std::filesystem::path& file, int line, std::string_view call) {
    static const std::pair<std::string_view, const engine::EnumNames&> kBorn[] = {
        {"<TextID>(\"", engine::NamesOf<TextID>()},
        {"<Enemy>(\"", engine::NamesOf<Enemy>()},
        {"<ItemName>(\"", engine::NamesOf<ItemName>()},
        {"<Gift>(\"", engine::NamesOf<Gift>()},
        {"<PlayersAbility>(\"", engine::NamesOf<PlayersAbility>()}};
    for (const auto& [head, names] : kBorn) {
      const std::string name = NameAfter(head, call);
      if (name.empty()) continue;
      if (!engine::IsLearnt(names, name)) {
        faults_.Add(file, line, "no data bears " + name);
      } else if (names.Value(name) != engine::NumberOf(name)) {
        faults_.Add(file, line, name + " stands in the list: call it by that");
      }
    }
  }

  /// `Options::Get().Of("RoomNames")` asks for a row of the options, which bears that name.
  void CheckOption(const std::filesystem::path& file, int line, std::string_view head, std::string_view call) {
    const std::string name = NameAfter(head, call);
    if (!name.empty() && windows_.find(" " + name + " ") == windows_.npos)
      faults_.Add(file, line, "no option is called " + name);
  }

  /// `SE::Get().Play("SE144_DRUM")` names a file.
  void CheckSound(const std::filesystem::path& file, int line, std::string_view call) {
    const std::string name = NameAfter("(\"", call);
    if (name.size() > 2 && name.starts_with("SE") && std::isdigit(static_cast<unsigned char>(name[2])) &&
        !std::filesystem::exists(faults_.Assets / "sound/SE" / (name + ".ogg")))
      faults_.Add(file, line, "no sound is called " + name);
  }

  /// What is quoted there, or "" where the call begins otherwise.
  static std::string NameAfter(std::string_view head, std::string_view call) {
    if (!call.starts_with(head)) return {};
    return std::string(call.substr(head.size(), call.find('"', head.size()) - head.size()));
  }

  Faults& faults_;
  const std::string windows_ = engine::ReadFile(faults_.Assets / "art/windows.txt").value_or("");
  std::unordered_map<std::string, int> words_;
  std::set<std::string> given_, asked_;
};

/// Foes that another foe calls. All others stand on a stage, or grow.
constexpr std::pair<std::string_view, Enemy> kCalled[] = {
    {"COFFER_ENCOUNT_BIG_ROCK", Enemy::BOSS_BIG_ROCK},
    {"BOSS_DARKFOREST_ARCHER", Enemy::BOSS_SHADOW_ARCHER_DARK},
    {"BOSS_AUTUMNFIELD_VARAZAREER", Enemy::SLIME_TOWER_EATEREATER},
    {"BOSS_SHELL_FLAME", Enemy::BARRICADE_SHELL_STONE_WALL},
    {"BOSS_SHELL_FLAME", Enemy::CLAYMORE_LV3_TYPE_SHELL_KNIGHT},
    {"BOSS_SHELL_FLAME", Enemy::GREAT_SWORD_LV3_TYPE_SHELL_KNIGHT},
    {"BOSS_SHELL_FLAME", Enemy::HALBERT_LV3_TYPE_SHELL_KNIGHT}};

/// What no player can find: foes that stand on no stage, a look of the lance, a tool, and what stored games may hold.
constexpr std::string_view kNowhere[] = {"foe BARRICADE_BIG_TREE_COLLAPSE_L",
                                         "foe BARRICADE_CHAIN_TYPE_LINK",
                                         "foe BOSS_SHELLFLAME_CLAYMORE",
                                         "foe BOSS_SHADOW_ARCHER_VOID",
                                         "item PONPON_LANCE",
                                         "item DEBUG_LONG_SWORD",
                                         "item ROCK_SALT",
                                         "item WHITE_STONE",
                                         "item TOMATO_GRILL",
                                         "item SANDWICH_MIX",
                                         "item INVENTORY_SLOT",
                                         "item UNKNOWN",
                                         "gift UNKNOWN"};

/// Finds all that a player can come by: foes on the stages, what they drop, what that grows into or is cooked to, and
/// so on.
class Finder {
 public:
  Finder(const DataRoot& data, const Pages& pages) : data_(data) {
    for (const DataAsset_Stage& stage : data.Stages) {
      for (const DataAsset_FieldEnemy& foe : stage.FIELD.ENEMY) Meet(foe.ID);
      for (const DataAsset_Trap& trap : stage.FIELD.TRAP) {
        for (const DataAsset_Player& item : data.Player) {
          if (trap.ID != Trap::NONE && item.SETS == trap.ID) Take(item.ITEM_ID);  // cut out of the ground
        }
      }
    }
    for (const DataAsset_Player& item : data.Player) {
      if (pages.Gives("ItemName " + std::string(engine::NameOf(item.ITEM_ID)))) Take(item.ITEM_ID);
    }
    for (const DataAsset_Enchant& gift : data.Gifts) {
      if (pages.Gives("Gift " + std::string(engine::NameOf(gift.ENCHANT_ID)))) Gain(gift.ENCHANT_ID);
    }
    Take(ItemName::USAGI_SWORD_ALIVE);  // with it he begins
    Cook();
  }

  /// Tells a fault when it is not found, or when `kNowhere` lists it although it is.
  void Check(const char* kind, auto id, Faults& faults) const {
    const std::string name = kind + (" " + std::string(engine::NameOf(id)));
    const bool isExcused = std::ranges::count(kNowhere, name) > 0;
    if (found_.contains(name) == isExcused)
      faults.Of(kind, engine::NameOf(id), isExcused ? "this can be found after all" : "nobody comes by this");
  }

 private:
  bool IsNew(const char* kind, auto id) {
    return id != decltype(id)::NONE && found_.insert(kind + (" " + std::string(engine::NameOf(id)))).second;
  }

  void Meet(Enemy name) {
    if (!IsNew("foe", name)) return;
    for (const auto& [master, called] : kCalled) {
      if (engine::NameOf(name) == master) Meet(called);
    }
    const DataAsset_Enemy& foe = data_.EnemyOf(name);
    Meet(foe.PLANT);
    if (foe.DROP_PERCENT == 0) return;
    Take(foe.DROP_ITEM_ID);
    Take(foe.DROP_MORE);
    for (const auto& draw : foe.DROP_ENCHANT_TABLE) std::ranges::for_each(draw, [this](Gift gift) { Gain(gift); });
  }

  void Take(ItemName name) {
    if (!IsNew("item", name)) return;
    things_.emplace_back().Load(name, 1, 0, 0, 0, {}, {}, data_);
    const DataAsset_Player& kind = things_.back().Kind();
    Take(player::CookedOf(things_.back()));
    for (const auto& plants : {kind.GROWS, kind.MORPHS, kind.MORPHS_WILD})
      std::ranges::for_each(plants, [this](Enemy plant) { Meet(plant); });
    for (const std::vector<int>& lots : {kind.LOTS, kind.LOTS_WILD}) {  // the chances of gifts, from CROPS_OVER_GROW on
      for (std::size_t i = 0; i < lots.size(); ++i) {
        if (lots[i] > 0) Gain(static_cast<Gift>(static_cast<std::size_t>(Gift::CROPS_OVER_GROW) + i));
      }
    }
  }

  /// Eaten or broken, some gifts turn into another one.
  void Gain(Gift gift) {
    using enum Gift;
    if (!IsNew("gift", gift)) return;
    Gain(gift == POISON_MUSHROOM ? POISON : gift == SLEEP_MUSHROOM ? SLEEP : gift == SHELL_FLAME ? WHITE_STONE : NONE);
  }

  /// Tries each pair of things in the pan, which makes most dishes, and all things together, which makes the best one.
  void Cook() {
    const std::vector<ItemData> things = things_;
    const auto cook = [this](std::span<const ItemData> content) {
      if (const auto dish = player::FindRecipe(content, data_)) Take(dish->Name);
    };
    cook(things);
    for (const ItemData& one : things) {
      for (const ItemData& other : things) cook(std::array{one, other});
    }
  }

  const DataRoot& data_;
  std::set<std::string> found_;  // "item SALT"
  std::vector<ItemData> things_;
};

/// A food serves for what dishes need or the code asks for.
void CheckFoods(const DataRoot& data, const Pages& pages, Faults& faults) {
  std::string needs;
  for (const DataAsset_Player& item : data.Player) needs += item.NEEDS + " ";
  for (const DataAsset_Player& item : data.Player) {
    const auto check = [&](const char* field, std::string_view word, bool isAsked) {
      if (!isAsked) faults.Of("item", engine::NameOf(item.ITEM_ID), "nothing asks for " + std::string(word), field);
    };
    for (const std::string_view word : load::Words(item.SERVES))
      check("serves", word, IsAmong(word, needs) || pages.Asks("Serves " + std::string(word)));
    for (const std::string_view word : load::Words(item.TASTE))
      check("taste", word, pages.Asks("Tastes " + std::string(word)));
  }
}

/// Each sound, and each state of an effect, begins with a line that names it, and somebody has to play it. Effects in
/// small letters are pieces of others, and belong to them.
void CheckHeads(const char* name, const std::regex& head, const Pages& pages, Faults& faults) {
  const std::filesystem::path file = faults.Assets / name;
  std::istringstream text(engine::ReadFile(file).value_or(""));
  struct Heads {
    int Count = 0, Last = 0;  // the line of the last one that is no piece
  };
  std::map<std::string, Heads> found;
  bool isPiece = false;
  int number = 1;
  for (std::string line; std::getline(text, line); ++number) {
    std::smatch words;
    if (line.starts_with("== ")) isPiece = std::islower(static_cast<unsigned char>(line[3])) != 0;
    if (!std::regex_match(line, words, head)) continue;
    Heads& heads = found[words[1]];
    ++heads.Count;
    if (!isPiece) heads.Last = number;
  }
  for (const auto& [called, heads] : found) {
    const int listed =
        engine::MemberOf<EnumSE>(called).value_or(EnumSE::LENGTH) < EnumSE::LENGTH;  // in the enumeration
    if (heads.Last > 0 && pages.Count(called) <= heads.Count + listed)
      faults.Add(file, heads.Last, "nothing plays " + called);
  }
}

}  // namespace

void CheckCalls(const DataRoot& data, Faults& faults) {
  const Pages pages(faults);
  const Finder finder(data, pages);
  CheckFoods(data, pages, faults);
  std::set<TextID> told;  // by the records of items and gifts
  for (const DataAsset_Player& item : data.Player) {
    finder.Check("item", item.ITEM_ID, faults);
    told.insert(item.ITEM_NAME_TEXT_ID);
  }
  for (const DataAsset_Enemy& foe : data.Enemy) finder.Check("foe", foe.ENEMY_ID, faults);
  for (const DataAsset_Enchant& gift : data.Gifts) {
    finder.Check("gift", gift.ENCHANT_ID, faults);
    told.insert({gift.ENCHANT_NAME_TEXT_ID, gift.ENCHANT_CONTENT_TEXT_ID});
  }
  for (const DataAsset_TextTag& text : data.TextTag) {
    const std::string_view name = engine::NameOf(text.TEXT_ID);
    const int heads = text.TEXT_ID < TextID::LENGTH ? 2 : 1;  // in texts.toml and perhaps in the enumeration
    if (!told.contains(text.TEXT_ID) && pages.Count(name) <= heads) faults.Of("text", name, "is shown nowhere");
  }
  CheckHeads("sound/sources/effects.txt", std::regex(R"(\[(SE\w+)\].*)"), pages, faults);
  CheckHeads("art/effects.txt", std::regex("([A-Z][A-Z0-9_]+)(?: +#.*)?"), pages, faults);
}
