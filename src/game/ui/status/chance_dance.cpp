#include "chance_dance.h"

#include <array>

#include "engine/random.h"
#include "game/paper/figure.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

class DanceFloor : public View {
 public:
  DanceFloor(UIRoot&, engine::Node& layer) : View(layer, "ChanceDance") {
    for (paper::Figure* dancer : dancers_) dancer->Wear("dancer");
    Visible(false);
  }

  void Play(float seconds) {
    CancelAll();
    if (!Visible()) Begin();  // otherwise they dance on
    After<&DanceFloor::Stop>(seconds);
  }

  void Stop() {
    CancelAll();
    Visible(false);
  }

 private:
  static constexpr std::array kDances{"MONKEY",   "JUJUTU", "GANG",     "PARAPARA", "TWIST",  "SMOOTH",
                                      "ROLLCAKE", "DUCK",   "HEADBANG", "THRILLER", "SAKANA", "HYPE",
                                      "TIDY",     "ANKOU",  "KILLME",   "DAB"};

  void Begin() {
    Visible(true);
    const char* const dance = kDances[static_cast<std::size_t>(engine::Random(static_cast<int>(kDances.size())))];
    for (paper::Figure* dancer : dancers_) dancer->Play(dance);
  }

  void OnFrame(float seconds) override {
    constexpr float kTurn = 45;  // degrees a second
    for (int i = 0; i < 2; ++i) {
      auto& rays = Get<Pic>("Chance", i);  // behind a dancer
      rays.Rotation(rays.Rotation() - kTurn * seconds);
    }
    View::OnFrame(seconds);
  }

  const std::array<paper::Figure*, 2> dancers_{&Get<paper::Figure>("DanceA"), &Get<paper::Figure>("DanceB")};
};

void ChanceDance::Play(float seconds) { Made().Play(seconds); }

void ChanceDance::Stop() {
  if (window_) window_->Stop();
}

}  // namespace game::ui
