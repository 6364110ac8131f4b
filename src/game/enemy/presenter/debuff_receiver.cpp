#include <cstdlib>

#include "game/effect/effect.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/parameter.h"
#include "game/player/logic/grid.h"
#include "game/sound/se.h"
#include "receivers.h"

namespace game::enemy {

using sound::SE;

namespace {

/// Shows and sounds what ails an enemy.
class DebuffReceiver {
 public:
  DebuffReceiver(EnemyLogic& logic, view::ViewRoot& view) : logic_(logic), view_(view) {
    logic.Debuff.Poison.OnStoreChange.To<&DebuffReceiver::OnPoisonStoreChange>(*this);
    logic.Debuff.Poison.OnActiveChange.To<&DebuffReceiver::OnPoisonChange>(*this);
    logic.Debuff.Poison.OnTick.To<&DebuffReceiver::OnPoisonTick>(*this);
    logic.Debuff.Sleep.OnStoreChange.To<&DebuffReceiver::OnSleepStoreChange>(*this);
    logic.Debuff.Sleep.OnActiveChange.To<&DebuffReceiver::OnSleepChange>(*this);
    logic.Debuff.Sleep.OnTick.To<&DebuffReceiver::OnSleepTick>(*this);
    logic.Debuff.BearTrap.OnActiveChange.To<&DebuffReceiver::OnBearTrapChange>(*this);
    logic.Debuff.ChainBind.OnActiveChange.To<&DebuffReceiver::OnChainBindChange>(*this);
  }

 private:
  void OnPoisonStoreChange() {
    if (IsDead()) return;
    const float percent = logic_.Debuff.Poison.StoreShare();
    view_.DebuffBar.FillPoison(percent, percent, logic_.Parameter.ON_EFFECT_SHIFT_X);
  }

  void OnPoisonChange() {
    if (IsDead()) return;
    if (!logic_.Debuff.Poison.IsActive()) return view_.DebuffBar.Hide();
    const engine::Point place = view_.DrawnPlace.EffectPlace();
    effect::Effect::Get().PopUpTag.Poison(place.x, place.y);
    view_.DebuffBar.RunDownPoison(logic_.Debuff.Poison.Length(), logic_.Parameter.ON_EFFECT_SHIFT_X);
    SE::Get().Play(EnumSE::SE107_FOUNTAIN_HEALING);
  }

  void OnPoisonTick() {
    if (IsDead()) return;
    const engine::Point place = view_.DrawnPlace.EffectPlace();
    effect::Effect::Get().PoisonBubble.Play(place.x, place.y);
    if (IsHeard()) SE::Get().Play(EnumSE::SE099_POISON_BUBBLE);
  }

  void OnSleepStoreChange() {
    if (IsDead()) return;
    const float percent = logic_.Debuff.Sleep.StoreShare();
    view_.DebuffBar.FillSleep(percent, percent, logic_.Parameter.ON_EFFECT_SHIFT_X);
  }

  void OnSleepChange() {
    if (IsDead()) return;
    if (!logic_.Debuff.Sleep.IsActive()) return view_.DebuffBar.Hide();
    const engine::Point place = view_.DrawnPlace.EffectPlace();
    effect::Effect::Get().PopUpTag.Sleep(place.x, place.y);
    view_.DebuffBar.RunDownSleep(logic_.Debuff.Sleep.Length(), logic_.Parameter.ON_EFFECT_SHIFT_X);
    SE::Get().Play(EnumSE::SE107_FOUNTAIN_HEALING);
  }

  void OnSleepTick() {
    if (IsDead()) return;
    const engine::Point place = view_.DrawnPlace.EffectPlace();
    effect::Effect::Get().SleepBubble.Play(place.x, place.y);
    if (IsHeard()) SE::Get().Play(EnumSE::SE102_SLEEP_BUBBLE);
  }

  void OnBearTrapChange() {
    if (IsDead()) return;
    if (!logic_.Debuff.BearTrap.IsActive()) return view_.BindTrapBite.Hide();
    const engine::Point place = view_.DrawnPlace.EffectPlace();
    effect::Effect::Get().PopUpTag.Bind(place.x, place.y);
    view_.BindTrapBite.Show();
  }

  void OnChainBindChange() {
    if (IsDead() || !logic_.Debuff.ChainBind.IsActive()) return;
    const engine::Point place = view_.DrawnPlace.EffectPlace();
    effect::Effect::Get().PopUpTag.Bind(place.x, place.y);
  }

  bool IsDead() const { return logic_.HP.Current() <= 0; }

  bool IsHeard() const {
    const auto& player = logic_.Enemies.Player.Grid;
    return std::abs(player.X() - logic_.Grid.X()) <= 4 && std::abs(player.Y() - logic_.Grid.Y()) <= 4;
  }

  EnemyLogic& logic_;
  view::ViewRoot& view_;
};

}  // namespace

engine::Listener MakeDebuffReceiver(EnemyLogic& logic, view::ViewRoot& view) {
  return std::make_shared<DebuffReceiver>(logic, view);
}

}  // namespace game::enemy
