#include "fountain.h"

#include "game/actor_root.h"
#include "game/core/costume.h"
#include "game/names/costume.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/stage/logic/stage_object.h"

namespace game::stage::view {

namespace {

constexpr engine::Box kBetweenJets = {-8, 7, 8, 24};
constexpr float kBesidePlayer = 14;       // who would hide it
constexpr engine::Point kFeet = {0, -5};  // so low that only the head is seen between the jets
constexpr float kReflectionSize = 0.72f;
constexpr float kReflectionAlpha = 0.7f;
constexpr engine::Colour kBurnt{38, 30, 44, 255};

}  // namespace

Fountain::Fountain(engine::Node& world)
    : body_(world, "FountainBody", kBackObjectDepth),
      mirror_(world, {}, kBackObjectDepth - 1),
      reflection_(mirror_, kFeet) {
  mirror_.Mask(kBetweenJets);
  mirror_.Visible(false);
  reflection_.Wear("USAGI_SWORD_ALIVE");
  reflection_.Replace(paper::Slot::weapon, {});  // or else its hilt would show beside his head
  reflection_.AboveGround(true);
  reflection_.Scale({-kReflectionSize, kReflectionSize});
}

void Fountain::FollowStage(const StageLogic& logic) {
  body_.Stand(logic.Things.Fountain.Location, "DISPLAY");
  body_.X(body_.X() + kBesidePlayer);
  mirror_.Place(body_.Place());
  mirror_.Visible(false);
}

void Fountain::FollowPlayer(const StageLogic& logic, const player::Inventory& bag) {
  const bool wasHere = mirror_.Visible();
  mirror_.Visible(logic.Things.Fountain.Location.IsAt(logic.Actors.Player));
  if (!mirror_.Visible()) return;
  const bool isBurnt = bag.Has(ItemName::SHELL_FLAME_FIRE);  // whoever carries that fire sees himself burnt
  reflection_.Costume("costume-" + std::string(engine::NameOf(CostumeOf(bag.InHand().ItemData))));
  reflection_.OneColour(isBurnt ? std::optional(kBurnt) : std::nullopt);
  if (!wasHere) fade_.Start({.From = 0, .To = kReflectionAlpha, .Length = 0.4f});
}

}  // namespace game::stage::view
