#include "option_rows.h"

#include "engine/screen.h"
#include "game/core/save/options.h"
#include "game/core/shared_root.h"
#include "game/player/input/play_pad.h"
#include "game/sound/sound_root.h"
#include "game/ui/status/map.h"

namespace game::ui {

using player::PlayPads;
using save::Property_BinaryData;

static float Initial(int Property_BinaryData::* percent) {
  return static_cast<float>(Property_BinaryData().*percent) / 100;
}

OptionRow::OptionRow(UIRoot& ui, const Parts& parts, float initial, int clickEvery)
    : ui_(ui),
      slider_(parts.Get<Slider>("Slider")),
      icon_(parts.Get<Pic>("Icon")),
      value_(parts.Get<Text>("POP")),
      initial_(initial),
      clickEvery_(clickEvery) {
  slider_.OnChange.To<&OptionRow::OnChange>(*this);
}

void OptionRow::Show(float share) {
  slider_.Value(share);
  value_.Write(ToText(slider_.Value()));
}

void OptionRow::Reset() {
  if (slider_.Value() == initial_) return;
  slider_.Value(initial_);
  OnChange();
}

void OptionRow::OnChange() {
  Apply(slider_.Value());
  if (changes_++ % clickEvery_ == 0) sound::SE::Get().Play(EnumSE::SE096_EAT_CHEW);
  value_.Write(ToText(slider_.Value()));
}

namespace {

std::string VolumeText(float volume) {
  const int percent = engine::Nearest(volume * 100);
  if (percent < 1) return "ＯＦＦ";
  return percent > 99 ? "ＭＡＸ" : WideDigits(percent) + "％";
}

float IconAlpha(float volume) { return engine::Nearest(volume * 100) < 1 ? 0.25f : 1; }

class BGMVolumeSlider : public OptionRow {
 public:
  BGMVolumeSlider(UIRoot& ui, const Parts& parts)
      : OptionRow(ui, parts, Initial(&Property_BinaryData::SoundVolume_BGM)) {
    Show(ui.Shared.Sound.MasterVolume.BGM());
    icon_.Alpha(IconAlpha(slider_.Value()));
  }

 private:
  void Apply(float volume) override {
    ui_.Shared.Sound.BGM.Volume(volume);  // also of the song that plays now
    icon_.Alpha(IconAlpha(volume));
  }
  std::string ToText(float volume) const override { return VolumeText(volume); }
};

class SEVolumeSlider : public OptionRow {
 public:
  SEVolumeSlider(UIRoot& ui, const Parts& parts) : OptionRow(ui, parts, Initial(&Property_BinaryData::SoundVolume_SE)) {
    Show(ui.Shared.Sound.MasterVolume.SE());
    icon_.Alpha(IconAlpha(slider_.Value()));
  }

 private:
  void Apply(float volume) override {
    ui_.Shared.Sound.MasterVolume.SE(volume);
    icon_.Alpha(IconAlpha(volume));
  }
  std::string ToText(float volume) const override { return VolumeText(volume); }
};

/// How far a finger has to go for a flick.
class FlickRatioVolumeSlider : public OptionRow {
 public:
  FlickRatioVolumeSlider(UIRoot& ui, const Parts& parts)
      : OptionRow(ui, parts, Initial(&Property_BinaryData::FlickRatioVolume)) {
    Show((PlayPads::Get().FlickRatio() - kLeastFlickRatio) / kRange);
    ShowIcon(slider_.Value());
  }

 private:
  static constexpr float kRange = kMostFlickRatio - kLeastFlickRatio;

  void Apply(float share) override {
    PlayPads::Get().FlickRatio(kLeastFlickRatio + kRange * share);
    ShowIcon(share);
  }
  // The icon has three steps close to the first setting of 15 %, the word has two: they need not change together.
  void ShowIcon(float share) { icon_.Show(share < 0.15f ? "flick-low" : share < 0.25f ? "flick-mid" : "flick-high"); }
  std::string ToText(float share) const override {
    const int percent = engine::Nearest(share * 100);
    return WideDigits(percent) + (percent < 32 ? "(SHARP)" : "(DULL)");
  }
};

/// How finely the picture is drawn. The finer, the hotter the device: the fire in the icon burns faster.
class DPISlider : public OptionRow {
 public:
  DPISlider(UIRoot& ui, const Parts& parts)
      : OptionRow(ui, parts, ShareOf(Initial(&Property_BinaryData::DPIFactorVolume))) {
    Show(ShareOf(engine::Screen::Get().RenderingScale()));
    Enable();
  }

 private:
  static constexpr float kCoarsest = 0.25f, kFinest = 2;

  static float ScaleOf(float share) { return kCoarsest + (kFinest - kCoarsest) * share; }
  static float ShareOf(float scale) { return (scale - kCoarsest) / (kFinest - kCoarsest); }

  void Apply(float share) override { engine::Screen::Get().RenderingScale(ScaleOf(share)); }
  std::string ToText(float share) const override { return WideDigits(engine::Nearest(ScaleOf(share) * 100)) + "％"; }

  void OnFrame(float seconds) override {
    constexpr float kSlowest = 1.6f, kFastest = 40;  // pictures a second
    constexpr const char* kFire[]{"fire-1", "fire-2", "fire-3", "fire-4"};
    time_ += seconds * (kSlowest + (kFastest - kSlowest) * slider_.Value());
    const int picture = static_cast<int>(time_) % 4;
    if (picture == picture_) return;
    picture_ = picture;
    icon_.Show(kFire[picture]);
  }

  float time_ = 0;
  int picture_ = 0;
};

/// On or off, kept by the name of its part.
class Switch : public OptionRow {
 public:
  Switch(UIRoot& ui, const Parts& window, const std::string& name) : OptionRow(ui, window.In(name), 1, 1), name_(name) {
    slider_.OnlyEnds();
    Show(ui.Shared.Options.Of(name_));
    icon_.Alpha(IconAlpha(slider_.Value()));
  }

 private:
  void Apply(float on) override {
    ui_.Shared.Options.Set(name_, on);
    ui_.Map.FollowStage();  // the only thing so far that can be switched
    icon_.Alpha(IconAlpha(on));
  }
  std::string ToText(float on) const override { return on >= 1 ? "ＯＮ" : "ＯＦＦ"; }

  std::string name_;
};

}  // namespace

std::vector<std::unique_ptr<OptionRow>> OptionRows(UIRoot& ui, const Parts& window) {
  std::vector<std::unique_ptr<OptionRow>> rows;
  rows.push_back(std::make_unique<BGMVolumeSlider>(ui, window.In("BGMVolumeSlider")));
  rows.push_back(std::make_unique<SEVolumeSlider>(ui, window.In("SEVolumeSlider")));
  rows.push_back(std::make_unique<FlickRatioVolumeSlider>(ui, window.In("FlickRatioVolumeSlider")));
  rows.push_back(std::make_unique<DPISlider>(ui, window.In("DPISlider")));
  rows.push_back(std::make_unique<Switch>(ui, window, "OptionMapDisplay"));
  return rows;
}

}  // namespace game::ui
