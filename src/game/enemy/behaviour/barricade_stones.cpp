#include "barricade.h"
#include "behaviour_kind.h"
#include "engine/log.h"
#include "game/enemy/logic/hit.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/paper/kit.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/view/view_root.h"
#include "game/world/camera_work.h"

namespace game::enemy {

using sound::SE;

namespace {

/// A stone wall that can be carried away.
class BarricadeStoneWall : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDead() override {
    constexpr Gift kGuard = Gift::GUARD_S1;
    SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
    Leave({.ItemName = ItemName::STONE_WALL,
           .StartShiftViewX = -21,
           .FlyTime = 0.52f,
           .Soot = 1,
           .RespawnID = Logic().Parameter.RESPAWN_ID,
           .Gifts = {kGuard, kGuard, kGuard, kGuard, kGuard, kGuard, kGuard}});
  }
};

/// A wall with a lance in it, for whoever breaks it himself.
class BarricadeShellWall : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnLoad() override { Logic().HP.StopAt(1); }

  void OnDamage() override {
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
                           .PlacedTimeShare = 2,
                           .ItemData = Stage().NewItem(ItemName::SHELL_LANCE, 100)},
                          grid.FieldIndex());
    SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
  }
};

/// A rock. On magma it is a hot one.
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
    flying.Fly(0.62f, x, x - 16, y, y - 24, piece, false, 1);
    flying.Fly(0.52f, x, x + 18, y, y - 32, piece, true, 1);
  }
};

/// Gives salt with each blow but the last.
class BarricadeRockSalt : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDamage() override {
    if (!IsAlive()) return;
    Leave({.ItemName = ItemName::SALT, .FlyTime = 0.59f, .Gifts = {Gift::CROPS_TASTE_SIO}});
  }
};

/// Magma breaks out where it stood.
class BarricadeMagmaRock : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDead() override {
    Stage().Things.Trap.Create(Trap::MAGMA_INFINITE, Logic().Grid.X(), Logic().Grid.Y());
    world::CameraWork::Get().ShakeY(-2, 0.064f, 4);
  }
};

/// Once loose, it rolls down the next hole.
class BarricadeRockTrap : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  /// Between two holes it takes the left one: only one rock can lie on a cell.
  void OnDead() override {
    const int x = Logic().Grid.X();
    const int y = Logic().Grid.Y();
    auto& traps = Stage().Things.Trap;
    const Trap rock = IsHole(x - 1) ? Trap::ROLLING_ROCK_LEFT : IsHole(x + 1) ? Trap::ROLLING_ROCK_RIGHT : Trap::NONE;
    if (rock != Trap::NONE && traps.Create(rock, x, y)) traps.Trigger(x, y, false);
  }

  bool IsHole(int x) const {
    const auto& field = Stage().Field;
    const int y = Logic().Grid.Y();
    if (field.Exists(x, y)) return false;
    for (int depth = 1; depth <= 7; ++depth) {
      if (field.Exists(x, y + depth)) return true;
    }
    return false;
  }
};

const BehaviourKind kMinds[] = {
    {"AI_Barricade_StoneWall", Make<BarricadeStoneWall>}, {"AI_Barricade_ShellWall", Make<BarricadeShellWall>},
    {"AI_Barricade_Rock", Make<BarricadeRock>},           {"AI_Barricade_RockSalt", Make<BarricadeRockSalt>},
    {"AI_Barricade_MagmaRock", Make<BarricadeMagmaRock>}, {"AI_Barricade_RockTrap", Make<BarricadeRockTrap>},
};

}  // namespace

}  // namespace game::enemy
