#include "hands.h"

#include "game/names/stage.h"
#include "game/player/input/input.h"
#include "game/player/items/inventory.h"
#include "game/stage/logic/skillet.h"
#include "game/ui/widgets/layout.h"
#include "game/world/world_root.h"
#include "sight.h"

using namespace game;

using engine::NextTurn;
using engine::Point;
using engine::Script;

namespace {

constexpr std::string_view kBag = "Button_Inventory", kBox = "ItemButton";
constexpr float kMealOrWash = 2;  // seconds
constexpr float kFlight = 0.9f;   // of a thing, until it has come down

int Steps(float seconds) { return static_cast<int>(seconds * 60); }

}  // namespace

Hands::Hands(Fingers& fingers, const world::WorldRoot& world, const player::Inventory& bag)
    : fingers_(fingers), world_(world), bag_(bag) {}

Script Hands::Wait(float seconds) {
  for (int step = Steps(seconds); step > 0; --step) co_await NextTurn();
}

Script Hands::Finish() {
  do co_await NextTurn();
  while (!fingers_.IsRested());
}

Script Hands::Tap(Point place) {
  fingers_.Tap(place);
  co_await Finish();
}

Script Hands::Tap(std::string_view feature, std::string_view part, int index) {
  if (const auto place = See(feature, part, index)) fingers_.Tap(*place);
  co_await Finish();
}

Script Hands::Hold(float seconds, std::string_view feature, std::string_view part, int index) {
  if (const auto place = See(feature, part, index)) fingers_.Hold(*place, Steps(seconds));
  co_await Finish();
}

Script Hands::HoldPad(float seconds) {
  fingers_.Hold(Fingers::kLeftPad, Steps(seconds), 0);
  co_await Finish();
}

Script Hands::OpenBag() {
  if (!bag_.IsOpen()) co_await Hold(0.55f, "Button_Bag");
}

Script Hands::CloseBag() {
  if (bag_.IsOpen()) co_await Tap("Button_Bag", "Face");
}

Script Hands::Eat(int box) {
  co_await OpenBag();
  co_await Hold(kMealOrWash, kBag, kBox, box);
}

Script Hands::Wield(int box) {
  if (box == bag_.ReadyIndex()) {  // a tap on its box would only put it away
    co_await CloseBag();
    co_await Tap("Button_ExchangeEquip", "Face");
    co_return;
  }
  co_await OpenBag();
  co_await Tap(kBag, kBox, box);
}

Script Hands::Throw(int box, int side) {
  constexpr float kFar = 36;
  co_await OpenBag();
  const Point way = side == 0 ? Point{0, kFar} : Point{kFar * static_cast<float>(side), 0};
  if (const auto place = See(kBag, kBox, box)) fingers_.Flick(*place, way);
  co_await Wait(kFlight);
}

Script Hands::Wash(int box, std::string_view slip, int row) {
  co_await OpenBag();
  co_await Hold(0.3f, kBag, kBox, box);  // a tap would change the weapon, too
  co_await Hold(kMealOrWash, "ItemDetailWindow", slip, row);
}

Script Hands::Take(Point name) {
  co_await CloseBag();
  co_await Tap(name);
  co_await Wait(kFlight);
}

Script Hands::KickUp() {
  co_await CloseBag();
  fingers_.Flick(Fingers::kLeftPad, {0, 30});
  co_await Wait(kFlight);
}

Script Hands::Cook() {
  co_await CloseBag();
  co_await Hold(world_.Stage.Logic.Things.Skillet.CookingTime() + 0.1f, "Button_Cooking");
  co_await Wait(kFlight);
}

Script Hands::Fish(int rod) {
  if (rod != bag_.InHandIndex()) co_await Wield(rod);
  co_await CloseBag();
  co_await HoldPad(1.5f);
  const auto& keys = world_.Actors.Input.Command;
  for (int step = Steps(kFlight); step > 0 && !keys.IsFlickCombo(); --step) co_await NextTurn();
  fingers_.Flick(Fingers::kLeftPad, {36, 0});
  co_await Wait(kFlight);
}

Script Hands::Fetch(int place) {
  co_await Tap("Button_ItemBank", kBox, place);
  co_await Wait(kFlight);
}

Script Hands::Warp(Stage to) {
  co_await Wait(1.2f);  // until the list has come down
  const auto* const point = game::ui::Layout::Get()["Button_WarpList"].Find(engine::NameOf(to));
  if (const auto place = See("Button_WarpList", point->Spot(0))) co_await Tap(*place);
}

Script Hands::ReadTheEnd() {
  co_await Wait(3);
  co_await Tap("KirieFade", "Button");
}
