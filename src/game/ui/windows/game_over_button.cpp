#include "game_over_button.h"

#include "game/player/input/input.h"
#include "game/player/items/item_box.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

constexpr float kLight = 224, kDark = 32;  // greys of the button: at rest and pressed
constexpr float kShading = 0.11f;          // seconds from one to the other

class GameOverKey : public View {
 public:
  GameOverKey(engine::Node& layer, const char* name, ActionKey key) : View(layer, name), key_(key) {
    button_.Touch.OnPress.To<&GameOverKey::OnFingerDown>(*this);
    button_.Touch.OnRelease.To<&GameOverKey::OnFingerUp>(*this);
    button_.Touch.OnEnd.To<&GameOverKey::OnFingerEnd>(*this);
    Shade(kLight);
  }

  void Show(bool hasLost) {
    Visible(true);
    State("costs", hasLost);
  }

 private:
  void OnFingerDown(const engine::Touch&) { shade_.Start({.From = kLight, .To = kDark, .Length = kShading}); }

  void OnFingerUp(const engine::Touch&) { player::Input::Get().Take(key_); }

  void OnFingerEnd(const engine::Touch&) { shade_.Start({.From = kDark, .To = kLight, .Length = kShading}); }

  void Shade(float grey) {
    const auto tint = [](float tone) {
      const auto part = static_cast<std::uint8_t>(tone);
      return engine::Colour{part, part, part, 255};
    };
    button_.Tint(tint(grey));
    Get("Caption").Tint(tint(kDark + (grey - kDark) * (255 - kDark) / (kLight - kDark)));  // white at rest
  }

  ActionKey key_;
  Button& button_ = Get<Button>("UI_Button");
  engine::Tween shade_{*this, &GameOverKey::Shade};
};

RetryButton::RetryButton(UIRoot& ui, const player::Inventory& bag)
    : GameOverButton(ui, bag, "Button_GameOver_Retry", ActionKey::KEY_GAME_OVER_RETRY_CLICK) {}

HomeButton::HomeButton(UIRoot& ui, const player::Inventory& bag)
    : GameOverButton(ui, bag, "Button_GameOver_Recall", ActionKey::KEY_GAME_OVER_RECALL_CLICK) {}

void GameOverButton::Show() {
  if (!window_) window_.Make(layer_, name_, key_);
  window_->Show(!bag_.LostItems().empty());
}

void GameOverButton::Hide() {
  if (window_) window_->Visible(false);
}

}  // namespace game::ui
