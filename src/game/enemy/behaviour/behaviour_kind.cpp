#include "behaviour_kind.h"

#include "engine/log.h"
#include "game/enemy/logic/parameter.h"

namespace game::enemy {

void Load(engine::Instance<Behaviour>& behaviour, EnemyLogic& logic, int awakeWaitFrames) {
  if (const BehaviourKind* const mind = BehaviourKind::Find(logic.Parameter.AI_OBJECT)) {
    mind->Make(behaviour, logic, awakeWaitFrames);
  } else {
    engine::LogError("<!>NotFoundAIEntity : ", logic.ID());
    behaviour.Make(logic, awakeWaitFrames);
  }
}

}  // namespace game::enemy
