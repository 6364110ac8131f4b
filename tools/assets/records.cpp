/*
 * Checks abilities, attacks, items, foes and gifts for values that contradict each other or the
 * art. CheckRecords walks through the tables of the data and makes an Entry for each record, which
 * ties a fault to its line. Abilities of the player and attacks of foes share CheckShots, then
 * each kind has its own rules; items and foes share CheckFigure, which looks for their clips.
 * ClickChain, which CheckWeapon needs to find stuns, also serves the table of weapon strengths.
 */
#include <algorithm>
#include <functional>
#include <numeric>
#include <set>

#include "check.h"
#include "game/core/blow_times.h"
#include "game/core/classify.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/gift.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/paper/kit.h"
#include "game/paper/wardrobe.h"
#include "game/player/gifts/gift_row.h"

using namespace game;

namespace {

using Shots = std::vector<DataAsset_Shot>;

// Pointers to members, so that Least and Most can work on whichever field of a shot is asked for.
constexpr auto kFired = &DataAsset_Shot::TRIGGER_FRAME, kLands = &DataAsset_Shot::LANDING_FRAME,
               kColumn = &DataAsset_Shot::RANGE_X;

// Least and Most need at least one shot: the smallest or largest of an empty list is undefined.
int Least(const Shots& shots, int DataAsset_Shot::* field) { return std::ranges::min(shots, {}, field).*field; }
int Most(const Shots& shots, int DataAsset_Shot::* field) { return std::ranges::max(shots, {}, field).*field; }
bool Flies(const DataAsset_Shot& shot) { return shot.SHOOT_EFFECT_ID != ShootEffect::NONE; }

/// The record of an ability, an item, a foe or a gift. `Wrong` adds a fault to it.
class Entry {
 public:
  template <class Id>
  Entry(Faults& faults, const char* kind, Id id) : faults_(faults), kind_(kind), name_(engine::NameOf(id)) {}

  // `word` is the key whose line is told. Most rules are about the shots, so that is the default;
  // a record without the key is told by its own line.
  void Wrong(bool isSo, std::string_view why, std::string_view word = "shots") const {
    if (isSo) faults_.Of(kind_, name_, why, word);
  }

