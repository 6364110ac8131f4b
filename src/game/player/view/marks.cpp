#include "marks.h"

#include <string>

#include "engine/picture.h"
#include "engine/screen.h"
#include "game/core/data_asset_root.h"
#include "game/paper/kit.h"
#include "game/paper/recipe.h"
#include "game/player/model/player_parts.h"
#include "game/stage/logic/logic_root.h"

namespace game::player::view {

void TargetMark::Show(PlayersAbility name, std::string_view state) {
  if (name == PlayersAbility::NONE) return;
  const DataAsset_PlayersAbility& ability = player_.Ability.AbilityOf(name);
  const TextID tag = ability.ATTACK_IGNORE_GUARD && ability.ATTACK_IGNORE_PARRY ? TextID::MARKER_TAG_PENETRATE
                     : ability.ATTACK_IGNORE_GUARD                              ? TextID::MARKER_TAG_IGNORE_GUARD
                     : ability.ATTACK_IGNORE_PARRY                              ? TextID::MARKER_TAG_IGNORE_PARRY
                                                                                : TextID::NONE;
  for (const DataAsset_Shot& shot : ability.SHOT) {
    if (!shot.VISUALIZE_MARKER || shown_.size() == kLength) continue;
    const int x = player_.Grid.X() + shot.RANGE_X;
    const int y = player_.Grid.Y() + shot.RANGE_Y;
    if (!player_.Stage.Field.FindExist(x, y)) continue;
    paper::Effect& mark = marks_.Next(ToViewX(x), ToViewY(y));
    mark.Play(state);
    shown_.push_back(&mark);
    if (tag == TextID::NONE) continue;
    paper::Effect& text = tags_.Next(ToViewX(x), ToViewY(y));
    text.Text(player_.Data.TextOf(tag));
    text.Play("TAG");
  }
}

void TargetMark::Hide() {
  for (paper::Effect* mark : shown_) mark->Play("HIDING");
  shown_.clear();
  tags_.Stop();
}

/// Near the left edge his hearts would hide what lies below the ground: there it lies at his feet.
static void KeepSeen(engine::Node& bar) {
  constexpr float kHearts = 52, kToFeet = 9, kHalf = 21, kAside = 12;
  const engine::Layer& world = engine::Screen::Get().World;
  const float x = bar.WorldPlace().x - bar.X();
  bar.Place({world.WithinSides(x, kHalf, kAside) - x, x - world.FromScreen({}).x < kHearts ? kToFeet : 0});
}

ChargeBar::ChargeBar(engine::Node& player, const DataRoot& data)
    : data_(data), place_(player, {}, kBarDepth), bar_(place_, "ChargeBar"), letGo_(place_, "LetGo") {
  late_.OnEnd.To<&ChargeBar::OnLate>(*this);
}

void ChargeBar::Play(float timeLength, bool whiteBlink) {
  KeepSeen(place_);
  bar_.Play(whiteBlink ? timeLength + world::Bar::kWhiteBlink : timeLength, whiteBlink);
}

void ChargeBar::AwaitRelease(float timeLength, std::string_view place) {
  constexpr float kPatience = 0.3f;
  wordsPlace_ = place;
  late_.Start(timeLength + kPatience);
}

void ChargeBar::OnLate() {
  const auto text = engine::MemberOf<TextID>(letGo_.Recipe().Setting("Text"));
  letGo_.Text(data_.TextOf(text.value_or(TextID::NONE)));
  letGo_.Play(wordsPlace_);
}

void ChargeBar::Hide() {
  late_.Stop();
  letGo_.Stop();
  bar_.Hide();
}

void DelayBar::Play(float timeLength) {
  KeepSeen(place_);
  bar_.Play(timeLength, false);
}

}  // namespace game::player::view
