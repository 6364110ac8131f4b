#pragma once

#include <string>

#include "engine/colour.h"
namespace engine {
struct Point;
}

namespace game {

/// The measures of the game.

constexpr int SCREEN_LAYOUT_WIDTH = 160;
constexpr int SCREEN_LAYOUT_HEIGHT = 240;

constexpr float FLICK_RATIO_MIN = 0.001f;
constexpr float FLICK_RATIO_MAX = 0.2f;

constexpr float ONE_GRID_DISTANCE = 37;    // from column to column
constexpr float ONE_HEIGHT_DISTANCE = 15;  // from row to row

constexpr float HP_DANGER_PERCENT = 0.2f;  // of the maximum; exactly that much is danger, too

constexpr int ITEM_BOX_LENGTH = 16;
constexpr int ITEM_BANK_LENGTH = 7;
constexpr int ENCHANT_SLOT = 9;
constexpr int EAT_RESPAWN_LENGTH = 9;
constexpr int RESPAWN_TABLE_LENGTH = 256;
constexpr int ITEM_COLLECTION_ITEM_LENGTH = 64;
constexpr int ITEM_COLLECTION_ENCHANT_LENGTH = 128;
constexpr int ENEMY_LENGTH = 32;
constexpr int WARP_POINT_LENGTH = 16;

// Depths: a smaller one is nearer the viewer.
constexpr float ZLAYER_STAGE_DARK_OBJECT = 200;
constexpr float ZLAYER_STAGE_FRONT_OBJECT = 400;
constexpr float ZLAYER_EFFECT_FRONT = 600;
constexpr float ZLAYER_ENEMY_ANIMATION_BARRICADE = 800;
constexpr float ZLAYER_ENEMY_ANIMATION = 1000;
constexpr float ZLAYER_PLAYER_ANIMATION = 1400;
constexpr float ZLAYER_PLAYER_ANIMATION_SHADOW = 1600;
constexpr float ZLAYER_STAGE_BACK_OBJECT = 2000;
constexpr float ZLAYER_STAGE_GROUND = 2400;

constexpr float ToViewX(int x) { return static_cast<float>(x) * ONE_GRID_DISTANCE; }
constexpr float ToViewY(int y) { return static_cast<float>(-y) * ONE_HEIGHT_DISTANCE; }

/// How the window of an item is tinted.
struct WindowColour {
  engine::Colour OUT_LINE;
  engine::Colour HEADER;
  engine::Colour ICON_FRAME;
  engine::Colour ICON_BACK;
};
constexpr WindowColour WINDOW_COLOR_EQUIP{{48, 38, 36}, {140, 140, 140}, {184, 184, 184}, {245, 245, 245}};
constexpr WindowColour WINDOW_COLOR_FOOD{{71, 46, 28}, {161, 120, 79}, {224, 179, 102}, {250, 240, 166}};
constexpr WindowColour WINDOW_COLOR_MATERIAL{{66, 36, 61}, {140, 120, 140}, {168, 145, 168}, {224, 184, 224}};

/// Where a place of the world lies in the interface, from the middle of the screen.
engine::Point WorldToInterface(engine::Point place);

/// The number in full-width digits, without its sign.
std::string WideDigits(int num);

}  // namespace game
