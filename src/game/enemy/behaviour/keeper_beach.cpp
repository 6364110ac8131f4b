#include <algorithm>
#include <iterator>

#include "behaviour_kind.h"
#include "game/actor_root.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/player/logic/grid.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/keeper_bars.h"
#include "game/world/camera_work.h"
#include "game/world/time_speed.h"
#include "keeper_beach_arms.h"

namespace game::enemy {

using sound::BGM;
using sound::SE;

namespace {

enum class Part { CLAP, TWIN, LANCE, THRUSTS, METEORS, ROLL };

/// What he does during his song, each part with the second at which it ends. At 176.6 he still has his twin lances, so
/// their end is the next `float`.
constexpr struct {
  float End;
  Part What;
} kSong[] = {{7, Part::CLAP},       {23.3f, Part::TWIN},  {32.3f, Part::CLAP},     {50.1f, Part::TWIN},
             {58.6f, Part::CLAP},   {92, Part::TWIN},     {100, Part::LANCE},      {107, Part::THRUSTS},
             {125.4f, Part::TWIN},  {132.2f, Part::CLAP}, {151.5f, Part::METEORS}, {176.60002f, Part::TWIN},
             {181.6f, Part::LANCE}, {187.2f, Part::ROLL}};

constexpr int kHealPercent = 8;  // each second

/// The keeper (the boss) of the beach is pulled out of the sea, puts on his song, and fights in its rhythm: a player
/// who knows the song knows what comes. Another song, or none, makes him angry and careless. When his leap is parried,
/// he flops on the sand.
class SharkBeachTwinLance : public BeachArms {
 public:
  explicit SharkBeachTwinLance(EnemyLogic& logic)
      : BeachArms(logic),
        recovery_(logic, engine::Percent(kHealPercent, logic.HP.Max()), false) {  // no poison stops it
    if (!IsInVoid()) Emerge();
    Wait(4.24f);
  }

 private:
  bool IsReady() override { return !flop_.Enabled() && Keeper::IsReady(); }

  Routine* ChooseRoutine() override {
    if (!hasAwoken_) {
      hasAwoken_ = true;
      return &Awakening;
    }
    if (HearsSong() && BGM::Get().Volume() > 0) return NextInSong(SongTime());
    wasAngry_ = !wasAngry_;
    return wasAngry_ ? &Angry : &Awakening;
  }

  Routine* NextInSong(float time) {
    const auto part = std::ranges::find_if(kSong, [time](const auto& row) { return time < row.End; });
    if (part == std::end(kSong)) return Pause(0.96f);  // until the song begins anew
    switch (part->What) {
      case Part::CLAP: clapEnd_ = part->End; return &HandClap;
      case Part::TWIN: return NextInTwinCycle();
      case Part::LANCE: return NextInLanceCycle();
      case Part::THRUSTS: return &QuadThrust;
      case Part::METEORS: return &TunaMeteor;
      default: return &RollSlash;
    }
  }

  Routine* NextInTwinCycle() {
    Routine* const cycle[] = {&TriComboA, nullptr, &TriComboA, &GoToEdge, &JumpSlash,    nullptr,
                              &TriComboB, nullptr, &FullCombo, &GoToEdge, &TriJumpSlash, nullptr};
    Routine* const next = cycle[twinActions_++ % std::size(cycle)];
    return next ? next : StepBack();
  }

  Routine* NextInLanceCycle() {
    constexpr int kToEdge = 3;
    const int position = lanceActions_++ % 8;
    if (position % 2 == 0) return &ThrustCombo;
    return position == kToEdge ? &GoToEdge : StepBack();
  }

  Routine* StepBack() {
    switch (Logic().Grid.X() - MinX()) {
      case 1: return &MoveDoubleBack;
      case 2:
      case 3: return &MoveBack;
      default: return Pause(0.64f);  // also in the first column: there the player is not before him
    }
  }

  void OnLoad() override {
    if (!IsInVoid()) View().EnemyAnimation.Hide();
  }

  /// The player comes back to him, or meets him in the void. Their first meeting begins with `Emerge`.
  void OnAlarm() override {
    recovery_.NoticeMeeting();
    Fight.Begin({.Gauges = 3, .Shown = Seen::NEVER, .Gift = Gift::DANCING_EDGE});
    if (!IsInVoid()) return LockWays(true);
    Wait(3.12f);
  }

  void OnStun() override {
    if (IsDoing(TunaMeteor)) Flop(11);  // longer than after a parried leap
    OnShaken();
  }

  void OnStagger() override {
    if (IsDoing(JumpSlash) || IsDoing(TriJumpSlash)) Flop(7);
    OnShaken();
  }

  /// The next fight begins with his song again. The ways stay shut: they only keep the player in, never out.
  void OnFightEnd() override {
    hasAwoken_ = false;
    BreakOff(Awakening, HandClap);  // else they would go on as if it still played
    Play("HAND_CRAP", 1);
  }

