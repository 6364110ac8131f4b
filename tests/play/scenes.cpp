#include "scenes.h"

#include <optional>
#include <ranges>

#include "engine/learnt_names.h"
#include "engine/picture.h"
#include "game/core/bullet.h"
#include "game/core/kinds.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/text_id.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/guitar_mode.h"
#include "game/player/items/item_box.h"
#include "game/player/items/item_collection.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/over_heal.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/spider_thread.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/warp_memory.h"
#include "game/ui/status/ability_name.h"
#include "game/ui/status/chance_dance.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/status/map.h"
#include "game/ui/status/soil_indicator.h"
#include "game/ui/status/state_bars.h"
#include "game/ui/windows/carry_void_button.h"
#include "game/ui/windows/ember_picture.h"
#include "game/ui/windows/end_roll.h"
#include "game/ui/windows/eye_ending.h"
#include "game/ui/windows/fade.h"
#include "game/ui/windows/item_collection_detail.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/opening_logo.h"
#include "game/ui/windows/option_toggle.h"
#include "game/ui/windows/spider_thread_button.h"
#include "game/ui/windows/tip_window.h"

using namespace game;

namespace {

using engine::Point;

std::vector<Stage> Often(int times, Stage stage) { return std::vector(static_cast<std::size_t>(times), stage); }

/// The things whose names take the most room come first.
std::vector<ItemName> WidestThings(const Stagehand& hand) {
  std::vector<ItemName> things;
  for (const auto& record : hand.Data.Player) things.push_back(record.ITEM_ID);
  std::ranges::stable_sort(things, std::greater(),
                           [&](ItemName thing) { return hand.WidthOf(hand.Data.ItemOf(thing).ITEM_NAME_TEXT_ID); });
  return things;
}

void Pack(Stagehand& hand) {
  using enum Gift;
  hand.Put(1, ItemName::LONG_BOW, {QUICK_SHOT});
  hand.Put(2, ItemName::IRON_HAMMER, {ATK_S1, COMBO, HEAVY_TANK});
  hand.Put(3, ItemName::GREAT_SHIELD, {GUARD_S1});
  hand.Put(4, ItemName::APPLE, {HP_S1});
  hand.Put(5, ItemName::MEAT_RAW, {ATK_S1, CROPS_EAT_SPEED});
  hand.Put(6, ItemName::SKILLET, {SKILLET});
  hand.Put(7, ItemName::STONE);
  hand.Put(14, ItemName::CATANA);  // this place and the next lie at the right edge
  hand.Put(15, ItemName::SALT);
  hand.Player.Inventory.ItemBox[1].EquipState = EquipState::SUB;
  hand.Arm(ItemName::CLAYMORE, {ATK_S1, ATK_S1, REGEN});
}

// ---- what stays on the screen

void States(Stagehand& hand, int kind) {
  using enum Gift;
  if (kind == 0) hand.Arm(ItemName::CATANA, {CHARGE_CRIT, COUNTER_PARRY});
  if (kind == 1)
    hand.Arm(ItemName::GREAT_SWORD, {HP_S1, ATK_S1, GUARD_S1, MOVE_S1, QUICK_S1, COMBO, ENDURE, POISON, DRAIN});
  hand.Player.Debuff.Gather(9999, 0, 0, 0);
  if (kind == 1) {
    hand.Player.OverHeal.Gain(50);
    hand.Player.Gifts.OnEat({ARMOR_MUSHROOM});
  }
  hand.UI.SoilIndicator.SlideFill(20, 70);
  hand.Player.Inventory.InHand().ItemData.Soot(100);
  hand.UI.SootCount.FollowSoot();
  hand.Pass(1);
}

void Foes(Stagehand& hand, int) {
  const auto names = hand.Widest("ITEM_NAME");  // a foe is called after his weapon
  std::size_t next = 0;
  for (auto& slot : hand.World.Enemies.All) {
    auto& foe = slot.Logic;
    if (foe.ID() == Enemy::NONE || foe.Parameter.UNVISIBLE_HP_BAR) continue;
    foe.Parameter.ENEMY_TEXT = hand.Data.TextOf(names[next++]);
    foe.Parameter.DropGifts[0] = Gift::ATK_S1;
    foe.HP.Hurt(foe.HP.Max() / 3, HPCause::DAMAGE_DIRECT);
  }
  hand.Pass(0.6f);
  const auto blows = hand.Widest("ABILITY_NAME");
  hand.UI.AbilityName.ShowOfPlayer(hand.Data.TextOf(blows[0]));
  hand.UI.AbilityName.ShowOfEnemy(hand.Data.TextOf(blows[1]));
  hand.UI.FingerGesture.ShowDodgeCounter();
  hand.UI.OptionToggle.SaveGame();
  hand.Pass(0.4f);
}

auto& Find(Stagehand& hand, Enemy name) {
  for (auto& slot : hand.World.Enemies.All) {
    if (slot.Logic.ID() == name) return slot.Logic;
  }
  throw std::runtime_error("the stage lacks " + std::string(engine::NameOf(name)));
}

void Wake(Stagehand& hand, Enemy name) {
  auto& keeper = Find(hand, name);
  hand.Stand(keeper.Grid.X() - 2, keeper.Grid.Y());
  keeper.AI->NoticeAlarm();
  hand.Pass(6);
  keeper.TakeHit({.Damage = {.DamageValue = 1}});
  hand.Pass(4);
}

/// The keeper of the beach is met in the void: at home he is a fin in the water until he is hooked.
void Keeper(Stagehand& hand, int kind) {
  using enum Enemy;
  constexpr Enemy kKeepers[] = {BOSS_ASHDRIFT_CLAYMORE,
                                BOSS_DARKFOREST_ARCHER,
                                BOSS_RUINCASTLE_GREATSHIELD,
                                BOSS_SHARKBEACH_TWINLANCE,
                                BOSS_MAGMAMINE_GIGANTHAMMER,
                                BOSS_VALLEY_MIMIKIRIMARU,
                                BOSS_AUTUMNFIELD_VARAZAREER,
                                BOSS_SHELL_FLAME,
                                BOSS_VOID_SWORD};
  Wake(hand, kKeepers[kind]);
  // These change only in a real fight.
  if (kKeepers[kind] == BOSS_ASHDRIFT_CLAYMORE) hand.UI.KeeperChain.Show(3);
  if (kKeepers[kind] == BOSS_RUINCASTLE_GREATSHIELD) hand.UI.KeeperGuardBar.FollowGuard(1, 0.7f, 0.16f);
  if (kKeepers[kind] == BOSS_AUTUMNFIELD_VARAZAREER) hand.UI.KeeperEatBar.Show(2);
}

/// Each keeper who awakes when the player comes.
void Awake(Stagehand& hand, int kind) {
  constexpr Enemy kKeepers[] = {Enemy::BOSS_ASHDRIFT_CLAYMORE, Enemy::BOSS_DARKFOREST_ARCHER,
                                Enemy::BOSS_RUINCASTLE_GREATSHIELD, Enemy::BOSS_SHARKBEACH_TWINLANCE,
                                Enemy::BOSS_AUTUMNFIELD_VARAZAREER};
  auto& keeper = Find(hand, kKeepers[kind]);
  hand.Stand(keeper.Grid.X() - 2, keeper.Grid.Y());
  keeper.AI->NoticeAlarm();
  hand.Pass(kind == 0 ? 3 : 4.5f);
}

/// All that may meet along the upper edge.
void ArmedKeeper(Stagehand& hand, int kind) {
  if (kind == 1) hand.Arm(ItemName::USAGI_SWORD_BUNNY);
  Wake(hand, kind == 1 ? Enemy::BOSS_VOID_SWORD : Enemy::BOSS_DARKFOREST_ARCHER);
  if (kind == 1) return;
  hand.UI.KeeperForestBar.Arrow(6, 10);
  hand.UI.ChanceDance.Play(5);
  hand.UI.OptionToggle.SaveGame();
  if (kind == 2) hand.UI.Map.FollowStage();  // hidden in this fight, until its option is touched
  hand.Pass(0.3f);
}

void Land(Stagehand& hand, int) {
  hand.UI.LandTitle.Show();
  hand.Pass(1.5f);
}

/// The game's name as the journey begins, and the soil as something sinks.
void Soil(Stagehand& hand, int) {
  hand.UI.StateBars.ShowTitle();
  hand.UI.SoilIndicator.SlideFill(20, 70);
  hand.Pass(1);
}

void Notice(Stagehand& hand, int kind) {
  const auto tell = [&](TextID text) { return hand.Data.TextOf(text); };
  const std::string notices[] = {tell(hand.Widest("ITEM_NAME")[0]) + tell(TextID::MSG_STEAL_FOOTER),
                                 tell(hand.Widest("ENCHANT_NAME")[0]) + tell(TextID::MSG_CANT_WASH_FOOTER),
                                 tell(hand.Widest("MSG")[0])};
  hand.UI.MessageBox.Show(notices[kind]);
  hand.Pass(0.5f);
}

// ---- the bag

void Bag(Stagehand& hand, int kind) {
  Pack(hand);
  if (kind == 2) hand.Stand(hand.Stage.Things.Fountain.Location);
  hand.OpenBag();
  hand.UI.ItemDetailWindow.Show(kind == 1 ? 5 : 2);
}

void Wash(Stagehand& hand, int) {
  Bag(hand, 2);
  Notice(hand, 1);
}

/// All gifts, nine on a card.
void Card(Stagehand& hand, int kind) {
  Stagehand::Gifts gifts{};
  std::ranges::copy(
      player::GiftRows() | std::views::keys | std::views::drop(kind * kGiftSlots) | std::views::take(kGiftSlots),
      gifts.begin());
  hand.Put(1, WidestThings(hand)[static_cast<std::size_t>(kind)], gifts);
  hand.Stand(hand.Stage.Things.Fountain.Location);
  hand.OpenBag();
  hand.UI.ItemDetailWindow.Show(1);
}

// ---- what floats over things

void Board(Stagehand& hand, int kind) {
  hand.UI.TipWindow.Show(Boards()[static_cast<std::size_t>(kind)].Board, hand.Player.Grid.X(), hand.Player.Grid.Y());
}

void Bank(Stagehand& hand, int) {
  auto& bank = hand.Stage.Things.Chest;
  for (const auto thing : {ItemName::APPLE, ItemName::CATANA, ItemName::STONE}) {
    bank.InsertItem(hand.Thing(thing, {Gift::HP_S1, Gift::ATK_S1}));
  }
  hand.Stand(bank.Location);
}

void Pan(Stagehand& hand, int kind) {
  auto& pan = hand.Stage.Things.Skillet;
  const auto& bank = hand.Stage.Things.Chest.Location;
  pan.Create(bank.X - 1, bank.Y, hand.Thing(ItemName::SKILLET));
  if (kind > 0) {
    for (const auto food : {ItemName::MEAT_RAW, ItemName::SALT, ItemName::MUSHROOM_RED})
      pan.InsertItem(hand.Thing(food));
  }
  hand.Stand(kind == 2 ? bank : pan.Location);
}

void Take(Stagehand& hand, int kind) {
  const auto things = WidestThings(hand);
  hand.Stand(hand.Player.Grid.X() + 1, hand.Player.Grid.Y());
  hand.Drop(-1, things[0], {Gift::HP_S1, Gift::ATK_S1, Gift::COMBO});
  hand.Drop(1, things[1]);
  if (kind == 1) {
    hand.Drop(1, ItemName::APPLE);
    hand.Drop(1, ItemName::LONG_LANCE, {Gift::HP_S1});
  }
  for (int i = 2; kind == 2 && i < 14; ++i) hand.Drop(i % 3 - 1, things[static_cast<std::size_t>(i)]);
  for (std::size_t box = 0; kind == 3 && box < hand.Player.Inventory.ItemBox.size(); ++box) {
    if (!hand.Player.Inventory.ItemBox[box].HasItem()) hand.Put(box, ItemName::APPLE);
  }
  hand.Pass(2);
}

/// Somebody strikes for the first time at a hero who stands beside a thing.
void Ring(Stagehand& hand, int) {
  hand.Stand(hand.Player.Grid.X(), hand.Player.Grid.Y());
  hand.Drop(0, ItemName::APPLE);
  hand.World.Enemies.Summon(engine::Named<Enemy>("LONG_LANCE_LV1_TYPE_PON"), hand.Player.Grid.X() + 1,
                            hand.Player.Grid.Y());
  for (int step = 0; step < 600 && !See("RingHint", "Words"); ++step) hand.Session.Steps(1);
  hand.Pass(0.5f);
}

void Guitar(Stagehand& hand, int kind) {
  hand.Arm(ItemName::GUITAR);
  hand.Stage.Settings.Loaded.CompletedGameCount = 1;  // else he knows only the first tunes
  hand.Player.GuitarMode.Activate();
  for (int i = 0; i < kind * 5; ++i) hand.Player.GuitarMode.Next();
  hand.Pass(1);
}

void Roads(Stagehand& hand, int) {
  for (auto& point : hand.Stage.Things.WarpMemory.Data)
    point.Remembered = point.StageName < Stage::TOWER_18;  // all but the last three
  hand.Stand(hand.Stage.Things.Monument.Location);
}

void LastSword(Stagehand& hand, int kind) {
  hand.Stage.Things.LastPullSword.Activate();
  hand.Stand(hand.Stage.Things.LastPullSword.Location);
  if (kind == 0) return;
  hand.Session.Press(See("Button_LastPullSword", "Face").value());
  hand.Pass(9);
}

void Gate(Stagehand& hand) {
  hand.PassTo(FlowState::FIRST_TIME_OPENING_WAIT);
  hand.UI.Fade.Hide();
  hand.UI.OpeningLogo.Close();
  hand.Root.Flow.GoTo(FlowState::FIRST_TIME_INTRO_IN);
  hand.PassTo(FlowState::WAIT_FIELD);
  hand.Stand(hand.Stage.Things.AshSwordGate.Location);
}

void Dive(Stagehand& hand) {
  hand.Player.RabbitLinkTrack.Burn();
  hand.Stand(hand.Stage.Things.Monument.Location);
}

void Carry(Stagehand& hand) {
  const auto& grid = Find(hand, Enemy::BOSS_VOID_SWORD).Grid;
  hand.UI.CarryVoidButton.OnVoidSwordDown();
  hand.Stand(grid.X() - 1, grid.Y());
}

void Climb(Stagehand& hand) {
  hand.Arm(ItemName::CARRY_SWORD);
  hand.UI.SpiderThreadButton.LetDown();
  hand.Stand(stage::SpiderThread::kX, stage::SpiderThread::kY);
}

/// The keys that bear a picture and no word.
void Key(Stagehand& hand, int kind) { std::array{Gate, Dive, Carry, Climb}[static_cast<std::size_t>(kind)](hand); }

/// The linked sword lies far below him.
void Link(Stagehand& hand, int) {
  const auto& start = hand.Stage.Settings.StartPoint.Location;
  hand.Drop(0, ItemName::USAGI_SWORD_BUNNY, {Gift::USAGI_LINK});
  hand.Pass(2);
  const auto* top = hand.Stage.Ground.CellAt(start.X, start.Y);
  for (const auto& cell : hand.Stage.Ground) {
    if (cell.Y < top->Y) top = &cell;
  }
  hand.Stand(*top);
}

// ---- options and questions

void Options(Stagehand& hand, int) {
  hand.Put(1, ItemName::USAGI_SWORD_BUNNY, {Gift::USAGI_LINK});
  hand.OpenOptions();
  for (const Point slider : {Point{-14, 90}, {50, 90}, {-14, 73}}) hand.Session.Tap(slider);
}

void Languages(Stagehand& hand, int) {
  hand.OpenOptions();
  hand.Tap("OptionWindow", "LanguageButton");
}

void Death(Stagehand& hand, int kind) {
  hand.Player.HP.EndInvincible();
  hand.Player.HP.Hurt(9999, HPCause::DAMAGE_DIRECT, 1, -1, true);
  hand.PassTo(FlowState::RESPAWN_SELECT);
  hand.Pass(4);
  if (kind == 1) Languages(hand, 0);
}

void Erase(Stagehand& hand, int) {
  hand.OpenOptions();
  hand.Tap("OptionWindow", "CallDeleteSaveButton");
  hand.Session.Press(See("DeleteSaveData", "YES").value());
  hand.Pass(2);
}

void Quit(Stagehand& hand, int) {
  hand.Session.Screen.PressBack();
  hand.Pass(0.1f);
}

void Unsaved(Stagehand& hand, int kind) {
  if (kind == 1) Wake(hand, Enemy::BOSS_DARKFOREST_ARCHER);
  engine::PrivateFolder(hand.Session.Files() / "missing");
  hand.Root.Shared.SaveData.Save();
  hand.Pass(0.1f);
  if (kind == 2) Quit(hand, 0);
  if (kind == 3) hand.UI.MessageBox.Show(TextID::MSG_SAVE_MENDED);
  hand.Pass(0.5f);
}

void Collection(Stagehand& hand, int kind) {
  auto& found = hand.Player.ItemCollection;
  for (const auto item : found.Items) found.OnGainItem(item, Gift::NONE);
  for (const auto gift : found.Gifts) found.OnGainItem(ItemName::NONE, gift);
  hand.OpenOptions();
  hand.Tap("OptionWindow", "CollectionButton");
  if (kind == 1) hand.UI.ItemCollectionDetail.Show(ItemName::HUNTER_KNIFE, Gift::NONE);
  if (kind == 2) hand.UI.ItemCollectionDetail.Show(ItemName::NONE, Gift::HEAVY_TANK);
}

// ---- the beginning and the ends

void Title(Stagehand& hand, int kind) {
  hand.PassTo(FlowState::FIRST_TIME_OPENING_WAIT);
  for (int letter = 0; letter < 12 && !hand.UI.OpeningLogo.IsCompleted(); ++letter) hand.Hold({0, 0}, 0.05f);
  hand.Pass(kind == 0 ? 1 : 9);
  if (kind == 0) return;
  hand.Session.Press(See("Opening", "CollisionButton").value());
  hand.Pass(3);
}

void Ending(Stagehand& hand, int kind) {
  constexpr float kSeconds[] = {0.1f, 0.5f, 9, 11, 0.5f, 27};
  if (kind == 0) hand.UI.EmberPicture.Fade(0, 0, 1);
  if (kind == 1) hand.UI.SwordCurtain.CloseAroundSword(0.3f);
  if (kind == 2 || kind == 5) hand.UI.EyeEnding.Show();
  if (kind == 3) hand.UI.EndRoll.Play(16);
  if (kind == 4) {
    hand.UI.SwordCurtain.CloseWhole(0.3f);
    hand.UI.SwordCurtain.Say(hand.Data.TextOf(TextID::MSG_END));
  }
  hand.Pass(kSeconds[kind]);
}

// ---- flaws

struct Written {
  std::string Text;
  engine::Box Place;
  float Squeeze;
  const ui::View* Window = nullptr;  ///< on whose sheet it stands
  bool IsHalfCovered = false;

