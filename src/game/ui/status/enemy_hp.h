#pragma once

#include <string>

#include "engine/count_timer.h"
#include "engine/slots.h"
#include "game/ui/feature.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/view.h"
#include "game/ui/windows/gift_text.h"

namespace game::ui {

/// Bars for up to six foes that were struck, and a large one for a keeper.
class EnemyHP : public Feature {
 public:
  EnemyHP(UIRoot& ui, const player::Inventory& bag) : Feature(ui), bag_(bag) {}

  void OnStage() override { Hide(true); }
  void FollowHP(const enemy::EnemyLogic& enemy);
  void ShowAwakening(const enemy::EnemyLogic& enemy);
  void KeeperBarColour(engine::Colour colour) { keeper_.Fill(colour); }
  void ShowIcon(const enemy::EnemyLogic& enemy, game::Gift gift);
  void Hide(bool hideKeeperBar);               ///< and all small bars
  void Free(int enemyIndex);                   ///< the bar of the enemy in that slot
  void Arrange();                              ///< from above: the map, the keeper with his gauge, the small bars
  float LowestBar() const;                     ///< where the lowest small bar lies; without bars, the upper edge
  void FadeBarsBelow(float top, float alpha);  ///< a sheet of that alpha covers small bars below `top`: they fade
  std::string MeaningAt(engine::Point place) const override;
  bool IsKeeperBarShown() const { return keeper_.EnemyIndex() >= 0; }
  Gift KeepersGift() const { return keeper_.Gift(); }
  bool IsShown() const;
  bool IsStruck() const { return struck_.Enabled(); }  ///< a foe was just struck, and fights on

 private:
  /// The name, the gift and the HP of one enemy.
  class Bar : public engine::Component {
   public:
    Bar(View& view, const char* name, int index);

    void FollowHP(const enemy::EnemyLogic& enemy);
    void ShowAwakening(const enemy::EnemyLogic& enemy);
    void ShowIcon(const enemy::EnemyLogic& enemy, game::Gift gift);
    void NameGift(bool on);
    void Fill(engine::Colour colour) { gauge_.Fill(colour); }
    void Hide();
    int EnemyIndex() const { return enemyIndex_; }
    game::Gift Gift() const { return gift_; }
    GiftText GiftAt(engine::Point place) const;
    void Lower(float by) { root_.Y(y_ - by); }
    float BarY() const { return root_.Y() + gauge_.Y(); }
    void Alpha(float alpha) { root_.Alpha(alpha); }

   private:
    void Take(const enemy::EnemyLogic& enemy);  ///< a free bar belongs to that enemy from now on
    void Animate(float from, const enemy::EnemyLogic& enemy, float seconds);

    engine::Node& root_;
    const float y_ = root_.Y();
    const Parts& parts_;
    Text& name_ = parts_.Get<Text>("EnemyName");
    engine::Node& icon_ = parts_.Get("EnchantIcon");
    Gauge& gauge_ = parts_.Get<Gauge>("Bar");
    const float nameX_ = name_.X();
    const float iconX_ = icon_.X();
    GaugeSlide slide_;
    game::Gift gift_{};
    int level_ = 1;  // of the gift
    float titleWidth_ = 0;
    int enemyIndex_ = -1;  // -1: the bar is free
  };

  const player::Inventory& bag_;
  View view_{layer_, "EnemyHP"};
  Bar keeper_{view_, "Boss", 0};
  engine::Slots<Bar, 6> foes_{view_, "Zako"};
  engine::CountTimer struck_;  // runs while the bar of a struck foe still moves
};

}  // namespace game::ui
