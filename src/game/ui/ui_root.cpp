#include "ui_root.h"

#include <ranges>

#include "engine/file.h"
#include "game/actor_root.h"
#include "game/core/shared_root.h"
#include "game/player/logic/player_parts.h"
#include "status/ability_name.h"
#include "status/chance_dance.h"
#include "status/command_signs.h"
#include "status/enemy_hp.h"
#include "status/finger_gesture.h"
#include "status/hp.h"
#include "status/keeper_bars.h"
#include "status/land_title.h"
#include "status/map.h"
#include "status/soil_indicator.h"
#include "status/soot_count.h"
#include "status/state_bars.h"
#include "windows/back_key.h"
#include "windows/bag_button.h"
#include "windows/bag_window.h"
#include "windows/carry_void_button.h"
#include "windows/chest_window.h"
#include "windows/cooking_button.h"
#include "windows/delete_save_data.h"
#include "windows/drag_frame.h"
#include "windows/ember_picture.h"
#include "windows/end_roll.h"
#include "windows/exchange_button.h"
#include "windows/eye_ending.h"
#include "windows/fade.h"
#include "windows/fountain_window.h"
#include "windows/game_over_button.h"
#include "windows/guitar_window.h"
#include "windows/item_collection_detail.h"
#include "windows/item_collection_menu.h"
#include "windows/item_detail_window.h"
#include "windows/last_pull_button.h"
#include "windows/message_box.h"
#include "windows/opening.h"
#include "windows/opening_logo.h"
#include "windows/option_language.h"
#include "windows/option_toggle.h"
#include "windows/option_window.h"
#include "windows/pull_sword_button.h"
#include "windows/shoot_item_to_bag.h"
#include "windows/skillet_window.h"
#include "windows/spider_thread_button.h"
#include "windows/take_buttons.h"
#include "windows/tip_window.h"
#include "windows/void_jump_button.h"
#include "windows/warp_list.h"

namespace game::ui {

template <class Part, class... With>
Part& UIRoot::Make(With&... with) {
  return Own(std::make_shared<Part>(with...));
}

UIRoot::UIRoot(SharedRoot& shared, stage::StageLogic& stage, ActorRoot& actors)
    : Shared(shared),
      Stage(stage),
      Actors(actors),
      grid_(actors.Player.Grid),
      hp_(actors.Player.HP),
      collection_(actors.Player.ItemCollection),
      weapon_(actors.Player.Parameter),
      bag_(actors.Player.Inventory),
      layout_(std::make_unique<Layout>(shared.Data, engine::AssetFolder() / "art")) {}

UIRoot::~UIRoot() = default;

void UIRoot::OnStage() const {
  for (Feature* const feature : features_) feature->OnStage();
}

void UIRoot::OnStep() const {
  for (Feature* const feature : features_) feature->OnStep();
}

std::string UIRoot::MeaningAt(engine::Point place) const {
  for (const Feature* const feature : features_ | std::views::reverse) {
    if (std::string meaning = feature->MeaningAt(place); !meaning.empty()) return meaning;
  }
  return {};
}

void UIRoot::Explain(engine::Point place) {
  if (const std::string meaning = MeaningAt(place); !meaning.empty()) MessageBox.Explain(meaning);
}

void UIRoot::ShowFight() {
  OptionWindow.Close();
  BackKey.Close();
}

}  // namespace game::ui
