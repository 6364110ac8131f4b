#include "application.h"

#include <SDL_locale.h>
#include <SDL_stdinc.h>

namespace engine {

namespace {
bool quitAsked = false;
}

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

void Quit() { quitAsked = true; }

bool QuitAsked() { return quitAsked; }

void CancelQuit() { quitAsked = false; }

}  // namespace engine
