#include "marks.h"

#include <algorithm>
#include <string>

#include "engine/picture.h"
#include "game/core/data_asset_root.h"
#include "game/paper/kit.h"
#include "game/paper/recipe.h"
#include "game/player/model/player_model.h"
#include "game/stage/logic/logic_root.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

using ENUM::TextID;

void TargetMark::Show(ENUM::PlayersAbility name, std::string_view state) {
  if (name == ENUM::PlayersAbility::NONE) return;
  const DataAsset_PlayersAbility& ability = player_.Ability.GetAbility(name);
  const TextID tag = ability.ATTACK_IGNORE_GUARD && ability.ATTACK_IGNORE_PARRY ? TextID::MARKER_TAG_PENETRATE
                     : ability.ATTACK_IGNORE_GUARD                              ? TextID::MARKER_TAG_IGNORE_GUARD
                     : ability.ATTACK_IGNORE_PARRY                              ? TextID::MARKER_TAG_IGNORE_PARRY
                                                                                : TextID::NONE;
  for (const DataAsset_Shot& shot : ability.SHOT) {
    if (!shot.VISUALIZE_MARKER || shown_.size() == kLength) continue;
    const int x = player_.Grid.X() + shot.RANGE_X;
    const int y = player_.Grid.Y() + shot.RANGE_Y;
    if (!player_.Stage.Field.FindExist(x, y)) continue;
    paper::Effect& mark = marks_.Next(STATIC::ToViewX(x), STATIC::ToViewY(y));
    mark.Play(state);
    shown_.push_back(&mark);
    if (tag == TextID::NONE) continue;
    paper::Effect& text = tags_.Next(STATIC::ToViewX(x), STATIC::ToViewY(y));
    text.Text(player_.Data.GetTextTag(tag));
    text.Play("TAG");
  }
}

void TargetMark::Unvisible() {
  for (paper::Effect* mark : shown_) mark->Play("HIDING");
  shown_.clear();
  tags_.Stop();
}

void ChargeBar::Animation(float timeLength, bool whiteBlink) {
  bar_.SetAnimation(whiteBlink ? timeLength + ComponentView::Bar::kWhiteBlink : timeLength, whiteBlink);
}

}  // namespace GameSystem::World2D::PhantomObject::Player::View
