#include "rope.h"

#include <algorithm>

#include "engine/screen.h"
#include "game/paper/kit.h"

namespace game::effect {

namespace {

constexpr float kFetterLink = 5;
constexpr float kDrawnLink = 5;  // from hinge to hinge, in the pictures

const engine::Picture* PictureOf(RopeKind category, std::size_t link) {
  paper::Kit& kit = paper::Kit::Get();
  const char* const iron = link % 2 == 0 ? "link" : "link-edge";
  if (category == RopeKind::CHAIN) return kit.Picture(iron);
  if (category == RopeKind::CHAIN_LINK) return kit.Picture(iron, "metal=#7d84d0");
  return kit.Picture(link % 7 == 2 ? "ivy-leaf" : "ivy");
}

}  // namespace

HangingRope::HangingRope(int jointLength)
    : Node(engine::Screen::Get().World), Body(jointLength), links_(static_cast<std::size_t>(jointLength)) {}

void HangingRope::Activate(RopeKind category, bool endDisconnect, engine::Rope::End start, engine::Rope::End end,
                           float layerZ, std::optional<float> ground) {
  category_ = category;
  isActive_ = true;
  Depth(layerZ);
  if (ground) {
    Body.Lay(start, end, kFetterLink, *ground);
  } else {
    Body.Hang(start, end);
  }
  if (endDisconnect) Body.ReleaseEnd();
  for (std::size_t i = 0; i < links_.size(); ++i) links_[i] = {PictureOf(category, i), true, 0};
  Enable();
}

void HangingRope::Deactivate() {
  isActive_ = false;
  Body.Disable();
  for (Link& link : links_) link.Shown = false;
  Enable();
}

void HangingRope::DisconnectAt(int joint) {
  if (joint < 0 || joint >= Body.Links()) return;
  Body.Cut(joint);
  links_[static_cast<std::size_t>(joint)].Shown = false;
  Enable();
}

void HangingRope::OnFrame(float seconds) {
  constexpr float kFade = 0.1f;
  bool done = true;
  for (Link& link : links_) {
    link.Alpha = std::clamp(link.Alpha + (link.Shown ? seconds : -seconds) / kFade, 0.f, 1.f);
    done = done && link.Alpha == (link.Shown ? 1.f : 0.f);
  }
  if (done) Disable();
}

void HangingRope::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const {
  for (int i = 0; i < Body.Links(); ++i) {
    const Link& link = links_[static_cast<std::size_t>(i)];
    if (link.Alpha <= 0) continue;
    const engine::Point way = Body.Tip(i) - Body.Place(i);
    const auto lies = engine::Matrix::At(Body.Place(i), Body.Angle(i), {1, engine::Length(way) / kDrawnLink});
    link.Picture->Draw(canvas, place * lies, Fade(tint, link.Alpha));
  }
}

int Rope::Create(RopeKind category, int jointLength, bool endDisconnect, engine::Rope::End start, engine::Rope::End end,
                 float layerZ, std::optional<float> ground) {
  const auto free = std::ranges::find_if(ropes_, [](const auto& rope) { return !rope || !rope->IsActive(); });
  if (free == ropes_.end() || jointLength <= 0) return -1;
  if (!*free || (*free)->Body.Links() != jointLength) free->Make(jointLength);
  (*free)->Activate(category, endDisconnect, start, end, layerZ, ground);
  return static_cast<int>(free - ropes_.begin());
}

HangingRope* Rope::Find(int rope) {
  if (rope < 0 || rope >= static_cast<int>(ropes_.size())) return nullptr;
  auto& found = ropes_[static_cast<std::size_t>(rope)];
  return found ? &*found : nullptr;
}

void Rope::Push(int rope, int joint, float power) {
  HangingRope* const found = Find(rope);
  if (found && joint >= 0 && joint < found->Body.Links()) found->Body.Pull(joint, {power, 0});
}

void Rope::DisconnectStart(int rope) {
  if (HangingRope* const found = Find(rope)) found->Body.ReleaseStart();
}

void Rope::DisconnectEnd(int rope) {
  if (HangingRope* const found = Find(rope)) found->Body.ReleaseEnd();
}

void Rope::DisconnectAt(int rope, int joint) {
  if (HangingRope* const found = Find(rope)) found->DisconnectAt(joint);
}

void Rope::Hide() {
  for (int i = 0; i < static_cast<int>(ropes_.size()); ++i) Hide(i);
}

void Rope::Hide(int rope) {
  HangingRope* const found = Find(rope);
  if (found && found->IsActive()) found->Deactivate();
}

void Rope::Clear() {
  for (auto& rope : ropes_) rope.Remove();
}

}  // namespace game::effect
