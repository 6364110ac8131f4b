#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/current.h"
#include "engine/geometry.h"
#include "engine/parts.h"
#include "game/forward.h"

namespace game::ui {

class AbilityName;
class AndroidBackButtonQuit;
class BlackFade;
class BossAshDriftChain;
class BossBeachSharkBar;
class BossDarkForestBar;
class BossGuardBar;
class BossMagMineMagma;
class BossShellFlameEquip;
class BossTowerEatBar;
class BossVoidHpBar;
class BreakSwordPicture;
class Button_Bag;
class Button_CarryVoid;
class Button_Cooking;
class Button_DragCockpict;
class Button_DragMap;
class Button_ExchangeEquip;
struct Button_GameOver_Recall;
struct Button_GameOver_Retry;
class Button_Injection;
class Button_Inventory;
class Button_ItemBank;
class Button_KumonoIto;
class Button_LastPullSword;
class Button_TakeDropItem;
class Button_VoidJump;
class Button_WarpList;
class ChanceDance;
class CommandManager;
class CountSoot;
class DeleteSaveData;
class EndRoll;
class EnemyHP;
class Fade;
class Feature;
class FingerGesture;
class FirstAshInWindow;
class FountainWindow;
class GuitarWindow;
class HP;
class ItemCollectionDetail;
class ItemCollectionMenu;
class ItemDetailWindow;
class KeepersGauges;
class KirieFade;
class Layout;
class Map;
class MapNameCutIN;
class MessageBox;
class NutrientIndicator;
class Opening;
class OpeningLogo;
class OptionLanguage;
class OptionToggle;
class OptionWindow;
class ShootItemToBag;
class SkilletWindow;
class TipMsg;
class VariantStates;

/// All that lies over the world: gauges, buttons, windows. Presenters, mediators and the flow of the game bring it up
/// to date. Whoever calls one of them includes its header.
class UIRoot : public engine::Current<UIRoot>, engine::Parts {
  template <class Part, class... With>
  Part& Make(With&... with);

 public:
  UIRoot(SingletonRoot& singleton, stage::LogicRoot& stage, PhantomObjectRoot& phantomObject);
  ~UIRoot();

  void OnStage() const;
  void OnStep() const;
  std::string MeaningAt(engine::Point place) const;  ///< of the foremost sign there
  void Explain(engine::Point place);                 ///< that sign, if one is there
  void ShowFight();                                  ///< what hides it, and takes the pads from him, is closed

  SingletonRoot& Singleton;
  stage::LogicRoot& Stage;
  PhantomObjectRoot& PhantomObject;

 private:
  friend class Feature;
  const std::unique_ptr<ui::Layout> layout_;
  std::vector<Feature*> features_;

