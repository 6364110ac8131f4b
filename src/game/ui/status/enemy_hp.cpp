#include "enemy_hp.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/status/map.h"

namespace game::ui {

constexpr float kChange = 1.44f;   // seconds in which a bar follows a blow
constexpr float kAwaking = 2.24f;  // in which the bar of a keeper who awakes fills
constexpr float kEmpty = 2.24f;    // for which the empty bar of a dead foe stays
constexpr engine::Colour kKeeperColour{240, 112, 94, 255};

EnemyHP::Bar::Bar(View& view, const char* name, int index)
    : root_(view.Get(name, index)), parts_(view.In(name, index)), slide_(gauge_, view.Design) {
  root_.Visible(false);
}

/// The icon of a keeper may stand for a gift that he does not drop: it has one level.
static int LevelOf(const enemy::EnemyLogic& enemy, Gift gift) {
  return std::max(1, static_cast<int>(std::ranges::count(enemy.Parameter.DropGifts, gift)));
}

static Gift GiftOf(const enemy::EnemyLogic& enemy) {
  return enemy.Parameter.IsCoffer ? Gift::NONE : enemy.Parameter.DropGifts[0];  // a coffer keeps its secret
}

void EnemyHP::Bar::Take(const enemy::EnemyLogic& enemy) {
  if (enemyIndex_ >= 0)
    return;  // two keepers share the bar, under the name of the first: in the void, where one may be left alive
  enemyIndex_ = enemy.Index();
  root_.Visible(true);
  name_.Write(enemy.Parameter.ENEMY_TEXT);
  ShowIcon(enemy, GiftOf(enemy));
}

void EnemyHP::Bar::ShowIcon(const enemy::EnemyLogic& enemy, game::Gift gift) {
  gift_ = gift;
  level_ = LevelOf(enemy, gift);
  icon_.Visible(gift != Gift::NONE);
  NameGift(enemy.Parameter.IsKeeper);
  constexpr float kRoom = 46;  // between the middle and the key for the settings, without the sign
  const float width = name_.Width();
  const float aside = std::max(titleWidth_ * 0.5f, width * 0.5f + titleWidth_ - kRoom);  // the names share the room
  name_.X(nameX_ - aside);
  const float shift = enemy.Parameter.IsKeeper ? width * 0.5f + 3.5f : width + 0.5f;  // a keeper's name is centred
  engine::LogInformation("Icon ShiftX = ", shift, " , ", gift);
  if (gift == Gift::NONE) return;
  icon_.X(iconX_ + shift - aside);
  const DataAsset_Enchant& record = Layout::Get().Data.GiftOf(gift);
  parts_.Get<Paper>("IconBack").Fill(record.COLOR);
  parts_.Get<Pic>("Icon").ShowGift(record.ICON);
}

/// Writes the gift's name beside its sign. Of the small bars, only the first has room for it, as long as there is none
/// on its right.
void EnemyHP::Bar::NameGift(bool on) {
  Text& title = parts_.Get<Text>("Title");
  title.Write(on && gift_ != Gift::NONE ? TextOf(gift_, level_, Layout::Get().Data).Title : "");
  titleWidth_ = title.Width();
}

GiftText EnemyHP::Bar::GiftAt(engine::Point place) const {
  constexpr float kFinger = 7;
  const engine::Point sign = parts_.Get("Icon").WorldPlace();
  const float right = sign.x + kFinger + titleWidth_;
  const engine::Box row{name_.WorldPlace().x + name_.Ink().left, sign.y - kFinger, right, sign.y + kFinger};
  const bool isThere = enemyIndex_ >= 0 && row.Holds(place);
  return isThere && gift_ != Gift::NONE ? TextOf(gift_, level_, Layout::Get().Data) : GiftText();
}

void EnemyHP::Bar::Animate(float from, const enemy::EnemyLogic& enemy, float seconds) {
  const float to = static_cast<float>(enemy.HP.Current()) / static_cast<float>(enemy.HP.Max());
  slide_.Start(from, to, seconds);
  if (enemy.HP.Current() > 0) return;
  CancelAll();
  After<&Bar::Hide>(kEmpty);
}

void EnemyHP::Bar::FollowHP(const enemy::EnemyLogic& enemy) {
  Take(enemy);
  Animate(static_cast<float>(enemy.HP.Previous()) / static_cast<float>(enemy.HP.Max()), enemy, kChange);
}

void EnemyHP::Bar::ShowAwakening(const enemy::EnemyLogic& enemy) {
  if (enemyIndex_ >= 0) return;  // a keeper who awakes again keeps his bar as it is
  Take(enemy);
  Animate(0, enemy, kAwaking);
}

void EnemyHP::Bar::Hide() {
  CancelAll();
  enemyIndex_ = -1;
  root_.Visible(false);
}

/// Of the gifts that a keeper's bar shows: those that he leaves only to a hero whose weapon bears 99 soot or more.
static bool NeedsSoot(Gift gift) {
  using enum Gift;
  return gift == SHADOW_BLINK || gift == GUARDIAN || gift == DANCING_EDGE || gift == BERSERKER;
}

/// For a gift, also how the hero gets it. GIVE_ASH is none: it is the sign of the keeper in chains, and says what to
/// do.
std::string EnemyHP::MeaningAt(engine::Point place) const {
  std::string meaning = keeper_.GiftAt(place).Sentence();
  if (!meaning.empty() && KeepersGift() == Gift::GIVE_ASH) return meaning;
  if (!meaning.empty() && NeedsSoot(KeepersGift())) return Data().TextOf(view_.Design.Tells("Boss")) + '\n' + meaning;
  for (const Bar& bar : foes_) {
    if (meaning.empty()) meaning = bar.GiftAt(place).Sentence();
  }
  return meaning.empty() ? meaning : Data().TextOf(view_.Design.Tells("Zako")) + '\n' + meaning;
}

void EnemyHP::FollowHP(const enemy::EnemyLogic& enemy) {
  if (enemy.Parameter.UNVISIBLE_HP_BAR) return;
  if (!enemy.IsThing()) {  // a thing does not strike back
    struck_.Stop();
    if (enemy.HP.Current() > 0) struck_.Start(kChange);
  }
  if (enemy.Parameter.IsKeeper) {
    const ItemName main = bag_.InHand().ItemData.ItemName();
    const bool hasOwnGauge =  // KeeperVoidBar counts the hits that such a hero lands
        enemy.ID() == Enemy::BOSS_VOID_SWORD && (main == ItemName::USAGI_SWORD_BUNNY || main == ItemName::CARRY_SWORD);
    // His bar belongs to his fight. Poison and late arrows still reach him when the hero has left.
    if (hasOwnGauge || !ui_.KeepersGauges.IsOpen()) return;
    keeper_.FollowHP(enemy);
    return Arrange();
  }
  // The bar of a dead keeper hides by itself: the small ones move up only now.
  Arrange();
  for (const int wanted : {enemy.Index(), -1}) {  // the enemy's own bar, or else a free one, or none at all
    const auto bar = std::ranges::find(foes_, wanted, &Bar::EnemyIndex);
    if (bar == foes_.end()) continue;
    bar->FollowHP(enemy);
    return foes_[0].NameGift(foes_[1].EnemyIndex() < 0);
  }
}

void EnemyHP::ShowAwakening(const enemy::EnemyLogic& enemy) {
  keeper_.Fill(kKeeperColour);  // the keeper before may have had another one
  keeper_.ShowAwakening(enemy);
  Arrange();
}

void EnemyHP::ShowIcon(const enemy::EnemyLogic& enemy, Gift gift) { keeper_.ShowIcon(enemy, gift); }

void EnemyHP::Hide(bool hideKeeperBar) {
  for (Bar& bar : foes_) bar.Hide();
  if (hideKeeperBar) keeper_.Hide();
}

bool EnemyHP::IsShown() const {
  return IsKeeperBarShown() || std::ranges::any_of(foes_, [](const Bar& bar) { return bar.EnemyIndex() >= 0; });
}

void EnemyHP::Arrange() {
  const float map = ui_.Map.Depth();
  keeper_.Lower(map);
  ui_.KeepersGauges.Lower(map);
  const float taken = map + (IsKeeperBarShown() ? view_.Design.Number("KeeperDepth") : 0);
  for (Bar& bar : foes_) bar.Lower(std::max(0.f, taken - view_.Design.Number("ZakoTop")));
}

float EnemyHP::LowestBar() const {
  float lowest = 0;
  for (const Bar& bar : foes_) {
    if (bar.EnemyIndex() >= 0) lowest = std::min(lowest, bar.BarY());
  }
  return view_.Y() + lowest;
}

void EnemyHP::FadeBarsBelow(float top, float alpha) {
  for (Bar& bar : foes_) bar.Alpha(view_.Y() + bar.BarY() < top ? 1 - alpha : 1);
}

void EnemyHP::Free(int enemyIndex) {
  if (keeper_.EnemyIndex() == enemyIndex) keeper_.Hide();
  for (Bar& bar : foes_) {
    if (bar.EnemyIndex() == enemyIndex) bar.Hide();
  }
}

}  // namespace game::ui
