#include "command_signs.h"

#include "game/actor_root.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/threat.h"
#include "game/player/input/input.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/recast.h"
#include "game/player/logic/shot.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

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
}

void CommandSigns::Command::Run(float seconds, float startFill, float endFill) {
  recharges_ = false;
  fill_.Start({.From = startFill, .To = endFill, .Length = seconds});
}

void CommandSigns::Command::Recharge(float timeLeft, float startFill) {
  recharges_ = true;
  fill_.Start({.From = startFill, .To = 1, .Length = timeLeft});
}

void CommandSigns::Command::Show(float share) {
  constexpr float kFaint = 0.4f;
  ring_.Value(share);
  text_.Alpha(recharges_ && share < 1 ? kFaint : 1);
}

void CommandSigns::Command::Bump() { bump_.Start({.From = x_ + 1.5f, .To = x_, .Length = 0.12f, .Along = &curve_}); }

/// What the move's own row tells, or the ring's.
std::string CommandSigns::MeaningAt(engine::Point place) const {
  const Sign* const ring = view_.SignAt(place);
  if (!ring) return {};
  const auto& command = ui_.Actors.Input.Command;
  const bool isHeld = ring->Part == "Command_HOLD";
  const PlayersAbility move = isHeld ? command.Hold() : command.FlickR();
  const auto special = view_.Design.Settings.find(engine::NameOf(move));
  const bool hasRow = move != PlayersAbility::NONE && !IsPrimary(move);
  TextID told = hasRow ? Data().AbilityOf(move).TELLS : TextID::NONE;
  if (special != view_.Design.Settings.end()) told = engine::MemberOf<TextID>(special->second).value_or(told);
  const std::string& use = Data().TextOf(told == TextID::NONE ? ring->Text : told);
  const std::string& name = (isHeld ? hold_ : flick_).Name();
  const bool isLong = use.find('\n') != std::string::npos;  // it says what it is
  return name.empty() || isLong ? use : name + '\n' + use;
}

/// Nobody can strike him as he reads, nor does a keeper fight, who reaches farther. The bar of a foe who is dead may
/// still be seen.
bool CommandSigns::Explains(engine::Point place) {
  constexpr int kReach = 3;
  const bool goesOn = busy_.Enabled();
  busy_.Start(kRest);
  if (goesOn || ui_.EnemyHP.IsStruck() || ui_.EnemyHP.IsKeeperBarShown() ||
      enemy::IsFoeWithin(Player().Enemies, kReach) || enemy::FindThreat(Player().Enemies))
    return false;
  // With his blade up he takes no step: what ends that is the answer wherever he taps.
  const bool stands = Player().Guard.State() == GuardCategory::FLICK;
  const std::string meaning = MeaningAt(stands ? view_.Get("Command_FLICK").WorldPlace() : place);
  if (!meaning.empty()) ui_.MessageBox.Explain(meaning);
  return !meaning.empty();
}

static TextID NameFor(PlayersAbility ability, const DataRoot& data) {
  switch (ability) {
    case PlayersAbility::NONE:
    case PlayersAbility::PRIMARY_INDEX_START:
    case PlayersAbility::MoveForward:
    case PlayersAbility::MoveBack:
    case PlayersAbility::PRIMARY_INDEX_END: return TextID::NONE;
    case PlayersAbility::Guard_Hold:
    case PlayersAbility::Guard_Release: return TextID::ABILITY_NAME_GUARD;
    case PlayersAbility::FlickParry: return TextID::ABILITY_NAME_PARRY;
    case PlayersAbility::PassiveParry: return TextID::ABILITY_NAME_PASSIVE_PARRY;
    default: return data.AbilityOf(ability).ABILITY_NAME_TEXT_ID;
  }
}

void CommandSigns::FollowWeapon(bool flick, bool hold) {
  const auto& command = ui_.Actors.Input.Command;
  view_.Visible(true);
  if (flick) Follow(flick_, command.FlickR());
  if (hold) Follow(hold_, command.Hold());
}

void CommandSigns::Follow(Command& command, PlayersAbility ability) {
  const bool isAnswer = &command == &flick_ && ui_.Actors.Input.Command.IsAnswer();
  TextID name = NameFor(ability, Data());
  if (isAnswer && name != TextID::NONE && !IsPrimary(ability) &&
      player::LacksArrow(Player(), Data().AbilityOf(ability)))
    name = TextID::MSG_ARROW_EMPTY;
  command.Name(name == TextID::NONE ? std::string() : Data().TextOf(name));
  if (name == TextID::NONE) return;
  const auto& parry = Player().HeldParry;
  if (&command == &flick_ && ability == PlayersAbility::FlickParry) return command.Fill(1);
  if (&command == &hold_ && ability == PlayersAbility::PassiveParry)
    return command.Fill(parry.TimeLeft() / parry.Length());
  FollowRecast(command, ability);
}

void CommandSigns::FollowRecast(Command& command, PlayersAbility ability) {
  const auto& recast = Player().Recast;
  if (recast.StockMax(ability) >= 1 && recast.Stock(ability) <= 0) {
    const float length = recast.Length(ability), rest = recast.TimeLeft(ability);
    command.Recharge(rest, length > 0 ? 1 - rest / length : 1);
  } else {
    command.Fill(1);
  }
  command.Bump();
}

}  // namespace game::ui
