#include "enemy_hp.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/logic_root.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enchant.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/player_parts.h"
#include "game/ui/status/boss_bars.h"
#include "game/ui/status/map.h"
#include "game/ui/ui_root.h"

namespace game::ui {

constexpr float kChange = 1.44f, kAwake = 2.24f, kEmpty = 2.24f;
constexpr engine::Colour kAwakeColour{240, 112, 94, 255};

EnemyHP::Mold::Mold(View& view, const char*& name, int index)
    : root_(view.Get(name, index)), parts_(view.In(name, index)), slide_(bar_, view.Told) {
  root_.Visible(false);
}

static int LevelOf(const EnemyHP::EnemyLogic& enemy, Enchant gift) {
  return std::max(1, static_cast<int>(std::ranges::count(enemy.Parameter.DropEnchants, gift)));
}

static Enchant GiftOf(const EnemyHP::EnemyLogic& enemy) {
  return enemy.Parameter.IsCoffer ? Enchant::NONE : enemy.Parameter.DropEnchants[0];
}

void EnemyHP::Mold::Take(const EnemyLogic& enemy) {
  if (enemyIndex_ >= 0) return;
  enemyIndex_ = enemy.Index();
  root_.Visible(true);
  name_.Write(enemy.Parameter.ENEMY_TEXT);
  ShowIcon(enemy, GiftOf(enemy));
}

void EnemyHP::Mold::ShowIcon(const EnemyLogic& enemy, Enchant enchant) {
  gift_ = enchant;
  level_ = LevelOf(enemy, enchant);
  icon_.Visible(enchant != Enchant::NONE);
  const float width = name_.Width();
  const float shift = enemy.Parameter.IsBigBoss ? width * 0.5f + 3.5f : width + 0.5f;
  engine::LogInformation("Icon ShiftX = ", shift, " , ", enchant);
  if (enchant == Enchant::NONE) return;
  icon_.X(iconPlace_.x + shift);
  const DataAsset_Enchant& record = Layout::Get().Data.EnchantOf(enchant);
  parts_.Get<Paper>("IconBack").Fill(record.COLOR);
  parts_.Get<Pic>("Icon").ShowGift(record.ICON);
}

GiftText EnemyHP::Mold::GiftAt(engine::Point place, const PlayerParts& player) const {
  constexpr float kFinger = 7;
  const engine::Point sign = parts_.Get("Icon").WorldPlace();
  const engine::Box row{name_.WorldPlace().x + name_.Ink().left, sign.y - kFinger, sign.x + kFinger, sign.y + kFinger};
  const bool isThere = enemyIndex_ >= 0 && row.Holds(place);
  return isThere && gift_ != Enchant::NONE ? TextOf(gift_, level_, player) : GiftText();
}

void EnemyHP::Mold::Animate(float from, const EnemyLogic& enemy, float seconds) {
  const float to = static_cast<float>(enemy.HP.Current()) / static_cast<float>(enemy.HP.Max());
  slide_.Start(from, to, seconds);
  if (enemy.HP.Current() > 0 || enemy.HP.Previous() <= 0) return;
  CancelAll();
  After<&Mold::Hide>(kEmpty);  // a dead foe's bar stays empty for a moment
}

void EnemyHP::Mold::FollowHP(const EnemyLogic& enemy) {
  Take(enemy);
  Animate(static_cast<float>(enemy.HP.Previous()) / static_cast<float>(enemy.HP.Max()), enemy, kChange);
}

void EnemyHP::Mold::ShowAwakening(const EnemyLogic& enemy) {
  if (enemyIndex_ >= 0) return;
  Take(enemy);
  Animate(0, enemy, kAwake);
}

void EnemyHP::Mold::Hide() {
  CancelAll();
  enemyIndex_ = -1;
  root_.Visible(false);
}

/// These lie in the fire that a keeper leaves only for much soot.
static bool IsInFire(Enchant gift) {
  using enum Enchant;
  return gift == SHADOW_BLINK || gift == GUARDIAN || gift == DANCING_EDGE || gift == BERSERKER;
}

/// The bound keeper's sign is no gift of what he drops: it says what to do for him.
std::string EnemyHP::MeaningAt(engine::Point place) const {
  std::string meaning = boss_.GiftAt(place, Player()).Sentence();
  if (!meaning.empty() && KeepersGift() == Enchant::GIVE_ASH) return meaning;
  if (!meaning.empty() && IsInFire(KeepersGift())) return Data().TextOf(view_.Told.Tells("Boss")) + '\n' + meaning;
  for (const Mold& bar : zako_) {
    if (meaning.empty()) meaning = bar.GiftAt(place, Player()).Sentence();
  }
  return meaning.empty() ? meaning : Data().TextOf(view_.Told.Tells("Zako")) + '\n' + meaning;
}

void EnemyHP::FollowHP(const EnemyLogic& enemy) {
  if (enemy.Parameter.UNVISIBLE_HP_BAR) return;
  if (!enemy.IsThing()) {
    struck_.Stop();
    if (enemy.HP.Current() > 0) struck_.Start(kChange);
  }
  if (enemy.Parameter.IsBigBoss) {
    const ItemName main = Player().Inventory.InHand().ItemData.ItemName();
    const bool ownGauge =
        enemy.ID() == Enemy::BOSS_VOID_SWORD && (main == ItemName::USAGI_SWORD_BUNNY || main == ItemName::CARRY_SWORD);
    if (ownGauge) return Arrange();
    const bool healsAfar = !IsBossBarShown() && enemy.HP.Current() > enemy.HP.Previous();
    if (healsAfar) return;
    boss_.FollowHP(enemy);
    return Arrange();
  }
  Arrange();
  for (const int wanted : {enemy.Index(), -1}) {
    for (Mold& bar : zako_) {
      if (bar.EnemyIndex() == wanted) return bar.FollowHP(enemy);
    }
  }
}

void EnemyHP::ShowAwakening(const EnemyLogic& enemy) {
  boss_.Fill(kAwakeColour);
  boss_.ShowAwakening(enemy);
  Arrange();
}

void EnemyHP::ShowIcon(const EnemyLogic& enemy, Enchant enchant) { boss_.ShowIcon(enemy, enchant); }

void EnemyHP::Hide(bool hideBossBar) {
  for (Mold& bar : zako_) bar.Hide();
  if (hideBossBar) boss_.Hide();
}

bool EnemyHP::IsShown() const {
  return IsBossBarShown() || std::ranges::any_of(zako_, [](const Mold& bar) { return bar.EnemyIndex() >= 0; });
}

void EnemyHP::Arrange() {
  const float map = ui_.Map.Depth();
  boss_.Lower(map);
  ui_.KeepersGauges.Lower(map);
  const float taken = map + (IsBossBarShown() ? view_.Told.Number("KeeperDepth") : 0);
  for (Mold& bar : zako_) bar.Lower(std::max(0.f, taken - view_.Told.Number("ZakoTop")));
}

float EnemyHP::LowestBar() const {
  float lowest = 0;
  for (const Mold& bar : zako_) {
    if (bar.EnemyIndex() >= 0) lowest = std::min(lowest, bar.BarY());
  }
  return view_.Y() + lowest;
}

void EnemyHP::Behind(float top, float alpha) {
  for (Mold& bar : zako_) bar.Alpha(view_.Y() + bar.BarY() < top ? 1 - alpha : 1);
}

void EnemyHP::Hide(int enemyIndex) {
  if (boss_.EnemyIndex() == enemyIndex) boss_.Hide();
  for (Mold& bar : zako_) {
    if (bar.EnemyIndex() == enemyIndex) bar.Hide();
  }
}

}  // namespace game::ui
