/*
 * Turns a typed line or a pressed key into a call on the workshop. A line is split into words: the
 * first picks a row of `kCommands`, and the row's handler reads the others by their place, counted
 * from 1. What must outlast a command, such as the last item or the costume, is kept in the
 * workshop's `Wishes`, and answers go out through `Say`. A key runs its command with no further
 * words, so each handler with a key must manage without them.
 */
#include <algorithm>
#include <charconv>
#include <set>
#include <sstream>
#include <string>
#include <vector>

#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_stage.h"
#include "game/core/load/family.h"
#include "game/core/load/stage_file.h"
#include "game/enemy/enemy_list.h"
#include "game/names/enemy.h"
#include "game/player/logic/grid.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/drop.h"
#include "workshop.h"

using namespace game;

namespace {

// The `unsigned char` is needed: `toupper` is undefined for negative values, which a plain `char`
// can hold for letters beyond ASCII.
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
    // `from_chars` leaves `unless` as it was if the word is empty or begins with no number. It
    // stops at the first sign that does not fit: "3x" gives 3, while "+3" keeps the default.
    std::from_chars(word.data(), word.data() + word.size(), unless);
    return unless;
  }

 private:
  std::vector<std::string> words_;
};

std::string Name(auto value) { return std::string(engine::NameOf(value)); }

/// The one after that; after the last one, the first that is not `NONE`.
game::Costume Next(game::Costume costume) {
  const auto next = static_cast<game::Costume>(static_cast<int>(costume) + 1);
  // A number without a name counts as the end, so the members have to be numbered from 1 without a
  // gap.
  return engine::NameOf(next).empty() ? static_cast<game::Costume>(1) : next;
}

/// The record with that name, or the first whose name has that part: "claymore". Without one it says so, and returns
/// null.
template <class Record, class Base, class Id>
const Record* Meant(Workshop& workshop, const std::vector<Record>& records, Id Base::* id, const std::string& word) {
  const std::string part = InCapitals(word);
  const Record* meant = nullptr;
  for (const Record& record : records) {
    const std::string_view name = engine::NameOf(record.*id);
    // A full match wins over a partial one found earlier: with LONG_BOW listed before BOW, "bow"
    // still gives BOW.
    if (name == part) return &record;
    // Each name contains the empty text, so without the test for it a missing word would mean the
    // first record.
    if (!meant && !part.empty() && name.find(part) != name.npos) meant = &record;
  }
  if (!meant) workshop.Say("nothing is called \"" + word + "\"");
  return meant;
}

void Go(Workshop& workshop, const Words& words) {
  // Without a stage's name the present stage begins anew.
  HeroCell to{workshop.Here().Stage};
  if (!words[1].empty()) {
    const auto* const stage = Meant(workshop, workshop.Data().Stages, &DataAsset_Stage::STAGE_ID, words[1]);
    if (!stage) return;
    to.Stage = stage->STAGE_ID;
  }
  // Door A only stands in for a sign that was not typed; a typed one goes first.
  const bool toEnd = words[2].empty() && workshop.Wishes.BeginsAtDoorA;
  if (const std::string place = toEnd ? "A" : words[2]; !place.empty()) {
    load::Faults faults = 0;
    const load::StageFile file(workshop.FileOf(to.Stage), faults);
    if (const load::MapCell* const cell = file.Find(engine::Toml{place})) {
      to = {to.Stage, cell->X, cell->Y};
    } else if (!toEnd && faults == 0) {
      // Only a typed sign is complained about, and only if the file was read without faults.
      // Otherwise the stage begins with `to` as it is, so a stage without a door A can still be
      // entered.
      return workshop.Say("\"" + place + "\" is not on its map");
    }
  }
  workshop.Begin(to);
}

void End(Workshop& workshop, const Words&) {
  bool& atEnd = workshop.Wishes.BeginsAtDoorA;
  atEnd = !atEnd;
  workshop.Say(atEnd ? "\"go\" begins at door A" : "\"go\" begins at the start");
}

// Drops what the wishes describe where the hero is. `Item` and `Gift` must set the wishes before
// they call it.
void PutDropItem(Workshop& workshop) {
  const Wishes& wish = workshop.Wishes;
  auto& stage = workshop.Game().World.Stage.Logic;
  const auto& hero = workshop.World().Enemies.Target;
  const bool done = stage.PutDropItem({.X = hero.X(),
                                       .Y = hero.Y(),
                                       .FlyTime = 0.36f,
                                       .PermitCatch = {.Skillet = true, .Chest = true},
                                       .ItemData = stage.NewItem(wish.ItemName, wish.Soot, 0, {wish.Gift})},
                                      hero.FieldIndex());
  const std::string gift = wish.Gift == Gift::NONE ? "" : " with " + Name(wish.Gift);
  workshop.Say(done ? Name(wish.ItemName) + gift : "no more can lie on this stage");
}

