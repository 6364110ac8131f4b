#include "behaviour_kind.h"

#include "engine/log.h"
#include "engine/number.h"
#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"

namespace game::enemy {

void Load(engine::Instance<Behaviour>& behaviour, EnemyLogic& logic, int awakeWaitFrames) {
  if (const BehaviourKind* const kind = BehaviourKind::Find(logic.Parameter.AI_OBJECT)) {
    kind->Make(behaviour, logic);
  } else {
    engine::LogError("<!>NotFoundAIEntity : ", logic.ID());
    behaviour.Make(logic);
  }
  behaviour->AwakeWait(engine::Seconds(awakeWaitFrames));
}

}  // namespace game::enemy
