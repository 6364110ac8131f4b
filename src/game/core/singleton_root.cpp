#include "singleton_root.h"

#include "engine/application.h"
#include "language.h"

namespace GameSystem::Singleton {

using STATIC_LANGUAGE::SystemLanguage;

SingletonRoot::SingletonRoot(const ::DataAsset::Root& data) : DataAsset(data) { LoadLanguage(); }

/// What the player chose, else what his device speaks, else English. All that is built from here on has its texts.
void SingletonRoot::LoadLanguage() {
  auto language = static_cast<SystemLanguage>(BinarySaveData.Property.CacheData().UseLanguage);
  if (!STATIC_LANGUAGE::IsSupported(language)) language = STATIC_LANGUAGE::OfDevice(engine::SystemLanguage());
  STATIC_LANGUAGE::InUse(language);
  STATIC_LANGUAGE::LoadLanguage(language);
}

}  // namespace GameSystem::Singleton
