#include "shoot_item_to_bag.h"

namespace GameSystem::UI {

void ShootItemToBag::SetSync_TakeItem(float, float, std::string_view) {}
void ShootItemToBag::SetUnvisible() {}

}  // namespace GameSystem::UI
