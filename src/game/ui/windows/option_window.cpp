#include "option_window.h"

#include "engine/tween.h"
#include "game/core/data_asset_root.h"
#include "game/core/singleton_root.h"
#include "game/names/enum_se.h"
#include "game/names/text_id.h"
#include "game/player/input/play_pad.h"
#include "game/sound/se.h"
#include "game/ui/status/link_place.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/push_button.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/windows/button_bag.h"
#include "game/ui/windows/button_exchange_equip.h"
#include "game/ui/windows/button_inventory.h"
#include "game/ui/windows/delete_save_data.h"
#include "game/ui/windows/drag_frame.h"
#include "game/ui/windows/item_collection_detail.h"
#include "game/ui/windows/item_collection_menu.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/option_language.h"
#include "game/ui/windows/option_toggle.h"
#include "option_rows.h"

namespace game::ui {

using player::Button_PlayPad;

class OptionMold : public View {
 public:
  OptionMold(UIRoot& ui, engine::Node& layer) : View(layer, "OptionWindow"), ui_(ui) {
    Get<engine::TouchArea>("Ground").OnClick.To<&OptionMold::OnAsk>(*this);
    reset_.OnClick.To<&OptionMold::OnReset>(*this);
    collection_.OnClick.To<&OptionMold::OnCollection>(*this);
    language_.OnClick.To<&OptionMold::OnLanguage>(*this);
    delete_.OnClick.To<&OptionMold::OnDelete>(*this);
    for (PushButton* button : {&reset_, &collection_, &language_, &delete_}) button->Show(true, 1);
    const std::string place = WhereIsTheLink(ui_);
    In("TrackUsagiLink").Get<Text>("CONTENT").Write(place);
    Get("TrackUsagiLink").Visible(!place.empty());
    if (!place.empty()) TellLink();
    slide_.Start({.From = 80, .To = 0, .Length = 0.16f, .Along = &curve_, .Whole = true});
  }

 private:
  /// Its name, and by turns what is at that place.
  void NameLink() {
    constexpr float kRead = 1.6f;
    linkTitle_.Write(TextID::ENCHANT_NAME_USAGI_LINK);
    After<&OptionMold::TellLink>(kRead);
  }

  void TellLink() {
    constexpr float kRead = 3.2f;
    linkTitle_.Write(Told.Tells("TrackUsagiLink"));
    After<&OptionMold::NameLink>(kRead);
  }

  void Slide(float x) { Shift({x, 0}); }

  /// A name that was touched tells what its slider does, where that is not plain; the rabbit's row where his sword is.
  void OnAsk(const engine::Touch& finger) {
    const engine::Point place = ToLayout(finger.Pressed);
    const Sign* const sign = SignAt(place);
    if (!sign || sign->Part != "TrackUsagiLink") return ui_.Explain(place);
    ui_.MessageBox.Explain(ui_.Singleton.DataAsset.TextOf(sign->Text) + ('\n' + WhereIsTheLink(ui_)));
  }

  void OnReset() {
    sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
    for (const auto& row : rows_) row->Reset();
    ui_.Button_DragCockpict.ResetPlace();
    ui_.Button_DragMap.ResetPlace();
    ui_.Button_Bag.ResetPlace();
    ui_.Button_ExchangeEquip.ResetPlace();
    ui_.Button_Inventory.ResetPlace();
    ui_.ItemDetailWindow.ResetPlace();
    Button_PlayPad::Get().Load({});
    ui_.MessageBox.Explain(Told.Tells("OptionResetButton"));
  }

  void OnCollection() {
    sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
    ui_.ItemCollectionMenu.Display();
  }

  void OnLanguage() {
    sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
    ui_.OptionLanguage.Display();
  }

  void OnDelete() {
    sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
    ui_.DeleteSaveData.Display();
  }

  UIRoot& ui_;
  const std::vector<std::unique_ptr<OptionRow>> rows_ = OptionRows(ui_, *this);
  PushButton reset_{Get<Button>("OptionResetButton")};
  PushButton collection_{Get<Button>("CollectionButton")};
  PushButton language_{Get<Button>("LanguageButton")};
  PushButton delete_{Get<Button>("CallDeleteSaveButton")};
  Text& linkTitle_ = In("TrackUsagiLink").Get<Text>("TAG");
  const engine::Curve curve_ = Told.Curve("AnimationCurve");
  engine::Tween slide_{*this, &OptionMold::Slide};
};

void OptionWindow::Show() {
  if (IsShown()) return;
  Made();
  ui_.MessageBox.GiveWay();
  ui_.Button_DragCockpict.Display();
  ui_.Button_DragMap.Display();
  Customize(true);
}

void OptionWindow::Clear() {
  if (!IsShown()) return;
  ui_.OptionLanguage.Clear();
  ui_.ItemCollectionDetail.Clear();
  ui_.ItemCollectionMenu.Clear();
  ui_.DeleteSaveData.Destroy();
  ui_.Button_DragCockpict.Hide();
  ui_.Button_DragMap.Hide();
  Customize(false);
  sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
  ui_.OptionToggle.SaveOption();
  Destroy();
  ui_.MessageBox.GiveWay();
  ui_.OptionToggle.Display();
}

void OptionWindow::Customize(bool on) {
  Button_PlayPad::Get().Customize(on);
  ui_.Button_Bag.Customize(on);
  ui_.Button_ExchangeEquip.Customize(on);
}

}  // namespace game::ui
