#include "mind.h"

#include "engine/log.h"
#include "game/enemy/logic/logic_root.h"

namespace game::enemy {

const Mind* Mind::Find(std::string_view name) {
  const Mind* mind = last_;
  while (mind && mind->Name != name) mind = mind->next_;
  return mind;
}

void Load(engine::Instance<Behaviour>& behaviour, LogicRoot& logic, int awakeWaitFrames) {
  if (const Mind* const mind = Mind::Find(logic.Parameter.AI_OBJECT)) {
    mind->Make(behaviour, logic, awakeWaitFrames);
  } else {
    engine::LogError("<!>NotFoundAIEntity : ", logic.ID());
    behaviour.Make(logic, awakeWaitFrames);
  }
}

}  // namespace game::enemy
