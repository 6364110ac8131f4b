#include "commands.h"

#include <algorithm>
#include <charconv>
#include <sstream>
#include <string>
#include <vector>

#include "engine/file.h"
#include "game/core/load/stage_file.h"
#include "stage_text.h"
#include "workshop.h"

namespace {

using GenericUtility::ItemData;

std::string InCapitals(std::string text) {
  std::ranges::transform(text, text.begin(), [](unsigned char c) { return static_cast<char>(std::toupper(c)); });
  return text;
}

/// The words behind a command. One that is missing is empty.
class Words {
 public:
  explicit Words(std::string_view line) {
    std::istringstream words{std::string(line)};
    for (std::string word; words >> word;) words_.push_back(word);
  }
  std::string operator[](std::size_t place) const { return place < words_.size() ? words_[place] : ""; }
  int Number(std::size_t place, int unless) const {
    const std::string word = (*this)[place];
    std::from_chars(word.data(), word.data() + word.size(), unless);
    return unless;
  }

 private:
  std::vector<std::string> words_;
};

std::string Name(auto value) { return std::string(engine::NameOf(value)); }

/// The record that is meant by its name or a part of it: "claymore" is the first one that has it. Null, and it is said,
/// when there is none.
template <class Record, class Base, class Id>
const Record* Meant(Workshop& workshop, const std::vector<Record>& records, Id Base::*id, const std::string& word) {
  const std::string part = InCapitals(word);
  const Record* meant = nullptr;
  for (const Record& record : records) {
    const std::string_view name = engine::NameOf(record.*id);
    if (name == part) return &record;
    if (!meant && !part.empty() && name.find(part) != name.npos) meant = &record;
  }
  if (!meant) workshop.Say("nothing is called \"" + word + "\"");
  return meant;
}

void Go(Workshop& workshop, const Words& words) {
  const Place here = workshop.Here();
  Place to{here.Stage};
  if (!words[1].empty()) {
    const auto* const stage = Meant(workshop, workshop.Data().StageObjectList, &DataAsset_Stage::STAGE_ID, words[1]);
    if (!stage) return;
    to.Stage = stage->STAGE_ID;
  }
  if (const std::string place = words[2]; !place.empty()) {
    int faults = 0;
    const DataAsset::StageFile file(workshop.FileOf(to.Stage), faults);
    const DataAsset::MapCell* const cell = file.Find(engine::Toml{place});
    if (!cell) return workshop.Say("\"" + place + "\" is not on its map");
    to.X = cell->X;
    to.Y = cell->Y;
  }
  workshop.Begin(to);
}

void Item(Workshop& workshop, const Words& words) {
  const auto* const item = Meant(workshop, workshop.Data().Player, &DataAsset_Player::ITEM_ID, words[1]);
  if (!item) return;
  ItemData::Enchants gifts{};
  if (!words[3].empty()) {
    const auto* const gift = Meant(workshop, workshop.Data().Enchant, &DataAsset_Enchant::ENCHANT_ID, words[3]);
    if (!gift) return;
    gifts[0] = gift->ENCHANT_ID;
  }
  const auto& grid = workshop.World().Player.Grid;
  workshop.World().Player.Stage.SetDropItem_DEBUG(grid.X(), grid.Y(), grid.FieldIndex(), item->ITEM_ID, item->HP_MAX,
                                                  words.Number(2, 0), gifts);
  workshop.Say(Name(item->ITEM_ID) + " " + Name(gifts[0]));
}

void Foe(Workshop& workshop, const Words& words) {
  const auto* const foe = Meant(workshop, workshop.Data().Enemy, &DataAsset_Enemy::ENEMY_ID, words[1]);
  if (!foe) return;
  const auto& grid = workshop.World().Player.Grid;
  const int x = grid.X() + words.Number(2, 3);
  const bool done = workshop.World().Player.Stage.Field.FindExist(x, grid.Y()) &&
                    workshop.World().Enemy.SetEncount_SUMMON(foe->ENEMY_ID, x, grid.Y(), 1, 0);
  workshop.Say(done ? Name(foe->ENEMY_ID) : "there is no ground for him");
}

void Costume(Workshop& workshop, const Words& words) {
  const auto costume = engine::MemberOf<ENUM::Costume>(InCapitals(words[1]));
  if (!costume) return workshop.Say("costumes are " + std::string(MembersOf(ENUM::Costume())));
  workshop.World().View.PlayerAnimation.SetReplaceCostume(*costume);
}

void Camera(Workshop& workshop, const Words& words) {
  const Place here = workshop.Here();
  StageText text(workshop.FileOf(here.Stage));
  if (!text.ShiftCamera(here.X, here.Y, words.Number(1, 0), words.Number(2, 0))) {
    return workshop.Say("write it by hand: this cell has a word of its own");
  }
  if (workshop.Change(text.File(), text.Text())) workshop.Say("[SUCCESS APPLY]");
}

/// What a line of a family describes: "NAME = ..." or "[kind.NAME]"; bases of others are written small.
std::string_view DescribedIn(std::string_view line) {
  if (line.starts_with('[')) line.remove_prefix(std::min(line.find('.') + 1, line.size()));
  const std::string_view name = line.substr(0, line.find_first_of(" ]"));
  return !name.empty() && std::isupper(static_cast<unsigned char>(name[0])) ? name : "";
}

void Find(Workshop& workshop, const Words& words) {
  const std::string part = InCapitals(words[1]);
  std::string found;
  for (const std::filesystem::path& file : DataAsset::FilesOf(workshop.Assets() / "data/families")) {
    std::istringstream text(engine::ReadFile(file).value_or(""));
    int number = 0;
    for (std::string line; std::getline(text, line);) {
      ++number;
      const std::string name(DescribedIn(line));
      if (name.empty() || InCapitals(name).find(part) == part.npos) continue;
      found += "data/families/" + file.filename().string() + ":" + std::to_string(number) + " " + name + "\n";
    }
  }
  workshop.Say(found.empty() ? "nothing is called \"" + words[1] + "\"" : found);
}

void Forget(Workshop& workshop, const Words&) { workshop.Forget(); }
void Look(Workshop& workshop, const Words&) { workshop.Look(); }
void Draw(Workshop& workshop, const Words&) { workshop.Draw(); }
void Undo(Workshop& workshop, const Words&) { workshop.Undo(); }
void Help(Workshop& workshop, const Words&);

struct Command {
  std::string_view Name, Words, Key, Does;
  void (*Do)(Workshop&, const ::Words&);
};

constexpr Command kCommands[] = {
    {"help", "", "F1", "this list, or away with it", Help},
    {"look", "", "F2", "who stands where, his strength and attack", Look},
    {"draw", "", "F3", "fingers draw the ground, or play again", Draw},
    {"undo", "", "F4", "takes the last drawing back", Undo},
    {"go", "[STAGE] [SIGN]", "F5", "begins there, at a sign of its map", Go},
    {"find", "PART", "", "the lines of foes, attacks, items ...", Find},
    {"foe", "NAME [CELLS]", "", "he comes, so many cells ahead", Foe},
    {"item", "NAME [SOOT] [GIFT]", "", "falls to the hero", Item},
    {"costume", "NAME", "", "the hero wears it", Costume},
    {"camera", "X Y", "", "shifts the picture on the hero's cell", Camera},
    {"forget", "", "", "the hero begins with nothing", Forget},
};

void Help(Workshop& workshop, const Words&) {
  if (!workshop.Said().empty()) return workshop.Say("");
  std::string text;
  for (const Command& command : kCommands) {
    text.append(command.Name);
    for (const std::string_view word : {command.Words, command.Key}) {
      if (!word.empty()) text.append(" ").append(word);
    }
    text.append(": ").append(command.Does).append("\n");
  }
  workshop.Say(text);
}

}  // namespace

void DoCommand(Workshop& workshop, std::string_view line) {
  const Words words(line);
  const auto* const command = std::ranges::find(kCommands, words[0], &Command::Name);
  if (command != std::end(kCommands)) return command->Do(workshop, words);
  if (!words[0].empty()) workshop.Say("there is no \"" + words[0] + "\"; \"help\" lists what there is");
}

void DoKey(Workshop& workshop, std::string_view key) {
  const auto* const command = std::ranges::find(kCommands, key, &Command::Key);
  if (command != std::end(kCommands) && !key.empty()) command->Do(workshop, Words(command->Name));
}
