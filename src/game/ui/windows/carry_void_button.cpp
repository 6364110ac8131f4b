#include "carry_void_button.h"

#include "engine/log.h"
#include "game/actor_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/names/enemy.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/widgets/world_key.h"
#include "game/ui/windows/spider_thread_button.h"

namespace game::ui {

constexpr float kHoldTime = 1.92f;                       // seconds
constexpr float kSinks = 0.1f, kRises = 0.23f;           // seconds that the key takes
constexpr int kUp = 1, kHalfPressed = 4;                 // pictures of the key
constexpr float kAtSword = 20, kLetsGo = 8, kTakes = 4;  // how far ahead of his cell the hero is drawn

/// The key rests half pressed until the hero has taken the sword. Then it is up, and does nothing any more.
class CarryVoidKey : public WorldKey {
 public:
  CarryVoidKey(UIRoot& ui, engine::Node& layer) : WorldKey(ui, layer, "Button_CarryVoid", kHoldTime) {
    key_.RestAt(kHalfPressed);
  }

  void Show() { key_.Show(false); }

 private:
  void Lean(float from, float to) {
    constexpr float kTime = 0.21f;
    ui_.Actors.View.DrawnPlace.SlideX(player::view::DrawnPlace::STEP, kTime, from, to);
  }

  void OnPress() override {
    auto& view = ui_.Actors.View;
    view.PlayerAnimation.Grip();
    Lean(view.DrawnPlace.ViewX(), ui_.Actors.Player.Grid.ViewX() + kAtSword);
    for (int i = 0; i < 2; ++i) sound::SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);  // twice as loud
    key_.Press(kSinks);
  }

  void OnRelease(bool held) override {
    if (held) {
      Take();
    } else if (!ui_.Actors.Player.Grid.IsMoving()) {  // a step that ends the press moves him itself
      const float x = ui_.Actors.Player.Grid.ViewX();
      ui_.Actors.View.PlayerAnimation.Wait();
      Lean(x + kAtSword, x + kLetsGo);  // not all the way back: until his next step the hero stays close
    }
    key_.Release(kRises);
  }

  void Take() {
    auto& player = ui_.Actors.Player;
    auto& view = ui_.Actors.View;
    player.Whole.TakeVoidSword();
    view.PlayerAnimation.PlayPose("RIFT_UP", 0);
    view.PlayerAnimation.HideDodgeShadow();  // his last motion may have left one
    Lean(view.DrawnPlace.ViewX(), player.Grid.ViewX() + kTakes);
    ui_.KeeperVoidBar.Hide();
    ui_.SpiderThreadButton.LetDown();
    sound::SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
    key_.RestAt(kUp);
    Get<Button>("Face").Touch.On(false);  // there is no second one
  }
};

void CarryVoidButton::OnVoidSwordDown() {
  Made();
  OnStep();
}

bool CarryVoidButton::IsBesideVoidSword() const {
  const auto& grid = Player().Grid;
  return std::ranges::any_of(ui_.Actors.Enemies.All, [&](const auto& enemy) {
    const auto& logic = enemy.Logic;
    return logic.ID() == Enemy::BOSS_VOID_SWORD && logic.Grid.X() == grid.X() + 1 && logic.Grid.Y() == grid.Y();
  });
}

void CarryVoidButton::OnStep() {
  if (!window_) return;
  if (!IsBesideVoidSword()) {
    engine::LogInformation("NotFound");
    return Hide();
  }
  engine::LogInformation("Find VoidSword");
  window_->Show();
}

void CarryVoidButton::Hide() {
  if (window_) window_->Hide();
}

}  // namespace game::ui
