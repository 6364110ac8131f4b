#include <benchmark/benchmark.h>

#include <deque>

#include "engine/file.h"
#include "engine/program.h"
#include "game/effect/rope.h"
#include "game/paper/kit.h"
#include "game/world/gauges.h"

using namespace game;

namespace {

struct Gauges {
  explicit Gauges(engine::Node& parent) : Character(parent) {}

  engine::Node Character;
  world::ChargeBar ChargeBar{Character};
  world::DebuffBar DebuffBar{Character};
};

/// A step of the worst fight: 33 characters with running gauges, 40 effects in flight, 8 ropes of 12 links.
void WorstFight(benchmark::State& state) {
  engine::Program program({1080, 2400});
  paper::Kit kit(engine::AssetFolder() / "art");
  engine::Node& world = program.Screen.World;

  std::deque<Gauges> characters;
  for (int i = 0; i < 33; ++i) {
    Gauges& gauges = characters.emplace_back(world);
    gauges.Character.Place({static_cast<float>(i * 4), 0});
  }
  std::deque<paper::Effect> effects;
  for (int i = 0; i < 40; ++i) effects.emplace_back(world, i % 4 ? "BreakLeaf" : "AbsorbLine");
  effect::Rope ropes;
  for (int i = 0; i < 8; ++i) {
    ropes.Create(effect::RopeKind::Chain, 12, {{0, 60}}, {{80, 60}}, 0);
  }

  int step = 0;
  for (auto _ : state) {
    if (step++ % 60 == 0) {
      const int landing[] = {10, 20, 30};
      for (Gauges& gauges : characters) {
        gauges.ChargeBar.Play(60, {}, landing);
        gauges.DebuffBar.RunDown("POISON", 2, 0);
      }
      for (std::size_t i = 0; i < effects.size(); ++i) effects[i].Play(i % 4 ? "MOTION" : "TRAIL");
      for (int i = 0; i < 8; ++i) ropes.Pull(i, 5, 4000);
    }
    program.Step();
    if (state.range(0)) program.Draw();
  }
}
BENCHMARK(WorstFight)->ArgName("drawn")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
