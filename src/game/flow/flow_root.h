#pragma once

#include <array>

#include "game/core/measures.h"
#include "sequence.h"

namespace game::flow {

/// Leads through the game: each frame the state that is current does its work.
///
/// A state that stands later in the order goes on in the same frame when the one before it hands over.
class FlowRoot : engine::Component {
 public:
  explicit FlowRoot(GameRoot& root);

  game::FlowState State() const { return current_; }
  void GoTo(game::FlowState next);  ///< it changes at once, but only once a frame

  std::array<ItemName, kBagSlots> ItemNamesAtJoint{};  ///< in the bag when a joint last saved

 private:
  void OnFrame(float seconds) override;

  save::SaveData& save_;
  game::FlowState current_{};
  bool hasChanged_ = false;
  std::array<Sequence, 18> sequences_;
};

}  // namespace game::flow
