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

void SetSync(VariantType type) { UIRoot::Get().VariantStatesV2.SetSync(type); }

/// Shows and sounds how he is: his hit points, his meals, and what wears him down.
class StateReceiver : public engine::Component {
 public:
  explicit StateReceiver(const PlayerPresenter& player) : player_(player) {
    Model::PlayerParts& model = player.Logic;
    model.HP.OnLoad.To<&StateReceiver::HP_Load>(*this);
    model.OnHP_UpdateValue.To<&StateReceiver::HP_UpdateValue>(*this);
    model.HP.OnUpdateInviz.To<&StateReceiver::HP_UpdateInviz>(*this);
    model.OverHeal.OnUpdateValue.To<&StateReceiver::OverHeal_UpdateValue>(*this);
    model.OnGainCountSoot.To<&StateReceiver::GainSoot_OfEnemy>(*this);
    model.OnUpdateCountSoot.To<&StateReceiver::UpdateCountSoot>(*this);
    model.EatFood.OnCountSoot.To<&StateReceiver::GainSoot>(*this);
    model.EatFood.OnHeal.To<&StateReceiver::HealByFood>(*this);
    model.EatFood.OnBreakLink.To<&StateReceiver::BreakLink>(*this);
    model.Debuff.Poison.OnUpdateActive.To<&StateReceiver::Poison_UpdateActive>(*this);
    model.OnDebuff_Poison_UpdateDamage.To<&StateReceiver::Poison_UpdateDamage>(*this);
    model.Debuff.Sleep.OnUpdateActive.To<&StateReceiver::Sleep_UpdateActive>(*this);
    model.Debuff.Sleep.OnUpdateDamage.To<&StateReceiver::Sleep_UpdateDamage>(*this);
    model.Debuff.BearTrap.OnUpdateActive.To<&StateReceiver::BearTrap_UpdateActive>(*this);
    model.Debuff.ChainBind.OnUpdateActive.To<&StateReceiver::ChainBind_UpdateActive>(*this);
  }

 private:
  void HP_Load() {
    UIRoot::Get().HP.SetUpdateEquip();
    UIRoot::Get().VariantStatesV2.SetSync_UpdateEquip();
  }

  void HP_UpdateValue() {
    const Model::PlayerParts& model = player_.Logic;
    const Model::HP::HP& hp = model.HP;
    const HP_UpdateFactor factor = hp.HP_UpdateFactor();
    const float previous = static_cast<float>(hp.HP_Previous()) / static_cast<float>(hp.HP_MAX());
    if (hp.HP_Current() > 0 && hp.HP_IsDanger() && previous > STATIC::HP_DANGER_PERCENT) {
      SE::Get().ToPlay(EnumSE::SE051_HP_ALERT);
    }
    if (!model.Transport.IsTransporting() && factor != HP_UpdateFactor::HEAL_FOOD) {
      Effect::Effect::Get().Number.Animation(model);
    }
    if (factor == HP_UpdateFactor::HEAL_REGEN || factor == HP_UpdateFactor::HEAL_OVERHEAL) {
      Effect::Effect::Get().HealLight.Animation(player_.X(), player_.Y());
      SE::Get().ToPlay(EnumSE::SE112_PLAYER_HEAL);
    }
    if (hp.HP_Current() <= 0) HP_Empty();
    player_.SetSyncColor_EnemyMarks();
    UIRoot::Get().HP.SetUpdateHP();
  }

  void HP_Empty() {
    UIRoot::Get().ShowFight();  // poison is no blow
    player_.StopMeal();
    player_.HideBars();
    player_.View.GuardValue.SetUnvisible();
    UIRoot::Get().Button_ItemBank.Hide();
  }

  void HP_UpdateInviz() {
    const Model::HP::HP& hp = player_.Logic.HP;
    const float time = hp.Inbincible_TimeLength();
    auto& light = Effect::Effect::Get().CircleLight;
    switch (hp.Inbincible_Category()) {
      case InbincibleCategory::PARRY: light.Parry(time, player_.X(), player_.Y(), false); break;
      case InbincibleCategory::DODGE: light.Dodge(time, player_.X(), player_.Y(), false); break;
      case InbincibleCategory::BLADE_CATCH: return light.Dodge(time, player_.X() - 2, player_.Y() + 9, false);
      default: return;
    }
    player_.View.PlayerAnimation.ColorAnimation_INBINCIBLE(1, time);
  }