void Item(Workshop& workshop, const Words& words) {
  const auto* const item = Meant(workshop, workshop.Data().Player, &DataAsset_Player::ITEM_ID, words[1]);
  if (!item) return;
  // Both names are looked up before any wish changes, so a mistyped gift leaves the last item
  // ready for `Gift`.
  const DataAsset_Enchant* gift = nullptr;
  if (!words[3].empty()) {
    gift = Meant(workshop, workshop.Data().Gifts, &DataAsset_Enchant::ENCHANT_ID, words[3]);
    if (!gift) return;
  }
  Wishes& wish = workshop.Wishes;
  wish.ItemName = item->ITEM_ID;
  wish.Soot = words.Number(2, 0);
  wish.Gift = gift ? gift->ENCHANT_ID : Gift::NONE;
  PutDropItem(workshop);
}

void Gift(Workshop& workshop, const Words&) {
  Wishes& wish = workshop.Wishes;
  if (wish.ItemName == ItemName::NONE) return workshop.Say("first drop one: \"item catana\"");
  // From here on plain `Gift` means this function, so the type needs its `game::`; with `Costume`
  // it is the same.
  std::set<game::Gift> gifts;  // by their numbers: those that only data has come last
  for (const DataAsset_Enchant& gift : workshop.Data().Gifts) gifts.insert(gift.ENCHANT_ID);
  // Looks for the next greater number, so the present gift need not be in the set itself. With 1,
  // 2 and 5 there, 2 leads to 5, and 5 back to 1.
  const auto next = gifts.upper_bound(wish.Gift);
  wish.Gift = next == gifts.end() ? *gifts.begin() : *next;
  PutDropItem(workshop);
}

void Foe(Workshop& workshop, const Words& words) {
  const auto* const foe = Meant(workshop, workshop.Data().Enemy, &DataAsset_Enemy::ENEMY_ID, words[1]);
  if (!foe) return;
  const auto& grid = workshop.World().Enemies.Target;
  // Three cells ahead if no number is typed; -2 puts him two cells to the other side.
  const int x = grid.X() + words.Number(2, 3);
  // The order matters: `Summon` is reached only when the cell is not the hero's own column and is
  // free.
  const bool done =
      x != grid.X() && grid.IsFree(x, grid.Y()) && workshop.World().Enemies.Summon(foe->ENEMY_ID, x, grid.Y());
  workshop.Say(done ? Name(foe->ENEMY_ID) : "there is no free ground for him: say how many cells ahead");
}

void Costume(Workshop& workshop, const Words& words) {
  game::Costume& worn = workshop.Wishes.Costume;
  // Only a typed name can fail here, as `Next` gives a costume in any case.
  const auto costume = words[1].empty() ? Next(worn) : engine::MemberOf<game::Costume>(InCapitals(words[1]));
  if (!costume) return workshop.Say("costumes are " + std::string(MembersOf(game::Costume())));
  // Kept as a wish too, so that the next `costume` without a name goes on from this one.
  worn = *costume;
  workshop.World().View.PlayerAnimation.Dress(worn);
  workshop.Say(Name(worn));
}

void Camera(Workshop& workshop, const Words& words) {
  const HeroCell here = workshop.Here();
  // A copy of the file's text: until `Change` is given the result, returning early leaves the file
  // as it was.
  StageText text(workshop.FileOf(here.Stage));
  if (text.At(here.X, here.Y) == ' ') return workshop.Say("(!)NotFoundGround");
  // The numbers are added to the shift that the cell has already, and a missing one counts as 0:
  // "camera 0 1" typed twice moves it by 2.
  if (!text.ShiftCamera(here.X, here.Y, words.Number(1, 0), words.Number(2, 0))) {
    return workshop.Say("write it by hand: this cell has a word of its own");
  }
  if (workshop.Change(text.File(), text.Text())) workshop.Say("[SUCCESS APPLY]");
}

