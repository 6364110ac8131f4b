#include "barricade.h"
#include "behaviour_kind.h"
#include "engine/log.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hit.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/paper/kit.h"
#include "game/sound/se.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/view/view_root.h"
#include "game/world/camera_work.h"

namespace game::enemy {

using sound::SE;

namespace {

/// A stone wall that the player can carry away when it has fallen.
class BarricadeStoneWall : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDead() override {
    constexpr Gift kGuard = Gift::GUARD_S1;  // each one raises the level of the gift
    SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
    Leave({.ItemName = ItemName::STONE_WALL,
           .StartShiftViewX = -21,
           .FlyTime = 0.52f,
           .Soot = kTraceOfSoot,
           .RespawnID = Logic().Parameter.RESPAWN_ID,
           .Gifts = {kGuard, kGuard, kGuard, kGuard, kGuard, kGuard, kGuard}});
  }
};

/// A wall with a lance in it, which falls out only when the player himself breaks the wall.
class BarricadeShellWall : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  /// No single blow breaks it: so the strong one of an enemy leaves the last one to the player.
  void OnLoad() override { Logic().HP.StopAt(1); }

  void OnDamage() override {  // only for the log
    const auto& hit = Logic().Hit.LastHit();
    engine::LogInformation("DMG_ P = ", hit.Owner.IsPlayer() ? "True" : "False",
                           " E = ", hit.Owner.IsEnemy() ? "True" : "False", " I = ", hit.OnHit.AttackWeapon);
  }

  void OnDead() override {
    if (!Logic().Hit.LastHit().Owner.IsPlayer()) return;
    const auto& grid = Logic().Grid;
    Stage().LeaveDropItem({.X = grid.X() - 1,
                           .Y = grid.Y(),
                           .StartX = grid.X(),
                           .FlyTime = 0.72f,
                           .PlacedTimeShare = 2,  // it lies there twice as long as other things
                           .ItemData = Stage().NewItem(ItemName::SHELL_LANCE, 100)},  // with 100 soot
                          grid.FieldIndex());
    SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
  }
};

/// A rock that leaves a stone, and on magma a hot one.
class BarricadeRock : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDead() override {
    const bool isHot = IsMagma(Logic(), 0);
    Leave({.ItemName = isHot ? ItemName::MAGMA_STONE : ItemName::STONE,
           .FlyTime = isHot ? 0.88f : 0.59f,
           .Gifts = isHot ? GiftList{Gift::MAGMA_STONE} : GiftList{}});
    const float x = View().DrawnPlace.ViewX();
    const float y = View().DrawnPlace.ViewY();
    const engine::Picture* piece = paper::Kit::Get().Picture("shard");
    auto& flying = stage::view::ViewRoot::Get().FlyingDropItem;
    flying.Fly(piece, {.Seconds = 0.62f, .Start = {x, y}, .End = {x - 16, y - 24}});
    flying.Fly(piece, {.Seconds = 0.52f, .Start = {x, y}, .End = {x + 18, y - 32}, .Clockwise = true});
  }
};

/// Gives salt with each blow. The last one only crumbles it.
class BarricadeRockSalt : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDamage() override {
    if (!IsAlive()) return;
    Leave({.ItemName = ItemName::SALT, .FlyTime = 0.59f, .Gifts = {Gift::CROPS_TASTE_SIO}});
  }
};

/// Magma breaks out where it stood, and burns whoever moves there from now on.
class BarricadeMagmaRock : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDead() override {
    Stage().Things.Trap.Create(Trap::MAGMA_INFINITE, Logic().Grid.X(), Logic().Grid.Y());
    world::CameraWork::Get().ShakeY(-2, 0.064f, 4);
  }
};

/// A loose rock. When it breaks, it rolls into the hole beside it, onto whoever stands below.
class BarricadeRockTrap : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  /// Between two holes it takes the left one.
  void OnDead() override {
    const int x = Logic().Grid.X();
    const int y = Logic().Grid.Y();
    auto& traps = Stage().Things.Trap;
    const Trap rock = IsHole(x - 1) ? Trap::ROLLING_ROCK_LEFT : IsHole(x + 1) ? Trap::ROLLING_ROCK_RIGHT : Trap::NONE;
    if (rock != Trap::NONE && traps.Create(rock, x, y)) traps.Trigger(x, y);
  }

  bool IsHole(int x) const {
    constexpr int kDeepest = 7;  // rows
    const auto& ground = Stage().Ground;
    const int y = Logic().Grid.Y();
    if (ground.Exists(x, y)) return false;
    for (int depth = 1; depth <= kDeepest; ++depth) {
      if (ground.Exists(x, y + depth)) return true;
    }
    return false;
  }
};

const BehaviourKind kKinds[] = {
    {"AI_Barricade_StoneWall", Make<BarricadeStoneWall>}, {"AI_Barricade_ShellWall", Make<BarricadeShellWall>},
    {"AI_Barricade_Rock", Make<BarricadeRock>},           {"AI_Barricade_RockSalt", Make<BarricadeRockSalt>},
    {"AI_Barricade_MagmaRock", Make<BarricadeMagmaRock>}, {"AI_Barricade_RockTrap", Make<BarricadeRockTrap>},
};

}  // namespace

}  // namespace game::enemy
