#include <SDL_log.h>

#include <cstdio>

#include "game/names/text_id.h"
#include "place.h"
#include "tests/play/scenes.h"

using namespace game;

static const Subject kLayout("layout", "FEATURE [state]: a feature of the interface as its layout tells it",
                             [](Album& album, const Words& words) {
                               Place place(album, "ASH_DRIFT_01");
                               ui::View view(album.Session.Screen.Interface, words(0, "HP"));
                               if (!words(1, "").empty()) view.State(words(1, ""), true);
                               album.Session.Steps(30);
                               album.Take();
                             });

/// Languages side by side, screens below each other. What is wrong with a text is told.
static void Draw(Album& album, const Words& words) {
  const auto scene = std::ranges::find(Scenes(), words(0, ""), &Scene::Name);
  const int kind = words(1, 0);
  if (scene == Scenes().end() || kind < 0 || kind >= std::ssize(scene->Stages)) {
    std::string known = "there are these, with so many kinds:";
    for (const Scene& one : Scenes()) known += " " + std::string(one.Name) + " " + std::to_string(one.Stages.size());
    throw std::runtime_error(known);
  }
  SDL_LogSetAllPriority(SDL_LOG_PRIORITY_WARN);  // so many games fill the terminal
  const DataRoot data = ReadData();
  for (const engine::Point screen : kScreens) {
    for (const Language& language : Languages()) {
      const std::string name(engine::NameOf(language.ID));
      if (words(2, name) != name) continue;
      engine::Session session(screen);
      Stagehand hand(session, data, scene->Stages[static_cast<std::size_t>(kind)], language.ID);
      scene->Show(hand, kind);
      hand.Pass(0.1f);
      album.Add(session.Picture());
      const std::string flaws = FlawsOf(session);
      if (!flaws.empty()) std::printf("%s, %.0f high:\n%s", name.c_str(), ui::LayoutHeight(), flaws.c_str());
    }
    if (words(2, "").empty()) album.NextRow();
  }
}

static const Subject kWindow(
    "window",
    "NAME [kind] [language]: a window or gauge of the running game, in all languages on each shape of a screen", Draw);
