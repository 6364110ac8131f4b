#include "trap.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/classify.h"
#include "game/core/costume.h"
#include "game/core/data_asset_stage.h"
#include "game/phantom_object_root.h"
#include "game/player/model/player_model.h"
#include "game/stage/logic/logic_root.h"

namespace game::stage {

namespace {

Bullet BulletOf(Trap trapName) {
  switch (trapName) {
    case Trap::NEEDLE:
      return {.Target = {.TriggerFrame = 24, .LandingFrame = 144},
              .Damage = {.DamageValue = 100, .IgnoreSwingReflection = true},
              .Effect = {.OnDamageEffect = OnDamageEffect::SLASH_06},
              .OnHit = {.AttackElement = AttackElement::THRUST, .ForceFalterFrame = 60}};
    case Trap::BEAR_TRAP:
      return {.Target = {.TriggerFrame = 24, .LandingFrame = 300},
              .Damage = {.DamageValue = 4, .IgnoreSwingReflection = true},
              .Debuff = {.BearTrap = 9999},
              .OnHit = {.AttackElement = AttackElement::THRUST, .ForceFalterFrame = 60}};
    case Trap::MAGMA_FINITE:
    case Trap::MAGMA_INFINITE:
    case Trap::MAGMA_FEVER:
      return {
          .Damage = {.DamageValue = 8, .IgnoreDodge = true, .IgnoreInvincible = true, .IgnoreSwingReflection = true},
          .Effect = {.OnDamageEffect = OnDamageEffect::MAGMA_SMOKE, .OnDamageSound = EnumSE::SE138_MAGMA_TRAP}};
    case Trap::ROLLING_ROCK_LEFT:
    case Trap::ROLLING_ROCK_RIGHT:
      return {.Target = {.TriggerFrame = 56, .LandingFrame = 144},
              .Damage = {.DamageValue = 300, .IgnoreDodge = true},
              .Effect = {.ShootEffect = ShootEffect::ROCK_BALL,
                         .OnDamageEffect = OnDamageEffect::SMASH_SLOW,
                         .OnDamageSound = EnumSE::SE008_ONDAMAGE_HEAVY_BLOW},
              .OnHit = {.AttackElement = AttackElement::BLOW, .ForceFalterFrame = 60}};
    default: return {};
  }
}

bool IsMagma(Trap trapName) { return IsSameKind(trapName, Trap::MAGMA_FINITE); }
bool IsRock(Trap trapName) { return IsSameKind(trapName, Trap::ROLLING_ROCK_LEFT); }

}  // namespace

TrapElement::TrapElement(Traps& list, int index) : List(list), index_(index) {}

void TrapElement::Create(Trap trapName, int x, int y, float timeLength) {
  TrapName = trapName;
  X = x;
  Y = y;
  Bullet = BulletOf(trapName);
  Bullet.Owner.TrapIndex = index_;
  Bullet.Owner.Trap = trapName;
  Bullet.Target.TriggerX = Bullet.Target.LandingX = x;
  Bullet.Target.TriggerY = Bullet.Target.LandingY = y;
  Bullet.Damage.IgnoreParry = true;
  Bullet.Damage.IgnoreGuard = true;
  if (IsMagma(trapName)) magma_.Create(timeLength);
  List.OnTrapChange(*this);
}

void TrapElement::Remove() {
  if (!Exist()) return;
  spring_.Remove();
  magma_.Remove();
  rollRock_.Remove();
  TrapName = {};
  X = Y = -1;
  List.OnTrapChange(*this);
}

void TrapElement::Trigger(bool hasShadowWalk) {
  if (IsMagma(TrapName)) return magma_.Trigger();
  if (IsRock(TrapName)) return rollRock_.Trigger();
  if (!hasShadowWalk) spring_.Trigger();
}

bool TrapElement::Shoot(int x, int y) {
  auto& player = List.Logic.Phantom.Player;
  auto& enemy = List.Logic.Phantom.Enemy;
  const bool untouchable = player.Dodge.IsDodge() && player.BladeWalk.IsActive() && player.HP.IsInvincible();
  if (player.Grid.OnHit(x, y) && !untouchable) {
    if (IsMagma(TrapName) && IsFireproof()) return false;
    player.Whole.TakeHit(Bullet);
    return true;
  }
  const int index = enemy.FindEnemyToIndex(x, y, true);
  if (index < 0 || enemy.EnemyList[index].Logic.HP.IsInvincible()) return false;
  enemy.EnemyList[index].Logic.TakeHit(Bullet);
  return true;
}

bool TrapElement::IsOccupied() const {
  const auto& phantom = List.Logic.Phantom;
  return phantom.Player.Grid.OnHit(X, Y) ? !IsFireproof() : phantom.Enemy.FindEnemyToIndex(X, Y, true) >= 0;
}

bool TrapElement::IsFireproof() const {
  const auto& player = List.Logic.Phantom.Player;
  return CostumeOf(player.Inventory.InHand().ItemData) == Costume::SHARK ||
         player.EnchantVariantStates.MagmaBoots.EnchantedCount() > 0;
}

void Traps::FollowStage(const DataAsset_Field& field) {
  RemoveAll();
  for (const DataAsset_Trap& trap : field.TRAP) {
    if (trap.ID != Trap::NONE) Create(trap.ID, trap.X, trap.Y);
  }
}

bool Traps::Create(Trap trapName, int x, int y, float timeLength) {
  if (trapName == Trap::NONE || x < 0 || y < 0) return true;
  const auto free = std::ranges::find_if(TrapElements, [](const TrapElement& trap) { return !trap.Exist(); });
  if (free == TrapElements.end()) {
    engine::LogInformation("Trap:FullPool");
    return false;
  }
  const bool taken = std::ranges::any_of(TrapElements, [&](const TrapElement& trap) {
    return trap.Exist() && trap.X == x && trap.Y == y && IsSameKind(trap.TrapName, trapName);
  });
  if (taken) {
    engine::LogInformation("Trap:SameTrap");
    return false;
  }
  free->Create(trapName, x, y, timeLength);
  return true;
}

bool Traps::IsAvailableCreate() const { return TrapCount() < TrapElements.Length; }

int Traps::TrapCount() const { return static_cast<int>(std::ranges::count_if(TrapElements, &TrapElement::Exist)); }

int Traps::FindIndex(int x, int y) const {
  const auto found = std::ranges::find_if(
      TrapElements, [&](const TrapElement& trap) { return trap.Exist() && trap.X == x && trap.Y == y; });
  return found == TrapElements.end() ? -1 : found->AllocateIndex();
}

Trap Traps::Find(int x, int y) const {
  const int index = FindIndex(x, y);
  return index < 0 ? Trap::NONE : TrapElements[index].TrapName;
}

bool Traps::Trigger(int x, int y, bool hasShadowWalk) {
  const int index = FindIndex(x, y);
  if (index < 0) return false;
  TrapElements[index].Trigger(hasShadowWalk);
  return true;
}

void Traps::Remove(int trapIndex) {
  if (trapIndex >= 0 && trapIndex < TrapElements.Length) TrapElements[trapIndex].Remove();
}

void Traps::RemoveAll() {
  for (TrapElement& trap : TrapElements) trap.Remove();
}

}  // namespace game::stage
