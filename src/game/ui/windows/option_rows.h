#pragma once

#include <string>

#include "engine/component.h"
#include "game/ui/widgets/slider.h"
#include "game/ui/widgets/view.h"

namespace GameSystem {
class UIRoot;
}

namespace GameSystem::UI {

/// A setting of the options. What its slider says works at once, and stands above it.
class OptionRow : public engine::Component {
 public:
  void Reset();

 protected:
  OptionRow(UIRoot& ui, const Parts& parts, float initial, int clickEvery = 5);

  void Show(float share);

  virtual void Apply(float share) = 0;
  virtual std::string ToText(float share) const = 0;

  UIRoot& ui_;
  Slider& slider_;
  Pic& icon_;

 private:
  void Event_Change();

  Text& value_;
  float initial_;
  int clickEvery_;  // so many changes make a sound
  int changes_ = 0;
};

class BGMVolumeSlider : public OptionRow {
 public:
  BGMVolumeSlider(UIRoot& ui, const Parts& parts);

 private:
  void Apply(float volume) override;
  std::string ToText(float volume) const override;
};

class SEVolumeSlider : public OptionRow {
 public:
  SEVolumeSlider(UIRoot& ui, const Parts& parts);

 private:
  void Apply(float volume) override;
  std::string ToText(float volume) const override;
};

/// How far a finger has to go for a flick.
class FlickRatioVolumeSlider : public OptionRow {
 public:
  FlickRatioVolumeSlider(UIRoot& ui, const Parts& parts);

 private:
  void Apply(float share) override;
  std::string ToText(float share) const override;
  void ShowIcon(float share);
};

/// How finely the picture is drawn. The finer, the hotter the device: the fire burns faster.
class DPISlider : public OptionRow {
 public:
  DPISlider(UIRoot& ui, const Parts& parts);

 private:
  void Apply(float share) override;
  std::string ToText(float share) const override;
  void OnFrame(float seconds) override;

  float time_ = 0;
  int picture_ = 0;
};

class OptionMapDisplay : public OptionRow {
 public:
  OptionMapDisplay(UIRoot& ui, const Parts& parts);

 private:
  void Apply(float on) override;
  std::string ToText(float on) const override;
  void ShowIcon();
};

}  // namespace GameSystem::UI
