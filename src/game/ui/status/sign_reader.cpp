#include "sign_reader.h"

#include "game/ui/ui_root.h"
#include "game/ui/widgets/spot.h"

namespace GameSystem::UI {

constexpr float kEverywhere = 1000;

SignReader::SignReader(engine::Node& layer, UIRoot& ui) : ui_(ui), area_(layer, {kEverywhere, kEverywhere}) {
  area_.OnClick.To<&SignReader::Event_Click>(*this);
}

void SignReader::Event_Click(const engine::Touch& finger) {
  const engine::Point place = ToLayout(finger.Pressed);
  std::string meaning = ui_.CountSoot.MeaningAt(place);
  if (meaning.empty()) meaning = ui_.VariantStatesV2.MeaningAt(place);
  if (meaning.empty()) meaning = ui_.HP.MeaningAt(place);
  if (meaning.empty()) meaning = ui_.Map.MeaningAt(place);
  if (!meaning.empty()) ui_.MessageBox.Display(meaning);
}

}  // namespace GameSystem::UI
