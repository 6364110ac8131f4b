// Plays whole games, each in a process of its own, and tells how hard each land was.

#include <SDL_log.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <map>
#include <sstream>
#include <thread>

#include "engine/file.h"
#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/core/load/load.h"
#include "game/names/stage.h"
#include "game/paper/kit.h"
#include "tests/play/diary.h"

using namespace game;

namespace {

constexpr const char* kPlayers[] = {"beginner", "hurried", "good", "person"};  // in the order of Skill
constexpr const char* kStories[] = {"on", "sword", "mask", "thread"};          // in the order of Story

// One game to play. `What` stays empty until Play has read the diary of the process that played
// it.
struct Game {
  Story Told{};
  unsigned Seed = 1;
  Diary What{};
};

/// What happened in a land, or on a stage, in all games that came there.
struct Sum {
  float Games = 0, Minutes = 0, Deaths = 0;
  float Lives = 0;   ///< how often all harm together would have killed the hero
  float Unhurt = 0;  ///< games without any harm
  int MostDeaths = 0;
  int MostHP = 0;
  bool IsArmed = false;

  void Add(const Diary::Page& page) {
    ++Games;
    // 3600 steps make a minute, so 5400 count as 1.5.
    Minutes += static_cast<float>(page.Steps) / 3600;
    Deaths += static_cast<float>(page.Deaths);
    // Harm of 100 is one life: 250 in a land count as 2.5, however often he has healed in between.
    Lives += page.Harm / 100;
    Unhurt += page.Harm <= 0;
    MostDeaths = std::max(MostDeaths, page.Deaths);
    MostHP = std::max(MostHP, page.HP);
    IsArmed |= page.IsArmed;
  }
};

void Write(const Game& game, Skill skill, const DataRoot& data, FILE* file) {
  std::ostringstream text;
  {
    // The block ends the session before the text is handed over; the process leaves by _exit,
    // which would not run its destructor.
    engine::Session session;
    text << Live(session, data, skill, game.Told, game.Seed);
  }
  std::fputs(text.str().c_str(), file);
  // _exit does not write out what stdio still holds, so without this the parent could find the
  // file empty.
  std::fflush(file);
}

Diary Read(FILE* file) {
  std::string text;
  // The child wrote through the same open file, and the two share one position, which now stands
  // behind the text.
  std::rewind(file);
  for (int sign; (sign = std::getc(file)) != EOF;) text += static_cast<char>(sign);
  // The file comes from tmpfile, so closing it deletes it, too.
  std::fclose(file);
  Diary diary;
  std::istringstream(text) >> diary;
  return diary;
}

/// Plays as many games at once as there are cores.
void Play(std::vector<Game>& games, Skill skill, const DataRoot& data) {
  std::map<pid_t, std::pair<Game*, FILE*>> running;
  // Waits for whichever child ends first; its id tells which game and which file belong to it.
  const auto awaitOne = [&] {
    const auto ended = running.find(wait(nullptr));
    ended->second.first->What = Read(ended->second.second);
    running.erase(ended);
  };
  for (Game& game : games) {
    // hardware_concurrency may give 0. Without the max the loop would then wait for a child before
    // it has started one.
    if (running.size() >= std::max(1u, std::thread::hardware_concurrency())) awaitOne();
    FILE* const file = std::tmpfile();
    // If there is no file, or fork fails, the game is not played and keeps its empty diary.
    const pid_t child = file ? fork() : -1;
    if (child == 0) {
      Write(game, skill, data, file);
      // Not exit: that would write out the text which the parent had buffered before the fork a
      // second time, and run its clean-up in the child.
      _exit(0);
    }
    // Keeps a pointer into `games`, so the vector must not grow while children run.
    if (child > 0) running[child] = {&game, file};
  }
  while (!running.empty()) awaitOne();
}

// Minutes, deaths and lives are means for each game, the two "most" are the highest of all. Games
// is never 0 here, since a Sum only comes into the maps by an Add.
void Tell(std::string_view name, const Sum& sum) {
  std::printf("%-14.*s %5.0f %8.1f %7.1f %5d %6.1f %5d\n", static_cast<int>(name.size()), name.data(), sum.Games,
              sum.Minutes / sum.Games, sum.Deaths / sum.Games, sum.MostDeaths, sum.Lives / sum.Games, sum.MostHP);
}

/// Names stages with more than three deaths in one game, and three or more in a row that hurt hardly any hero.
void TellFaults(const std::map<Stage, Sum>& stages) {
  std::vector<std::string> easy;
  const auto tellEasy = [&] {
    if (easy.size() >= 3) std::printf("too easy: %s to %s\n", easy.front().c_str(), easy.back().c_str());
    // Also drops a run that was too short to tell.
    easy.clear();
  };
  for (const auto& [stage, sum] : stages) {
    const std::string name(engine::NameOf(stage));
    if (sum.MostDeaths > 3) std::printf("too hard: %s, %d deaths in one game\n", name.c_str(), sum.MostDeaths);
    // Such a stage neither ends a run nor counts towards it.
    if (!sum.IsArmed) continue;  // nobody there can strike
    // Of 10 games, 9 without harm make a stage easy, while 7 end the run.
    if (sum.Unhurt < 0.8f * sum.Games) {
      tellEasy();
    } else {
      easy.push_back(name);
    }
  }
  // The last run has no harder stage behind it that would end it.
  tellEasy();
}

}  // namespace

