#include "singleton_root.h"

#include "engine/application.h"
#include "language.h"

namespace GameSystem::Singleton {

using STATIC_LANGUAGE::SystemLanguage;

SingletonRoot::SingletonRoot(const ::DataAsset::Root& data) : DataAsset(data) { LoadLanguage(); }

/// What the player chose, else what his device speaks, else English. All that is built from here on has its texts.
void SingletonRoot::LoadLanguage() {
  auto language = static_cast<SystemLanguage>(BinarySaveData.Property.CacheData().UseLanguage);
  if (!STATIC_LANGUAGE::TO_SUPPORT(language)) language = STATIC_LANGUAGE::OF_DEVICE(engine::SystemLanguage());
  STATIC_LANGUAGE::USE_LANGUAGE(language);
  STATIC_LANGUAGE::LOAD_LANGUAGE(language);
}

}  // namespace GameSystem::Singleton
