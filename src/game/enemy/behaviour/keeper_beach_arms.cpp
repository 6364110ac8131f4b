#include "keeper_beach_arms.h"

#include <algorithm>

#include "blow.h"
#include "game/enemy/logic/parameter.h"
#include "game/sound/se.h"
#include "game/stage/view/view_root.h"

namespace game::enemy {

using enum EnemysAbility;
using sound::BGM;
using sound::SE;

namespace {

constexpr Step kRest{.Wait = 0.21f};

constexpr Step kTriComboA[] = {Blow(BOSS_SHARKBEACH_TWINLANCE_TRI_A_COMBO_A),
                               {.Action = BOSS_SHARKBEACH_TWINLANCE_TRI_A_COMBO_B},
                               {.Action = BOSS_SHARKBEACH_TWINLANCE_TRI_A_COMBO_C},
                               kRest};
constexpr Step kTriComboB[] = {Blow(BOSS_SHARKBEACH_TWINLANCE_TRI_B_COMBO_A),
                               {.Action = BOSS_SHARKBEACH_TWINLANCE_TRI_B_COMBO_B},
                               {.Action = BOSS_SHARKBEACH_TWINLANCE_TRI_B_COMBO_C},
                               kRest};
constexpr Step kFullCombo[] = {Blow(BOSS_SHARKBEACH_TWINLANCE_FULLCOMBO_A, TextID::ABILITY_NAME_FULL_COMBO),
                               {.Action = BOSS_SHARKBEACH_TWINLANCE_FULLCOMBO_B},
                               {.Action = BOSS_SHARKBEACH_TWINLANCE_FULLCOMBO_C},
                               {.Action = BOSS_SHARKBEACH_TWINLANCE_FULLCOMBO_D},
                               {.Action = BOSS_SHARKBEACH_TWINLANCE_FULLCOMBO_E},
                               {.Action = BOSS_SHARKBEACH_TWINLANCE_FULLCOMBO_F},
                               kRest};
constexpr Step kJumpSlash[] = {Blow(BOSS_SHARKBEACH_TWINLANCE_JUMPSLASH, TextID::ABILITY_NAME_JUMP_SLASH), kRest};
constexpr Step kTriJumpSlash[] = {Blow(BOSS_SHARKBEACH_TWINLANCE_TRI_JUMPSLASH_A, TextID::ABILITY_NAME_TRIPLE_JUMP),
                                  {.Action = BOSS_SHARKBEACH_TWINLANCE_TRI_JUMPSLASH_B},
                                  {.Action = BOSS_SHARKBEACH_TWINLANCE_TRI_JUMPSLASH_C},
                                  kRest};
constexpr Step kThrustCombo[] = {Blow(BOSS_SHARKBEACH_TWINLANCE_BLOW),
                                 {.Action = BOSS_SHARKBEACH_TWINLANCE_QUAD_THRUST_C},
                                 {.Wait = 0.41f},
                                 {.Action = BOSS_SHARKBEACH_TWINLANCE_QUAD_THRUST_D},
                                 {.Wait = 0.14f}};

constexpr EnumBGM kSong = EnumBGM::BGM_16_BOSS_BEACH;
// Seconds of the song.
constexpr float kSongStart = 25.736f;
constexpr float kFirstRound = 32.3f;
constexpr float kThrusts = 105.8f;
constexpr float kThrustsLand = 106.02f;
constexpr float kMeteors = 139.3f;
constexpr float kMeteorsBack = 147.2f;
constexpr float kMeteorsEnd = 151.5f;
constexpr float kRollSlash = 187.2f;

constexpr float kReady = 1 / 12.f;  // so long before a blow is due, he has to be ready
constexpr float kAngerTime = 10;
constexpr float kQuietVolume = 0.05f;

}  // namespace

BeachArms::BeachArms(EnemyLogic& logic)
    : Keeper(logic),
      TriComboA([this] {  // his quickest combo: it begins while he takes the form, the others a think later
        TakeForm(Form::TWIN);
        return Do(kTriComboA, {});
      }),
      TriComboB([this] { return DoCombo(Form::TWIN, kTriComboB); }),
      FullCombo([this] { return DoCombo(Form::TWIN, kFullCombo); }),
      JumpSlash([this] { return DoCombo(Form::TWIN, kJumpSlash); }),
      TriJumpSlash(*this, kTriJumpSlash),  // he leaps with whatever he holds
      ThrustCombo([this] { return DoCombo(Form::LANCE, kThrustCombo); }) {}

void BeachArms::OnShaken() {
  BreakOff(TriComboA, TriComboB, FullCombo, JumpSlash, TriJumpSlash, ThrustCombo, QuadThrust, RollSlash, TunaMeteor,
           GoToEdge, Awakening, HandClap, Angry);
}

bool BeachArms::HearsSong() { return BGM::Get().Track() == kSong; }

float BeachArms::SongTime() { return BGM::Get().Time(); }

void BeachArms::TakeForm(Form form) {
  if (form_ == form) return;
  form_ = form;
  SE::Get().Play(form == Form::TWIN ? EnumSE::SE049_BREAKED_CHAIN : EnumSE::SE115_TRAP_ONSTAND);
  Play(form == Form::TWIN ? "PURGE" : "UNIT", 1);
  Wait(1);
}

Script BeachArms::DoCombo(Form form, std::span<const Step> steps) {
  TakeForm(form);
  co_await NextTurn();
  co_await Do(steps, {});
}

/// He waits until his song has come so far, or somebody turns it off.
Script BeachArms::Listen(float end) {
  while (HearsSong() && SongTime() < end) co_await NextTurn();
  co_await NextTurn();
}

/// If there is time for it, he spins his lance until just before the blow is due. As he may be out of sight, marks on
/// the sand show how far it will reach.
void BeachArms::WindUp(float seconds, TextID name, EnemysAbility sign, EnemysAbility blow) {
  if (seconds < 1) return;
  const float time = seconds - 0.1f;
  Announce(name, EnumSE::NONE);
  Act(sign);  // it has no shot, and only shows that he charges
  View().ChargeBar.Play(time, Logic().Parameter.EffectShift());
  if (blow != NONE) View().TargetMark.Foretell(blow, time);
  Play("KURU_KURU_LANCE", time);
}

Script BeachArms::DoQuadThrust() {
  TakeForm(Form::LANCE);
  WindUp(kThrustsLand - (SongTime() + kReady), TextID::ABILITY_NAME_QUAD_THRUST,
         BOSS_SHARKBEACH_TWINLANCE_VIEW_NAME_QUADTHRUST, BOSS_SHARKBEACH_TWINLANCE_QUAD_THRUST_A);
  co_await NextTurn();
  co_await Listen(kThrusts);
  co_await Act(BOSS_SHARKBEACH_TWINLANCE_QUAD_THRUST_A);
  co_await Act(BOSS_SHARKBEACH_TWINLANCE_QUAD_THRUST_B);
  co_await Act(BOSS_SHARKBEACH_TWINLANCE_QUAD_THRUST_C);
  Act(BOSS_SHARKBEACH_TWINLANCE_QUAD_THRUST_D);
  co_await Wait(0.41f);
}

Script BeachArms::DoRollSlash() {
  TakeForm(Form::LANCE);
  const float time = kRollSlash - (SongTime() + kReady);
  WindUp(time, TextID::ABILITY_NAME_BIG_ROLL_SLASH, BOSS_SHARKBEACH_TWINLANCE_VIEW_NAME_ROLLING,
         BOSS_SHARKBEACH_TWINLANCE_ROLLSLASH);
  co_await Wait(std::max(0.f, time));  // he first listens right before the beat, so that he does not miss it
  co_await Listen(kRollSlash);
  co_await Act(BOSS_SHARKBEACH_TWINLANCE_ROLLSLASH);
  Wait(0.41f);  // he chooses at once what comes next, and begins it then
}

Script BeachArms::DoTunaMeteor() {
  TakeForm(Form::LANCE);
  co_await NextTurn();
  co_await TakeStand(0);
  const float time = kMeteors - SongTime();
  if (time < 1) Announce(TextID::ABILITY_NAME_MAGRO_METEO, EnumSE::NONE);  // else `WindUp` does so
  WindUp(time, TextID::ABILITY_NAME_MAGRO_METEO, BOSS_SHARKBEACH_TWINLANCE_VIEW_NAME_MAGRO);
  co_await Wait(std::max(0.f, time));
  co_await NextTurn();
  co_await DoVolleys(BOSS_SHARKBEACH_TWINLANCE_MAGRO_SHOOT_R1, kMeteors, kMeteorsBack);
  co_await NextTurn();
  co_await DoVolleys(BOSS_SHARKBEACH_TWINLANCE_MAGRO_SHOOT_R2, kMeteorsBack, kMeteorsEnd);
  co_await Wait(0.41f);
}

/// He shoots at least once, and then as long as the song is between these seconds.
Script BeachArms::DoVolleys(EnemysAbility shoot, float from, float to) {
  for (bool again = true; again;) {
    Act(shoot);
    co_await Play("MAGRO_METEO_ATTACK", 1);
    again = HearsSong() && SongTime() >= from && SongTime() <= to;
    co_await NextTurn();
  }
}

/// He puts on his song.
Script BeachArms::DoAwakening() {
  co_await TakeStand(0);
  co_await Wait(1);
  co_await Play("BGM_SWITCH", 3);
  co_await Wait(0.8f);
  SwitchRadio();
  co_await NextTurn();
  co_await Wait(2.2f);
  TakeForm(Form::TWIN);
  co_await NextTurn();
  co_await Listen(kFirstRound);
}

/// If the player has turned all music off, it plays very quietly, because the fight needs it, and stays on afterwards.
void BeachArms::SwitchRadio() const {
  BGM& music = BGM::Get();
  if (music.Volume() <= 0) {
    music.Volume(kQuietVolume);
    music.Stop(0);  // else what played unheard would be heard as it fades
  }
  music.Play(kSong, kSongStart, 0.1f, 0.1f);
  stage::view::ViewRoot::Get().StageObject.BeachRadio.Play(true, kQuietVolume);  // it makes no sound itself
}

Script BeachArms::DoHandClap() {
  co_await TakeStand(1);
  co_await Play("HAND_CRAP", 1);
  co_await Wait(1);
  co_await Listen(clapEnd_);
  co_await Wait(0.16f);
}

/// Somebody has turned his song off. For a while, blows hurt him eight times as much, also if this routine is broken
/// off.
Script BeachArms::DoAngry() {
  ChangeDamageRate(Logic(), 800);
  After<&BeachArms::Calm>(kAngerTime);
  stage::view::ViewRoot::Get().StageObject.BeachRadio.Play(false, BGM::Get().Volume());
  for (int i = 1; i <= 18; ++i) After<&BeachArms::Flounder>(0.5f * static_cast<float>(i));
  co_await Play("ANGRY", kAngerTime);
  co_await Wait(kAngerTime);
}

/// From now on he is tougher than before his anger, when blows hurt him three times as much: a player who has stopped
/// his song pays for these ten seconds.
void BeachArms::Calm() { ChangeDamageRate(Logic(), 100); }

void BeachArms::Flounder() { SE::Get().Play(EnumSE::SE141_WATER_BICHBICH); }

}  // namespace game::enemy
