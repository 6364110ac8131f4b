#include "thumbs.h"

Thumbs::Thumbs(engine::Session& session, GameSystem::ComponentRoot& root, Skill skill)
    : session_(session),
      fingers_(session),
      fighter_(fingers_, root.World2D.PhantomObject, skill),
      traveller_(fingers_, root, skill) {}

void Thumbs::Step() {
  fighter_.Watch();
  fingers_.Step();
  if (!traveller_.Attend() && !fighter_.Fight(traveller_.Way())) traveller_.Walk();
  session_.Steps(1);
}
