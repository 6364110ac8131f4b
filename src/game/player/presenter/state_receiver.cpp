#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"
#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

using ENUM::HP_UpdateFactor;
using ENUM::InbincibleCategory;
using SoundSystem::EnumSE;
using SoundSystem::SE;
using UI::VariantType;

namespace {

constexpr float kChainDepth = STATIC::ZLAYER_STAGE_FRONT_OBJECT;
constexpr int kChains = 2;

void Follow(VariantType type) { UIRoot::Get().VariantStatesV2.Follow(type); }

/// Shows and sounds how he is: his hit points, his meals, and what wears him down.
class StateReceiver : public engine::Component {
 public:
  explicit StateReceiver(const PlayerPresenter& player) : player_(player) {
    Model::PlayerParts& model = player.Logic;
    model.HP.OnLoad.To<&StateReceiver::OnHPLoad>(*this);
    model.OnHPChange.To<&StateReceiver::OnHPChange>(*this);
    model.HP.OnInvincibleChange.To<&StateReceiver::OnInvincibleChange>(*this);
    model.OverHeal.OnValueChange.To<&StateReceiver::OnOverHealChange>(*this);
    model.OnGainSoot.To<&StateReceiver::OnGainSoot>(*this);
    model.OnSootChange.To<&StateReceiver::UpdateCountSoot>(*this);
    model.EatFood.OnCountSoot.To<&StateReceiver::GainSoot>(*this);
    model.EatFood.OnHeal.To<&StateReceiver::HealByFood>(*this);
    model.EatFood.OnBreakLink.To<&StateReceiver::BreakLink>(*this);
    model.Debuff.Poison.OnActiveChange.To<&StateReceiver::OnPoisonChange>(*this);
    model.OnPoisonTick.To<&StateReceiver::OnPoisonTick>(*this);
    model.Debuff.Sleep.OnActiveChange.To<&StateReceiver::OnSleepChange>(*this);
    model.Debuff.Sleep.OnTick.To<&StateReceiver::OnSleepTick>(*this);
    model.Debuff.BearTrap.OnActiveChange.To<&StateReceiver::OnBearTrapChange>(*this);
    model.Debuff.ChainBind.OnActiveChange.To<&StateReceiver::OnChainBindChange>(*this);
  }

 private:
  void OnHPLoad() {
    UIRoot::Get().HP.FollowWeapon();
    UIRoot::Get().VariantStatesV2.FollowWeapon();
  }

  void OnHPChange() {
    const Model::PlayerParts& model = player_.Logic;
    const Model::HP::HP& hp = model.HP;
    const HP_UpdateFactor factor = hp.Cause();
    const float previous = static_cast<float>(hp.Previous()) / static_cast<float>(hp.Max());
    if (hp.Current() > 0 && hp.IsLow() && previous > STATIC::HP_DANGER_PERCENT) {
      SE::Get().Play(EnumSE::SE051_HP_ALERT);
    }
    if (!model.Transport.IsTransporting() && factor != HP_UpdateFactor::HEAL_FOOD) {
      Effect::Effect::Get().Number.Play(model);
    }
    if (factor == HP_UpdateFactor::HEAL_REGEN || factor == HP_UpdateFactor::HEAL_OVERHEAL) {
      Effect::Effect::Get().HealLight.Play(player_.X(), player_.Y());
      SE::Get().Play(EnumSE::SE112_PLAYER_HEAL);
    }
    if (hp.Current() <= 0) OnDead();
    player_.ColourEnemyMarks();
    UIRoot::Get().HP.FollowHP();
  }

  void OnDead() {
    UIRoot::Get().ShowFight();  // poison is no blow
    player_.StopMeal();
    player_.HideBars();
    player_.View.GuardValue.Hide();
    UIRoot::Get().Button_ItemBank.Hide();
  }

  void OnInvincibleChange() {
    const Model::HP::HP& hp = player_.Logic.HP;
    const float time = hp.InvincibleTimeLength();
    auto& light = Effect::Effect::Get().CircleLight;
    switch (hp.InvincibleCategory()) {
      case InbincibleCategory::PARRY: light.Parry(time, player_.X(), player_.Y(), false); break;
      case InbincibleCategory::DODGE: light.Dodge(time, player_.X(), player_.Y(), false); break;
      case InbincibleCategory::BLADE_CATCH: return light.Dodge(time, player_.X() - 2, player_.Y() + 9, false);
      default: return;
    }
    player_.View.PlayerAnimation.ColourInvincible(1, time);
  }

