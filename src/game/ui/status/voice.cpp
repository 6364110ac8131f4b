#include "voice.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "engine/learnt_names.h"
#include "engine/screen.h"
#include "game/actor_root.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/core/kinds.h"
#include "game/core/shared_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/threat.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/text_id.h"
#include "game/paper/effect.h"
#include "game/paper/effect_plan.h"
#include "game/player/items/item_box.h"
#include "game/player/items/item_collection.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/travel.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/msg_board.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/land_title.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/windows/chest_window.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/skillet_window.h"
#include "game/ui/windows/tip_window.h"
#include "game/ui/windows/warp_list.h"
#include "link_place.h"

namespace game::ui {

using engine::Point;

constexpr float kEverywhere = 1000;
constexpr Point kFigureMiddle{0, 16};  // from the feet of a figure
constexpr float kFigure = 36;          // the width and height in which a finger finds a figure
constexpr float kPosts = 50;           // the width of a barred way with the posts beside it
constexpr float kWall = 42;            // from the hero's feet to the middle of the nest's painted wall
constexpr float kHalfWall = 28;        // half the height of that wall

constexpr auto kTapSign = engine::Named<TextID>("MSG_TAP_SIGN");

static TextID TextNamed(std::string_view name) { return engine::MemberOf<TextID>(name).value_or(TextID::NONE); }

/// All effects below a node that can be seen just now: among them doors, plants and other things of a stage.
template <class Visit>
static void EachEffect(const engine::Node& under, const Visit& visit) {
  for (const engine::Node* node = under.First(); node; node = node->Next()) {
    if (!node->Visible() || node->Alpha() <= 0) continue;
    if (const auto* const effect = dynamic_cast<const paper::Effect*>(node); effect && effect->IsPlaying())
      visit(*effect);
    EachEffect(*node, visit);
  }
}

Voice::Voice(engine::Node& layer, engine::Scribe& scribe, UIRoot& ui, std::function<bool()> isPlaying)
    : ui_(ui),
      isPlaying_(std::move(isPlaying)),
      area_(layer, {kEverywhere, kEverywhere}),
      kept_(scribe, "ToldSaveData", {.IsBeginner = true}),
      told_(kept_.CacheData()) {
  kept_.FillIn = [this](Told_BinaryData& record) { record = told_; };
  area_.OnClick.To<&Voice::OnTap>(*this);
  player::Input::Get().OnRefusal.To<&Voice::OnRefusal>(*this);
  Enable();
}

std::string Voice::ToText(TextID text) const { return ui_.Shared.Data.TextOf(text); }

bool Voice::HasRead() const { return IsTold(kTapSign); }

/// Only one of the endings counts completed games. The others need the mask, which the collection of gifts remembers;
/// but the collection outlives a game, and a new game may be another player's.
bool Voice::IsVeteran() const {
  return ui_.Stage.Settings.Loaded.CompletedGameCount > 0 ||
         (!told_.IsBeginner && ui_.Actors.Player.ItemCollection.Has(Gift::VOID_MASK));
}

bool Voice::IsTold(TextID text) const { return std::ranges::find(told_.Texts, text) != told_.Texts.end(); }

void Voice::Learn(TextID text) {
  if (IsTold(text)) return;
  std::shift_left(told_.Texts.begin(), told_.Texts.end(), 1);
  told_.Texts.back() = text;
}

/// A text counts as read, whoever shows it, when it has been seen long enough for all its lines, also in pieces; or
/// when the player asks for the next one.
void Voice::CountReading(float seconds) {
  constexpr float kLine = 1.25f;  // seconds
  const auto isShown = [this](TextID text) { return ui_.MessageBox.Tells(text) || ui_.TipWindow.Tells(text); };
  const auto shown = std::ranges::find_if(Notices(), isShown);
  const TextID text = shown == Notices().end() ? TextID::NONE : *shown;
  const TextID before = std::exchange(reading_, text);
  if (before != text && before != TextID::NONE && ui_.MessageBox.Explains()) Learn(before);
  if (text == TextID::NONE || IsTold(text)) return;
  const std::string words = ToText(text);
  if ((read_[text] += seconds) >= kLine * static_cast<float>(1 + std::ranges::count(words, '\n'))) Learn(text);
}

/// Texts come by themselves only in the first lands of the first journey, while the hero stands still. One that was cut
/// short comes again, but not in the first quarter of an hour: the player would take it for a new one.
void Voice::OnFrame(float seconds) {
  using enum StageCategory;
  constexpr float kQuiet = 10, kLook = 0.5f;  // seconds, after a notice and between two looks for something new
  constexpr float kQuarter = 15 * 60, kGlimpse = 0.5f;
  constexpr std::array kFirst{RABBIT_FOREST, ASH_DRIFT, ASH_NEST, FOREST};
  CountReading(seconds);
  played_ += seconds;
  told_.IsBeginner &= !ui_.Actors.Player.Inventory.InHand().ItemData.Has(Gift::VOID_MASK);
  const auto& now = ui_.Stage.Settings.Loaded;
  if (!isPlaying_() || IsVeteran() || std::ranges::count(kFirst, now.NowCategory) == 0) return;
  NameRing();
  rest_ = ui_.MessageBox.IsShown() ? kQuiet : rest_ - seconds;
  if (rest_ > 0) return;
  rest_ = kLook;
  const int column = ui_.Actors.Player.Grid.X();
  if (std::exchange(column_, column) != column || !IsInPeace()) return;
  const auto isNew = [this](TextID text) {
    return !IsTold(text) && (read_[text] < kGlimpse || played_ > kQuarter) && IsHere(text);
  };
  const auto text = std::ranges::find_if(Notices(), isNew);
  if (text != Notices().end()) ui_.MessageBox.Explain(*text);
}

/// No foe is near, and no window lies where notices are shown.
bool Voice::IsInPeace() const {
  constexpr int kNear = 5;  // columns
  const auto& hero = ui_.Actors.Player;
  return player::CanTravel(hero) && !ui_.LandTitle.IsShown() && !ui_.EnemyHP.IsShown() && !ui_.TipWindow.IsOpen() &&
         !ui_.ChestWindow.IsShown() && !ui_.SkilletWindow.IsShown() && !ui_.WarpList.IsOpen() &&
         !ui_.Stage.Things.Fountain.Location.IsAt(hero) && !enemy::IsFoeWithin(hero.Enemies, kNear);
}

/// Whether the hero carries something that this text explains, or sees it near him.
bool Voice::IsHere(TextID text) const {
  constexpr float kBehind = 1.2f * kColumnWidth, kAhead = 2.2f * kColumnWidth, kHigh = 40;  // as all screens show it
  const auto& hero = ui_.Actors.Player;
  const DataRoot& data = ui_.Shared.Data;
  const Point here{hero.Grid.ViewX(), hero.Grid.ViewY()};
  const auto isNear = [&](Point place) {
    const Point way = place - here;
    return way.x >= -kBehind && way.x <= kAhead && std::abs(way.y) <= kHigh;
  };
  for (const auto& box : hero.Inventory.ItemBox) {
    if (!box.ItemData.Exists()) continue;
    const bool hasGem =  // a gift that passes to the weapon of a hero who eats this; ash passes none
        box.ItemData.IsFood() && box.ItemData.Cost() > 0 && !box.ItemData.Has(Gift::ASH);
    if (data.ItemOf(box.ItemData.ItemName()).TELLS == text) return true;
    if (hasGem && Layout::Get()["ItemDetailWindow"].Tells("EnchantContent") == text) return true;
  }
  for (const auto& slot : hero.Enemies.All) {
    const Foe& foe = slot.Logic;
    const bool isOnRow = foe.Grid.Y() == hero.Grid.Y();  // on another one it may be hidden
    if (foe.HP.Current() > 0 && foe.Parameter.TELLS == text && isOnRow && isNear({foe.Grid.ViewX(), here.y}))
      return true;
  }
  bool isSeen = false;
  EachEffect(engine::Screen::Get().World, [&](const paper::Effect& thing) {
    isSeen |= TextNamed(thing.Plan().Setting("tells")) == text && isNear(thing.WorldPlace());
  });
  return isSeen;
}

/// A ring closes over a foe who is about to strike; its colour says how to answer. The first time for each colour, that
/// is also written on the pads, until a ring of the other colour comes.
void Voice::NameRing() {
  constexpr std::array kRings{engine::Named<TextID>("MSG_RING_YELLOW"), engine::Named<TextID>("MSG_RING_BLUE")};
  constexpr float kRead = 1.8f;  // seconds
  const bool isNew = !std::ranges::all_of(kRings, [this](TextID text) { return IsTold(text); });
  if (!isNew || !enemy::FindThreat(ui_.Actors.Player.Enemies)) return;
  TextID asked = TextID::NONE;
  EachEffect(engine::Screen::Get().World, [&](const paper::Effect& ring) {
    const TextID text = TextNamed(ring.Plan().Setting("Asks_" + std::string(ring.Playing())));
    if (asked == TextID::NONE) asked = text;
  });
  if (asked == TextID::NONE || (ringHint_ && asked == hinted_)) return;
  ringHint_.Remove();
  Cancel<&Voice::EndRingHint>();
  if (IsTold(asked)) return;
  hinted_ = asked;
  ringHint_.Make(area_, "RingHint").Get<Text>("Words").Write(asked);
  ringHint_->Play("SHOW", kRead);
  After<&Voice::EndRingHint>(kRead);
}

void Voice::EndRingHint() {
  ringHint_.Remove();
  Learn(hinted_);
}

void Voice::OnRefusal(Refusal refusal) {
  const auto show = [this](TextID text) { ui_.MessageBox.Show(text); };
  switch (refusal) {
    case Refusal::SECOND_WEAPON: return show(engine::Named<TextID>("MSG_ONE_WEAPON"));
    case Refusal::THROW_FROM_HAND: return show(engine::Named<TextID>("MSG_IN_HAND"));
    case Refusal::EAT_AS_SLIME: return show(TextID::MSG_CANT_EAT_SLIME);
    case Refusal::GO_HOME: return show(engine::Named<TextID>("MSG_NO_WAY_HOME"));
    case Refusal::GO_HOME_BOUND: return show(engine::Named<TextID>("MSG_PASSES_TOLD"));
    case Refusal::ROOM: return show(engine::Named<TextID>("MSG_BAG_FULL"));
  }
}

void Voice::OnTap(const engine::Touch& finger) {
  std::string meaning = ui_.MeaningAt(ToLayout(finger.Pressed));
  if (meaning.empty()) meaning = MeaningInWorld(engine::Screen::Get().World.FromScreen(finger.Pressed));
  if (meaning.empty()) return;
  Learn(kTapSign);
  ui_.MessageBox.Explain(meaning);
}

/// The name of a foe, or of what a plant bears, and the text that explains it.
std::string Voice::MeaningOf(const Foe& foe) const {
  std::string name(foe.Parameter.ENEMY_TEXT);
  if (name.empty() && foe.Parameter.DROP_ITEM_ID != ItemName::NONE)
    name = ToText(ui_.Shared.Data.ItemOf(foe.Parameter.DROP_ITEM_ID).ITEM_NAME_TEXT_ID);
  const std::string use = ToText(foe.Parameter.TELLS);
  return name.empty() || use.empty() ? name + use : name + '\n' + use;
}

/// Explains the thing that lies closest to the finger; of a door, whose arrow may hover beside it, also where it leads.
std::string Voice::MeaningOfThing(Point place) const {
  constexpr Point kRoom{24, 32}, kMiddle{0, 12};  // of a thing, from its foot, unless its settings tell another middle
  const paper::Effect* touched = nullptr;
  float closest = kRoom.y;
  EachEffect(engine::Screen::Get().World, [&](const paper::Effect& thing) {
    const paper::EffectPlan& recipe = thing.Plan();
    if (recipe.Setting("tells").empty()) return;
    const auto middle = paper::Word(recipe.Setting("touch")).Numbers(',');
    Point away = place - thing.WorldPlace() - (middle.size() < 2 ? kMiddle : Point{middle[0], middle[1]});
    if (recipe.Name == "WayDown") {  // it is as long as its way
      const float end = thing.Time() * (thing.Playing() == "UP" ? kRowHeight : -kRowHeight);
      away.y -= std::clamp(away.y, std::min(end, 0.f), std::max(end, 0.f));
    }
    if (!engine::Box::Around({}, kRoom).Holds(away) || engine::Length(away) >= closest) return;
    closest = engine::Length(away);
    touched = &thing;
  });
  if (!touched) return {};
  const std::string meaning = ToText(TextNamed(touched->Plan().Setting("tells")));
  const auto& settings = ui_.Stage.Settings;
  for (const auto* const door : {&settings.EndPointA, &settings.EndPointB}) {
    const bool isThis = touched->Plan().Name == "EndPoint" && door->Location.Exists() &&
                        std::abs(door->Location.ViewX() - touched->X()) <= kColumnWidth &&
                        door->Location.ViewY() == touched->Y();
    if (isThis) return meaning + '\n' + settings.Loaded.ToText(door->NextStage);
  }
  return meaning;
}

/// The grave in the ash drift says where the rabbit's sword is, if the hero has lost it.
std::string Voice::MeaningOfGrave(Point place) const {
  constexpr Point kMiddle{19, 14}, kRoom{74, 40};  // of grave and monument together, from the monument's foot
  const auto& stage = ui_.Stage;
  const auto link = ui_.Actors.Player.RabbitLinkTrack.Find();
  const auto& monument = stage.Things.Monument.Location;
  const bool isLost = !link.FindInInventory && !link.RemovedThisWorld;
  if (!isLost || stage.Settings.Loaded.Now != Stage::ASH_DRIFT_02 ||
      !engine::Box::Around(Point{monument.ViewX(), monument.ViewY()} + kMiddle, kRoom).Holds(place))
    return {};
  return ToText(engine::Named<TextID>("MSG_LINK_TOLD")) + '\n' + WhereIsTheLink(ui_);
}

/// A board is explained by its own window. The posts of a barred way count only where nothing else stands.
std::string Voice::MeaningInWorld(Point place) const {
  const auto stands = [&](const auto& grid, Point middle = kFigureMiddle, float width = kFigure) {
    return engine::Box::Around(Point{grid.ViewX(), grid.ViewY()} + middle, {width, kFigure}).Holds(place);
  };
  std::string atPosts;
  for (const auto& slot : ui_.Actors.Enemies.All) {
    const Foe& foe = slot.Logic;
    if (foe.ID() == Enemy::NONE || foe.HP.Current() <= 0) continue;
    if (stands(foe.Grid)) return MeaningOf(foe);
    if (foe.IsThing() && stands(foe.Grid, kFigureMiddle, kPosts)) atPosts = MeaningOf(foe);
  }
  const auto& boards = ui_.Stage.Things.MsgBoard;
  for (const auto* const board : {&boards.A, &boards.B}) {
    constexpr Point kBoard{10, 12};  // from the middle of its cell
    constexpr float kWidth = 24;
    if (!board->Location.Exists() || !stands(board->Location, kBoard, kWidth)) continue;
    ui_.TipWindow.Ask(board->Name, board->Location.X, board->Location.Y);
    return {};
  }
  if (std::string grave = MeaningOfGrave(place); !grave.empty()) return grave;
  if (std::string thing = MeaningOfThing(place); !thing.empty()) return thing;
  constexpr Point kBelow{0, -13};
  for (const stage::Cell& cell : ui_.Stage.Ground) {
    const TextID told = std::ranges::find(Grounds(), cell.Kind, &GroundKind::Name)->Tells;
    if (told != TextID::NONE && stands(cell, kBelow)) return ToText(told);
  }
  const auto& hero = ui_.Actors.Player;
  const bool isOnWay = hero.Grid.Freeze.IsFrozen() || player::IsTravelling(hero);
  if (hero.HP.Current() <= 0 || isOnWay) return atPosts;  // he is not seen on his cell
  if (stands(hero.Grid)) return ToText(engine::Named<TextID>("MSG_HERO_TOLD"));
  const bool isWall = ui_.Stage.Settings.Loaded.Now == Stage::LOBBY && atPosts.empty() &&
                      std::abs(place.y - hero.Grid.ViewY() - kWall) < kHalfWall;
  return isWall ? ToText(engine::Named<TextID>("MSG_NEST_TOLD")) : atPosts;
}

}  // namespace game::ui
