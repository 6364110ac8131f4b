#include <benchmark/benchmark.h>

#include <deque>

#include "engine/file.h"
#include "engine/program.h"
#include "game/paper/backdrop.h"
#include "game/paper/figure.h"
#include "game/paper/ground.h"
#include "game/paper/kit.h"

namespace {

constexpr const char* kFoes[]{"CLAYMORE_LV1_TYPE_WALK",     "LONG_LANCE_LV2_TYPE_WALK", "HAMMER_LV3_TYPE_IRON",
                              "LARGE_SHIELD_LV1_TYPE_WALK", "HUNTER_BOW_LV2_TYPE_HIDE", "SLIME_BLACK_NORMAL"};
constexpr const char* kClips[]{"MOVE_FORWARD", "SLASH_DOWN_ATTACK", "WAIT", "DAMAGE", "SLASH_SIDE_ATTACK"};

/// A fight as large as the game allows, on the screen of a phone. Painting is not counted.
struct Fight {
  Fight() {
    for (int i = 0; i < 33; ++i) {
      Figures
          .emplace_back(Program.Screen.World,
                        engine::Point{static_cast<float>(i % 11 - 5) * 14, static_cast<float>(i / 11) * 30})
          .Wear(i == 0 ? "USAGI_SWORD_ALIVE" : kFoes[i % std::size(kFoes)]);
    }
    for (int i = 0; i < 300; ++i) Picture();  // every part is cut by then
  }

  void Picture() {
    if (step_ % 20 == 0) {
      for (std::size_t i = 0; i < Figures.size(); ++i) {
        Figures[i].Play(kClips[(i + static_cast<std::size_t>(step_ / 20)) % std::size(kClips)]);
      }
    }
    ++step_;
    Program.Step();
    Program.Draw();
  }

  engine::Program Program{{1080, 2340}};
  paper::Kit Kit{engine::AssetFolder() / "art"};
  std::deque<paper::Figure> Figures;

 private:
  int step_ = 0;
};

void Figures33(benchmark::State& state) {
  Fight fight;
  for (auto _ : state) fight.Picture();
  state.counters["corners"] = static_cast<double>(fight.Program.Canvas.Vertices().size());
}
BENCHMARK(Figures33)->Unit(benchmark::kMillisecond);

void Figures33OutsideThePicture(benchmark::State& state) {
  Fight fight;
  fight.Program.Screen.World.Camera({10000, 0});
  for (auto _ : state) fight.Picture();
}
BENCHMARK(Figures33OutsideThePicture)->Unit(benchmark::kMillisecond);

void Land(benchmark::State& state) {
  engine::Program program({1080, 2340});
  const paper::Kit kit(engine::AssetFolder() / "art");
  const paper::Backdrop backdrop(program.Screen.Backdrop, "forest");
  paper::Ground ground(program.Screen.World);
  std::vector<paper::Cell> cells;
  for (int i = 0; i < 40; ++i) cells.push_back({i, i / 4 % 3});
  ground.Build("forest", cells);
  program.Screen.World.Camera({700, -40});
  for (auto _ : state) program.Draw();
  state.counters["corners"] = static_cast<double>(program.Canvas.Vertices().size());
}
BENCHMARK(Land)->Unit(benchmark::kMillisecond);

void EnterLand(benchmark::State& state) {
  engine::Program program({1080, 2340});
  const paper::Kit kit(engine::AssetFolder() / "art");
  std::vector<paper::Cell> cells;
  for (int i = 0; i < 40; ++i) cells.push_back({i, i / 4 % 3});
  for (auto _ : state) {
    const paper::Backdrop backdrop(program.Screen.Backdrop, "forest");
    paper::Ground ground(program.Screen.World);
    ground.Build("forest", cells);
    program.Draw();
  }
}
BENCHMARK(EnterLand)->Unit(benchmark::kMillisecond);

void ReadKit(benchmark::State& state) {
  for (auto _ : state) paper::Kit kit(engine::AssetFolder() / "art");
}
BENCHMARK(ReadKit)->Unit(benchmark::kMillisecond);

}  // namespace
