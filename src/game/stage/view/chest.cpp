#include "chest.h"

#include "game/actor_root.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/logic/stage_object.h"

namespace game::stage::view {

constexpr float kBeside = 18;  // the player, whom it would hide

Chest::Chest(engine::Node& world) : coffer_(world, "Coffer", kBackObjectDepth) {}

void Chest::FollowStage(const LogicRoot& logic) {
  opened_ = false;
  coffer_.Stand(logic.StageObject.Chest.Location, "CLOSED");
  coffer_.X(coffer_.X() + kBeside);
}

void Chest::FollowStep(const LogicRoot& logic) {
  const ObjectLocation& location = logic.StageObject.Chest.Location;
  if (location.Exists()) Open(location.OnStand(logic.Actors.Player));
}

void Chest::FollowContent(const LogicRoot& logic) { Open(logic.StageObject.Chest.HasRoom()); }

void Chest::Open(bool open) {
  if (open == opened_) return;
  opened_ = open;
  coffer_.Play(open ? "OPEN_ANIME" : "CLOSE_ANIME");
}

}  // namespace game::stage::view
