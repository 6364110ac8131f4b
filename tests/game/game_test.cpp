#include "game_test.h"

#include "game/names/combat.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"

using namespace game;

void GameTest::Fall(bool bySooty) { Life().Hurt(9999, HPCause::DAMAGE_DIRECT, 1, -1, bySooty); }

player::PlayerLogic& GameTest::Player() { return root->World.Actors.Player.Whole; }
player::HP& GameTest::Life() { return Player().HP; }
player::Inventory& GameTest::Bag() { return Player().Inventory; }
player::FlowRequests& GameTest::Requests() { return Player().FlowRequests; }
