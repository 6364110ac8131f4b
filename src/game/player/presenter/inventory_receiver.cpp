#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/catch_timer.h"
#include "game/player/logic/grid.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/status/state_bars.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/last_pull_button.h"
#include "game/ui/windows/option_toggle.h"
#include "game/ui/windows/pull_sword_button.h"
#include "game/ui/windows/shoot_item_to_bag.h"
#include "game/ui/windows/void_jump_button.h"
#include "player_presenter.h"

namespace game::player {

using sound::SE;

namespace {

/// Shows and sounds what he does with his things.
class InventoryReceiver {
 public:
  explicit InventoryReceiver(const PlayerPresenter& player) : player_(player) {
    PlayerParts& logic = player.Logic;
    logic.OnInHandChange.To<&InventoryReceiver::OnInHandChange>(*this);
    logic.Inventory.OnReadyChange.To<&InventoryReceiver::OnReadyChange>(*this);
    logic.Inventory.OnTakeItem.To<&InventoryReceiver::OnTakeItem>(*this);
    logic.Inventory.OnLose.To<&InventoryReceiver::OnLose>(*this);
    logic.OnEat.To<&InventoryReceiver::OnEat>(*this);
    logic.Inventory.OnExchange.To<&InventoryReceiver::OnExchange>(*this);
    logic.OnRollRise.To<&InventoryReceiver::RiseFromSlime>(*this);
    logic.OnAutoSave.To<&InventoryReceiver::AutoSave>(*this);
    logic.Inventory.OnOpenChange.To<&InventoryReceiver::OnOpenChange>(*this);
  }

 private:
  void OnInHandChange() {
    const PlayerParts& logic = player_.Logic;
    const Grid& grid = logic.Grid;
    ui::UIRoot& ui = ui::UIRoot::Get();
    ui.BagWindow.FollowContent();
    ui.ExchangeButton.Follow();
    ui.SootCount.FollowSoot();
    stage::view::ViewRoot::Get().StageObject.Fountain.FollowPlayer(logic.Stage, logic.Inventory);
    if (logic.CatchTimer.CanCatch(logic.Inventory.InHand().ItemData.ItemName())) {
      SE::Get().Play(EnumSE::SE121_ITEM_GET_SOUND);
      player_.View.PlayerAnimation.PlayPose("CATCH", 0.32f);
    } else {
      player_.View.PlayerAnimation.RaiseWeapon();  // also after a meal or a wash
      effect::Effects::Get().Smoke.BreakSmoke.Play(grid.ViewX(), grid.ViewY());
    }
    player_.Logic.Gifts.ChainGift.UpdateChain();
  }

  void FollowBag() {
    ui::UIRoot::Get().BagWindow.FollowContent();
    ui::UIRoot::Get().StateBars.Follow(Gift::UTUSEMI);  // it needs a log in the bag
  }

  void OnReadyChange() {
    FollowBag();
    ui::UIRoot::Get().ExchangeButton.Follow();
  }

  void OnTakeItem(int itemBoxIndex) {
    const PlayerParts& logic = player_.Logic;
    const auto& item = logic.Inventory.ItemBox[static_cast<std::size_t>(itemBoxIndex)].ItemData;
    ui::UIRoot& ui = ui::UIRoot::Get();
    ui.ShootItemToBag.OnTakeItem(logic.Grid.ViewX(), logic.Grid.ViewY(), item.IconUI());
    FollowBag();
    ui.BagButton.FollowContent();
    player_.UseClips();  // it may be an arrow for his loaded crossbow
  }

  void OnLose(int itemBoxIndex) {
    ui::UIRoot& ui = ui::UIRoot::Get();
    FollowBag();
    ui.BagButton.FollowContent();
    if (ui.ItemDetailWindow.ShownIndex() == itemBoxIndex) ui.ItemDetailWindow.Hide();
    player_.UseClips();  // it may have been the last arrow of his loaded crossbow
  }

  void OnEat() {
    ui::UIRoot& ui = ui::UIRoot::Get();
    player_.View.PlayerAnimation.Wait();
    ui.BagWindow.FollowContent();
    ui.SootCount.FollowSoot();
    ui.VoidJumpButton.OnEat();
    player_.Save();  // nobody eats the same thing twice
  }

  void OnExchange() {
    SE::Get().Play(EnumSE::SE090_EXCHANGE_EXCUTE);
    ui::UIRoot::Get().ExchangeButton.Follow();
  }

  void OnOpenChange() {
    ui::UIRoot& ui = ui::UIRoot::Get();
    if (player_.Logic.Inventory.IsOpen()) {
      ui.BagWindow.Show();
    } else {
      ui.BagWindow.Hide();
    }
    ui.BagButton.FollowBag();
    ui.PullSwordButton.Follow();
    ui.LastPullButton.Follow();
    ui.ItemDetailWindow.Hide();
    player_.StopMeal();  // a blow may have closed the bag while he ate
  }

  void RiseFromSlime() { effect::Effects::Get().SootBurst.Play(player_.X(), player_.Y()); }

  void AutoSave() { ui::UIRoot::Get().OptionToggle.SaveGame(); }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeInventoryReceiver(const PlayerPresenter& player) {
  return std::make_shared<InventoryReceiver>(player);
}

}  // namespace game::player
