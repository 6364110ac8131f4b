#include "state_receiver.h"

#include <algorithm>

#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"
#include "game/world/time_speed.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

using ENUM::Enchant;
using ENUM::HP_UpdateFactor;
using ENUM::InbincibleCategory;
using SoundSystem::EnumSE;
using SoundSystem::SE;
using UI::VariantType;

namespace {

constexpr float kChainDepth = STATIC::ZLAYER_STAGE_FRONT_OBJECT;

void SetSync(VariantType type) { UIRoot::Get().VariantStatesV2.SetSync(type); }

/// What is shown of a gift that has changed: its bar, and perhaps arrows over the player while it works, or while it is
/// charged for a blow.
struct GiftLook {
  Enchant Gift;
  VariantType Bar;
  void (View::PowerUpArrow::*Arrows)() = nullptr;
  bool WhileCharged = false;
  bool Sound = true;
};

using Arrow = View::PowerUpArrow;
constexpr GiftLook kGifts[] = {
    {Enchant::USAGI_LINK, VariantType::USAGI_LINK},
    {Enchant::HP_S1, VariantType::HP_UP},
    {Enchant::ATK_S1, VariantType::ATK_UP},
    {Enchant::GUARD_S1, VariantType::GUARD_UP},
    {Enchant::QUICK_S1, VariantType::QUICK_UP},
    {Enchant::MOVE_S1, VariantType::MOVE_UP},
    {Enchant::SOOTY_MAN, VariantType::SOOTY_MAN},
    {Enchant::SNIPER, VariantType::SNIPER},
    {Enchant::SHIELD_BASH, VariantType::SHIELD_BASH},
    {Enchant::GUARDIAN, VariantType::GUARDIAN},
    {Enchant::HEAVY_TANK, VariantType::HEAVY_TANK},
    {Enchant::ARROW_ARMOR, VariantType::ARROW_ARMOR},
    {Enchant::SOOTY_ATK, VariantType::SOOTY_ATTACK},
    {Enchant::TREE_KILL, VariantType::TREE_KILL},
    {Enchant::ROCK_KILL, VariantType::ROCK_KILL},
    {Enchant::BOSS_KILL, VariantType::BOSS_KILL},
    {Enchant::POISON, VariantType::ENCHANT_POISON},
    {Enchant::SLEEP, VariantType::ENCHANT_SLEEP},
    {Enchant::PON_PON, VariantType::PONPON},
    {Enchant::MAGMA_BOOTS, VariantType::MAGMA_BOOTS},
    {Enchant::DRAIN, VariantType::DRAIN},
    {Enchant::HARAPEKO, VariantType::HARAPEKO},
    {Enchant::QUICK_SHOT, VariantType::QUICK_SHOT},
    {Enchant::SHADOW_WALK, VariantType::SHADOW_WALK},
    {Enchant::UTUSEMI, VariantType::UTUSEMI},
    {Enchant::ADLENALIN, VariantType::ADRENALINE},
    {Enchant::LEAF_HIDE, VariantType::LEAF_HIDE},
    {Enchant::DANGER_SPEED, VariantType::DANGER_SPEED},
    {Enchant::SHADOW_BLINK, VariantType::SHADOW_BLINK},
    {Enchant::JUST_GUARD, VariantType::JUST_GUARD},
    {Enchant::ENDURE, VariantType::ENDURE},
    {Enchant::SHELL_FLAME, VariantType::SHELL_FLAME},
    {Enchant::ENCHANT_BIND, VariantType::ENCHANT_BIND},
    {Enchant::REGEN, VariantType::REGENERATE},
    {Enchant::BERSERKER, VariantType::BERSERK, &Arrow::SetAnimation_RED},
    {Enchant::FULL_HP_ARMOR, VariantType::FULL_HP_ARMOR, &Arrow::SetAnimation_GRAY},
    {Enchant::ARMOR_MUSHROOM, VariantType::ARMOR_MUSHROOM, &Arrow::SetAnimation_GRAY},
    {Enchant::QUICK_MUSHROOM, VariantType::QUICK_MUSHROOM, &Arrow::SetAnimation_YELLOW},
    {Enchant::CHARGE_CRIT, VariantType::CHARGE_CRITICAL, &Arrow::SetAnimation_RED},
    {Enchant::CHARGE_GUARD, VariantType::CHARGE_GUARD, &Arrow::SetAnimation_BLUE},
    {Enchant::CHARGE_PARRY, VariantType::CHARGE_PARRY, &Arrow::SetAnimation_YELLOW},
    {Enchant::COUNTER_DAMAGE, VariantType::DAMAGE_COUNTER, &Arrow::SetAnimation_RED, true},
    {Enchant::COUNTER_GUARD, VariantType::GUARD_COUNTER, &Arrow::SetAnimation_BLUE, true},
    {Enchant::COUNTER_PARRY, VariantType::PARRY_COUNTER, &Arrow::SetAnimation_RED, true},
    {Enchant::DANCING_EDGE, VariantType::DANCING_EDGE, &Arrow::SetAnimation_BLUE, false, false},
    {Enchant::COMBO, VariantType::COMBO, &Arrow::SetAnimation_RED, false, false},
};

}  // namespace

