#include "chest_window.h"

#include <deque>

#include "game/player/input/input.h"
#include "game/sound/se.h"
#include "game/stage/logic/chest.h"
#include "game/ui/widgets/item_button.h"
#include "game/ui/widgets/view.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

class ChestPage : public View {
 public:
  ChestPage(UIRoot& ui, engine::Node& layer) : View(layer, "Button_ItemBank"), chest_(ui.Stage.Things.Chest) {
    for (int i = 0; i < static_cast<int>(chest_.ItemData.size()); ++i) slots_.emplace_back(*this, i);
  }

  void Open() {
    Visible(true);
    Follow(engine::Point{chest_.Location.ViewX(), chest_.Location.ViewY()});
    ShowItems();
    rise_.Start({.From = -2, .To = 0, .Length = 0.1f, .Whole = true});
    sound::SE::Get().Play(EnumSE::SE003_OPEN_WINDOW);
  }

  void ShowItems() {
    for (std::size_t i = 0; i < slots_.size(); ++i) slots_[i].Show(chest_.ItemData[i]);
  }

  int Selected() const { return selected_; }

 private:
  class Slot {
   public:
    Slot(ChestPage& window, int index)
        : window_(window), index_(index), button_(window.Get<ItemButton>("ItemButton", index)) {
      button_.Touch.OnPress.To<&Slot::OnFingerDown>(*this);
      button_.Touch.OnEnd.To<&Slot::OnFingerEnd>(*this);
      button_.Touch.OnClick.To<&Slot::OnTap>(*this);
    }

    void Show(const ItemData& item) { button_.Show(item); }

   private:
    void OnFingerDown(const engine::Touch&) { button_.OnPointerDown(); }
    void OnFingerEnd(const engine::Touch&) { button_.OnPointerUp(); }
    void OnTap(const engine::Touch&) { window_.Select(index_); }

    ChestPage& window_;
    int index_;
    ItemButton& button_;
  };

  void Rise(float y) { Shift({0, y}); }

  void Select(int slot) {
    selected_ = slot;
    player::Input::Get().Take(ActionKey::KEY_ITEM_BANK_CLICK);
  }

  const stage::Chest& chest_;
  std::deque<Slot> slots_;
  engine::Tween rise_{*this, &ChestPage::Rise};
  int selected_ = -1;
};

void ChestWindow::OnStep() {
  if (!Stage().Things.Chest.Location.IsAt(Player())) return Hide();
  ui_.MessageBox.StopExplaining();
  Made().Open();
}

void ChestWindow::FollowContent() {
  if (IsShown()) window_->ShowItems();
}

void ChestWindow::Hide() {
  if (window_) window_->Visible(false);
}

int ChestWindow::ChosenIndex() const { return window_ ? window_->Selected() : -1; }

bool ChestWindow::IsShown() const { return window_ && window_->Visible(); }

}  // namespace game::ui
