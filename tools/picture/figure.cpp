#include "game/paper/figure.h"

#include "album.h"

static const Subject kFigure("figure", "NAME [CLIP] [pictures] [seconds between]: a strip of a moving figure",
                             [](Album& album, const Words& words) {
                               album.Background({125, 117, 128, 255});
                               paper::Figure figure(album.Session.Screen.World);
                               figure.Wear(words(0, "hero"));
                               figure.Play(words(1, "WAIT"));
                               const int pictures = words(2, 6);
                               const int steps = static_cast<int>(words(3, 0.1f) * 60);
                               for (int i = 0; i < pictures; ++i) {
                                 album.Take({-24, -8, 24, 40});
                                 album.Session.Steps(steps);
                               }
                             });
