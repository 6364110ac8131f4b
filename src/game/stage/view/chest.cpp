#include "chest.h"

#include "game/actor_root.h"
#include "game/stage/logic/chest.h"

namespace game::stage::view {

Chest::Chest(engine::Node& world) : chest_(world, "Coffer", kBackObjectDepth) {}

void Chest::FollowStage(const StageLogic& logic) {
  constexpr float kBesidePlayer = 18;  // who would hide it
  isOpen_ = false;
  chest_.Stand(logic.Things.Chest.Location, "CLOSED");
  chest_.X(chest_.X() + kBesidePlayer);
}

void Chest::FollowStep(const StageLogic& logic) { Open(logic.Things.Chest.Location.IsAt(logic.Actors.Player)); }

/// For a thing that is thrown in from the next cell, it opens until the player's next step.
void Chest::FollowContent(const StageLogic& logic) { Open(logic.Things.Chest.HasRoom()); }

void Chest::Open(bool isOpen) {
  if (isOpen == isOpen_) return;
  isOpen_ = isOpen;
  chest_.Play(isOpen ? "OPEN_ANIME" : "CLOSE_ANIME");
}

}  // namespace game::stage::view
