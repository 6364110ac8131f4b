#include "boss_void_hp_bar.h"

#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

void BossVoidHpBar::Display(float animationTimeLength, int nowHP, int maxHP) {
  if (displayed_) return;
  displayed_ = true;
  fill_ = static_cast<float>(nowHP) / static_cast<float>(maxHP);
  View& view = Shown();
  view.Get<Text>("UI_GlyphText").Write(ENUM::TextID::ENEMY_NAME_VOID_SWORD);
  mainCurve_ = view.Told.Curve("MainCurve");
  shadowCurve_ = view.Told.Curve("ShadowCurve");
  Animate(animationTimeLength, 0);
}

void BossVoidHpBar::SetUpdate(float animationTimeLength, int nowHP, int maxHP) {
  if (!displayed_) return;
  const float before = fill_;
  fill_ = static_cast<float>(nowHP) / static_cast<float>(maxHP);
  Animate(animationTimeLength, before);
}

void BossVoidHpBar::Hide() { PassingView::Hide(); }

void BossVoidHpBar::SetSync_UpdateStage() {
  main_.Stop();
  shadow_.Stop();
  displayed_ = false;
  fill_ = 1;
  DestroyMold();
}

void BossVoidHpBar::Animate(float timeLength, float from) {
  main_.Start({.From = from, .To = fill_, .Length = timeLength, .Along = &mainCurve_});
  shadow_.Start({.From = from, .To = fill_, .Length = timeLength, .Along = &shadowCurve_});
}

void BossVoidHpBar::ShowMain(float share) { Made().Get<Gauge>("Fill").Value(share); }

void BossVoidHpBar::ShowShadow(float share) { Made().Get<Gauge>("Fill").Trail(share); }

}  // namespace GameSystem::UI
