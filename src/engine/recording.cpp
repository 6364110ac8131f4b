#include "recording.h"

#ifdef __EMSCRIPTEN__
#include <emscripten.h>
#endif
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <array>
#include <cstdint>
#include <mutex>
#include <vector>

#include "log.h"
#include "sound.h"

namespace engine {

namespace {

/// A sound that is decoded as it is read. One of another rate than the mix is played too high or too low.
class Stream : public Recording {
 public:
  explicit Stream(const std::filesystem::path& path) : path_(path) {
    if (ov_fopen(path.c_str(), &file_) != 0) {
      if (std::filesystem::exists(path)) TellDamage();  // a missing one is no fault: some only ask if there is one
      return;
    }
    samples_ = static_cast<int>(ov_pcm_total(&file_, -1));
    if (samples_ <= 0) TellDamage();
    const long rate = ov_info(&file_, -1)->rate;
    if (rate != Sound::kRate) LogError(path.string(), " has ", rate, " samples a second, not ", Sound::kRate);
  }
  ~Stream() override { ov_clear(&file_); }
  Stream(const Stream&) = delete;
  Stream& operator=(const Stream&) = delete;

  void Read(int from, std::span<Sample> to) override {
    if (from != next_) ov_pcm_seek(&file_, from);  // it loops or begins anew
    next_ = from;
    while (!to.empty()) {
      float** channels = nullptr;
      int section = 0;
      const long count = ov_read_float(&file_, &channels, static_cast<int>(to.size()), &section);
      if (count < 0 || (count == 0 && next_ < samples_)) TellDamage();
      if (count == OV_HOLE) continue;
      if (count <= 0) break;
      const float* const left = channels[0];
      const float* const right = channels[ov_info(&file_, -1)->channels > 1 ? 1 : 0];
      for (long i = 0; i < count; ++i) to[static_cast<std::size_t>(i)] = {left[i], right[i]};
      to = to.subspan(static_cast<std::size_t>(count));
      next_ += static_cast<int>(count);
      if (ov_pcm_tell(&file_) != next_) TellDamage();  // a part was left out
    }
    std::ranges::fill(to, Sample());
  }

 private:
  /// Logged once; what can still be decoded is played.
  void TellDamage() {
    if (!std::exchange(isDamaged_, true)) LogError(path_.string(), ": this sound is damaged");
  }

  std::filesystem::path path_;
  bool isDamaged_ = false;
  OggVorbis_File file_{};
  int next_ = 0;  // the sample that the decoder stands at
};

/// A sound in memory, in one channel. If the file has two, they are mixed.
class Loaded : public Recording {
 public:
  explicit Loaded(const std::filesystem::path& path) : stream_(std::make_unique<Stream>(path)) {
    samples_ = stream_->Samples();
  }

  void Read(int from, std::span<Sample> to) override {
    std::call_once(decoded_, [this] { Decode(); });
    for (std::size_t i = 0; i < to.size(); ++i) {
      const std::size_t at = static_cast<std::size_t>(from) + i;
      const float value = at < data_.size() ? static_cast<float>(data_[at]) / kFull : 0;
      to[i] = {value, value};
    }
  }

 private:
  static constexpr float kFull = 32767;  // the loudest of a 16-bit sample

  void Decode() {
    data_.resize(static_cast<std::size_t>(samples_));
    std::array<Sample, 1024> block;
    for (std::size_t at = 0; at < data_.size(); at += block.size()) {
      const std::span<Sample> read = std::span(block).first(std::min(block.size(), data_.size() - at));
      stream_->Read(static_cast<int>(at), read);
      std::ranges::transform(read, &data_[at], [](const Sample& sample) {
        return static_cast<std::int16_t>(std::clamp((sample.left + sample.right) / 2 * kFull, -kFull, kFull));
      });
    }
    stream_.reset();
  }

  std::once_flag decoded_;
  std::unique_ptr<Stream> stream_;
  std::vector<std::int16_t> data_;
};

#ifdef __EMSCRIPTEN__
/// A sound that the page brings. Until it is there, its time passes in silence.
template <class Kind>
class Awaited : public Recording {
 public:
  explicit Awaited(const std::filesystem::path& path) : path_(path) {
    samples_ = EM_ASM_INT(return Module.recordings.want(UTF8ToString($0)), path.c_str());
  }

  void Read(int from, std::span<Sample> to) override {
    if (!recording_ && std::filesystem::exists(path_)) recording_.emplace(path_);
    recording_ ? recording_->Read(from, to) : static_cast<void>(std::ranges::fill(to, Sample()));
  }

 private:
  std::filesystem::path path_;
  std::optional<Kind> recording_;
};
#else
template <class Kind>
using Awaited = Kind;
#endif

template <class Kind>
std::shared_ptr<Recording> Open(const std::filesystem::path& path) {
  auto recording = std::make_shared<Awaited<Kind>>(path);
  return recording->Samples() > 0 ? recording : nullptr;
}

}  // namespace

double Recording::Seconds() const { return static_cast<double>(samples_) / Sound::kRate; }

std::shared_ptr<Recording> LoadRecording(const std::filesystem::path& path) { return Open<Loaded>(path); }
std::shared_ptr<Recording> OpenRecording(const std::filesystem::path& path) { return Open<Stream>(path); }

}  // namespace engine
