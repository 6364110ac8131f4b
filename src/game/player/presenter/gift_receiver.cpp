#include <algorithm>
#include <optional>

#include "game/player/gifts/gifts.h"
#include "game/player/logic/grid.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/status/state_bars.h"
#include "game/world/time_speed.h"
#include "player_presenter.h"

namespace game::player {

using sound::SE;

namespace {

constexpr float kChainDepth = kFrontObjectDepth;

using Arrow = view::PowerUpArrow;
constexpr void (Arrow::* kArrows[])() = {nullptr, &Arrow::PlayRed, &Arrow::PlayBlue, &Arrow::PlayGrey,
                                         &Arrow::PlayYellow};  // by ArrowColour

/// Shows and sounds the gifts that work on him: their bars, the arrows when one begins, the chain of a bound weapon.
class GiftReceiver : public engine::Component {
 public:
  explicit GiftReceiver(const PlayerPresenter& player) : player_(player) {
    Gifts& gifts = player.Logic.Gifts;
    gifts.OnHungerTick.To<&GiftReceiver::HungerTick>(*this);
    gifts.OnChange.To<&GiftReceiver::OnGiftChange>(*this);
    gifts.ChainGift.OnRope.To<&GiftReceiver::OnBindRope>(*this);
  }

 private:
  void OnGiftChange(Gift gift) {
    const auto& kind = player_.Logic.Gifts;
    view::PlayerAnimation& body = player_.View.PlayerAnimation;
    switch (gift) {
      case Gift::LEAF_HIDE:
        if (!kind.LeafHide.IsActive()) body.ColoursToDefault();
        break;
      case Gift::SHADOW_BLINK:
        if (kind.ShadowBlink.IsActive()) {
          body.ColourShadowBlink(2, kind.ShadowBlink.Length());
        } else {
          body.ColoursToDefault();
        }
        break;
      case Gift::DANGER_SPEED: OnDangerSpeedChange(); break;
      case Gift::ENCHANT_BIND: OnBindChange(); break;
      default: ShowPowerUp(gift);
    }
    ui::UIRoot::Get().StateBars.Follow(gift);
  }

  /// Arrows over the player while a gift works, or while it is charged for a blow.
  void ShowPowerUp(Gift gift) {
    const GiftRow* const row = FindGiftRow(gift);
    if (!row || row->Arrows.Colour == ArrowColour::NONE) return;
    const HeldGift& state = player_.Logic.Gifts.Of(gift);
    if (row->Arrows.IsCharged ? state.Percent() <= 0 || state.IsActive() : !state.IsActive()) return;
    (player_.View.PowerUpArrow.*kArrows[static_cast<int>(row->Arrows.Colour)])();
    if (!row->Arrows.IsSilent) SE::Get().Play(EnumSE::SE113_POWER_UP);
  }

  void OnDangerSpeedChange() {
    const auto& speed = player_.Logic.Gifts.DangerSpeed;
    if (speed.IsActive()) {
      if (speed.PassedTenths() > 0) return;
      const float time = static_cast<float>(speed.Tenths()) * 0.1f - 0.8f;
      if (!slowness_ || !slowness_->IsActive()) slowness_.emplace(time, 0.36f);  // another blow does not lengthen it
      effect::Effect::Get().BlackSheet.Play(time, 2, player_.Logic.Grid.ViewX(), player_.Logic.Grid.ViewY(),
                                            kPlayerShadowDepth, 0.52f, 0.2f);
      SE::Get().Play(EnumSE::SE098_PILEBUNKER_RELOAD);
    } else {  // also before its time, by a hit or with another weapon
      effect::Effect::Get().BlackSheet.Hide(99);
      slowness_.reset();
      player_.View.PlayerAnimation.TrailRedEye(0.1f);
    }
  }

  /// He strains against the chain of his weapon, until it breaks.
  void OnBindChange() {
    constexpr float kReach = 0.2f * kColumnWidth;
    const auto& bind = player_.Logic.Gifts.ChainGift;
    if (bind.Level() <= 0 || bind.Tension() <= 0) return;
    if (bind.IsActive()) {
      const float center = player_.Logic.Grid.ViewX();
      player_.View.DrawnPlace.ViewX(std::clamp(player_.X(), center - kReach, center + kReach));
      player_.View.DrawnPlace.Shake(0.21f, 2);
      SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
    } else {
      player_.View.BindRope.DisconnectEnd(0);
      SE::Get().Play(EnumSE::SE049_BREAKED_CHAIN);
      After<&GiftReceiver::HideChainGift>(2.44f);
    }
  }

  void OnBindRope() {
    Cancel<&GiftReceiver::HideChainGift>();
    const auto& bind = player_.Logic.Gifts.ChainGift;
    player_.View.BindRope.Hide();
    if (!bind.IsShown()) return player_.View.BindPile.Hide();
    const float x = ToViewX(bind.X());
    const float y = ToViewY(bind.Y());
    player_.View.BindPile.Show(x + 5, y + 9, kChainDepth);
    player_.View.BindRope.Create(effect::RopeKind::CHAIN, 8, false, {{x + 6, y + 5}},
                                 {{-1, 11}, &player_.View.DrawnPlace.Place()}, kChainDepth, y);
  }

  /// Whoever has taken up such a weapon anew by then is chained again.
  void HideChainGift() {
    player_.Logic.Gifts.ChainGift.HideRope(0);
    player_.Logic.Gifts.ChainGift.UpdateRope();
  }

  void HungerTick() {
    player_.View.SootPopUp.Play(1);
    ui::UIRoot::Get().SootCount.FollowSoot();
  }

  const PlayerPresenter& player_;
  std::optional<world::Slowness> slowness_;  // of his dash
};

}  // namespace

engine::Listener MakeGiftReceiver(const PlayerPresenter& player) { return std::make_shared<GiftReceiver>(player); }

}  // namespace game::player
