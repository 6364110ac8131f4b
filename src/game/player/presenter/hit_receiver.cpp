#include "engine/random.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/names/hit_effect.h"
#include "game/names/text_id.h"
#include "game/paper/kit.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hit.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/stagger.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/view/view_root.h"
#include "game/ui/windows/message_box.h"
#include "game/world/camera_work.h"
#include "game/world/time_speed.h"
#include "player_presenter.h"

namespace game::player {

using engine::Colour;
using sound::SE;

namespace {

constexpr Colour kNumberFrame{55, 69, 67, 255};
constexpr Colour kNumberBody{187, 228, 238, 255};
constexpr float kNumberTime = 0.64f;

constexpr EnumSE kGuardSounds[] = {EnumSE::SE016_ONDAMAGE_GUARD_1, EnumSE::SE017_ONDAMAGE_GUARD_2,
                                   EnumSE::SE018_ONDAMAGE_GUARD_3};
constexpr EnumSE kParrySounds[] = {EnumSE::SE019_ONDAMAGE_PARRY_1, EnumSE::SE020_ONDAMAGE_PARRY_2,
                                   EnumSE::SE021_ONDAMAGE_PARRY_3};

void Slow(float realSeconds, float scale) { world::TimeSpeed::Get().Start(realSeconds, scale); }

/// Shows and sounds how a hit meets the player.
class HitReceiver {
 public:
  explicit HitReceiver(const PlayerPresenter& player) : player_(player) {
    PlayerLogic& logic = player.Logic.Whole;
    logic.Hit.OnResult.To<&HitReceiver::Show>(*this);
    logic.Hit.OnProjectileGone.To<&HitReceiver::HideProjectile>(*this);
    logic.Hit.OnDecoy.To<&HitReceiver::Decoy>(*this);
    logic.Hit.OnSteal.To<&HitReceiver::Steal>(*this);
    logic.Hit.OnHook.To<&HitReceiver::Hook>(*this);
    logic.Stage.DropItems.FallingUses.OnParry.To<&HitReceiver::ParryItem>(*this);
  }

 private:
  using Result = HitResult;

  void Show(const Bullet& bullet, const Result& result) {
    ui::UIRoot::Get().ShowFight();
    switch (result.Outcome) {
      case Outcome::DODGED: Dodge(false); break;
      case Outcome::BLADE_WALK: Dodge(true); break;
      case Outcome::PARRIED: Parry(bullet, result); break;
      case Outcome::HELD_PARRIED: HeldParry(bullet, result); break;
      case Outcome::BLADE_CAUGHT:
        if (result.IsRecoil) effect::Effects::Get().FlashLight.Play(player_.X(), player_.Y() + 12, true);
        break;
      case Outcome::ABSORBED: Absorb(result); break;
      case Outcome::GUARDED: Guard(result.Number); break;
      case Outcome::GUARD_BREAK: GuardBreak(result.Number, false); break;
      case Outcome::GUARD_CRASH: GuardBreak(result.Number, true); break;
      case Outcome::DAMAGED: Damage(bullet, result); break;
    }
    if (bullet.Effect.ShootEffect == ShootEffect::MAGMA_BALL) BreakMagma(bullet, result.Outcome);
  }

  /// Not reported of what has killed the player: that is seen to fly on to the end of its way.
  void HideProjectile(const Bullet& bullet) {
    if (!bullet.Owner.IsEnemy()) return;
    auto& arrows = player_.Logic.Enemies.All[bullet.Owner.EnemyIndex].View.ShootArrow;
    const int index = arrows.FindIndex(bullet.Effect.ShootEffect, player_.X(), player_.Y());
    if (index >= 0) arrows.Hide(bullet.Effect.ShootEffect, index);
  }

