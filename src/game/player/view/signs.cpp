#include "signs.h"

#include "game/core/measures.h"
#include "game/paper/effect_plan.h"

namespace game::player::view {

PowerUpArrow::PowerUpArrow(engine::Node& player) : arrows_(player, "PowerUpArrow", {}, kEffectDepth) {}

void PowerUpArrow::Play(std::string_view colour) {
  arrows_.Colour(arrows_.Plan().Colour(colour));
  arrows_.Play("MOTION");
}

SootPopUp::SootPopUp(engine::Node& player) {
  constexpr int kPopUps = 4;
  for (int i = 0; i < kPopUps; ++i) popUps_.emplace_back(player, "CountSootPopUp", engine::Point{}, kEffectDepth);
}

void SootPopUp::Play(int count) {
  if (count <= 0) return;
  paper::Effect& popUp = popUps_[next_];
  next_ = (next_ + 1) % popUps_.size();
  popUp.Text("+" + std::to_string(count));
  popUp.Play("MOTION");
}

MusicSymbol::MusicSymbol(engine::Node& player) : notes_(player, "MusicSymbol", {}, kEffectDepth) {}

void MusicSymbol::Play(float loopTime, engine::Colour colour, float volume) {
  if (volume <= 0) return notes_.Play("QUESTION");
  notes_.Colour(colour);
  notes_.PlayOver("MOTION", loopTime);
}

BatBackLight::BatBackLight(engine::Node& player) : light_(player, "BlueLight", {16, 7}, kEffectDepth) {}

void BatBackLight::Play(float seconds) { light_.PlayOver("MOTION", seconds); }

InventoryBag::InventoryBag(engine::Node& player) : bag_(player, "InventoryBag", {}, kEffectDepth) {
  timer_.OnEnd.To<&InventoryBag::OnEnd>(*this);
}

void InventoryBag::Show(float seconds) {
  bag_.Play("SHOW");
  timer_.Start(seconds);
}

void InventoryBag::Hide() {
  timer_.Stop();
  bag_.Stop();
}

AutoTapArrow::AutoTapArrow(engine::Node& player) : arrow_(player, "AutoTapAnimation", {}, kEffectDepth) {}

void AutoTapArrow::Show(bool isShown) {
  if (isShown) {
    arrow_.Play("VISUALIZE");
  } else {
    arrow_.Stop();
  }
}

ChargeBall::ChargeBall(engine::Node& player) : balls_(player, "ChargeBall", {}, kEffectDepth) {}

}  // namespace game::player::view
