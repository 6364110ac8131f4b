#pragma once

#include <deque>
#include <vector>

#include "game/ui/feature.h"
#include "game/ui/widgets/gives_way.h"

namespace game::ui {

class TakeButton;

/// The names of the things that lie within reach. A tap on one lets it fly to the player.
class TakeButtons : public Feature, public engine::Component {
 public:
  static constexpr std::size_t kMost = 64;

  using Feature::Feature;

  void OnStep() override { Follow(); }
  void FollowGround() { Follow(); }
  void HideAll();
  void OnStage() override { HideAll(); }
  void Hide(int dropItemIndex);
  void Clear();

  void Take(int dropItemIndex);

 private:
  void Follow();
  void OnFrame(float seconds) override;
  void Arrange();
  bool IsWanted(int dropItemIndex) const;
  TakeButton* Find(int dropItemIndex);  ///< -1: a free one, which may have to be made

  std::deque<engine::Instance<TakeButton>> buttons_;
  std::vector<TakeButton*> names_;  // those that bear one
  GivesWay way_;
};

}  // namespace game::ui
