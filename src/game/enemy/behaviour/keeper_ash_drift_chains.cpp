#include "keeper_ash_drift_chains.h"

#include "game/enemy/logic/grid.h"
#include "game/names/enemy.h"
#include "game/sound/se.h"
#include "game/ui/status/keeper_bars.h"
#include "utility.h"

namespace game::enemy {

namespace {

constexpr float kFront = kFrontObjectDepth;
constexpr float kBack = kBackObjectDepth;
constexpr int kAtBody = -1;
constexpr int kAtEnd = 0;

/// The eight chains, from A to H.
constexpr struct {
  int Links;
  engine::Point Body;  // where the chain holds him, seen from where he is drawn
  engine::Point End;   // its other end, seen from his cell
  float Depth;
  int BreaksAt;       // `kAtBody`, `kAtEnd`, or the number of a link
  float HiddenAfter;  // so many seconds after it has broken; 0: never
  bool HasPost;       // at its end
} kChain[] = {
    {7, {-9, 19}, {-39, 14}, kBack, kAtEnd, 0, false},  {6, {16, 19}, {-14, 29}, kFront, kAtBody, 3, false},
    {5, {-13, 18}, {9, 29}, kFront, kAtEnd, 5, false},  {7, {-16, 18}, {15, 15}, kFront, kAtBody, 4, false},
    {6, {13, 18}, {-15, 16}, kFront, kAtEnd, 5, false}, {5, {11, 10}, {-12, 8}, kFront, kAtEnd, 5, false},
    {6, {-11, 7}, {-26, 11}, kFront, 2, 0, true},       {11, {7, 11}, {14, 11}, kFront, 4, 0, true},
};

}  // namespace

void AshDriftChains::Chain::Create(engine::Point cell) {
  const auto& chain = kChain[index_];
  const engine::Point end = cell + chain.End;
  rope_ = view_.Rope.Create(effect::RopeKind::Chain, chain.Links, {chain.Body, &view_.DrawnPlace.Place()}, {end},
                            chain.Depth, cell.y);
  if (chain.HasPost) view_.ChainPosts.Show(end.x, end.y - 1, kBack);
}

void AshDriftChains::Chain::Break() {
  const auto& chain = kChain[index_];
  isBroken_ = true;
  if (chain.HiddenAfter > 0) After<&Chain::Hide>(chain.HiddenAfter);
  switch (chain.BreaksAt) {
    case kAtBody: view_.Rope.ReleaseStart(rope_); break;
    case kAtEnd: view_.Rope.ReleaseEnd(rope_); break;
    default: view_.Rope.Cut(rope_, chain.BreaksAt);
  }
  sound::SE::Get().Play(EnumSE::SE049_BREAKED_CHAIN);
}

void AshDriftChains::Chain::Drop() {
  view_.Rope.ReleaseStart(rope_);
  view_.Rope.ReleaseEnd(rope_);
}

void AshDriftChains::Chain::Hide() { view_.Rope.Hide(rope_); }

void AshDriftChains::Create() {
  for (Chain& chain : chains_) chain.Create({keeper_.Grid.ViewX(), keeper_.Grid.ViewY()});
}

void AshDriftChains::TakeBlow(float hpShare) {
  if (!IsPostBroken()) return;
  for (int i = B; i <= F; ++i) {
    if (chains_[i].IsBroken()) continue;
    Break(i);
    break;
  }
  if (!chains_[G].IsBroken()) {
    if (hpShare <= 0.7f) Break(G);
  } else if (!chains_[H].IsBroken() && hpShare <= 0.45f) {
    Break(H);  // never with the blow that has broken G
  }
}

/// The gauge has five marks for eight chains: A goes with the post, and B, C and D, which the first blows break, share
/// one.
void AshDriftChains::Break(int chain) {
  chains_[chain].Break();
  int left = 0;
  for (const int counted : {B, E, F, G, H}) left += !chains_[counted].IsBroken();
  if (left >= gauge_) return;
  gauge_ = left;
  ShowGauge();
}

void AshDriftChains::ShowGauge() const {
  if (gauge_ < kCounted - 1) ui::UIRoot::Get().KeeperChain.Show(gauge_);
}

void AshDriftChains::Drop() {
  for (Chain& chain : chains_) chain.Drop();
}

/// The post is a foe of its own, whose behaviour lets go of chain A when it breaks. No blow on the keeper does that.
bool AshDriftChains::IsPostBroken() const { return !Lives(keeper_, Enemy::BARRICADE_ASHDRIFT_CLAYMORE_PILE); }

bool AshDriftChains::AreBrokenUpTo(int last) const {
  for (int i = B; i <= last; ++i) {
    if (!chains_[i].IsBroken()) return false;
  }
  return IsPostBroken();
}

}  // namespace game::enemy
