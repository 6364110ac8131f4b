#include "rope.h"

#include <box2d/box2d.h>

#include <algorithm>
#include <cmath>

#include "node.h"

namespace engine {

namespace {

constexpr float kUnits = 16;     // in a metre: the solver is made for things of about a metre
constexpr float kGravity = 480;  // units a second, faster each second
constexpr float kLongestStep = 1 / 30.f;
constexpr float kShortestStep = 1 / 200.f;  // after a shorter one, the solver would begin the next with huge forces
constexpr float kThickness = 1.2f;          // above the floor
constexpr float kNoFloor = -1e5f;

b2Vec2 ToMetres(Point point) { return {point.x / kUnits, point.y / kUnits}; }
Point ToUnits(b2Vec2 vector) { return Point{vector.x, vector.y} * kUnits; }

Point PlaceOf(const Rope::End& end) { return end.node ? end.node->WorldMatrix() * end.place : end.place; }

}  // namespace

Rope::Rope(int links) : Rope(links, Kind()) {}

Rope::Rope(int links, Kind kind)
    : kind_(kind), world_(std::make_unique<b2World>(ToMetres({0, -kGravity}))), hinges_(links + 1) {
  b2BodyDef body;
  start_.body = world_->CreateBody(&body);
  end_.body = world_->CreateBody(&body);
  floor_ = world_->CreateBody(&body);
  b2PolygonShape slab;
  slab.SetAsBox(50, 5, {0, -5}, 0);  // metres: far wider than a rope, its upper edge at 0
  floor_->CreateFixture(&slab, 0);

  b2CircleShape knot;
  knot.m_radius = kThickness / kUnits;
  b2FixtureDef fixture;
  fixture.shape = &knot;
  fixture.friction = 0.8f;
  fixture.filter.groupIndex = -1;  // links pass through each other
  body.type = b2_dynamicBody;
  body.linearDamping = body.angularDamping = 0.8f;  // so it comes to rest
  for (int i = 0; i < links; ++i) links_.emplace_back(world_->CreateBody(&body))->CreateFixture(&fixture);
}

Rope::~Rope() = default;

void Rope::Hang(End start, End end) { Lay(start, end, 0, kNoFloor); }

void Rope::Lay(End from, End to, float shortest, float floor) {
  start_.end = from;
  end_.end = to;
  const Point start = PlaceOf(from), end = PlaceOf(to), way = end - start;
  const float angle = AngleOf(way) * kRadians;
  length_ = std::max(engine::Length(way) / static_cast<float>(Links()) * kind_.Slack, shortest) / kUnits;

  floor_->SetTransform(ToMetres({start.x, floor}), 0);
  start_.body->SetTransform(ToMetres(start), 0);
  end_.body->SetTransform(ToMetres(end), 0);
  for (int i = 0; i < Links(); ++i) {
    b2Body& link = *links_[i];
    link.SetEnabled(true);
    link.SetTransform(ToMetres(start + way * (static_cast<float>(i) / static_cast<float>(Links()))), angle);
    link.SetLinearVelocity({0, 0});
    link.SetAngularVelocity(0);
    const b2MassData mass{kind_.Mass, {length_ / 2, 0}, kind_.Mass * length_ * length_ / 3};  // a thin rod
    link.SetMassData(&mass);
    Link(i, i > 0 ? links_[i - 1] : start_.body, i > 0 ? length_ : 0, &link, 0);
  }
  Link(Links(), end_.body, 0, links_.back(), length_);
  Enable();
}

void Rope::Link(int hinge, b2Body* from, float length, b2Body* to, float offset) {
  Release(hinge);
  b2RevoluteJointDef joint;
  joint.bodyA = from;
  joint.bodyB = to;
  joint.localAnchorA = {length, 0};
  joint.localAnchorB = {offset, 0};
  hinges_[hinge] = world_->CreateJoint(&joint);
}

void Rope::Release(int hinge) {
  if (hinges_[hinge]) world_->DestroyJoint(hinges_[hinge]);
  hinges_[hinge] = nullptr;
}

void Rope::ReleaseStart() { Release(0); }

void Rope::ReleaseEnd() { Release(Links()); }

void Rope::Cut(int link) {
  Release(link);
  Release(link + 1);
  links_[link]->SetEnabled(false);
}

void Rope::Pull(int link, Point force) { Push(link, force * (1 / 60.f)); }

void Rope::Push(int link, Point impulse) { links_[link]->ApplyLinearImpulseToCenter(ToMetres(impulse), true); }

Point Rope::Place(int link) const { return ToUnits(links_[link]->GetPosition()); }

Point Rope::Tip(int link) const { return ToUnits(links_[link]->GetWorldPoint({length_, 0})); }

float Rope::Angle(int link) const {
  const float angle = std::fmod(links_[link]->GetAngle() / kRadians + 90, 360.f);
  return angle < 0 ? angle + 360 : angle;
}

/// It swings last, so that its ends are where their nodes will be drawn.
void Rope::OnFrame(float seconds) {
  seconds_ += seconds;
  AtLast<&Rope::Swing>();
}

void Rope::Swing() {
  if (!Enabled()) return;  // it was switched off in this frame
  for (const Fixed& one : {start_, end_}) {
    const b2Vec2 place = ToMetres(PlaceOf(one.end));
    if (place == one.body->GetPosition()) continue;
    one.body->SetTransform(place, 0);
    for (b2Body* const link : links_) link->SetAwake(true);
  }
  if (seconds_ < kShortestStep) return;
  const int steps = static_cast<int>(std::ceil(seconds_ / kLongestStep));
  constexpr int kSpeedRounds = 12, kPlaceRounds = 8;  // more keep the links of a long rope closer together
  for (int i = 0; i < steps; ++i) world_->Step(seconds_ / static_cast<float>(steps), kSpeedRounds, kPlaceRounds);
  seconds_ = 0;
}

}  // namespace engine