 public:
  VariantStates& VariantStatesV2 = Make<VariantStates>(*this);
  ui::HP& HP = Make<ui::HP>(*this);
  ui::CountSoot& CountSoot = Make<ui::CountSoot>(*this);
  CommandManager& Command = Make<CommandManager>(*this);
  ui::EnemyHP& EnemyHP = Make<ui::EnemyHP>(*this);
  ui::BossVoidHpBar& BossVoidHpBar = Make<ui::BossVoidHpBar>(*this);
  ui::BossTowerEatBar& BossTowerEatBar = Make<ui::BossTowerEatBar>(*this);
  ui::BossShellFlameEquip& BossShellFlameEquip = Make<ui::BossShellFlameEquip>(*this);
  ui::BossMagMineMagma& BossMagMineMagma = Make<ui::BossMagMineMagma>(*this);
  ui::BossGuardBar& BossGuardBar = Make<ui::BossGuardBar>(*this);
  ui::BossDarkForestBar& BossDarkForestBar = Make<ui::BossDarkForestBar>(*this);
  ui::BossBeachSharkBar& BossBeachSharkBar = Make<ui::BossBeachSharkBar>(*this);
  ui::BossAshDriftChain& BossAshDriftChain = Make<ui::BossAshDriftChain>(*this);
  ui::ChanceDance& ChanceDance = Make<ui::ChanceDance>(*this);
  ui::KeepersGauges& KeepersGauges = Make<ui::KeepersGauges>(*this);
  ui::Map& Map = Make<ui::Map>(*this);
  ui::MapNameCutIN& MapNameCutIN = Make<ui::MapNameCutIN>(*this);
  ui::EndRoll& EndRoll = Make<ui::EndRoll>(*this);
  ui::AbilityName& AbilityName = Make<ui::AbilityName>(*this);
  ui::FingerGesture& FingerGesture = Make<ui::FingerGesture>(*this);
  ui::NutrientIndicator& NutrientIndicator = Make<ui::NutrientIndicator>(*this);
  ui::SkilletWindow& SkilletWindow = Make<ui::SkilletWindow>(*this);
  ui::TipMsg& TipMsg = Make<ui::TipMsg>(*this);
  ui::FountainWindow& FountainWindow = Make<ui::FountainWindow>(*this);
  ui::GuitarWindow& GuitarWindow = Make<ui::GuitarWindow>(*this);
  ui::Button_ItemBank& Button_ItemBank = Make<ui::Button_ItemBank>(*this);
  ui::Button_TakeDropItem& Button_TakeDropItem = Make<ui::Button_TakeDropItem>(*this);
  ui::Button_Inventory& Button_Inventory = Make<ui::Button_Inventory>(*this);
  ui::Button_Bag& Button_Bag = Make<ui::Button_Bag>(*this);
  ui::Button_ExchangeEquip& Button_ExchangeEquip = Make<ui::Button_ExchangeEquip>(*this);
  ui::ShootItemToBag& ShootItemToBag = Make<ui::ShootItemToBag>(*this);
  ui::ItemDetailWindow& ItemDetailWindow = Make<ui::ItemDetailWindow>(*this);
  ui::Button_WarpList& Button_WarpList = Make<ui::Button_WarpList>(*this);
  ui::MessageBox& MessageBox = Make<ui::MessageBox>(*this);
  ui::Button_Cooking& Button_Cooking = Make<ui::Button_Cooking>(*this);
  ui::Button_Injection& Button_Injection = Make<ui::Button_Injection>(*this);
  ui::Button_VoidJump& Button_VoidJump = Make<ui::Button_VoidJump>(*this);
  ui::Button_CarryVoid& Button_CarryVoid = Make<ui::Button_CarryVoid>(*this);
  ui::Button_KumonoIto& Button_KumonoIto = Make<ui::Button_KumonoIto>(*this);
  ui::Button_LastPullSword& Button_LastPullSword = Make<ui::Button_LastPullSword>(*this);
  ui::Fade& DeathFade = Make<ui::Fade>(*this);  ///< the options lie in front of it, and of what he is asked there
  ui::Button_GameOver_Retry& Button_GameOver_Retry = Make<ui::Button_GameOver_Retry>(*this);
  ui::Button_GameOver_Recall& Button_GameOver_Recall = Make<ui::Button_GameOver_Recall>(*this);
  ui::OptionWindow& OptionWindow = Make<ui::OptionWindow>(*this);
  ui::Button_DragCockpict& Button_DragCockpict = Make<ui::Button_DragCockpict>(*this);
  ui::Button_DragMap& Button_DragMap = Make<ui::Button_DragMap>(*this);
  ui::ItemCollectionMenu& ItemCollectionMenu = Make<ui::ItemCollectionMenu>(*this);
  ui::ItemCollectionDetail& ItemCollectionDetail = Make<ui::ItemCollectionDetail>(*this);
  ui::OptionLanguage& OptionLanguage = Make<ui::OptionLanguage>(*this);
  ui::DeleteSaveData& DeleteSaveData = Make<ui::DeleteSaveData>(*this);
  ui::OptionToggle& OptionToggle = Make<ui::OptionToggle>(*this);
  ui::OpeningLogo& OpeningLogo = Make<ui::OpeningLogo>(*this);
  ui::Opening& Opening = Make<ui::Opening>(*this);
  ui::Fade& Fade = Make<ui::Fade>(*this);
  ui::BlackFade& BlackFade = Make<ui::BlackFade>(*this);
  ui::BreakSwordPicture& BreakSwordPicture = Make<ui::BreakSwordPicture>(*this);
  ui::KirieFade& KirieFade = Make<ui::KirieFade>(*this);
  ui::FirstAshInWindow& FirstAshInWindow = Make<ui::FirstAshInWindow>(*this);
  /// In front of all, also of the last picture.
  ui::AndroidBackButtonQuit& AndroidBackButtonQuit = Make<ui::AndroidBackButtonQuit>(*this);
};

}  // namespace game::ui