int main(int count, char** words) {
  const auto player = std::ranges::find(kPlayers, std::string_view(count > 1 ? words[1] : "person"));
  // atoi gives 0 for a word that is no number, which then shows the help.
  const int seeds = count > 2 ? std::atoi(words[2]) : 5;
  if (player == std::end(kPlayers) || seeds < 1) {
    std::puts("journey [person|good|hurried|beginner] [seeds] [stages]: whole games, and how hard each land was");
    return 1;
  }
  SDL_LogSetAllPriority(SDL_LOG_PRIORITY_CRITICAL);
  DataRoot data;
  if (!load::Load(data, engine::AssetFolder())) {
    std::puts(engine::TakeLog().c_str());
    return 1;
  }
  const paper::Kit kit(engine::AssetFolder() / "art");
  const Skill skill = static_cast<Skill>(player - std::begin(kPlayers));
  std::vector<Game> games;
  for (unsigned seed = 1; seed <= static_cast<unsigned>(seeds); ++seed) {
    // Who doesn't know the way plays one game for each seed, the others one for each story: 5
    // seeds make 5 games or 15.
    if (!KnowsTheWay(skill)) {
      games.push_back({Story::NONE, seed});
    } else {
      for (const Story story : {Story::SWORD, Story::MASK, Story::THREAD}) games.push_back({story, seed});
    }
  }
  Play(games, skill, data);

  std::map<StageCategory, Sum> lands;
  std::map<Stage, Sum> stages;
  bool isWhole = true;
  for (const auto& [story, seed, diary] : games) {
    // The stages of a land are added up within one game first. Otherwise a land of three stages
    // would count as three games, and its means would come out too low.
    std::map<StageCategory, Diary::Page> pages;
    Diary::Page all;
    for (const auto& page : diary.Pages) {
      pages[data.StageOf(page.Stage).AREA] += page;
      stages[page.Stage].Add(page);
      all += page;
    }
    for (const auto& [land, page] : pages) lands[land].Add(page);
    isWhole &= diary.IsWhole;
    std::printf("%-6s %2u: %3d minutes, %3d deaths%s\n", kStories[static_cast<int>(story)], seed, all.Steps / 3600,
                all.Deaths, diary.IsWhole ? "" : ", and he is stuck");
  }
  std::puts("\nland           games  minutes  deaths  most  lives    HP");
  for (const auto& [land, sum] : lands) Tell(engine::NameOf(land), sum);
  // Any third word turns on the table of stages; what it says does not matter.
  if (count > 3) {
    for (const auto& [stage, sum] : stages) Tell(engine::NameOf(stage), sum);
  }
  TellFaults(stages);
  return isWhole ? 0 : 1;
}
