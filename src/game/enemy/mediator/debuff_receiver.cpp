#include <cstdlib>

#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/player/model/player_parts.h"
#include "game/sound/se.h"
#include "receivers.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Mediator {

using SoundSystem::EnumSE;
using SoundSystem::SE;

namespace {

/// Shows and sounds what ails an enemy.
class DebuffReceiver {
 public:
  DebuffReceiver(Logic::LogicRoot& logic, View::ViewRoot& view) : logic_(logic), view_(view) {
    logic.Debuff.Poison.OnUpdateStore.To<&DebuffReceiver::Poison_UpdateStore>(*this);
    logic.Debuff.Poison.OnUpdateActive.To<&DebuffReceiver::Poison_UpdateActive>(*this);
    logic.Debuff.Poison.OnSendDamage.To<&DebuffReceiver::Poison_SendDamage>(*this);
    logic.Debuff.Sleep.OnUpdateStore.To<&DebuffReceiver::Sleep_UpdateStore>(*this);
    logic.Debuff.Sleep.OnUpdateActive.To<&DebuffReceiver::Sleep_UpdateActive>(*this);
    logic.Debuff.Sleep.OnSendDamage.To<&DebuffReceiver::Sleep_SendDamage>(*this);
    logic.Debuff.BearTrap.OnUpdateActive.To<&DebuffReceiver::BearTrap_UpdateActive>(*this);
    logic.Debuff.ChainBind.OnUpdateActive.To<&DebuffReceiver::ChainBind_UpdateActive>(*this);
  }

 private:
  void Poison_UpdateStore() {
    if (IsDead()) return;
    const float percent = logic_.Debuff.Poison.StorePercent();
    view_.DebuffBar.SetPoison_UpdateStore(percent, percent, logic_.Parameter.ON_EFFECT_SHIFT_X);
  }

  void Poison_UpdateActive() {
    if (IsDead()) return;
    if (!logic_.Debuff.Poison.IsActive()) return view_.DebuffBar.SetUnvisible();
    const engine::Point place = view_.Tween.EffectPlace();
    Effect::Effect::Get().PopUpTag.Poison(place.x, place.y);
    view_.DebuffBar.SetPoison_OnsetTime(logic_.Debuff.Poison.ActiveTimeLength(), logic_.Parameter.ON_EFFECT_SHIFT_X);
    SE::Get().ToPlay(EnumSE::SE107_FOUNTAIN_HEALING);
  }

  void Poison_SendDamage() {
    if (IsDead()) return;
    const engine::Point place = view_.Tween.EffectPlace();
    Effect::Effect::Get().PoisonBubble.Animation(place.x, place.y);
    if (IsHeard()) SE::Get().ToPlay(EnumSE::SE099_POISON_BUBBLE);
  }

  void Sleep_UpdateStore() {
    if (IsDead()) return;
    const float percent = logic_.Debuff.Sleep.StorePercent();
    view_.DebuffBar.SetSleep_UpdateStore(percent, percent, logic_.Parameter.ON_EFFECT_SHIFT_X);
  }

  void Sleep_UpdateActive() {
    if (IsDead()) return;
    if (!logic_.Debuff.Sleep.IsActive()) return view_.DebuffBar.SetUnvisible();
    const engine::Point place = view_.Tween.EffectPlace();
    Effect::Effect::Get().PopUpTag.Sleep(place.x, place.y);
    view_.DebuffBar.SetSleep_OnsetTime(logic_.Debuff.Sleep.TimeLength(), logic_.Parameter.ON_EFFECT_SHIFT_X);
    SE::Get().ToPlay(EnumSE::SE107_FOUNTAIN_HEALING);
  }

  void Sleep_SendDamage() {
    if (IsDead()) return;
    const engine::Point place = view_.Tween.EffectPlace();
    Effect::Effect::Get().SleepBubble.Animation(place.x, place.y);
    if (IsHeard()) SE::Get().ToPlay(EnumSE::SE102_SLEEP_BUBBLE);
  }

  void BearTrap_UpdateActive() {
    if (IsDead()) return;
    if (!logic_.Debuff.BearTrap.IsActive()) return view_.BindTrapBite.SetUnvisible();
    const engine::Point place = view_.Tween.EffectPlace();
    Effect::Effect::Get().PopUpTag.Bind(place.x, place.y);
    view_.BindTrapBite.SetVisualize();
  }

  void ChainBind_UpdateActive() {
    if (IsDead() || !logic_.Debuff.ChainBind.IsActive()) return;
    const engine::Point place = view_.Tween.EffectPlace();
    Effect::Effect::Get().PopUpTag.Bind(place.x, place.y);
  }

  bool IsDead() const { return logic_.HP.Current() <= 0; }

  bool IsHeard() const {
    const auto& player = logic_.Manager.Player.Grid;
    return std::abs(player.X() - logic_.Grid.X()) <= 4 && std::abs(player.Y() - logic_.Grid.Y()) <= 4;
  }

  Logic::LogicRoot& logic_;
  View::ViewRoot& view_;
};

}  // namespace

engine::Listener MakeDebuffReceiver(Logic::LogicRoot& logic, View::ViewRoot& view) {
  return std::make_shared<DebuffReceiver>(logic, view);
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Mediator
