#include <algorithm>
#include <iterator>
#include <string_view>

#include "barricade.h"
#include "behaviour_kind.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/paper/kit.h"
#include "game/sound/se.h"
#include "game/stage/logic/ground.h"
#include "game/stage/view/view_root.h"

namespace game::enemy {

using effect::RopeKind;
using sound::SE;

namespace {

constexpr float kFront = kFrontObjectDepth;
constexpr float kBack = kBackObjectDepth;

/// What bars the way hangs on a rope from above: from the next floor, or else from somewhere out of sight. This is how
/// long that rope is, when it ends `from` above the ground.
float LengthAbove(const stage::Ground& ground, const Grid& grid, float from) {
  constexpr float kAboveLength = 150;  // out of sight
  constexpr float kInside = 10;        // the floor above hides the end of the rope
  for (int row = 1; static_cast<float>(row) * kRowHeight < from + kAboveLength; ++row) {
    if (!ground.Exists(grid.X(), grid.Y() - row)) continue;
    return std::max(0.f, static_cast<float>(row) * kRowHeight - kInside - from);
  }
  return kAboveLength;
}

/// The chains of a monument in the order in which they break: two hold it down to the ground, two go round it.
constexpr struct {
  engine::Point Start, End;
} kChains[] = {{{-20, 2}, {-1, 25}}, {{20, 2}, {1, 25}}, {{-14, 20}, {14, 18}}, {{13, 12}, {-13, 11}}};

/// How a chain or ivy bars the way: it goes from a lower place to a higher one, and from there further up.
struct Hanging {
  effect::RopeKind Kind;
  int Links;
  engine::Point Start, End;  ///< seen from the cell
  float Depth;
  std::string_view HeldBy = {};  ///< what holds a chain at its start
  bool HasPost = false;          ///< it ends at a post, instead of going further up
};

const Hanging kChainTypeA{RopeKind::Chain, 12, {-20, -12}, {16, 27}, kFront, "PEG", true};
const Hanging kChainTypeB{RopeKind::Chain, 12, {-8, -5}, {10, 50}, kFront, "RING"};
const Hanging kChainTypeC{RopeKind::Chain, 9, {6, 7}, {-11, 49}, kBack, "PEG"};
const Hanging kChainTypeLink{RopeKind::BlueChain, 12, {-8, -5}, {10, 50}, kFront, "RING"};
const Hanging kIvyA{RopeKind::Ivy, 12, {-20, -12}, {16, 27}, kFront};
const Hanging kIvyB{RopeKind::Ivy, 12, {-8, -5}, {10, 50}, kFront};
const Hanging kIvyC{RopeKind::Ivy, 9, {6, 7}, {-11, 49}, kBack};

/// A chain or ivy across the way. When it is destroyed, it breaks in the middle.
class BarricadeHanging : public Barricade {
 public:
  BarricadeHanging(EnemyLogic& logic, const Hanging* hanging) : Barricade(logic), hanging_(*hanging) {}

 private:
  void OnLoad() override {
    constexpr float kLink = 7.5f;
    const engine::Point place{Logic().Grid.ViewX(), Logic().Grid.ViewY()};
    const engine::Point start = place + hanging_.Start, end = place + hanging_.End;
    const bool isHeld = !hanging_.HeldBy.empty();
    if (isHeld) hold_.Next(start.x, start.y).Play(hanging_.HeldBy);
    rope_ = View().Rope.Create(hanging_.Kind, hanging_.Links, {start}, {end}, hanging_.Depth);
    if (hanging_.HasPost) {
      post_.Next(end.x, place.y).Play("TALL");
    } else if (const float above = LengthAbove(Stage().Ground, Logic().Grid, hanging_.End.y); above > kLink) {
      View().Rope.Create(hanging_.Kind, static_cast<int>(above / kLink), {end}, {end + engine::Point{0, above}},
                         kGroundDepth);
    } else if (isHeld) {
      hold_.Next(end.x, end.y).Play("RING");
    }
    View().EnemyAnimation.Hide();  // the rope takes the place of its figure
  }

