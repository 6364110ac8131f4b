#include <algorithm>
#include <cmath>

#include "behaviour_kind.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/hit_effect.h"
#include "game/paper/kit.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/se.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/view/view_root.h"
#include "game/world/camera_work.h"
#include "keeper.h"

namespace game::enemy {

using sound::SE;

namespace {

constexpr float kLook = 0.48f;      // before it rolls for the first time, or looks again whether there is ground ahead
constexpr float kFirstRoll = 5.5f;  // its first cell takes so long, each further one less
constexpr float kShortest = 0.1f;
constexpr int kDamage = 500;

/// No guard, parry or dodge helps against the rock.
Bullet CrushingBlow(int enemyIndex) {
  return {.Owner = {.EnemyIndex = enemyIndex},
          .Damage = {.DamageValue = kDamage, .IgnoreParry = true, .IgnoreGuard = true, .IgnoreDodge = true},
          .Effect = {.OnDamageEffect = OnDamageEffect::SMASH_SLOW, .OnDamageSound = EnumSE::SE008_ONDAMAGE_HEAVY_BLOW},
          .OnHit = {.AttackElement = AttackElement::BLOW, .TargetPush = true, .StunFrames = 60}};
}

/// The great rock, which has a bar and music like a keeper (a boss). It falls from above, then rolls towards the
/// player, one cell at a time and ever faster, over everything, until the ground ends.
class BigRock : public Keeper {
 public:
  explicit BigRock(EnemyLogic& logic) : Keeper(logic) { Wait(4.24f); }  // time to run

 private:
  Routine* ChooseRoutine() override {
    Wait(kLook);
    return &Roll;
  }

  void OnLoad() override {
    View().EnemyAnimation.PlayPose("FALL_ROCK", 1);
    After<&BigRock::PlayFall>(0.4f);
    After<&BigRock::ShakeCamera>(0.48f);
    OnAlarm();  // the player is here already: his blow has called the rock
  }

  void OnAlarm() override { Fight.Begin({.Gauges = 1.6f, .Theme = 1.48f, .Shown = Seen::NEVER}); }

  void OnDead() override {
    View().EnemyAnimation.Hide();
    Stage().Ground.ReleaseAllKeepOut();
    sound::BGM::Get().Play(EnumBGM::BGM_08_FIELD_MAGMINE, 4);  // the music of its stage
    constexpr struct {
      float time, fromY, x, y;
      bool clockwise;
    } kPieces[] = {
        {0.62f, 0, -16, -24, false}, {0.52f, 0, 18, -32, true}, {0.71f, 0, -32, -41, false}, {0.96f, 8, 37, -48, true}};
    const float x = View().DrawnPlace.ViewX();
    const float y = View().DrawnPlace.ViewY();
    const engine::Picture* rock = paper::Kit::Get().Picture("shard");
    for (const auto& piece : kPieces) {
      stage::view::ViewRoot::Get().FlyingDropItem.Fly(rock, {.Seconds = piece.time,
                                                             .Start = {x, y + piece.fromY},
                                                             .End = {x + piece.x, y + piece.y},
                                                             .Clockwise = piece.clockwise});
    }
  }

  void OnShaken() override { Begin(nullptr); }  // it looks once more, and the roll goes on

  void OnFightEnd() override { Stage().Ground.ReleaseAllKeepOut(); }

  /// It begins anew from where it fell, and unlike others it is whole again.
  void OnRetry() override {
    Wait(3);
    Logic().HP.Heal(Logic().HP.Max(), HPCause::HEAL_FOOD);  // the cause only chooses how the number looks
    View().DrawnPlace.XY(Logic().Grid.ViewX(), Logic().Grid.ViewY(), false);
    rollCount_ = 0;
    Roll.Reset();
  }

  Script DoRoll() {
    while (true) {
      while (!HasGroundAhead()) co_await Wait(kLook);
      const float time = StartRoll();
      co_await NextTurn();
      co_await Wait(time);
      Crush();
      co_await NextTurn();
      Enter();
      co_await NextTurn();
      co_await Wait(std::max(kShortest, 0.6f * std::pow(0.8f, static_cast<float>(rollCount_))));
    }
  }

  float StartRoll() {
    const float time = std::max(kShortest, kFirstRoll * std::pow(0.87f, static_cast<float>(rollCount_)));
    static const engine::Curve kGetsFaster("fast 1:1");
    const float x = Logic().Grid.ViewX();
    const char* const pose = rollCount_ % 2 == 0 ? "ROLL_A" : "ROLL_B";
    View().EnemyAnimation.PlayPose(pose, time * 1.2f, kFirstRoll / time);  // kept until the rock lies still again
    View().TargetMark.ShowCell(time, 1, kDamage);
    View().ChargeBar.Play(time, {});
    View().DrawnPlace.SlideX(time, x, x - kColumnWidth, &kGetsFaster);
    ++rollCount_;
    return time;
  }

  void Crush() {
    const int x = Logic().Grid.X() - 1;
    const int y = Logic().Grid.Y();
    const Bullet blow = CrushingBlow(Logic().Index());
    const int enemy = Logic().Enemies.IndexAt(x, y);
    if (Player().Grid.IsAt(x, y)) Player().Whole.TakeHit(blow);
    if (enemy >= 0) Logic().Enemies.All[enemy].Logic.TakeHit(blow);
    ShakeCamera();
    PlayFall();
  }

  /// The rock lies on the next cell now, and shuts it. Only the last cell of the field stays open, or nobody could
  /// come in over that end.
  void Enter() {
    auto& ground = Stage().Ground;
    auto& grid = Logic().Grid;
    grid.Enter(grid.X() - 1, grid.Y(), grid.FieldIndex());
    Stage().Things.Trap.Trigger(grid.X(), grid.Y());
    ground.ReleaseAllKeepOut();
    if (ground.MinXOf(grid.FieldIndex()) < grid.X()) ground.KeepOut(grid.X(), grid.Y(), true);
  }

  bool HasGroundAhead() const { return Stage().Ground.Exists(Logic().Grid.X() - 1, Logic().Grid.Y()); }

  void PlayFall() { SE::Get().Play(EnumSE::SE136_METEO_EXPLOSION); }

  void ShakeCamera() { world::CameraWork::Get().ShakeY(4, 0.08f, 11); }

  void PlayTheme() override { sound::BGM::Get().Play(EnumBGM::BGM_32_MINI_BOSS); }

  int rollCount_ = 0;  // since it fell, or since the player's death
  Routine Roll{[this] { return DoRoll(); }};
};

const BehaviourKind kKind("AI_Barricade_BigRock", Make<BigRock>);

}  // namespace

}  // namespace game::enemy
