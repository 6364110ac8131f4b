#pragma once

#include "save_file.h"

namespace game::save {

/// Adds something to all save points of a scribe, as long as it lives.
class SavePointMember {
 public:
  using Join = std::function<void(SavePoint& point, bool erases)>;

  SavePointMember(const engine::Scribe& scribe, Join join);
  ~SavePointMember();
  SavePointMember(const SavePointMember&) = delete;
  SavePointMember& operator=(const SavePointMember&) = delete;

  static void All(const engine::Scribe& scribe, SavePoint& point, bool erases);

 private:
  const engine::Scribe& scribe_;
  Join join_;
};

/// A record that only one feature knows. It is read, saved and erased with all others:
/// `Kept<Drum_BinaryData> kept_{ui.Shared.SaveData.Scribe, "DrumSaveData"};`
template <class Record>
class Kept : public SaveFile<Record> {
 public:
  Kept(engine::Scribe& scribe, std::string name, const Record& fresh = {})
      : SaveFile<Record>(scribe, std::move(name), fresh), joined_(scribe, [this](SavePoint& point, bool erases) {
          if (erases) return this->Erase(point);
          this->Save(point, this->Found() == FileState::Damaged);  // a new file takes its place
        }) {}

 private:
  SavePointMember joined_;
};

}  // namespace game::save
