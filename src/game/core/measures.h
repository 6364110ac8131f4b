#pragma once

#include <string>

#include "engine/colour.h"
namespace engine {
struct Point;
}

namespace game {

/// The measures of the game.

constexpr int kLayoutWidth = 160;
constexpr int kLayoutHeight = 240;

constexpr float kLeastFlickRatio = 0.001f;
constexpr float kMostFlickRatio = 0.2f;

constexpr float kColumnWidth = 37;  // from column to column
constexpr float kRowHeight = 15;    // from row to row

constexpr float kDangerShare = 0.2f;  // of the maximum; exactly that much is danger, too

constexpr int kBagSlots = 16;
constexpr int kChestSlots = 7;
constexpr int kGiftSlots = 9;
constexpr int kMostEaten = 9;
constexpr int kRespawnRows = 256;
constexpr int kKnownThings = 64;
constexpr int kKnownGifts = 128;
constexpr int kMostEnemies = 32;
constexpr int kWarpPoints = 16;

// Depths: a smaller one is nearer the viewer.
constexpr float kDarkObjectDepth = 200;
constexpr float kFrontObjectDepth = 400;
constexpr float kEffectDepth = 600;
constexpr float kBarricadeDepth = 800;
constexpr float kEnemyDepth = 1000;
constexpr float kPlayerDepth = 1400;
constexpr float kPlayerShadowDepth = 1600;
constexpr float kBackObjectDepth = 2000;
constexpr float kGroundDepth = 2400;

constexpr float ToViewX(int x) { return static_cast<float>(x) * kColumnWidth; }
constexpr float ToViewY(int y) { return static_cast<float>(-y) * kRowHeight; }

/// How the window of an item is tinted.
struct WindowColour {
  engine::Colour Outline;
  engine::Colour Header;
  engine::Colour IconFrame;
  engine::Colour IconBack;
};
constexpr WindowColour kEquipmentColours{{48, 38, 36}, {140, 140, 140}, {184, 184, 184}, {245, 245, 245}};
constexpr WindowColour kFoodColours{{71, 46, 28}, {161, 120, 79}, {224, 179, 102}, {250, 240, 166}};
constexpr WindowColour kMaterialColours{{66, 36, 61}, {140, 120, 140}, {168, 145, 168}, {224, 184, 224}};

/// Where a place of the world lies in the interface, from the middle of the screen.
engine::Point WorldToInterface(engine::Point place);

/// The number in full-width digits, without its sign.
std::string WideDigits(int num);

}  // namespace game
