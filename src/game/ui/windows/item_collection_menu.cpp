#include "item_collection_menu.h"

namespace GameSystem::UI {

void ItemCollectionMenu::Display() {}
void ItemCollectionMenu::SetDestroy() {}

}  // namespace GameSystem::UI
