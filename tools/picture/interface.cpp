#include "album.h"
#include "place.h"

static const Subject kLayout("layout", "FEATURE [state]: a feature of the interface as its layout tells it",
                             [](Album& album, const Words& words) {
                               Place place(album, "ASH_DRIFT_01");
                               GameSystem::UI::View view(album.Session.Screen.Interface, words(0, "HP"));
                               if (!words(1, "").empty()) view.State(words(1, ""), true);
                               album.Session.Steps(30);
                               album.Take();
                             });
