#include <algorithm>
#include <array>
#include <iterator>

#include "behaviour_kind.h"
#include "engine/log.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hit.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/names/text_id.h"
#include "game/names/trap.h"
#include "game/paper/kit.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/player_parts.h"
#include "game/sound/se.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/windows/last_pull_button.h"
#include "game/ui/windows/message_box.h"
#include "game/world/camera_work.h"
#include "keeper_bottom_arms.h"

namespace game::enemy {

using sound::BGM;
using sound::SE;

namespace {

constexpr ItemName kWeapons[] = {ItemName::SHELL_SWORD, ItemName::SHELL_BLADE, ItemName::SHELL_LANCE,
                                 ItemName::SHELL_MAGRO};

// The colours of his HP bar.
constexpr engine::Colour kBarrier{201, 191, 174, 255};
constexpr engine::Colour kBroken{240, 112, 94, 255};

/// The last keeper (the last boss), an empty armour in the ground, sleeps until he is struck. A barrier weakens blows,
/// until one of his own weapons breaks it, or a great meteor that is struck back. As long as the player has such a
/// weapon, the keeper cannot use it.
class ShellFlame : public BottomArms {
 public:
  using BottomArms::BottomArms;

 private:
  bool IsReady() override { return CanThink(false); }

  Routine* ChooseRoutine() override {
    FollowEquip();
    if (isAsleep_ || flails_) return Pause(1);
    if (HasGuards()) return &KillKnightStamp;  // also while the player is elsewhere
    return PlayerIsOnField() ? NextInCycle() : Pause(1);
  }

  /// Five rounds, each with three stamps, a quick stamp and one of his weapons; then two stamps and other attacks.
  Routine* NextInCycle() {
    const int position = actions_;
    actions_ = (actions_ + 1) % 31;
    switch (position) {
      case 27: return &QuickStamp;
      case 28: return &StraightPunch;
      case 29: return &SpitSlime;
      case 30: return Pause(0.32f);
      default: break;
    }
    if (position >= 25 || position % 5 < 3) return &HandStamp;
    if (position % 5 == 3) return &QuickStamp;
    Routine* const attacks[] = {&BigSwordSlash, &ArrowStream, &SummonFourKnight, &TunaMeteor, &RockMeteor};
    const auto weapon = static_cast<std::size_t>(position / 5);
    return isTaken_[weapon] ? Pause(1.24f) : attacks[weapon];
  }

  void FollowEquip() {
    std::ranges::transform(kWeapons, isTaken_.begin(), [this](ItemName weapon) { return IsTaken(weapon); });
    isTaken_.back() = rockRecast_.Enabled();
    for (std::size_t i = 0; i < isTaken_.size(); ++i) {
      ui::UIRoot::Get().KeeperEquip.Toggle(static_cast<ui::ShellEquip>(i), !isTaken_[i]);
    }
  }

  bool IsTaken(ItemName weapon) const {
    return Player().Inventory.Has(weapon) || std::ranges::any_of(Stage().DropItems, [weapon](const auto& item) {
             return item.ItemData.ItemName() == weapon;
           });
  }

  void OnLoad() override {
    // He lies there, and his own guards shall not step back onto him.
    for (int x = Logic().Grid.X(); x <= MaxX(); ++x) Stage().Ground.KeepOut(x, Logic().Grid.Y(), true);
    Wait(1);
    ShiftEffects(-13, 26);
    Logic().Debuff.Sleep.SleepUntilMet();
    isAsleep_ = true;
    Barrier(false);
    Play("SLEEP_POSE", 1);
  }

  void OnAlarm() override {
    Fight.Begin({.Shown = Seen::NEVER, .KeepsCamera = true});
    View().DrawnPlace.X(Logic().Grid.ViewX(), false);  // in the middle, whoever else is on his cell
    Wait(0.32f);
  }

  void OnDamage() override {
    if (isAsleep_) return WakeUp();
    if (flails_) return;
    const auto& hit = Logic().Hit.LastHit();
    const ShootEffect returned = hit.Owner.SwingReflectionShootEffect;
    engine::LogInformation("SwingShoot = ", returned);
    const bool breaks = std::ranges::find(kWeapons, hit.OnHit.AttackWeapon) != std::end(kWeapons) ||
                        returned == ShootEffect::BIG_ROCK_METEO || returned == ShootEffect::BIG_MAGRO_METEO;
    const bool isBladeWalk = hit.OnHit.IsBladeWalkSlash;
    if (!isBladeWalk && !breaks) return;
    Flail(!isBladeWalk);
    engine::LogInformation("ForceActionCancel");
    Logic().Action.Interrupt();
    OnShaken();
  }

  void OnRetry() override { Wait(0.32f); }  // not the usual ten seconds

  void OnDead() override {
    KillOthers();
    BGM::Get().Stop(5);
    BGM::Get().StopJingle();
    ui::UIRoot::Get().KeeperEquip.Hide();
    BeginFall({-8, 16}, kShortSmoke);
    if (!flails_) Play("BATA_BATA", 0.1f);
    const float later = flails_ ? 0 : 2;  // if he has to fall first
    After<&ShellFlame::DropSword>(2 + later);
    After<&ShellFlame::PinSword>(5.2f + later);
    After<&ShellFlame::PlayPrelude>(5.4f + later);
    After<&ShellFlame::DropOwl>(5.8f);  // the owl does not wait for that
  }

