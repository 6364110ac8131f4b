#include <algorithm>

#include "behaviour_kind.h"
#include "engine/log.h"
#include "game/core/item_data.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/grid.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/sound/se.h"
#include "game/stage/logic/ground.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/status/map.h"
#include "keeper_tower_arms.h"

namespace game::enemy {

using sound::BGM;
using sound::SE;

namespace {

/// The keeper (the boss) of the tower sits at table until he is struck. With each meal that he steals from the player
/// he becomes stronger. Struck while he eats, he spits the meal out.
class VarazAreer : public TowerArms {
 public:
  explicit VarazAreer(EnemyLogic& logic) : TowerArms(logic) {}

 private:
  Routine* ChooseRoutine() override {
    switch (mode_) {
      case Mode::SLEEP: return nullptr;
      case Mode::FORM_DARK: return NextInDarkCycle();  // he still steals, but eats no more
      default: return NextInNormalCycle();
    }
  }

  Routine* NextInNormalCycle() {
    if (Logic().StolenItem.Exists()) {
      normalActions_ = 0;
      return &Eat;
    }
    if (PlayerIsStaggering()) {
      normalActions_ = 0;
      return &Swing;
    }
    const int position = normalActions_;
    normalActions_ = position == 13 ? 4 : position + 1;  // 0 to 3 come only at first, and after a meal or swing
    switch (position) {
      case 0: return &TriKick;
      case 2:
      case 10: return &LongJumpSlash;
      case 4:
      case 8: return Distance() < 2 ? &DoubleSwing : &TriKick;
      case 6: return &TripleJumpSlash;
      case 12: return &FiveJumpSlash;
      default: return &RunOff;
    }
  }

  Routine* NextInDarkCycle() {
    const int position = darkActions_;
    darkActions_ = (position + 1) % 14;
    switch (position) {
      case 0: return &BigTriKick;
      case 2:
      case 6:
      case 10: return &BigTriJumpSlash;
      case 4:
      case 8: return Distance() < 2 ? &BigDoubleSwing : &BigTriKick;
      case 12: return &BigFiveJumpSlash;
      default: return &RunOff;
    }
  }

  void OnLoad() override {
    Play("SIT_DOWN", 0);
    Wait(1);
  }

  void OnAlarm() override {
    Fight.Begin({.Camera = 0, .Gift = Gift::SKILLET});  // without a theme: his music is that of the stage
    Wait(1.24f);
  }

  void OnDamage() override {
    if (mode_ == Mode::SLEEP) WakeUp();
    if (!IsEating()) return;
    Spit();
    Wait(2.24f);
    View().ChargeBar.Hide(false);
    effect::Effects::Get().StunStar.PlayOver(1, View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY());
    SE::Get().Play(EnumSE::SE126_STUN_STAR);
    View().EnemyAnimation.Wince();
    OnShaken();
  }

  void OnDead() override {
    Spit(true);
    Stage().Ground.KeepOut(Logic().Grid.X(), Logic().Grid.Y(), true);  // until slimes come out of him
    BeginFall();
    After<&VarazAreer::EndFall>(1.44f);
    BGM::Get().Play(EnumBGM::SILENCE);
    After<&VarazAreer::PlaySlimeMusic>(5);
    After<&VarazAreer::OpenField>(6);
    for (int i = 0; i < 15; ++i) After<&VarazAreer::SummonSlime>(6 + 0.16f * static_cast<float>(i));
    After<&VarazAreer::HideBody>(10.8f);
  }

  void OnFightEnd() override { Spit(true); }  // the player gets back what was stolen from him

  /// When he has eaten three meals, his fire carries more gifts.
  void OnReward() override {
    Give({.ItemName = ItemName::SKILLET, .Soot = 100, .Gifts = {Gift::SKILLET}}, kGift);
    GiftList gifts{Gift::HARAPEKO};
    if (mode_ == Mode::FORM_DARK) gifts.fill(Gift::HARAPEKO);
    GiveFire(1, 1, gifts, kSecondGift);
  }

  void ShowGauge() override { ui::UIRoot::Get().KeeperEatBar.Show(std::max(0, static_cast<int>(mode_) - 1)); }

  void WakeUp() {
    mode_ = Mode::FORM_A;
    Play("SIT_DOWN", 0.96f);
    After<&VarazAreer::PlayStandUp>(1);
    Wait(2.24f);
  }

  void PlayStandUp() { Play("STAND_UP", 1.24f); }

  /// For the slimes that come out of him. A player who has died with him may have got up elsewhere.
  void PlaySlimeMusic() {
    if (PlayerIsOnField()) BGM::Get().Play(EnumBGM::BGM_21_BOSS_TOWER_B);
  }

  void OpenField() { Stage().Ground.ReleaseAllKeepOut(); }

  void SummonSlime() {
    const int x = Logic().Grid.X() + 1;
    engine::LogInformation("InitialX = ", x, ",", MaxX(), ",", MinX());
    Logic().Enemies.Summon(Enemy::SLIME_TOWER_EATEREATER, std::clamp(x, MinX(), MaxX()), Logic().Grid.Y(), 1, 36);
    ui::UIRoot::Get().Map.Redraw();
  }

  /// Without the bars on the screen: they are those of the slimes now.
  void HideBody() { View().EnemyAnimation.Hide(); }

  int normalActions_ = 0;
  int darkActions_ = 0;
};

const BehaviourKind kKind("AI_VarazAreer", Make<VarazAreer>);

}  // namespace

}  // namespace game::enemy
