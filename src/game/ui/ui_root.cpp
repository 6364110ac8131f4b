#include "ui_root.h"

#include <ranges>

#include "engine/file.h"
#include "game/core/singleton_root.h"

namespace GameSystem {

UIRoot::UIRoot(GameSystem::Singleton::SingletonRoot& singleton, GameSystem::World2D::Stage::Logic::LogicRoot& stage,
               GameSystem::World2D::PhantomObject::PhantomObjectRoot& phantomObject)
    : Singleton(singleton),
      Stage(stage),
      PhantomObject(phantomObject),
      Layout(singleton.DataAsset, engine::AssetFolder() / "art") {}

void UIRoot::OnStage() const {
  for (UI::Feature* const feature : features_) feature->OnStage();
}

void UIRoot::OnStep() const {
  for (UI::Feature* const feature : features_) feature->OnStep();
}

std::string UIRoot::MeaningAt(engine::Point place) const {
  for (const UI::Feature* const feature : features_ | std::views::reverse) {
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

}  // namespace GameSystem
