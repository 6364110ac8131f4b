#include <regex>
#include <sstream>

#include "game/core/classify.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/enemys_ability.h"
#include "game/names/hit_effect.h"
#include "game/paper/body.h"
#include "game/paper/kit.h"
#include "tests/assets.h"

using namespace game;

namespace paper {

/// What the hero does with anything in his hand, also as a slime.
constexpr const char* kMoves =
    "SPRITE_HIDE WAIT DAMAGE DEAD APPEAL WALK DASH LOOP_RUN MOVE_BACKSTEP_1 MOVE_BACKSTEP_2 WHIP_HOOK "
    "TRANS_FIELD_JUMP_FORWARD_S TRANS_FIELD_JUMP_FORWARD_W TRANS_FIELD_JUMP_BACKWARD TRANS_STAGE_JUMP_START "
    "TRANS_STAGE_JUMP_ROLL TRANS_STAGE_JUMP_END BAG_OPEN EAT_END MOGMOG GRIP KICK_UP WOBBLE GUARD_START "
    "GUARD_SUSPEND GUARD_BREAK GUARD_CRASH PARRY_1 PARRY_2 PARRY_3 PASSIVE_PARRY_START PASSIVE_PARRY_SUSPEND CATCH";

/// What code calls by name, besides the abilities of the records: for figures like this, these clips.
const std::pair<const char*, const char*> kCalls[] = {
    {"hero",
     "BLADE_WALK_JUMP BLADE_WALK_WAIT GRAPPLE_MISS ONHIT_PULL ONHIT_HOOK SHARK_HOOK HOOK_JUMP "
     "TITLE_WAIT EX_PULL_SWORD_START EX_LANDING EX_STANDUP_EAR LAST_DOWN_THRUST LAST_DOWN_DELAY RISE_A RISE_B RIFT_UP"},
    {"dancer",
     "MONKEY JUJUTU GANG PARAPARA TWIST SMOOTH ROLLCAKE DUCK HEADBANG THRILLER SAKANA HYPE TIDY ANKOU KILLME DAB"},
    {"NINJA_GANTLET", "BACK_DROP_CATCH BACK_DROP_DELAY"},
    {".*_LV\\d.*", "BACK_DROP_DAMAGE BACK_DROP_DELAY"},
    {"GUITAR", "PLACE_AMP GUITAR_PLAY_A GUITAR_PLAY_C GUITAR_PLAY_I"},
    {"(BARRICADE|COFFER|IMITATION|BOSS_BIG_ROCK).*", "SPRITE_HIDE WAIT DAMAGE DEAD"},
    {"(?!BARRICADE|COFFER|IMITATION).*_(LV\\d|EX\\b).*|SLIME.*|BOSS_(?!BIG).*",
     "SPRITE_HIDE WAIT DAMAGE DEAD WOBBLE GUARD_BREAK MOVE_FORWARD MOVE_BACKWARD GUARD_HOLD GUARD_RELEASE PARRY_HOLD "
     "PARRY_RELEASE PARRY_1 PARRY_2 SLEEP BLADE_WALK_STOP"},
    {"SLIME.*", "AWAKE SUMMON_JUMP"},
    {"HUNTER_BOW_.*", "LEAF_HIDE"},
    {".*COCONUT.*", "SHOOT"},
    {"BARRICADE_(NINJIN|KOME|MUGI|ONION|TOMATO).*", "LEAF_BREAK"},
    {"BARRICADE_.*(TREE|COCONUT|BAMBOO).*", "SHAKE"},
    {"COFFER_HOLE_TRAP", "BRIDGE_FALL BREAK_OPEN HOLE"},
    {"COFFER_ENCOUNT_BIG_ROCK", "OPEN"},
    {"BOSS_BIG_ROCK", "FALL_ROCK ROLL_A ROLL_B"},
    {"BOSS_ASHDRIFT_CLAYMORE",
     "BIND_WAIT BIND_DAMAGE BIND_SLEEP BIND_DEAD BIND_BACK_DROP_DAMAGE BIND_BACK_DROP_DELAY STAND_UP AWAKENING "
     "SWORD_UP GROW_UP_A GROW_UP_B GROW_UP_C GROW_UP_D SLIP"},
    {"BOSS_DARKFOREST_ARCHER", "CAMOUFLAGE_ATTACK MODE_TO_BOW MODE_TO_BLADE CREATE_SHADOW SHOT_A60_CHARGE"},
    {"BOSS_RUINCASTLE_GREATSHIELD",
     "INITIAL_SIT_DOWN AWAKE_INITIAL AWAKE_SHIELD AWAKE_LANCE SHIELD_SLAM SELF_KILL_LOOK SELF_KILL_THRUST "
     "SHIELD_BREAK_FALTER LANCE_EQUIP SLIP STAND_UP"},
    {"BOSS_SHARKBEACH_TWINLANCE",
     "PURGE UNIT ANGRY BGM_SWITCH HAND_CRAP KURU_KURU_LANCE MAGRO_METEO_ATTACK BICH_BICH BICH_BICH_END ENCOUNT_JUMP "
     "HOOK"},
    {"BOSS_MAGMAMINE_GIGANTHAMMER", "INITIAL_SIT AWAKENING FALTER SLIP"},
    {"BOSS_VALLEY_MIMIKIRIMARU",
     "INITIAL_SIT AWAKENING DASH_SLASH_CHARGE ROLL_SLASH_ATTACK NOTOU TUYUKIRI CATANA_BOOST BLADE_BREAK"},
    {"BOSS_AUTUMNFIELD_VARAZAREER", "SIT_DOWN STAND_UP TRANSFORM MOGMOG"},
    {"BOSS_VOID_SWORD", "ROLL_THRUST_ATTACK DEAD_DAMAGE DEAD_DOWN"},
    {"BOSS_SHELL_FLAME",
     "SLEEP_POSE AWAKENING BATA_BATA DEAD_POSE GERO_SHAKE_A GERO_SHAKE_B BIG_SWORD_EQUIP MAGRO_METEO_CAST "
     "HAND_STAMP_CHARGE_CHARGE HAND_STAMP_R1_ATTACK ARROW_STREAM_READY"},
};

/// The whole cast against what the game asks of it. What it lacks would simply not be seen.
class CastTest : public testing::Test {
 protected:
  void NeedClip(const std::string& figure, const std::string& clip) const {
    const Dress* const dress = kit.Clothes().Find(figure);
    if (!dress) {
      ADD_FAILURE() << figure << " is not written";
    } else if (!kit.Motions().Find(dress->Moves, clip)) {
      ADD_FAILURE() << figure << " has no clip " << clip;
    }
    const std::string header = clip.substr(0, clip.find('_') + 1);
    if (header.empty() || !kit.Clothes().Find(figure, header)) return;
    ADD_FAILURE() << "the form " << header << " of " << figure << " hides the clip " << clip;
  }

