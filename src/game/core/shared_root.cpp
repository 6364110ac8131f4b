#include "shared_root.h"

#include "engine/application.h"
#include "game/sound/sound_root.h"
#include "language.h"
#include "save/options.h"
#include "save/save_data.h"

namespace game {

template <class Part, class... With>
Part& SharedRoot::Make(With&... with) {
  return Own(std::make_shared<Part>(with...));
}

SharedRoot::SharedRoot(const DataRoot& data) : Data(data) { LoadLanguage(); }

/// The language that the player has chosen, or else that of his device.
void SharedRoot::LoadLanguage() {
  auto language = static_cast<SystemLanguage>(SaveData.Property.CacheData().UseLanguage);
  if (!IsSupported(language)) language = LanguageOfDevice(engine::SystemLanguage());
  ChosenLanguage(language);
  ShowTextsIn(language);
}

}  // namespace game