StateReceiver::StateReceiver(const PlayerPresenter& player) : player_(player) {
  Model::PlayerModel& model = player.Logic;
  model.HP.OnLoad.To<&StateReceiver::HP_Load>(*this);
  model.OnHP_UpdateValue.To<&StateReceiver::HP_UpdateValue>(*this);
  model.HP.OnUpdateInviz.To<&StateReceiver::HP_UpdateInviz>(*this);
  model.HP.OnDead.To<&StateReceiver::HP_Dead>(*this);
  model.OverHeal.OnUpdateValue.To<&StateReceiver::OverHeal_UpdateValue>(*this);
  model.EatFood.OnCountSoot.To<&StateReceiver::GainSoot>(*this);
  model.EatFood.OnHeal.To<&StateReceiver::HealByFood>(*this);
  model.EatFood.OnBreakLink.To<&StateReceiver::BreakLink>(*this);
  model.EnchantVariantStates.OnHungerTick.To<&StateReceiver::HungerTick>(*this);
  model.Debuff.Poison.OnUpdateActive.To<&StateReceiver::Poison_UpdateActive>(*this);
  model.OnDebuff_Poison_UpdateDamage.To<&StateReceiver::Poison_UpdateDamage>(*this);
  model.Debuff.Sleep.OnUpdateActive.To<&StateReceiver::Sleep_UpdateActive>(*this);
  model.Debuff.Sleep.OnUpdateDamage.To<&StateReceiver::Sleep_UpdateDamage>(*this);
  model.Debuff.BearTrap.OnUpdateActive.To<&StateReceiver::BearTrap_UpdateActive>(*this);
  model.Debuff.ChainBind.OnUpdateActive.To<&StateReceiver::ChainBind_UpdateActive>(*this);
  model.EnchantVariantStates.OnUpdate.To<&StateReceiver::Gift_Update>(*this);
  model.EnchantVariantStates.EnchantBind.OnViewRope.To<&StateReceiver::EnchantBind_ViewRope>(*this);
}

void StateReceiver::HP_Load() { UIRoot::Get().HP.SetUpdateEquip(); }

