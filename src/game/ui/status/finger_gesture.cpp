#include "finger_gesture.h"

#include <algorithm>
#include <cmath>

#include "engine/log.h"
#include "game/player/model/player_model.h"
#include "game/stage/logic/logic_root.h"

namespace GameSystem::UI {

/// The finger flicks, rests, comes back.
constexpr float kFlick = 0.25f, kRest = 0.5f, kFar = 6;

bool FingerGesture::CanTake() const {
  const auto& grid = Player().Grid;
  if (Stage().FindDropItemIndex_WidthinRange(grid.X(), grid.Y(), 1, 1, 16, 16) != -1) {
    engine::LogInformation("Gesture:Item");
    return true;
  }
  const auto& skillet = Stage().StageObject.Skillet.Location;
  if (!skillet.Exist() || std::abs(skillet.X - grid.X()) > 1) return false;
  engine::LogInformation("Gesture:Skillet");
  return true;
}

void FingerGesture::Sync() {
  engine::LogInformation("SyncViewFingerGesture");
  if (Player().HP.HP_Current() <= 0 || !CanTake()) return SetUnvisible();
  Show(ENUM::TextID::BUTTON_TITLE_TAKE_SKILLET, {0, kFar});
  view_.State("FLICK_RIGHT", false);
  view_.State("FLICK_UP", true);
}

void FingerGesture::SetSync_DodgeCounter() {
  Show(ENUM::TextID::BUTTON_TITLE_COUNTER, {kFar, 0});
  view_.State("FLICK_UP", false);
  view_.State("FLICK_RIGHT", true);
  After<&FingerGesture::Hide>(1);
}

void FingerGesture::SetUnvisible(float invokeTime) {
  CancelAll();
  if (invokeTime > 0) return After<&FingerGesture::Hide>(invokeTime);
  Hide();
}

void FingerGesture::Show(ENUM::TextID text, engine::Point way) {
  CancelAll();
  view_.Get<Text>("UI_GlyphText").Write(text);
  view_.Visible(true);
  way_ = way;
  time_ = 0;
  Enable();
}

void FingerGesture::OnFrame(float seconds) {
  if (!view_.Visible()) return Disable();
  time_ = std::fmod(time_ + seconds, kFlick + kRest);
  const float flick = std::min(time_ / kFlick, 1.f);
  finger_.Place(rest_ + way_ * flick);
  const float rested = std::max(0.f, time_ - kFlick) / kRest;
  finger_.Alpha(rested < 0.8f ? 1 : 5 * (1 - rested));
}

}  // namespace GameSystem::UI
