#pragma once

#include <deque>
#include <vector>

#include "game/ui/feature.h"
#include "game/ui/widgets/gives_way.h"

namespace game::ui {

class TakeButton;

/// The names of the items that lie near the hero. A tap on a name lets the item fly to him.
class TakeButtons : public Feature, public engine::Component {
 public:
  static constexpr std::size_t kMost = 64;  ///< as many items can lie on a stage

  using Feature::Feature;

  void OnStep() override { Follow(); }
  void Follow();  ///< the items on the ground have changed
  void HideAll();
  void OnStage() override { HideAll(); }
  void Clear();  ///< the stage is left

  void Take(int dropItemIndex);

 private:
  void Hide(int dropItemIndex);
  void OnFrame(float seconds) override;
  void Arrange();
  bool IsWanted(int dropItemIndex) const;
  TakeButton* Find(int dropItemIndex);  ///< -1: a free one, which is made if there is none yet

  std::deque<engine::Instance<TakeButton>> buttons_;
  std::vector<TakeButton*> used_;  // those that stand for an item
  GivesWay givesWay_;
};

}  // namespace game::ui
