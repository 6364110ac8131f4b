#include "ember_picture.h"

#include "engine/tween.h"
#include "game/ui/widgets/landscape.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

class EmberSheet : public engine::Node {
 public:
  EmberSheet(UIRoot&, engine::Node& layer) : Node(layer) {}

  engine::Tween Fade{*this, &engine::Node::Alpha};

 private:
  Landscape land_{*this, "embers"};
  View view_{land_.Line, "EmberPicture"};
};

void EmberPicture::Fade(float seconds, float from, float to) {
  Made().Fade.Start({.From = from, .To = to, .Length = seconds});
}

}  // namespace game::ui
