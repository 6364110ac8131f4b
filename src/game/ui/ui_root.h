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

namespace GameSystem {

/// All that lies over the world: gauges, buttons, windows. Presenters, mediators and the flow of the game bring it up
/// to date.
class UIRoot : public engine::Current<UIRoot> {
 public:
  UIRoot(GameSystem::Singleton::SingletonRoot& singleton, GameSystem::World2D::Stage::Logic::LogicRoot& stage,
         GameSystem::World2D::PhantomObject::PhantomObjectRoot& phantomObject);

  void OnStage() const;
  void OnStep() const;
  std::string MeaningAt(engine::Point place) const;  ///< of the foremost sign there
  void Explain(engine::Point place);                 ///< that sign, if one is there
  void ShowFight();                                  ///< what hides it, and takes the pads from him, is closed

  GameSystem::Singleton::SingletonRoot& Singleton;
  GameSystem::World2D::Stage::Logic::LogicRoot& Stage;
  GameSystem::World2D::PhantomObject::PhantomObjectRoot& PhantomObject;
  UI::Layout Layout;

 private:
  friend class UI::Feature;
  std::vector<UI::Feature*> features_;

 public:
  UI::VariantStates VariantStatesV2{*this};
  UI::HP HP{*this};
  UI::CountSoot CountSoot{*this};
  UI::CommandManager Command{*this};
  UI::EnemyHP EnemyHP{*this};
  UI::BossVoidHpBar BossVoidHpBar{*this};
  UI::BossTowerEatBar BossTowerEatBar{*this};
  UI::BossShellFlameEquip BossShellFlameEquip{*this};
  UI::BossMagMineMagma BossMagMineMagma{*this};
  UI::BossGuardBar BossGuardBar{*this};
  UI::BossDarkForestBar BossDarkForestBar{*this};
  UI::BossBeachSharkBar BossBeachSharkBar{*this};
  UI::BossAshDriftChain BossAshDriftChain{*this};
  UI::ChanceDance ChanceDance{*this};
  UI::KeepersGauges KeepersGauges{
      *this,
      {&BossVoidHpBar, &BossTowerEatBar, &BossShellFlameEquip, &BossMagMineMagma, &BossGuardBar, &BossDarkForestBar,
       &BossBeachSharkBar, &BossAshDriftChain, &ChanceDance}};
  UI::Map Map{*this};
  UI::MapNameCutIN MapNameCutIN{*this};
  UI::EndRoll EndRoll{*this};
  UI::AbilityName AbilityName{*this};
  UI::FingerGesture FingerGesture{*this};
  UI::NutrientIndicator NutrientIndicator{*this};
  UI::SkilletWindow SkilletWindow{*this};
  UI::TipMsg TipMsg{*this};
  UI::FountainWindow FountainWindow{*this};
  UI::GuitarWindow GuitarWindow{*this};
  UI::Button_ItemBank Button_ItemBank{*this};
  UI::Button_TakeDropItem Button_TakeDropItem{*this};
  UI::Button_Inventory Button_Inventory{*this};
  UI::Button_Bag Button_Bag{*this};
  UI::Button_ExchangeEquip Button_ExchangeEquip{*this};
  UI::ShootItemToBag ShootItemToBag{*this};
  UI::ItemDetailWindow ItemDetailWindow{*this};
  UI::Button_WarpList Button_WarpList{*this};
  UI::MessageBox MessageBox{*this};
  UI::Button_Cooking Button_Cooking{*this};
  UI::Button_Injection Button_Injection{*this};
  UI::Button_VoidJump Button_VoidJump{*this};
  UI::Button_CarryVoid Button_CarryVoid{*this};
  UI::Button_KumonoIto Button_KumonoIto{*this};
  UI::Button_LastPullSword Button_LastPullSword{*this};
  UI::Fade DeathFade{*this};  ///< the options lie in front of it, and of what he is asked there
  UI::Button_GameOver Button_GameOver_Retry{*this, "Button_GameOver_Retry", ENUM::ActionKey::KEY_GAME_OVER_RETRY_CLICK};
  UI::Button_GameOver Button_GameOver_Recall{*this, "Button_GameOver_Recall",
                                             ENUM::ActionKey::KEY_GAME_OVER_RECALL_CLICK};
  UI::OptionWindow OptionWindow{*this};
  UI::Button_DragCockpict Button_DragCockpict{*this};
  UI::Button_DragMap Button_DragMap{*this};
  UI::ItemCollectionMenu ItemCollectionMenu{*this};
  UI::ItemCollectionDetail ItemCollectionDetail{*this};
  UI::OptionLanguage OptionLanguage{*this};
  UI::DeleteSaveData DeleteSaveData{*this};
  UI::OptionToggle OptionToggle{*this};
  UI::OpeningLogo OpeningLogo{*this};
  UI::Opening Opening{*this};
  UI::Fade Fade{*this};
  UI::BlackFade BlackFade{*this};
  UI::BreakSwordPicture BreakSwordPicture{*this};
  UI::KirieFade KirieFade{*this};
  UI::FirstAshInWindow FirstAshInWindow{*this};
  UI::AndroidBackButtonQuit AndroidBackButtonQuit{*this};  ///< in front of all, also of the last picture
};

}  // namespace GameSystem
