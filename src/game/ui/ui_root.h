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
class BackKey;
class BlackFade;
class KeeperChain;
class KeeperSharkBar;
class KeeperForestBar;
class KeeperGuardBar;
class KeeperMagma;
class KeeperEquip;
class KeeperEatBar;
class KeeperVoidBar;
class BreakSwordPicture;
class BagButton;
class CarryVoidButton;
class CookingButton;
class CockpitFrame;
class MapFrame;
class ExchangeButton;
struct HomeButton;
struct RetryButton;
class PullSwordButton;
class BagWindow;
class ChestWindow;
class SpiderThreadButton;
class LastPullButton;
class TakeButtons;
class VoidJumpButton;
class WarpList;
class ChanceDance;
class CommandSigns;
class SootCount;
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
class SwordCurtain;
class Layout;
class Map;
class LandTitle;
class MessageBox;
class SoilIndicator;
class Opening;
class OpeningLogo;
class OptionLanguage;
class OptionToggle;
class OptionWindow;
class ShootItemToBag;
class SkilletWindow;
class TipWindow;
class StateBars;

/// All that lies over the world: gauges, buttons, windows. Presenters, mediators and the flow of the game bring it up
/// to date. Whoever calls one of them includes its header.
class UIRoot : public engine::Current<UIRoot>, engine::Parts {
  template <class Part, class... With>
  Part& Make(With&... with);

 public:
  UIRoot(SharedRoot& shared, stage::StageLogic& stage, ActorRoot& actors);
  ~UIRoot();

  void OnStage() const;
  void OnStep() const;
  std::string MeaningAt(engine::Point place) const;  ///< of the foremost sign there
  void Explain(engine::Point place);                 ///< that sign, if one is there
  void ShowFight();                                  ///< what hides it, and takes the pads from him, is closed

  SharedRoot& Shared;
  stage::StageLogic& Stage;
  ActorRoot& Actors;

 private:
  friend class Feature;
  const std::unique_ptr<ui::Layout> layout_;
  std::vector<Feature*> features_;

 public:
  ui::StateBars& StateBars = Make<ui::StateBars>(*this);
  ui::HP& HP = Make<ui::HP>(*this);
  ui::SootCount& SootCount = Make<ui::SootCount>(*this);
  CommandSigns& Command = Make<CommandSigns>(*this);
  ui::EnemyHP& EnemyHP = Make<ui::EnemyHP>(*this);
  ui::KeeperVoidBar& KeeperVoidBar = Make<ui::KeeperVoidBar>(*this);
  ui::KeeperEatBar& KeeperEatBar = Make<ui::KeeperEatBar>(*this);
  ui::KeeperEquip& KeeperEquip = Make<ui::KeeperEquip>(*this);
  ui::KeeperMagma& KeeperMagma = Make<ui::KeeperMagma>(*this);
  ui::KeeperGuardBar& KeeperGuardBar = Make<ui::KeeperGuardBar>(*this);
  ui::KeeperForestBar& KeeperForestBar = Make<ui::KeeperForestBar>(*this);
  ui::KeeperSharkBar& KeeperSharkBar = Make<ui::KeeperSharkBar>(*this);
  ui::KeeperChain& KeeperChain = Make<ui::KeeperChain>(*this);
  ui::ChanceDance& ChanceDance = Make<ui::ChanceDance>(*this);
  ui::KeepersGauges& KeepersGauges = Make<ui::KeepersGauges>(*this);
  ui::Map& Map = Make<ui::Map>(*this);
  ui::LandTitle& LandTitle = Make<ui::LandTitle>(*this);
  ui::EndRoll& EndRoll = Make<ui::EndRoll>(*this);
  ui::AbilityName& AbilityName = Make<ui::AbilityName>(*this);
  ui::FingerGesture& FingerGesture = Make<ui::FingerGesture>(*this);
  ui::SoilIndicator& SoilIndicator = Make<ui::SoilIndicator>(*this);
  ui::SkilletWindow& SkilletWindow = Make<ui::SkilletWindow>(*this);
  ui::TipWindow& TipWindow = Make<ui::TipWindow>(*this);
  ui::FountainWindow& FountainWindow = Make<ui::FountainWindow>(*this);
  ui::GuitarWindow& GuitarWindow = Make<ui::GuitarWindow>(*this);
  ui::ChestWindow& ChestWindow = Make<ui::ChestWindow>(*this);
  ui::TakeButtons& TakeButtons = Make<ui::TakeButtons>(*this);
  ui::BagWindow& BagWindow = Make<ui::BagWindow>(*this);
  ui::BagButton& BagButton = Make<ui::BagButton>(*this);
  ui::ExchangeButton& ExchangeButton = Make<ui::ExchangeButton>(*this);
  ui::ShootItemToBag& ShootItemToBag = Make<ui::ShootItemToBag>(*this);
  ui::ItemDetailWindow& ItemDetailWindow = Make<ui::ItemDetailWindow>(*this);
  ui::WarpList& WarpList = Make<ui::WarpList>(*this);
  ui::MessageBox& MessageBox = Make<ui::MessageBox>(*this);
  ui::CookingButton& CookingButton = Make<ui::CookingButton>(*this);
  ui::PullSwordButton& PullSwordButton = Make<ui::PullSwordButton>(*this);
  ui::VoidJumpButton& VoidJumpButton = Make<ui::VoidJumpButton>(*this);
  ui::CarryVoidButton& CarryVoidButton = Make<ui::CarryVoidButton>(*this);
  ui::SpiderThreadButton& SpiderThreadButton = Make<ui::SpiderThreadButton>(*this);
  ui::LastPullButton& LastPullButton = Make<ui::LastPullButton>(*this);
  ui::Fade& DeathFade = Make<ui::Fade>(*this);  ///< the options lie in front of it, and of what he is asked there
  ui::RetryButton& RetryButton = Make<ui::RetryButton>(*this);
  ui::HomeButton& HomeButton = Make<ui::HomeButton>(*this);
  ui::OptionWindow& OptionWindow = Make<ui::OptionWindow>(*this);
  ui::CockpitFrame& CockpitFrame = Make<ui::CockpitFrame>(*this);
  ui::MapFrame& MapFrame = Make<ui::MapFrame>(*this);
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
  ui::SwordCurtain& SwordCurtain = Make<ui::SwordCurtain>(*this);
  ui::FirstAshInWindow& FirstAshInWindow = Make<ui::FirstAshInWindow>(*this);
  /// In front of all, also of the last picture.
  ui::BackKey& BackKey = Make<ui::BackKey>(*this);
};

}  // namespace game::ui
