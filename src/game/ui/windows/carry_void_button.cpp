#include "carry_void_button.h"

#include "engine/log.h"
#include "game/actor_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/widgets/world_key.h"
#include "game/ui/windows/spider_thread_button.h"

namespace game::ui {

constexpr float kHoldTime = 1.92f;             // seconds
constexpr float kSinks = 0.23f, kDips = 0.1f;  // seconds until the key is down: from above, or from half pressed
constexpr int kUp = 1, kHalfPressed = 4;       // pictures of the key
constexpr float kAtSword = 20, kLetsGo = 8, kTakes = 4;  // how far ahead of his cell the hero is drawn

class CarryVoidKey : public WorldKey {
 public:
  CarryVoidKey(UIRoot& ui, engine::Node& layer) : WorldKey(ui, layer, "Button_CarryVoid", kHoldTime) {}

  /// The key rests half pressed until the hero has taken the sword. Then it is up, and does nothing any more.
  void Show(bool halfPressed) {
    Rest(halfPressed);
    key_.Show(false);
  }

 private:
  void Rest(bool halfPressed) {
    halfPressed_ = halfPressed;
    key_.RestAt(halfPressed ? kHalfPressed : kUp);
  }

  void Lean(float from, float to) {
    constexpr float kTime = 0.21f;
    ui_.Actors.View.DrawnPlace.SlideX(player::view::DrawnPlace::STEP, kTime, from, to);
  }

  void OnPress() override {
    auto& view = ui_.Actors.View;
    view.PlayerAnimation.Grip();
    Lean(view.DrawnPlace.ViewX(), ui_.Actors.Player.Grid.ViewX() + kAtSword);
    for (int i = 0; i < 2; ++i) sound::SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);  // twice as loud
    key_.Press(halfPressed_ ? kDips : kSinks);
  }

  void OnRelease(bool held) override {
    if (held) {
      Take();
    } else {
      const float x = ui_.Actors.Player.Grid.ViewX();
      ui_.Actors.View.PlayerAnimation.Wait();
      Lean(x + kAtSword, x + kLetsGo);  // not all the way back: until his next step the hero stays close
    }
    key_.Release(kSinks);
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
    Rest(false);
    Get<Button>("Face").Touch.On(false);  // there is no second one
  }

  bool halfPressed_ = false;
};

void CarryVoidButton::OnVoidSwordDown() {
  Made();
  OnStep();
}

bool CarryVoidButton::IsBesideVoidSword() const {
  if (Stage().Settings.Loaded.Now != Stage::VOID_02) return false;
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
  if (ui_.KeeperVoidBar.Fill() > 0) return;  // it has not fallen yet
  engine::LogInformation("Find VoidSword");
  window_->Show(Player().Inventory.InHand().ItemData.ItemName() != ItemName::CARRY_SWORD);
}

void CarryVoidButton::Hide() {
  if (window_) window_->Hide();
}

}  // namespace game::ui
