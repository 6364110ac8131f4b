#pragma once

#include "engine/component.h"
#include "engine/geometry.h"
#include "engine/slots.h"
#include "game/forward.h"

namespace game::enemy {

/// The eight chains that bind the ash drift's keeper, and the gauge that counts them. The first goes with its post,
/// five more go with a blow each, and the last two as he weakens.
class AshDriftChains {
 public:
  AshDriftChains(EnemyLogic& keeper, view::ViewRoot& view) : keeper_(keeper), chains_(view) {}

  void Create();
  void TakeBlow(float hpShare);
  void FollowGauge();
  void ShowGauge() const;  ///< once he is fought: whoever keeps him company breaks none
  void Drop();             ///< nobody is in them any more

  bool IsPostBroken() const;
  bool LetHimStand() const { return AreBrokenUpTo(F); }
  bool AreAllBroken() const { return AreBrokenUpTo(H); }

 private:
  enum { A, B, C, D, E, F, G, H, kChains };
  static constexpr int kCounted = 5;

  class Chain : public engine::Component {
   public:
    Chain(view::ViewRoot& view, int index) : view_(view), index_(index) {}

    void Create(engine::Point cell);
    void Break();
    void Drop();
    bool IsBroken() const { return isBroken_; }

   private:
    void Hide();

    view::ViewRoot& view_;
    int index_;
    int rope_ = -1;
    bool isBroken_ = false;
  };

  bool AreBrokenUpTo(int last) const;
  void Break(int chain);

  EnemyLogic& keeper_;
  engine::Slots<Chain, kChains> chains_;
  int gauge_ = kCounted;
};

}  // namespace game::enemy
