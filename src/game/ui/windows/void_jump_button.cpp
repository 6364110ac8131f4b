#include "void_jump_button.h"

#include "game/actor_root.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/travel.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/world_key.h"

namespace game::ui {

constexpr float kHoldTime = 1.92f;                                 // seconds
constexpr float kAppears = 0.24f, kSinks = 0.21f, kRises = 0.36f;  // seconds that the key takes

class VoidJumpKey : public WorldKey {
 public:
  VoidJumpKey(UIRoot& ui, engine::Node& layer, player::Inventory& bag)
      : WorldKey(ui, layer, "Button_VoidJump", kHoldTime), bag_(bag) {}

  void Show() {
    const auto& monument = ui_.Stage.Things.Monument.Location;
    Follow(engine::Point{monument.ViewX(), monument.ViewY()});
    key_.Show(false, kAppears);
  }

 private:
  void OnPress() override {
    sound::SE::Get().Play(EnumSE::SE033_TAP);
    if (bag_.IsOpen()) bag_.Close();  // with an open bag the hero can't leap
    key_.Press(kSinks);
  }

  void OnRelease(bool held) override {
    if (held) player::LeapIntoVoid(ui_.Actors.Player);
    key_.Release(kRises);
  }

  player::Inventory& bag_;
};

void VoidJumpButton::OnStep() {
  if (player::IsOverVoid(Player())) {
    Made(bag_).Show();
  } else {
    Hide();
  }
}

void VoidJumpButton::Hide() {
  if (window_) window_->Hide();
}

}  // namespace game::ui
