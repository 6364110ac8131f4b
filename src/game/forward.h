#pragma once

// The names of the parts that know each other. A header that only refers to them includes this.

namespace game {

enum class ActionKey;
enum class AttackElement;
enum class Costume;
enum class Gift;
enum class Enemy;
enum class EnemysAbility;
enum class EnumBGM;
enum class EnumSE;
enum class EquipState;
enum class Direction;
enum class GuardCategory;
enum class HPCause;
enum class InvincibleKind;
enum class ItemCategory;
enum class ItemName;
enum class MoveCategory;
enum class MsgBoard;
enum class OnDamageEffect;
enum class PlayersAbility;
enum class FlowState;
enum class ShootEffect;
enum class Stage;
enum class StageCategory;
enum class TextID;
enum class Trap;
enum class StaggerKind;

struct Bullet;
struct DataAsset_Enchant;
struct DataAsset_Enemy;
struct DataAsset_EnemysAbility;
struct DataAsset_Field;
struct DataAsset_Ground;
struct DataAsset_MsgBoard;
struct DataAsset_Player;
struct DataAsset_PlayersAbility;
struct DataAsset_Shot;
struct DataAsset_Stage;
struct DataRoot;

class GameRoot;
class ItemData;
class ActorRoot;
class ShotsInFlight;
class SharedRoot;

}  // namespace game

namespace game::effect {

class Effects;

}  // namespace game::effect

namespace game::enemy {

struct Parameters;
struct Receivers;

class Behaviour;
class EnemyList;
class EnemyRoot;
class EnemyLogic;
class Grid;
class HP;

}  // namespace game::enemy

namespace game::enemy::view {

class DrawnPlace;
class ViewRoot;

}  // namespace game::enemy::view

namespace game::player {

enum class Equipped;

struct Combo;
struct HoldList;
struct LogicReceiver;

class Action;
class CatchTimer;
class FlowRequests;
class Gifts;
class Grid;
class HP;
class Input;
class Inventory;
class ItemCollection;
class Parameter;
class PlayerLogic;
class PlayerParts;
class Recast;
class ShootArrow;

}  // namespace game::player

namespace game::player::view {

class PlayerAnimation;
class PlayerView;

}  // namespace game::player::view

namespace game::save {

class SaveData;
class Options;

}  // namespace game::save

namespace game::sound {

class SoundRoot;

}  // namespace game::sound

namespace game::stage {

struct Drop;
struct Cell;

class DropItem;
class DropItemList;
class Ground;
class StageLogic;
class TrapSlot;
class Traps;

}  // namespace game::stage

namespace game::stage::view {

class ViewRoot;

}  // namespace game::stage::view

namespace game::ui {

class UIRoot;

}  // namespace game::ui

namespace game::world {

class WorldRoot;

}  // namespace game::world
