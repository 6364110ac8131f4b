#include "game/core/data_asset_root.h"
#include "game/effect/effect.h"
#include "game/ui/ui_root.h"
#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

using SoundSystem::EnumSE;
using SoundSystem::SE;

namespace {

/// Shows and sounds what he does with his things.
class InventoryReceiver {
 public:
  explicit InventoryReceiver(const PlayerPresenter& player) : player_(player) {
    Model::PlayerParts& model = player.Logic;
    model.Inventory.OnItemBox_Load.To<&InventoryReceiver::ItemBox_Load>(*this);
    model.OnInventory_ItemBox_UpdateMAIN.To<&InventoryReceiver::ItemBox_UpdateMAIN>(*this);
    model.OnInventory_ItemBox_UpdateSUB.To<&InventoryReceiver::ItemBox_UpdateSUB>(*this);
    model.OnInventory_ItemBox_TakeItem.To<&InventoryReceiver::ItemBox_TakeItem>(*this);
    model.Inventory.OnItemBox_ThrowItem.To<&InventoryReceiver::ItemBox_ThrowItem>(*this);
    model.OnInventory_ItemBox_EatFood.To<&InventoryReceiver::ItemBox_EatedFood>(*this);
    model.Inventory.OnItemBox_Exchange.To<&InventoryReceiver::ItemBox_Exchange>(*this);
    model.OnRollRise.To<&InventoryReceiver::RollRise>(*this);
    model.OnAutoSave.To<&InventoryReceiver::AutoSave>(*this);
    model.Inventory.OnStates_UpdateStates.To<&InventoryReceiver::States_UpdateStates>(*this);
  }

 private:
  void ItemBox_Load() {
    player_.InputConvert.SetLoad();
    player_.View.PlayerAnimation.Load(player_.Logic.Inventory.ItemBox_MAIN().ItemData);
  }

  void ItemBox_UpdateMAIN() {
    const Model::PlayerParts& model = player_.Logic;
    const Model::Grid::Grid& grid = model.Grid;
    UIRoot& ui = UIRoot::Get();
    ui.Button_Inventory.SetSync_Player_Inventory_UpdateContent();
    ui.Button_ExchangeEquip.SetSync_UpdateMAIN();
    ui.CountSoot.SetSync_UpdateMainEquip();
    if (model.BunNageCatchTimer.GetAvailableCatch(model.Inventory.ItemBox_MAIN().ItemData)) {
      SE::Get().ToPlay(EnumSE::SE121_ITEM_GET_SOUND);
      player_.View.PlayerAnimation.ManualAnimation("CATCH", 0.32f);
    } else {
      player_.View.PlayerAnimation.Appeal();
      Effect::Effect::Get().Smoke.BreakSmoke.Animation(grid.ViewX(), grid.ViewY());
    }
    const auto& hide = model.EnchantVariantStates.LeafHide;
    if (hide.IsActive()) player_.View.PlayerAnimation.ColorAnimation_LEAF_HIDE(2, hide.TimeLength() - hide.Timer());
    player_.Logic.EnchantVariantStates.EnchantBind.CreateViewRope();
    ui.VariantStatesV2.SetSync(UI::VariantType::OVER_HEAL);
  }

  void ItemBox_UpdateSUB() {
    UIRoot::Get().Button_Inventory.SetSync_Player_Inventory_UpdateContent();
    UIRoot::Get().Button_ExchangeEquip.SetSync_UpdateSUB();
  }

  void ItemBox_TakeItem(int itemBoxIndex) {
    const Model::PlayerParts& model = player_.Logic;
    const auto& item = model.Inventory.ItemBox[static_cast<std::size_t>(itemBoxIndex)].ItemData;
    UIRoot& ui = UIRoot::Get();
    ui.ShootItemToBag.SetSync_TakeItem(model.Grid.ViewX(), model.Grid.ViewY(), item.Icon_UI());
    ui.Button_Inventory.SetSync_Player_Inventory_UpdateContent();
    ui.Button_Bag.SetSync_Inventory_UpdateContent();
    player_.SetStateNameHeader();  // it may be an arrow for what is drawn already
  }

  void ItemBox_ThrowItem() {
    UIRoot& ui = UIRoot::Get();
    ui.Button_Inventory.SetSync_Player_Inventory_UpdateContent();
    ui.Button_Bag.SetSync_Inventory_UpdateContent();
    ui.ItemDetailWindow.SetUnvisible();
    player_.SetStateNameHeader();  // perhaps without his last arrow
  }

  void ItemBox_EatedFood() {
    UIRoot& ui = UIRoot::Get();
    player_.View.PlayerAnimation.Wait();
    ui.Button_Inventory.SetSync_Player_Inventory_UpdateContent();
    ui.CountSoot.SetSync_UpdateCountSoot();
    ui.Button_VoidJump.SetSync_AteFood();
    player_.Save();
  }

  void ItemBox_Exchange() {
    SE::Get().ToPlay(EnumSE::SE090_EXCHANGE_EXCUTE);
    UIRoot::Get().Button_ExchangeEquip.SetSync_Exchange();
  }

  /// The bag has been opened or closed.
  void States_UpdateStates() {
    UIRoot& ui = UIRoot::Get();
    if (player_.Logic.Inventory.States_IsOpen()) {
      ui.Button_Inventory.SetVisualize();
    } else {
      constexpr float kTime = Model::Inventory::InventoryManager::States_OpenTimeLength / 2;
      ui.Button_Inventory.VisualizeAnimation(kTime, ui.Button_Inventory.VisualizeAnimationY(), -240);
      ui.Button_Inventory.SetUnvisible(kTime);
    }
    ui.Button_Bag.SetSync_Inventory_UpdateState();
    ui.Button_Injection.SetSync_Inventory_UpdateState();
    ui.Button_Cooking.SetSync_UpdateInventoryState();
    ui.Button_LastPullSword.SetSync_UpdateInventoryState();
    ui.ItemDetailWindow.SetUnvisible();
    player_.StopMeal();  // a blow closes the bag over it
  }

  void RollRise() { Effect::Effect::Get().RollRiseTrail.Animation(player_.X(), player_.Y()); }

  void AutoSave() { UIRoot::Get().OptionToggle.SetAutoSave(); }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeInventoryReceiver(const PlayerPresenter& player) {
  return std::make_shared<InventoryReceiver>(player);
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
