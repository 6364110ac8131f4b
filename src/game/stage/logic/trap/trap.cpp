#include "trap.h"

#include <algorithm>

#include "engine/log.h"
#include "game/actor_root.h"
#include "game/core/costume.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/hp.h"
#include "game/names/costume.h"
#include "game/names/item_name.h"
#include "game/names/trap.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/dodge.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/weapon_modes.h"

namespace game::stage {

static const TrapKind kNone("NONE", nullptr, {});  // in place of a kind that nobody has written: it does nothing

const TrapKind& TrapKind::Of(Trap trap) {
  const TrapKind* const kind = Find(engine::NameOf(trap));
  if (!kind) engine::LogError("NotFoundTrap = ", trap);
  return kind ? *kind : kNone;
}

TrapSlot::TrapSlot(Traps& list, int index) : List(list), index_(index) {}

void TrapSlot::Create(Trap trapName, int x, int y, float seconds) {
  TrapName = trapName;
  X = x;
  Y = y;
  kind_ = &TrapKind::Of(trapName);
  Bullet = kind_->Traits.Shot;
  Bullet.Owner.TrapIndex = index_;
  Bullet.Owner.Trap = trapName;
  Bullet.Target.TriggerX = x;
  Bullet.Target.TriggerY = y;
  Bullet.Damage.IgnoreParry = true;
  Bullet.Damage.IgnoreGuard = true;
  if (kind_->Make) kind_->Make(mechanism_, *this, seconds);
  List.OnTrapChange(*this);
}

void TrapSlot::Remove() {
  if (!Exists()) return;
  if (mechanism_) mechanism_->Remove();
  mechanism_.Remove();
  TrapName = {};
  X = Y = -1;
  List.OnTrapChange(*this);
}

void TrapSlot::Trigger(bool hasShadowWalk) {
  if (mechanism_ && !(hasShadowWalk && Traits().IsSpring)) mechanism_->Trigger();
}

ItemName TrapSlot::Item() const {
  const auto& items = List.Logic.Data.Player;
  const auto found = std::ranges::find(items, TrapName, &DataAsset_Player::SETS);
  return found == items.end() ? ItemName::NONE : found->ITEM_ID;
}

bool TrapSlot::Shoot(int x, int y) {
  auto& player = List.Logic.Actors.Player;
  auto& enemies = List.Logic.Actors.Enemies;
  // On a blade no trap hurts the player. While he also dodges and is invincible, it hits an enemy on his cell instead.
  const bool letsItPass = player.Dodge.IsDodging() && player.BladeWalk.IsActive() && player.HP.IsInvincible();
  if (player.Grid.IsAt(x, y) && !letsItPass) {
    if (Traits().IsHot && IsFireproof()) return false;
    player.Whole.TakeHit(Bullet);
    return true;
  }
  const int index = enemies.IndexAt(x, y);
  if (index < 0 || enemies.All[index].Logic.HP.IsInvincible()) return false;
  enemies.All[index].Logic.TakeHit(Bullet);
  return true;
}

bool TrapSlot::IsOccupied() const {
  const auto& actors = List.Logic.Actors;
  return actors.Player.Grid.IsAt(X, Y) ? !IsFireproof() : actors.Enemies.IndexAt(X, Y) >= 0;
}

bool TrapSlot::IsFireproof() const {
  const auto& player = List.Logic.Actors.Player;
  return CostumeOf(player.Inventory.InHand().ItemData) == Costume::SHARK || player.Gifts.MagmaBoots.Level() > 0;
}

void Traps::FollowStage(const DataAsset_Field& field) {
  RemoveAll();
  for (const DataAsset_Trap& trap : field.TRAP) {
    if (trap.ID != Trap::NONE) Create(trap.ID, trap.X, trap.Y);
  }
}

bool Traps::Create(Trap trapName, int x, int y, float seconds) {
  if (x < 0 || y < 0) return false;  // a shot has landed beside the stage
  const auto free = std::ranges::find_if(All, [](const TrapSlot& trap) { return !trap.Exists(); });
  if (free == All.end()) {
    engine::LogInformation("Trap:FullPool");
    return false;
  }
  const std::string_view family = TrapKind::Of(trapName).Family();
  const bool taken = std::ranges::any_of(All, [&](const TrapSlot& trap) {
    return trap.Exists() && trap.X == x && trap.Y == y && TrapKind::Of(trap.TrapName).Family() == family;
  });
  if (taken) {
    engine::LogInformation("Trap:SameTrap");
    return false;
  }
  free->Create(trapName, x, y, seconds);
  return true;
}

bool Traps::HasRoom() const { return TrapCount() < All.Length; }

int Traps::TrapCount() const { return static_cast<int>(std::ranges::count_if(All, &TrapSlot::Exists)); }

int Traps::FindIndex(int x, int y) const {
  const auto found =
      std::ranges::find_if(All, [&](const TrapSlot& trap) { return trap.Exists() && trap.X == x && trap.Y == y; });
  return found == All.end() ? -1 : found->Index();
}

Trap Traps::Find(int x, int y) const {
  const int index = FindIndex(x, y);
  return index < 0 ? Trap::NONE : All[index].TrapName;
}

bool Traps::Has(int x, int y, bool TrapTraits::* trait) const {
  const int index = FindIndex(x, y);
  return index >= 0 && All[index].Traits().*trait;
}

void Traps::Trigger(int x, int y, bool hasShadowWalk) {
  if (const int index = FindIndex(x, y); index >= 0) All[index].Trigger(hasShadowWalk);
}

void Traps::RemoveAll() {
  for (TrapSlot& trap : All) trap.Remove();
}

}  // namespace game::stage
