#include "ui_root.h"

#include <ranges>

#include "engine/file.h"
#include "game/core/singleton_root.h"
#include "status/ability_name.h"
#include "status/boss_bars.h"
#include "status/chance_dance.h"
#include "status/command_manager.h"
#include "status/count_soot.h"
#include "status/enemy_hp.h"
#include "status/finger_gesture.h"
#include "status/hp.h"
#include "status/map.h"
#include "status/map_name_cut_in.h"
#include "status/nutrient_indicator.h"
#include "status/variant_states.h"
#include "widgets/layout.h"
#include "windows/android_back_button_quit.h"
#include "windows/button_bag.h"
#include "windows/button_carry_void.h"
#include "windows/button_cooking.h"
#include "windows/button_exchange_equip.h"
#include "windows/button_game_over.h"
#include "windows/button_injection.h"
#include "windows/button_inventory.h"
#include "windows/button_item_bank.h"
#include "windows/button_kumonoito.h"
#include "windows/button_last_pull_sword.h"
#include "windows/button_take_drop_item.h"
#include "windows/button_void_jump.h"
#include "windows/button_warp_list.h"
#include "windows/delete_save_data.h"
#include "windows/drag_frame.h"
#include "windows/end_roll.h"
#include "windows/ending_last_break_sword.h"
#include "windows/fade.h"
#include "windows/first_ash_in_window.h"
#include "windows/fountain_window.h"
#include "windows/guitar_window.h"
#include "windows/item_collection_detail.h"
#include "windows/item_collection_menu.h"
#include "windows/item_detail_window.h"
#include "windows/message_box.h"
#include "windows/opening.h"
#include "windows/opening_logo.h"
#include "windows/option_language.h"
#include "windows/option_toggle.h"
#include "windows/option_window.h"
#include "windows/shoot_item_to_bag.h"
#include "windows/skillet_window.h"
#include "windows/tip_msg.h"

namespace game::ui {

template <class Part, class... With>
Part& UIRoot::Make(With&... with) {
  return Own(std::make_shared<Part>(with...));
}

UIRoot::UIRoot(SingletonRoot& singleton, stage::LogicRoot& stage, PhantomObjectRoot& phantomObject)
    : Singleton(singleton),
      Stage(stage),
      PhantomObject(phantomObject),
      layout_(std::make_unique<Layout>(singleton.DataAsset, engine::AssetFolder() / "art")) {}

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
  OptionWindow.Clear();
  AndroidBackButtonQuit.Destroy();
}

}  // namespace game::ui
