#include "game/effect/effect.h"
#include "game/names/enum_se.h"
#include "game/player/enchant/enchant_variant_states.h"
#include "game/player/items/inventory_manager.h"
#include "game/player/model/bun_nage_catch_timer.h"
#include "game/player/model/grid.h"
#include "game/ui/status/count_soot.h"
#include "game/ui/status/variant_states.h"
#include "game/ui/ui_root.h"
#include "game/ui/windows/button_bag.h"
#include "game/ui/windows/button_cooking.h"
#include "game/ui/windows/button_exchange_equip.h"
#include "game/ui/windows/button_injection.h"
#include "game/ui/windows/button_inventory.h"
#include "game/ui/windows/button_last_pull_sword.h"
#include "game/ui/windows/button_void_jump.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/option_toggle.h"
#include "game/ui/windows/shoot_item_to_bag.h"
#include "player_presenter.h"

namespace game::player {

using sound::SE;

namespace {

/// Shows and sounds what he does with his things.
class InventoryReceiver {
 public:
  explicit InventoryReceiver(const PlayerPresenter& player) : player_(player) {
    PlayerParts& model = player.Logic;
    model.Inventory.OnLoad.To<&InventoryReceiver::OnLoad>(*this);
    model.OnInHandChange.To<&InventoryReceiver::OnInHandChange>(*this);
    model.OnReadyChange.To<&InventoryReceiver::OnReadyChange>(*this);
    model.OnTakeItem.To<&InventoryReceiver::OnTakeItem>(*this);
    model.Inventory.OnThrowItem.To<&InventoryReceiver::OnThrowItem>(*this);
    model.OnEat.To<&InventoryReceiver::OnEat>(*this);
    model.Inventory.OnExchange.To<&InventoryReceiver::OnExchange>(*this);
    model.OnRollRise.To<&InventoryReceiver::RollRise>(*this);
    model.OnAutoSave.To<&InventoryReceiver::AutoSave>(*this);
    model.Inventory.OnOpenChange.To<&InventoryReceiver::OnOpenChange>(*this);
  }

 private:
  void OnLoad() {
    player_.InputConvert.LoadWeapon();
    player_.View.PlayerAnimation.Load(player_.Logic.Inventory.InHand().ItemData);
  }

  void OnInHandChange() {
    const PlayerParts& model = player_.Logic;
    const Grid& grid = model.Grid;
    ui::UIRoot& ui = ui::UIRoot::Get();
    ui.Button_Inventory.FollowContent();
    ui.Button_ExchangeEquip.FollowInHand();
    ui.CountSoot.FollowWeapon();
    if (model.BunNageCatchTimer.CanCatch(model.Inventory.InHand().ItemData)) {
      SE::Get().Play(EnumSE::SE121_ITEM_GET_SOUND);
      player_.View.PlayerAnimation.ManualAnimation("CATCH", 0.32f);
    } else {
      player_.View.PlayerAnimation.Appeal();
      effect::Effect::Get().Smoke.BreakSmoke.Play(grid.ViewX(), grid.ViewY());
    }
    const auto& hide = model.EnchantVariantStates.LeafHide;
    if (hide.IsActive()) player_.View.PlayerAnimation.ColourLeafHide(2, hide.TimeLength() - hide.Timer());
    player_.Logic.EnchantVariantStates.EnchantBind.CreateViewRope();
    ui.VariantStatesV2.Follow(VariantType::OVER_HEAL);
  }

  void OnReadyChange() {
    ui::UIRoot::Get().Button_Inventory.FollowContent();
    ui::UIRoot::Get().Button_ExchangeEquip.FollowReady();
  }

  void OnTakeItem(int itemBoxIndex) {
    const PlayerParts& model = player_.Logic;
    const auto& item = model.Inventory.ItemBox[static_cast<std::size_t>(itemBoxIndex)].ItemData;
    ui::UIRoot& ui = ui::UIRoot::Get();
    ui.ShootItemToBag.OnTakeItem(model.Grid.ViewX(), model.Grid.ViewY(), item.IconUI());
    ui.Button_Inventory.FollowContent();
    ui.Button_Bag.FollowContent();
    player_.UseClips();  // it may be an arrow for what is drawn already
  }

  void OnThrowItem() {
    ui::UIRoot& ui = ui::UIRoot::Get();
    ui.Button_Inventory.FollowContent();
    ui.Button_Bag.FollowContent();
    ui.ItemDetailWindow.Hide();
    player_.UseClips();  // perhaps without his last arrow
  }

  void OnEat() {
    ui::UIRoot& ui = ui::UIRoot::Get();
    player_.View.PlayerAnimation.Wait();
    ui.Button_Inventory.FollowContent();
    ui.CountSoot.FollowSoot();
    ui.Button_VoidJump.OnEat();
    player_.Save();
  }

  void OnExchange() {
    SE::Get().Play(EnumSE::SE090_EXCHANGE_EXCUTE);
    ui::UIRoot::Get().Button_ExchangeEquip.OnExchange();
  }

  /// The bag has been opened or closed.
  void OnOpenChange() {
    ui::UIRoot& ui = ui::UIRoot::Get();
    if (player_.Logic.Inventory.IsOpen()) {
      ui.Button_Inventory.Show();
    } else {
      constexpr float kTime = InventoryManager::OpenTimeLength / 2;
      ui.Button_Inventory.VisualizeAnimation(kTime, ui.Button_Inventory.VisualizeAnimationY(), -240);
      ui.Button_Inventory.Hide(kTime);
    }
    ui.Button_Bag.FollowBag();
    ui.Button_Injection.FollowBag();
    ui.Button_Cooking.FollowBag();
    ui.Button_LastPullSword.FollowBag();
    ui.ItemDetailWindow.Hide();
    player_.StopMeal();  // a blow closes the bag over it
  }

  void RollRise() { effect::Effect::Get().RollRiseTrail.Play(player_.X(), player_.Y()); }

  void AutoSave() { ui::UIRoot::Get().OptionToggle.SaveOption(); }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeInventoryReceiver(const PlayerPresenter& player) {
  return std::make_shared<InventoryReceiver>(player);
}

}  // namespace game::player
