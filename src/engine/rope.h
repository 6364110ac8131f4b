#pragma once

#include <memory>
#include <vector>

#include "component.h"
#include "geometry.h"

class b2Body;
class b2Joint;
class b2World;

namespace engine {

class Node;

/// A string of links that swings between two ends, in game time. It meets nothing but its floor.
///
/// Links count from the start. Switched off, the rope stands still.
class Rope : public Component {
 public:
  /// What it is made of. A lighter link flies further from the same push.
  struct Kind {
    float Slack = 1.1f;  ///< how many times longer it is than the way from end to end
    float Mass = 0.2f;   ///< of a link
  };
  /// Where an end is fixed: in the world, or to a node, in its units, which it follows.
  struct End {
    Point place;
    const Node* node = nullptr;  ///< must be there as long as the rope is switched on
  };

  explicit Rope(int links);
  Rope(int links, Kind kind);
  ~Rope() override;

  void Hang(End start, End end);  ///< whole, straight and still; switches it on

  /// The same, but its links are at least so long, and what hangs down to the floor lies there.
  void Lay(End start, End end, float link, float floor);

  void ReleaseStart();
  void ReleaseEnd();
  void Cut(int link);  ///< this link holds nothing any more, and the rope falls apart there

  void Push(int link, Point impulse);  ///< its mass times what it gains, in units a second
  void Pull(int link, Point force);    ///< acts for 1/60 s, also when time stands still

  int Links() const { return static_cast<int>(links_.size()); }
  Point Place(int link) const;  ///< where it begins, in the world
  Point Tip(int link) const;    ///< where it ends
  float Angle(int link) const;  ///< 0 to 360; a link that hangs down has 0

 private:
  struct Fixed {
    End end;
    b2Body* body;
  };

  void OnFrame(float seconds) override;
  void Swing();
  void Link(int hinge, b2Body* from, float length, b2Body* to, float offset);
  void Release(int hinge);

  Kind kind_;
  float length_ = 0;  // of a link, in metres
  std::unique_ptr<b2World> world_;
  std::vector<b2Body*> links_;
  std::vector<b2Joint*> hinges_;  // hinge i holds the beginning of link i, the last one the end; null when released
  Fixed start_, end_;
  float seconds_ = 0;  // for which it has yet to swing; a step left from before it is hung anew does no harm
  b2Body* floor_;
};

}  // namespace engine