  void OverHeal_UpdateValue() { SetSync(VariantType::OVER_HEAL); }

  void GainSoot(int countSoot) { player_.View.CountSootPopUp.Animation(countSoot); }

  void GainSoot_OfEnemy(int countSoot, ENUM::Enchant broken) {
    if (broken == ENUM::Enchant::SHELL_FLAME) UIRoot::Get().MessageBox.Display(ENUM::TextID::MSG_BREAK_SHELL_FLAME);
    if (broken == ENUM::Enchant::VOID_MASK) {  // he looks like himself again
      Effect::Effect::Get().Smoke.BreakSmoke.Animation(player_.X(), player_.Y());
      player_.View.PlayerAnimation.Load(player_.Logic.Inventory.ItemBox_MAIN().ItemData);
      player_.View.PlayerAnimation.Wait();
    }
    GainSoot(countSoot);
  }

  void UpdateCountSoot() { UIRoot::Get().CountSoot.SetSync_UpdateCountSoot(); }

  void HealByFood(int heal) { Effect::Effect::Get().Number.ToHeal(player_.X(), player_.Y(), heal); }

  void BreakLink() { Stage::View::ViewRoot::Get().SetSync_BreakLink(); }

  void Poison_UpdateActive() {
    if (player_.Logic.Debuff.Poison.IsActive()) Effect::Effect::Get().PopUpTag.Poison(player_.X(), player_.Y());
    SetSync(VariantType::POISON);
  }

  void Poison_UpdateDamage() {
    if (!player_.Logic.Debuff.Poison.IsActive()) return;
    Effect::Effect::Get().PoisonBubble.Animation(player_.X(), player_.Y());
    SE::Get().ToPlay(EnumSE::SE099_POISON_BUBBLE);
  }

  void Sleep_UpdateActive() {
    if (player_.Logic.Debuff.Sleep.IsActive()) {
      Effect::Effect::Get().PopUpTag.Sleep(player_.X(), player_.Y());
      Effect::Effect::Get().SleepBubble.Animation(player_.X(), player_.Y());
    }
    SetSync(VariantType::SLEEP);
  }

  void Sleep_UpdateDamage() {
    if (!player_.Logic.Debuff.Sleep.IsActive()) return;
    Effect::Effect::Get().SleepBubble.Animation(player_.X(), player_.Y());
    SE::Get().ToPlay(EnumSE::SE102_SLEEP_BUBBLE);
  }

  void BearTrap_UpdateActive() {
    SetSync(VariantType::BEAR_TRAP);
    if (!player_.Logic.Debuff.BearTrap.IsActive()) return player_.View.BindTrapBite.SetUnvisible();
    Effect::Effect::Get().PopUpTag.Bind(player_.X(), player_.Y());
    player_.View.BindTrapBite.SetVisualize();
  }

  void ChainBind_UpdateActive() {
    SetSync(VariantType::CHAIN_BIND);
    if (player_.Logic.Debuff.ChainBind.IsActive()) return ShowChains();
    if (!player_.Logic.Debuff.ChainBind_DeactivateToSelfRecover()) return HideChains();
    for (int chain = 0; chain < kChains; ++chain) player_.View.Rope.SetDisconnect_END(chain);
    SE::Get().ToPlay(EnumSE::SE049_BREAKED_CHAIN);
    After<&StateReceiver::HideChains>(3.24f);
  }

  void ShowChains() {
    Cancel<&StateReceiver::HideChains>();
    HideChains();
    for (int chain = 0; chain < kChains; ++chain) {
      const float side = chain == 0 ? -1.f : 1.f;
      const float x = player_.X() + side * 19;
      player_.View.Pile.SetVisualize(x, player_.Y() + 9, kChainDepth);
      player_.View.Rope.SetCreateRope(Effect::RopeCatgeory::CHAIN, 6, false, {{x, player_.Y() + 6}},
                                      {{-side * 6, 13}, &player_.View.Tween.TweenEntity()}, kChainDepth - 64,
                                      player_.Y());
    }
  }

  void HideChains() {
    player_.View.Rope.SetUnvisible();
    player_.View.Pile.SetUnvisible();
  }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeStateReceiver(const PlayerPresenter& player) { return std::make_shared<StateReceiver>(player); }

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
