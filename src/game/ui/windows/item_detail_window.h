#pragma once

#include <vector>

#include "engine/slots.h"
#include "game/core/measures.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/drag_window.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// The card of one item in the bag: its gifts, its soot, and at the fountain what can be washed off.
class ItemDetailWindow : public Feature {
 public:
  ItemDetailWindow(UIRoot& ui, const player::Inventory& bag);

  bool IsShown() const { return itemBoxIndex_ >= 0; }
  int ShownIndex() const { return itemBoxIndex_; }
  engine::Point Wanted() const { return drag_.Wanted(); }  ///< where the player has put it
  bool IsSootChosen() const { return washSoot_; }          ///< to be washed off; otherwise it is the gift
  Gift ChosenGift() const { return washGift_; }
  void LoadPlace();
  void ResetPlace();
  void Show(int itemBoxIndex);  ///< -1 closes it
  void Hide();
  void Tell() const;  ///< shows what that item is good for
  void OnStep() override { Hide(); }

 private:
  /// One gift of the item. At the fountain the player washes it off by a hold.
  class Row {
   public:
    Row(ItemDetailWindow& window, View& view, int index);

    void Show(Gift gift, const ItemData& item, bool hasRoom);
    void Hide();
    void ShowWash(bool canWash);
    bool HasCost() const { return hasCost_; }

   private:
    void HasRoom(bool hasRoom);
    void OnFingerDown(const engine::Touch&) { window_.Wash(false, gift_, true); }
    void OnFingerUp(const engine::Touch&) { window_.Wash(false, gift_, false); }
    void OnFingerEnd(const engine::Touch&) { window_.EndWash(false, gift_); }

    ItemDetailWindow& window_;
    Paper& paper_;
    const Parts& parts_;
    Pic& wasted_;  // is seen when the hero's weapon has no room for the gift
    engine::TouchArea& wash_ = parts_.Get<engine::TouchArea>("WashButton");
    Gift gift_{};
    bool hasCost_ = false;
  };

  const ItemData& Item() const;
  std::vector<Gift> LostGifts() const;
  int ShowGifts();  ///< returns how many there are
  void ShowTotal(bool allHaveCost);
  void ShowPlaces(bool shown);
  void ShowStat();
  void ShowFrame(int gifts, int freePlaces);
  void ShowWash(int gifts);

  bool IsWashing(bool soot, Gift gift) const { return washing_ && soot == washSoot_ && gift == washGift_; }
  void Wash(bool soot, Gift gift, bool press);
  void EndWash(bool soot, Gift gift);
  void OnSootDown(const engine::Touch&) { Wash(true, {}, true); }
  void OnSootUp(const engine::Touch&) { Wash(true, {}, false); }
  void OnSootEnd(const engine::Touch&) { EndWash(true, {}); }
  void OnTell(const engine::Touch&);
  void OnGrip();
  void Fit();
  void OnMove();
  void OnDrop();

  const player::Inventory& bag_;
  engine::Node lift_{layer_};  // moves a long card up, so that all of it is seen
  View view_{lift_, "ItemDetailWindow"};
  DragWindow drag_{view_, view_.Get<engine::TouchArea>("DragWindow")};
  engine::Slots<Row, kGiftSlots> rows_{*this, view_};
  engine::TouchArea& washSootArea_ = view_.Get<engine::TouchArea>("CountSootButton");
  Pic& ear_ = view_.Get<Pic>("DragEar");  // the handle's sign, or a rabbit's ears while the card is moved
  engine::Point gripped_;                 // where the card lay when a finger took it
  int itemBoxIndex_ = -1;                 // the item's slot in the bag
  bool washing_ = false;
  bool washSoot_ = false;
  Gift washGift_{};
};

}  // namespace game::ui
