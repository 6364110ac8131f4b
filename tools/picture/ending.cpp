#include "../../tests/last_steps.h"
#include "place.h"

namespace {

using enum ENUM::Schedule;
using ENUM::Stage;

void PullLastSword(LastSteps& steps, GameSystem::ComponentRoot& root, engine::Session& session) {
  root.World2D.Stage.Logic.StageObject.LastPullSword.SetActivate();
  steps.StandBesideLastSword();
  steps.HoldKey(16.1f);
  steps.Pass(11);
  session.Tap({});
  steps.PassTo(WAIT_FIELD);
}

void JumpIntoTheVoid(LastSteps& steps, GameSystem::ComponentRoot& root) {
  root.World2D.PhantomObject.Player.TrackUsagiLink.SetRemoveThisWorld();
  steps.StandOnMonument();
  steps.HoldMonument(2);
  steps.PassTo(TRANS_AREA);
  steps.PassTo(WAIT_FIELD);
}

void ClimbOutOfTheVoid(LastSteps& steps) {
  steps.StandBesideVoidSword();
  steps.HoldKey(2);
  steps.Pass(1);
  steps.StandUnderThread();
  steps.ClimbThread();
  steps.Pass(46);
}

void StrikeDownVoidSword(LastSteps& steps, GameSystem::ComponentRoot& root) {
  steps.StandBesideVoidSword();
  root.World2D.PhantomObject.Player.Transport.Ending.KillVoidSword = true;
  steps.PassTo(ENDING_KILL_VOID_SWORD);
  steps.PassTo(WAIT_FIELD);
}

void Draw(Album& album, const Words& words) {
  const std::string which = words(0, "pull");
  const int from = static_cast<int>(words(1, 0.f) * 60), every = static_cast<int>(words(2, 4.f) * 60);
  GameSystem::Singleton::BinarySaveData::Property_BinaryData property;
  property.NowStageNumber = which == "pull" ? Stage::BOTTOM_02 : which == "jump" ? Stage::ASH_DRIFT_02 : Stage::VOID_02;
  engine::WriteFile(album.Session.Files() / "PropertySaveData",
                    GameSystem::Singleton::BinarySaveData::Codec::ToBytes(property));
  const DataAsset::Root data = ReadData();
  GameSystem::ComponentRoot root(data);
  int step = 0;
  int pictures = words(3, 12);
  LastSteps steps(album.Session, root, [&] {
    if (++step < from || (step - from) % every != 0 || pictures <= 0) return;
    --pictures;
    album.Take();
  });
  steps.PassTo(WAIT_FIELD);
  step = 0;
  if (which == "pull") PullLastSword(steps, root, album.Session);
  if (which == "jump") JumpIntoTheVoid(steps, root);
  if (which == "thread") ClimbOutOfTheVoid(steps);
  if (which == "mask") StrikeDownVoidSword(steps, root);
}

}  // namespace

static const Subject kEnding("ending",
                             "pull|jump|thread|mask [first second] [seconds between] [pictures]: how the story ends",
                             Draw);