  void Decoy(const ItemData& item, bool recycled, float flyTime) {
    if (!recycled) {  // else it falls as an item, which is shown by itself
      stage::view::ViewRoot::Get().FlyingDropItem.Fly(paper::Kit::Get().Icon("item", item.Icon2D()),
                                                      {.Seconds = flyTime,
                                                       .Start = {player_.X(), player_.Y()},
                                                       .End = {ToViewX(player_.Logic.Grid.X() - 1), player_.Y() + 16}});
    }
    SE::Get().Play(recycled ? EnumSE::SE043_INJECTION_PULL_SWORD : EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
  }

  void Steal(int enemyIndex, const ItemData& item) {
    stage::view::ViewRoot::Get().FlyingDropItem.Fly(
        paper::Kit::Get().Icon("item", item.IconUI()),
        {.Seconds = 0.48f,
         .Start = {player_.X(), player_.Y() + 8},
         .End = {player_.Logic.Enemies.All[enemyIndex].View.DrawnPlace.ViewX(), player_.Y() - 4},
         .Clockwise = true});
    ui::UIRoot::Get().MessageBox.Show(std::string(item.Text()) + player_.Logic.Data.TextOf(TextID::MSG_STEAL_FOOTER));
  }

  void Hook(int enemyIndex) { player_.Logic.Enemies.All[enemyIndex].View.EnemyAnimation.PlayPose("HOOK", 0.144f); }

  void Dodge(bool onBlade) {
    Slow(1.12f, onBlade ? 0.08f : 0.16f);
    player_.Darken(2);
    effect::Effects::Get().PopUpTag.Dodge(player_.X(), player_.Y());
    SE::Get().Play(EnumSE::SE022_ONDAMAGE_DODGE);
  }

  void Parry(const Bullet& bullet, const Result& result) {
    effect::Effects& effect = effect::Effects::Get();
    if (result.IsRecoil) {
      const auto& owner = player_.Logic.Enemies.All[bullet.Owner.EnemyIndex].Logic.Grid;
      effect.FlashLight.Play(owner.ViewX() - kColumnWidth / 2, owner.ViewY(), true);
    }
    effect.ParryLight.Play(player_.X(), player_.Y());
    effect.PopUpTag.Parry(player_.X(), player_.Y());
    SE::Get().Play(kParrySounds[engine::Random(3)]);
  }

  /// The first hit that is parried in a hold slows down the game for a moment, further ones for less.
  void HeldParry(const Bullet& bullet, const Result& result) {
    Parry(bullet, result);
    ParryItem();
    const bool first = player_.Logic.HeldParry.SuccessCount() == 1;
    if (first) player_.Darken(0.24f);
    Slow(first ? 0.16f : 0.067f, 0.16f);
  }

  void ParryItem() { player_.View.PlayerAnimation.HeldParry(player_.Logic.HeldParry.SuccessCount()); }

  void Absorb(const Result& result) {
    auto& tag = effect::Effects::Get().PopUpTag;
    if (result.IsShadowBlink) SE::Get().Play(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
    if (result.Category == InvincibleKind::UTUSEMI && result.Number > 0) ShowNumber(result.Number, 1.2f);
    if (result.Category == InvincibleKind::PARRY) tag.Parry(player_.X(), player_.Y());
    if (result.Category == InvincibleKind::DODGE) tag.Dodge(player_.X(), player_.Y());
  }

  void Guard(int number) {
    effect::Effects::Get().GuardCircle.Play(player_.X(), player_.Y(), false);
    ShowNumber(number, 1.2f);
    SE::Get().Play(kGuardSounds[engine::Random(3)]);
    player_.View.PlayerAnimation.Flinch();
  }

  void GuardBreak(int number, bool crash) {
    Slow(crash ? 0.16f : 0.12f, 0.32f);
    player_.Darken(player_.Logic.Stagger.Length() * 0.32f);
    ShowNumber(number, crash ? 1.5f : 1.2f);
    effect::Effects::Get().FlashLight.Play(player_.X(), player_.Y(), false);
    player_.UseClips();
    if (crash) {
      world::CameraWork::Get().ShakeX(2, 0.1f, 4);
      player_.View.PlayerAnimation.GuardCrash(0.88f);
      player_.View.DrawnPlace.Shake(0.48f, 3);
    } else {
      player_.View.PlayerAnimation.GuardBreak(0.21f);
      player_.View.DrawnPlace.Shake(0.21f, 2);
    }
  }

  void Damage(const Bullet& bullet, const Result& result) {
    effect::Effects& effect = effect::Effects::Get();
    if (result.IsHarmless) {
      effect.Number.Play(0, kNumberTime, 0, {player_.X(), player_.Y()}, {-24, 16}, 1, {48, 48, 48, 255},
                         {228, 228, 228, 255});
    }
    if (result.IsEarlyAnswer) effect.PopUpTag.Early(player_.X(), player_.Y());
    SE::Get().Play(bullet.Effect.OnDamageSound);
    player_.View.PinnedArrows.Play(bullet.Effect.ShootEffect);
    if (bullet.Effect.OnDamageEffect == OnDamageEffect::MAGMA_SMOKE) {
      effect.Smoke.BreakSmoke.PlaySmall(player_.X(), player_.Y() - 12);  // magma does not shake the player
    } else {
      effect.HitMark.Play(bullet.Effect.OnDamageEffect, player_.X(), player_.Y());
      ShowPain(result);
    }
    if (bullet.OnHit.CameraShakeX) world::CameraWork::Get().ShakeX(-2, 0.064f, 4);
    if (bullet.OnHit.CameraShakeY) world::CameraWork::Get().ShakeY(-2, 0.064f, 4);
  }

  /// A ball of magma falls to the ground, in two pieces when it was parried. When the player has only avoided it, it
  /// burns there.
  void BreakMagma(const Bullet& bullet, Outcome outcome) const {
    constexpr float kTime = 0.62f, kAside = 36, kDown = 48;
    const float x = ToViewX(bullet.Target.LandingX), y = ToViewY(bullet.Target.LandingY);
    const auto fall = [&](float aside, std::string_view picture) {
      stage::view::ViewRoot::Get().FlyingDropItem.Fly(
          paper::Kit::Get().Picture(picture), {.Seconds = kTime, .Start = {x, y}, .End = {x + aside, y - kDown}});
    };
    switch (outcome) {
      case Outcome::GUARDED:
      case Outcome::GUARD_BREAK:
      case Outcome::GUARD_CRASH: return;  // a guard leaves nothing of it
      case Outcome::PARRIED:
      case Outcome::HELD_PARRIED:
      case Outcome::BLADE_CAUGHT:
        fall(kAside, "shard");
        fall(-kAside, "shard");
        return;
      case Outcome::DODGED:
      case Outcome::BLADE_WALK:
      case Outcome::ABSORBED: SE::Get().Play(EnumSE::SE138_MAGMA_TRAP); break;
      case Outcome::DAMAGED: break;
    }
    fall(-kAside, "meteor");
  }

  void ShowPain(const Result& result) const {
    view::PlayerAnimation& body = player_.View.PlayerAnimation;
    if (result.IsStunned && !player_.Logic.Stagger.IsActive()) {
      body.PlayStun();
    } else {
      body.Flinch();
    }
    if (player_.Logic.HP.Current() <= 0) body.PlayPose("DAMAGE", 0);
  }

  void ShowNumber(int number, float scale) const {
    effect::Effects::Get().Number.Play(0, kNumberTime, number, {player_.X(), player_.Y()}, {-24, 16}, scale,
                                       kNumberFrame, kNumberBody);
  }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeHitReceiver(const PlayerPresenter& player) { return std::make_shared<HitReceiver>(player); }

}  // namespace game::player
