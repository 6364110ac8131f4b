#include "option_rows.h"

#include "engine/number.h"
#include "engine/screen.h"
#include "game/core/singleton_root.h"
#include "game/core/static.h"
#include "game/player/input/play_pad.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

using Singleton::BinarySaveData::Property_BinaryData;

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
  slider_.OnChange.To<&OptionRow::Event_Change>(*this);
}

void OptionRow::Show(float share) {
  slider_.Value(share);
  value_.Write(ToText(slider_.Value()));
}

void OptionRow::Reset() {
  if (slider_.Value() == initial_) return;
  slider_.Value(initial_);
  Event_Change();
}

void OptionRow::Event_Change() {
  Apply(slider_.Value());
  if (changes_++ % clickEvery_ == 0) SoundSystem::SE::Get().ToPlay(SoundSystem::EnumSE::SE096_EAT_CHEW);
  value_.Write(ToText(slider_.Value()));
}

static std::string VolumeText(float volume) {
  const int percent = engine::Nearest(volume * 100);
  if (percent < 1) return "ＯＦＦ";
  return percent > 99 ? "ＭＡＸ" : STATIC::IntToLargeFontString(percent) + "％";
}

static float IconAlpha(float volume) { return engine::Nearest(volume * 100) < 1 ? 0.25f : 1; }

BGMVolumeSlider::BGMVolumeSlider(UIRoot& ui, const Parts& parts)
    : OptionRow(ui, parts, Initial(&Property_BinaryData::SoundVolume_BGM)) {
  Show(ui.Singleton.Sound.MasterVolume.BGM());
  icon_.Alpha(IconAlpha(slider_.Value()));
}

void BGMVolumeSlider::Apply(float volume) {
  ui_.Singleton.Sound.MasterVolume.BGM(volume);
  ui_.Singleton.Sound.BGM.SetSync_UpdateMasterVolume();
  icon_.Alpha(IconAlpha(volume));
}

std::string BGMVolumeSlider::ToText(float volume) const { return VolumeText(volume); }

SEVolumeSlider::SEVolumeSlider(UIRoot& ui, const Parts& parts)
    : OptionRow(ui, parts, Initial(&Property_BinaryData::SoundVolume_SE)) {
  Show(ui.Singleton.Sound.MasterVolume.SE());
  icon_.Alpha(IconAlpha(slider_.Value()));
}

void SEVolumeSlider::Apply(float volume) {
  ui_.Singleton.Sound.MasterVolume.SE(volume);
  icon_.Alpha(IconAlpha(volume));
}

std::string SEVolumeSlider::ToText(float volume) const { return VolumeText(volume); }

FlickRatioVolumeSlider::FlickRatioVolumeSlider(UIRoot& ui, const Parts& parts)
    : OptionRow(ui, parts, Initial(&Property_BinaryData::FlickRatioVolume)) {
  using STATIC::FLICK_RATIO_MAX, STATIC::FLICK_RATIO_MIN;
  const float ratio = World2D::PhantomObject::Player::Input::Button_PlayPad::Get().FlickRatio();
  Show((ratio - FLICK_RATIO_MIN) / (FLICK_RATIO_MAX - FLICK_RATIO_MIN));
  ShowIcon(slider_.Value());
}

void FlickRatioVolumeSlider::Apply(float share) {
  using STATIC::FLICK_RATIO_MAX, STATIC::FLICK_RATIO_MIN;
  World2D::PhantomObject::Player::Input::Button_PlayPad::Get().FlickRatio(FLICK_RATIO_MIN +
                                                                          (FLICK_RATIO_MAX - FLICK_RATIO_MIN) * share);
  ShowIcon(share);
}

void FlickRatioVolumeSlider::ShowIcon(float share) {
  icon_.Show(share < 0.15f ? "flick-low" : share < 0.25f ? "flick-mid" : "flick-high");
}

std::string FlickRatioVolumeSlider::ToText(float share) const {
  const int percent = engine::Nearest(share * 100);
  return STATIC::IntToLargeFontString(percent) + (percent < 32 ? "(SHARP)" : "(DULL)");
}

constexpr float kCoarsest = 0.25f, kFinest = 2;

static float ScaleOf(float share) { return kCoarsest + (kFinest - kCoarsest) * share; }
static float ShareOf(float scale) { return (scale - kCoarsest) / (kFinest - kCoarsest); }

DPISlider::DPISlider(UIRoot& ui, const Parts& parts)
    : OptionRow(ui, parts, ShareOf(Initial(&Property_BinaryData::DPIFactorVolume))) {
  Show(ShareOf(engine::Screen::Get().RenderingScale()));
  Enable();
}

void DPISlider::Apply(float share) { engine::Screen::Get().RenderingScale(ScaleOf(share)); }

std::string DPISlider::ToText(float share) const {
  return STATIC::IntToLargeFontString(engine::Nearest(ScaleOf(share) * 100)) + "％";
}

void DPISlider::OnFrame(float seconds) {
  constexpr float kSlowest = 0.2f, kFaster = 4.8f, kPictures = 8;
  constexpr const char* kFire[]{"fire-1", "fire-2", "fire-3", "fire-4"};
  time_ += seconds * kPictures * (kSlowest + kFaster * slider_.Value());
  const int picture = static_cast<int>(time_) % 4;
  if (picture == picture_) return;
  picture_ = picture;
  icon_.Show(kFire[picture]);
}

OptionMapDisplay::OptionMapDisplay(UIRoot& ui, const Parts& parts)
    : OptionRow(ui, parts, Property_BinaryData().OptionMapDisplay ? 1 : 0, 1) {
  slider_.Steps(2);
  Show(ui.Stage.Primary.UIMapView.OptionMapDisplay ? 1 : 0);
  ShowIcon();
}

void OptionMapDisplay::Apply(float on) {
  ui_.Stage.Primary.UIMapView.OptionMapDisplay = on >= 1;
  if (on >= 1) {
    ui_.Map.SetSync_UpdateStage();
  } else {
    ui_.Map.SetUnvisible();
  }
  ShowIcon();
}

std::string OptionMapDisplay::ToText(float on) const { return on >= 1 ? "ＯＮ" : "ＯＦＦ"; }

void OptionMapDisplay::ShowIcon() { icon_.Show(slider_.Value() >= 1 ? "map-on" : "map-off"); }

}  // namespace GameSystem::UI
