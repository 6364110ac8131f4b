#include "command_manager.h"

#include <cmath>

#include "engine/learnt_names.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/threat.h"
#include "game/phantom_object_root.h"
#include "game/player/model/answer.h"
#include "game/player/model/shot.h"
#include "game/player/model/travel.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

using ENUM::PlayersAbility;
using ENUM::TextID;

constexpr float kRest = 0.45f;  // who walks or strikes by taps is quicker

CommandManager::Command::Command(View& view, std::string_view name)
    : place_(view.Get(name)),
      ring_(view.In(name).Get<Ring>("UI_Fill")),
      text_(view.In(name).Get<Text>("TextAbilityName")),
      curve_(view.Told.Curve("AnimationCurve")) {
  Name("");
}

void CommandManager::Command::Name(std::string_view text) {
  text_.Write(text);
  ring_.Visible(!text.empty());
}

void CommandManager::Command::Run(float timeLength, float startFill, float endFill) {
  recharges_ = false;
  fill_.Start({.From = startFill, .To = endFill, .Length = timeLength});
}

void CommandManager::Command::Recharge(float restTime, float startFill) {
  recharges_ = true;
  fill_.Start({.From = startFill, .To = 1, .Length = restTime});
}

void CommandManager::Command::Show(float share) {
  constexpr float kFaint = 0.4f;
  ring_.Value(share);
  text_.Alpha(recharges_ && share < 1 ? kFaint : 1);
}

void CommandManager::Command::Bump() { bump_.Start({.From = x_ + 1.5f, .To = x_, .Length = 0.12f, .Along = &curve_}); }

bool CommandManager::Command::Holds(engine::Point place) const {
  constexpr engine::Point kMiddle{0, -4}, kSign{40, 20};
  return engine::Box::Around(place_.WorldPlace() + kMiddle, kSign).Holds(place);
}

bool CommandManager::Command::IsNearer(engine::Point place, const Command& other) const {
  return std::abs(place_.WorldPlace().x - place.x) < std::abs(other.place_.WorldPlace().x - place.x);
}

/// Nobody can strike him as he asks, nor does a keeper fight, who reaches farther. The bar of a foe who is dead may
/// still be seen.
bool CommandManager::IsFree() const {
  constexpr int kReach = 3;
  return World2D::PhantomObject::Player::Model::CanTravel(Player()) && !ui_.EnemyHP.IsStruck() &&
         !ui_.EnemyHP.IsVisualized_BossBar() && !IsFoeWithin(kReach) &&
         !World2D::PhantomObject::Enemy::FindThreat(Player().Enemy);
}

CommandManager::Command* CommandManager::AskedAt(engine::Point place) {
  Command* const ring = hold_.Holds(place) ? &hold_ : flick_.Holds(place) ? &flick_ : nullptr;
  const bool asks = ring && (!busy_.Enabled() || ring != last_) && IsLearning() && IsFree();
  const bool isAnswered = asks && ui_.MessageBox.Tells(MeaningOf(*ring));  // he wants more than to read
  return asks && !isAnswered && !ui_.OptionWindow.IsVisualized() ? ring : nullptr;
}

/// A bag that closes does not lead him away from the answer. Who has seen an ending knows the rings.
bool CommandManager::IsAskedAt(engine::Point place) { return !Player().Inventory.States_IsOpen() && AskedAt(place); }

/// How it is done, and what it is good for.
static TextID UseOf(PlayersAbility move, bool isHeld, const DataAsset::Root& data) {
  using engine::Named;
  if (move == PlayersAbility::Guard_Hold) return Named<TextID>("MSG_GUARD_TOLD");
  if (move == PlayersAbility::FlickParry) return Named<TextID>("MSG_PARRY_TOLD");
  if (move == PlayersAbility::PassiveParry) return TextID::TIP_CONTENT_PASSIVE_PARRY;
  if (World2D::PhantomObject::Player::Model::NeedsArrow(data.GetPlayersAbility(move)))
    return Named<TextID>("MSG_ARROW_TOLD");
  if (isHeld && data.GetPlayersAbility(move).SWING_REFRECTION_EFFECT_FRAME > 0) return Named<TextID>("MSG_SWING_TOLD");
  const bool strikes = !data.GetPlayersAbility(move).SHOT.empty();
  if (isHeld) return strikes ? Named<TextID>("MSG_CHARGE_TOLD") : Named<TextID>("MSG_HOLD_TOLD");
  return strikes ? Named<TextID>("MSG_STRIKE_TOLD") : Named<TextID>("MSG_FLICK_TOLD");
}

