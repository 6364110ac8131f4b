#include <regex>

#include "engine/sprite.h"
#include "sheet.h"

namespace {

void Draw(Album& album, const Words& words) {
  const std::regex like(words(0, "item-.*"));
  std::vector<std::string> names;
  for (const paper::Part* const part : album.Kit.PartsOf("")) {
    if (std::regex_match(part->Name(), like)) names.push_back(part->Name());
  }
  const float size = words(1, 22.f);
  const engine::Point middle{0, 0.42f * size};  // of the room above the text
  Sheet sheet(album, "ash", names.size(), {size, size});
  album.Background({74, 70, 88, 255});
  std::deque<engine::Sprite> sprites;
  for (const std::string& name : names) {
    const engine::Picture* const picture = album.Kit.Picture(name, words(2, "line=0.5"));
    sprites.emplace_back(album.Session.Screen.World, picture, sheet.Next(name) + middle - picture->Bounds().Middle());
  }
  album.Take();
}

}  // namespace

static const Subject kIcons("icons",
                            "LIKE [room for each] [words]: all parts whose names are like that, as slots show them",
                            Draw);
