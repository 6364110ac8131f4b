#include "fish_point.h"

#include "engine/random.h"
#include "game/names/enemy.h"
#include "game/stage/logic/fish_point.h"
#include "game/stage/logic/stage_object.h"

namespace game::stage::view {

namespace {

constexpr float kWeaponSpeed = 0.04f;  // a sunken weapon hardly moves

}  // namespace

ShownFish::ShownFish(engine::Node& world, int)
    : Fish(world, "FishPoint", kBackObjectDepth), Caution(world, "FishCaution", kFrontObjectDepth) {}

void FishPoint::FollowStage(const StageLogic& logic) {
  for (int i = 0; i < shown_.Length; ++i) {
    const auto& fish = logic.Things.FishPoint.FishList[static_cast<std::size_t>(i)];
    const float speed = fish.IsWeapon ? kWeaponSpeed : engine::Random(0.8f, 1.2f);
    shown_[i].Fish.Stand(fish.Location, fish.FishName == Enemy::IMITATION_SHARK ? "SHARK" : "SHADOW", speed);
    shown_[i].Caution.Stop();
  }
}

void FishPoint::Caution(int fishIndex) {
  ShownFish& shown = shown_[fishIndex];
  shown.Caution.Place(shown.Fish.Place());
  shown.Caution.Play("MOTION");
}

void FishPoint::Hide(int fishIndex) {
  shown_[fishIndex].Fish.Stop();
  shown_[fishIndex].Caution.Stop();
}

}  // namespace game::stage::view
