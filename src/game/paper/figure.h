#pragma once

#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "engine/trail.h"
#include "pose.h"

namespace paper {

class Body;
class Part;
struct Clip;
struct Light;

/// A jointed figure of cut paper: the hero with his weapon, a foe, a thing that can be broken.
///
/// It looks to the right; `Scale({-1, 1})` turns it round. Its feet stand on its place. It moves in game time, and
/// costs nothing while nobody sees it.
class Figure : public engine::Node {
 public:
  explicit Figure(engine::Node& parent, engine::Point place = {}, float depth = 0);
  ~Figure() override;

  /// Puts on what figures.txt names, "CATANA" or "BOSS_VOID_SWORD", in its usual form, at speed 1, without costume
  /// and replaced parts; whatever else was set stays. False, and it shows nothing, when it is not written.
  bool Wear(std::string_view name);
  void Costume(std::string_view name);  ///< "costume-NINJA" over the hero's own head and clothes; "" takes it off

  /// Another form of the same figure, as figures.txt names it behind a point: of "CATANA.BATTO_" it is "BATTO_". A form
  /// that is not written is the usual one.
  void Form(std::string_view name);

  /// Whether it has a clip. "BATTO_WAIT" asks for "WAIT" in the form "BATTO_".
  bool Has(std::string_view clip) const;
  /// Begins a clip, even if it runs already, from a share of its length on, and stays in the form that the name asks
  /// for. False, and no change, when it has none.
  bool Play(std::string_view clip, float from = 0);
  /// Plays the attack of an ability, "SLASH_DOWN", so that its blows land at these times: seconds at speed 1, in order.
  bool Strike(std::string_view ability, std::span<const float> times);
  void Speed(float speed);        ///< it stays when another clip begins
  void RestAfter(float seconds);  ///< it then waits, unless another clip has begun

  /// Another picture in a part's place, or none when `part` is empty. Clips do not change it.
  void Replace(Slot slot, std::string_view part);
  void Restore(Slot slot);
  void WeaponAlpha(float alpha);  ///< of what the hands hold

  /// The whole figure in one colour, like the shadow copy of a dodge; the colour's alpha says how far it stands out
  /// from the haze. Without one it has its own colours.
  void OneColour(std::optional<engine::Colour> colour) { oneColour_ = colour; }

  void AboveGround(bool above) { isAboveGround_ = above; }  ///< in the air it has no shadow

  void RedEye(bool on);  ///< a glowing trail behind the eye
  bool RedEye() const { return eye_.Enabled(); }

  /// Tip and grip of what a hand holds now, in the world's units: tests see by them how far a blow reaches.
  std::pair<engine::Point, engine::Point> Blade(Slot hand) const;

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  struct Replacement {
    bool Is = false;
    const Part* By = nullptr;  ///< null: nothing is seen there
  };

  /// It goes after the eye little by little: a blow moves the body by jerks, which would show as corners.
  class EyeTrail : public engine::Trail {
   public:
    explicit EyeTrail(Figure& figure);

   private:
    void OnFrame(float seconds) override;

    const Figure& figure_;
  };

  void Dress();
  /// Null when it has no such clip. `form` becomes the one that the name asks for, if it does.
  const Clip* Find(std::string_view name, std::string_view& form) const;
  engine::Point EyePlace() const;
  void DrawPieces(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint, const Light& light) const;
  void DrawShadow(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour colour) const;

  std::unique_ptr<Body> body_;
  std::string name_, form_, costume_;
  std::array<Replacement, kSlots> replaced_;
  float weaponAlpha_ = 1;
  bool isAboveGround_ = false;
  EyeTrail eye_{*this};
  std::optional<engine::Colour> oneColour_;
};

}  // namespace paper
