#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "game/forward.h"
#include "gift_table.h"

namespace DataAsset {
class Record;
}

namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant {

/// What the row of a gift tells beside its record.
struct GiftRow {
  GiftWorth Worth;
  std::string Tells;   ///< the numbers in its description: "value extra"; none of what is worth nothing
  std::string Bar;     ///< the state that its bar shows, and how it fills: "PARRY_COUNTER COUNTER"
  int Book = 0;        ///< its place in the collection, if it has one
  std::string Arrows;  ///< over the player, when it begins to work: "RED", "BLUE charged", "RED silent"
};

const GiftRow* FindRow(ENUM::Enchant id);  ///< null when there is none
const std::unordered_map<ENUM::Enchant, GiftRow>& Rows();
std::vector<ENUM::Enchant> Book();  ///< the collection, place by place; the first one is empty

/// A description with the numbers of that level in place of "@" and "#".
std::string Filled(std::string text, ENUM::Enchant id, int level);

void ReadRow(ENUM::Enchant id, const DataAsset::Record& record);

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant
