#pragma once

#include <string>

#include "engine/instance.h"
#include "engine/touch.h"
#include "game/forward.h"

namespace game::ui {

class View;

/// One feature of the interface, like a gauge, a button or a window. UIRoot has all of them as members.
class Feature {
 public:
  explicit Feature(UIRoot& ui);
  Feature(const Feature&) = delete;
  Feature& operator=(const Feature&) = delete;

  virtual void OnStage() {}                                  ///< a new stage is loaded
  virtual void OnStep() {}                                   ///< the hero stands on another cell
  virtual std::string MeaningAt(engine::Point place) const;  ///< explains what is seen there; "" when there is nothing
  void Lower(float by) { layer_.Y(-by); }  ///< makes room above it; not beside `DragTo`, which sets the same place
  void Hang(engine::Node& under) { layer_.Parent(under); }
  void Alpha(float alpha) { layer_.Alpha(alpha); }

 protected:
  virtual ~Feature() = default;
  void DragTo(engine::Point way);           ///< shows it so far from its place in the layout
  void OnTap(const engine::Touch& finger);  ///< explains what was tapped

  player::PlayerParts& Player() const;
  stage::StageLogic& Stage() const;
  const DataRoot& Data() const;

  UIRoot& ui_;
  engine::Node layer_;  ///< what it shows hangs here
};

/// A feature whose window is made when it is first shown, and lasts until it is closed. Hidden meanwhile, the window
/// keeps what it shows and does.
template <class Window>
class PassingFeature : public Feature {
 public:
  using Feature::Feature;

  bool IsOpen() const { return static_cast<bool>(window_); }
  void Close() { window_.Remove(); }

 protected:
  template <class... With>
  Window& Made(With&... with) {
    return window_ ? *window_ : window_.Make(ui_, layer_, with...);
  }

  engine::Instance<Window> window_;
};

/// The same for a window that needs no class of its own: it only shows its layout.
class PassingView : public Feature {
 public:
  PassingView(UIRoot& ui, const char* name) : Feature(ui), name_(name) {}

  bool IsOpen() const { return static_cast<bool>(view_); }
  bool IsShown() const;
  void Close() { view_.Remove(); }

 protected:
  View& Made();   ///< visible or hidden, as it was left; a new one is hidden
  View& Shown();  ///< made and visible
  void Hide();

  engine::Instance<View> view_;

 private:
  const char* name_;
};

}  // namespace game::ui