void StateReceiver::HP_UpdateValue() {
  Model::PlayerModel& model = player_.Logic;
  const Model::HP::HP& hp = model.HP;
  const HP_UpdateFactor factor = hp.HP_UpdateFactor();
  model.GuitarMode.SetDeactive();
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

void StateReceiver::HP_Empty() {
  player_.Logic.Debuff.SetSync_OnDead_CancelPoison();
  player_.StopMeal();
  player_.HideBars();
  player_.View.GuardValue.SetUnvisible();
  UIRoot::Get().Button_ItemBank.Hide();
}

void StateReceiver::HP_UpdateInviz() {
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

void StateReceiver::HP_Dead() {
  if (player_.Logic.HP.HP_Current() <= 0) player_.Logic.Enemy.StopAI_WhenPlayerDead();
}

void StateReceiver::OverHeal_UpdateValue() { SetSync(VariantType::OVER_HEAL); }

void StateReceiver::GainSoot(int countSoot) { player_.View.CountSootPopUp.Animation(countSoot); }

void StateReceiver::HealByFood(int heal) { Effect::Effect::Get().Number.ToHeal(player_.X(), player_.Y(), heal); }

void StateReceiver::BreakLink() { Stage::View::ViewRoot::Get().SetSync_BreakLink(); }

void StateReceiver::HungerTick() {
  player_.View.CountSootPopUp.Animation(1);
  UIRoot::Get().CountSoot.SetSync_UpdateCountSoot();
}

void StateReceiver::Poison_UpdateActive() {
  if (player_.Logic.Debuff.Poison.IsActive()) Effect::Effect::Get().PopUpTag.Poison(player_.X(), player_.Y());
  SetSync(VariantType::POISON);
}

void StateReceiver::Poison_UpdateDamage() {
  if (!player_.Logic.Debuff.Poison.IsActive()) return;
  Effect::Effect::Get().PoisonBubble.Animation(player_.X(), player_.Y());
  SE::Get().ToPlay(EnumSE::SE099_POISON_BUBBLE);
}

void StateReceiver::Sleep_UpdateActive() {
  if (player_.Logic.Debuff.Sleep.IsActive()) {
    Effect::Effect::Get().PopUpTag.Sleep(player_.X(), player_.Y());
    Effect::Effect::Get().SleepBubble.Animation(player_.X(), player_.Y());
  }
  SetSync(VariantType::SLEEP);
}

void StateReceiver::Sleep_UpdateDamage() {
  if (!player_.Logic.Debuff.Sleep.IsActive()) return;
  Effect::Effect::Get().SleepBubble.Animation(player_.X(), player_.Y());
  SE::Get().ToPlay(EnumSE::SE102_SLEEP_BUBBLE);
}

void StateReceiver::BearTrap_UpdateActive() {
  SetSync(VariantType::BEAR_TRAP);
  if (!player_.Logic.Debuff.BearTrap.IsActive()) return player_.View.BindTrapBite.SetUnvisible();
  Effect::Effect::Get().PopUpTag.Bind(player_.X(), player_.Y());
  player_.View.BindTrapBite.SetVisualize();
}

void StateReceiver::ChainBind_UpdateActive() {
  SetSync(VariantType::CHAIN_BIND);
  if (player_.Logic.Debuff.ChainBind.IsActive()) return ShowChains();
  if (!player_.Logic.Debuff.ChainBind_DeactivateToSelfRecover()) return HideChains();
  for (const int chain : chains_) player_.View.Rope.SetDisconnect_END(chain);
  SE::Get().ToPlay(EnumSE::SE049_BREAKED_CHAIN);
  After<&StateReceiver::HideChains>(3.24f);
}

void StateReceiver::ShowChains() {
  Cancel<&StateReceiver::HideChains>();
  HideChains();
  for (std::size_t i = 0; i < chains_.size(); ++i) {
    const float side = i == 0 ? -1.f : 1.f;
    const float x = player_.X() + side * 19;
    player_.View.Pile.SetVisualize(x, player_.Y() + 9, kChainDepth);
    chains_[i] =
        player_.View.Rope.SetCreateRope(Effect::RopeCatgeory::CHAIN, 6, false, {{x, player_.Y() + 6}},
                                        {{-side * 6, 13}, &player_.View.Tween.TweenEntity()}, kChainDepth - 64);
  }
}

void StateReceiver::HideChains() {
  for (int& chain : chains_) {
    if (chain >= 0) player_.View.Rope.SetUnvisible(chain);
    chain = -1;
  }
  player_.View.Pile.SetUnvisible();
}

void StateReceiver::Gift_Update(Enchant gift) {
  const auto& enchant = player_.Logic.EnchantVariantStates;
  View::PlayerAnimation& body = player_.View.PlayerAnimation;
  switch (gift) {
    case Enchant::LEAF_HIDE:
      if (!enchant.LeafHide.IsActive()) body.ColorAnimation_DEFAULT();
      break;
    case Enchant::SHADOW_BLINK:
      if (enchant.ShadowBlink.IsActive()) {
        body.ColorAnimation_SHADOW_BLINK(2, enchant.ShadowBlink.TimeLength());
      } else {
        body.ColorAnimation_DEFAULT();
      }
      break;
    case Enchant::DANGER_SPEED: DangerSpeed_Update(); break;
    case Enchant::ENCHANT_BIND: EnchantBind_Update(); break;
    default: ShowPowerUp(gift);
  }
  const auto look = std::ranges::find(kGifts, gift, &GiftLook::Gift);
  if (look != std::end(kGifts)) SetSync(look->Bar);
}

void StateReceiver::ShowPowerUp(Enchant gift) {
  const auto look = std::ranges::find(kGifts, gift, &GiftLook::Gift);
  if (look == std::end(kGifts) || !look->Arrows) return;
  const Model::Enchant::Gift& state = player_.Logic.EnchantVariantStates.Of(gift);
  if (look->WhileCharged ? state.Percent() <= 0 || state.IsActive() : !state.IsActive()) return;
  (player_.View.PowerUpArrow.*look->Arrows)();
  if (look->Sound) SE::Get().ToPlay(EnumSE::SE113_POWER_UP);
}

void StateReceiver::DangerSpeed_Update() {
  const auto& speed = player_.Logic.EnchantVariantStates.DangerSpeed;
  if (speed.IsActive()) {
    if (speed.RealTimeCount() > 0) return;
    const float time = static_cast<float>(speed.RealTimeLength()) * 0.1f - 0.8f;
    TimeSpeed::TimeSpeed::Get().SetScaling(time, 0.36f, true, true);
    Effect::Effect::Get().BlackSheet.Animation(time, 2, player_.Logic.Grid.ViewX(), player_.Logic.Grid.ViewY(),
                                               STATIC::ZLAYER_PLAYER_ANIMATION_SHADOW, 0.52f, 0.2f);
    SE::Get().ToPlay(EnumSE::SE098_PILEBUNKER_RELOAD);
  } else if (speed.EnchantedCount() > 0) {
    Effect::Effect::Get().BlackSheet.Unvisible(99);
    TimeSpeed::TimeSpeed::Get().SetNormalize();
    player_.View.PlayerAnimation.SetAnimationRedEyeTrail(0.1f);
  }
}

/// He strains against the chain of his weapon, until it breaks.
void StateReceiver::EnchantBind_Update() {
  constexpr float kReach = 0.2f * STATIC::ONE_GRID_DISTANCE;
  const auto& bind = player_.Logic.EnchantVariantStates.EnchantBind;
  if (bind.EnchantedCount() <= 0 || bind.TensionCount() <= 0) return;
  if (bind.IsActive()) {
    const float center = player_.Logic.Grid.ViewX();
    player_.View.Tween.SetViewX(std::clamp(player_.X(), center - kReach, center + kReach));
    player_.View.Tween.Shake(0.21f, 2);
    SE::Get().ToPlay(EnumSE::SE060_GRIP_ASH_SWORD);
  } else {
    player_.View.Rope.SetDisconnect_END(bindRope_);
    SE::Get().ToPlay(EnumSE::SE049_BREAKED_CHAIN);
    After<&StateReceiver::HideEnchantBind>(2.44f);
  }
}

void StateReceiver::HideEnchantBind() { player_.Logic.EnchantVariantStates.EnchantBind.HideViewRope(0); }

void StateReceiver::EnchantBind_ViewRope() {
  const auto& bind = player_.Logic.EnchantVariantStates.EnchantBind;
  if (!bind.CreatedViewRope()) {
    if (bindRope_ >= 0) player_.View.Rope.SetUnvisible(bindRope_);
    bindRope_ = -1;
    return player_.View.BindPile.SetUnvisible();
  }
  const float x = STATIC::ToViewX(bind.X());
  const float y = STATIC::ToViewY(bind.Y());
  player_.View.BindPile.SetVisualize(x + 5, y + 9, kChainDepth);
  bindRope_ = player_.View.Rope.SetCreateRope(Effect::RopeCatgeory::CHAIN, 8, false, {{x + 6, y + 5}},
                                              {{-1, 11}, &player_.View.Tween.TweenEntity()}, kChainDepth);
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
