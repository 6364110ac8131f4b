#include <benchmark/benchmark.h>

#include "game/names/enemy.h"
#include "game/player/logic/hp.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

/// Thirty-two swordsmen before a player who does not fall.
class Crowd : public WorldTest {
 public:
  Crowd() {
    TakeRealData();
    std::vector<Foe> foes;
    for (int i = 0; i < 32; ++i) foes.push_back({Enemy::LONG_SWORD_LV1_TYPE_WAIT, 1 + i % 4, 0});
    Load("00000000", foes);
  }
  void TestBody() override {}
  void Step() {
    if (playerHP.Current() < 999) playerHP.Initialize(999, 999);  // not in each step: it builds all gauges anew
    Frames(1);
  }
};

/// A step of their fight, without drawing.
void Fight(benchmark::State& state) {
  RealData();  // before the world is built: without it, its windows log each text that they miss
  Crowd crowd;
  for (auto _ : state) crowd.Step();
}
BENCHMARK(Fight)->Unit(benchmark::kMicrosecond);

}  // namespace
