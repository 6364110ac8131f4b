#include "opening_logo.h"

#include "engine/screen.h"
#include "game/core/language.h"
#include "game/paper/figure.h"
#include "game/paper/kit.h"
#include "game/sound/se.h"
#include "game/ui/widgets/landscape.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/widgets/tap_hint.h"

namespace game::ui {

constexpr int kLetters = 8;
// Seconds that each movement takes, and after which it begins.
constexpr float kPopUp = 0.32f, kFlareAfter = kPopUp * 0.8f, kFlare = 0.16f, kLeafAfter = 1, kLeaf = 0.24f;

class TitlePicture : public Landscape {
 public:
  TitlePicture(UIRoot&, engine::Node& layer);

  bool IsCompleted() const { return count_ == length_; }

 private:
  engine::Node& Letter(int index);
  void OnTap(const engine::Touch&);
  void OnFlare();
  void OnLeaf();
  void OnFrame(float seconds) override;
  void Fit();

  View holes_{Sky, "OpeningLogo"};  // dark letters behind the name: what is missing, then its shadow
  View view_{Sky, "OpeningLogo"};
  engine::TouchArea& area_ = view_.Get<engine::TouchArea>("ClickEventManager");
  paper::Figure hero_{Line, {-18, 0}};
  engine::Node underThumb_{Line, {30, -60}};
  TapHint hint_{underThumb_, {}, 2.5f, [this] { return !IsCompleted(); }};
  int count_ = 0;  // of the letters that are there
  // In Japanese, the last tap adds how the name is read.
  const int length_ = ChosenLanguage() == SystemLanguage::Japanese ? kLetters + 1 : kLetters;
  int flares_ = 0;  // letters that have flared up
};

TitlePicture::TitlePicture(UIRoot&, engine::Node& layer) : Landscape(layer, "title") {
  for (int i = 0; i < kLetters; ++i) {
    auto& hole = holes_.Get<Pic>("CharacterEN", i);
    const std::string name = std::string("letter-") + "ASHDRIFT"[i];
    hole.Picture(paper::Kit::Get().Picture(name, "flat=#1d1526"));  // a letter's line would shine through
    hole.Alpha(0.6f);
    Letter(i).Visible(false);
  }
  holes_.Get<engine::TouchArea>("ClickEventManager").On(false);
  area_.OnClick.To<&TitlePicture::OnTap>(*this);
  hero_.Wear("USAGI_SWORD_ALIVE");
  hero_.Play("TITLE_WAIT");
  Fit();
}

/// On low screens the name shrinks, so that it ends where the ground begins.
void TitlePicture::Fit() {
  constexpr float kWhole = 347;  // the least height that has room for all of it
  const float size = std::min(1.f, LayoutHeight() / kWhole);
  holes_.Scale(size);
  view_.Scale(size);
}

void TitlePicture::OnFrame(float seconds) {
  Landscape::OnFrame(seconds);
  if (engine::Screen::Get().Changed()) Fit();
}

engine::Node& TitlePicture::Letter(int index) {
  return index < kLetters ? view_.Get("CharacterEN", index) : view_.Get("CharacterJP");
}

void TitlePicture::OnTap(const engine::Touch&) {
  hint_.Wait();
  Letter(count_).Visible(true);
  if (count_ < kLetters) {
    view_.Play("POP_UP", kPopUp, count_);
  } else {
    view_.Play("POP_UP_JP", kPopUp);
  }
  After<&TitlePicture::OnFlare>(kFlareAfter);
  sound::SE::Get().Play(EnumSE::SE033_TAP);
  ++count_;
  if (!IsCompleted()) return;
  area_.On(false);
  After<&TitlePicture::OnLeaf>(kLeafAfter);
}

void TitlePicture::OnFlare() {
  const int index = flares_++;
  engine::Point spot = Letter(index).Place();
  if (index < kLetters) {
    auto& shadow = holes_.Get<Pic>("CharacterEN", index);
    shadow.Alpha(1);
    shadow.Place(spot + engine::Point{1.3f, -1.3f});
    constexpr float kTall = 14;  // of a letter; the stem of the T is longer
    const auto& letter = view_.Get<Pic>("CharacterEN", index);
    const engine::Box bounds = letter.Picture()->Bounds();
    spot = spot + engine::Point{bounds.Middle().x, -kTall / 2} * letter.Scale().x;
  }
  engine::Node& flare = view_.Get("Flare", index);
  flare.Place(spot);
  flare.Visible(true);
  view_.Play("MOTION", kFlare, index);
}

void TitlePicture::OnLeaf() {
  sound::SE::Get().Play(EnumSE::SE004_RESPAWN_LEAF);
  view_.Get("LeafAnimation").Visible(true);
  view_.Play("LEAF", kLeaf);
}

void OpeningLogo::Show() { Made(); }

bool OpeningLogo::IsCompleted() const { return window_ && window_->IsCompleted(); }

}  // namespace game::ui
