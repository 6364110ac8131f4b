#pragma once

#include "engine/component.h"
#include "engine/geometry.h"
#include "engine/slots.h"
#include "game/forward.h"

namespace game::enemy {

/// The eight chains that bind the keeper (the boss) of the ash drift, and the gauge that counts them. The first breaks
/// with its post, each of the next five by one blow, and the last two when he has lost much of his HP.
class AshDriftChains {
 public:
  AshDriftChains(EnemyLogic& keeper, view::ViewRoot& view) : keeper_(keeper), chains_(view) {}

  void Create();
  void TakeBlow(float hpShare);
  void ShowGauge() const;  ///< from the second counted chain on: the first may break by chance, with the post
  void Drop();             ///< he is dead, and what is left of the chains falls down

  bool LetHimStand() const { return AreBrokenUpTo(F); }
  bool AreAllBroken() const { return AreBrokenUpTo(H); }

 private:
  enum { A, B, C, D, E, F, G, H, kChains };
  static constexpr int kCounted = 5;  // the gauge has no more marks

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

  bool IsPostBroken() const;
  bool AreBrokenUpTo(int last) const;
  void Break(int chain);

  EnemyLogic& keeper_;
  engine::Slots<Chain, kChains> chains_;
  int gauge_ = kCounted;
};

}  // namespace game::enemy
