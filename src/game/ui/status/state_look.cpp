#include "state_look.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/combat.h"
#include "game/names/text_id.h"
#include "game/paper/kit.h"
#include "game/player/gifts/gifts.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/over_heal.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/stagger.h"
#include "game/ui/widgets/layout.h"
#include "game/ui/windows/gift_text.h"

namespace game::ui {

using player::PlayerParts;

namespace {

using player::BarFill;

StateFill At(float share) { return {share, share}; }
StateFill At(bool full) { return At(full ? 1.f : 0.f); }
StateFill Share(int of, int whole) { return At(whole > 0 ? static_cast<float>(of) / static_cast<float>(whole) : 0.f); }
StateFill Empties(float seconds, float from = 1) { return {from, 0, seconds}; }

StateFill FillOf(BarFill gauge, const player::HeldGift& gift, const player::Gifts& states) {
  const auto* const timed = dynamic_cast<const player::TimedGift*>(&gift);
  const float length = timed ? timed->Length() : 0;
  const float passed = timed ? timed->Timer() : 0;
  const float share = length > 0 ? passed / length : 0;
  const bool works = gift.IsActive();
  switch (gauge) {
    case BarFill::FULL: return At(true);
    case BarFill::SWITCH: return At(works);
    case BarFill::CHARGE: return works ? At(true) : StateFill{share, 1, length - passed};
    case BarFill::WINDOW: return works ? Empties(length) : At(false);
    case BarFill::REST_WINDOW: return works ? Empties(length - passed, 1 - share) : At(false);
    // Over the whole length, not the rest: so it never looks empty while the bonus lasts.
    case BarFill::COUNTER: return works ? Empties(length, 1 - share) : At(gift.Percent() > 0);
    case BarFill::REST: return Empties(length - passed, 1 - share);
    case BarFill::HUNGER: return At(states.Hunger.SootShare());
    case BarFill::DASH: {
      const auto& dash = states.DangerSpeed;
      return works ? Share(dash.Tenths() - dash.PassedTenths(), dash.Tenths()) : At(false);
    }
    case BarFill::TENSION: {
      const auto& bind = states.ChainGift;
      return Share(bind.MostTension() - bind.Tension(), bind.MostTension());
    }
  }
  return {};
}

bool IsReady(BarFill gauge, const player::HeldGift& gift) {
  if (gauge == BarFill::COUNTER) return gift.Percent() > 0;
  return gauge == BarFill::FULL || gauge == BarFill::HUNGER || gift.IsActive();
}

StateLook LookOf(Gift id, const player::GiftBar& bar, const PlayerParts& player) {
  const player::HeldGift& gift = player.Gifts.Of(id);
  // "SetSync" is the log's word for: this bar is shown anew. "EC" is how often the weapon bears its gift.
  if (bar.Type == StateKind::ENCHANT_POISON) engine::LogInformation("SetSync EC = ", gift.Level());
  const bool onlyAtWork = bar.Fill == BarFill::REST || bar.Fill == BarFill::TENSION;
  if (onlyAtWork ? !gift.IsActive() : gift.Level() == 0) return {};
  return {.Holds = true,
          .Icon = paper::IconName("gift", gift.Data().ICON),
          .Colour = gift.Data().COLOR,
          .Text = gift.Text(),
          .IsReady = IsReady(bar.Fill, gift),
          .Fill = FillOf(bar.Fill, gift, player.Gifts)};
}

/// A state of the hero's body.
struct BodyState {
  bool Holds;
  StateFill Fill;
  TextID Name;
  const char* Look;  ///< a setting of the layout
};

/// Its picture, its colour and, for some states, the text that explains it.
std::vector<paper::Word> SettingOf(const BodyState& state) {
  return paper::Word(Layout::Get()["VariantStatesV2"].Word(state.Look)).Split(',');
}

/// Only these ways to stagger last long enough for a bar.
bool IsHeavy(StaggerKind category) {
  using enum StaggerKind;
  return category == RECOIL_PARRY || category == GUARD_BREAK || category == GUARD_CRASH;
}

BodyState BodyStateOf(StateKind type, const PlayerParts& player) {
  // With another weapon such a bar is shown anew: it begins full again, but still goes when the state ends.
  const auto debuff = [](const auto& state, TextID name, const char* look) {
    return BodyState{state.IsActive(), Empties(state.Length()), name, look};
  };
  switch (type) {
    case StateKind::OVER_HEAL: {
      const auto& store = player.OverHeal;
      return {store.Now() > 0, Share(store.Now(), store.Max()), TextID::VARIANT_STATE_TITLE_OVERHEAL, "OverHeal"};
    }
    case StateKind::REGENERATE: {
      const auto& reserve = player.Gifts.Regenerate;
      return {reserve.IsActive(), Share(reserve.Left(), reserve.Most()), TextID::ENCHANT_NAME_REGEN, "Regenerate"};
    }
    case StateKind::PASSIVE_PARRY: {
      const auto& parry = player.HeldParry;
      return {parry.IsActive(), Empties(parry.TimeLeft(), parry.TimeLeft() / parry.Length()),
              TextID::ABILITY_NAME_PASSIVE_PARRY, "PassiveParry"};
    }
    case StateKind::WOBBLE:
      return {IsHeavy(player.Stagger.Category()), Empties(player.Stagger.Length()), TextID::VARIANT_STATE_TITLE_WOBBLE,
              "Wobble"};
    case StateKind::POISON: return debuff(player.Debuff.Poison, TextID::VARIANT_STATE_TITLE_POISON, "Poison");
    case StateKind::SLEEP: return debuff(player.Debuff.Sleep, TextID::VARIANT_STATE_TITLE_SLEEP, "Sleep");
    case StateKind::BEAR_TRAP: return debuff(player.Debuff.BearTrap, TextID::VARIANT_STATE_TITLE_BEAR_TRAP, "BearTrap");
    case StateKind::CHAIN_BIND:
      return debuff(player.Debuff.ChainBind, TextID::VARIANT_STATE_TITLE_CHAIN_BIND, "ChainBind");
    default: return {};
  }
}

}  // namespace

StateKind TypeOf(Gift gift) {
  if (gift == Gift::REGEN) return StateKind::REGENERATE;  // shown as the reserve that it fills
  return player::RowOf(gift).Bar.Type;
}

static Gift GiftOf(StateKind type) {
  const auto found =
      std::ranges::find(player::GiftRows(), type, [](const auto& entry) { return entry.second.Bar.Type; });
  return found == player::GiftRows().end() ? Gift::NONE : found->first;
}

StateLook LookOf(StateKind type, const PlayerParts& player) {
  if (const Gift gift = GiftOf(type); gift != Gift::NONE) return LookOf(gift, player::RowOf(gift).Bar, player);
  const BodyState state = BodyStateOf(type, player);
  if (!state.Holds) return {};
  const auto look = SettingOf(state);
  return {.Holds = true,
          .Icon = std::string(look.at(0)),
          .Colour = Layout::Get().ColourOf(look.at(1)),
          .Text = player.Data.TextOf(state.Name),
          .Fill = state.Fill};
}

std::string MeaningOf(StateKind type, const PlayerParts& player) {
  if (const Gift gift = GiftOf(type); gift != Gift::NONE)
    return TextOf(gift, std::max(1, player.Gifts.Of(gift).Level()), player.Data).Sentence();
  const BodyState state = BodyStateOf(type, player);
  const auto look = SettingOf(state);
  return player.Data.TextOf(look.size() > 2 ? engine::MemberOf<TextID>(look[2]).value_or(state.Name) : state.Name);
}

}  // namespace game::ui
