#include "behaviour_kind.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/stagger.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/paper/kit.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/keeper_bars.h"
#include "keeper_bamboo_arms.h"

namespace game::enemy {

using sound::BGM;
using sound::SE;

namespace {

constexpr float kMusicStart = 78.8f;  // seconds into the track: there its quiet beginning is over
constexpr float kBrokenTime = 11;     // until he has another blade; bar and dance warn of that a little before

/// The keeper (the boss) of the bamboo valley begins with one strike. If the player lives through it, he fights: for a
/// while with his blade drawn, for a while with the blade sheathed. When the player catches the blade, his next blow
/// breaks it.
class MimikiriMaru : public BambooArms {
 public:
  using BambooArms::BambooArms;

 private:
  Routine* ChooseRoutine() override {
    if (!PlayerIsAlive()) return Pause(0.32f);  // he does not even step off magma
    if (isBroken_) return Pause(0.64f);
    if (!hasBegun_ || !IsFirstStrikeOver()) {
      hasBegun_ = true;
      return &FirstFlashCut;
    }
    Fight.PlayTheme();
    Fight.ShowGauges();  // neither begins anew when it is there already
    const int position = actions_++;
    return IsDrawn() ? NextDrawn(position) : NextSheathed(position);
  }

  /// With his blade drawn he does 25 things, and then sheathes it. In some of them he steps back when the player
  /// attacks.
  Routine* NextDrawn(int position) {
    switch (position) {
      case 0:
      case 4:
      case 8:
      case 20:
      case 24: return &MoveDoubleBack;
      case 12: return &MoveBack;
      case 16: return &KatanaBoost;
      case 3:
      case 7:
      case 10:
      case 11:
      case 15:
      case 18:
      case 22:
        if (PlayerIsAttacking()) return &MoveBack;
        break;
      default: break;
    }
    if (position < 25) return NextStrike(position < 16 ? ComboSlash : QuickSlash);
    actions_ = 0;
    return &Sheathe;
  }

  /// A gauge, the same as the forest keeper's, counts his actions down: after three of them he steps back, and the
  /// third time he strikes then.
  Routine* NextSheathed(int position) {
    if (position < 12) ui::UIRoot::Get().KeeperForestBar.Katana(3 - position % 4, 3);
    switch (position) {
      case 0: return Pause(1.21f);
      case 4:
      case 8:
      case 12: return &MoveDoubleBack;
      case 13: actions_ = 0; return &FlashCut;
      default: return NextParryOrStrike();
    }
  }

  Routine* NextStrike(Routine& slash) {
    const int distance = Distance();
    if (distance == 0) return &StepOutFromPlayer;
    if (distance < 0) return Pause(0.32f);
    return distance <= 2 ? &slash : &MoveForward;
  }

  Routine* NextParryOrStrike() {
    const int distance = Distance();
    if (PlayerIsStaggering()) return &DrawSlash;
    if (distance == 1 || PlayerIsAttacking()) return &Parry;
    if (distance == 2) return OneOf({&MoveForward, &MoveForward, &MoveForward, &MoveBack, &DrawSlash});
    return distance > 2 ? &MoveForward : Pause(0.32f);
  }

  void OnLoad() override {
    Play("INITIAL_SIT", 0);
    Wait(2.44f);
  }

  void OnAlarm() override {
    Fight.Begin({.Gauges = 0, .Shown = Seen::ALWAYS, .KeepsCamera = true});
    if (!hasMet_) After<&MimikiriMaru::PlayAwakening>(0.64f);
    hasMet_ = true;
    View().DrawnPlace.X(Logic().Grid.ViewX(), true);  // blows may have pushed him from there
    Wait(2.44f);
  }

  void OnDamage() override {
    if (!IsAlive() || isBroken_ || Logic().Stagger.Category() != StaggerKind::BLADE_CATCH) return;
    BreakBlade();
    OnShaken();
  }

  void OnStun() override { ResetRoutines(); }  // no new choice: he begins the same thing anew

  void OnStagger() override {
    OnShaken();
    EndFirstStrike();
  }

  void OnFightEnd() override {
    After<&MimikiriMaru::PlayDewCut>(0.9f);
    OnShaken();
  }

  void OnRetry() override { Wait(0.32f); }  // not the usual ten seconds

  void OnDead() override {
    Stage().Things.Trap.RemoveAll();  // those of the player: he himself lays none
    Fall(0.48f, false);
  }

  void OnReward() override { GiveFire(Enemy::BARRICADE_MONUMENT_BAMBOO, Gift::DANGER_SPEED); }

  void PlayAwakening() {
    SeesPlayer(true);
    Play("AWAKENING", 0);
  }

  /// The player is dead, and he shakes the blood off his blade.
  void PlayDewCut() {
    SE::Get().Play(EnumSE::SE064_WIND_SLASH_B, 0.3f);
    SE::Get().Play(EnumSE::SE089_PLAYER_PASSIVE_PARRY_END, 0.96f);
    Play("TUYUKIRI", 0);
  }

  void PlayTheme() override {
    if (IsFirstStrikeOver()) BGM::Get().Play(EnumBGM::BGM_19_BOSS_BAMBOO, kMusicStart, 1.08f, 0.64f);
  }

  void BreakBlade() {
    isBroken_ = true;
    DarkenBlade(false);
    View().ChargeBar.PlayDelay(0.95f * kBrokenTime);
    Play("BLADE_BREAK", 0);
    OpenChance(0.9f * kBrokenTime, 0);
    const float x = View().DrawnPlace.ViewX();
    const float y = View().DrawnPlace.ViewY();
    stage::view::ViewRoot::Get().FlyingDropItem.Fly(
        paper::Kit::Get().Picture("maru-tip"),
        {.Seconds = 0.88f, .Start = {x, y}, .End = {x + 36, y + 21}, .Clockwise = true});
    After<&MimikiriMaru::EndChance>(kBrokenTime);
  }

  void EndChance() {
    isBroken_ = false;
    PlaySheathing(0, 0.17f);  // only a gesture: a drawn blade stays drawn
    Wait(1.24f);
    Fight.PlayTheme();
  }

  int actions_ = 0;  // since he drew or sheathed his blade; the player's death doesn't change it
  bool hasMet_ = false;
  bool hasBegun_ = false;  // the first strike comes once in any case, even if he has staggered before it
  bool isBroken_ = false;  // ends in its own time, also after the player's death
};

const BehaviourKind kKind("AI_MimikiriMaru", Make<MimikiriMaru>);

}  // namespace

}  // namespace game::enemy
