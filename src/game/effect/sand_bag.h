#pragma once

#include "engine/rope.h"
#include "game/paper/effect.h"

namespace game::effect {

/// The sandbag of the training ground. It hangs on a chain and swings when it is hit.
class SandBag : public engine::Node {
 public:
  SandBag();

  void Show(float x, float y);
  void Push(float impulse);  ///< to the right when positive
  void Hide();

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  paper::Effect gallows_;
  const engine::Picture* const linkPicture_;
  const engine::Picture* const bagPicture_;
  engine::Rope chain_;
};

}  // namespace game::effect
