#include "button_void_jump.h"

#include "game/names/enum_se.h"
#include "game/phantom_object_root.h"
#include "game/player/items/inventory_manager.h"
#include "game/player/model/player_parts.h"
#include "game/player/model/travel.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/world_key.h"

namespace game::ui {

constexpr float OnChargeTimeLength = 1.92f, OnPressAnimationTime = 0.21f, OnReleaseAnimationTime = 0.36f;
constexpr float kAppear = 0.24f;

class VoidJumpKey : public WorldKey {
 public:
  VoidJumpKey(UIRoot& ui, engine::Node& layer) : WorldKey(ui, layer, "Button_VoidJump", OnChargeTimeLength) {}

  void Display() {
    const auto& monument = ui_.Stage.StageObject.Monument.Location;
    Follow(engine::Point{monument.ViewX(), monument.ViewY()});
    key_.Show(false, true, kAppear);
  }

  void Hide() { key_.Hide(); }

 private:
  void OnPress() override {
    sound::SE::Get().Play(EnumSE::SE033_TAP);
    auto& inventory = ui_.PhantomObject.Player.Inventory;
    if (inventory.IsOpen()) inventory.Close();
    key_.OnPress(OnPressAnimationTime);
  }

  void OnRelease(bool held) override {
    if (held) player::LeapIntoVoid(ui_.PhantomObject.Player);
    key_.OnRelease(OnReleaseAnimationTime);
  }
};

void Button_VoidJump::OnStep() {
  if (player::IsOverVoid(Player())) {
    Made().Display();
  } else {
    Hide();
  }
}

void Button_VoidJump::Hide() {
  if (window_) window_->Hide();
}

}  // namespace game::ui