  void OnOverHealChange() { Follow(VariantType::OVER_HEAL); }

  void GainSoot(int countSoot) { player_.View.CountSootPopUp.Play(countSoot); }

  void OnGainSoot(int countSoot, ENUM::Enchant broken) {
    if (broken == ENUM::Enchant::SHELL_FLAME) UIRoot::Get().MessageBox.Display(ENUM::TextID::MSG_BREAK_SHELL_FLAME);
    if (broken == ENUM::Enchant::VOID_MASK) {  // he looks like himself again
      Effect::Effect::Get().Smoke.BreakSmoke.Play(player_.X(), player_.Y());
      player_.View.PlayerAnimation.Load(player_.Logic.Inventory.InHand().ItemData);
      player_.View.PlayerAnimation.Wait();
    }
    GainSoot(countSoot);
  }

  void UpdateCountSoot() { UIRoot::Get().CountSoot.FollowSoot(); }

  void HealByFood(int heal) { Effect::Effect::Get().Number.ShowHeal(player_.X(), player_.Y(), heal); }

  void BreakLink() { Stage::View::ViewRoot::Get().OnBreakLink(); }

  void OnPoisonChange() {
    if (player_.Logic.Debuff.Poison.IsActive()) Effect::Effect::Get().PopUpTag.Poison(player_.X(), player_.Y());
    Follow(VariantType::POISON);
  }

  void OnPoisonTick() {
    if (!player_.Logic.Debuff.Poison.IsActive()) return;
    Effect::Effect::Get().PoisonBubble.Play(player_.X(), player_.Y());
    SE::Get().Play(EnumSE::SE099_POISON_BUBBLE);
  }

  void OnSleepChange() {
    if (player_.Logic.Debuff.Sleep.IsActive()) {
      Effect::Effect::Get().PopUpTag.Sleep(player_.X(), player_.Y());
      Effect::Effect::Get().SleepBubble.Play(player_.X(), player_.Y());
    }
    Follow(VariantType::SLEEP);
  }

  void OnSleepTick() {
    if (!player_.Logic.Debuff.Sleep.IsActive()) return;
    Effect::Effect::Get().SleepBubble.Play(player_.X(), player_.Y());
    SE::Get().Play(EnumSE::SE102_SLEEP_BUBBLE);
  }

  void OnBearTrapChange() {
    Follow(VariantType::BEAR_TRAP);
    if (!player_.Logic.Debuff.BearTrap.IsActive()) return player_.View.BindTrapBite.Hide();
    Effect::Effect::Get().PopUpTag.Bind(player_.X(), player_.Y());
    player_.View.BindTrapBite.Show();
  }

  void OnChainBindChange() {
    Follow(VariantType::CHAIN_BIND);
    if (player_.Logic.Debuff.ChainBind.IsActive()) return ShowChains();
    if (!player_.Logic.Debuff.HasBrokenChain()) return HideChains();
    for (int chain = 0; chain < kChains; ++chain) player_.View.Rope.DisconnectEnd(chain);
    SE::Get().Play(EnumSE::SE049_BREAKED_CHAIN);
    After<&StateReceiver::HideChains>(3.24f);
  }

  void ShowChains() {
    Cancel<&StateReceiver::HideChains>();
    HideChains();
    for (int chain = 0; chain < kChains; ++chain) {
      const float side = chain == 0 ? -1.f : 1.f;
      const float x = player_.X() + side * 19;
      player_.View.Pile.Show(x, player_.Y() + 9, kChainDepth);
      player_.View.Rope.Create(Effect::RopeKind::CHAIN, 6, false, {{x, player_.Y() + 6}},
                               {{-side * 6, 13}, &player_.View.Tween.TweenEntity()}, kChainDepth - 64, player_.Y());
    }
  }

  void HideChains() {
    player_.View.Rope.Hide();
    player_.View.Pile.Hide();
  }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeStateReceiver(const PlayerPresenter& player) { return std::make_shared<StateReceiver>(player); }

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
