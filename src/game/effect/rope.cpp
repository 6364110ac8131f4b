#include "rope.h"

#include <algorithm>

#include "engine/screen.h"
#include "game/paper/kit.h"

namespace game::effect {

namespace {

constexpr float kFetterLink = 5;  // the shortest link of a fetter
constexpr float kDrawnLink = 5;   // from hinge to hinge, in the pictures

const engine::Picture* PictureOf(RopeKind kind, std::size_t link) {
  paper::Kit& kit = paper::Kit::Get();
  if (kind == RopeKind::Ivy) return kit.Picture(link % 7 == 2 ? "ivy-leaf" : "ivy");  // a leaf now and then
  const char* const iron = link % 2 == 0 ? "link" : "link-edge";
  return kit.Picture(iron, kind == RopeKind::BlueChain ? "metal=#7d84d0" : "");
}

}  // namespace

HangingRope::HangingRope(int links)
    : Node(engine::Screen::Get().World), Body(links), links_(static_cast<std::size_t>(links)) {}

void HangingRope::Show(RopeKind kind, engine::Rope::End start, engine::Rope::End end, float depth,
                       std::optional<float> ground) {
  isShown_ = true;
  Depth(depth);
  if (ground) {
    Body.Lay(start, end, kFetterLink, *ground);
  } else {
    Body.Hang(start, end);
  }
  for (std::size_t i = 0; i < links_.size(); ++i) links_[i] = {PictureOf(kind, i), true, 0};
  Enable();
}

void HangingRope::Hide() {
  isShown_ = false;
  Body.Disable();
  for (Link& link : links_) link.Shown = false;
  Enable();
}

void HangingRope::Cut(int link) {
  if (link < 0 || link >= Body.Links()) return;
  Body.Cut(link);
  links_[static_cast<std::size_t>(link)].Shown = false;
  Enable();
}

void HangingRope::OnFrame(float seconds) {
  constexpr float kFade = 0.1f;  // seconds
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

int Rope::Create(RopeKind kind, int links, engine::Rope::End start, engine::Rope::End end, float depth,
                 std::optional<float> ground) {
  // One that still fades out is free, too.
  const auto free = std::ranges::find_if(ropes_, [](const auto& rope) { return !rope || !rope->IsShown(); });
  if (free == ropes_.end() || links <= 0) return -1;
  if (!*free || (*free)->Body.Links() != links) free->Make(links);
  (*free)->Show(kind, start, end, depth, ground);
  return static_cast<int>(free - ropes_.begin());
}

HangingRope* Rope::Find(int rope) {
  if (rope < 0 || rope >= static_cast<int>(ropes_.size())) return nullptr;
  auto& found = ropes_[static_cast<std::size_t>(rope)];
  return found ? &*found : nullptr;
}

void Rope::Pull(int rope, int link, float force) {
  HangingRope* const found = Find(rope);
  if (found && link >= 0 && link < found->Body.Links()) found->Body.Pull(link, {force, 0});
}

void Rope::ReleaseStart(int rope) {
  if (HangingRope* const found = Find(rope)) found->Body.ReleaseStart();
}

void Rope::ReleaseEnd(int rope) {
  if (HangingRope* const found = Find(rope)) found->Body.ReleaseEnd();
}

void Rope::Cut(int rope, int link) {
  if (HangingRope* const found = Find(rope)) found->Cut(link);
}

void Rope::Hide() {
  for (int i = 0; i < static_cast<int>(ropes_.size()); ++i) Hide(i);
}

void Rope::Hide(int rope) {
  HangingRope* const found = Find(rope);
  if (found && found->IsShown()) found->Hide();
}

void Rope::Clear() {
  for (auto& rope : ropes_) rope.Remove();
}

}  // namespace game::effect
