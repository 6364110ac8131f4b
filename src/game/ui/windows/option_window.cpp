#include "option_window.h"

#include "game/core/data_asset_root.h"
#include "game/core/shared_root.h"
#include "game/names/text_id.h"
#include "game/player/input/play_pad.h"
#include "game/sound/se.h"
#include "game/ui/status/link_place.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/delete_save_data.h"
#include "game/ui/windows/drag_frame.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/item_collection_detail.h"
#include "game/ui/windows/item_collection_menu.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/option_language.h"
#include "game/ui/windows/option_toggle.h"
#include "option_rows.h"

namespace game::ui {

using player::PlayPads;

class OptionSheet : public View {
 public:
  OptionSheet(UIRoot& ui, engine::Node& layer) : View(layer, "OptionWindow"), ui_(ui) {
    Get<engine::TouchArea>("Ground").OnClick.To<&OptionSheet::OnAsk>(*this);
    reset_.OnClick.To<&OptionSheet::OnReset>(*this);
    collection_.OnClick.To<&OptionSheet::OnCollection>(*this);
    language_.OnClick.To<&OptionSheet::OnLanguage>(*this);
    delete_.OnClick.To<&OptionSheet::OnDelete>(*this);
    for (PushButton* button : {&reset_, &collection_, &language_, &delete_}) button->Show();
    const std::string place = WhereIsTheLink(ui_);
    In("TrackUsagiLink").Get<Text>("CONTENT").Write(place);
    Get("TrackUsagiLink").Visible(!place.empty());
    if (!place.empty()) TellLink();
    slide_.Start({.From = 80, .To = 0, .Length = 0.16f, .Along = &curve_, .Whole = true});
  }

 private:
  // The row that says where the rabbit's sword is has two titles by turns: its name, and what it tells.
  void NameLink() {
    constexpr float kRead = 1.6f;
    linkTitle_.Write(TextID::ENCHANT_NAME_USAGI_LINK);
    After<&OptionSheet::TellLink>(kRead);
  }

  void TellLink() {
    constexpr float kRead = 3.2f;
    linkTitle_.Write(Design.Tells("TrackUsagiLink"));
    After<&OptionSheet::NameLink>(kRead);
  }

  void Slide(float x) { Shift({x, 0}); }

  void OnAsk(const engine::Touch& finger) {
    const engine::Point place = ToLayout(finger.Pressed);
    const Sign* const sign = SignAt(place);
    if (!sign || sign->Part != "TrackUsagiLink") return ui_.Explain(place);
    ui_.MessageBox.Explain(ui_.Shared.Data.TextOf(sign->Text) + ('\n' + WhereIsTheLink(ui_)));
  }

  void OnReset() {
    sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
    for (const auto& row : rows_) row->Reset();
    ui_.CockpitFrame.ResetPlace();
    ui_.MapFrame.ResetPlace();
    ui_.BagButton.ResetPlace();
    ui_.ExchangeButton.ResetPlace();
    ui_.BagWindow.ResetPlace();
    ui_.ItemDetailWindow.ResetPlace();
    PlayPads::Get().Load({});  // as in a new game
    ui_.MessageBox.Explain(Design.Tells("OptionResetButton"));
  }

  void OnCollection() {
    sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
    ui_.ItemCollectionMenu.Show();
  }

  void OnLanguage() {
    sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
    ui_.OptionLanguage.Show();
  }

  void OnDelete() {
    sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
    ui_.DeleteSaveData.Show();
  }

  UIRoot& ui_;
  const std::vector<std::unique_ptr<OptionRow>> rows_ = OptionRows(ui_, *this);
  PushButton reset_{Get<Button>("OptionResetButton")};
  PushButton collection_{Get<Button>("CollectionButton")};
  PushButton language_{Get<Button>("LanguageButton")};
  PushButton delete_{Get<Button>("CallDeleteSaveButton")};
  Text& linkTitle_ = In("TrackUsagiLink").Get<Text>("TAG");
  const engine::Curve curve_ = Design.Curve("AnimationCurve");
  engine::Tween slide_{*this, &OptionSheet::Slide};
};

void OptionWindow::Show() {
  Made();
  ui_.MessageBox.GiveWay();
  ui_.CockpitFrame.Show();
  ui_.MapFrame.Show();
  Customize(true);
}

void OptionWindow::Close() {
  if (!IsOpen()) return;
  ui_.OptionLanguage.Close();
  ui_.ItemCollectionDetail.Close();
  ui_.ItemCollectionMenu.Close();
  ui_.DeleteSaveData.Close();
  ui_.CockpitFrame.Hide();
  ui_.MapFrame.Hide();
  Customize(false);
  sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);  // a button that closes it adds its own
  ui_.OptionToggle.SaveGame();
  PassingFeature::Close();
  ui_.MessageBox.GiveWay();
  ui_.OptionToggle.Show();
}

void OptionWindow::Customize(bool on) {
  PlayPads::Get().Customize(on);
  ui_.BagButton.Customize(on);
  ui_.ExchangeButton.Customize(on);
}

}  // namespace game::ui
