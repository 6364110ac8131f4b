#include "button_cooking.h"

#include "game/effect/effect.h"
#include "game/phantom_object_root.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

using ENUM::ActionKey;
using SoundSystem::EnumSE;
using SoundSystem::SE;

constexpr float kKeyTime = 0.21f;

Button_Cooking::Button_Cooking(UIRoot& ui) : Feature(ui) {
  auto& touch = view_.Get<Button>("Face").Touch;
  touch.OnPress.To<&Button_Cooking::Event_Press>(*this);
  touch.OnRelease.To<&Button_Cooking::Event_Release>(*this);
}

void Button_Cooking::Display() {
  const auto& skillet = Stage().StageObject.Skillet;
  if (!skillet.Location.OnStand(Player()) || Player().HP.HP_Current() <= 0) return Hide();
  if (cooking_ && skillet.FindContent()) return;
  key_.SetVisualize(!skillet.FindContent(), true, kKeyTime);
  view_.Follow(engine::Point{skillet.Location.ViewX(), skillet.Location.ViewY()});
}

void Button_Cooking::Hide() {
  if (cooking_) StopCooking(false);
  key_.SetUnvisible();
}

void Button_Cooking::Event_Press(const engine::Touch&) {
  const auto& skillet = Stage().StageObject.Skillet;
  if (!key_.IsVisualized() || Player().HP.HP_Current() <= 0 || !skillet.FindContent()) return;
  const float time = skillet.ToCookingTimeLength();
  cooking_ = true;
  timer_.Start(time);
  ShowLight(time * 0.25f, true);
  key_.OnPress(time * 0.11f);
  World2D::Stage::View::ViewRoot::Get().StageObject.Skillet.SetAnimation_CookingStart();
  auto& hero = ui_.PhantomObject.View;
  hero.ChargeBar.Animation(time, true);
  hero.PlayerAnimation.Wait();
  CancelAll();
  for (const float share : {0.2f, 0.4f, 0.6f, 0.8f}) After<&Button_Cooking::PlaySound_Cooking>(time * share);
  After<&Button_Cooking::PlaySound_Ready>(time);
  ui_.PhantomObject.InputConvert.InputToAction(ActionKey::KEY_SKILLET_COOK_HOLD);
}

void Button_Cooking::Event_Release(const engine::Touch&) {
  if (cooking_) StopCooking(!timer_.Enabled());
}

/// What is not ready stays in the pan.
void Button_Cooking::StopCooking(bool complete) {
  cooking_ = false;
  timer_.Stop();
  CancelAll();
  key_.OnRelease(kKeyTime);
  ui_.PhantomObject.View.ChargeBar.SetUnvisible();
  auto& pan = World2D::Stage::View::ViewRoot::Get().StageObject.Skillet;
  if (!complete) {
    pan.SetAnimation_CookingCancel();
    ui_.PhantomObject.InputConvert.InputToAction(ActionKey::KEY_SKILLET_COOK_INCOMP);
    return;
  }
  pan.SetAnimation_CookingEnd();
  ui_.PhantomObject.InputConvert.InputToAction(ActionKey::KEY_SKILLET_COOK_COMPLATE);
  ShowLight(0.24f, false);
  SE::Get().ToPlay(EnumSE::SE059_COOKING_OUTPUT);
}

void Button_Cooking::ShowLight(float timeLength, bool reverse) const {
  const auto& grid = Player().Grid;
  World2D::PhantomObject::Effect::Effect::Get().CircleLight.Animation(timeLength, grid.ViewX(), grid.ViewY(), 9, 0,
                                                                      {255, 210, 150}, reverse);
}

void Button_Cooking::PlaySound_Cooking() { SE::Get().ToPlay(EnumSE::SE069_COOKING_HOLD); }
void Button_Cooking::PlaySound_Ready() { SE::Get().ToPlay(EnumSE::SE070_COOKING_COMPLATE); }

}  // namespace GameSystem::UI
