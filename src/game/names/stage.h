#pragma once

#include "engine/enum.h"

namespace game {

// Players' games hold these numbers: none of them ever changes. A new one is born in data and needs no place here. The
// missing ones marked where an area begins and ends.
ENUM_LIST(Stage, NONE = 0, INTRODUCTION = 1, ASH_DRIFT_01 = 3, ASH_DRIFT_02 = 4, ASH_DRIFT_03 = 5, ASH_DRIFT_04 = 6,
          ASH_DRIFT_05 = 7, LOBBY = 9, FOREST_01 = 11, FOREST_02 = 12, FOREST_03 = 13, FOREST_04 = 14, FOREST_05 = 15,
          FOREST_06 = 16, FOREST_07 = 17, FOREST_08 = 18, FOREST_09 = 19, FOREST_10 = 20, FOREST_11 = 21,
          FOREST_12 = 22, FOREST_13 = 23, FOREST_14 = 24, FOREST_15 = 25, CASTLE_01 = 28, CASTLE_02 = 29,
          CASTLE_03 = 30, CASTLE_04 = 31, CASTLE_05 = 32, CASTLE_06 = 33, CASTLE_07 = 34, CASTLE_08 = 35,
          CASTLE_09 = 36, CASTLE_10 = 37, CASTLE_11 = 38, CASTLE_12 = 39, CASTLE_13 = 40, CASTLE_14 = 41,
          CASTLE_15 = 42, CASTLE_16 = 43, BEACH_01 = 46, BEACH_02 = 47, BEACH_03 = 48, BEACH_04 = 49, BEACH_05 = 50,
          BEACH_06 = 51, MAGMINE_01 = 54, MAGMINE_02 = 55, MAGMINE_03 = 56, MAGMINE_04 = 57, MAGMINE_05 = 58,
          MAGMINE_06 = 59, MAGMINE_07 = 60, MAGMINE_08 = 61, MAGMINE_09 = 62, MAGMINE_10 = 63, MAGMINE_11 = 64,
          MAGMINE_12 = 65, MAGMINE_13 = 66, MAGMINE_14 = 67, MAGMINE_15 = 68, BAMBOO_01 = 71, BAMBOO_02 = 72,
          BAMBOO_03 = 73, BAMBOO_04 = 74, BAMBOO_05 = 75, BAMBOO_06 = 76, BAMBOO_07 = 77, BAMBOO_08 = 78, TOWER_01 = 81,
          TOWER_02 = 82, TOWER_03 = 83, TOWER_04 = 84, TOWER_05 = 85, TOWER_06 = 86, TOWER_07 = 87, TOWER_08 = 88,
          TOWER_09 = 89, TOWER_10 = 90, TOWER_11 = 91, TOWER_12 = 92, TOWER_13 = 93, TOWER_14 = 94, TOWER_15 = 95,
          TOWER_16 = 96, TOWER_17 = 97, TOWER_18 = 98, BOTTOM_01 = 101, BOTTOM_02 = 102, VOID_01 = 105, VOID_02 = 106,
          LENGTH = 107)

/// The areas to which stages belong.
ENUM_LIST(StageCategory, NONE, ASH_DRIFT, ASH_NEST, FOREST, CASTLE, BEACH, MAGMINE, BAMBOO, TOWER, BOTTOM, VOID,
          RABBIT_FOREST)

}  // namespace game
