#include "boss_magmine_magma.h"

#include "game/enemy/enemy_manager.h"
#include "game/phantom_object_root.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

constexpr float kLook = 1;  // seconds from look to look

void BossMagMineMagma::SetVisualize() {
  if (!IsCreated()) FindGround();
  Shown();
  CancelAll();
  Draw();
}

void BossMagMineMagma::SetUnvisible() {
  CancelAll();
  Hide();
}

void BossMagMineMagma::OnStage() {
  CancelAll();
  DestroyMold();
}

/// The strip begins where the keeper's field does.
void BossMagMineMagma::FindGround() {
  startX_ = startY_ = 0;
  for (const auto& enemy : ui_.PhantomObject.Enemy.EnemyList) {
    const auto& logic = enemy.Logic;
    if (logic.ID() != ENUM::Enemy::BOSS_MAGMAMINE_GIGANTHAMMER || logic.HP.Current() <= 0) continue;
    startY_ = logic.Grid.Y();
    if (const auto* const ground = Stage().Field.FindGround(logic.Grid.X(), startY_)) startX_ = ground->ThisField_MinX;
    return;
  }
}

void BossMagMineMagma::Draw() {
  for (int i = 0; i < 6; ++i) {
    const ENUM::Trap trap = Stage().StageObject.Trap.Find(startX_ + i, startY_);
    const char* const sprite = trap == ENUM::Trap::MAGMA_FEVER      ? "FeverMagma"
                               : trap == ENUM::Trap::MAGMA_INFINITE ? "InfiniteMagma"
                                                                    : "NormalGround";
    view_->Get<Pic>("Ground", i).Show(view_->Told.Word(sprite));
  }
  After<&BossMagMineMagma::Draw>(kLook);
}

}  // namespace GameSystem::UI
