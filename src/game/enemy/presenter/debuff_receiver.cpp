#include <cstdlib>

#include "game/effect/effects.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/player/logic/grid.h"
#include "game/sound/se.h"
#include "receivers.h"

namespace game::enemy {

using sound::SE;

namespace {

/// Shows the debuffs of an enemy, and plays their sounds. Poison and sleep share one bar: it shows what came last, and
/// goes when either ends.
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
  void OnPoisonStoreChange() { ShowStore("POISON", logic_.Debuff.Poison.StoreShare()); }
  void OnSleepStoreChange() { ShowStore("SLEEP", logic_.Debuff.Sleep.StoreShare()); }

  void ShowStore(std::string_view state, float share) {
    view_.DebuffBar.Fill(state, share, logic_.Parameter.ON_EFFECT_SHIFT_X);
  }

  void OnPoisonChange() {
    if (IsDead()) return;
    const Poison& poison = logic_.Debuff.Poison;
    if (!poison.IsActive()) return view_.DebuffBar.Hide();
    effect::Effects::Get().PopUpTag.Poison(Place().x, Place().y);
    ShowTimeLeft("POISON", poison.Length());
  }

  void OnSleepChange() {
    if (IsDead()) return;
    const Sleep& sleep = logic_.Debuff.Sleep;
    view_.EnemyAnimation.Wait();  // it lies down, or gets up
    if (!sleep.IsActive()) return view_.DebuffBar.Hide();
    effect::Effects::Get().PopUpTag.Sleep(Place().x, Place().y);
    ShowTimeLeft("SLEEP", sleep.Length());
  }

  void ShowTimeLeft(std::string_view state, float seconds) {
    view_.DebuffBar.RunDown(state, seconds, logic_.Parameter.ON_EFFECT_SHIFT_X);
    SE::Get().Play(EnumSE::SE107_FOUNTAIN_HEALING);  // for the player this is good news
  }

  void OnPoisonTick() {
    if (IsDead()) return;
    effect::Effects::Get().PoisonBubble.Play(Place().x, Place().y);
    if (IsHeard()) SE::Get().Play(EnumSE::SE099_POISON_BUBBLE);
  }

  void OnSleepTick() {
    if (IsDead()) return;
    effect::Effects::Get().SleepBubble.Play(Place().x, Place().y);
    if (IsHeard()) SE::Get().Play(EnumSE::SE102_SLEEP_BUBBLE);
  }

  void OnBearTrapChange() {
    if (IsDead()) return;
    if (!logic_.Debuff.BearTrap.IsActive()) return view_.BindTrapBite.Hide();
    effect::Effects::Get().PopUpTag.Bind(Place().x, Place().y);
    view_.BindTrapBite.Show();
  }

  void OnChainBindChange() {
    if (IsDead() || !logic_.Debuff.ChainBind.IsActive()) return;  // no picture stays, so none has to go
    effect::Effects::Get().PopUpTag.Bind(Place().x, Place().y);
  }

  engine::Point Place() const { return view_.DrawnPlace.EffectPlace(); }
  bool IsDead() const { return logic_.HP.Current() <= 0; }

  /// From farther away, the player would not know where the sound comes from.
  bool IsHeard() const {
    const auto& player = logic_.Enemies.Target;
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
