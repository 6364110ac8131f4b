#include "marks.h"

#include "engine/screen.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "game/names/text_id.h"
#include "game/paper/effect_plan.h"
#include "game/player/logic/grid.h"
#include "game/stage/logic/ground.h"

namespace game::player::view {

bool TargetMark::Mark(int x, int y, std::string_view state) {
  if (shown_.size() == kLength || !stage_.Ground.Exists(x, y)) return false;
  paper::Effect& mark = marks_.Next(ToViewX(x), ToViewY(y));
  mark.Play(state);
  shown_.push_back(&mark);
  return true;
}

void TargetMark::ShowReach(int columns, bool isShort) {
  constexpr int kMostReach = 3;  // what flies farther than a blade needs no mark
  Hide();
  if (columns > kMostReach) return;
  for (int ahead = 1; ahead <= columns; ++ahead) {  // the player may still be stepping back
    Mark(grid_.TargetX() + ahead, grid_.Y(), isShort ? "SHORT" : "WAIT");
  }
}

void TargetMark::ShowCells(PlayersAbility name) {
  Hide();
  const DataAsset_PlayersAbility& ability = stage_.Data.AbilityOf(name);
  const TextID tag = ability.ATTACK_IGNORE_GUARD && ability.ATTACK_IGNORE_PARRY ? TextID::MARKER_TAG_PENETRATE
                     : ability.ATTACK_IGNORE_GUARD                              ? TextID::MARKER_TAG_IGNORE_GUARD
                     : ability.ATTACK_IGNORE_PARRY                              ? TextID::MARKER_TAG_IGNORE_PARRY
                                                                                : TextID::NONE;
  for (const DataAsset_Shot& shot : ability.SHOT) {
    const int x = grid_.X() + shot.RANGE_X, y = grid_.Y() + shot.RANGE_Y;
    if (!shot.VISUALIZE_MARKER || !Mark(x, y, "VISUALIZE") || tag == TextID::NONE) continue;
    paper::Effect& text = tags_.Next(ToViewX(x), ToViewY(y));
    text.Text(stage_.Data.TextOf(tag));
    text.Play("TAG");
  }
}

void TargetMark::Hide() {
  for (paper::Effect* mark : shown_) mark->Play("HIDING");
  shown_.clear();
  tags_.Hide();
}

/// A bar below the player would leave the screen near its edges, so it moves inward. Near the left one it moves up to
/// his feet, too, because the hearts of the status display would hide it.
static void KeepSeen(engine::Node& bar) {
  constexpr float kHearts = 52, kToFeet = 9, kHalf = 21, kAside = 12;
  const engine::Layer& world = engine::Screen::Get().World;
  const float x = bar.WorldPlace().x - bar.X();
  bar.Place({world.NearestSeenX(x, kHalf, kAside) - x, x - world.FromScreen({}).x < kHearts ? kToFeet : 0});
}

ChargeBar::ChargeBar(engine::Node& player, const DataRoot& data)
    : data_(data), place_(player, {}, kBarDepth), bar_(place_, "ChargeBar"), letGo_(place_, "LetGo") {
  late_.OnEnd.To<&ChargeBar::OnLate>(*this);
}

void ChargeBar::Play(float seconds, bool flashes) {
  KeepSeen(place_);
  bar_.Play(flashes ? seconds + world::Bar::kWhiteBlink : seconds, flashes);  // white only after that time
}

void ChargeBar::AwaitRelease(float seconds, std::string_view place) {
  constexpr float kPatience = 0.3f;  // seconds more before the words come
  wordsPlace_ = place;
  late_.Start(seconds + kPatience);
}

void ChargeBar::OnLate() {
  const auto text = engine::MemberOf<TextID>(letGo_.Plan().Setting("Text"));
  letGo_.Text(data_.TextOf(text.value_or(TextID::NONE)));
  letGo_.Play(wordsPlace_);
}

void ChargeBar::Hide() {
  late_.Stop();
  letGo_.Stop();
  bar_.Hide();
}

void DelayBar::Play(float seconds) {
  KeepSeen(place_);
  bar_.Play(seconds, false);
}

}  // namespace game::player::view