 private:
  Faults& faults_;
  const char* kind_;
  std::string_view name_;
};

/// An arrow lands after it is fired, a blow at once. The first hit ends an attack, unless it penetrates: a foe's attack
/// at once, the hero's except for shots that are already fired. `move` is how far the attack carries whoever strikes,
/// `marks` how many cells are marked before.
void CheckShots(const DataAsset_Ability& ability, bool isHeros, int move, std::ptrdiff_t marks, const Entry& entry) {
  const Shots& shots = ability.SHOT;
  entry.Wrong(marks > 8, "only eight marks are shown");
  entry.Wrong(shots.empty() && move != 0, "a move needs a shot", "move");
  if (shots.empty()) return;
  entry.Wrong(move != 0 && Most(shots, kFired) < 4, "a move takes until the last shot is fired: give it time");
  // One shot that flies is enough to make the whole attack no blow.
  const bool isBlow = std::ranges::none_of(shots, Flies);
  Shots hurting;
  std::set<int> fired;
  std::set<std::pair<int, int>> cells;
  for (const DataAsset_Shot& shot : shots) {
    // Fired at frame 5, a shot must land at 6 or later; fired at 0, at 2 or later.
    entry.Wrong(shot.LANDING_FRAME <= std::max(shot.TRIGGER_FRAME, 1), "this lands before it is fired");
    // Shots without harm must land in order too, but they can't end an attack by a hit, so the
    // rules below leave them out.
    if (shot.VALUE <= 0) continue;
    // A blow that is fired at 5 lands at 6; landing at 7 is told.
    entry.Wrong(isBlow && shot.LANDING_FRAME > shot.TRIGGER_FRAME + 1,
                "it rests before this lands: leave out \"fired\"");
    hurting.push_back(shot);
    fired.insert(shot.TRIGGER_FRAME);
    cells.emplace(shot.RANGE_X, shot.RANGE_Y);
  }
  if (hurting.empty() || ability.ONHIT_PENETRATE) return;
  // For a foe, fewer cells than harmful shots means that some cell is struck twice. Two shots on
  // one cell at frames 5 and 15 give two frames and one cell, and are told; the same two shots on
  // different cells are a sweep and pass this test.
  const bool strikesAgain = !isHeros && fired.size() > 1 && cells.size() < hurting.size();
  // No shot may be fired once the first one has landed. With shots fired at 5 and 20 and the first
  // landing at 6, the second would be lost, as 20 >= 6; fired at 5 and 8 with the first landing at
  // 9, both get out.
  entry.Wrong(strikesAgain || Most(hurting, kFired) >= Least(hurting, kLands),
              "the first hit ends this: to go on, it needs ONHIT_PENETRATE");
}

/// The first shot of an ability lets the arrow fly. Each way to fly needs something else.
void CheckArrow(const DataAsset_PlayersAbility& ability, const Entry& entry) {
  using enum ShootEffect;
  const Shots& shots = ability.SHOT;
  const auto sent = std::ranges::find_if(shots, Flies);
  // The first shot that flies decides the kind. Without one it is NONE, and the rules for arrows
  // below don't apply.
  const ShootEffect kind = sent == shots.end() ? NONE : sent->SHOOT_EFFECT_ID;
  const bool isArc = kind == ARC_ARROW || kind == STRAIGHT_JABELIN;
  // The first shot in the list must be the earliest both to be fired and to land, ties allowed. If
  // it lands at 12 and another at 8, it is late.
  const bool isLate = shots[0].LANDING_FRAME > Least(shots, kLands) || shots[0].TRIGGER_FRAME > Least(shots, kFired);
  // The number of shots that reach the farthest column.
  const auto last = std::ranges::count(shots, Most(shots, kColumn), kColumn);
  entry.Wrong((isArc || IsArrow(kind)) && isLate, "the first shot lets it fly: none comes before");
  // First and last landing at 10 and 11 are told, at 10 and 12 they pass.
  entry.Wrong(isArc && Most(shots, kLands) - Least(shots, kLands) < 2, "an arc needs landings two frames apart");
  entry.Wrong(kind == FALL_ARROW && last < 2, "the farthest column needs two landings");
  entry.Wrong(kind == STRAIGHT_ARROW && ability.ATTACK_OPTIMIZE_RANGE_X, "a straight arrow aims for itself");
  entry.Wrong(kind == STORM_ARROW && !ability.CATEGORIZE_UNAFFECT_QUICK_ACTION,
              "a quickened storm has no time between cells: say CATEGORIZE_UNAFFECT_QUICK_ACTION", "flies");
}

void CheckAbility(const DataAsset_PlayersAbility& ability, const Entry& entry) {
  const Shots& shots = ability.SHOT;
  const auto marks = std::ranges::count(shots, true, &DataAsset_Shot::VISUALIZE_MARKER);
  // The general rules come first, with the marks counted from the shots themselves; CheckAttack
  // has to work out its marks instead.
  CheckShots(ability, true, ability.ATTACK_MOVE_GRID_VALUE, marks, entry);
  CheckArrow(ability, entry);
  const bool left = ability.COMBO_LFLICK != PlayersAbility::NONE, right = ability.COMBO_RFLICK != PlayersAbility::NONE;
  const int wait = ability.COMBO_WAIT_FRAME;
  // The fault is told at the flick that is written, since the missing one has no line.
  entry.Wrong(left != right, "flicks open in pairs: say both", left ? "lflick" : "rflick");
  // Both ends are allowed: 6 and 60 pass, 5 and 61 are told.
  entry.Wrong(left && right && (wait < 6 || wait > 60), "a flick needs 6 to 60 frames", "wait");
  // The last shot has to be fired after the first landing: if that is at 6, a last shot at 6 is
  // told and one at 7 passes.
  entry.Wrong(ability.DELAY_SLOW_MOTION && Most(shots, kFired) <= Least(shots, kLands),
              "slow motion follows a hit: fire a last shot, without harm, after it");
  // Either both are zero or neither is.
  entry.Wrong((ability.RECAST_STOCK == 0) != (ability.RECAST_FRAME == 0), "recast and stock need each other", "recast");
  entry.Wrong(ability.ATTACK_OPTIMIZE_RANGE_X && Least(shots, kColumn) < 2, "a reach that is fitted begins at 2");
}

/// All shots that a foe fires in one frame are one arrow that passes cell after cell, or one rock that falls on them
/// all.
void CheckAttack(const DataAsset_EnemysAbility& attack, const Entry& entry) {
  // A copy, as it is sorted below and the record must keep its order.
  Shots shots = attack.SHOT;
  const auto hurting = std::ranges::count_if(shots, [](const auto& shot) { return shot.VALUE > 0; });
  const bool isMarked = attack.CHARGE_VISUALIZE_TARGET_MARK && std::ranges::none_of(shots, Flies);
  // Marks are the harmful shots and the cells of a move forward: 3 shots and a move of 2 make 5. A
  // negative move adds none, so 3 shots and a move of -1 stay 3. An attack with a flying shot
  // passes 0, which turns off the limit of eight.
  CheckShots(attack, false, attack.ATTACK_MOVE_AMOUNT, isMarked ? hurting + std::max(attack.ATTACK_MOVE_AMOUNT, 0) : 0,
             entry);
  // Puts shots of one frame side by side, from the nearest column to the farthest, so that the
  // loop only has to compare neighbours.
  std::ranges::stable_sort(shots, {}, [](const auto& shot) { return std::pair(shot.TRIGGER_FRAME, shot.RANGE_X); });
  for (std::size_t i = 1; i < shots.size(); ++i) {
    const DataAsset_Shot &near = shots[i - 1], &far = shots[i];
    if (near.TRIGGER_FRAME != far.TRIGGER_FRAME) continue;
    // Below zero when the farther cell is hit first: column 2 landing at 10 and column 3 at 8 give
    // -2. An arrow may not have that, while a rock needs exactly 0.
    const int later = far.LANDING_FRAME - near.LANDING_FRAME;
    entry.Wrong(far.SHOOT_EFFECT_ID == ShootEffect::STRAIGHT_ARROW && later < 0,
                "it lands far away before it lands near");
    entry.Wrong(far.SHOOT_EFFECT_ID == ShootEffect::BIG_ROCK_METEO && later != 0, "one rock lands once");
  }
  entry.Wrong(attack.ATTACK_ELEMENT == AttackElement::BLADE && !attack.ONHIT_IGNORE_PARRY,
              "BLADE has no parry: say ONHIT_IGNORE_PARRY", "element");
  // The same least and greatest column means that the attack stays within one.
  entry.Wrong(attack.ONHIT_PERMIT_BLADE_WALK && Least(shots, kColumn) == Most(shots, kColumn),
              "a blade to walk on reaches two cells");
}

/// A figure needs a clip for each phase of each of its abilities.
template <class Record>
void CheckFigure(const Record& record, const DataRoot& data, const paper::Kit& kit, const Entry& entry) {
  constexpr float kAgain = 0.1f;  // seconds between two blows that are seen as two
  const std::string& figure = record.ANIMATION_OBJECT;
  const paper::Dress* const dress = kit.Clothes().Find(figure);
  // A record without a figure is no fault. It has no clothes either, so the loop below is skipped
  // for it.
  entry.Wrong(!dress && !figure.empty(), "nobody in art/figures.txt is " + figure, "figure");
  for (std::size_t i = 0; dress && i < record.HAS_ABILITY_ID.size(); ++i) {
    const DataAsset_Ability& ability = data.AbilityOf(record.HAS_ABILITY_ID[i]);
    const std::vector<float> blows = BlowTimes(ability);
    // Only the first and the last blow are compared: 0.5 s and 0.55 s count as one blow, 0.5 s and
    // 0.7 s as two.
    const bool strikesAgain = !blows.empty() && blows.back() - blows.front() > kAgain;
    for (const char* const phase : {"_CHARGE", "_ATTACK", "_DELAY", "_AGAIN"}) {
      const std::string clip = ability.ANIMATOR_STATE_NAME + phase;
      // The clip for striking again is needed only if the blows are far enough apart. The
      // string_view makes this compare letters, not pointers.
      const bool isPlayed = strikesAgain || phase != std::string_view("_AGAIN");
      entry.Wrong(isPlayed && !kit.Motions().Find(dress->Moves, clip), figure + " has no clip " + clip, "figure");
    }
  }
}

/// Taps alone must never stun a foe: no keeper would ever finish a blow. The game asks only once for the ability of a
/// hold, perhaps in the middle of a step.
void CheckWeapon(const DataAsset_Player& weapon, const DataRoot& data, const Entry& entry) {
  constexpr int kNeedle = 100;  // HP that a trap of needles takes from a weapon
  constexpr int kParry = 13;    // frames that a parry lasts
  constexpr int kRest = 72;     // frames: for a second after a flick, the next one does nothing
  const bool meetsNeedles = weapon.ITEM_ID != ItemName::USAGI_SWORD_ALIVE;  // he loses it before the first needle
  // 100 HP are told and 101 pass, since a needle would take all of the 100.
  entry.Wrong(weapon.HP_MAX <= kNeedle && meetsNeedles, "a needle takes 100", "hp");
  entry.Wrong(weapon.DODGE_LV < 1, "a step back would not dodge", "DODGE_LV");
  entry.Wrong(weapon.INPUT_OFF_RFLICK_DEFAULT == PlayersAbility::FlickParry && weapon.PARRY_DELAY_FRAME < kParry,
              "flicks would parry without a gap: 13 or more", "PARRY_DELAY_FRAME");
  // Goes through the abilities the weapon owns and asks which inputs lead to them. One ability may
  // be both a hold and a flick, and then has to keep both rules.
  for (const PlayersAbility name : weapon.HAS_ABILITY_ID) {
    const DataAsset_PlayersAbility& does = data.AbilityOf(name);
    const auto isAmong = [name](std::initializer_list<PlayersAbility> keys) {
      return std::ranges::count(keys, name) > 0;
    };
    // Of a hold with several lengths, the first gives nothing.
    const bool isHeld = isAmong({weapon.INPUT_OFF_HOLD_PER_ACTION[1], weapon.INPUT_ON_HOLD_PER_ACTION[1],
                                 weapon.INPUT_OFF_HOLD_DEFAULT, weapon.INPUT_ON_HOLD_DEFAULT});
    const bool isFlick = isAmong({weapon.INPUT_OFF_LFLICK_DEFAULT, weapon.INPUT_OFF_RFLICK_DEFAULT,
                                  weapon.INPUT_ON_LFLICK_DEFAULT, weapon.INPUT_ON_RFLICK_DEFAULT});
    // Both halves of a step must allow the ability, because the hold may be asked for in either.
    const bool isAnyStep = does.AVAILABLE_MOVE_FORWARD_FIRST_HARF && does.AVAILABLE_MOVE_BACKWARD_FIRST_HARF;
    // Frames from the start of the flick to the end of its wait for a combo. A charge of 10, a
    // last shot at 8 and a wait of 40 make 58, which is less than 72 and is told.
    const int until = does.CHARGE_FRAME + Most(does.SHOT, kFired) + does.COMBO_WAIT_FRAME;
    const std::string who(engine::NameOf(name));
    entry.Wrong(isHeld && !isAnyStep, who + " is held: it must be \"any_step\"", "holds");
    // Looking at the left flick is enough, as CheckAbility demands that flicks come in pairs.
    entry.Wrong(isFlick && does.COMBO_LFLICK != PlayersAbility::NONE && until < kRest,
                who + " is a flick: its combo is over before the next one counts", "lflick");
    // A stun is allowed on a flick or a hold, as long as the chain of taps doesn't reach the same
    // ability.
    entry.Wrong(does.ONHIT_FORCE_FALTER_FRAME > 0 && std::ranges::count(ClickChain(weapon, data), name) > 0,
                who + " stuns, and taps lead to it", "click");
  }
}

void CheckFoe(const DataAsset_Enemy& foe, const DataRoot& data, const Entry& entry) {
  // Part of a foe's name, the least HP for it, and the reason that is told.
  static constexpr std::tuple<std::string_view, int, std::string_view> kLeast[] = {
      {"MONUMENT", 5, "at least 5: four chains break one by one"},
      {"_DOUBLE", 2, "at least 2: the first blow leaves it 1"},
      {"SHELL_STONE", 2, "at least 2: the first blow leaves it 1"},
      {"BOSS_ASHDRIFT", 6, "at least 6: his first five hits count as one each"},
      {"BOSS_VOID_SWORD", 5000, "at least 5000: he falls by count, never by harm"}};
  // The text may stand anywhere in the name, and a foe that matches several rows has to satisfy
  // them all.
  for (const auto& [who, hp, why] : kLeast)
    entry.Wrong(foe.HP < hp && engine::NameOf(foe.ENEMY_ID).find(who) != std::string_view::npos, why, "hp");
  entry.Wrong(foe.AI_OBJECT.empty(), "without a mind he only stands there", "mind");
  // A chance without an item is told, and so is an item without a chance.
  entry.Wrong((foe.DROP_PERCENT == 0) != (foe.DROP_ITEM_ID == ItemName::NONE), "drop and chance need each other",
              "drop");
  // Each draw must fit by itself, as the sum starts again at 0. NONE costs nothing and isn't
  // looked up. Costs of 4, 3 and 3 make 10 and are told.
  for (const auto& draw : foe.DROP_ENCHANT_TABLE) {
    int cost = 0;
    for (const Gift gift : draw) cost += gift == Gift::NONE ? 0 : data.GiftOf(gift).SLOT_COST;
    entry.Wrong(cost > kGiftSlots, "these gifts need more than nine places", "gifts");
  }
}

}  // namespace

