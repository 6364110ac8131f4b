#include "trap.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/costume.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/enemy/enemy_manager.h"
#include "game/names/combat.h"
#include "game/names/costume.h"
#include "game/names/enum_se.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/names/trap.h"
#include "game/phantom_object_root.h"
#include "game/player/enchant/enchant_variant_states.h"
#include "game/player/items/inventory_manager.h"
#include "game/player/model/dodge.h"
#include "game/player/model/grid.h"
#include "game/player/model/hp.h"
#include "game/player/model/player_model.h"
#include "game/player/model/weapon_modes.h"
#include "game/stage/logic/logic_root.h"

namespace game::stage {

static const TrapKind kNone("NONE", nullptr, {});

const TrapKind& TrapKind::Of(Trap trap) {
  const TrapKind* const kind = Find(engine::NameOf(trap));
  if (!kind) engine::LogError("NotFoundTrap = ", trap);
  return kind ? *kind : kNone;
}

TrapElement::TrapElement(Traps& list, int index) : List(list), index_(index) {}

void TrapElement::Create(Trap trapName, int x, int y, float timeLength) {
  TrapName = trapName;
  X = x;
  Y = y;
  kind_ = &TrapKind::Of(trapName);
  Bullet = kind_->How.Shot;
  Bullet.Owner.TrapIndex = index_;
  Bullet.Owner.Trap = trapName;
  Bullet.Target.TriggerX = Bullet.Target.LandingX = x;
  Bullet.Target.TriggerY = Bullet.Target.LandingY = y;
  Bullet.Damage.IgnoreParry = true;
  Bullet.Damage.IgnoreGuard = true;
  if (kind_->Make) kind_->Make(mechanism_, *this, timeLength);
  List.OnTrapChange(*this);
}

void TrapElement::Remove() {
  if (!Exist()) return;
  if (mechanism_) mechanism_->Remove();
  mechanism_.Remove();
  TrapName = {};
  X = Y = -1;
  List.OnTrapChange(*this);
}

void TrapElement::Trigger(bool hasShadowWalk) {
  if (mechanism_ && !(hasShadowWalk && How().IsSpring)) mechanism_->Trigger();
}

ItemName TrapElement::Item() const {
  const auto& items = List.Logic.Data.Player;
  const auto found = std::ranges::find(items, TrapName, &DataAsset_Player::SETS);
  return Exist() && found != items.end() ? found->ITEM_ID : ItemName::NONE;
}

bool TrapElement::Shoot(int x, int y) {
  auto& player = List.Logic.Phantom.Player;
  auto& enemy = List.Logic.Phantom.Enemy;
  const bool untouchable = player.Dodge.IsDodge() && player.BladeWalk.IsActive() && player.HP.IsInvincible();
  if (player.Grid.OnHit(x, y) && !untouchable) {
    if (How().IsHot && IsFireproof()) return false;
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
  const std::string_view family = TrapKind::Of(trapName).Family();
  const bool taken = std::ranges::any_of(TrapElements, [&](const TrapElement& trap) {
    return trap.Exist() && trap.X == x && trap.Y == y && TrapKind::Of(trap.TrapName).Family() == family;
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

bool Traps::Has(int x, int y, bool TrapKind::Manner::* manner) const {
  const int index = FindIndex(x, y);
  return index >= 0 && TrapElements[index].How().*manner;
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
