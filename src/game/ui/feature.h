#pragma once

#include <string>

#include "engine/instance.h"
#include "engine/touch.h"
#include "game/forward.h"

namespace game::ui {

class View;

/// One feature of the interface. It lies in front of those that the root names before it, and hears news after them.
class Feature {
 public:
  explicit Feature(UIRoot& ui);
  Feature(const Feature&) = delete;
  Feature& operator=(const Feature&) = delete;

  virtual void OnStage() {}                                  ///< a new stage is loaded
  virtual void OnStep() {}                                   ///< the player stands on another cell
  virtual std::string MeaningAt(engine::Point place) const;  ///< of its sign that lies there, if any does
  void Lower(float by) { layer_.Y(-by); }                    ///< it gives way to what lies above it
  void Hang(engine::Node& under) { layer_.Parent(under); }
  void Alpha(float alpha) { layer_.Alpha(alpha); }

 protected:
  virtual ~Feature() = default;
  void DragTo(float x, float y);            ///< where the player has moved it, from its place in the layout
  void OnTap(const engine::Touch& finger);  ///< tells what its sign there means

  player::PlayerParts& Player() const;
  stage::StageLogic& Stage() const;
  const DataRoot& Data() const;

  UIRoot& ui_;
  engine::Node layer_;  ///< what it shows hangs here
};

/// A feature whose window is made when it is first shown and removed when the stage changes.
template <class Window>
class PassingFeature : public Feature {
 public:
  using Feature::Feature;

  bool IsOpen() const { return static_cast<bool>(window_); }
  void Close() { window_.Remove(); }

 protected:
  Window& Made() { return window_ ? *window_ : window_.Make(ui_, layer_); }

  engine::Instance<Window> window_;
};

/// A feature whose passing view does nothing by itself.
class PassingView : public Feature {
 public:
  PassingView(UIRoot& ui, const char* name) : Feature(ui), name_(name) {}

  bool IsOpen() const { return static_cast<bool>(view_); }
  bool IsShown() const;
  void Close() { view_.Remove(); }

 protected:
  View& Made();   ///< as it was left; hidden when it is new
  View& Shown();  ///< made and visible
  void Hide();

  engine::Instance<View> view_;

 private:
  const char* name_;
};

}  // namespace game::ui
