#include "enemy_hp.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/logic_root.h"
#include "game/player/model/player_model.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

using ENUM::ItemName;

constexpr float kChange = 1.44f, kAwake = 2.24f, kEmpty = 2.24f;
constexpr engine::Colour kAwakeColour{240, 112, 94, 255};

/// The small ones stand in two rows: the middle first, then to its right and its left.
static engine::Point PlaceOf(int index) {
  constexpr float kColumns[] = {0, 50, -50};
  return {kColumns[index % 3], index < 3 ? 0.f : -10.f};
}

EnemyHP::Mold::Mold(View& view, const char*& name, int index)
    : root_(view.Get(name, index)),
      place_(PlaceOf(index)),
      parts_(view.In(name, index)),
      mainCurve_(view.Told.Curve("Fill_MAIN")),
      shadowCurve_(view.Told.Curve("Fill_SHADOW")) {
  root_.Place(place_);
  root_.Visible(false);
}

void EnemyHP::Mold::Take(const EnemyLogic& enemy) {
  if (enemyIndex_ >= 0) return;
  enemyIndex_ = enemy.AllocateIndex();
  root_.Visible(true);
  name_.Write(enemy.Parameter.ENEMY_TEXT);
  SetIcon(enemy, enemy.Parameter.IS_COFFER ? ENUM::Enchant::NONE : enemy.Parameter.DROP_INT_ENCHANTS[0]);
}

void EnemyHP::Mold::SetIcon(const EnemyLogic& enemy, ENUM::Enchant enchant) {
  icon_.Visible(enchant != ENUM::Enchant::NONE);
  const float width = name_.Width();
  const float shift = enemy.Parameter.IS_BIG_BOSS ? width * 0.5f + 3.5f : width + 0.5f;
  engine::LogInformation("Icon ShiftX = ", shift, " , ", enchant);
  if (enchant == ENUM::Enchant::NONE) return;
  icon_.X(iconPlace_.x + shift);
  parts_.Get<Pic>("Icon").ShowGift(Layout::Get().Data.GetEnchant(enchant).ICON);
}

void EnemyHP::Mold::Animate(float from, const EnemyLogic& enemy, float timeLength) {
  const float to = static_cast<float>(enemy.HP.Current()) / static_cast<float>(enemy.HP.Max());
  main_.Start({.From = from, .To = to, .Length = timeLength, .Along = &mainCurve_});
  shadow_.Start({.From = from, .To = to, .Length = timeLength, .Along = &shadowCurve_});
  if (enemy.HP.Current() > 0 || enemy.HP.Previous() <= 0) return;
  CancelAll();
  After<&Mold::SetUnvisible>(kEmpty);  // a dead foe's bar stays empty for a moment
}

void EnemyHP::Mold::SetUpdateHP(const EnemyLogic& enemy) {
  Take(enemy);
  Animate(static_cast<float>(enemy.HP.Previous()) / static_cast<float>(enemy.HP.Max()), enemy, kChange);
}

void EnemyHP::Mold::SetAwakening(const EnemyLogic& enemy) {
  if (enemyIndex_ >= 0) return;
  Take(enemy);
  Animate(0, enemy, kAwake);
}

void EnemyHP::Mold::SetUnvisible() {
  CancelAll();
  enemyIndex_ = -1;
  root_.Visible(false);
  main_.Stop();
  shadow_.Stop();
}

void EnemyHP::SetSync_UpdateHP(const EnemyLogic& enemy) {
  if (enemy.Parameter.UNVISIBLE_HP_BAR) return;
  if (enemy.Parameter.IS_BIG_BOSS) {
    const ItemName main = Player().Inventory.ItemBox_MAIN().ItemData.ItemName();
    const bool ownGauge = enemy.ID() == ENUM::Enemy::BOSS_VOID_SWORD &&
                          (main == ItemName::USAGI_SWORD_BUNNY || main == ItemName::CARRY_SWORD);
    if (!ownGauge) boss_.SetUpdateHP(enemy);
    return;
  }
  for (const int wanted : {enemy.AllocateIndex(), -1}) {
    for (Mold& bar : zako_) {
      if (bar.EnemyIndex() == wanted) return bar.SetUpdateHP(enemy);
    }
  }
}

void EnemyHP::SetBossAwakening(const EnemyLogic& enemy) {
  boss_.Fill(kAwakeColour);
  boss_.SetAwakening(enemy);
}

void EnemyHP::SetBossEnchantIcon(const EnemyLogic& enemy, ENUM::Enchant enchant) { boss_.SetIcon(enemy, enchant); }

void EnemyHP::SetUnvisible(bool unvisibleBossBar) {
  for (Mold& bar : zako_) bar.SetUnvisible();
  if (unvisibleBossBar) boss_.SetUnvisible();
}

void EnemyHP::SetSync_UpdateStage() {
  constexpr float kBoss = 21, kZako = 22;  // how far down the map may reach before they give way
  const float depth = ui_.Map.Depth();
  boss_.Lower(depth > 0 ? std::max(kBoss, depth) : 0);
  for (Mold& bar : zako_) bar.Lower(std::max(0.f, depth - kZako));
}

void EnemyHP::SetUnvisible(int enemyAllocateIndex) {
  if (boss_.EnemyIndex() == enemyAllocateIndex) boss_.SetUnvisible();
  for (Mold& bar : zako_) {
    if (bar.EnemyIndex() == enemyAllocateIndex) bar.SetUnvisible();
  }
}

}  // namespace GameSystem::UI
