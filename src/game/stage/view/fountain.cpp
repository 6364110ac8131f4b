#include "fountain.h"

#include "game/actor_root.h"
#include "game/names/costume.h"
#include "game/player/items/inventory.h"
#include "game/stage/logic/stage_object.h"

namespace game::stage::view {

namespace {

constexpr engine::Box kBetweenJets = {-8, 7, 8, 24};
constexpr float kBeside = 14;             // the player, who would hide it
constexpr engine::Point kFeet = {0, -5};  // so low that his head is seen there
constexpr float kSmaller = 0.72f;
constexpr float kFaint = 0.7f;
constexpr float kFadeTime = 0.4f;
constexpr engine::Colour kBurnt{38, 30, 44, 255};

}  // namespace

Fountain::Fountain(engine::Node& world)
    : body_(world, "FountainBody", kBackObjectDepth), mirror_(world, {}, kBackObjectDepth - 1), head_(mirror_, kFeet) {
  mirror_.Mask(kBetweenJets);
  mirror_.Visible(false);
  head_.Wear("USAGI_SWORD_ALIVE");
  head_.Replace(paper::Slot::weapon, {});
  head_.AboveGround(-1);
  head_.Scale({-kSmaller, kSmaller});
}

void Fountain::FollowStage(const StageLogic& logic) {
  body_.Stand(logic.Things.Fountain.Location, "DISPLAY");
  body_.X(body_.X() + kBeside);
  mirror_.Place(body_.Place());
  mirror_.Visible(false);
  mirrored_ = false;
}

void Fountain::FollowStep(const StageLogic& logic) {
  const bool stands = logic.Things.Fountain.Location.IsAt(logic.Actors.Player);
  if (stands == mirrored_) return;
  mirrored_ = stands;
  mirror_.Visible(stands);
  if (!stands) return;
  const auto& inventory = logic.Actors.Player.Inventory;
  const bool burnt = inventory.Has(ItemName::SHELL_FLAME_FIRE);
  head_.Costume("costume-" + std::string(engine::NameOf(inventory.InHand().ItemData.DefaultCostume())));
  head_.OneColour(burnt ? std::optional(kBurnt) : std::nullopt);
  fade_.Start({.From = 0, .To = kFaint, .Length = kFadeTime});
}

}  // namespace game::stage::view
