#include "exchange_button.h"

#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/player/input/input.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/sound/se.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

using sound::SE;

// During a blow the hero can't swap his weapons: the button tries again for a while, then shows its chain.
constexpr float kNextTry = 0.1f;  // seconds
constexpr int kMostTries = 5;

ExchangeButton::ExchangeButton(UIRoot& ui, const player::Inventory& bag) : Feature(ui), bag_(bag) {
  button_.Touch.OnPress.To<&ExchangeButton::OnFingerDown>(*this);
  button_.Touch.OnRelease.To<&ExchangeButton::OnFingerUp>(*this);
  button_.Touch.OnEnd.To<&ExchangeButton::OnFingerEnd>(*this);
}

void ExchangeButton::LoadPlace() {
  const auto& saved = ui_.Shared.SaveData.Property.CacheData();
  button_.LoadPlace({saved.ExchangeWindow_X, saved.ExchangeWindow_Y});
}

void ExchangeButton::Follow() {
  const int ready = bag_.ReadyIndex();  // of the weapon on his back
  button_.Visible(true);
  button_.State("ON_PRESS", ready < 0);  // without one, the button stays down
  button_.Get("Icon").Visible(ready >= 0);
  if (ready >= 0) {
    const auto& weapon = bag_.ItemBox[static_cast<std::size_t>(ready)].ItemData;
    button_.Get<Pic>("Item").ShowItem(weapon.IconUI());
    button_.Get<Digits>("Life").Write(weapon.HP());
  }
}

void ExchangeButton::LockByChain() {
  if (button_.Lock(true)) SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
}

bool ExchangeButton::CanSwap() const { return !button_.IsLocked() && bag_.ReadyIndex() >= 0; }

void ExchangeButton::OnFingerDown(const engine::Touch&) {
  if (!CanSwap()) return;
  SE::Get().Play(EnumSE::SE033_TAP);
  button_.State("ON_PRESS", true);
}

void ExchangeButton::OnFingerUp(const engine::Touch&) {
  if (button_.IsLocked()) return;
  if (!CanSwap()) {  // for a dead hero the button may still show a weapon that he has just lost
    if (Player().HP.Current() > 0) ui_.MessageBox.Explain(button_.Design.Tells("Sign"));
    return;
  }
  wanted_ = bag_.ReadyIndex();
  if (Enabled()) return;  // it is trying already
  sinceTry_ = kNextTry;   // the first try comes at once
  tries_ = 0;
  Enable();
}

void ExchangeButton::OnFingerEnd(const engine::Touch&) { button_.State("ON_PRESS", bag_.ReadyIndex() < 0); }

void ExchangeButton::OnFrame(float seconds) {
  sinceTry_ += seconds;
  if (sinceTry_ < kNextTry) return;
  sinceTry_ = 0;
  if (!CanSwap() || wanted_ != bag_.ReadyIndex()) return Disable();  // done, or in vain
  if (++tries_ <= kMostTries) {
    player::Input::Get().Take(ActionKey::KEY_EXCHANGE_CLICK);
    return;
  }
  Disable();
  button_.Refuse();
  SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
}

}  // namespace game::ui
