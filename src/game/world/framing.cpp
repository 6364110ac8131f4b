#include "framing.h"

#include "engine/file.h"
#include "game/paper/lines.h"

namespace GameSystem::World2D::CameraWork {

Framings::Framings() {
  const std::string text = engine::ReadFile(engine::AssetFolder() / "art/camera.txt").value_or("");
  paper::ReadLines(text, "camera.txt", [this](const paper::Line& line) {
    const std::optional<FramingName> name = engine::MemberOf<FramingName>(line[0]);
    engine::Curve::Way way;
    if (!name) throw paper::Fault("there is no such framing");
    if (!engine::Curve::ReadWay(line[3], way)) throw paper::Fault("there is no such way");
    Framing& framing = framings_[static_cast<std::size_t>(*name)];
    framing = {line[1].Number(), line[2].Number(), {}};
    framing.Curve.Add(1, 1, way);
  });
}

}  // namespace GameSystem::World2D::CameraWork
