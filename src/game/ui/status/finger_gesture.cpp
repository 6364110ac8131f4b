#include "finger_gesture.h"

#include <algorithm>
#include <cmath>

#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/names/players_ability.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/action.h"
#include "game/player/logic/dodge.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/weapon_modes.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/skillet.h"

namespace game::ui {

/// The finger flicks, rests, comes back.
constexpr float kFlick = 0.25f, kRest = 0.5f, kFar = 6;

/// Nobody needs room for what he has just thrown out.
std::string_view FingerGesture::Beside(bool hasRoom) const {
  const auto& grid = Player().Grid;
  const int item = Stage().FindDropItem(grid.X(), grid.Y(), 1, 1, 16, 16);
  if (item != -1 && (hasRoom || !Stage().DropItemAt(item).IsThrownOut)) {
    engine::LogInformation("Gesture:Item");
    return Stage().DropItemAt(item).ItemData.Text();
  }
  const auto& skillet = Stage().Things.Skillet;
  if (!skillet.Location.Exists() || std::abs(skillet.Location.X - grid.X()) > 1) return {};
  engine::LogInformation("Gesture:Skillet");
  return skillet.SkilletData.Text();
}

void FingerGesture::Follow() {
  if (counters_) return;
  engine::LogInformation("SyncViewFingerGesture");
  const bool hasRoom = Player().Inventory.HasRoom();
  const std::string_view thing = Beside(hasRoom);
  if (Player().HP.Current() <= 0 || thing.empty()) return Hide();
  view_.Get<Text>("Thing").Write(thing);
  if (hasRoom) return Show("FLICK_UP", Data().TextOf(TextID::BUTTON_TITLE_TAKE_SKILLET), {0, kFar});
  Show("FULL", {}, {});
}

void FingerGesture::ShowDodgeCounter() {
  Show("FLICK_RIGHT", Data().TextOf(TextID::BUTTON_TITLE_COUNTER), {kFar, 0});
  counters_ = true;
  Cancel<&FingerGesture::HideDodgeCounter>();
  After<&FingerGesture::HideDodgeCounter>(1);
}

/// Who stands on a blade can strike for as long as he stands there.
void FingerGesture::HideDodgeCounter() {
  if (!counters_ || Player().BladeWalk.IsActive()) return;
  Hide();
  Follow();
}

void FingerGesture::Hide() {
  CancelAll();
  counters_ = false;
  view_.Visible(false);
}

void FingerGesture::Show(std::string_view state, std::string_view text, engine::Point way) {
  for (const std::string_view each : {"FULL", "FLICK_UP", "FLICK_RIGHT"}) view_.State(each, each == state);
  view_.Get<Text>("UI_GlyphText").Write(text);
  if (view_.Visible() && way == way_) return;
  view_.Visible(true);
  way_ = way;
  time_ = 0;
  Enable();
}

void FingerGesture::OnFrame(float seconds) {
  if (!view_.Visible()) return Disable();
  if (counters_ && Player().Dodge.CounterAbility() != PlayersAbility::NONE) {  // his flick is taken
    Hide();
    return Follow();
  }
  const bool isHint = way_ != engine::Point{};  // a full bag can wait until the blow has fallen
  const auto& action = Player().Action;
  const bool strikesBack =
      counters_ && (action.IsCharging() || action.IsAttacking() || Player().BladeWalk.WillStrike());
  view_.Alpha(strikesBack ? 0 : isHint ? 1 : givesWay_.Seen(seconds, Player().Enemies));
  time_ = std::fmod(time_ + seconds, kFlick + kRest);
  const float flick = std::min(time_ / kFlick, 1.f);
  finger_.Place(rest_ + way_ * flick);
  const float rested = std::max(0.f, time_ - kFlick) / kRest;
  finger_.Alpha(rested < 0.8f ? 1 : 5 * (1 - rested));
}

}  // namespace game::ui
