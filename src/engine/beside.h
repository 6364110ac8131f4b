#pragma once

#include <future>

namespace engine {

/// Whether others can work beside the game's thread. In a web page they cannot: a thread that is started there never
/// runs, and the game does all work itself, a job for `std::async` when its result is asked for.
#ifdef __EMSCRIPTEN__
inline constexpr bool kThreads = false;
#else
inline constexpr bool kThreads = true;
#endif
inline constexpr std::launch kBeside = kThreads ? std::launch::async : std::launch::deferred;

}  // namespace engine
