#include "sign_reader.h"

#include "engine/screen.h"
#include "game/core/data_asset_root.h"
#include "game/core/singleton_root.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/spot.h"

namespace GameSystem::UI {

constexpr float kEverywhere = 1000;

SignReader::SignReader(engine::Node& layer, UIRoot& ui) : ui_(ui), area_(layer, {kEverywhere, kEverywhere}) {
  area_.OnClick.To<&SignReader::Event_Click>(*this);
}

void SignReader::Event_Click(const engine::Touch& finger) {
  std::string meaning = ui_.MeaningAt(ToLayout(finger.Pressed));
  if (meaning.empty()) {
    const engine::Point there = engine::Screen::Get().World.FromScreen(finger.Pressed);
    const ENUM::TextID thing = World2D::Stage::View::ViewRoot::Get().StageObject.MeaningAt(there);
    meaning = ui_.Singleton.DataAsset.GetTextTag(thing);
  }
  if (meaning.empty()) return;
  hasRead_ = true;
  ui_.MessageBox.Display(meaning);
}

}  // namespace GameSystem::UI
