#pragma once

#include "game/ui/widgets/view.h"

/// The feature of that name as it is seen now, or null.
inline const GameSystem::UI::View* FindView(const engine::Node& node, std::string_view feature) {
  const auto* const view = dynamic_cast<const GameSystem::UI::View*>(&node);
  if (view && view->Shown() && view->Told.Name == feature) return view;
  for (const engine::Node* child = node.First(); child; child = child->Next()) {
    if (const auto* const found = FindView(*child, feature)) return found;
  }
  return nullptr;
}
