#include "button_game_over.h"

namespace GameSystem::UI {

void Button_GameOver::Display() {}
void Button_GameOver::Hide() {}
void Button_GameOver::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
