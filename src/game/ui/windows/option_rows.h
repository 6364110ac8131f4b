#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/ui/widgets/slider.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// A setting with a slider. A change works at once.
class OptionRow : public engine::Component {
 public:
  virtual ~OptionRow() = default;

  void Reset();

 protected:
  OptionRow(UIRoot& ui, const Parts& parts, float initial, int clickEvery = 5);

  void Show(float share);

  virtual void Apply(float share) = 0;                ///< the slider stands there now
  virtual std::string ToText(float share) const = 0;  ///< stands above the slider

  UIRoot& ui_;
  Slider& slider_;
  Pic& icon_;

 private:
  void OnChange();

  Text& value_;
  float initial_;
  int clickEvery_;  // one of so many changes makes a sound
  int changes_ = 0;
};

std::vector<std::unique_ptr<OptionRow>> OptionRows(UIRoot& ui, const Parts& window);

}  // namespace game::ui
