#include "speaker.h"

#include <SDL.h>
#ifdef __EMSCRIPTEN__
#include <emscripten.h>

#include <vector>
#endif

#include "log.h"
#include "sound.h"

namespace engine {

#ifdef __EMSCRIPTEN__

Speaker::Speaker(Sound& sound) : sound_(sound) { EM_ASM(Module.sound.open()); }

Speaker::~Speaker() = default;

/// The page plays on a thread of its own what it is handed here, a little ahead.
bool Speaker::Check() {
  static std::vector<Sample> samples;
  const int wanted = EM_ASM_INT(return Module.sound.wanted());
  if (wanted > 0) {
    samples.resize(static_cast<std::size_t>(wanted));
    sound_.Mix(samples);
    EM_ASM(Module.sound.take($0, $1), samples.data(), wanted);
  }
  return wanted >= 0;
}

void Speaker::Pause(bool) {}  // the page is silent by itself while nobody sees it

#else

namespace {
constexpr int kBuffer = 256;  // samples: what happens is heard within 20 ms
}

Speaker::Speaker(Sound& sound) : sound_(sound) {
  SDL_AddEventWatch(&Speaker::Watch, this);
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) Open();
  if (device_ == 0) LogWarning("No sound: ", SDL_GetError());
}

Speaker::~Speaker() {
  SDL_DelEventWatch(&Speaker::Watch, this);
  Close();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Speaker::Open() {
  const SDL_AudioSpec wanted{.freq = Sound::kRate,
                             .format = AUDIO_F32SYS,
                             .channels = 2,
                             .samples = kBuffer,
                             .callback = &Fill,
                             .userdata = &sound_};
  device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  Pause(false);  // SDL opens it paused; nobody comes here in the background
}

void Speaker::Close() {
  if (device_ != 0) SDL_CloseAudioDevice(device_);
  device_ = 0;
}

void Speaker::Pause(bool pause) {
  if (device_ != 0) SDL_PauseAudioDevice(device_, pause);
}

bool Speaker::Check() {
  const bool lost = device_ != 0 && lost_.exchange(0) == device_;
  const bool added = added_.exchange(false);
  if (lost) Close();
  if (lost || (device_ == 0 && added)) Open();
  return device_ != 0;
}

void Speaker::Fill(void* sound, Uint8* to, int bytes) {
  static_cast<Sound*>(sound)->Mix({reinterpret_cast<Sample*>(to), static_cast<std::size_t>(bytes) / sizeof(Sample)});
}

/// Called from any thread.
int Speaker::Watch(void* speaker, SDL_Event* event) {
  auto& self = *static_cast<Speaker*>(speaker);
  const bool wasOpen = event->adevice.which != 0;  // SDL also tells of devices that nobody has opened
  if (event->type == SDL_AUDIODEVICEREMOVED && !event->adevice.iscapture && wasOpen) self.lost_ = event->adevice.which;
  if (event->type == SDL_AUDIODEVICEADDED && !event->adevice.iscapture) self.added_ = true;
  return 0;
}

#endif

}  // namespace engine