std::string CommandManager::MeaningOf(const Command& ring) const {
  const auto& command = ui_.PhantomObject.InputConvert.Command;
  const bool isHeld = &ring == &hold_;
  if (ring.Name().empty()) return Data().GetTextTag(engine::Named<TextID>("TIP_OTHER_WEAPON"));
  const std::string& use = Data().GetTextTag(UseOf(isHeld ? command.Hold() : command.FlickR(), isHeld, Data()));
  const bool isLong = use.find('\n') != std::string::npos;  // it says what it is
  return isLong ? use : ring.Name() + '\n' + use;
}

void CommandManager::OnThumbUp(engine::Point place, bool isTap) {
  const Command* const told = isTap ? AskedAt(place) : nullptr;
  last_ = hold_.IsNearer(place, flick_) ? &hold_ : &flick_;
  if (isTap) busy_.Start(kRest);
  if (!told) return;
  ui_.MessageBox.Learnt(engine::Named<TextID>("MSG_MOVES_TOLD"));
  ui_.MessageBox.Explain(MeaningOf(*told));
}

/// What there is to learn, once there is time to read it.
void CommandManager::Teach() {
  constexpr int kFar = 8;
  const auto& own = ui_.PhantomObject.InputConvert.Command.List();
  const PlayersAbility hold = own.FirstHold();  // without one it is no weapon
  const bool isNew = hold != PlayersAbility::Guard_Hold || own.FlickR != PlayersAbility::FlickParry;
  if (struckOn_ == Player().Parameter.ItemName())
    ui_.MessageBox.ExplainOnce(engine::Named<TextID>("MSG_STRIKES_ON_TOLD"));
  if (isNew && hold != PlayersAbility::NONE) ui_.MessageBox.ExplainOnce(engine::Named<TextID>("MSG_MOVES_TOLD"));
  if (steps_ >= kFar) ui_.MessageBox.ExplainOnce(engine::Named<TextID>("MSG_RUN_TOLD"));  // he has missed it at first
}

void CommandManager::OnStep() {
  busy_.Start(kRest);  // also while he runs
  ++steps_;
  if (IsInPeace()) Teach();
}

static TextID ToName(PlayersAbility ability, const DataAsset::Root& data) {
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
    default: return data.GetPlayersAbility(ability).ABILITY_NAME_TEXT_ID;
  }
}

void CommandManager::SetSync_UpdateEquip(bool flick, bool hold) {
  const auto& command = ui_.PhantomObject.InputConvert.Command;
  view_.Visible(true);
  if (flick) SetSync(flick_, command.FlickR());
  if (hold) SetSync(hold_, command.Hold());
}

void CommandManager::SetSync(Command& command, PlayersAbility ability) {
  const TextID name = ToName(ability, Data());
  command.Name(name == TextID::NONE ? std::string() : Data().GetTextTag(name));
  if (name == TextID::NONE) return;
  const bool strikesOn = &command == &flick_ && ui_.PhantomObject.InputConvert.Command.FlickComboRest() > 0 &&
                         ability != PlayersAbility::FlickParry &&
                         World2D::PhantomObject::Player::Model::ParriesByFlick(Player());
  if (strikesOn) {
    struckOn_ = Player().Parameter.ItemName();
    ui_.MessageBox.ExplainOnce(engine::Named<TextID>("MSG_STRIKES_ON_TOLD"));
  }
  const auto& parry = Player().PassiveParry;
  if (&command == &flick_ && ability == PlayersAbility::FlickParry) return command.Fill(1);
  if (&command == &hold_ && ability == PlayersAbility::PassiveParry)
    return command.Fill(parry.RestTime() / parry.TimeLength());
  SetSync_Recast(command, ability);
}

void CommandManager::SetSync_Recast(Command& command, PlayersAbility ability) {
  const auto& recast = Player().Recast;
  if (recast.GetStockMax(ability) >= 1 && recast.GetStock(ability) <= 0) {
    const float length = recast.GetTimeLength(ability), rest = recast.GetRestTime(ability);
    command.Recharge(rest, length > 0 ? 1 - rest / length : 1);
  } else {
    command.Fill(1);
  }
  command.Bump();
}

}  // namespace GameSystem::UI
