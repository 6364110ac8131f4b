#pragma once

#include <array>
#include <vector>

#include "game/ui/feature.h"
#include "game/ui/widgets/gives_way.h"

namespace game::ui {

class TakeButton;

/// The names of the items that the hero can take. A tap on a name lets the item fly to him, if he has room.
class TakeButtons : public Feature, public engine::Component {
 public:
  static constexpr std::size_t kMost = 64;  ///< as many items can lie on a stage

  TakeButtons(UIRoot& ui, const player::Grid& grid, const player::HP& hp, const player::Inventory& bag)
      : Feature(ui), grid_(grid), hp_(hp), bag_(bag) {}

  void OnStep() override { Follow(); }
  void Follow();  ///< the items on the ground have changed
  void HideAll();
  void OnStage() override { HideAll(); }

 private:
  void OnFrame(float seconds) override;
  void Arrange();
  bool IsWanted(int dropItemIndex) const;

  const player::Grid& grid_;
  const player::HP& hp_;
  const player::Inventory& bag_;
  std::array<engine::Instance<TakeButton>, kMost> buttons_;  // one for each item that he can take
  std::vector<TakeButton*> used_;                            // those that there are, the nearest to him first
  GivesWay givesWay_;
};

}  // namespace game::ui
