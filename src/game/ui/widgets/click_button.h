#pragma once

#include "engine/event.h"
namespace engine {
struct Touch;
}

namespace game::ui {

class Button;

/// A button for one tap, however long it takes. It looks pressed as long as a finger is on it.
class ClickButton {
 public:
  engine::Event<> OnClick;

  explicit ClickButton(Button& button);

 private:
  void OnFingerDown(const engine::Touch&);
  void OnFingerEnd(const engine::Touch&);
  void OnTap(const engine::Touch&) { OnClick(); }

  Button& button_;
};

}  // namespace game::ui