void Find(Workshop& workshop, const Words& words) {
  const std::string part = InCapitals(words[1]);
  std::string found;
  for (const std::filesystem::path& file : load::FilesOf(workshop.Assets() / "data/families")) {
    const std::optional<engine::Toml> family = engine::ReadToml(file);
    for (const auto& [kind, section] : engine::All<engine::Toml::Table>(family ? &*family : nullptr)) {
      for (const auto& [name, entry] : engine::All<engine::Toml::Table>(&section)) {
        // Both sides are compared in capitals, so "Bow" finds "bow". Without a word all entries
        // match but the base ones.
        if (load::Record::IsBaseName(name) || InCapitals(name).find(part) == part.npos) continue;
        found += "data/families/" + file.filename().string() + ":" + std::to_string(entry.Line) + " " + name + "\n";
      }
    }
  }
  workshop.Say(found.empty() ? "nothing is called \"" + words[1] + "\"" : found);
}

void Forget(Workshop& workshop, const Words&) { workshop.Forget(); }
void Look(Workshop& workshop, const Words&) { workshop.Look(); }
void Draw(Workshop& workshop, const Words&) { workshop.Draw(); }
void Measure(Workshop& workshop, const Words&) { workshop.Measure(); }
void Log(Workshop& workshop, const Words&) { workshop.Wishes.Log = !workshop.Wishes.Log; }
void Undo(Workshop& workshop, const Words&) { workshop.Undo(); }
// Declared ahead because the table refers to it, while its body reads the table.
void Help(Workshop& workshop, const Words&);

struct Command {
  std::string_view Name, Words, Key, Does;
  // The member `Words` hides the class of that name, hence the `::`.
  void (*Do)(Workshop&, const ::Words&);
};

// `help` lists the rows in this order. An empty key means that the command can only be typed.
constexpr Command kCommands[] = {
    {"help", "", "F1", "this list, or away with it", Help},
    {"look", "", "F2", "who stands where, his strength and attack", Look},
    {"draw", "", "F3", "fingers draw the ground, or play again", Draw},
    {"undo", "", "F4", "takes a stroke or a camera's shift back", Undo},
    {"go", "[STAGE [SIGN]]", "F5", "begins there, at a sign of its map", Go},
    {"guide", "", "F6", "a finger measures the interface", Measure},
    {"costume", "[NAME]", "F7", "the hero wears it, or the next", Costume},
    {"gift", "", "F8", "the last item again, with the next gift", Gift},
    {"item", "NAME [SOOT [GIFT]]", "", "falls to the hero", Item},
    {"foe", "NAME [CELLS]", "", "he comes, so many cells ahead", Foe},
    {"find", "NAME", "", "where a foe, attack or item is written", Find},
    {"camera", "X Y", "", "shifts the picture on the hero's cell", Camera},
    {"end", "", "", "stages begin at door A, or no longer", End},
    {"log", "", "", "the game's log in the terminal, or no longer", Log},
    {"forget", "", "", "the hero begins with nothing", Forget},
};

void Help(Workshop& workshop, const Words&) {
  std::string text = "Press the key, or type in the terminal:";
  for (const Command& command : kCommands) {
    text.append("\n").append(command.Key).append(command.Key.empty() ? "" : "  ").append(command.Name);
    text.append(command.Words.empty() ? "" : " ").append(command.Words).append(": ").append(command.Does);
  }
  // If the list is what was said last, "" is said instead, so the same key opens and closes it.
  workshop.Say(workshop.Said() == text ? "" : text);
}

}  // namespace

void Workshop::Do(std::string_view line) {
  if (!run_) {
    // Only one line waits: a later one takes its place.
    waiting_ = line;
    return;
  }
  const Words words(line);
  const auto* const command = std::ranges::find(kCommands, words[0], &Command::Name);
  if (command != std::end(kCommands)) return command->Do(*this, words);
  // An empty line matches no name in the table and is passed over in silence.
  if (!words[0].empty()) Say("there is no \"" + words[0] + "\"; \"help\" lists what there is");
}

void Workshop::Press(std::string_view key) {
  const auto* const command = std::ranges::find(kCommands, key, &Command::Key);
  // Commands without a key have "" there, so an empty key would otherwise run the first of them,
  // `item`.
  if (run_ && command != std::end(kCommands) && !key.empty()) command->Do(*this, Words(command->Name));
  constexpr int kRows = 2;  // a row of cells is lower than a column is wide
  // Each difference is -1, 0 or 1, so keys other than the arrows move nothing. "Down" gives 2
  // rows, "Up" gives -2.
  if (drawing_) drawing_->Move((key == "Right") - (key == "Left"), kRows * ((key == "Down") - (key == "Up")));
}
