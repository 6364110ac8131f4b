#include "album.h"
#include "engine/label.h"

static const Subject kText("text", "\"WORDS\" [size]: a text as it is written", [](Album& album, const Words& words) {
  engine::Label label(album.Session.Screen.World, words(1, 5.f));
  album.Background({125, 117, 128, 255});
  label.Text(words(0, ""));
  const engine::Point extent = label.Extent();
  album.Take({-extent.x / 2 - 2, -extent.y, extent.x / 2 + 2, label.Size()});
});
