#pragma once

#include <ostream>
#include <span>
#include <string>
#include <vector>

#include "stagehand.h"

/// A moment of the running game in which a window or a gauge is seen, with the longest texts that it may have to hold.
struct Scene {
  const char* Name;
  std::vector<game::Stage> Stages;  ///< one for each kind of it
  void (*Show)(Stagehand& hand, int kind);
};

inline void PrintTo(const Scene& scene, std::ostream* out) { *out << scene.Name; }

std::span<const Scene> Scenes();

constexpr engine::Point kScreens[] = {{432, 648}, {432, 768}, {432, 960}, {540, 720}, {590, 708}};
///< 2:3, 9:16, 9:20, a tablet's 3:4, and 5:6 of a phone that was unfolded

/// The texts of the interface that leave the screen, are squeezed too hard, or run into each other; one in each line.
/// A step passes: what slides is only passing by.
std::string FlawsOf(engine::Session& session);
