#include "game/names/combat.h"
#include "game/names/gift.h"
#include "game/names/text_id.h"
#include "game/player/items/eating.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/over_heal.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/hp.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/status/state_bars.h"
#include "game/ui/windows/chest_window.h"
#include "game/ui/windows/message_box.h"
#include "player_presenter.h"

namespace game::player {

using sound::SE;

namespace {

constexpr int kChains = 2;

void Follow(StateKind type) { ui::UIRoot::Get().StateBars.Follow(type); }

/// Shows and sounds how he is: his hit points, his meals, and what wears him down.
class StateReceiver : public engine::Component {
 public:
  explicit StateReceiver(const PlayerPresenter& player) : player_(player) {
    PlayerParts& logic = player.Logic;
    logic.HP.OnLoad.To<&StateReceiver::OnHPLoad>(*this);
    logic.OnHPChange.To<&StateReceiver::OnHPChange>(*this);
    logic.HP.OnInvincible.To<&StateReceiver::OnInvincible>(*this);
    logic.OverHeal.OnValueChange.To<&StateReceiver::OnOverHealChange>(*this);
    logic.OnGainSoot.To<&StateReceiver::GainSoot>(*this);
    logic.OnBarrierBreak.To<&StateReceiver::OnBarrierBreak>(*this);
    logic.OnSootChange.To<&StateReceiver::FollowSoot>(*this);
    logic.Eating.OnSoot.To<&StateReceiver::GainSoot>(*this);
    logic.Eating.OnHeal.To<&StateReceiver::HealByFood>(*this);
    logic.Eating.OnBreakLink.To<&StateReceiver::BreakLink>(*this);
    logic.Debuff.Poison.OnActiveChange.To<&StateReceiver::OnPoisonChange>(*this);
    logic.OnPoisonTick.To<&StateReceiver::OnPoisonTick>(*this);
    logic.Debuff.Sleep.OnActiveChange.To<&StateReceiver::OnSleepChange>(*this);
    logic.Debuff.Sleep.OnTick.To<&StateReceiver::OnSleepTick>(*this);
    logic.Debuff.BearTrap.OnActiveChange.To<&StateReceiver::OnBearTrapChange>(*this);
    logic.Debuff.ChainBind.OnActiveChange.To<&StateReceiver::OnChainBindChange>(*this);
  }

 private:
  void OnHPLoad() {
    ui::UIRoot::Get().HP.FollowWeapon();
    ui::UIRoot::Get().StateBars.FollowWeapon();
  }

  void OnHPChange() {
    const PlayerParts& logic = player_.Logic;
    const HP& hp = logic.HP;
    const HPCause cause = hp.Cause();
    const float previous = static_cast<float>(hp.Previous()) / static_cast<float>(hp.Max());
    if (hp.Current() > 0 && hp.IsLow() && previous > kDangerShare) {  // once, as he comes into danger
      SE::Get().Play(EnumSE::SE051_HP_ALERT);
    }
    // On his way to another place he leaves the number behind, and a meal shows one of its own.
    if (!logic.FlowRequests.IsTransporting() && cause != HPCause::HEAL_FOOD) {
      effect::Effects::Get().Number.Play(logic.HP);
    }
    if (cause == HPCause::HEAL_REGEN || cause == HPCause::HEAL_OVERHEAL) {
      effect::Effects::Get().HealLight.Play(player_.X(), player_.Y());
      SE::Get().Play(EnumSE::SE112_PLAYER_HEAL);
    }
    if (hp.Current() <= 0) OnDead();
    player_.ColourEnemyMarks();
    ui::UIRoot::Get().HP.FollowHP();
  }

  void OnDead() {
    ui::UIRoot::Get().ShowFight();  // he may have died without a blow, by poison
    player_.StopMeal();
    player_.HideBars();
    ui::UIRoot::Get().ChestWindow.Hide();
  }

