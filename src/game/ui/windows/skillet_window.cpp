#include "skillet_window.h"

#include <algorithm>
#include <cstdlib>

#include "game/core/data_asset_root.h"
#include "game/player/items/cooking_converter.h"
#include "game/player/logic/grid.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/skillet.h"
#include "game/ui/widgets/view.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

constexpr int kNear = 4;  // columns

void SkilletWindow::Follow() {
  const auto& skillet = Stage().Things.Skillet;
  if (!skillet.Location.Exists() || std::abs(skillet.Location.X - Player().Grid.X()) > kNear) return Hide();
  const auto& here = Stage().Things;  // these two have their own to say, in the same place
  if (here.Chest.Location.IsAt(Player()) || here.Fountain.Location.IsAt(Player())) return Hide();
  if (!IsShown()) ui_.MessageBox.StopExplaining();
  if (!IsOpen()) Made().Get<engine::TouchArea>("Ground").OnClick.To<&SkilletWindow::OnTap>(*this);
  View& view = Shown();
  view.Follow(engine::Point{skillet.Location.ViewX(), skillet.Location.ViewY()});

  const auto things = std::ranges::count_if(skillet.ContentData, &ItemData::Exists);
  std::string title = Data().TextOf(TextID::TIP_TITLE_SKILLET);
  if (things > 0) title += "(" + WideDigits(static_cast<int>(things)) + ")";
  view.Get<Text>("Title").Write(title);
  view.State("cooks", things > 0);
  if (things > 0) return ShowDish(view);
  view.Get<Text>("TextINFO")
      .Write(Data().TextOf(TextID::TIP_CONTENT_SKILLET) + "\n" + Data().TextOf(TextID::ACTION_NAME_FLICK) + "：" +
             Data().TextOf(TextID::BUTTON_TITLE_TAKE_SKILLET));
}

void SkilletWindow::ShowDish(const View& view) const {
  const player::Dish dish = player::ToDish(Stage().Things.Skillet.ContentData, Data());
  const int bonus = std::min(engine::Nearest((dish.HealMultiX - 1) * 100), 999);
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
