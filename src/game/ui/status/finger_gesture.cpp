#include "finger_gesture.h"

namespace GameSystem::UI {

void FingerGesture::SetSync_UpdateField() {}
void FingerGesture::SetSync_UpdatePlayerGrid() {}
void FingerGesture::SetSync_OnTakeItem() {}
void FingerGesture::SetSync_OnPlacedItem() {}
void FingerGesture::SetSync_UpdateSkillet() {}
void FingerGesture::SetSync_DodgeCounter() {}
void FingerGesture::SetUnvisible() {}
void FingerGesture::SetUnvisible(float) {}

}  // namespace GameSystem::UI
