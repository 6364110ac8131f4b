#include "singleton_root.h"

#include "engine/application.h"
#include "language.h"

namespace game {

SingletonRoot::SingletonRoot(const DataRoot& data) : DataAsset(data) { LoadLanguage(); }

/// What the player chose, else what his device speaks, else English. All that is built from here on has its texts.
void SingletonRoot::LoadLanguage() {
  auto language = static_cast<SystemLanguage>(BinarySaveData.Property.CacheData().UseLanguage);
  if (!IsSupported(language)) language = LanguageOfDevice(engine::SystemLanguage());
  LanguageInUse(language);
  game::LoadLanguage(language);
}

}  // namespace game
