#include "keeper_tower.h"

#include <algorithm>

#include "engine/log.h"
#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/player/model/player_parts.h"
#include "game/sound/bgm.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"
#include "mind.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

using ENUM::Enchant;
using SoundSystem::BGM;
using SoundSystem::EnumBGM;
using SoundSystem::EnumSE;
using SoundSystem::SE;

Routine* AI_VarazAreer::ToForkRoutine() {
  switch (mode_) {
    case Mode::SLEEP: return nullptr;
    case Mode::FORM_DARK: return ToDarkCycle();
    default: return ToNormalCycle();
  }
}

Routine* AI_VarazAreer::ToNormalCycle() {
  if (Logic().StealItem.Exist()) {
    normalActions_ = 0;
    return &Eat;
  }
  if (Player().Wobble.IsActive()) {
    normalActions_ = 0;
    return &Swing;
  }
  const int position = normalActions_;
  normalActions_ = position == 13 ? 4 : position + 1;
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

Routine* AI_VarazAreer::ToDarkCycle() {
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

void AI_VarazAreer::OnLoad() {
  View().EnemyAnimation.StateHeader("");
  Play("SIT_DOWN", 0);
  Wait(1);
}

void AI_VarazAreer::OnAlarm() {
  UIRoot::Get().Map.SetUnvisible();
  UIRoot::Get().ChanceDance.CreateAndHide();
  if (!hasMet_) VisitWithCamera();
  hasMet_ = true;
  After<&AI_VarazAreer::ShowGauges>(3.56f);
  After<&AI_VarazAreer::ClearMusic>(0.56f);
  Wait(1.24f);
}

void AI_VarazAreer::ShowGauges() {
  if (!IsFaced()) return;
  UIRoot::Get().BossTowerEatBar.SetVisualize(std::max(0, static_cast<int>(mode_) - 1));
  ShowBar(Enchant::SKILLET);
}

void AI_VarazAreer::OnDamage() {
  if (mode_ == Mode::SLEEP) WakeUp();
  if (!IsEating() || !Gero()) return;
  Wait(2.24f);
  View().ChargeBar.SetUnvisible(false);
  Effect::Effect::Get().StunStar.Animation(1, View().Tween.ViewX(), View().Tween.ViewY());
  SE::Get().ToPlay(EnumSE::SE126_STUN_STAR);
  View().EnemyAnimation.DamageFace();
  OnStagger();
}

void AI_VarazAreer::WakeUp() {
  mode_ = Mode::FORM_A;
  Play("SIT_DOWN", 0.96f);
  After<&AI_VarazAreer::PlayStandUp>(1);
  Wait(2.24f);
}

void AI_VarazAreer::PlayStandUp() { Play("STAND_UP", 1.24f); }

void AI_VarazAreer::OnDead() {
  View().Chance.SetUnvisible();
  Gero();
  Stage().Field.SetKeepOut(Logic().Grid.X(), Logic().Grid.Y(), true);
  UIRoot::Get().ChanceDance.Stop();
  PlayDeadSmoke();
  After<&AI_VarazAreer::EndFall>(1.44f);
  BGM::Get().ToPlay(EnumBGM::SILENCE);
  After<&AI_VarazAreer::PlaySlimeMusic>(5);
  After<&AI_VarazAreer::OpenField>(6);
  for (int i = 0; i < 15; ++i) After<&AI_VarazAreer::SummonSlime>(6 + 0.16f * static_cast<float>(i));
  After<&AI_VarazAreer::EndTable>(10.8f);
}

void AI_VarazAreer::DropGift() {
  Leave({.ItemName = ENUM::ItemName::SKILLET, .CountSoot = 100, .IntEnchants = {Enchant::SKILLET}});
  SE::Get().ToPlay(EnumSE::SE043_INJECTION_PULL_SWORD);
}

/// Whoever has fed him up is given more.
void AI_VarazAreer::DropSecondGift() {
  GenericUtility::ItemData::Enchants gifts{Enchant::HARAPEKO};
  if (mode_ == Mode::FORM_DARK) gifts.fill(Enchant::HARAPEKO);
  DropFire(1, 1, gifts);
}

/// Not for whoever has fallen with him, and got up elsewhere.
void AI_VarazAreer::PlaySlimeMusic() {
  if (PlayerIsOnField()) BGM::Get().ToPlay(EnumBGM::BGM_21_BOSS_TOWER_B);
}

void AI_VarazAreer::OpenField() { Stage().Field.SetKeepOutAllRelease(); }

void AI_VarazAreer::SummonSlime() {
  const int x = Logic().Grid.X() + 1;
  engine::LogInformation("InitialX = ", x, ",", MaxX(), ",", MinX());
  Logic().Manager.SetEncount_SUMMON(ENUM::Enemy::SLIME_TOWER_EATEREATER, std::clamp(x, MinX(), MaxX()),
                                    Logic().Grid.Y(), 1, 36);
  UIRoot::Get().Map.SetSync_RespawnEnemy();
}

void AI_VarazAreer::EndTable() {
  CloseChance();
  HideGauge();
  View().EnemyAnimation.SpriteHide();
}

static const Mind kMind("AI_VarazAreer", Make<AI_VarazAreer>);

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