  void ShowGauge() override {
    ui::UIRoot::Get().EnemyHP.KeeperBarColour(isBroken_ ? kBroken : kBarrier);
    FollowEquip();
  }

  void WakeUp() {
    constexpr float kWakeTime = 2.4f;
    isAsleep_ = false;
    After<&ShellFlame::RaiseBarrier>(kWakeTime);  // until then, blows still hurt him as in his sleep
    Wait(kWakeTime);
    ShiftEffects(2, 24);
    if (!IsAlive()) return;
    Play("AWAKENING", 1);
    Fight.PlayTheme();
  }

  void PlayTheme() override {
    if (!isAsleep_) BGM::Get().Play(isBroken_ ? EnumBGM::BGM_24_BOSS_SHELL_CHANCE : EnumBGM::BGM_23_BOSS_SHELL_LOOP);
  }

  void Barrier(bool up) {
    ChangeDamageRate(Logic(), up ? 25 : 200);
    auto& repel = Logic().Parameter.REPEL;
    repel.SLASH = repel.BLADE = repel.BLOW = repel.THRUST = repel.SMASH = up;  // arrows stick in him all the same
  }

  void RaiseBarrier() {
    if (!isBroken_ && !flails_) Barrier(true);
  }

  /// He loses his balance, also under a player who runs up his blade; but that breaks nothing. As long as he flails
  /// with his arms, the barrier is down.
  void Flail(bool breaksBarrier) {
    if (!IsAlive()) return;
    flails_ = true;
    flailTime_ = isBroken_ ? 16 : 22;  // longer up to the blow that breaks the barrier
    if (breaksBarrier && !isBroken_) BreakBarrier();
    Play("BATA_BATA", 0.9f * flailTime_);
    After<&ShellFlame::OpenBarrier>(engine::Seconds(52));
    After<&ShellFlame::EndFlail>(flailTime_);
  }

  void BreakBarrier() {
    isBroken_ = true;
    ui::UIRoot::Get().MessageBox.Show(TextID::MSG_BREAK_SHELL_FLAME);
    ui::UIRoot::Get().EnemyHP.KeeperBarColour(kBroken);
    SE::Get().Play(EnumSE::SE058_RANGED_REFRECT);
    BGM::Get().Play(EnumBGM::BGM_24_BOSS_SHELL_CHANCE, 88.233f, 4.8f, 2.12f);  // from its strongest part on
  }

  void OpenBarrier() {
    ShiftEffects(-13, -12);
    effect::Effects::Get().Smoke.LandingSmoke.GoLeft(0.16f, View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY());
    world::CameraWork::Get().ShakeY(4, 0.1f, 4);
    SE::Get().Play(EnumSE::SE068_ASHRABBIT_DOWN);
    Barrier(false);
    if (magma_.Enabled()) CreateMagma(Logic(), 0, Trap::MAGMA_FINITE, magma_.TimeLeft());  // he falls into it
    After<&ShellFlame::ShowChance>(1);
  }

  void ShowChance() {
    const float time = 0.85f * flailTime_;
    View().ChargeBar.PlayDelay(time);
    View().VulnerableSign.Show({-18, 11}, time);
  }

  void EndFlail() {
    flails_ = false;
    ShiftEffects(0, 9);
    After<&ShellFlame::RaiseBarrier>(engine::Seconds(80));
    Wait(2);
    Play("AWAKENING", 0.16f);
  }

  /// All others on the stage die with him, even the herbs. Their HP may stop at several borders before it reaches 0.
  void KillOthers() {
    for (auto& slot : Logic().Enemies.All) {
      auto& hp = slot.Logic.HP;
      while (hp.Current() > 0) hp.Hurt(hp.Current(), HPCause::SELF_KILL);
    }
  }

  void DropSword() {
    const float x = View().DrawnPlace.ViewX();
    const float y = View().DrawnPlace.ViewY();
    View().EnemyAnimation.PlayPoseOfDead("DEAD_POSE");
    SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
    stage::view::ViewRoot::Get().FlyingDropItem.Fly(
        paper::Kit::Get().Picture("sword-great"), {.Seconds = 3.2f, .Start = {x - 21, y + 18}, .End = {x - 74, y + 4}});
  }

  void PinSword() {
    SE::Get().Play(EnumSE::SE067_ITEM_PLACED);
    Stage().Things.LastPullSword.Activate();
    stage::view::ViewRoot::Get().StageObject.LastPullSword.PinSword(true);
    ui::UIRoot::Get().LastPullButton.OnStep();
  }

  /// A player who has died with him may have got up elsewhere.
  void PlayPrelude() {
    if (PlayerIsOnField()) BGM::Get().Play(EnumBGM::BGM_33_ENDING_PRELUDE, 0, 0, 0);
  }

  void DropOwl() {
    effect::Effects::Get().DropOwl.PlayOver(2.24f, View().DrawnPlace.ViewX() - 39, View().DrawnPlace.ViewY() + 70);
  }

  std::array<bool, 5> isTaken_{};  // which of his weapons he cannot use, in the order in which the screen shows them
  int actions_ = 0;                // the player's death doesn't change it
  float flailTime_ = 0;
  bool isAsleep_ = false;
  bool flails_ = false;
  bool isBroken_ = false;  // the barrier, for good: the player's death doesn't mend it
};

const BehaviourKind kKind("AI_ShellFlame", Make<ShellFlame>);

}  // namespace

}  // namespace game::enemy