std::vector<PlayersAbility> ClickChain(const DataAsset_Player& weapon, const DataRoot& data) {
  std::vector<PlayersAbility> chain;
  PlayersAbility blow = weapon.INPUT_OFF_CLICK_DEFAULT;
  // Ends at the first blow that the weapon doesn't own or that is in the chain already. If A leads
  // to B and B back to A, the chain is A, B; without this the loop would never end. If the first
  // tap gives nothing the weapon owns, the chain is empty.
  while (std::ranges::count(weapon.HAS_ABILITY_ID, blow) > 0 && std::ranges::count(chain, blow) == 0) {
    chain.push_back(blow);
    blow = data.AbilityOf(blow).COMBO_CLICK;
  }
  return chain;
}

void CheckRecords(const DataRoot& data, const paper::Kit& kit, Faults& faults) {
  // An empty name means that no icon is wanted, so nothing is missing.
  const auto isMissing = [&kit](const char* kind, const std::string& icon) {
    return !icon.empty() && !kit.HasPicture(paper::IconName(kind, icon));
  };
  for (const auto& ability : data.PlayersAbility) CheckAbility(ability, {faults, "ability", ability.ABILITY_ID});
  for (const auto& attack : data.EnemysAbility) CheckAttack(attack, {faults, "attack", attack.ABILITY_ID});
  for (const DataAsset_Player& item : data.Player) {
    const Entry entry(faults, "item", item.ITEM_ID);
    // Only equipment has to obey the rules for weapons; figure and icons are checked for the other
    // items too.
    if (IsEquipment(item.ITEM_CATEGORY)) CheckWeapon(item, data, entry);
    CheckFigure(item, data, kit, entry);
    entry.Wrong(isMissing("item", item.ICON_UI), paper::IconName("item", item.ICON_UI) + " is not drawn", "ICON_UI");
    entry.Wrong(isMissing("item", item.ICON_2D), paper::IconName("item", item.ICON_2D) + " is not drawn", "ICON_2D");
  }
  for (const DataAsset_Enemy& foe : data.Enemy) {
    const Entry entry(faults, "foe", foe.ENEMY_ID);
    CheckFoe(foe, data, entry);
    CheckFigure(foe, data, kit, entry);
  }
  std::set<int> places;
  for (const DataAsset_Enchant& gift : data.Gifts) {
    const Entry entry(faults, "gift", gift.ENCHANT_ID);
    const int place = player::RowOf(gift.ENCHANT_ID).Book;
    entry.Wrong(isMissing("gift", gift.ICON), paper::IconName("gift", gift.ICON) + " is not drawn", "icon");
    // Gifts with place 0 or less aren't compared, so many may share it. Of two gifts with one
    // place, the later in the table is told.
    entry.Wrong(place > 0 && !places.insert(place).second, "another gift has this place in the book", "book");
  }
}
