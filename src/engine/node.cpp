#include "node.h"

#include <algorithm>
#include <cmath>

namespace engine {

Node::Node(Node& parent, Point place, float depth) : place_(place), depth_(depth) { Hang(&parent); }

Node::~Node() {
  while (first_) first_->TakeDown();  // they are others' members, and may be hung elsewhere
  TakeDown();
}

void Node::Parent(Node& parent) {
  TakeDown();
  Hang(&parent);
}

void Node::Hang(Node* parent) {
  parent_ = parent;
  previous_ = parent->last_;
  (previous_ ? previous_->next_ : parent->first_) = this;
  parent->last_ = this;
}

void Node::TakeDown() {
  if (!parent_) return;
  (previous_ ? previous_->next_ : parent_->first_) = next_;
  (next_ ? next_->previous_ : parent_->last_) = previous_;
  parent_ = next_ = previous_ = nullptr;
}

Matrix Node::Local() const { return Matrix::At(place_, rotation_, scale_); }

Matrix Node::WorldMatrix() const {
  Matrix matrix = Local();
  for (const Node* node = parent_; node; node = node->parent_) matrix = node->Local() * matrix;
  return matrix;
}

void Node::Rotation(float degrees) {
  rotation_ = std::fmod(degrees, 360.f);
  if (rotation_ < 0) rotation_ += 360;
}

bool Node::Shown() const {
  for (const Node* node = this; node; node = node->parent_) {
    if (!node->visible_) return false;
  }
  return true;
}

void Node::Tint(Colour tint) {
  tint_ = {tint.r, tint.g, tint.b, 255};
  alpha_ = static_cast<float>(tint.a) / 255;
}

void Node::Alpha(float alpha) { alpha_ = std::clamp(alpha, 0.f, 1.f); }

}  // namespace engine
