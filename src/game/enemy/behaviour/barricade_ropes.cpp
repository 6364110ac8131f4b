#include <string_view>

#include <algorithm>
#include <iterator>

#include "barricade.h"
#include "behaviour_kind.h"
#include "game/core/data_asset_item.h"
#include "game/paper/kit.h"
#include "game/stage/logic/field.h"
#include "game/stage/view/view_root.h"

namespace game::enemy {

using effect::RopeKind;
using sound::SE;

namespace {

constexpr float kFront = kFrontObjectDepth;
constexpr float kBack = kBackObjectDepth;

// What bars the way hangs from somewhere above the picture, and stays there when it is cut.
constexpr float kAboveLength = 150, kLink = 7.5f;
constexpr float kBehindGround = kGroundDepth;

/// Or from the floor above, if there is one.
float LengthAbove(const stage::Field& field, const Grid& grid, float from) {
  constexpr float kInside = 10;  // the floor, which hides its end
  for (int row = 1; static_cast<float>(row) * kRowHeight < from + kAboveLength; ++row) {
    if (!field.Exists(grid.X(), grid.Y() - row)) continue;
    return std::max(0.f, static_cast<float>(row) * kRowHeight - kInside - from);
  }
  return kAboveLength;
}

/// What an area's monument holds.
struct Monument {
  Enemy Name;
  ItemName Weapon;
  std::string_view State;
};

/// Two hold it down to the ground and two go round it, in the order in which they break. Shorter ones would bunch up.
constexpr struct {
  engine::Point Start, End;
} kChains[] = {{{-20, 2}, {-1, 25}}, {{20, 2}, {1, 25}}, {{-14, 20}, {14, 18}}, {{13, 12}, {-13, 11}}};

constexpr Monument kMonuments[] = {
    {Enemy::BARRICADE_MONUMENT_ASHDRIFT, ItemName::SHELL_SWORD, "ASH_DRIFT"},
    {Enemy::BARRICADE_MONUMENT_FOREST, ItemName::SHELL_BLADE, "BLADE_BOW"},
    {Enemy::BARRICADE_MONUMENT_CASTLE, ItemName::STONE_WALL, "WALL"},
    {Enemy::BARRICADE_MONUMENT_BEACH, ItemName::JAVELIN, "JABELIN"},
    {Enemy::BARRICADE_MONUMENT_MAGMINE, ItemName::IRON_HAMMER, "HAMMER"},
    {Enemy::BARRICADE_MONUMENT_BAMBOO, ItemName::CATANA, "CATANA"},
    {Enemy::BARRICADE_MONUMENT_TOWER, ItemName::SKILLET, "SKILLET"},
    {Enemy::BARRICADE_MONUMENT_USAGI, ItemName::NONE, "USAGI_BALL"},
};

const Monument* MonumentOf(Enemy name) {
  const auto* found = std::ranges::find(kMonuments, name, &Monument::Name);
  return found == std::end(kMonuments) ? nullptr : found;
}

/// How a rope bars the way.
struct Hanging {
  effect::RopeKind Category;
  int Joints;
  engine::Point Start;  ///< from the enemy's cell
  engine::Point End;
  float LayerZ;
  std::string_view HeldBy = {};  ///< where it starts; ivy just hangs there
  bool HasPost = false;          ///< there is nothing above from which it could hang
};

const Hanging kChainTypeA{RopeKind::CHAIN, 12, {-20, -12}, {16, 27}, kFront, "PEG", true};
const Hanging kChainTypeB{RopeKind::CHAIN, 12, {-8, -5}, {10, 50}, kFront, "RING"};
const Hanging kChainTypeC{RopeKind::CHAIN, 9, {6, 7}, {-11, 49}, kBack, "PEG"};
const Hanging kChainTypeLink{RopeKind::CHAIN_LINK, 12, {-8, -5}, {10, 50}, kFront, "RING"};
const Hanging kIvyA{RopeKind::LVY, 12, {-20, -12}, {16, 27}, kFront};
const Hanging kIvyB{RopeKind::LVY, 12, {-8, -5}, {10, 50}, kFront};
const Hanging kIvyC{RopeKind::LVY, 9, {6, 7}, {-11, 49}, kBack};

/// A chain or ivy across the way. It is cut in the middle.
class BarricadeHanging : public Barricade {
 public:
  BarricadeHanging(EnemyLogic& logic, int awakeWaitFrames, const Hanging* hanging)
      : Barricade(logic, awakeWaitFrames), hanging_(*hanging) {}

