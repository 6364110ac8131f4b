#include "exchange_button.h"

#include "game/actor_root.h"
#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/player/input/input.h"
#include "game/player/items/inventory.h"
#include "game/sound/se.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

using sound::SE;

/// While he is busy with a blow, he is asked again; then the chain tells that he can't.
constexpr float kRapidTime = 0.1f;
constexpr int kRapidLength = 5;

ExchangeButton::ExchangeButton(UIRoot& ui) : Feature(ui) {
  button_.Touch.OnPress.To<&ExchangeButton::OnFingerDown>(*this);
  button_.Touch.OnRelease.To<&ExchangeButton::OnFingerUp>(*this);
}

void ExchangeButton::LoadPlace() {
  const auto& saved = ui_.Shared.SaveData.Property.CacheData();
  button_.LoadPlace({saved.ExchangeWindow_X, saved.ExchangeWindow_Y});
}

void ExchangeButton::FollowFirstTime() {
  Customize(false);
  UnlockChain();
}

void ExchangeButton::Customize(bool isActive) {
  const int sub = Player().Inventory.ReadyIndex();
  button_.Visible(true);
  button_.State("ON_PRESS", sub < 0);
  button_.Get("Icon").Visible(sub >= 0);
  if (sub >= 0) {
    const auto& weapon = Player().Inventory.ItemBox[static_cast<std::size_t>(sub)].ItemData;
    button_.Get<Pic>("Item").ShowItem(weapon.IconUI());
    button_.Get<Digits>("Life").Write(weapon.HP());
  }
  button_.AllowMoving(isActive);
}

void ExchangeButton::LockByChain() {
  if (button_.Lock(true)) SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
}

bool ExchangeButton::CanSwap() const { return !button_.IsLocked() && Player().Inventory.ReadyIndex() >= 0; }

void ExchangeButton::OnFingerDown(const engine::Touch&) {
  if (!CanSwap()) return;
  SE::Get().Play(EnumSE::SE033_TAP);
  button_.State("ON_PRESS", true);
}

void ExchangeButton::OnFingerUp(const engine::Touch&) {
  const bool isAlone = Player().Inventory.ReadyIndex() < 0;
  button_.State("ON_PRESS", isAlone);
  if (isAlone && !button_.IsLocked()) ui_.MessageBox.Explain(button_.Design.Tells("Sign"));
  if (!CanSwap()) return;
  wanted_ = Player().Inventory.ReadyIndex();
  if (Enabled()) return;
  rapidTimer_ = kRapidTime;
  rapidCount_ = 0;
  Enable();
}

void ExchangeButton::OnFrame(float seconds) {
  rapidTimer_ += seconds;
  if (rapidTimer_ < kRapidTime) return;
  rapidTimer_ = 0;
  if (!CanSwap() || wanted_ != Player().Inventory.ReadyIndex()) return Disable();
  if (++rapidCount_ <= kRapidLength) {
    ui_.Actors.Input.Take(ActionKey::KEY_EXCHANGE_CLICK);
    return;
  }
  Disable();
  button_.Refuse();
  SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
}

}  // namespace game::ui
