#include "eye_ending.h"

#include "game/paper/figure.h"
#include "game/ui/widgets/landscape.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

constexpr float kOpen = 1, kWalk = 6, kClose = 12, kEnd = 26;  // seconds until each of them begins
constexpr float kLids = 2, kWay = 6;                           // seconds that the eye's lids and the hero take

class EyePicture : public Landscape {
 public:
  EyePicture(UIRoot&, engine::Node& layer) : Landscape(layer, "eye") {
    hero_.Wear("USAGI_SWORD_ALIVE");  // as he was before he fell
    hero_.Play("WAIT");
    end_.Visible(false);
    view_.Play("CLOSE", 0);  // only its end is shown: a closed eye
    After<&EyePicture::Open>(kOpen);
    After<&EyePicture::Walk>(kWalk);
    After<&EyePicture::Close>(kClose);
    After<&EyePicture::End>(kEnd);
  }

 private:
  void Open() { view_.Play("OPEN", kLids); }
  void Walk() {
    hero_.Play("WALK");
    view_.Play("MOTION", kWay);
  }
  void Close() { view_.Play("CLOSE", kLids); }
  void End() { end_.Visible(true); }

  View view_{Line, "Ending_LastBreakSword"};
  paper::Figure& hero_ = view_.Get<paper::Figure>("SwordMan");
  engine::Node& end_ = view_.Get("UI_GlyphText");
};

void EyeEnding::Show() { Made(); }

}  // namespace game::ui
