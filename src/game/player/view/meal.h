#pragma once

#include <deque>
#include <string_view>

#include "engine/curve.h"
#include "engine/tween.h"
#include "game/paper/effect.h"

namespace game::player::view {

/// The thing that the player eats or washes, in his hands.
class ItemInHands : public engine::Component {
 public:
  explicit ItemInHands(engine::Node& player);

  void Show(std::string_view icon, float shiftX = 0, float shiftY = 0, float angle = 0);
  void Chew(float seconds);  ///< the player is heard to chew for so long; the thing hops until `Hide`
  bool IsShown() const { return item_.IsPlaying(); }
  bool IsChewed() const { return Enabled(); }
  void Hide();

 private:
  void OnFrame(float seconds) override;
  void SoundChew();
  void Rest();

  engine::Node hop_;
  paper::Effect item_;
  float timer_ = 0;
};

/// Flakes of soot that fly from a sooty meal.
class SootFlakes : engine::Component {
 public:
  explicit SootFlakes(engine::Node& player);

  void Toggle(bool on);

 private:
  struct Flake {
    explicit Flake(engine::Node& player);
    void Fly();

    engine::Node Place;
    paper::Effect Picture;
    engine::Curve CurveX, CurveY;
    engine::Tween X{Place, &engine::Node::X};
    engine::Tween Y{Place, &engine::Node::Y};
    engine::Tween Alpha{Place, &engine::Node::Alpha};
  };

  void OnFrame(float seconds) override;

  std::deque<Flake> flakes_;
  std::size_t next_ = 0;
  float timer_ = 0;
};

}  // namespace game::player::view
