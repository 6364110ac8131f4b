#include "framing.h"

#include "engine/file.h"
#include "engine/log.h"
#include "game/paper/lines.h"

namespace game::world {

Framings::Framings() {
  std::array<bool, std::tuple_size_v<decltype(framings_)>> isGiven{};
  const std::string text = engine::ReadFile(engine::AssetFolder() / "art/camera.txt").value_or("");
  paper::ReadLines(text, "camera.txt", [&](const paper::Line& line) {
    const std::optional<FramingName> name = engine::MemberOf<FramingName>(line[0]);
    engine::Curve::Way way;
    if (!name) throw paper::Fault("there is no such framing");
    if (!engine::Curve::ReadWay(line[3], way)) throw paper::Fault("there is no such way");
    isGiven[static_cast<std::size_t>(*name)] = true;
    Framing& framing = framings_[static_cast<std::size_t>(*name)];
    framing = {line[1].Number(), line[2].Number(), {}};
    framing.Curve.Add(1, 1, way);
  });
  for (std::size_t name = 0; name < isGiven.size(); ++name) {
    if (!isGiven[name]) engine::LogError("camera.txt:1: ", static_cast<FramingName>(name), " is missing");
  }
}

}  // namespace game::world
