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
/// It looks to the right; `Scale({-1, 1})` turns it. Its feet stand on its place. It moves in game time, and costs
/// nothing while nobody sees it.
class Figure : public engine::Node {
 public:
  explicit Figure(engine::Node& parent, engine::Point place = {}, float depth = 0);
  ~Figure() override;

  /// Puts on what figures.txt names: "CATANA", "BOSS_VOID_SWORD". False, and it shows nothing, when it is not written.
  bool Wear(std::string_view name);
  void Costume(std::string_view name);  ///< "costume-NINJA" over the hero's own head and clothes; "" takes it off

  /// Another form of the same figure, as figures.txt names it behind the point: "BATTO_", which also heads the names of
  /// its clips, or "A". Without such a form it has its first one.
  void Form(std::string_view call);

  /// Whether it has a clip. A header before the name asks for the clip in that form: "BATTO_WAIT".
  bool Has(std::string_view clip) const;
  /// Begins a clip, also the one that runs, from a share of its length. False, and nothing changes, when it has none.
  bool Play(std::string_view clip, float from = 0);
  /// Plays the attack of an ability, "SLASH_DOWN", so that its blows land at these times: seconds at speed 1, in order.
  bool Strike(std::string_view ability, std::span<const float> times);
  float Speed() const;  ///< it stays when another clip begins
  void Speed(float speed);

  /// Another picture in a part's place (null: none), which clips then leave alone.
  void Replace(Slot slot, std::string_view part);
  void Restore(Slot slot);
  void WeaponAlpha(float alpha);  ///< of what the hands hold

  /// The whole figure in one colour, like the shadow copy of a dodge; its alpha says how far it stands out from the
  /// haze. Nothing: its own colours.
  void OneColour(std::optional<engine::Colour> colour) { oneColour_ = colour; }

  /// How high code carries it above the ground, on which its shadow stays. Below 0: it throws none.
  void AboveGround(float height) { aboveGround_ = height; }

  void RedEye(bool on);  ///< a glowing trail behind the eyes
  bool RedEye() const { return eye_.Enabled(); }

  /// Where parts of it are now, in the world's units.
  enum class Spot { Head, Eye, Chest, Hand, FarHand, WeaponTip, FarTip };
  engine::Point Where(Spot spot) const;

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  struct Replacement {
    bool Is = false;
    const Part* By = nullptr;
  };

  /// The body moves in jerks, the trail of its eye does not.
  class EyeTrail : public engine::Trail {
   public:
    explicit EyeTrail(Figure& figure);

   private:
    void OnFrame(float seconds) override;

    const Figure& figure_;
  };

  void Dress();
  const Clip* Find(std::string_view name, std::string_view& form) const;
  engine::Point LocalPlaceOf(Spot spot) const;
  void DrawPieces(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint, const Light& light) const;
  void DrawShadow(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour colour) const;

  std::unique_ptr<Body> body_;
  std::string name_, form_, costume_;
  std::array<Replacement, kSlots> replaced_;
  float weaponAlpha_ = 1;
  float aboveGround_ = 0;
  EyeTrail eye_{*this};
  std::optional<engine::Colour> oneColour_;
};

}  // namespace paper
