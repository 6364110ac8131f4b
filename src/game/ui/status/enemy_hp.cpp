#include "enemy_hp.h"

#include <algorithm>

#include "engine/learnt_names.h"
#include "engine/log.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/logic_root.h"
#include "game/player/model/player_parts.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

using ENUM::ItemName;

constexpr float kChange = 1.44f, kAwake = 2.24f, kEmpty = 2.24f;
constexpr engine::Colour kAwakeColour{240, 112, 94, 255};

EnemyHP::Mold::Mold(View& view, const char*& name, int index)
    : root_(view.Get(name, index)),
      parts_(view.In(name, index)),
      end_(view.Told.Number(std::string(name) + "End")),
      slide_(bar_, view.Told) {
  root_.Visible(false);
}

static int LevelOf(const EnemyHP::EnemyLogic& enemy, ENUM::Enchant gift) {
  return std::max(1, static_cast<int>(std::ranges::count(enemy.Parameter.DROP_INT_ENCHANTS, gift)));
}

static ENUM::Enchant GiftOf(const EnemyHP::EnemyLogic& enemy) {
  return enemy.Parameter.IS_COFFER ? ENUM::Enchant::NONE : enemy.Parameter.DROP_INT_ENCHANTS[0];
}

void EnemyHP::Mold::Take(const EnemyLogic& enemy) {
  if (enemyIndex_ >= 0) return;
  enemyIndex_ = enemy.AllocateIndex();
  root_.Visible(true);
  name_.Write(enemy.Parameter.ENEMY_TEXT);
  SetIcon(enemy, GiftOf(enemy));
}

void EnemyHP::Mold::SetIcon(const EnemyLogic& enemy, ENUM::Enchant enchant) {
  gift_ = enchant;
  level_ = LevelOf(enemy, enchant);
  icon_.Visible(enchant != ENUM::Enchant::NONE);
  TellGift({});  // what is still to be told belongs to the sign before
  const float width = name_.Width();
  const float shift = enemy.Parameter.IS_BIG_BOSS ? width * 0.5f + 3.5f : width + 0.5f;
  engine::LogInformation("Icon ShiftX = ", shift, " , ", enchant);
  if (enchant == ENUM::Enchant::NONE) return;
  icon_.X(iconPlace_.x + shift);
  parts_.Get<Pic>("Icon").ShowGift(Layout::Get().Data.GetEnchant(enchant).ICON);
}

GiftText EnemyHP::Mold::GiftAt(engine::Point place, const PlayerParts& player) const {
  constexpr float kFinger = 7;
  const engine::Point sign = parts_.Get("Icon").WorldPlace();
  const float right = sign.x + (giftName_.Visible() ? kFinger + giftName_.Width() : kFinger);
  const engine::Box row{name_.WorldPlace().x + name_.Ink().left, sign.y - kFinger, right, sign.y + kFinger};
  const bool isThere = enemyIndex_ >= 0 && row.Holds(place);
  return isThere && gift_ != ENUM::Enchant::NONE ? TextOf(gift_, level_, player) : GiftText();
}

void EnemyHP::Mold::TellGift(std::string line) {
  giftLine_ = std::move(line);
  TellOn();
}

/// A long name makes room, so that the whole text is seen, or leaves the row to it.
void EnemyHP::Mold::TellOn() {
  CancelTelling();
  if (giftLine_.empty()) return HideGiftName();
  constexpr float kRead = 2.5f, kEdge = -78, kIcon = 4;
  giftName_.Write(giftLine_);
  giftName_.Visible(true);
  Aside(0);
  const float icon = root_.X() + icon_.X();
  const float tooFar = std::max(0.f, icon + giftName_.X() + giftName_.Width() - end_);
  name_.Visible(root_.X() + name_.X() + name_.Ink().left - tooFar >= kEdge);
  Aside(std::min(tooFar, icon - kIcon - kEdge));
  After<&Mold::EndTelling>(kRead);
}

void EnemyHP::Mold::WaitToTell(float seconds) {
  if (giftLine_.empty()) return;
  CancelTelling();
  HideGiftName();
  After<&Mold::TellOn>(seconds);
}

void EnemyHP::Mold::CancelTelling() {
  Cancel<&Mold::TellOn>();
  Cancel<&Mold::EndTelling>();
}

void EnemyHP::Mold::Aside(float by) {
  name_.X(name_.X() + aside_ - by);
  icon_.X(icon_.X() + aside_ - by);
  aside_ = by;
}

void EnemyHP::Mold::HideGiftName() {
  name_.Visible(true);
  giftName_.Visible(false);
  Aside(0);
}

void EnemyHP::Mold::Animate(float from, const EnemyLogic& enemy, float timeLength) {
  const float to = static_cast<float>(enemy.HP.Current()) / static_cast<float>(enemy.HP.Max());
  slide_.Start(from, to, timeLength);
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
}

