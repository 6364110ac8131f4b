// What the whole game costs: its start, its longest step and its memory.

#include <SDL_log.h>
#include <benchmark/benchmark.h>
#include <spawn.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <ctime>
#include <stdexcept>

#include "engine/application.h"
#include "engine/random.h"
#include "game/core/data_asset_stage.h"
#include "game/game.h"
#include "game/names/flow_state.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/stage_settings.h"
#include "tests/assets.h"
#include "tests/play/thumbs.h"

using namespace game;

namespace {

constexpr std::string_view kShow = "--show";

double Milliseconds(clockid_t clock) {
  timespec time{};
  clock_gettime(clock, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}
double Milliseconds(timeval time) {
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_usec) / 1e3;
}

/// The most that this process has held, since it became this program.
double Megabytes() {
  const std::string status = engine::ReadFile("/proc/self/status").value();
  return std::atof(status.c_str() + status.find("VmHWM:") + 6) / 1024;
}

/// The game in its window for so many pictures. The process ends with its megabytes.
class Show {
 public:
  explicit Show(int pictures) : left_(pictures) {
    game_.Window.OnPicture.To<&Show::Count>(*this);
    Count();  // the first picture, which is not reported
    game_.Run();
    std::_Exit(static_cast<int>(std::min(std::ceil(Megabytes()), 255.0)));
  }

 private:
  void Count() {
    if (--left_ == 0) engine::Quit();
  }

  Game game_;
  int left_;
};

/// A new process, from its launch to its last picture, with the sound device. To reach: the first picture within
/// 150 ms, and below 60 MB without a GPU driver.
void Start(benchmark::State& state) {
  double real = 1e9, work = 1e9, memory = 0;
  for (auto _ : state) {
    const engine::Session files;
    const std::string pictures = std::to_string(state.range(0));
    const char* const words[] = {"/proc/self/exe", kShow.data(), pictures.c_str(), files.Files().c_str(), nullptr};
    const double before = Milliseconds(CLOCK_MONOTONIC);
    pid_t child = 0;
    int status = 0;
    rusage used{};
    posix_spawn(&child, words[0], nullptr, nullptr, const_cast<char**>(words), environ);
    if (wait4(child, &status, 0, &used) != child || !WIFEXITED(status)) throw std::runtime_error("it did not start");
    real = std::min(real, Milliseconds(CLOCK_MONOTONIC) - before);
    work = std::min(work, Milliseconds(used.ru_utime) + Milliseconds(used.ru_stime));
    memory = std::max<double>(memory, WEXITSTATUS(status));
  }
  state.counters = {{"best ms", real}, {"best CPU ms", work}, {"MB", memory}};
}
BENCHMARK(Start)->ArgName("pictures")->Arg(1)->Arg(300)->Unit(benchmark::kMillisecond);

/// Good thumbs play up to the ash nest (`LOBBY`), then ten seconds of every stage, on a phone's screen and with sound.
class Journey {
 public:
  /// A step with the triangles of its picture. Painting them is the GPU's part.
  struct Step {
    double Real, Work;  // ms
    game::Stage Stage;
  };

  Journey() {
    root_.Shared.Sound.Open();
    constexpr int kLongest = 6 * 60 * 60, kVisit = 10 * 60;  // steps: 6 minutes, 10 seconds
    for (int i = 0; i < kLongest && Stage() != Stage::LOBBY; ++i) Play();
    auto& player = root_.World.Actors.Player;
    for (const auto& stage : RealData().Stages) {
      if (stage.STAGE_ID == Stage::INTRODUCTION) continue;
      for (int i = 0; i < kLongest && root_.Flow.State() != FlowState::WAIT_FIELD; ++i) Play();
      player.FlowRequests.Stage.Set(stage.STAGE_ID);
      bool isSeen = false;
      for (int i = 0; i < kVisit; ++i) {
        player.HP.StartInvincible(60);
        Play();
        isSeen |= Stage() == stage.STAGE_ID;
      }
      Stages += isSeen;
    }
  }

  std::vector<Step> Steps;
  int Stages = 0;

 private:
  game::Stage Stage() const { return root_.World.Stage.Logic.Settings.Loaded.Now; }

  void Play() {
    const double real = Milliseconds(CLOCK_MONOTONIC), work = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
    thumbs_.Step();
    session_.Draw();
    Steps.push_back({Milliseconds(CLOCK_MONOTONIC) - real, Milliseconds(CLOCK_THREAD_CPUTIME_ID) - work, Stage()});
  }

  engine::Session session_{{1080, 2340}};
  engine::Scribe::Haste haste_;
  paper::Kit kit_{engine::AssetFolder() / "art"};
  GameRoot root_{RealData()};
  Thumbs thumbs_{session_, root_, Skill::GOOD};
};

/// To reach: no step above 16 ms, and below 150 MB. The journey is the same each time, and of each step its best time
/// counts: what else the machine does falls on other steps. `--benchmark_min_time=60` plays it several times.
void LongPlay(benchmark::State& state) {
  using Step = Journey::Step;
  std::vector<Step> best;
  for (auto _ : state) {
    engine::SeedRandom(1);
    const auto journey = std::make_unique<Journey>();
    if (best.empty()) best = journey->Steps;
    if (best.size() != journey->Steps.size()) throw std::runtime_error("the journeys differ");
    for (std::size_t i = 0; i < best.size(); ++i) {
      best[i].Real = std::min(best[i].Real, journey->Steps[i].Real);
      best[i].Work = std::min(best[i].Work, journey->Steps[i].Work);
    }
    state.counters["stages"] = journey->Stages;
  }
  const Step longest = std::ranges::max(best, {}, &Step::Work);
  state.SetLabel("longest in " + std::string(engine::NameOf(longest.Stage)));
  state.counters["steps"] = static_cast<double>(best.size());
  state.counters["longest CPU ms"] = longest.Work;
  state.counters["longest ms"] = std::ranges::max(best, {}, &Step::Real).Real;
  state.counters["MB"] = Megabytes();
}
BENCHMARK(LongPlay)->Unit(benchmark::kSecond);

}  // namespace

/// Window and speaker are SDL's dummies, unless SDL_VIDEODRIVER or SDL_AUDIODRIVER name others.
int main(int count, char** words) {
  setenv("SDL_VIDEODRIVER", "dummy", false);
  setenv("SDL_AUDIODRIVER", "dummy", false);
  SDL_LogSetAllPriority(SDL_LOG_PRIORITY_ERROR);
  if (count == 4 && words[1] == kShow) {
    engine::PrivateFolder(words[3]);
    std::make_unique<Show>(std::atoi(words[2]));
  }
  benchmark::Initialize(&count, words);
  if (benchmark::ReportUnrecognizedArguments(count, words)) return 1;
  const std::filesystem::path files = std::filesystem::temp_directory_path() / ("bench" + std::to_string(getpid()));
  std::filesystem::create_directory(files);
  engine::PrivateFolder(files);  // where the small worlds of some measures keep their game
  benchmark::RunSpecifiedBenchmarks();
  std::filesystem::remove_all(files);
}
