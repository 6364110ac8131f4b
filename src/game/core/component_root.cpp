#include "component_root.h"

#include "engine/number.h"
#include "engine/screen.h"
#include "game/enemy/threat.h"
#include "game/player/model/player_model.h"
#include "language.h"

namespace GameSystem {

using namespace Singleton::BinarySaveData;

namespace {

/// A volume of 0.29 is a little less than that: without the addition it would lose a step at each start.
int ToPercent(float volume) { return static_cast<int>(volume * 100 + 0.001f); }

}  // namespace

ComponentRoot::ComponentRoot(const DataAsset::Root& data)
    : Singleton(data), World2D(Singleton), UI(Singleton, World2D.Stage.Logic, World2D.PhantomObject) {
  ConnectProperty();
  for (auto* const hint : {&FirstStep, &StuckStep}) hint->State("STEP", true);
  StepToKeeper.State("NEARER", true);
  FirstStepBack.State("STEP_BACK", true);
  FirstSign.State("SIGN", true);
  World2D.PhantomObject.Player.Whole.Connect(Singleton.BinarySaveData);
}

static bool IsWaiting(const World2D::PhantomObject::Player::Model::PlayerParts& player) {
  const auto& action = player.Action;
  return !player.Grid.IsMoving() && !action.IsCharging() && !action.IsAttacking() && !player.Inventory.States_IsOpen();
}

/// Who has come to an end knows how to walk. Only one of the ends is counted; the other one leaves him a mask.
static bool IsVeteran(const ComponentRoot& root) {
  return root.World2D.Stage.Logic.Primary.Infomation.ComplatedGameCount > 0 ||
         root.World2D.PhantomObject.Player.Inventory.ItemBox_MAIN().ItemData.ToHas(ENUM::Enchant::VOID_MASK);
}

/// With open options, the pads are covered with handles.
bool ComponentRoot::IsPlaying() const {
  return Flow.GetSchedule() == ENUM::Schedule::WAIT_FIELD && !UI.OptionWindow.IsVisualized();
}

bool ComponentRoot::IsInWood() const {
  return World2D.Stage.Logic.Primary.Infomation.StageName_Now == ENUM::Stage::INTRODUCTION;
}

/// The very first step, and in the first lands each wall and each thing that bars the way: nobody sees that a step
/// climbs the one and cuts the other.
bool ComponentRoot::AwaitsStep() const {
  const auto& stage = World2D.Stage.Logic;
  const auto& player = World2D.PhantomObject.Player;
  if (!IsPlaying()) return false;
  if (IsInWood() && player.Grid.X() <= stage.Primary.StartPoint.Location.X) return true;
  if (!IsInWood() && stage.Primary.Infomation.StageCategory_Now != ENUM::StageCategory::ASH_DRIFT) return false;
  if (IsVeteran(*this)) return false;
  if (!IsWaiting(player) || World2D::PhantomObject::Enemy::FindThreat(player.Enemy)) return false;
  const int ahead = player.Enemy.FindEnemyToIndex(player.Grid.X() + 1, player.Grid.Y(), true);
  if (ahead >= 0) {
    const auto& thing = player.Enemy.EnemyList[ahead].Logic;
    return thing.Parameter.IS_BARRICADE && thing.Parameter.DAMAGE_RATE.Of(ENUM::AttackElement::SLASH) > 0;
  }
  const auto* here = stage.Field.FindGround(player.Grid.X(), player.Grid.Y());
  return here && here->Exist_JointRight() && !here->JointLock_Right && here->JointRightY < here->Y;
}

/// Before his very first step, and where he fell into the drift: there lies something behind him. Later, whoever holds
/// his guard up while nobody strikes may want to go there, as a finger that stays runs ahead.
bool ComponentRoot::MayTurnBack() const {
  const auto& stage = World2D.Stage.Logic;
  const auto& player = World2D.PhantomObject.Player;
  if (IsInWood()) return AwaitsStep();
  if (!IsPlaying() || IsVeteran(*this)) return false;
  if (player.Guard.State_Current() == ENUM::GuardCategory::HOLD)
    return stage.Primary.Infomation.StageCategory_Now == ENUM::StageCategory::ASH_DRIFT &&
           !World2D::PhantomObject::Enemy::FindThreat(player.Enemy);
  return stage.Primary.Infomation.StageName_Now == ENUM::Stage::ASH_DRIFT_01 && IsWaiting(player) &&
         player.Grid.X() == stage.Primary.StartPoint.Location.X;
}

/// All signs are new to him, and each answers to a tap. In the wood he is told wherever he rests, before the sword asks
/// for his hand; in the drift where he landed. The hint lies where a second gift's name would.
bool ComponentRoot::AwaitsFirstReading() const {
  const auto& stage = World2D.Stage.Logic;
  const auto& player = World2D.PhantomObject.Player;
  const int x = player.Grid.X(), start = stage.Primary.StartPoint.Location.X;
  const bool rests = IsInWood() ? x > start && x < stage.StageObject.InjectionGate.Location.X - 2
                                : stage.Primary.Infomation.StageName_Now == ENUM::Stage::ASH_DRIFT_01 && x <= start + 2;
  return rests && !IsVeteran(*this) && !Voice.HasRead() && IsPlaying() && IsWaiting(player) &&
         !UI.Button_Bag.ShowsHow() && player.Inventory.ItemBox_MAIN().ItemData.ToEnchantedValue() <= 1;
}

/// Who waits for the bound keeper has to stay close to him, as his sign says until he stands up.
bool ComponentRoot::AwaitsCompany() const {
  const auto& player = World2D.PhantomObject.Player;
  if (World2D.Stage.Logic.Primary.Infomation.StageName_Now != ENUM::Stage::ASH_DRIFT_05 || !IsPlaying() ||
      !IsWaiting(player))
    return false;
  const int x = player.Grid.X(), y = player.Grid.Y();
  const int found = player.Enemy.FindEnemyToIndex(x + 2, y, true);
  if (found < 0 || player.Enemy.FindEnemyToIndex(x + 1, y, true) >= 0) return false;
  return player.Enemy.EnemyList[found].Logic.ID() == ENUM::Enemy::BOSS_ASHDRIFT_CLAYMORE &&
         UI.EnemyHP.KeepersGift() == ENUM::Enchant::GIVE_ASH;
}

void ComponentRoot::ConnectProperty() {
  Singleton.BinarySaveData.Property.Live = [this](Property_BinaryData& record) {
    const auto& stage = World2D.Stage.Logic;
    const ENUM::Stage now = stage.Primary.Infomation.StageName_Now;
    if (now != ENUM::Stage::NONE) record.NowStageNumber = now;  // none is loaded yet
    record.CompletedGameCount = stage.Primary.Infomation.ComplatedGameCount;
    record.UseLanguage = static_cast<int>(STATIC_LANGUAGE::USE_LANGUAGE());
    record.Nutrient = stage.Nutrient.NowValue();
    record.SoundVolume_BGM = ToPercent(Singleton.Sound.MasterVolume.BGM());
    record.SoundVolume_SE = ToPercent(Singleton.Sound.MasterVolume.SE());
    record.DPIFactorVolume = engine::Nearest(engine::Screen::Get().RenderingScale() * 100);
    record.OptionMapDisplay = stage.Primary.UIMapView.OptionMapDisplay;
    const auto keep = [](engine::Point place, float& x, float& y) { x = place.x, y = place.y; };
    keep(UI.Button_Bag.Wanted(), record.BagToggleWindow_X, record.BagToggleWindow_Y);
    keep(UI.Button_ExchangeEquip.Wanted(), record.ExchangeWindow_X, record.ExchangeWindow_Y);
    keep(UI.Button_DragCockpict.Wanted(), record.CockpitWindow_X, record.CockpitWindow_Y);
    keep(UI.Button_DragMap.Wanted(), record.MapWindow_X, record.MapWindow_Y);
    keep(UI.Button_Inventory.Wanted(), record.InventoryWindow_X, record.InventoryWindow_Y);
    keep(UI.ItemDetailWindow.Wanted(), record.ItemDetailWindow_X, record.ItemDetailWindow_Y);
    PlayPad.Save(record);
  };
}

}  // namespace GameSystem
