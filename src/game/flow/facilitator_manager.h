#pragma once

#include <array>

#include "engine/component.h"
#include "game/core/names.h"
#include "game/core/static.h"
#include "sequence.h"

namespace Facilitator {

/// Leads through the game: each frame the state that is current does its work.
///
/// A state that stands later in the order goes on in the same frame when the one before it hands over.
class FacilitatorManager : engine::Component {
 public:
  explicit FacilitatorManager(GameSystem::ComponentRoot& root);

  ENUM::Schedule State() const { return current_; }
  void GoTo(ENUM::Schedule next);  ///< it changes at once, but only once a frame

  std::array<ENUM::ItemName, STATIC::ITEM_BOX_LENGTH> ItemNamesAtJoint{};  ///< in the bag when a joint last saved

 private:
  void OnFrame(float seconds) override;

  GameSystem::Singleton::BinarySaveData::BinarySaveData& save_;
  ENUM::Schedule current_ = ENUM::Schedule::INITIALIZE;
  bool hasChanged_ = false;
  std::array<Sequence, 18> sequences_;
};

}  // namespace Facilitator
