#include "hp.h"

#include <algorithm>
#include <cmath>

#include "engine/log.h"
#include "game/names/combat.h"
#include "game/player/logic/hp.h"

namespace game::ui {

constexpr float kBlink = 0.25f;  // seconds that the heart is red, and that it is not

static float WidthFor(int maxHP) {
  constexpr float kLeast = 24, kMost = 80, kFewHP = 50, kManyHP = 500;
  const float share = std::clamp((static_cast<float>(maxHP) - kFewHP) / (kManyHP - kFewHP), 0.f, 1.f);
  return std::nearbyint(kLeast + share * (kMost - kLeast));
}

HP::HP(UIRoot& ui, const player::HP& hp) : Feature(ui), hp_(hp) {
  blink_.OnEnd.To<&HP::OnBlink>(*this);
  view_.Visible(false);
}

void HP::OnStage() {
  Visible(true);  // the void sword hides it for its fight
  FollowWeapon();
}

void HP::FollowWeapon() {
  view_.Visible(true);
  value_.Stop();
  trail_.Stop();
  bar_.Width(WidthFor(hp_.Max()));
  bar_.Value(hp_.Share());
  bar_.Trail(hp_.Share());
  Blink(hp_.IsLow());
  sootFade_.Stop();
  soot_.Alpha(0);
  ShowNumber(hp_.Current());
}

void HP::FollowHP() {
  const auto share = [&](int of) { return static_cast<float>(of) / static_cast<float>(hp_.Max()); };
  const float from = share(hp_.Previous()), to = share(hp_.Current());
  // The bar shows a loss quickly, and the trail follows slowly. When the hero heals, the trail goes ahead of the bar.
  float quick = 0.12f, slow = 0.48f;  // seconds
  bool heals = false;
  switch (hp_.Cause()) {
    case HPCause::DAMAGE_DIRECT:
    case HPCause::SELF_KILL: quick = 0.05f; break;
    case HPCause::DAMAGE_TWIN:
    case HPCause::DAMAGE_DOT_POISON: break;
    case HPCause::HEAL_FOOD:
    case HPCause::HEAL_REGEN:
    case HPCause::HEAL_OVERHEAL:
      quick = 0.05f;
      heals = true;
      break;
    default: engine::LogError("NotFoundHpUpdateFactor : ", hp_.Cause()); quick = slow = 0;
  }
  bar_.TrailColour(Layout::Get().ColourOf(view_.Design.Word(heals ? "HEAL" : "DAMAGE")));
  value_.Start({.From = from, .To = to, .Length = heals ? slow : quick, .Along = heals ? &accel_ : &brake_});
  trail_.Start({.From = from, .To = to, .Length = heals ? quick : slow, .Along = heals ? &brake_ : &accel_});
  Blink(hp_.Current() != 0 && hp_.IsLow());  // a dead hero's heart turns black instead
  if (hp_.Current() == 0) sootFade_.Start({.From = 1, .To = 0, .Length = 1});
  ShowNumber(hp_.Current());
}

void HP::ShowNumber(int number) { number_.Write(std::min(number, 999)); }  // three digits have room

void HP::Blink(bool danger) {
  blink_.Stop();
  if (!danger) return danger_.Visible(false);
  OnBlink();
}

void HP::OnBlink() {
  danger_.Visible(!danger_.Visible());
  blink_.Start(kBlink);
}

}  // namespace game::ui
