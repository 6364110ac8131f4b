#pragma once

#include "current.h"
#include "fingers.h"
#include "layer.h"

namespace engine {

/// What the player looks at and touches: three pictures over each other, each with its own camera.
class Screen : public Current<Screen> {
 public:
  explicit Screen(Point size);

  Layer Backdrop;
  Layer World{Layer::Order::Depth};
  Layer Interface;

  Point Size() const { return size_; }        ///< in pixels
  Box SafeArea() const { return safeArea_; }  ///< in pixels from the lower left: free of notches and round corners
  bool Changed() const { return changed_; }   ///< size or safe area, in this step
  bool BackPressed() const { return back_; }  ///< the back key, in this step

  /// How fine the picture is drawn, 0.25 to 2. Size, safe area and touches stay as they are.
  float RenderingScale() const { return renderingScale_; }
  void RenderingScale(float scale);
  float MostPixels = 16384;  ///< what the device can draw to a side

  /// What the device tells. It counts from the next step on.
  engine::Fingers Fingers{Interface};
  void Resize(Point size, const Box& safeArea);
  void PressBack() { next_.back = true; }

  void BeginStep();
  void Draw(Canvas& canvas);

 private:
  struct Next {
    Point size;
    Box safeArea;
    bool back = false;
  };

  Point size_;
  Box safeArea_;
  bool changed_ = false;
  bool back_ = false;
  Next next_;
  float renderingScale_ = 1;
};

}  // namespace engine
