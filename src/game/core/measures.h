#pragma once

#include <array>
#include <string>

#include "engine/colour.h"
namespace engine {
struct Point;
}

namespace game {

constexpr int kLayoutWidth = 160;  // units of the interface that every screen shows
constexpr int kLayoutHeight = 240;

// How far a finger moves when it flicks, as a share of `kLayoutWidth`. The player chooses between these limits.
constexpr float kLeastFlickRatio = 0.001f;
constexpr float kMostFlickRatio = 0.2f;

constexpr float kColumnWidth = 37;  // of a cell, in units of the picture
constexpr float kRowHeight = 15;

constexpr float kDangerShare = 0.2f;  // with this share of his HP or less, the player is in danger

constexpr int kBagSlots = 16;
constexpr int kChestSlots = 7;
constexpr int kGiftSlots = 9;      // of an item
constexpr int kMostEaten = 9;      // things that an item has eaten, whose enemies stay dead while it exists
constexpr int kRespawnRows = 256;  // respawn identifiers of the world; 0 means none
constexpr int kKnownThings = 64;   // items that a saved collection can hold
constexpr int kKnownGifts = 128;
constexpr int kMostEnemies = 32;  // on a stage at a time
constexpr int kWarpPoints = 16;

// Depths: a smaller one is nearer the viewer.
constexpr float kFrontObjectDepth = 400;
constexpr float kEffectDepth = 600;
constexpr float kBarricadeDepth = 800;
constexpr float kEnemyDepth = 1000;
constexpr float kPlayerDepth = 1400;
constexpr float kPlayerShadowDepth = 1600;
constexpr float kBackObjectDepth = 2000;
constexpr float kGroundDepth = 2400;

// Where a column or a row of cells is drawn.
constexpr float ToViewX(int x) { return static_cast<float>(x) * kColumnWidth; }
constexpr float ToViewY(int y) { return static_cast<float>(-y) * kRowHeight; }

enum class Gift;
using GiftList = std::array<Gift, kGiftSlots>;   ///< what each slot of a thing holds
using RespawnIDs = std::array<int, kMostEaten>;  ///< of the things that it has eaten

/// The colours of an item's window.
struct WindowColour {
  engine::Colour Outline;
  engine::Colour Header;
  engine::Colour IconFrame;
  engine::Colour IconBack;
};
constexpr WindowColour kEquipmentColours{{48, 38, 36}, {140, 140, 140}, {184, 184, 184}, {245, 245, 245}};
constexpr WindowColour kFoodColours{{71, 46, 28}, {161, 120, 79}, {224, 179, 102}, {250, 240, 166}};
constexpr WindowColour kMaterialColours{{66, 36, 61}, {140, 120, 140}, {168, 145, 168}, {224, 184, 224}};

/// Where the interface has to show something, so that it is seen at that place of the world.
engine::Point WorldToInterface(engine::Point place);

/// The number without its sign, in full-width digits like those of the texts.
std::string WideDigits(int number);

}  // namespace game