/// Once, to somebody who has never had that gift, and when no other foe's name needs the room.
void EnemyHP::NameGift(Mold& bar, const EnemyLogic& enemy, ENUM::Enchant gift) {
  const auto inUse = [](const Mold& any) { return any.EnemyIndex() >= 0; };
  if (&bar != &boss_ && std::ranges::count_if(zako_, inUse) > 1) return;
  if (bar.EnemyIndex() != enemy.AllocateIndex() || gift == ENUM::Enchant::NONE || Player().ItemCollection.Has(gift) ||
      std::ranges::find(named_, gift) != named_.end())
    return;
  named_.push_back(gift);
  bar.TellGift(TextOf(gift, LevelOf(enemy, gift), Player()).Sentence());
}

/// These lie in the fire that a keeper leaves only for much soot.
static bool IsInFire(ENUM::Enchant gift) {
  using enum ENUM::Enchant;
  return gift == SHADOW_BLINK || gift == GUARDIAN || gift == DANCING_EDGE || gift == BERSERKER;
}

/// The bound keeper's sign is no gift of what he drops: it says what to do for him.
std::string EnemyHP::MeaningAt(engine::Point place) const {
  std::string meaning = boss_.GiftAt(place, Player()).Sentence();
  if (!meaning.empty() && KeepersGift() == ENUM::Enchant::GIVE_ASH) return meaning;
  if (!meaning.empty() && IsInFire(KeepersGift()))
    return Data().GetTextTag(engine::Named<ENUM::TextID>("MSG_HIS_FIRE")) + '\n' + meaning;
  for (const Mold& bar : zako_) {
    if (meaning.empty()) meaning = bar.GiftAt(place, Player()).Sentence();
  }
  return meaning.empty() ? meaning : Data().GetTextTag(engine::Named<ENUM::TextID>("MSG_HIS_GIFT")) + '\n' + meaning;
}

void EnemyHP::SetSync_UpdateHP(const EnemyLogic& enemy) {
  if (enemy.Parameter.UNVISIBLE_HP_BAR) return;
  if (!enemy.IsThing()) {
    struck_.Stop();
    if (enemy.HP.Current() > 0) struck_.Start(kChange);
  }
  if (enemy.Parameter.IS_BIG_BOSS) {
    const ItemName main = Player().Inventory.ItemBox_MAIN().ItemData.ItemName();
    const bool ownGauge = enemy.ID() == ENUM::Enemy::BOSS_VOID_SWORD &&
                          (main == ItemName::USAGI_SWORD_BUNNY || main == ItemName::CARRY_SWORD);
    if (ownGauge) return Arrange();
    const bool healsAfar = !IsVisualized_BossBar() && enemy.HP.Current() > enemy.HP.Previous();
    if (healsAfar) return;
    boss_.SetUpdateHP(enemy);
    NameGift(boss_, enemy, GiftOf(enemy));
    return Arrange();
  }
  Arrange();
  for (const int wanted : {enemy.AllocateIndex(), -1}) {
    for (Mold& bar : zako_) {
      if (bar.EnemyIndex() != wanted) continue;
      if (wanted < 0) {
        for (Mold& other : zako_) other.TellGift({});  // they move together
      }
      bar.SetUpdateHP(enemy);
      return NameGift(bar, enemy, GiftOf(enemy));
    }
  }
}

void EnemyHP::SetBossAwakening(const EnemyLogic& enemy) {
  boss_.Fill(kAwakeColour);
  boss_.SetAwakening(enemy);
  NameGift(boss_, enemy, GiftOf(enemy));
  Arrange();
}

void EnemyHP::SetBossEnchantIcon(const EnemyLogic& enemy, ENUM::Enchant enchant) {
  boss_.SetIcon(enemy, enchant);
  NameGift(boss_, enemy, enchant);
}

void EnemyHP::SetUnvisible(bool unvisibleBossBar) {
  for (Mold& bar : zako_) bar.SetUnvisible();
  if (unvisibleBossBar) boss_.SetUnvisible();
}

bool EnemyHP::IsVisualized() const {
  return IsVisualized_BossBar() || std::ranges::any_of(zako_, [](const Mold& bar) { return bar.EnemyIndex() >= 0; });
}

void EnemyHP::Arrange() {
  const float map = ui_.Map.Depth();
  boss_.Lower(map);
  for (Feature* gauge : std::initializer_list<Feature*>{
           &ui_.BossVoidHpBar, &ui_.BossTowerEatBar, &ui_.BossShellFlameEquip, &ui_.BossMagMineMagma, &ui_.BossGuardBar,
           &ui_.BossDarkForestBar, &ui_.BossBeachSharkBar, &ui_.BossAshDriftChain, &ui_.ChanceDance}) {
    gauge->Lower(map);
  }
  const float taken = map + (IsVisualized_BossBar() ? view_.Told.Number("KeeperDepth") : 0);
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

void EnemyHP::SetUnvisible(int enemyAllocateIndex) {
  if (boss_.EnemyIndex() == enemyAllocateIndex) boss_.SetUnvisible();
  for (Mold& bar : zako_) {
    if (bar.EnemyIndex() == enemyAllocateIndex) bar.SetUnvisible();
  }
}

}  // namespace GameSystem::UI
