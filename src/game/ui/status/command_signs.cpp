#include "command_signs.h"

#include <algorithm>

#include "engine/screen.h"
#include "game/actor_root.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/threat.h"
#include "game/names/combat.h"
#include "game/names/text_id.h"
#include "game/player/input/input.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/recast.h"
#include "game/player/logic/shot.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

constexpr float kFaint = 0.4f;  // what does nothing now

CommandSigns::Command::Command(View& view, std::string_view name)
    : place_(view.Get(name)),
      ring_(view.In(name).Get<RingGauge>("UI_Fill")),
      text_(view.In(name).Get<Text>("TextAbilityName")),
      curve_(view.Design.Curve("AnimationCurve")) {
  Name("");
}

void CommandSigns::Command::Name(std::string_view text) {
  text_.Write(text);
  ring_.Visible(!text.empty());
  place_.Alpha(text.empty() ? kFaint : 1);
}

void CommandSigns::Command::Run(float seconds, float from, float to) {
  recharges_ = false;
  ShowText();
  fill_.Start({.From = from, .To = to, .Length = seconds});
}

void CommandSigns::Command::Recharge(float seconds, float from) {
  Run(seconds, from, 1);
  recharges_ = true;
  ShowText();
}

void CommandSigns::Command::Dim(bool isShort) {
  isShort_ = isShort;
  ShowText();
}

void CommandSigns::Command::ShowText() { text_.Alpha(recharges_ || isShort_ ? kFaint : 1); }

void CommandSigns::Command::Bump() { bump_.Start({.From = x_ + 1.5f, .To = x_, .Length = 0.12f, .Along = &curve_}); }

/// The text that explains the ability which the ring stands for, or else the ring's own text. For some abilities the
/// layout names the text.
std::string CommandSigns::MeaningAt(engine::Point place) const {
  const Sign* const ring = view_.SignAt(place);
  if (!ring) return {};
  const auto& command = ui_.Actors.Input.Command;
  const bool isHeld = ring->Part == "Command_HOLD";
  const PlayersAbility ability = isHeld ? command.Hold() : command.FlickR();
  TextID text = HasRecord(ability) ? Data().AbilityOf(ability).TELLS : TextID::NONE;
  const auto setting = view_.Design.Settings.find(engine::NameOf(ability));
  if (setting != view_.Design.Settings.end()) text = engine::MemberOf<TextID>(setting->second).value_or(text);
  const std::string& use = Data().TextOf(text == TextID::NONE ? ring->Text : text);
  const std::string& name = (isHeld ? hold_ : flick_).Name();
  const bool isLong = use.find('\n') != std::string::npos;  // there is no room for another line
  return name.empty() || isLong ? use : name + '\n' + use;
}

/// Only when the player sees no foe who could strike the hero meanwhile. A keeper reaches farther than others, so none
/// may fight.
bool CommandSigns::Explains(engine::Point place) {
  const engine::Screen& screen = engine::Screen::Get();
  const float seen = screen.World.FromScreen(screen.Size()).x - Player().Grid.ViewX();
  const int reach = std::min(2, static_cast<int>(seen / kColumnWidth));  // columns
  const bool wasBusy = busy_.Enabled();
  busy_.Start(kRest);
  if (wasBusy || ui_.EnemyHP.IsStruck() || ui_.EnemyHP.IsKeeperBarShown() ||
      enemy::IsFoeWithin(Player().Enemies, reach) || enemy::FindThreat(Player().Enemies))
    return false;
  // After a flick that guards, the hero takes no step: wherever the player taps, the flick's text says how that ends.
  const bool isStandingGuard = Player().Guard.State() == GuardCategory::FLICK;
  const std::string meaning = MeaningAt(isStandingGuard ? view_.Get("Command_FLICK").WorldPlace() : place);
  if (!meaning.empty()) ui_.MessageBox.Explain(meaning);
  return !meaning.empty();
}

static TextID NameFor(PlayersAbility ability, const DataRoot& data) {
  switch (ability) {
    case PlayersAbility::Guard_Hold:
    case PlayersAbility::Guard_Release: return TextID::ABILITY_NAME_GUARD;
    case PlayersAbility::FlickParry: return TextID::ABILITY_NAME_PARRY;
    case PlayersAbility::PassiveParry: return TextID::ABILITY_NAME_PASSIVE_PARRY;
    default: return HasRecord(ability) ? data.AbilityOf(ability).ABILITY_NAME_TEXT_ID : TextID::NONE;
  }
}

void CommandSigns::FollowWeapon(bool flick, bool hold) {
  const auto& command = ui_.Actors.Input.Command;
  view_.Visible(true);
  if (flick) Follow(flick_, command.FlickR());  // forwards: the flick back has no ring
  if (hold) Follow(hold_, command.Hold());
}

void CommandSigns::Follow(Command& command, PlayersAbility ability) {
  TextID name = NameFor(ability, Data());
  if (name == TextID::NONE) return command.Name("");
  // A shot without an arrow is faint, and says why when it is tried. Only a flick that follows a blow says it here
  // already: its time is over before the hero could fetch one.
  const bool followsBlow = &command == &flick_ && ui_.Actors.Input.Command.FlickFollowsBlow();
  if (followsBlow && HasRecord(ability) && player::LacksArrow(Player(), Data().AbilityOf(ability)))
    name = TextID::MSG_ARROW_EMPTY;
  command.Name(Data().TextOf(name));
  // Parries need no recast: a flicked one is always ready, a held one shows its time. Their rings keep still.
  const auto& parry = Player().HeldParry;
  if (&command == &flick_ && ability == PlayersAbility::FlickParry) return command.Fill(1);
  if (&command == &hold_ && ability == PlayersAbility::PassiveParry)
    return command.Fill(parry.TimeLeft() / parry.Length());
  FollowRecast(command, ability);
}

/// The ring is full for what can be done now.
void CommandSigns::FollowRecast(Command& command, PlayersAbility ability) {
  const auto& recast = Player().Recast;
  if (recast.StockMax(ability) >= 1 && recast.Stock(ability) <= 0) {
    const float rest = recast.TimeLeft(ability);
    command.Recharge(rest, 1 - rest / recast.Length(ability));
  } else {
    command.Fill(1);
  }
  command.Bump();
}

}  // namespace game::ui
