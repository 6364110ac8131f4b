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

/// What effects.txt calls the colours of `ArrowColour`.
constexpr std::string_view kArrowColours[] = {"", "ARROW_COLOR_ATTACK", "ARROW_COLOR_GUARD", "ARROW_COLOR_GRAY",
                                              "ARROW_COLOR_PARRY"};

/// Shows and sounds the gifts that work on him: their bars, the arrows when one begins, the chain of a bound weapon.
class GiftReceiver : public engine::Component {
 public:
  explicit GiftReceiver(const PlayerPresenter& player) : player_(player) {
    Gifts& gifts = player.Logic.Gifts;
    gifts.OnHungerTick.To<&GiftReceiver::HungerTick>(*this);
    gifts.OnChange.To<&GiftReceiver::OnGiftChange>(*this);
    gifts.ChainGift.OnShownChange.To<&GiftReceiver::OnChainShownChange>(*this);
  }

 private:
  void OnGiftChange(Gift gift) {
    switch (gift) {
      case Gift::LEAF_HIDE:
      case Gift::SHADOW_BLINK: player_.ColourByGifts(); break;
      case Gift::DANGER_SPEED: OnDangerSpeedChange(); break;
      case Gift::ENCHANT_BIND: OnChainChange(); break;
      default: ShowPowerUp(gift);
    }
    ui::UIRoot::Get().StateBars.Follow(gift);
  }

  /// Arrows rise over the player when a gift begins to work, or when it has gathered strength for a blow.
  void ShowPowerUp(Gift gift) {
    const GiftArrows& arrows = RowOf(gift).Arrows;
    if (arrows.Colour == ArrowColour::NONE) return;
    const HeldGift& state = player_.Logic.Gifts.Of(gift);
    if (state.Percent() <= 0 || state.IsActive() == arrows.IsCharged) return;
    player_.View.PowerUpArrow.Play(kArrowColours[static_cast<int>(arrows.Colour)]);
    if (!arrows.IsSilent) SE::Get().Play(EnumSE::SE113_POWER_UP);
  }

  void OnDangerSpeedChange() {
    constexpr int kPriority = 2;  // of the darkness around him
    const auto& speed = player_.Logic.Gifts.DangerSpeed;
    if (speed.IsActive()) {
      if (speed.PassedTenths() > 0) return;
      constexpr float kEarlier = 0.8f;  // seconds: the slow motion ends so long before his speed
      const float time = static_cast<float>(speed.Tenths()) * 0.1f - kEarlier;
      if (!slowness_ || !slowness_->IsActive()) slowness_.emplace(time, 0.36f);  // another dodge doesn't lengthen it
      effect::Effects::Get().BlackSheet.Play(time, kPriority, kPlayerShadowDepth, 0.52f, 0.2f);
      SE::Get().Play(EnumSE::SE098_PILEBUNKER_RELOAD);
    } else {
      effect::Effects::Get().BlackSheet.Hide(kPriority);
      slowness_.reset();
      player_.View.PlayerAnimation.TrailRedEye(0.1f);  // his eye flashes a last time
    }
  }

  /// He strains against the chain of his weapon, until it breaks.
  void OnChainChange() {
    constexpr float kReach = 0.2f * kColumnWidth;
    const auto& chain = player_.Logic.Gifts.ChainGift;
    if (chain.Tension() == 0) return;  // he has not strained at it yet
    if (chain.IsActive()) {
      const float center = player_.Logic.Grid.ViewX();
      player_.View.DrawnPlace.ViewX(std::clamp(player_.X(), center - kReach, center + kReach));
      player_.View.DrawnPlace.Shake(0.21f, 2);
      SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
    } else {
      player_.View.WeaponChain.ReleaseEnd(0);
      SE::Get().Play(EnumSE::SE049_BREAKED_CHAIN);
      player_.Logic.Gifts.ChainGift.HideAfter(2.44f);  // so long it is seen broken
    }
  }

  void OnChainShownChange() {
    const auto& chain = player_.Logic.Gifts.ChainGift;
    player_.View.WeaponChain.Hide();
    if (!chain.IsShown()) return player_.View.WeaponChainPost.Hide();
    const float x = ToViewX(chain.X());
    const float y = ToViewY(chain.Y());
    player_.View.WeaponChainPost.Show(x + 5, y + 9, kFrontObjectDepth);
    player_.View.WeaponChain.Create(effect::RopeKind::Chain, 8, {{x + 6, y + 5}},
                                    {{-1, 11}, &player_.View.DrawnPlace.Place()}, kFrontObjectDepth, y);
  }

  void HungerTick() {
    player_.View.SootPopUp.Play(1);  // for each bite, however much soot it brings
    ui::UIRoot::Get().SootCount.FollowSoot();
  }

  const PlayerPresenter& player_;
  std::optional<world::Slowness> slowness_;  // while he is faster after a dodge
};

}  // namespace

engine::Listener MakeGiftReceiver(const PlayerPresenter& player) { return std::make_shared<GiftReceiver>(player); }

}  // namespace game::player