  bool operator==(const Written&) const = default;
};

/// What a sheet or a board hides.
std::optional<engine::Box> CoverOf(const engine::Node& node) {
  const auto* const sheet = dynamic_cast<const ui::Paper*>(&node);
  if (sheet && sheet->IsOpaque()) return engine::Box::Around({}, sheet->Size());
  const auto* const board = dynamic_cast<const ui::Pic*>(&node);
  constexpr float kBoard = 70;  // narrower pictures lie beside texts
  if (board && board->Alpha() == 1 && board->Picture() && board->Picture()->Bounds().Size().x > kBoard)
    return board->Picture()->Bounds();
  return std::nullopt;
}

/// Reads from back to front. What stays on the screen during play may lie half below a window, but no window below
/// another one.
class Reader {
 public:
  explicit Reader(const engine::Node& interface) { Read(interface, nullptr); }

  std::vector<Written> Seen;

 private:
  void Read(const engine::Node& node, const ui::View* view) {
    if (!node.Visible() || node.Alpha() <= 0) return;
    if (const auto* const own = dynamic_cast<const ui::View*>(&node)) view = own;
    if (const auto cover = CoverOf(node)) Cover(node.WorldMatrix() * *cover, view);
    const auto* const text = dynamic_cast<const ui::Text*>(&node);
    if (text && text->Width() > 0) {
      const engine::Box place = node.WorldMatrix() * text->Ink();
      const bool isOnSheet = std::ranges::any_of(
          sheets_, [&](const auto& sheet) { return sheet.first == view && Holds(sheet.second, place); });
      Seen.push_back({text->Label::Text(), place, node.Scale().x, isOnSheet ? view : nullptr});
    }
    for (const engine::Node* child = node.First(); child; child = child->Next()) Read(*child, view);
  }

