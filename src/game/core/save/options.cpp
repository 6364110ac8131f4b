#include "options.h"

#include "engine/learnt_names.h"
#include "engine/log.h"
#include "save_data.h"

namespace game::save {

static std::size_t PlaceOf(const Options_BinaryData& options, int name) {
  return static_cast<std::size_t>(std::ranges::find(options.Names, name) - options.Names.begin());
}

Options::Options(SaveData& save) : kept_(save.Scribe, "OptionsSaveData") {
  constexpr std::string_view kMap = "OptionMapDisplay";  // games of the first version have it only there
  Set(kMap, Of(kMap, save.Property.CacheData().OptionMapDisplay ? 1 : 0));
  kept_.FillIn = [this](Options_BinaryData& record) { record = now_; };
}

float Options::Of(std::string_view name, float preset) const {
  const std::size_t place = PlaceOf(now_, engine::NumberOf(name));
  return place < now_.Names.size() ? now_.Shares[place] : preset;
}

void Options::Set(std::string_view name, float share) {
  const int number = engine::NumberOf(name);
  const std::size_t place = std::min(PlaceOf(now_, number), PlaceOf(now_, 0));  // its own, or the first free one
  if (place == now_.Names.size()) return engine::LogError("OverCountLength");
  now_.Names[place] = number;
  now_.Shares[place] = share;
}

}  // namespace game::save
