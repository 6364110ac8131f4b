#include "game/paper/moves.h"

#include <gtest/gtest.h>

#include "engine/file.h"
#include "engine/log.h"

namespace paper {

namespace {

/// Makes every clip of every set, also those that they inherit. Each has its cues up to its end.
void PlayAll(const Moves& moves) {
  for (int set = 0; set < moves.Sets(); ++set) {
    for (const std::string& clip : moves.ClipsOf(set)) {
      const Clip* const made = moves.Find(set, clip);
      if (made) {
        EXPECT_EQ(made->Cues.back().Time, made->Length) << clip;
      }
      if (clip.ends_with("_ATTACK")) moves.Find(set, clip.substr(0, clip.rfind('_')) + "_AGAIN");
    }
  }
}

}  // namespace

TEST(Moves, NoClipOfTheGameHasAFault) {
  engine::TakeLog();
  const Moves moves(engine::ReadFile(engine::AssetFolder() / "art/clips.txt").value());
  ASSERT_GT(moves.Sets(), 1);
  PlayAll(moves);
  EXPECT_EQ(engine::TakeLog(), "");
}

TEST(Moves, AFaultIsNamedOnceWithItsLineAndAllStillPlays) {
  const std::string faultless = "== body\nready torso=5\nWAIT 0 ready 1\nWALK WAIT torso+3\n== beast body\n";
  const std::pair<const char*, const char*> kSlips[] = {{"ready nose=3\nNOD 0 ready 1", "6: \"nose=3\" is unknown"},
                                                        {"ready torso=1\n  head=x", "7: \"x\" is no number"},
                                                        {"ready ready torso+2", "6: \"ready\" is made of itself"},
                                                        {"ready WAIT", "6: \"WAIT\" is no pose"},
                                                        {"NOD NOD", "6: \"NOD\" is made of itself"},
                                                        {"NOD torso+3\nNOD_TWICE NOD", "6: \"NOD\" has no key"},
                                                        {"bow", "6: \"bow\" says nothing"},
                                                        {"== bird fish\nNOD 0 ready 1",
                                                         "6: an unknown parent\nerror: clips.txt:7: "
                                                         "\"ready\" is unknown"},
                                                        {"CUT* CUT*", "6: \"CUT_ATTACK\" is made of itself"},
                                                        {"CUT* NOD*\nNOD* CUT*",
                                                         "7: \"CUT_ATTACK\" is made of itself\nerror: clips.txt:6: "
                                                         "\"NOD_ATTACK\" is made of itself"}};
  for (const auto& [slip, fault] : kSlips) {
    engine::TakeLog();
    const Moves moves(faultless + slip);
    moves.Check();
    EXPECT_EQ(engine::TakeLog(), std::string("error: clips.txt:") + fault + "\n");
    PlayAll(moves);
    EXPECT_EQ(engine::TakeLog(), "") << slip;
  }
}

}  // namespace paper
