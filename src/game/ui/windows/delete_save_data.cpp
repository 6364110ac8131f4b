#include "delete_save_data.h"

namespace GameSystem::UI {

void DeleteSaveData::Display() {}
void DeleteSaveData::DestroyMold() {}

}  // namespace GameSystem::UI
