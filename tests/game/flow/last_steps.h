#pragma once

#include "engine/session.h"
#include "game/core/component_root.h"
#include "game/enemy/behaviour/behaviour.h"

/// A finger on the keys of the last stages, and a hand that sets the hero before them.
class LastSteps {
 public:
  LastSteps(engine::Session& session, GameSystem::ComponentRoot& root) : session_(session), root_(root) {}

  void Pass(float seconds) { session_.Steps(static_cast<int>(seconds * 60 + 0.5f)); }

  /// False when it does not come within a minute.
  bool PassTo(ENUM::Schedule state) {
    for (int step = 0; step < 3600 && root_.Flow.GetSchedule() != state; ++step) Pass(1 / 60.f);
    return root_.Flow.GetSchedule() == state;
  }

  void Hold(engine::Point place, float seconds) {
    session_.Press(place);
    Pass(seconds);
    session_.Release(place);
    Pass(1 / 30.f);
  }
  void HoldKey(float seconds) { Hold({-18, 20}, seconds); }
  void HoldMonument(float seconds) {
    const auto& monument = Stage().StageObject.Monument.Location;
    Hold(STATIC::WORLD2D_TO_UI({monument.ViewX(), monument.ViewY()}) + engine::Point{0, -19}, seconds);
  }

  /// He stands there, alone and unharmed.
  void Stand(int x, int y) {
    for (auto& slot : World().Enemy.EnemyList) slot.Logic.AI.Remove();
    World().Player.HP.SetInbincible_Hold();
    World().Player.Grid.SetEnter(x, y, Stage().Field.FindGround(x, y)->FieldIndex, true);
    World().View.Tween.SetViewXY(World().Player.Grid.ViewX(), World().Player.Grid.ViewY());
    Pass(1.5f);  // until the camera is there
  }

  void StandBesideLastSword() {
    auto& sword = Stage().StageObject.LastPullSword;
    Stand(sword.Location.X, sword.Location.Y);
  }
  void StandOnMonument() {
    const auto& monument = Stage().StageObject.Monument.Location;
    Stand(monument.X, monument.Y);
  }
  /// It has just fallen before him.
  void StandBesideVoidSword() {
    for (const auto& slot : World().Enemy.EnemyList) {
      if (slot.Logic.ID() != ENUM::Enemy::BOSS_VOID_SWORD) continue;
      Stand(slot.Logic.Grid.X() - 1, slot.Logic.Grid.Y());
      root_.UI.Button_CarryVoid.SetSync_VoidSwordDown();
      return;
    }
  }
  void StandUnderThread() { Stand(60, 11); }

  void ClimbThread() {
    HoldKey(1.2f);
    for (int step = 1; step < 12; ++step) {
      Pass(1.3f);
      session_.Tap({39, -70});
    }
  }

 private:
  GameSystem::World2D::Stage::Logic::LogicRoot& Stage() { return root_.World2D.Stage.Logic; }
  GameSystem::World2D::PhantomObject::PhantomObjectRoot& World() { return root_.World2D.PhantomObject; }

  engine::Session& session_;
  GameSystem::ComponentRoot& root_;
};