  void OnDead() override {
    effect::Rope& ropes = View().Rope;
    ropes.Cut(rope_, 6);
    ropes.Pull(rope_, 5, 1600);
    ropes.Pull(rope_, 7, 1600);
  }

  const Hanging& hanging_;
  int rope_ = -1;
  effect::EffectSet post_{"Pile", 1, kBackObjectDepth};
  effect::EffectSet hold_{"Pile", 2, hanging_.Depth};
};

/// The post to which the keeper (the boss) of the ash drift is chained. When it breaks, so does that chain.
class BarricadeAshDriftPile : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDead() override {
    for (auto& slot : Logic().Enemies.All) {
      if (slot.Logic.ID() != Enemy::BOSS_ASHDRIFT_CLAYMORE || slot.Logic.HP.Current() <= 0) continue;
      return BreakChain(slot.View);
    }
  }
};

/// A weapon in four chains. One breaks at 4 HP, one at 3 and so on. The second hit of a twin blade can skip a chain,
/// which then hangs until the monument falls.
class BarricadeMonument : public Barricade {
 public:
  /// The HP stops at each number, so that even a strong blow breaks only one chain.
  explicit BarricadeMonument(EnemyLogic& logic) : Barricade(logic) {
    for (const int hp : {4, 3, 2, 1}) logic.HP.StopAt(hp);
  }

 private:
  void OnLoad() override {
    const engine::Point place{Logic().Grid.ViewX(), Logic().Grid.ViewY()};
    for (std::size_t i = 0; i < std::size(kChains); ++i) {
      const auto& way = kChains[i];
      ropes_[i] = View().Rope.Create(RopeKind::Chain, 5, {place + way.Start}, {place + way.End}, kFront);
    }
  }

  void OnDamage() override {
    const int hp = Logic().HP.Current();
    if (hp < 1 || hp > 4 || isBroken_[4 - hp]) return;
    isBroken_[4 - hp] = true;
    const int rope = ropes_[4 - hp];
    SE::Get().Play(EnumSE::SE053_CHAIN_BREAK_A);
    View().Rope.Cut(rope, 4);
    View().Rope.Pull(rope, 3, 3200);
  }

  /// Only a picture flies away: the weapon itself falls as the reward, like that of any foe.
  void OnDead() override {
    View().EnemyAnimation.Hide();
    View().Rope.Hide();
    SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
    const ItemName weapon = Logic().Parameter.DROP_ITEM_ID;
    paper::Kit& kit = paper::Kit::Get();
    const engine::Picture* picture = weapon == ItemName::NONE  // the rabbit's has none
                                         ? kit.Picture("ball-rabbit")
                                         : kit.Icon("item", Logic().Enemies.Data.ItemOf(weapon).ICON_2D);
    const float x = View().DrawnPlace.ViewX();
    const float y = View().DrawnPlace.ViewY();
    stage::view::ViewRoot::Get().FlyingDropItem.Fly(
        picture, {.Seconds = 1, .Start = {x, y}, .End = {x + 32, y + 32}, .Clockwise = true});
  }

  int ropes_[4] = {-1, -1, -1, -1};
  bool isBroken_[4] = {};
};

const BehaviourKind kKinds[] = {
    {"AI_Barricade_ChainTypeA", Make<BarricadeHanging, &kChainTypeA>},
    {"AI_Barricade_ChainTypeB", Make<BarricadeHanging, &kChainTypeB>},
    {"AI_Barricade_ChainTypeC", Make<BarricadeHanging, &kChainTypeC>},
    {"AI_Barricade_ChainTypeLink", Make<BarricadeHanging, &kChainTypeLink>},
    {"AI_Barricade_LvyTypeA", Make<BarricadeHanging, &kIvyA>},
    {"AI_Barricade_LvyTypeB", Make<BarricadeHanging, &kIvyB>},
    {"AI_Barricade_LvyTypeC", Make<BarricadeHanging, &kIvyC>},
    {"AI_Barricade_AshDriftPile", Make<BarricadeAshDriftPile>},
    {"AI_Barricade_MonumentAshDrift", Make<BarricadeMonument>},
    {"AI_Barricade_MonumentUsagiBall", Make<BarricadeMonument>},
};

}  // namespace

}  // namespace game::enemy
