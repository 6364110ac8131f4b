#include <benchmark/benchmark.h>

#include <array>
#include <chrono>
#include <cstdlib>
#include <deque>
#include <new>

#include "engine/file.h"
#include "engine/number.h"
#include "engine/session.h"
#include "engine/tween.h"
#include "game/paper/backdrop.h"
#include "game/paper/figure.h"
#include "game/paper/ground.h"
#include "game/paper/kit.h"

namespace {
thread_local long allocations = 0;
}

// Inlined, a compiler would take `malloc` and `delete` for a mismatch.
[[gnu::noinline]] void* operator new(std::size_t size) {
  ++allocations;
  if (void* const memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

constexpr int kMovers = 2000;

float LengthOf(int mover) { return 0.2f + 1.8f * static_cast<float>(mover % 100) / 100; }

/// Moves from one end to the other, and then again.
class Mover : public engine::Component {
 public:
  explicit Mover(int number) : length_(LengthOf(number)) { Begin(); }
  void Show(float value) { value_ = value; }

 private:
  void Begin() {
    move_.Start({.From = 0, .To = 100, .Length = length_});
    After<&Mover::Begin>(length_);
  }

  engine::Tween move_{*this, &Mover::Show};
  float length_;
  float value_ = 0;
};

/// The same without an engine: one array, one loop, and a call that shows the value.
struct Plain {
  float length, time = 0, value = 0;
  void (*show)(Plain&, float) = [](Plain& one, float shown) { one.value = shown; };

  void Step(float seconds) {
    time += seconds;
    if (time >= length) time = 0;
    show(*this, 100 * (time / length));
  }
};

template <class Run>
double TimeOf(Run run) {
  const auto before = std::chrono::steady_clock::now();
  run();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - before).count();
}

/// To reach: below 2.5 times the plain loop, and no allocation.
void Movers(benchmark::State& state) {
  engine::Loop loop;
  std::deque<Mover> movers;
  for (int i = 0; i < kMovers; ++i) movers.emplace_back(i);
  std::vector<Plain> plain;
  for (int i = 0; i < kMovers; ++i) plain.push_back({LengthOf(i)});
  for (int i = 0; i < 600; ++i) loop.Frame(engine::Seconds(1));  // until its lists have their length

  constexpr int kFrames = 120;  // in which every mover begins again
  const long before = allocations;
  double withLoop = 1, without = 1;  // the best of each
  for (auto _ : state) {
    withLoop = std::min(withLoop, TimeOf([&] {
                          for (int i = 0; i < kFrames; ++i) loop.Frame(engine::Seconds(1));
                        }));
    without = std::min(without, TimeOf([&] {
                         for (int i = 0; i < kFrames; ++i) {
                           for (Plain& one : plain) one.Step(engine::Seconds(1));
                           benchmark::DoNotOptimize(plain.data());
                         }
                       }));
  }
  const long made = allocations - before;
  state.counters["times the plain loop"] = withLoop / without;
  state.counters["allocations"] = static_cast<double>(made);
}
BENCHMARK(Movers)->Unit(benchmark::kMicrosecond);

/// A picture of two fighters in the ash, painted in memory. To reach: the best below 8 ms.
void AshDriftInMemory(benchmark::State& state) {
  engine::Session session({540, 960});
  const paper::Kit kit(engine::AssetFolder() / "art");
  const paper::Backdrop backdrop(session.Screen.Backdrop, "ash");
  paper::Ground ground(session.Screen.World);
  const std::array<paper::Cell, 6> cells{{{0, 1}, {1, 1}, {2, 0}, {3, 0}, {4, -1}, {5, -1}}};
  ground.Build("ash", cells);
  session.Screen.World.Camera({92, 39});
  paper::Figure hero(session.Screen.World, {74, 0}), knight(session.Screen.World, {111, 0});
  hero.Wear("CATANA");
  knight.Wear("CLAYMORE_LV1_TYPE_WALK");
  hero.Play("WAIT");
  knight.Play("WAIT");

  double best = 1;
  for (auto _ : state) {
    session.Step();
    best = std::min(best, TimeOf([&] { session.Picture(); }));
  }
  state.counters["best ms"] = best * 1000;
}
BENCHMARK(AshDriftInMemory)->Unit(benchmark::kMillisecond);

}  // namespace
