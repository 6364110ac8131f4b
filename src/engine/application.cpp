#include "application.h"

#include <SDL_locale.h>
#include <SDL_stdinc.h>

#ifdef __EMSCRIPTEN__
#include <emscripten.h>

#include <array>
#endif

namespace engine {

namespace {
bool quitAsked = false;
}

#ifdef __EMSCRIPTEN__
std::string SystemLanguage() {
  std::array<char, 32> tag{};  // SDL would make "zh-HK" of "zh-Hans-HK"
  EM_ASM(stringToUTF8(navigator.language, $0, $1), tag.data(), tag.size());
  return tag.data();
}
#else
std::string SystemLanguage() {
  std::string language;
  SDL_Locale* const locales = SDL_GetPreferredLocales();
  if (locales && locales->language) {
    language = locales->language;
    if (locales->country) language += std::string("-") + locales->country;
  }
  SDL_free(locales);
  return language;
}
#endif

void Quit() { quitAsked = true; }

bool QuitAsked() { return quitAsked; }

void CancelQuit() { quitAsked = false; }

}  // namespace engine
