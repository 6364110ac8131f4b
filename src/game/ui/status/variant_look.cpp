#include "variant_look.h"

#include "engine/learnt_names.h"
#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/paper/kit.h"
#include "game/paper/lines.h"
#include "game/player/enchant/gift_row.h"
#include "game/player/model/player_model.h"
#include "game/ui/widgets/layout.h"

namespace GameSystem::UI {

using ENUM::Enchant;
using ENUM::TextID;
using World2D::PhantomObject::Player::Model::PlayerModel;
namespace Gifts = World2D::PhantomObject::Player::Model::Enchant;

namespace {

/// How the bar of a gift tells its state.
///
/// FULL: always. SWITCH: while it works. CHARGE: fills until it is ready. WINDOW: empties from its start on.
/// REST_WINDOW: from what is left of it. COUNTER: the same, and full while it waits for its blow. HUNGER: as full as
/// the weapon of soot. REST and TENSION have a bar only while they work, whatever the weapon bears.
ENUM_LIST(Gauge, FULL, SWITCH, CHARGE, WINDOW, REST_WINDOW, COUNTER, DASH, HUNGER, REST, TENSION)

using V = VariantType;

/// The bar that the row of a gift tells. One that no list has goes by the number of its name.
struct GiftBar {
  VariantType Type{};
  UI::Gauge Gauge = Gauge::FULL;
};

GiftBar BarOf(Enchant gift) {
  const Gifts::GiftRow* const row = Gifts::FindRow(gift);
  const auto words = paper::Word(row ? row->Bar : std::string_view()).Split(' ');
  if (words.empty()) return {};
  GiftBar bar{engine::MemberOf<VariantType>(words[0]).value_or(engine::Named<VariantType>(words[0]))};
  if (words.size() > 1) bar.Gauge = engine::MemberOf<Gauge>(words[1]).value_or(Gauge::FULL);
  return bar;
}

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

VariantLook LookOf(Enchant id, const GiftBar& bar, const PlayerModel& player) {
  const Gifts::Gift& gift = player.EnchantVariantStates.Of(id);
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
  return BarOf(gift).Type;
}

VariantLook LookOf(VariantType type, const PlayerModel& player) {
  for (const auto& [gift, row] : Gifts::Rows()) {
    if (const GiftBar bar = BarOf(gift); type != V::NONE && bar.Type == type) return LookOf(gift, bar, player);
  }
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
