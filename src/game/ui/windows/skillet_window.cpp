#include "skillet_window.h"

#include <algorithm>
#include <cstdlib>

#include "game/actor_root.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/threat.h"
#include "game/names/text_id.h"
#include "game/player/items/cooking_converter.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/travel.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/skillet.h"
#include "game/ui/widgets/view.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

constexpr int kNear = 4;  // columns, in whatever row the hero stands

void SkilletWindow::Follow() {
  const auto& skillet = Stage().Things.Skillet;
  if (!skillet.Location.Exists() || std::abs(skillet.Location.X - grid_.X()) > kNear) return Hide();
  const auto& things = Stage().Things;  // the windows of these two lie in the same place
  if (things.Chest.Location.IsAt(Player()) || things.Fountain.Location.IsAt(Player())) return Hide();
  if (!IsShown()) {
    ui_.MessageBox.StopExplaining();
    givesWay_ = {};
    layer_.Alpha(0);  // until `OnFrame` has found out whether it may be seen
    Enable();
  }
  if (!IsOpen()) Made().Get<engine::TouchArea>("Ground").OnClick.To<&SkilletWindow::OnTap>(*this);
  View& view = Shown();
  view.Follow(engine::Point{skillet.Location.ViewX(), skillet.Location.ViewY()});

  const auto count = std::ranges::count_if(skillet.ContentData, &ItemData::Exists);
  std::string title = Data().TextOf(TextID::TIP_TITLE_SKILLET);
  if (count > 0) title += "(" + WideDigits(static_cast<int>(count)) + ")";
  view.Get<Text>("Title").Write(title);
  view.State("cooks", count > 0);
  if (count > 0) return ShowDish(view);
  view.Get<Text>("TextINFO")
      .Write(Data().TextOf(TextID::TIP_CONTENT_SKILLET) + "\n" + Data().TextOf(TextID::ACTION_NAME_FLICK) + "：" +
             Data().TextOf(TextID::BUTTON_TITLE_TAKE_SKILLET));
}

void SkilletWindow::OnFrame(float seconds) {
  if (!IsShown()) return Disable();
  constexpr int kFight = 2;                                                  // columns
  const bool isGone = hp_.Current() <= 0 || player::IsTravelling(Player());  // food may still fall in
  const bool hidesHero = grid_.Y() < Stage().Things.Skillet.Location.Y;      // who stands above the pan
  const bool isInTheWay = isGone || hidesHero || enemy::IsFoeWithin(ui_.Actors.Enemies, kFight);
  layer_.Alpha(givesWay_.Alpha(seconds, ui_.Actors.Enemies, isInTheWay));
}

void SkilletWindow::ShowDish(const View& view) const {
  const player::Dish dish = player::DishOf(Stage().Things.Skillet.ContentData, Data());
  const int bonus = std::min(engine::Nearest((dish.HealFactor - 1) * 100), 999);
  std::string heal = WideDigits(dish.HealValue);
  if (bonus >= 1) heal += "（＋" + WideDigits(bonus) + "％）";
  view.Get<Text>("TextHEAL").Write(heal);

  constexpr engine::Colour kLacks{122, 122, 122, 110};
  const std::pair<const char*, bool> tastes[] = {
      {"Image_AmaAji", dish.Taste.Sweet}, {"Image_SioAji", dish.Taste.Salty},  {"Image_KaraAji", dish.Taste.Hot},
      {"Image_SupaAji", dish.Taste.Sour}, {"Image_UmaVege", dish.Taste.Green}, {"Image_UmaMeat", dish.Taste.Meaty}};
  for (const auto& [image, has] : tastes) view.Get(image).Tint(has ? engine::kWhite : kLacks);
}

}  // namespace game::ui
