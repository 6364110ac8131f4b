#pragma once

#include <SDL_audio.h>
#include <SDL_events.h>

#include <atomic>

namespace engine {

class Sound;

/// The device that plays the sound. When it is lost, the next one is taken.
class Speaker {
 public:
  explicit Speaker(Sound& sound);
  ~Speaker();
  Speaker(const Speaker&) = delete;
  Speaker& operator=(const Speaker&) = delete;

  bool Check();  ///< once a frame: whether there is one
  void Pause(bool pause);

 private:
  void Open();
  void Close();
  static void Fill(void* sound, Uint8* to, int bytes);
  static int Watch(void* speaker, SDL_Event* event);

  Sound& sound_;
#ifndef __EMSCRIPTEN__
  SDL_AudioDeviceID device_ = 0;
  std::atomic<SDL_AudioDeviceID> lost_ = 0;  // the last device that was removed
  std::atomic<bool> added_ = false;          // there is a new one
#endif
};

}  // namespace engine
