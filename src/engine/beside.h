#pragma once

#include <future>

namespace engine {

/// Whether other threads can work beside the game's own. In a web page they cannot: a thread that is started there
/// never runs, so the game does all work itself, and a job for `std::async` when its result is asked for.
#ifdef __EMSCRIPTEN__
inline constexpr bool kThreads = false;
#else
inline constexpr bool kThreads = true;
#endif
inline constexpr std::launch kBeside = kThreads ? std::launch::async : std::launch::deferred;

}  // namespace engine
