#include "game/paper/figure.h"

#include <deque>
#include <regex>

#include "album.h"
#include "engine/file.h"
#include "engine/label.h"
#include "game/paper/kit.h"
#include "game/paper/wardrobe.h"

namespace {

/// Figures in rows, each on its own piece of ground, with a line of text below.
class Sheet {
 public:
  Sheet(Album& album, std::string_view area, std::size_t columns, std::size_t count, engine::Point cell)
      : album_(album), columns_(columns), cell_(cell) {
    Kit.Enter(area);
    const paper::Area& colours = Kit.Here();
    album.Background(Mix(colours[paper::Hue::mid], colours[paper::Hue::sky2], 0.5f));
    const float rows = std::ceil(static_cast<float>(count) / static_cast<float>(columns));
    const engine::Point size = album.Session.Screen.Size();
    all_ = {static_cast<float>(columns) * cell.x, rows * cell.y};
    album.Session.Screen.World.HalfHeight(std::max(all_.y, all_.x * size.y / size.x) / 2);
  }

  paper::Figure& Add(const std::string& name, std::string_view text) {
    const std::size_t column = figures_.size() % columns_, row = figures_.size() / columns_;
    const engine::Point place{(static_cast<float>(column) + 0.5f) * cell_.x - all_.x / 2,
                              all_.y / 2 - static_cast<float>(row + 1) * cell_.y + 8};
    engine::Layer& world = album_.Session.Screen.World;
    labels_
        .emplace_back(world, std::min(4.f, 1.7f * cell_.x / static_cast<float>(text.size() + 1)),
                      engine::Label::Align::Middle, place - engine::Point{0, 5})
        .Text(text);
    paper::Figure& figure = figures_.emplace_back(world, place);
    const std::size_t dot = name.find('.');
    figure.Wear(name.substr(0, dot));
    if (dot != name.npos) figure.Form(name.substr(dot + 1));
    return figure;
  }

  paper::Kit Kit{engine::AssetFolder() / "art"};

 private:
  Album& album_;
  std::size_t columns_;
  engine::Point cell_, all_;
  std::deque<paper::Figure> figures_;
  std::deque<engine::Label> labels_;
};

}  // namespace

static const Subject kFigure("figure",
                             "NAME [CLIP or CLIP+CLIP] [pictures] [seconds between] [area]: a strip of a moving figure",
                             [](Album& album, const Words& words) {
                               const auto count = static_cast<std::size_t>(words(2, 8));
                               const int steps = std::max(1, static_cast<int>(words(3, 0.1f) * 60));
                               const std::string clip = words(1, "WAIT");
                               const std::size_t plus = clip.find('+');
                               Sheet sheet(album, words(4, "ash"), count, count, {56, 72});
                               std::vector<paper::Figure*> figures;
                               for (std::size_t i = 0; i < count; ++i)
                                 figures.push_back(&sheet.Add(words(0, "hero"), std::to_string(i)));
                               album.Session.Steps(20);
                               if (plus != clip.npos) {  // it comes from another clip
                                 for (paper::Figure* const figure : figures) figure->Play(clip.substr(0, plus));
                                 album.Session.Steps(40);
                               }
                               for (std::size_t i = count; i > 0; --i) {  // the last one begins first
                                 figures[i - 1]->Play(clip.substr(plus == clip.npos ? 0 : plus + 1));
                                 for (int step = 0; step < steps; ++step) {
                                   album.Session.Steps(1);
                                   album.Session.Draw();
                                 }
                               }
                               album.Take();
                             });

static const Subject kCast("cast", "LIKE [CLIP] [seconds] [area]: all figures whose names are like that",
                           [](Album& album, const Words& words) {
                             const paper::Kit kit(engine::AssetFolder() / "art");
                             const std::regex like(words(0, ".*"));
                             std::vector<std::string> names;
                             float size = 1;
                             for (const std::string& name : kit.Clothes().Written()) {
                               if (!std::regex_match(name, like)) continue;
                               names.push_back(name);
                               size = std::max(size, kit.Clothes().Find(name)->Size);
                             }
                             if (names.empty()) throw std::runtime_error("no figure is like that");
                             const engine::Point cell{50 * size, 58 * size + 4}, screen = album.Session.Screen.Size();
                             const auto columns = static_cast<std::size_t>(std::ceil(
                                 std::sqrt(static_cast<float>(names.size()) * cell.y / cell.x * screen.x / screen.y)));
                             Sheet sheet(album, words(3, "ash"), columns, names.size(), cell);
                             for (const std::string& name : names) sheet.Add(name, name).Play(words(1, "WAIT"));
                             album.Session.Steps(static_cast<int>(words(2, 0.5f) * 60));
                             album.Take();
                           });

static const Subject kClips("clips", "NAME [LIKE] [area]: all clips of a figure, each in eight moments",
                            [](Album& album, const Words& words) {
                              constexpr std::size_t kMoments = 8;
                              const paper::Kit kit(engine::AssetFolder() / "art");
                              const std::string name = words(0, "USAGI_SWORD_ALIVE");
                              const paper::Dress* const dress = kit.Clothes().Find(name);
                              if (!dress) throw std::runtime_error("there is no such figure");
                              const std::regex like(words(1, ".*"));
                              std::vector<std::string> clips;
                              for (const std::string& clip : kit.Motions().ClipsOf(dress->Moves)) {
                                if (std::regex_match(clip, like)) clips.push_back(clip);
                              }
                              const engine::Point screen = album.Session.Screen.Size();
                              const engine::Point cell{46 * dress->Size, 52 * dress->Size};
                              const auto groups = std::max<std::size_t>(
                                  1, static_cast<std::size_t>(std::sqrt(static_cast<float>(clips.size()) * cell.y /
                                                                        cell.x / kMoments * screen.x / screen.y) +
                                                              0.5f));
                              Sheet sheet(album, words(2, "ash"), groups * kMoments, clips.size() * kMoments, cell);
                              std::vector<std::pair<paper::Figure*, const paper::Clip*>> figures;
                              for (const std::string& clip : clips) {
                                for (std::size_t i = 0; i < kMoments; ++i) {
                                  paper::Figure& figure = sheet.Add(name, i == 0 ? clip : "");
                                  figures.emplace_back(&figure, sheet.Kit.Motions().Find(dress->Moves, clip));
                                }
                              }
                              album.Session.Steps(20);
                              // All end together: the later the moment, the earlier it begins.
                              constexpr int kSteps = 120;
                              for (int step = 0; step <= kSteps; ++step) {
                                for (std::size_t i = 0; i < figures.size(); ++i) {
                                  const auto& [figure, clip] = figures[i];
                                  const float share = (static_cast<float>(i % kMoments) + 0.5f) / kMoments;
                                  const float length = std::min(clip->Length, 2.f) * share * share;
                                  if (step == kSteps - static_cast<int>(length * 60)) figure->Play(clips[i / kMoments]);
                                }
                                album.Session.Steps(1);
                              }
                              album.Take();
                            });