  /// All that is seen of a figure at a moment of a clip.
  engine::Box Outline(const Dress& dress, const Clip& clip, float time) const {
    Body body;
    body.Wear(dress);
    body.Moving.BeginAtOnce(clip, 0);
    body.Pose(time);
    engine::Shape seen{{{0, 0}}};
    for (std::size_t i = 0; i < dress.Pieces.size(); ++i) {
      if (body.Cue().Hides(dress.Pieces[i].On)) continue;
      const engine::Matrix place = engine::Matrix::At({}, 0, {dress.Size, dress.Size}) * body.Bones().PlaceOf(i);
      for (const Part::Piece& piece : dress.Pieces[i].With(body.Cue().Look).Pieces()) {
        seen.push_back(engine::Moved(piece.Shape, place).front());
      }
    }
    return engine::BoundsOf(seen);
  }

  const Kit kit{engine::AssetFolder() / "art"};
};

TEST_F(CastTest, EveryFigureHasTheClipsThatAreCalledByName) {
  for (const auto& [figures, clips] : kCalls) {
    const std::regex like(figures);
    int count = 0;
    for (const std::string& figure : kit.Clothes().Written()) {
      if (figure.find('.') != figure.npos || !std::regex_match(figure, like)) continue;
      ++count;
      std::istringstream words(clips);
      for (std::string clip; words >> clip;) NeedClip(figure, clip);
    }
    EXPECT_GT(count, 0) << figures;
  }
}

TEST_F(CastTest, HeMovesWithEverythingInHisHand) {
  for (const game::DataAsset_Player& item : RealData().Player) {
    if (!game::IsEquipment(item.ITEM_CATEGORY)) continue;
    std::istringstream words(kMoves);
    for (std::string clip; words >> clip;) NeedClip(item.ANIMATION_OBJECT, clip);
  }
}

TEST_F(CastTest, WhatIsBrokenLeavesNothingThatHidesTheHero) {
  for (const std::string& figure : kit.Clothes().Written()) {
    if (!figure.starts_with("BARRICADE") && !figure.starts_with("IMITATION")) continue;
    const Dress& dress = *kit.Clothes().Find(figure);
    const float most = figure.find("BIG_TREE") == figure.npos ? 9 : 25;  // a stump; a trunk to walk on
    EXPECT_LT(Outline(dress, *dress.Find(kit.Motions(), "DEAD"), 5).top, most) << figure;
  }
}

TEST_F(CastTest, TheBlowsOfOrdinaryFoesReachWhomTheyHurt) {
  constexpr float kNear = 12;  // so near to the middle of his cell, a blade is seen to touch the hero
  for (const game::DataAsset_Enemy& enemy : RealData().Enemy) {
    if (!std::regex_match(enemy.ANIMATION_OBJECT, std::regex(".*_(LV\\d.*|EX)|SLIME.*"))) continue;
    const Dress& dress = *kit.Clothes().Find(enemy.ANIMATION_OBJECT);
    for (const auto id : enemy.HAS_ABILITY_ID) {
      const game::DataAsset_EnemysAbility& ability = RealData().AbilityOf(id);
      if (ability.SHOT.empty() || ability.SHOT.front().SHOOT_EFFECT_ID != game::ShootEffect::NONE) continue;
      // These two fall a cell short: the one would have to run through the hero, the other has the blows of a big log.
      if (id == game::EnemysAbility::JABELIN_CHARGE_THRUST || enemy.ANIMATION_OBJECT == "TREE_AXE_TYPE_EX") continue;
      const int cells = std::ranges::max(ability.SHOT, {}, &game::DataAsset_Shot::RANGE_X).RANGE_X;
      const Clip& clip = *dress.Find(kit.Motions(), ability.ANIMATOR_STATE_NAME + "_ATTACK");
      float reach = 0;
      for (float share = 0.5f; share <= 1; share += 0.0625f) {
        reach = std::max(reach, Outline(dress, clip, share * clip.Hit).right);
      }
      EXPECT_GT(reach, game::ToViewX(cells) - kNear) << enemy.ANIMATION_OBJECT << " " << engine::NameOf(id);
    }
  }
}

TEST_F(CastTest, AFootThatStandsStaysWhereItIsWhileAFoeSteps) {
  for (const char* const figure : {"LONG_LANCE_LV1_TYPE_WALK", "HALBERT_LV3_TYPE_FOUR_KNIGHT", "BOSS_ASHDRIFT_CLAYMORE",
                                   "BOSS_MAGMAMINE_GIGANTHAMMER"}) {
    const Dress& dress = *kit.Clothes().Find(figure);
    const Clip& step = *dress.Find(kit.Motions(), "MOVE_FORWARD");
    for (const Joint foot : {Joint::footF, Joint::footB}) {
      std::optional<float> setDown;
      for (int i = 17; i <= 100; ++i) {  // from the first pose on
        const float time = static_cast<float>(i) / 100;
        const engine::Point at = step.At(time, Pose())[foot];
        const float x = at.x * dress.Size + game::kColumnWidth * engine::Curve::Ease(engine::Curve::Way::Smooth, time);
        setDown = at.y > 0 ? std::nullopt : std::optional(setDown.value_or(x));
        EXPECT_NEAR(x, setDown.value_or(x), 3.5f) << figure << " at " << time;
      }
    }
  }
}

TEST_F(CastTest, EveryFormThatAKeeperCallsIsWritten) {
  for (const char* const form : {"BOSS_ASHDRIFT_CLAYMORE.PB_", "BOSS_ASHDRIFT_CLAYMORE.A", "BOSS_DARKFOREST_ARCHER.BL_",
                                 "BOSS_RUINCASTLE_GREATSHIELD.PB_", "BOSS_VALLEY_MIMIKIRIMARU.BATTO_",
                                 "BOSS_AUTUMNFIELD_VARAZAREER.C", "BOSS_AUTUMNFIELD_VARAZAREER.PB_"}) {
    NeedClip(form, "WAIT");
  }
}

}  // namespace paper
