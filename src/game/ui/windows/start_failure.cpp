#include "start_failure.h"

#include "engine/application.h"
#include "engine/file.h"
#include "engine/screen.h"
#include "game/core/language.h"
#include "game/names/text_id.h"

namespace game::ui {

/// The language that the player has chosen may stand in the files that can't be read. So the text is in his device's.
static const DataRoot& InLanguageOfDevice(const DataRoot& data) {
  ShowTextsIn(LanguageOfDevice(engine::SystemLanguage()));
  return data;
}

StartFailure::StartFailure(const DataRoot& data, TextID why)
    : layout_(InLanguageOfDevice(data), engine::AssetFolder() / "art"),
      view_(engine::Screen::Get().Interface, "StartFailure") {
  view_.Get<Text>("Text_MSG").Write(why);
  view_.State("short", why == TextID::SAVE_IN_USE);  // this text has a single line
  sheet_.OnClick.To<&StartFailure::OnEnd>(*this);
}

void StartFailure::OnEnd() { engine::Quit(); }

}  // namespace game::ui
