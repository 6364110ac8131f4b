#include "back_pict.h"

namespace GameSystem::World2D::BackPict {

void BackPict::ToLoad(ENUM::StageCategory, float) {}
void BackPict::ToZeroPosition() {}
void BackPict::ToScroll_FieldOut(float) {}
void BackPict::ToScroll_FieldIn(float) {}
void BackPict::ToScroll_WarpStart(float) {}
void BackPict::ToScroll_MoveForward(float) {}
void BackPict::ToScroll_MoveBackward(float) {}

}  // namespace GameSystem::World2D::BackPict