  void OnDead() override {
    BeginFall();
    After<&SharkBeachTwinLance::Vanish>(0.88f);
    After<&SharkBeachTwinLance::EndFall>(1.44f);
    BGM::Get().Play(EnumBGM::BGM_31_SEA_WAVE);
    stage::view::ViewRoot::Get().StageObject.BeachRadio.Play(false, BGM::Get().Volume());
    LockWays(false);
  }

  /// How far his song has come.
  void ShowGauge() override {
    auto& gauge = ui::UIRoot::Get().KeeperSharkBar;
    const BGM& music = BGM::Get();
    if (music.IsPlaying() && HearsSong()) {
      gauge.Show(SongTime() / music.Length());
    } else {
      gauge.Hide();
    }
    After<&SharkBeachTwinLance::ShowGauge>(0.1f);
  }
  void Restore() override { Cancel<&SharkBeachTwinLance::ShowGauge>(); }

  void OnReward() override {
    GiveFire(Enemy::BARRICADE_MONUMENT_BEACH, Gift::DANCING_EDGE);
    Give({.ItemName = ItemName::FUKAHIRE, .RelativeX = 1, .Soot = 100, .Gifts = {Gift::FUKAHIRE}}, kSecondGift);
  }

  /// In the void he is met once more: there he just stands and waits.
  bool IsInVoid() const { return Stage().Settings.Loaded.NowCategory == StageCategory::VOID; }

  void Emerge() {
    const auto& grid = Logic().Grid;
    Fight.Begin({.Gauges = 3, .Camera = 2, .Turn = 3.24f, .Stay = 3.24f, .Gift = Gift::DANCING_EDGE});
    ShowSea();
    After<&SharkBeachTwinLance::SlowDown>(2);
    Logic().Enemies.Target.Enter(MinX() + 1, grid.Y(), grid.FieldIndex(), false);
    Logic().Enemies.Target.Freeze.Start(3);
    PlayHook();
    After<&SharkBeachTwinLance::PlayHook>(1);
    After<&SharkBeachTwinLance::PlayHookJump>(2);
    After<&SharkBeachTwinLance::PlayLeap>(2.01f);
    After<&SharkBeachTwinLance::PlayLanding>(2.93f);
    LockWays(true);
    recovery_.NoticeMeeting();
  }

  void LockWays(bool lock) const {
    Stage().Ground.LockJoints(Logic().Grid.FieldIndex(), lock);
    stage::view::ViewRoot::Get().StageObject.JointLock.Follow(Stage());
  }

  void ShowSea() {
    world::CameraWork::Get().TrackTo(1.28f, ToViewX(Logic().Grid.X() + 2), ToViewY(Logic().Grid.Y() + 1) - 37, true);
  }

  void SlowDown() { world::TimeSpeed::Get().Start(0.21f, 0.32f, world::Slow::KEPT); }

  void PlayHook() {
    SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
    Stage().Actors.View.PlayerAnimation.PlayPose("SHARK_HOOK", 0);
  }

  void PlayHookJump() {
    constexpr float kFarAway = 4 * kColumnWidth - 27;  // about where he has fished, and is still seen
    auto& player = Stage().Actors.View;
    const float x = Logic().Enemies.Target.ViewX();
    SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
    player.DrawnPlace.SlideX(player.DrawnPlace.STEP, 0.41f, x + kFarAway, x);
    player.PlayerAnimation.PlayPose("HOOK_JUMP", 1);
  }

  void PlayLeap() { Play("ENCOUNT_JUMP", 3); }

  void PlayLanding() {
    SE::Get().Play(EnumSE::SE055_SHOOSE_STEP);
    effect::Effects::Get().Smoke.LandingSmoke.GoBothWays(0, View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY());
  }

  void Flop(int seconds) {
    const auto length = static_cast<float>(seconds);
    flop_.Start(length);
    Logic().HP.StartInvincible(2);  // while he falls, no trap hurts him, but blows do
    After<&SharkBeachTwinLance::PlayFlop>(0.04f);
    After<&SharkBeachTwinLance::EndFlop>(length - 1.96f);
    for (int i = 0; i <= seconds - 3; ++i) After<&SharkBeachTwinLance::Flounder>(static_cast<float>(i) + 0.01f);
    View().ChargeBar.PlayDelay(length);
  }

  void PlayFlop() {
    auto& drawn = View().DrawnPlace;
    drawn.SlideX(1, drawn.ViewX() - 4, drawn.ViewX() + 4);
    Play("BICH_BICH", 6.5f);
  }

  void EndFlop() { Play("BICH_BICH_END", 0); }

  NaturalRecovery recovery_;
  engine::CountTimer flop_;  // a stun would end with the next, shorter one
  int twinActions_ = 0;      // both go on where they were, also after a stagger or the player's death
  int lanceActions_ = 0;
  bool hasAwoken_ = false;
  bool wasAngry_ = false;  // the next time that he misses his song, he puts it on instead
};

const BehaviourKind kKind("AI_SharkBeachTwinLance", Make<SharkBeachTwinLance>);

}  // namespace

}  // namespace game::enemy
