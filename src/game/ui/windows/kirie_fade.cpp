#include "kirie_fade.h"

namespace GameSystem::UI {

void KirieFade::Close1ST(float) {}
void KirieFade::Close2ND(float) {}
void KirieFade::Open(float) {}
void KirieFade::Unvisible() {}
void KirieFade::FadeColor(engine::Colour) {}
void KirieFade::Text(std::string_view) {}
void KirieFade::ActivateButton(bool) {}
bool KirieFade::IsTouched() const { return {}; }
void KirieFade::ResetTouchFlag() {}
void KirieFade::DestroyMold() {}

}  // namespace GameSystem::UI
