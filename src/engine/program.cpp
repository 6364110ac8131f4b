#include "program.h"

#include "number.h"

namespace engine {

void Program::Step() {
  Screen.BeginStep();
  Loop.Frame(Seconds(1));
}

}  // namespace engine