  void Cover(const engine::Box& sheet, const ui::View* view) {
    const bool isNotice = view && view->Design.Name == "MessageBox";  // it soon goes
    for (Written& one : Seen) {
      const bool isOther = one.Window && one.Window != view && !isNotice;
      one.IsHalfCovered |= isOther && sheet.Meets(one.Place) && !Holds(sheet, one.Place);
    }
    std::erase_if(Seen, [&](const Written& one) { return !one.IsHalfCovered && sheet.Meets(one.Place); });
    sheets_.emplace_back(view, sheet);
  }

  static bool Holds(const engine::Box& sheet, const engine::Box& place) {
    return sheet.Holds({place.left, place.bottom}) && sheet.Holds({place.right, place.top});
  }

  std::vector<std::pair<const ui::View*, engine::Box>> sheets_;
};

}  // namespace

std::span<const Scene> Scenes() {
  using enum Stage;
  static const Scene kScenes[] = {
      {"states", {BEACH_05, CASTLE_08}, States},
      {"foes", {CASTLE_06, TOWER_07}, Foes},
      {"keeper",
       {ASH_DRIFT_05, FOREST_13, CASTLE_16, VOID_01, MAGMINE_15, BAMBOO_08, TOWER_17, BOTTOM_02, VOID_02},
       Keeper},
      {"awake", {ASH_DRIFT_05, FOREST_13, CASTLE_16, VOID_01, TOWER_17}, Awake},
      {"gauge", {FOREST_13, VOID_02, FOREST_13}, ArmedKeeper},
      {"land",
       {ASH_DRIFT_01, LOBBY, FOREST_01, CASTLE_01, BEACH_01, MAGMINE_01, BAMBOO_01, TOWER_01, TOWER_09, BOTTOM_01,
        VOID_01, VOID_02},
       Land},
      {"soil", {CASTLE_01}, Soil},
      {"notice", Often(3, FOREST_01), Notice},
      {"bag", Often(3, LOBBY), Bag},
      {"wash", {LOBBY}, Wash},
      {"card", Often(1 + static_cast<int>(player::GiftRows().size() - 1) / kGiftSlots, LOBBY), Card},
      {"board", Often(static_cast<int>(Boards().size()), FOREST_01), Board},
      {"bank", {LOBBY}, Bank},
      {"pan", Often(3, LOBBY), Pan},
      {"take", Often(4, FOREST_01), Take},
      {"ring", {FOREST_01}, Ring},
      {"link", {TOWER_03}, Link},
      {"guitar", Often(3, BEACH_01), Guitar},
      {"roads", {LOBBY}, Roads},
      {"sword", Often(2, BOTTOM_02), LastSword},
      {"key", {INTRODUCTION, BOTTOM_02, VOID_02, VOID_02}, Key},
      {"death", Often(2, FOREST_02), Death},
      {"options", {CASTLE_12}, Options},
      {"language", {LOBBY}, Languages},
      {"erase", {LOBBY}, Erase},
      {"quit", {LOBBY}, Quit},
      {"unsaved", {LOBBY, FOREST_13, LOBBY, FOREST_01}, Unsaved},
      {"collection", Often(3, LOBBY), Collection},
      {"title", Often(2, INTRODUCTION), Title},
      {"ending", Often(6, VOID_01), Ending},
  };
  return kScenes;
}

std::string FlawsOf(engine::Session& session) {
  const std::vector<Written> before = Reader(session.Screen.Interface).Seen;
  session.Steps(1);
  std::vector<Written> seen = Reader(session.Screen.Interface).Seen;
  std::erase_if(seen, [&](const Written& one) { return std::ranges::count(before, one) == 0; });

  constexpr float kMostSqueezed = 0.7f;
  const float width = 2 * session.Screen.Interface.FromScreen(session.Screen.Size()).x;
  const engine::Box screen = engine::Box::Around({}, {width, ui::LayoutHeight()});
  std::string flaws;
  for (auto one = seen.begin(); one != seen.end(); ++one) {
    const engine::Box& place = one->Place;
    if (one->IsHalfCovered) flaws += "half covered: " + one->Text + "\n";
    if (!screen.Holds({place.left, place.bottom}) || !screen.Holds({place.right, place.top}))
      flaws += "cut: " + one->Text + "\n";
    if (one->Squeeze < kMostSqueezed) flaws += "squeezed: " + one->Text + "\n";
    for (auto other = seen.begin(); other != one; ++other) {
      if (place.Meets(other->Place)) flaws += "on each other: " + one->Text + " | " + other->Text + "\n";
    }
  }
  return flaws;
}
