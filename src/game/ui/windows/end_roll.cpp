#include "end_roll.h"

#include "game/names/text_id.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

constexpr float kBeltAfter = 1.92f, kRollAfter = 5.6f;  // seconds until the belt behind the names comes, and the names
constexpr float kBeltFade = 1.44f;                      // seconds

struct Milestone {
  TextID Name;
  const char* Sign;
};

constexpr Milestone kJourney[]{
    {TextID::STAGE_NAME_RABBIT_FOREST, "land-rabbit"}, {TextID::STAGE_NAME_ASH_DRIFT, "land-drift"},
    {TextID::STAGE_NAME_ASH_NEST, "land-nest"},        {TextID::STAGE_NAME_DARK_FOREST, "land-forest"},
    {TextID::STAGE_NAME_RUINS_CASTLE, "land-castle"},  {TextID::STAGE_NAME_PEACH_BEACH, "land-beach"},
    {TextID::STAGE_NAME_MAGMINE, "land-mine"},         {TextID::STAGE_NAME_BAMBOO_VALLEY, "land-bamboo"},
    {TextID::STAGE_NAME_LAST_TOWER, "land-tower"},     {TextID::STAGE_NAME_VOID, "land-void"}};

class RollWindow : public View {
 public:
  RollWindow(UIRoot&, engine::Node& layer) : View(layer, "EndRoll") {
    int place = 0;
    for (const Milestone& land : kJourney) {
      Get<Pic>("Sign", place).Show(land.Sign);
      Get<Text>("Text", place++).Write(land.Name);
    }
    Get<Text>("Text", place).Write(TextID::MSG_END);
    Stop();
  }

  void Play(float seconds, bool underFight) {
    constexpr engine::Box kBetweenPads{-56, -79.5f, 56, -67.5f};
    State("fight", underFight);
    Mask(underFight ? std::optional(kBetweenPads) : std::nullopt);
    length_ = seconds - kRollAfter;
    After<&RollWindow::ShowBelt>(kBeltAfter);
    After<&RollWindow::Roll>(kRollAfter);
  }

  void Stop() {
    CancelAll();
    belt_.Visible(false);
    names_.Visible(false);
  }

 private:
  void ShowBelt() {
    belt_.Visible(true);
    fade_.Start({.From = 0, .To = 1, .Length = kBeltFade});
  }

  void Roll() {
    names_.Visible(true);
    View::Play("MOTION", length_);
  }

  engine::Node& belt_ = Get("BeltAnimation");
  engine::Node& names_ = Get("TextAnimation");
  engine::Tween fade_{belt_, &engine::Node::Alpha};
  float length_ = 0;  // of the way that the names have to go, in seconds
};

void EndRoll::Play(float seconds, bool underFight) { Made().Play(seconds, underFight); }

void EndRoll::Stop() {
  if (window_) window_->Stop();
}

void EndRoll::Prepare() { Made().Stop(); }

}  // namespace game::ui
