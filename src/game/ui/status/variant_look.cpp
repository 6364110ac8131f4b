#include "variant_look.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/paper/kit.h"
#include "game/player/model/player_model.h"
#include "game/ui/widgets/layout.h"

namespace GameSystem::UI {

using ENUM::Enchant;
using ENUM::TextID;
using World2D::PhantomObject::Player::Model::PlayerModel;
namespace Gifts = World2D::PhantomObject::Player::Model::Enchant;

namespace {

/// How the bar of a gift tells its state.
enum class Gauge {
  FULL,
  SWITCH,       ///< full while it works
  CHARGE,       ///< fills until it is ready
  WINDOW,       ///< empties from its start on,
  REST_WINDOW,  ///< or from what is left of it
  COUNTER,      ///< the same, and full while it waits for its blow
  DASH,
  HUNGER,  ///< as full as the weapon of soot
  // These have a bar only while they work, whatever the weapon bears.
  REST,
  TENSION
};

struct GiftBar {
  VariantType Type;
  Enchant Gift;
  UI::Gauge Gauge = Gauge::FULL;
};

using V = VariantType;

constexpr GiftBar kGifts[] = {
    {V::USAGI_LINK, Enchant::USAGI_LINK},
    {V::HP_UP, Enchant::HP_S1},
    {V::ATK_UP, Enchant::ATK_S1},
    {V::GUARD_UP, Enchant::GUARD_S1},
    {V::QUICK_UP, Enchant::QUICK_S1},
    {V::MOVE_UP, Enchant::MOVE_S1},
    {V::SOOTY_MAN, Enchant::SOOTY_MAN},
    {V::GUARDIAN, Enchant::GUARDIAN},
    {V::HEAVY_TANK, Enchant::HEAVY_TANK},
    {V::ARROW_ARMOR, Enchant::ARROW_ARMOR},
    {V::SOOTY_ATTACK, Enchant::SOOTY_ATK},
    {V::TREE_KILL, Enchant::TREE_KILL},
    {V::ROCK_KILL, Enchant::ROCK_KILL},
    {V::BOSS_KILL, Enchant::BOSS_KILL},
    {V::ENCHANT_POISON, Enchant::POISON},
    {V::ENCHANT_SLEEP, Enchant::SLEEP},
    {V::PONPON, Enchant::PON_PON},
    {V::MAGMA_BOOTS, Enchant::MAGMA_BOOTS},
    {V::DRAIN, Enchant::DRAIN},
    {V::SHADOW_WALK, Enchant::SHADOW_WALK},
    {V::SHELL_FLAME, Enchant::SHELL_FLAME},
    {V::SNIPER, Enchant::SNIPER, Gauge::SWITCH},
    {V::SHIELD_BASH, Enchant::SHIELD_BASH, Gauge::SWITCH},
    {V::QUICK_SHOT, Enchant::QUICK_SHOT, Gauge::SWITCH},
    {V::UTUSEMI, Enchant::UTUSEMI, Gauge::SWITCH},
    {V::BERSERK, Enchant::BERSERKER, Gauge::SWITCH},
    {V::ADRENALINE, Enchant::ADLENALIN, Gauge::SWITCH},
    {V::FULL_HP_ARMOR, Enchant::FULL_HP_ARMOR, Gauge::SWITCH},
    {V::JUST_GUARD, Enchant::JUST_GUARD, Gauge::SWITCH},
    {V::CHARGE_CRITICAL, Enchant::CHARGE_CRIT, Gauge::CHARGE},
    {V::CHARGE_GUARD, Enchant::CHARGE_GUARD, Gauge::CHARGE},
    {V::CHARGE_PARRY, Enchant::CHARGE_PARRY, Gauge::CHARGE},
    {V::ENDURE, Enchant::ENDURE, Gauge::CHARGE},
    {V::COMBO, Enchant::COMBO, Gauge::WINDOW},
    {V::DANCING_EDGE, Enchant::DANCING_EDGE, Gauge::WINDOW},
    {V::LEAF_HIDE, Enchant::LEAF_HIDE, Gauge::WINDOW},
    {V::SHADOW_BLINK, Enchant::SHADOW_BLINK, Gauge::REST_WINDOW},
    {V::DAMAGE_COUNTER, Enchant::COUNTER_DAMAGE, Gauge::COUNTER},
    {V::GUARD_COUNTER, Enchant::COUNTER_GUARD, Gauge::COUNTER},
    {V::PARRY_COUNTER, Enchant::COUNTER_PARRY, Gauge::COUNTER},
    {V::DANGER_SPEED, Enchant::DANGER_SPEED, Gauge::DASH},
    {V::HARAPEKO, Enchant::HARAPEKO, Gauge::HUNGER},
    {V::ARMOR_MUSHROOM, Enchant::ARMOR_MUSHROOM, Gauge::REST},
    {V::QUICK_MUSHROOM, Enchant::QUICK_MUSHROOM, Gauge::REST},
    {V::ENCHANT_BIND, Enchant::ENCHANT_BIND, Gauge::TENSION},
};

VariantFill At(float share) { return {share, share}; }
VariantFill At(bool full) { return At(full ? 1.f : 0.f); }
VariantFill Share(int of, int whole) {
  return At(whole > 0 ? static_cast<float>(of) / static_cast<float>(whole) : 0.f);
}
VariantFill Empties(float seconds, float from = 1) { return {from, 0, seconds}; }

VariantFill FillOf(Gauge gauge, const Gifts::Gift& gift, const Gifts::EnchantVariantStates& states) {
  const auto* const timed = dynamic_cast<const Gifts::TimedGift*>(&gift);
  const float length = timed ? timed->TimeLength() : 0;
  const float passed = timed ? timed->Timer() : 0;
  const float share = length > 0 ? passed / length : 0;
  const bool works = gift.IsActive();
  switch (gauge) {
    case Gauge::FULL: return At(true);
    case Gauge::SWITCH: return At(works);
    case Gauge::CHARGE: return works ? At(true) : VariantFill{share, 1, length - passed};
    case Gauge::WINDOW: return works ? Empties(length) : At(false);
    case Gauge::REST_WINDOW: return works ? Empties(length - passed, 1 - share) : At(false);
    case Gauge::COUNTER: return works ? Empties(length, 1 - share) : At(gift.Percent() > 0);
    case Gauge::REST: return Empties(length - passed, 1 - share);
    case Gauge::HUNGER: return At(states.Harapeko.CountSootPercent());
    case Gauge::DASH: {
      const auto& dash = states.DangerSpeed;
      return works ? Share(dash.RealTimeLength() - dash.RealTimeCount(), dash.RealTimeLength()) : At(false);
    }
    case Gauge::TENSION: {
      const auto& bind = states.EnchantBind;
      return Share(bind.TensionLength() - bind.TensionCount(), bind.TensionLength());
    }
  }
  return {};
}

bool IsReady(Gauge gauge, const Gifts::Gift& gift) {
  if (gauge == Gauge::COUNTER) return gift.Percent() > 0;
  return gauge == Gauge::FULL || gauge == Gauge::HUNGER || gift.IsActive();
}

VariantLook LookOf(const GiftBar& bar, const PlayerModel& player) {
  const Gifts::Gift& gift = player.EnchantVariantStates.Of(bar.Gift);
  if (bar.Type == V::ENCHANT_POISON) engine::LogInformation("SetSync EC = ", gift.EnchantedCount());
  const bool onlyAtWork = bar.Gauge >= Gauge::REST;
  if (onlyAtWork ? !gift.IsActive() : gift.EnchantedCount() == 0) return {};
  return {.Holds = true,
          .Icon = paper::IconName("gift", gift.Data().ICON),
          .Colour = gift.Data().COLOR,
          .Text = gift.UI_Text(),
          .IsReady = IsReady(bar.Gauge, gift),
          .Fill = FillOf(bar.Gauge, gift, player.EnchantVariantStates)};
}

/// A state of the body. Its look is a setting of the layout.
struct BodyState {
  bool Holds;
  VariantFill Fill;
  TextID Name;
  const char* Look;
};

/// Of the ways to stagger, these are worth a bar.
bool IsHeavy(ENUM::WobbleCategory category) {
  using enum ENUM::WobbleCategory;
  return category == RECOIL_PARRY || category == GUARD_BREAK || category == GUARD_CRASH || category == COLLIDE_WEAPON;
}

BodyState BodyStateOf(VariantType type, const PlayerModel& player) {
  const auto debuff = [](const auto& state, TextID name, const char* look) {
    return BodyState{state.IsActive(), Empties(state.TimeLength()), name, look};
  };
  switch (type) {
    case V::OVER_HEAL: {
      const auto& store = player.OverHeal;
      return {store.HasValue_Now() > 0, Share(store.HasValue_Now(), store.HasValue_Max()),
              TextID::VARIANT_STATE_TITLE_OVERHEAL, "OverHeal"};
    }
    case V::REGENERATE: {
      const auto& reserve = player.EnchantVariantStates.Regenerate;
      return {reserve.IsActive(), Share(reserve.RestNow(), reserve.RestMax()), TextID::ENCHANT_NAME_REGEN,
              "Regenerate"};
    }
    case V::PASSIVE_PARRY: {
      const auto& parry = player.PassiveParry;
      return {parry.IsActive(), Empties(parry.RestTime(), parry.RestTime() / parry.TimeLength()),
              TextID::ABILITY_NAME_PASSIVE_PARRY, "PassiveParry"};
    }
    case V::WOBBLE:
      return {IsHeavy(player.Wobble.Category()), Empties(player.Wobble.TimeLength()),
              TextID::VARIANT_STATE_TITLE_WOBBLE, "Wobble"};
    case V::POISON: return debuff(player.Debuff.Poison, TextID::VARIANT_STATE_TITLE_POISON, "Poison");
    case V::SLEEP: return debuff(player.Debuff.Sleep, TextID::VARIANT_STATE_TITLE_SLEEP, "Sleep");
    case V::BEAR_TRAP: return debuff(player.Debuff.BearTrap, TextID::VARIANT_STATE_TITLE_BEAR_TRAP, "BearTrap");
    case V::CHAIN_BIND: return debuff(player.Debuff.ChainBind, TextID::VARIANT_STATE_TITLE_CHAIN_BIND, "ChainBind");
    default: return {};
  }
}

}  // namespace

VariantType TypeOf(Enchant gift) {
  if (gift == Enchant::REGEN) return V::REGENERATE;
  const auto* const bar = std::ranges::find(kGifts, gift, &GiftBar::Gift);
  return bar == std::end(kGifts) ? V::NONE : bar->Type;
}

VariantLook LookOf(VariantType type, const PlayerModel& player) {
  const auto* const gift = std::ranges::find(kGifts, type, &GiftBar::Type);
  if (gift != std::end(kGifts)) return LookOf(*gift, player);
  const BodyState state = BodyStateOf(type, player);
  if (!state.Holds) return {};
  const std::string_view look = Layout::Get()["VariantStatesV2"].Word(state.Look);
  const std::size_t comma = look.find(',');
  return {.Holds = true,
          .Icon = std::string(look.substr(0, comma)),
          .Colour = Layout::Get().ColourOf(look.substr(comma + 1)),
          .Text = player.Data.GetTextTag(state.Name),
          .Fill = state.Fill};
}

}  // namespace GameSystem::UI
