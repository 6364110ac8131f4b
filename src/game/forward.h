#pragma once

// The names of the parts that know each other. A header that only refers to them includes this.

// The lists of `core/names.h`, which only those include who name a member.
namespace ENUM {
enum class ActionKey;
enum class AttackElement;
enum class Costume;
enum class Enchant;
enum class Enemy;
enum class EnemysAbility;
enum class EquipState;
enum class FB;
enum class GuardCategory;
enum class HP_UpdateFactor;
enum class InbincibleCategory;
enum class ItemCategory;
enum class ItemName;
enum class Language;
enum class MoveCategory;
enum class MsgBoard;
enum class OnDamageEffect;
enum class PlayersAbility;
enum class Schedule;
enum class ShootEffect;
enum class Stage;
enum class StageCategory;
enum class TextID;
enum class Trap;
enum class WobbleCategory;
}  // namespace ENUM
namespace SoundSystem {
enum class EnumBGM;
enum class EnumSE;
}  // namespace SoundSystem

struct DataAsset_Player;
struct DataAsset_Shot;
struct DataAsset_PlayersAbility;
struct DataAsset_Enemy;
struct DataAsset_EnemysAbility;
struct DataAsset_Enchant;
struct DataAsset_Stage;
struct DataAsset_Field;
struct DataAsset_MsgBoard;
namespace DataAsset {
struct Root;
}

namespace GameSystem {
class ComponentRoot;
class UIRoot;
}  // namespace GameSystem
namespace GameSystem::World2D {
class World2DRoot;
}

namespace GenericUtility {
class ItemData;
}

namespace GameSystem::Singleton {
class SingletonRoot;
}
namespace GameSystem::Singleton::BinarySaveData {
class BinarySaveData;
}
namespace GameSystem::World2D::Stage::Logic {
class LogicRoot;
}
namespace GameSystem::World2D::Stage::Logic::Field {
class Field;
struct Ground;
}  // namespace GameSystem::World2D::Stage::Logic::Field
namespace GameSystem::World2D::Stage::Logic::DropItem {
class DropItem;
class DropItemList;
}  // namespace GameSystem::World2D::Stage::Logic::DropItem
namespace GameSystem::World2D::Stage::Logic::StageObject::Trap {
class Trap;
class TrapElement;
}  // namespace GameSystem::World2D::Stage::Logic::StageObject::Trap

namespace GameSystem::World2D::Stage::View {
class ViewRoot;
}

namespace GameSystem::World2D::PhantomObject {
class PhantomObjectRoot;
}

namespace GameSystem::World2D::PhantomObject::ComponentLogic {
struct Bullet;
}
namespace GameSystem::World2D::PhantomObject::ComponentLogic::ActionLogicManager {
class Root;
}

namespace GameSystem::World2D::PhantomObject::Player::Model {
class PlayerModel;
class PlayerParts;
class ShootArrow;
struct Combo;
}  // namespace GameSystem::World2D::PhantomObject::Player::Model
namespace GameSystem::World2D::PhantomObject::Player::Model::BunNageCatchTimer {
class BunNageCatchTimer;
}
namespace GameSystem::World2D::PhantomObject::Player::Model::Recast {
class Recast;
}
namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant {
class EnchantVariantStates;
}
namespace GameSystem::World2D::PhantomObject::Player::Model::Grid {
class Grid;
}
namespace GameSystem::World2D::PhantomObject::Player::Model::HP {
class HP;
}
namespace GameSystem::World2D::PhantomObject::Player::Presenter {
struct ModelReceiver;
}
namespace GameSystem::World2D::PhantomObject::Player::View {
class PlayerAnimation;
class PlayerView;
}

namespace GameSystem::World2D::PhantomObject::Enemy {
class EnemyManager;
class EnemyMediatorRoot;
}  // namespace GameSystem::World2D::PhantomObject::Enemy
namespace GameSystem::World2D::PhantomObject::Enemy::Logic {
class LogicRoot;
}
namespace GameSystem::World2D::PhantomObject::Enemy::Logic::Parameter {
struct Table;
}
namespace GameSystem::World2D::PhantomObject::Enemy::View {
class ViewRoot;
class Tween;
}  // namespace GameSystem::World2D::PhantomObject::Enemy::View
namespace GameSystem::World2D::PhantomObject::Enemy::Mediator {
struct Receivers;
}
namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {
class Behaviour;
}
