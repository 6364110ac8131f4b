#include "item_collection_detail.h"

namespace GameSystem::UI {

void ItemCollectionDetail::Display(ENUM::ItemName, ENUM::Enchant) {}
void ItemCollectionDetail::SetDestroy() {}

}  // namespace GameSystem::UI
