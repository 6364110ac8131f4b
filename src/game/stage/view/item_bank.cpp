#include "item_bank.h"

#include "game/actor_root.h"
#include "game/stage/logic/item_bank.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/logic/stage_object.h"

namespace game::stage::view {

constexpr float kBeside = 18;  // the player, whom it would hide

ItemBank::ItemBank(engine::Node& world) : coffer_(world, "Coffer", ZLAYER_STAGE_BACK_OBJECT) {}

void ItemBank::FollowStage(const LogicRoot& logic) {
  opened_ = false;
  coffer_.Stand(logic.StageObject.ItemBank.Location, "CLOSED");
  coffer_.X(coffer_.X() + kBeside);
}

void ItemBank::FollowStep(const LogicRoot& logic) {
  const ObjectLocation& location = logic.StageObject.ItemBank.Location;
  if (location.Exists()) Open(location.OnStand(logic.Actors.Player));
}

void ItemBank::FollowContent(const LogicRoot& logic) { Open(logic.StageObject.ItemBank.HasRoom()); }

void ItemBank::Open(bool open) {
  if (open == opened_) return;
  opened_ = open;
  coffer_.Play(open ? "OPEN_ANIME" : "CLOSE_ANIME");
}

}  // namespace game::stage::view
