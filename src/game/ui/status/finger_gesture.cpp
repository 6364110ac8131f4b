#include "finger_gesture.h"

#include <algorithm>
#include <cmath>

#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/names/players_ability.h"
#include "game/names/text_id.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/dodge.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/travel.h"
#include "game/player/logic/weapon_modes.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/skillet.h"

namespace game::ui {

constexpr float kFlick = 0.25f, kRest = 0.5f;  // seconds that the finger moves, and rests before it comes back
constexpr float kFar = 6;                      // how far it moves

int FingerGesture::ItemInReach() const {
  constexpr int kColumns = 1, kRows = 16;  // on each side of the hero: a flick reaches far up and down
  const auto& grid = Player().Grid;
  return Stage().FindDropItem(grid.X(), grid.Y(), kColumns, kRows);
}

/// The pan may lie in any row, as a flick reaches that far.
std::string_view FingerGesture::ThingInReach() const {
  if (const int item = ItemInReach(); item != -1) {
    engine::LogInformation("Gesture:Item");
    return Stage().DropItems[item].ItemData.Text();
  }
  const auto& skillet = Stage().Things.Skillet;
  if (!skillet.Location.Exists() || std::abs(skillet.Location.X - Player().Grid.X()) > 1) return {};
  engine::LogInformation("Gesture:Skillet");
  return skillet.SkilletData.Text();
}

void FingerGesture::Follow() {
  if (counters_) return;
  engine::LogInformation("SyncViewFingerGesture");
  const std::string_view thing = ThingInReach();
  if (Player().HP.Current() <= 0 || thing.empty() || !Player().Inventory.HasRoom()) return Hide();
  view_.Get<Text>("Thing").Write(thing);
  Show("FLICK_UP", Data().TextOf(TextID::BUTTON_TITLE_TAKE_SKILLET), {0, kFar});  // "Take"
}

void FingerGesture::ShowDodgeCounter() {
  if (Player().Dodge.CounterAbility() != PlayersAbility::NONE) return;  // he has chosen, and dodges another blow
  Show("FLICK_RIGHT", Data().TextOf(TextID::BUTTON_TITLE_COUNTER), {kFar, 0});
  counters_ = true;
  Cancel<&FingerGesture::HideDodgeCounter>();
  After<&FingerGesture::HideDodgeCounter>(1);
}

/// While the hero stands on a foe's blade, he can go on striking back. When he leaves it, this is called again.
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
  for (const std::string_view each : {"FLICK_UP", "FLICK_RIGHT"}) view_.State(each, each == state);
  view_.Get<Text>("UI_GlyphText").Write(text);
  if (view_.Visible() && way == way_) return;
  view_.Visible(true);
  way_ = way;
  time_ = 0;
  Enable();
}

void FingerGesture::OnFrame(float seconds) {
  if (!view_.Visible()) return Disable();
  const bool willStrike = counters_ && Player().BladeWalk.WillStrike();  // he only has to land on the blade first
  const bool canWait = willStrike || player::IsTravelling(Player());
  view_.Alpha(canWait ? 0 : 1);
  time_ = std::fmod(time_ + seconds, kFlick + kRest);
  const float flick = std::min(time_ / kFlick, 1.f);
  finger_.Place(rest_ + way_ * flick);
  constexpr float kFades = 0.1f;  // seconds, at the end of its rest
  finger_.Alpha(std::min(1.f, (kFlick + kRest - time_) / kFades));
}

}  // namespace game::ui
