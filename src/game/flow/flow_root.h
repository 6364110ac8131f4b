#pragma once

#include <array>

#include "game/core/measures.h"
#include "sequence.h"

namespace game::flow {

/// Leads through the game, from its start over play, travel and death to the endings. In each frame the script of the
/// current state continues. When it goes to a state that comes later in the list, that one begins in the same frame,
/// any other in the next one. The order matters no more than that.
class FlowRoot : engine::Component {
 public:
  explicit FlowRoot(GameRoot& root);

  game::FlowState State() const { return current_; }
  void GoTo(game::FlowState next);  ///< once a frame at most: a second change is refused

  std::array<ItemName, kBagSlots> ItemNamesAtJoint{};  ///< in the bag at the last joint; the next saves if they changed

 private:
  void OnFrame(float seconds) override;

  save::SaveData& save_;
  game::FlowState current_{};  // `INITIALIZE`
  bool hasChanged_ = false;
  std::array<Sequence, 18> sequences_;
};

}  // namespace game::flow
