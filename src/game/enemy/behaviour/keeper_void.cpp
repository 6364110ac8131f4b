#include <algorithm>

#include "behaviour_kind.h"
#include "engine/log.h"
#include "game/actor_root.h"
#include "game/core/costume.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/hp.h"
#include "game/names/costume.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_parts.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_logic.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/hp.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/carry_void_button.h"
#include "game/ui/windows/end_roll.h"
#include "game/ui/windows/exchange_button.h"
#include "keeper_void_arms.h"

namespace game::enemy {

using sound::BGM;
using sound::SE;

namespace {

constexpr int kHitsToFall = 84;
constexpr int kHitsToEnd = 108;
constexpr float kPause = 0.64f;
constexpr engine::Colour kBarColour{201, 191, 174, 255};

/// The sword of the void, the keeper (the boss) of the void. It falls after 84 hits with the rabbit's sword, also when
/// they take no HP from it. Against any other weapon it is twice as fast and strikes four times as hard. If the player
/// goes on striking when it lies there, the game ends.
class VoidLongSword : public VoidArms {
 public:
  explicit VoidLongSword(EnemyLogic& logic) : VoidArms(logic) { logic.HP.OutliveHarm(); }

 private:
  bool IsReady() override { return !HasFallen() && VoidArms::IsReady(); }

  Routine* ChooseRoutine() override {
    if (actions_ >= 4) {
      actions_ = 0;
      return &MoveDoubleBack;
    }
    ++actions_;
    const int distance = Distance();
    if (distance == 0) return &StepOutFromPlayer;
    if (distance > 3) SeesPlayer(false);
    if (distance < 0 || distance > 3) return Pause(1);
    if (distance == 1) SeesPlayer(true);
    return HasRabbitSword() ? NextInDuel() : NextInFight();
  }

  /// With the rabbit's sword.
  Routine* NextInDuel() {
    pace_ = {.Speed = 100, .Power = 100};
    return Distance() == 1 ? OneOf({&TripleSlash, &TripleSlash, nullptr}, kPause) : &JumpSlash;
  }

  /// With any other weapon.
  Routine* NextInFight() {
    pace_ = {.Speed = 200, .Power = 400};
    switch (Distance()) {
      case 1:
        return OneOf({&TripleSlash, &TripleSlash, &SingleDashSlash, &SingleDashSlash, &MoveBack, &MoveBack, nullptr},
                     kPause);
      case 2: return OneOf({&JumpSlash, &QuickFullCombo, &FullCombo, &FullCombo, nullptr}, kPause);
      default: return OneOf({&MoveForward, &MoveForward, &JumpSlash, nullptr}, kPause);
    }
  }

  bool HasFallen() const { return hits_ >= kHitsToFall; }

  bool HasRabbitSword() const { return Player().Inventory.InHand().ItemData.ItemName() == ItemName::USAGI_SWORD_BUNNY; }

  void OnAlarm() override {
    if (HasFallen()) return;
    isDuel_ = HasRabbitSword();
    Fight.Begin({.Gauges = 1.8f, .Stay = isDuel_ ? 4.64f : 2.92f, .Shown = Seen::ALWAYS, .HasBar = !isDuel_});
    Player().Grid.Freeze.Start(3);
    if (isDuel_) {
      hits_ = 0;
      BGM::Get().Play(EnumBGM::BGM_34_VOID_BOSS);
      Stage().Actors.View.PlayerAnimation.Dress(Costume::VOID);
    }
    ui::UIRoot::Get().ExchangeButton.LockByChain();
    ui::UIRoot::Get().BagButton.LockByChain();  // the player keeps the weapon that he has brought
    After<&VoidLongSword::PlayPoseA>(1.44f);
    After<&VoidLongSword::PlayPoseB>(1.8f);
    After<&VoidLongSword::PlayPoseC>(2.16f);
    After<&VoidLongSword::PlayEndRoll>(19.5f);  // the credits run while they fight
    Wait(4.44f);
  }

  void OnDamage() override {
    if (!isDuel_) return;
    ++hits_;
    if (hits_ >= kHitsToEnd) {
      Player().FlowRequests.Ending.KillVoidSword = true;
      return;
    }
    if (hits_ > kHitsToFall) Play("DEAD_DAMAGE", 0);
    FollowGauge();
    if (hits_ == kHitsToFall) FallDown();
  }

  /// Only when the player takes it up: no blow kills it.
  void OnDead() override { engine::LogInformation("OnDead VoidSword"); }

  void OnFightEnd() override { ui::UIRoot::Get().EndRoll.Stop(); }

  /// In the duel, the number of hits that are left is shown in the place of the player's HP.
  void ShowGauge() override {
    if (!HasRabbitSword()) return ui::UIRoot::Get().EnemyHP.KeeperBarColour(kBarColour);
    ui::UIRoot::Get().HP.Visible(false);
    ui::UIRoot::Get().KeeperVoidBar.Show(2.24f, std::max(0, kHitsToFall - hits_), kHitsToFall);
  }

  /// When it has fallen, all stays as it is: only an ending can follow.
  void Restore() override {
    if (HasFallen()) return;
    Cancel<&VoidLongSword::PlayEndRoll>();
    auto& ui = ui::UIRoot::Get();
    ui.EndRoll.OnStage();
    ui.HP.Visible(true);
    ui.ExchangeButton.OnStage();
    ui.BagButton.OnStage();
    Stage().Actors.View.PlayerAnimation.Dress(CostumeOf(Player().Inventory.InHand().ItemData));
  }

  void PlayPoseA() {
    SE::Get().Play(EnumSE::SE063_WIND_SLASH_A);
    Play("ROLL_THRUST_ATTACK", 0);
  }

  void PlayPoseB() {
    SE::Get().Play(EnumSE::SE064_WIND_SLASH_B);
    Play("PARRY_1", 0);
  }

  void PlayPoseC() {
    SE::Get().Play(EnumSE::SE065_WIND_SLASH_C);
    Play("PARRY_2", 0);
  }

  void PlayEndRoll() {
    if (!HasFallen() && PlayerIsAlive()) ui::UIRoot::Get().EndRoll.Play(58, true);
  }

  void FollowGauge() const {
    ui::UIRoot::Get().KeeperVoidBar.Follow(0.16f, std::max(0, kHitsToFall - hits_), kHitsToFall);
  }

  void FallDown() {
    ui::UIRoot::Get().EndRoll.Stop();
    ui::UIRoot::Get().CarryVoidButton.OnVoidSwordDown();
    Logic().Action.Interrupt();
    SE::Get().Play(EnumSE::SE123_ON_DEAD_KURU_KURU_BATAN, 1);
    Play("DEAD_DOWN", 4.28f);
    View().EnemyAnimation.ClipPrefix("DEAD_");  // further hits show it lying
    OnShaken();
  }

  bool isDuel_ = false;  // only then do hits count
  int hits_ = 0;
  int actions_ = 0;  // up to its retreat; pauses count, too
};

const BehaviourKind kKind("AI_VoidLongSword", Make<VoidLongSword>);

}  // namespace

}  // namespace game::enemy
