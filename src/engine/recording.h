#pragma once

#include <filesystem>
#include <memory>
#include <span>

namespace engine {

/// One moment of sound.
struct Sample {
  float left = 0, right = 0;
};

/// A recorded sound, from an Ogg Vorbis file.
class Recording {
 public:
  virtual ~Recording() = default;

  int Samples() const { return samples_; }
  double Seconds() const;

  /// Fills `to` with what sounds from this sample on; behind its end with silence.
  virtual void Read(int from, std::span<Sample> to) = 0;

 protected:
  int samples_ = 0;
};

/// A short sound for any number of sources, decoded as a whole when it is first read. Null when there is nothing to
/// play. An empty `Read` ahead, on another thread, decodes it; else the speaker waits for that.
std::shared_ptr<Recording> LoadRecording(const std::filesystem::path& path);

/// A long one, decoded while it plays, by one source. Null when there is nothing to play.
std::shared_ptr<Recording> OpenRecording(const std::filesystem::path& path);

}  // namespace engine
