#include "mind.h"

#include "engine/log.h"
#include "game/enemy/logic/logic_root.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"

namespace game::enemy {

void Load(engine::Instance<Behaviour>& behaviour, LogicRoot& logic, int awakeWaitFrames) {
  if (const Mind* const mind = Mind::Find(logic.Parameter.AI_OBJECT)) {
    mind->Make(behaviour, logic, awakeWaitFrames);
  } else {
    engine::LogError("<!>NotFoundAIEntity : ", logic.ID());
    behaviour.Make(logic, awakeWaitFrames);
  }
}

}  // namespace game::enemy
