#include "game/effect/effects.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/hit_effect.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/stage_settings.h"
#include "place.h"

using namespace game;

namespace {

/// Shows every sign and effect of a fight at once, between the hero and a foe near him.
void Draw(Album& album, const Words& words) {
  Place place(album, words(0, "ASH_DRIFT_02"));
  auto& world = place.Root.Actors;
  auto& effect = world.Effect;
  const auto& start = place.Stage.Settings.StartPoint.Location;
  place.Arm();
  world.Enemies.RemoveAll();
  world.Enemies.Summon(Enemy::LONG_SWORD_LV1_TYPE_WAIT, start.X + 2, start.Y, 1, 9999);
  place.Root.CameraWork.FollowStep();
  album.Session.Steps(60);

  auto& foe = world.Enemies.All[0];
  const engine::Point he{start.ViewX(), start.ViewY()}, it{foe.View.DrawnPlace.ViewX(), foe.View.DrawnPlace.ViewY()};
  const int landing[] = {20, 30};
  foe.View.ChargeBar.Play(40, {}, landing);
  foe.View.DebuffBar.Fill("POISON", 0.7f, 0);
  foe.View.ChargeCursor.Play("Motion");
  for (int arrow = 0; arrow < 2; ++arrow) foe.View.PinArrow.Show();
  foe.Logic.HP.Hurt(7, HPCause::DAMAGE_DIRECT, 1.5f);
  effect.HitMark.Play(OnDamageEffect::SLASH_02, it.x, it.y);
  effect.PopUpTag.Parry(he.x, he.y);
  effect.CircleLight.Parry(0.5f, he.x, he.y);
  effect.Smoke.LandingSmoke.GoLeft(0, he.x, he.y);
  effect.SootTrails.Play(it.x, it.y, he.x, he.y);
  effect.BlackSheet.Play(1, 1, kPlayerShadowDepth, 0.52f, 0);
  album.Session.Steps(words(1, 5));
  album.Take();
}

}  // namespace

static const Subject kFight("fight", "STAGE [steps]: what tells of a fight, after so many steps", Draw);

static const Subject kRopes(
    "ropes", "[pictures]: ivy, chains and the sandbag, after a push", [](Album& album, const Words& words) {
      Place place(album, "ASH_DRIFT_02");
      const auto& start = place.Stage.Settings.StartPoint.Location;
      const engine::Point at{start.ViewX(), start.ViewY()};
      place.World.Camera(at + engine::Point{50, 20});
      auto& world = place.Root.Actors;
      effect::Rope& rope = world.View.FoeChains;
      world.View.FoeChainPosts.Show(at.x, at.y, 900);
      world.View.FoeChainPosts.Show(at.x + 50, at.y, 900);
      rope.Create(effect::RopeKind::Ivy, 10, {at + engine::Point{0, 22}}, {at + engine::Point{50, 22}}, 890);
      rope.Create(effect::RopeKind::Chain, 8, {at + engine::Point{0, 12}}, {at + engine::Point{50, 12}}, 890);
      world.Effect.SandBag.Show(at.x + 85, at.y);
      album.Session.Steps(60);
      world.Effect.SandBag.Push(128);
      rope.Cut(1, 4);
      for (int i = 0; i < words(0, 6); ++i) {
        album.Take({at.x - 15, at.y - 15, at.x + 120, at.y + 90});
        album.Session.Steps(10);
      }
    });
