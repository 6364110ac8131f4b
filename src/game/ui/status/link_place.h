#pragma once

#include <string>

namespace GameSystem {
class UIRoot;
}

namespace GameSystem::UI {

/// The stage on which the linked sword is to be found, or the bag. Nothing before the story has begun.
std::string WhereIsTheLink(const UIRoot& ui);

}  // namespace GameSystem::UI
