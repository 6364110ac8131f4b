#include "refusal.h"

#include "engine/application.h"
#include "engine/file.h"
#include "engine/screen.h"
#include "game/core/language.h"
#include "game/names/text_id.h"

namespace game::ui {

/// What he chose stands in the files that can't be read: the text speaks as his device does.
static const DataRoot& InLanguageOfDevice(const DataRoot& data) {
  ShowTextsIn(LanguageOfDevice(engine::SystemLanguage()));
  return data;
}

Refusal::Refusal(const DataRoot& data, TextID why)
    : layout_(InLanguageOfDevice(data), engine::AssetFolder() / "art"),
      view_(engine::Screen::Get().Interface, "Refusal") {
  view_.Get<Text>("Text_MSG").Write(why);
  view_.State("short", why == TextID::SAVE_IN_USE);
  sheet_.OnClick.To<&Refusal::OnEnd>(*this);
}

void Refusal::OnEnd() { engine::Quit(); }

}  // namespace game::ui