  void OnInvincible() {
    const HP& hp = player_.Logic.HP;
    const float time = hp.InvincibleTime();
    auto& light = effect::Effects::Get().CircleLight;
    switch (hp.InvincibleCategory()) {
      case InvincibleKind::PARRY: light.Parry(time, player_.X(), player_.Y()); break;
      case InvincibleKind::DODGE: light.Dodge(time, player_.X(), player_.Y()); break;
      case InvincibleKind::BLADE_CATCH: return light.Dodge(time, player_.X() - 2, player_.Y() + 9);
      default: return;
    }
    player_.View.PlayerAnimation.ColourInvincible(time);
  }

  void OnOverHealChange() { Follow(StateKind::OVER_HEAL); }

  void GainSoot(int soot) { player_.View.SootPopUp.Play(soot); }

  void OnBarrierBreak(Gift barrier) {
    if (barrier == Gift::SHELL_FLAME) return ui::UIRoot::Get().MessageBox.Show(TextID::MSG_BREAK_SHELL_FLAME);
    effect::Effects::Get().Smoke.BreakSmoke.Play(player_.X(), player_.Y());
    player_.LoadFigure();  // without the mask of the void he looks like himself again
  }

  void FollowSoot() { ui::UIRoot::Get().SootCount.FollowSoot(); }

  void HealByFood(int heal) { effect::Effects::Get().Number.ShowHeal(player_.X(), player_.Y(), heal); }

  void BreakLink() { stage::view::ViewRoot::Get().OnBreakLink(); }

  void OnPoisonChange() {
    if (player_.Logic.Debuff.Poison.IsActive()) effect::Effects::Get().PopUpTag.Poison(player_.X(), player_.Y());
    Follow(StateKind::POISON);
  }

  void OnPoisonTick() {
    if (!player_.Logic.Debuff.Poison.IsActive()) return;  // this tick has killed him
    effect::Effects::Get().PoisonBubble.Play(player_.X(), player_.Y());
    SE::Get().Play(EnumSE::SE099_POISON_BUBBLE);
  }

  void OnSleepChange() {
    if (player_.Logic.Debuff.Sleep.IsActive()) {
      effect::Effects::Get().PopUpTag.Sleep(player_.X(), player_.Y());
      effect::Effects::Get().SleepBubble.Play(player_.X(), player_.Y());
    }
    Follow(StateKind::SLEEP);
  }

  void OnSleepTick() {
    effect::Effects::Get().SleepBubble.Play(player_.X(), player_.Y());
    SE::Get().Play(EnumSE::SE102_SLEEP_BUBBLE);
  }

  void OnBearTrapChange() {
    Follow(StateKind::BEAR_TRAP);
    if (!player_.Logic.Debuff.BearTrap.IsActive()) return player_.View.BindTrapBite.Hide();
    effect::Effects::Get().PopUpTag.Bind(player_.X(), player_.Y());
    player_.View.BindTrapBite.Show();
  }

  void OnChainBindChange() {
    Follow(StateKind::CHAIN_BIND);
    if (player_.Logic.Debuff.ChainBind.IsActive()) return ShowChains();
    if (!player_.Logic.Debuff.HasBrokenChain()) return HideChains();
    for (int chain = 0; chain < kChains; ++chain) player_.View.FoeChains.ReleaseEnd(chain);
    SE::Get().Play(EnumSE::SE049_BREAKED_CHAIN);
    After<&StateReceiver::HideChains>(3.24f);  // so long they are seen broken
  }

  void ShowChains() {
    constexpr float kBeforePosts = kFrontObjectDepth - 64;
    Cancel<&StateReceiver::HideChains>();
    HideChains();
    for (int chain = 0; chain < kChains; ++chain) {
      const float side = chain == 0 ? -1.f : 1.f;
      const float x = player_.X() + side * 19;
      player_.View.FoeChainPosts.Show(x, player_.Y() + 9, kFrontObjectDepth);
      player_.View.FoeChains.Create(effect::RopeKind::Chain, 6, {{x, player_.Y() + 6}},
                                    {{-side * 6, 13}, &player_.View.DrawnPlace.Place()}, kBeforePosts, player_.Y());
    }
  }

  void HideChains() {
    player_.View.FoeChains.Hide();
    player_.View.FoeChainPosts.Hide();
  }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeStateReceiver(const PlayerPresenter& player) { return std::make_shared<StateReceiver>(player); }

}  // namespace game::player
