#include "game/paper/effect.h"

#include "album.h"
#include "game/paper/effect_plan.h"
#include "game/paper/figure.h"

namespace {

/// A strip of ground to stand on.
class Floor : public engine::Node {
 public:
  explicit Floor(engine::Node& parent) : Node(parent, {}, 2000) {}

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override {
    const paper::Area& here = paper::Kit::Get().Here();
    canvas.Fill({{{-300, -200}, {300, -200}, {300, 0}, {-300, 0}}}, here[paper::Hue::near], place, tint);
    canvas.Fill({{{-300, -1}, {300, -1}, {300, 0}, {-300, 0}}}, here[paper::Hue::edge], place, tint);
  }
};

void Draw(Album& album, const Words& words) {
  const std::string name = words(0, "Slash.MOTION");
  const int pictures = words(1, 8);
  const std::string who = words(2, "BANDIT:WAIT"), area = words(3, "ash"), tint = words(4, "-"), text = words(5, "24");
  paper::Kit& kit = paper::Kit::Get();
  kit.Enter(area);
  const paper::Area& here = kit.Here();
  album.Background(engine::Mix(here[paper::Hue::far], here[paper::Hue::sky2], 0.5f));

  engine::Node& world = album.Session.Screen.World;
  Floor floor(world);
  paper::Figure body(world, {}, 1000);
  const std::size_t pose = who.find(':');
  if (body.Wear(who.substr(0, pose))) body.Play(pose == who.npos ? "WAIT" : who.substr(pose + 1));

  const std::size_t dot = name.find('.');
  paper::Effect effect(world, name.substr(0, dot), {}, 600);
  effect.Y(words(6, 0.f));
  effect.Rotation(words(7, 0.f));
  effect.Text(text);
  effect.Item(kit.Picture("apple"));
  if (tint != "-") effect.Colour(here.Mixed(paper::Word(tint)));
  const std::string state = dot == name.npos ? "MOTION" : name.substr(dot + 1);
  const paper::State* const written = effect.Plan().Find(state);
  if (!written) return;
  const float length = written->Life.Length > 0 ? written->Life.Length : 1;
  effect.Play(state);
  float time = 0;
  constexpr float kEarly = 0.35f;  // of each picture's part of the time: most happens at first
  for (int i = 0; i < pictures; ++i) {
    for (const float next = length * (static_cast<float>(i) + kEarly) / static_cast<float>(pictures); time < next;
         time += 1 / 60.f) {
      album.Session.Steps(1);
    }
    album.Take({-30, -10, 30, 52});
  }
}

}  // namespace

static const Subject kEffect(
    "effect", "NAME.STATE [pictures] [FIGURE:CLIP] [area] [tint] [text] [height] [angle]: an effect as it plays", Draw);
