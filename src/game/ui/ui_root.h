#pragma once

#include <vector>

#include "engine/current.h"
#include "game/forward.h"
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

/// All that lies over the world: gauges, buttons, windows. Presenters, mediators and the flow of the game bring it up
/// to date.
class UIRoot : public engine::Current<UIRoot> {
 public:
  UIRoot(SingletonRoot& singleton, stage::LogicRoot& stage, PhantomObjectRoot& phantomObject);

  void OnStage() const;
  void OnStep() const;
  std::string MeaningAt(engine::Point place) const;  ///< of the foremost sign there
  void Explain(engine::Point place);                 ///< that sign, if one is there
  void ShowFight();                                  ///< what hides it, and takes the pads from him, is closed

  SingletonRoot& Singleton;
  stage::LogicRoot& Stage;
  PhantomObjectRoot& PhantomObject;
  ui::Layout Layout;

 private:
  friend class Feature;
  std::vector<Feature*> features_;

 public:
  VariantStates VariantStatesV2{*this};
  ui::HP HP{*this};
  ui::CountSoot CountSoot{*this};
  CommandManager Command{*this};
  ui::EnemyHP EnemyHP{*this};
  ui::BossVoidHpBar BossVoidHpBar{*this};
  ui::BossTowerEatBar BossTowerEatBar{*this};
  ui::BossShellFlameEquip BossShellFlameEquip{*this};
  ui::BossMagMineMagma BossMagMineMagma{*this};
  ui::BossGuardBar BossGuardBar{*this};
  ui::BossDarkForestBar BossDarkForestBar{*this};
  ui::BossBeachSharkBar BossBeachSharkBar{*this};
  ui::BossAshDriftChain BossAshDriftChain{*this};
  ui::ChanceDance ChanceDance{*this};
  ui::KeepersGauges KeepersGauges{
      *this,
      {&BossVoidHpBar, &BossTowerEatBar, &BossShellFlameEquip, &BossMagMineMagma, &BossGuardBar, &BossDarkForestBar,
       &BossBeachSharkBar, &BossAshDriftChain, &ChanceDance}};
  ui::Map Map{*this};
  ui::MapNameCutIN MapNameCutIN{*this};
  ui::EndRoll EndRoll{*this};
  ui::AbilityName AbilityName{*this};
  ui::FingerGesture FingerGesture{*this};
  ui::NutrientIndicator NutrientIndicator{*this};
  ui::SkilletWindow SkilletWindow{*this};
  ui::TipMsg TipMsg{*this};
  ui::FountainWindow FountainWindow{*this};
  ui::GuitarWindow GuitarWindow{*this};
  ui::Button_ItemBank Button_ItemBank{*this};
  ui::Button_TakeDropItem Button_TakeDropItem{*this};
  ui::Button_Inventory Button_Inventory{*this};
  ui::Button_Bag Button_Bag{*this};
  ui::Button_ExchangeEquip Button_ExchangeEquip{*this};
  ui::ShootItemToBag ShootItemToBag{*this};
  ui::ItemDetailWindow ItemDetailWindow{*this};
  ui::Button_WarpList Button_WarpList{*this};
  ui::MessageBox MessageBox{*this};
  ui::Button_Cooking Button_Cooking{*this};
  ui::Button_Injection Button_Injection{*this};
  ui::Button_VoidJump Button_VoidJump{*this};
  ui::Button_CarryVoid Button_CarryVoid{*this};
  ui::Button_KumonoIto Button_KumonoIto{*this};
  ui::Button_LastPullSword Button_LastPullSword{*this};
  ui::Fade DeathFade{*this};  ///< the options lie in front of it, and of what he is asked there
  Button_GameOver Button_GameOver_Retry{*this, "Button_GameOver_Retry", ActionKey::KEY_GAME_OVER_RETRY_CLICK};
  Button_GameOver Button_GameOver_Recall{*this, "Button_GameOver_Recall", ActionKey::KEY_GAME_OVER_RECALL_CLICK};
  ui::OptionWindow OptionWindow{*this};
  ui::Button_DragCockpict Button_DragCockpict{*this};
  ui::Button_DragMap Button_DragMap{*this};
  ui::ItemCollectionMenu ItemCollectionMenu{*this};
  ui::ItemCollectionDetail ItemCollectionDetail{*this};
  ui::OptionLanguage OptionLanguage{*this};
  ui::DeleteSaveData DeleteSaveData{*this};
  ui::OptionToggle OptionToggle{*this};
  ui::OpeningLogo OpeningLogo{*this};
  ui::Opening Opening{*this};
  ui::Fade Fade{*this};
  ui::BlackFade BlackFade{*this};
  ui::BreakSwordPicture BreakSwordPicture{*this};
  ui::KirieFade KirieFade{*this};
  ui::FirstAshInWindow FirstAshInWindow{*this};
  ui::AndroidBackButtonQuit AndroidBackButtonQuit{*this};  ///< in front of all, also of the last picture
};

}  // namespace game::ui
