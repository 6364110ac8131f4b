#include "ui_root.h"

#include <ranges>

#include "engine/file.h"
#include "game/core/singleton_root.h"

namespace game::ui {

UIRoot::UIRoot(SingletonRoot& singleton, stage::LogicRoot& stage, PhantomObjectRoot& phantomObject)
    : Singleton(singleton),
      Stage(stage),
      PhantomObject(phantomObject),
      Layout(singleton.DataAsset, engine::AssetFolder() / "art") {}

void UIRoot::OnStage() const {
  for (Feature* const feature : features_) feature->OnStage();
}

void UIRoot::OnStep() const {
  for (Feature* const feature : features_) feature->OnStep();
}

std::string UIRoot::MeaningAt(engine::Point place) const {
  for (const Feature* const feature : features_ | std::views::reverse) {
    if (std::string meaning = feature->MeaningAt(place); !meaning.empty()) return meaning;
  }
  return {};
}

void UIRoot::Explain(engine::Point place) {
  if (const std::string meaning = MeaningAt(place); !meaning.empty()) MessageBox.Explain(meaning);
}

void UIRoot::ShowFight() {
  OptionWindow.Clear();
  AndroidBackButtonQuit.Destroy();
}

}  // namespace game::ui