 private:
  void OnLoad() override {
    const engine::Point place{Logic().Grid.ViewX(), Logic().Grid.ViewY()};
    const engine::Point start = place + hanging_.Start, end = place + hanging_.End;
    const bool isHeld = !hanging_.HeldBy.empty();
    if (isHeld) hold_.Next(start.x, start.y).Play(hanging_.HeldBy);
    rope_ = View().Rope.Create(hanging_.Category, hanging_.Joints, false, {start}, {end}, hanging_.LayerZ);
    if (hanging_.HasPost) {
      post_.Next(end.x, place.y).Play("TALL");
    } else if (const float above = LengthAbove(Stage().Field, Logic().Grid, hanging_.End.y); above > kLink) {
      View().Rope.Create(hanging_.Category, static_cast<int>(above / kLink), false, {end},
                         {end + engine::Point{0, above}}, kBehindGround);
    } else if (isHeld) {
      hold_.Next(end.x, end.y).Play("RING");
    }
    After<&BarricadeHanging::Hide>(0.1f);
  }

  void OnDead() override {
    effect::Rope& ropes = View().Rope;
    ropes.DisconnectAt(rope_, 6);
    ropes.Push(rope_, 5, 1600);
    ropes.Push(rope_, 7, 1600);
  }

  /// From now on the rope is all that is seen.
  void Hide() { View().EnemyAnimation.Hide(); }

  const Hanging& hanging_;
  int rope_ = -1;
  effect::EffectSet post_{"Pile", 1, kBackObjectDepth};
  effect::EffectSet hold_{"Pile", 2, hanging_.LayerZ};
};

/// The post to which the ash drift's keeper is chained.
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

/// A weapon of the area in four chains. Each blow breaks one of them, the fifth the monument.
class BarricadeMonument : public Barricade {
 public:
  /// No blow breaks two chains.
  BarricadeMonument(EnemyLogic& logic, int awakeWaitFrames) : Barricade(logic, awakeWaitFrames) {
    for (const int hp : {4, 3, 2, 1}) logic.HP.StopAt(hp);
  }

 private:
  void OnLoad() override {
    const Monument* monument = MonumentOf(Logic().ID());
    if (!monument) return;
    Play(monument->State);
    const engine::Point place{Logic().Grid.ViewX(), Logic().Grid.ViewY()};
    for (std::size_t i = 0; i < std::size(chains_); ++i) {
      const auto& way = kChains[i];
      chains_[i].Rope = View().Rope.Create(RopeKind::CHAIN, 5, false, {place + way.Start}, {place + way.End}, kFront);
    }
  }

  void OnDamage() override {
    const int hp = Logic().HP.Current();
    if (hp < 1 || hp > 4 || chains_[4 - hp].Broken) return;
    Chain& chain = chains_[4 - hp];
    chain.Broken = true;
    SE::Get().Play(EnumSE::SE053_CHAIN_BREAK_A);
    View().Rope.DisconnectAt(chain.Rope, 4);
    View().Rope.Push(chain.Rope, 3, 3200);
    View().Rope.Push(chain.Rope, 4, 3200);
  }

  void OnDead() override {
    View().EnemyAnimation.Hide();
    View().Rope.Hide();
    SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
    const Monument* monument = MonumentOf(Logic().ID());
    if (!monument) return;
    paper::Kit& kit = paper::Kit::Get();
    const engine::Picture* picture = monument->Weapon == ItemName::NONE
                                         ? kit.Picture("ball-rabbit")
                                         : kit.Icon("item", Logic().Enemies.Data.ItemOf(monument->Weapon).ICON_2D);
    const float x = View().DrawnPlace.ViewX();
    const float y = View().DrawnPlace.ViewY();
    stage::view::ViewRoot::Get().FlyingDropItem.Fly(1, x, x + 32, y, y + 32, picture, true, 1);
  }

  struct Chain {
    int Rope = -1;
    bool Broken = false;
  };
  Chain chains_[4];
};

const BehaviourKind kMinds[] = {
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
