#include "chest.h"

#include "game/actor_root.h"
#include "game/stage/logic/chest.h"

namespace game::stage::view {

constexpr float kBeside = 18;  // the player, whom it would hide

Chest::Chest(engine::Node& world) : coffer_(world, "Coffer", kBackObjectDepth) {}

void Chest::FollowStage(const StageLogic& logic) {
  opened_ = false;
  coffer_.Stand(logic.Things.Chest.Location, "CLOSED");
  coffer_.X(coffer_.X() + kBeside);
}

void Chest::FollowStep(const StageLogic& logic) {
  const ObjectLocation& location = logic.Things.Chest.Location;
  if (location.Exists()) Open(location.IsAt(logic.Actors.Player));
}

void Chest::FollowContent(const StageLogic& logic) { Open(logic.Things.Chest.HasRoom()); }

void Chest::Open(bool open) {
  if (open == opened_) return;
  opened_ = open;
  coffer_.Play(open ? "OPEN_ANIME" : "CLOSE_ANIME");
}

}  // namespace game::stage::view
