#include "item_collection_menu.h"

#include <deque>

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_collection.h"
#include "game/sound/se.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/click_button.h"
#include "game/ui/widgets/view.h"
#include "game/ui/windows/item_collection_detail.h"

namespace game::ui {

using player::ItemCollection;

class CollectionWindow : public View {
 public:
  CollectionWindow(UIRoot& ui, engine::Node& layer, const ItemCollection& found)
      : View(layer, "ItemCollectionMenu"), ui_(ui) {
    close_.OnClick.To<&CollectionWindow::OnClose>(*this);
    ShowItems(found);
    ShowGifts(found);
    sound::SE::Get().Play(EnumSE::SE131_OPTION_WINDOW_OPEN);
  }

 private:
  /// A weapon or a gift. It can be tapped when it was found.
  class Entry {
   public:
    Entry(CollectionWindow& window, Button& button, bool found, ItemName item, Gift gift)
        : window_(window), button_(button), item_(item), gift_(gift) {
      button.Touch.On(found);
      button_.OnClick.To<&Entry::OnTap>(*this);
    }

   private:
    void OnTap() {
      sound::SE::Get().Play(EnumSE::SE033_TAP);
      window_.In("EmptyPage").Get("Invitation").Visible(false);  // it lies where the page opens
      window_.ui_.ItemCollectionDetail.Show(item_, gift_);
    }

    CollectionWindow& window_;
    ClickButton button_;
    ItemName item_;
    Gift gift_;
  };

  void ShowItems(const ItemCollection& found) {
    int place = 0;
    for (const ItemName item : found.Items) {
      if (item == ItemName::NONE) continue;
      auto& icon = In("ItemIcon", place).Get<Pic>("ICON");
      icon.Visible(found.Has(item));
      if (icon.Visible()) icon.ShowItem(Layout::Get().Data.ItemOf(item).ICON_UI);
      entries_.emplace_back(*this, Get<Button>("ItemIcon", place++), icon.Visible(), item, Gift::NONE);
    }
    HideFrom("ItemIcon", place);
  }

  void ShowGifts(const ItemCollection& found) {
    int place = 0;
    for (const Gift gift : found.Gifts) {
      if (gift == Gift::NONE) continue;
      const Parts& parts = In("EnchantIcon", place);
      const bool has = found.Has(gift);
      parts.Get("Tile").Visible(has);
      if (has) {
        const auto& record = Layout::Get().Data.GiftOf(gift);
        parts.Get<Paper>("Tile").Fill(record.COLOR);
        parts.Get<Pic>("ICON").ShowGift(record.ICON);
      }
      entries_.emplace_back(*this, Get<Button>("EnchantIcon", place++), has, ItemName::NONE, gift);
    }
    HideFrom("EnchantIcon", place);
  }

  /// The layout has more places than there are entries.
  void HideFrom(const char* icon, int place) {
    for (; place < Design.Find(icon)->Count; ++place) Get<Button>(icon, place).Visible(false);
  }

  void OnClose() {
    sound::SE::Get().Play(EnumSE::SE132_OPTION_WINDOW_CLOSE);
    ui_.ItemCollectionDetail.Close();
    ui_.ItemCollectionMenu.Close();
  }

  UIRoot& ui_;
  std::deque<Entry> entries_;
  ClickButton close_{Get<Button>("CloseButton")};
};

void ItemCollectionMenu::Show() { Made(found_); }

}  // namespace game::ui
