#include "behaviour_kind.h"
#include "game/enemy/logic/stagger.h"
#include "game/names/gift.h"
#include "game/paper/kit.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/stagger.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/keeper_bars.h"
#include "keeper_bamboo_arms.h"

namespace game::enemy {

using sound::BGM;
using sound::SE;

namespace {

constexpr float kMusicStart = 78.8f;  // where the song wakes up
constexpr float kBrokenTime = 11;

/// The keeper of the bamboo valley begins with one strike, and fights only those who live through it: with his blade
/// drawn for a while, sheathed for a while. A caught blade breaks under the next blow.
class MimikiriMaru : public BambooArms {
 public:
  MimikiriMaru(EnemyLogic& logic, int awakeWaitFrames) : BambooArms(logic, awakeWaitFrames) { Wait(4.24f); }

 private:
  Routine* ChooseRoutine() override {
    if (Player().HP.Current() <= 0) return Pause(0.32f);
    if (isCaught_ || isBroken_) return Pause(0.64f);
    if (!hasBegun_ || !HasSurvived()) {
      hasBegun_ = true;
      return &FirstFlashCut;
    }
    Fight.PlayTheme();
    Fight.ShowGauges();
    const int position = actions_++;
    return IsDrawn() ? NextDrawn(position) : NextSheathed(position);
  }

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

  /// Of his three looks at the player, each costs him a mark.
  Routine* NextSheathed(int position) {
    if (position < 12) ui::UIRoot::Get().KeeperForestBar.Katana(3 - position % 4, 3);
    switch (position) {
      case 0: return Pause(1.21f);
      case 4:
      case 8:
      case 12: return &MoveDoubleBack;
      case 13: actions_ = 0; return &FlashCut;
      default: return position < 12 ? NextParryOrStrike() : Pause(0.32f);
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
    if (Player().Stagger.IsActive()) return &DrawSlash;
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
    View().DrawnPlace.X(Logic().Grid.ViewX(), true);
    Wait(2.44f);
  }

  void OnDamage() override {
    if (!IsAlive() || !isCaught_) return;
    BreakBlade();
    OnShaken();
  }

  void OnStun() override { ResetRoutines(); }

  void OnStagger() override {
    OnShaken();
    Survive();
    const auto& stagger = Logic().Stagger;
    if (!IsAlive() || stagger.Category() != StaggerKind::BLADE_CATCH || isCaught_ || isBroken_) return;
    isCaught_ = true;
    After<&MimikiriMaru::LoseBlade>(stagger.Length());
  }

  void OnFightEnd() override {
    After<&MimikiriMaru::PlayDewCut>(0.9f);
    OnShaken();
    Wait(0.32f);
  }

  void OnRetry() override { Wait(0.32f); }

  void OnDead() override {
    Stage().Things.Trap.RemoveAll();
    Fall(0.48f, false);
  }

  void OnReward() override { GiveFire(Enemy::BARRICADE_MONUMENT_BAMBOO, Gift::DANGER_SPEED); }

  void PlayAwakening() {
    SeesPlayer(true);
    Play("AWAKENING", 0);
  }

  /// He shakes the blood off his blade.
  void PlayDewCut() {
    SE::Get().Play(EnumSE::SE064_WIND_SLASH_B, 0.3f);
    SE::Get().Play(EnumSE::SE089_PLAYER_PASSIVE_PARRY_END, 0.96f);
    Play("TUYUKIRI", 0);
  }

  void PlayTheme() override {
    if (!HasSurvived() || BGM::Get().Track() == EnumBGM::BGM_19_BOSS_BAMBOO) return;
    BGM::Get().Play(EnumBGM::BGM_19_BOSS_BAMBOO, kMusicStart, 1.08f, 0.64f);
  }

  void LoseBlade() { isCaught_ = false; }

  void BreakBlade() {
    isCaught_ = false;
    isBroken_ = true;
    DarkenBlade(false);
    View().ChargeBar.PlayDelay(0.95f * kBrokenTime);
    Play("BLADE_BREAK", 0);
    OpenChance(0.9f * kBrokenTime, 0);
    const float x = View().DrawnPlace.ViewX();
    const float y = View().DrawnPlace.ViewY();
    stage::view::ViewRoot::Get().FlyingDropItem.Fly(0.88f, x, x + 36, y, y + 21, paper::Kit::Get().Picture("maru-tip"),
                                                    true, 1);
    After<&MimikiriMaru::EndChance>(kBrokenTime);
  }

  void EndChance() {
    isCaught_ = isBroken_ = false;
    CloseChance();
    if (IsAlive()) PlaySheathing(0, 0.17f);
    Wait(1.24f);
    Survive();
    Fight.PlayTheme();
  }

  int actions_ = 0;
  bool hasMet_ = false;
  bool hasBegun_ = false;
  bool isCaught_ = false;
  bool isBroken_ = false;
};

const BehaviourKind kMind("AI_MimikiriMaru", Make<MimikiriMaru>);

}  // namespace

}  // namespace game::enemy
