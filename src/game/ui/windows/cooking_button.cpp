#include "cooking_button.h"

#include "game/actor_root.h"
#include "game/effect/effects.h"
#include "game/player/input/input.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/world_key.h"

namespace game::ui {

using sound::SE;

constexpr float kKeyTime = 0.21f;  // seconds in which the key comes up

/// The key lies sunken while the pan is empty.
class CookingKey : public WorldKey {
 public:
  CookingKey(UIRoot& ui, engine::Node& layer, const player::Grid& grid)
      : WorldKey(ui, layer, "Button_Cooking", 0), grid_(grid) {}

  void Show() {
    const auto& skillet = ui_.Stage.Things.Skillet;
    const bool full = skillet.IsFilled();
    if (!full) LetGo();  // another finger has emptied it meanwhile
    if (cooking_) return;
    HoldTime(full ? skillet.CookingTime() : 0);
    key_.Show(!full, kKeyTime);
    Follow(engine::Point{skillet.Location.ViewX(), skillet.Location.ViewY()});
  }

 private:
  static stage::view::Skillet& Pan() { return stage::view::ViewRoot::Get().StageObject.Skillet; }

  void OnPress() override {
    if (!ui_.Actors.Input.Take(ActionKey::KEY_SKILLET_COOK_HOLD)) return LetGo();  // his bag is full, or he is leaving
    const float time = ui_.Stage.Things.Skillet.CookingTime();
    cooking_ = true;
    ShowLight(time * 0.25f, true);
    key_.Press(time * 0.11f);
    Pan().StartCooking();
    ui_.Actors.View.PlayerAnimation.Wait();
    for (const float share : {0.2f, 0.4f, 0.6f, 0.8f}) After<&CookingKey::PlayCooking>(time * share);
  }

  void OnHeld() override {
    WorldKey::OnHeld();
    SE::Get().Play(EnumSE::SE070_COOKING_COMPLATE);
  }

  /// Food that was not held long enough stays in the pan as it was.
  void OnRelease(bool held) override {
    if (!std::exchange(cooking_, false)) return;
    CancelAll();
    key_.Release(kKeyTime);
    Pan().EndCooking();
    ui_.Actors.Input.Take(held ? ActionKey::KEY_SKILLET_COOK_COMPLATE : ActionKey::KEY_SKILLET_COOK_INCOMP);
    if (!held) return;
    ShowLight(0.24f, false);
    SE::Get().Play(EnumSE::SE059_COOKING_OUTPUT);
  }

  void ShowLight(float seconds, bool isReversed) const {
    constexpr float kPan = 9;  // from the middle of the hero's cell
    effect::Effects::Get().CircleLight.Play(seconds, grid_.ViewX() + kPan, grid_.ViewY(), {255, 210, 150}, isReversed);
  }

  void PlayCooking() { SE::Get().Play(EnumSE::SE069_COOKING_HOLD); }

  const player::Grid& grid_;
  bool cooking_ = false;
};

/// The last sword may stand on the same cell as the pan: then only the key of the sword is shown.
void CookingButton::Follow() {
  const auto& things = Stage().Things;
  const bool isSwordThere = things.LastPullSword.IsActive() && things.LastPullSword.Location.IsAt(Player());
  if (isSwordThere || !things.Skillet.Location.IsAt(Player()) || hp_.Current() <= 0) return Hide();
  Made(grid_).Show();
}

void CookingButton::Hide() {
  if (window_) window_->Hide();
}

}  // namespace game::ui
