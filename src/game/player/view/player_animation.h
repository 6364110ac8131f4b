#pragma once

#include <string>

#include "game/core/item_data.h"
#include "player_view.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

/// How the hero moves, as the flow of the game asks for it.
class PlayerAnimation {
 public:
  explicit PlayerAnimation(PlayerView& view) : view_(view) {}

  float ViewX() const { return x_; }  ///< where he is drawn
  float ViewY() const { return y_; }
  void SetViewXY(float viewX, float viewY) {
    x_ = viewX;
    y_ = viewY;
  }
  void SetSuspendTween() {}

  void Wait() { view_.Show("WAIT"); }
  void Appeal() { view_.Show("APPEAL"); }
  void Cusion() { view_.Show("CUSION"); }
  void Dead() { view_.Show("DEAD"); }
  void Landing() { view_.Show("LANDING"); }
  void WhipHook() { view_.Show("WHIP_HOOK"); }
  void ExtraRun(float /*timeLength*/, float /*distance*/) { view_.Show("EXTRA_RUN"); }
  void ManualAnimation(const std::string& state, float /*freezeTime*/) { view_.Show(state); }
  void SpriteHide() { view_.Show("HIDE"); }
  void SetAnimationRedEyeTrail(float /*timeLength*/) {}
  void TransportField_JointToForward(float /*timeLength*/, int /*differenceHeight*/) { view_.Show("JOINT_FORWARD"); }
  void TransportField_JointToBackward(float /*timeLength*/, int /*differenceHeight*/) { view_.Show("JOINT_BACKWARD"); }
  void TransportField_JointToPassive(float /*timeLength*/, int /*differenceHeight*/) { view_.Show("JOINT_PASSIVE"); }
  void WarpChainRoll() { view_.Show("WARP_CHAIN_ROLL"); }
  void PullSword_PullAndAbsorb() { view_.Show("PULL_SWORD"); }
  void PullSword_Unvisible() {}
  void Load(const GenericUtility::ItemData& /*weapon*/) {}
  void TransStage_JUMP() { view_.Show("STAGE_JUMP"); }
  void TransStage_LANDING() { view_.Show("STAGE_LANDING"); }

 private:
  PlayerView& view_;
  float x_ = 0;
  float y_ = 0;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::View
