#include "singleton_root.h"

#include "engine/application.h"
#include "game/sound/sound_manager.h"
#include "language.h"
#include "save/binary_save_data.h"
#include "save/options.h"

namespace game {

template <class Part, class... With>
Part& SingletonRoot::Make(With&... with) {
  return Own(std::make_shared<Part>(with...));
}

SingletonRoot::SingletonRoot(const DataRoot& data) : DataAsset(data) { LoadLanguage(); }

/// What the player chose, else what his device speaks, else English. All that is built from here on has its texts.
void SingletonRoot::LoadLanguage() {
  auto language = static_cast<SystemLanguage>(BinarySaveData.Property.CacheData().UseLanguage);
  if (!IsSupported(language)) language = LanguageOfDevice(engine::SystemLanguage());
  LanguageInUse(language);
  game::LoadLanguage(language);
}

}  // namespace game
