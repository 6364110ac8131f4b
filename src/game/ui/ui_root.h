#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/current.h"
#include "engine/geometry.h"
#include "engine/owner.h"
#include "game/forward.h"

namespace game::ui {

/// All that lies over the world: gauges, buttons, windows. Presenters and the flow of the game bring them up to date.
/// Whoever calls a feature includes its header: here, `class` only names it.
class UIRoot : public engine::Current<UIRoot>, engine::Owner {
  template <class Part, class... With>
  Part& Make(With&... with);

 public:
  UIRoot(SharedRoot& shared, stage::StageLogic& stage, ActorRoot& actors);
  ~UIRoot();

  void OnStage() const;
  void OnStep() const;
  std::string MeaningAt(engine::Point place) const;  ///< explains what is seen there; "" when there is nothing
  void Explain(engine::Point place);                 ///< shows that text
  void ShowFight();                                  ///< closes the windows that hide it and take touches from the pads

  SharedRoot& Shared;
  stage::StageLogic& Stage;
  ActorRoot& Actors;

 private:
  friend class Feature;
  // What single features ask of the hero.
  const player::Grid& grid_;
  const player::HP& hp_;
  const player::ItemCollection& collection_;
  const player::Parameter& weapon_;
  player::Inventory& bag_;
  const std::unique_ptr<class Layout> layout_;
  std::vector<class Feature*> features_;  // all those below, in that order

 public:
  // Each is drawn in front of those above it.
  class StateBars& StateBars = Make<class StateBars>(*this);
  class HP& HP = Make<class HP>(*this, hp_);
  class SootCount& SootCount = Make<class SootCount>(*this, bag_);
  class CommandSigns& Command = Make<class CommandSigns>(*this);
  class EnemyHP& EnemyHP = Make<class EnemyHP>(*this, bag_);
  class KeeperVoidBar& KeeperVoidBar = Make<class KeeperVoidBar>(*this);
  class KeeperEatBar& KeeperEatBar = Make<class KeeperEatBar>(*this);
  class KeeperEquip& KeeperEquip = Make<class KeeperEquip>(*this);
  class KeeperMagma& KeeperMagma = Make<class KeeperMagma>(*this);
  class KeeperGuardBar& KeeperGuardBar = Make<class KeeperGuardBar>(*this);
  class KeeperForestBar& KeeperForestBar = Make<class KeeperForestBar>(*this);
  class KeeperSharkBar& KeeperSharkBar = Make<class KeeperSharkBar>(*this);
  class KeeperChain& KeeperChain = Make<class KeeperChain>(*this);
  class ChanceDance& ChanceDance = Make<class ChanceDance>(*this);
  class KeepersGauges& KeepersGauges = Make<class KeepersGauges>(*this);
  class Map& Map = Make<class Map>(*this, grid_);
  class LandTitle& LandTitle = Make<class LandTitle>(*this, grid_);
  class EndRoll& EndRoll = Make<class EndRoll>(*this);
  class AbilityName& AbilityName = Make<class AbilityName>(*this);
  class FingerGesture& FingerGesture = Make<class FingerGesture>(*this);
  class SoilIndicator& SoilIndicator = Make<class SoilIndicator>(*this);
  class SkilletWindow& SkilletWindow = Make<class SkilletWindow>(*this, grid_, hp_);
  class TipWindow& TipWindow = Make<class TipWindow>(*this, grid_, weapon_);
  class FountainWindow& FountainWindow = Make<class FountainWindow>(*this);
  class GuitarWindow& GuitarWindow = Make<class GuitarWindow>(*this);
  class ChestWindow& ChestWindow = Make<class ChestWindow>(*this);
  class TakeButtons& TakeButtons = Make<class TakeButtons>(*this, grid_, hp_, bag_);
  class BagWindow& BagWindow = Make<class BagWindow>(*this, bag_);
  class BagButton& BagButton = Make<class BagButton>(*this);
  class ExchangeButton& ExchangeButton = Make<class ExchangeButton>(*this, bag_);
  class ShootItemToBag& ShootItemToBag = Make<class ShootItemToBag>(*this);
  class ItemDetailWindow& ItemDetailWindow = Make<class ItemDetailWindow>(*this, bag_);
  class WarpList& WarpList = Make<class WarpList>(*this);
  class MessageBox& MessageBox = Make<class MessageBox>(*this);
  class CookingButton& CookingButton = Make<class CookingButton>(*this, grid_, hp_);
  class PullSwordButton& PullSwordButton = Make<class PullSwordButton>(*this, grid_, bag_);
  class VoidJumpButton& VoidJumpButton = Make<class VoidJumpButton>(*this, bag_);
  class CarryVoidButton& CarryVoidButton = Make<class CarryVoidButton>(*this);
  class SpiderThreadButton& SpiderThreadButton = Make<class SpiderThreadButton>(*this, grid_, bag_);
  class LastPullButton& LastPullButton = Make<class LastPullButton>(*this);
  class Fade& DeathFade = Make<class Fade>(*this);  ///< after a death; behind its buttons and the options
  struct RetryButton& RetryButton = Make<struct RetryButton>(*this, bag_);
  struct HomeButton& HomeButton = Make<struct HomeButton>(*this, bag_);
  class OptionWindow& OptionWindow = Make<class OptionWindow>(*this);
  class CockpitFrame& CockpitFrame = Make<class CockpitFrame>(*this);
  class MapFrame& MapFrame = Make<class MapFrame>(*this);
  class ItemCollectionMenu& ItemCollectionMenu = Make<class ItemCollectionMenu>(*this, collection_);
  class ItemCollectionDetail& ItemCollectionDetail = Make<class ItemCollectionDetail>(*this);
  class OptionLanguage& OptionLanguage = Make<class OptionLanguage>(*this);
  class DeleteSaveData& DeleteSaveData = Make<class DeleteSaveData>(*this);
  class OptionToggle& OptionToggle = Make<class OptionToggle>(*this);
  class OpeningLogo& OpeningLogo = Make<class OpeningLogo>(*this);
  class Opening& Opening = Make<class Opening>(*this);
  class Fade& Fade = Make<class Fade>(*this);       ///< black until the first stage is there, and in one ending
  class Fade& BlackFade = Make<class Fade>(*this);  ///< black before the picture that ends the game
  class EyeEnding& EyeEnding = Make<class EyeEnding>(*this);
  class SwordCurtain& SwordCurtain = Make<class SwordCurtain>(*this);
  class EmberPicture& EmberPicture = Make<class EmberPicture>(*this);
  class BackKey& BackKey = Make<class BackKey>(*this);
};

}  // namespace game::ui
