#include "android_back_button_quit.h"

namespace GameSystem::UI {

void AndroidBackButtonQuit::DestroyMold() {}

}  // namespace GameSystem::UI
