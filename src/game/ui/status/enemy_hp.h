#pragma once

#include <string>

#include "engine/count_timer.h"
#include "engine/slots.h"
#include "game/ui/feature.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/view.h"
#include "game/ui/windows/gift_text.h"

namespace game::ui {

/// The HP of the foes in a fight, and of a keeper.
class EnemyHP : public Feature {
 public:
  using PlayerParts = player::PlayerParts;

  explicit EnemyHP(UIRoot& ui) : Feature(ui) {}

  void OnStage() override { Hide(true); }
  void FollowHP(const enemy::EnemyLogic& enemy);
  void ShowAwakening(const enemy::EnemyLogic& enemy);
  void KeeperBarColour(engine::Colour colour) { keeper_.Fill(colour); }
  void ShowIcon(const enemy::EnemyLogic& enemy, game::Gift gift);
  void Hide(bool hideKeeperBar);
  void Hide(int enemyIndex);                   ///< his bar is free for the next one in his slot
  void Arrange();                              ///< from above: the map, the keeper with his gauge, the small bars
  float LowestBar() const;                     ///< where the lowest small bar lies; the upper edge without one
  void FadeBarsBelow(float top, float alpha);  ///< of a board or a notice: small bars that lie lower fade as it appears
  std::string MeaningAt(engine::Point place) const override;  ///< of the gift whose sign lies there
  bool IsKeeperBarShown() const { return keeper_.EnemyIndex() >= 0; }
  Gift KeepersGift() const { return keeper_.Gift(); }
  bool IsShown() const;                                ///< somebody fights
  bool IsStruck() const { return struck_.Enabled(); }  ///< a blow on a foe who fights on is still to be read

 private:
  /// One bar. The enemy that took it keeps it until it is freed.
  class Foe : public engine::Component {
   public:
    Foe(View& view, const char*& name, int index);

    void FollowHP(const enemy::EnemyLogic& enemy);
    void ShowAwakening(const enemy::EnemyLogic& enemy);
    void ShowIcon(const enemy::EnemyLogic& enemy, game::Gift gift);
    void Fill(engine::Colour colour) { bar_.Fill(colour); }
    void Hide();
    int EnemyIndex() const { return enemyIndex_; }
    game::Gift Gift() const { return gift_; }
    GiftText GiftAt(engine::Point place, const PlayerParts& player) const;
    void Lower(float by) { root_.Y(y_ - by); }
    float BarY() const { return root_.Y() + bar_.Y(); }
    void Alpha(float alpha) { root_.Alpha(alpha); }

   private:
    void Take(const enemy::EnemyLogic& enemy);
    void Animate(float from, const enemy::EnemyLogic& enemy, float seconds);

    engine::Node& root_;
    const float y_ = root_.Y();
    const Parts& parts_;
    Text& name_ = parts_.Get<Text>("EnemyName");
    engine::Node& icon_ = parts_.Get("EnchantIcon");
    Gauge& bar_ = parts_.Get<Gauge>("Bar");
    const engine::Point iconPlace_ = icon_.Place();
    GaugeSlide slide_;
    game::Gift gift_{};
    int level_ = 1;
    int enemyIndex_ = -1;
  };

  View view_{layer_, "EnemyHP"};
  const char* keeperName_ = "Boss";
  const char* foeName_ = "Zako";
  Foe keeper_{view_, keeperName_, 0};
  engine::Slots<Foe, 6> foes_{view_, foeName_};
  engine::CountTimer struck_;
};

}  // namespace game::ui
