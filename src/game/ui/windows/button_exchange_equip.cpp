#include "button_exchange_equip.h"

#include "game/core/save/binary_save_data.h"
#include "game/core/singleton_root.h"
#include "game/names/action_key.h"
#include "game/names/enum_se.h"
#include "game/phantom_object_root.h"
#include "game/player/input/input_convert_manager.h"
#include "game/player/items/inventory_manager.h"
#include "game/player/model/player_parts.h"
#include "game/sound/se.h"
#include "game/ui/ui_root.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

using sound::SE;

/// While he is busy with a blow, he is asked again; then the chain tells that he can't.
constexpr float kRapidTime = 0.1f;
constexpr int kRapidLength = 5;

Button_ExchangeEquip::Button_ExchangeEquip(UIRoot& ui) : Feature(ui) {
  button_.Touch.OnPress.To<&Button_ExchangeEquip::OnFingerDown>(*this);
  button_.Touch.OnRelease.To<&Button_ExchangeEquip::OnFingerUp>(*this);
}

void Button_ExchangeEquip::LoadPlace() {
  const auto& saved = ui_.Singleton.BinarySaveData.Property.CacheData();
  button_.LoadPlace({saved.ExchangeWindow_X, saved.ExchangeWindow_Y});
}

void Button_ExchangeEquip::FollowFirstTime() {
  Customize(false);
  UnlockChain();
}

void Button_ExchangeEquip::Customize(bool isActive) {
  const int sub = Player().Inventory.ReadyIndex();
  button_.Visible(true);
  button_.State("ON_PRESS", sub < 0);
  button_.Get("Icon").Visible(sub >= 0);
  if (sub >= 0) {
    const auto& weapon = Player().Inventory.ItemBox[static_cast<std::size_t>(sub)].ItemData;
    button_.Get<Pic>("Item").ShowItem(weapon.IconUI());
    button_.Get<Digits>("Life").Write(weapon.HP());
  }
  button_.Customize(isActive);
}

void Button_ExchangeEquip::LockByChain() {
  if (button_.Lock(true)) SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
}

bool Button_ExchangeEquip::CanSwap() const { return !button_.IsLocked() && Player().Inventory.ReadyIndex() >= 0; }

void Button_ExchangeEquip::OnFingerDown(const engine::Touch&) {
  if (!CanSwap()) return;
  SE::Get().Play(EnumSE::SE033_TAP);
  button_.State("ON_PRESS", true);
}

void Button_ExchangeEquip::OnFingerUp(const engine::Touch&) {
  const bool isAlone = Player().Inventory.ReadyIndex() < 0;
  button_.State("ON_PRESS", isAlone);
  if (isAlone && !button_.IsLocked()) ui_.MessageBox.Explain(button_.Told.Tells("Sign"));
  if (!CanSwap()) return;
  wanted_ = Player().Inventory.ReadyIndex();
  if (Enabled()) return;
  rapidTimer_ = kRapidTime;
  rapidCount_ = 0;
  Enable();
}

void Button_ExchangeEquip::OnFrame(float seconds) {
  rapidTimer_ += seconds;
  if (rapidTimer_ < kRapidTime) return;
  rapidTimer_ = 0;
  if (!CanSwap() || wanted_ != Player().Inventory.ReadyIndex()) return Disable();
  if (++rapidCount_ <= kRapidLength) {
    ui_.PhantomObject.InputConvert.InputToAction(ActionKey::KEY_EXCHANGE_CLICK);
    return;
  }
  Disable();
  button_.Refuse();
  SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
}

}  // namespace game::ui
