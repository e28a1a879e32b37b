/*
 * Creates a battle's live objects and answers what creating them needs to know: the monster limit,
 * drop redirects, weapon skills, portals and chance. Shots, zones and ground warnings share one
 * path: the type in the description picks an entry of a kind table, the entry spawns from the
 * pool, and the object is initialised and then listed. Actors go from table row to constants to
 * pool, and their colliders are registered last, in the map through which physics queries find
 * them. A player is listed before its Init, a monster after it. A failed lookup or spawn is passed
 * on as null, and nothing is listed for it.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/combat/chains/ChainDispatcher.h"
#include "battle/combat/drops/FieldDropItem.h"
#include "battle/combat/shots/ActorImpactProjectile.h"
#include "battle/combat/shots/HomingProjectile.h"
#include "battle/combat/shots/HowitzerProjectile.h"
#include "battle/combat/shots/NormalProjectile.h"
#include "battle/combat/shots/PhysicsProjectile.h"
#include "battle/combat/telegraphs/IndicatorBase.h"
#include "battle/combat/telegraphs/IndicatorData.h"
#include "battle/combat/zones/AntiProjectileAreaEffect.h"
#include "battle/combat/zones/MovingAreaEffect.h"
#include "battle/combat/zones/PassiveAreaEffect.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/Portal.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "gamedesign/battle/combat/AreaEffectData.h"
#include "gamedesign/battle/combat/ProjectileData.h"
#include "gamedesign/tables/InGameItemTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/WeaponSkillConstants.h"
#include "kit/pools/NativeObjectPool.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"

namespace {

using EMonsterType = MonsterActorTable::EMonsterType;

// Monsters allowed beyond SpawnMaxCount when the caller asks for the higher limit. 64 bits wide,
// so that the sum cannot overflow and compares as signed with std::ssize.
constexpr std::int64_t OverCount = 50;

// One kind of shot, zone or ground warning: its template, and the pool that it comes from.
template <class Base>
struct Kind
{
    std::string_view address;
    Base* (*spawn)(std::string_view address);
};

// Gives the spawners of different classes one signature, so that they fit in one table; the pool
// is still asked for the exact class T.
template <class Base, class T = Base>
Base* SpawnAs(std::string_view address)
{
    return GameLogicHandler::ObjectPool().Spawn<T>(address);
}

// Each in the order of its enumeration.
constexpr Kind<ProjectileBase> ProjectileKinds[] = {
    {"NormalProjectile", SpawnAs<ProjectileBase, NormalProjectile>},
    {"HomingProjectile", SpawnAs<ProjectileBase, HomingProjectile>},
    {"HowitzerProjectile", SpawnAs<ProjectileBase, HowitzerProjectile>},
    {"ActorImpactProjectile", SpawnAs<ProjectileBase, ActorImpactProjectile>},
    {"PhysicsProjectile", SpawnAs<ProjectileBase, PhysicsProjectile>},
};
constexpr Kind<AreaEffectBase> AreaEffectKinds[] = {
    {"PullingAreaEffect", SpawnAs<AreaEffectBase, PullingAreaEffect>},
    {"PassiveAreaEffect", SpawnAs<AreaEffectBase, PassiveAreaEffect>},
    {"AntiProjectileAreaEffect", SpawnAs<AreaEffectBase, AntiProjectileAreaEffect>},
    {"PushingAreaEffect", SpawnAs<AreaEffectBase, PushingAreaEffect>},
};
// All three are plain IndicatorBase objects and differ only in their template.
constexpr Kind<IndicatorBase> IndicatorKinds[] = {
    {"FX_Indicator_Circle", SpawnAs<IndicatorBase>},
    {"FX_Indicator_Box", SpawnAs<IndicatorBase>},
    {"FX_Indicator_Tube", SpawnAs<IndicatorBase>},
};

// Count is deduced from the table, so the bound follows when an entry is added. A negative type
// turns into a huge index and fails the same test: with five projectile kinds, both 5 and -1 log
// once and give null.
template <class Base, std::size_t Count, class Type>
Base* SpawnKind(const Kind<Base> (&kinds)[Count], Type type, std::string_view typeName)
{
    if (const auto index = static_cast<std::size_t>(type); index < Count)
        return kinds[index].spawn(kinds[index].address);
    engine::Log::WarningOnce(engine::Format("There is no {0} {1}", typeName, static_cast<std::int32_t>(type)));
    return nullptr;
}

// What its Init creates comes before it in the list.
template <class T, class Desc, class Listed>
T* InitAndList(T* object, const Desc& desc, std::vector<Listed*>& list)
{
    // Null is let through, so callers can hand over a spawn's result unchecked.
    if (object != nullptr) {
        object->Init(desc);
        list.push_back(object);
    }
    return object;
}

template <class Row>
const Row* FindActorRow(std::int32_t id)
{
    const Row* row = Row::Find(id);
    if (row == nullptr)
        engine::Log::WarningOnce(engine::Format("{0} has no row {1}", engine::RecordOf<Row>().Name(), id));
    return row;
}

}

// Needs a run under way, as LogicDesc throws without one. The row, its constants and the template
// must all be found before anything is listed.
PlayerActor* GameLogicManager::CreatePlayerActor(std::int32_t id, engine::Vector3 position, engine::Quaternion rotation,
                                                 std::string_view overrideAI, std::string_view overrideStatusID)
{
    const auto* row = FindActorRow<PlayerActorTable>(id);
    PlayerActor* player = row != nullptr ? SpawnPlayer(*row, position, rotation) : nullptr;
    if (player == nullptr)
        return nullptr;
    // SpawnPlayer has listed the player by now, so code that runs inside Init can already reach it
    // through Player().
    player->Init(*row, EGameLogicMode::InGame, overrideAI, overrideStatusID);
    player->InitOutGameInfo(LogicDesc());
    RegisterColliders(*player);
    return player;
}

MonsterActor* GameLogicManager::CreateMonsterActor(std::int32_t id, engine::Vector3 position,
                                                   engine::Quaternion rotation)
{
    const auto* row = FindActorRow<MonsterActorTable>(id);
    if (row == nullptr)
        return nullptr;
    // Chests and products ignore the rotation asked for and face against the world's forward axis,
    // whichever way their spawn point is turned.
    if (row->monsterType == EMonsterType::Chest || row->monsterType == EMonsterType::Product)
        rotation = engine::Quaternion::LookRotation(-engine::Vector3::Forward());
    MonsterActor* monster = SpawnMonster(*row, position, rotation);
    if (monster == nullptr)
        return nullptr;
    monster->Init(*row, EGameLogicMode::InGame, {}, {});
    monster->MC().SetPosition(position);
    // Both lists must hold the same monsters, so whatever adds or removes one has to touch both.
    // SpawnMonster has refused types outside the array, which keeps the index below in range.
    ActiveMonsterList.push_back(monster);
    ActiveMonsterByType[static_cast<std::size_t>(row->monsterType)].push_back(monster);
    RegisterColliders(*monster);
    return monster;
}

PlayerActor* GameLogicManager::SpawnPlayer(const PlayerActorTable& row, engine::Vector3 position,
                                           engine::Quaternion rotation)
{
    // Looked up before the spawn, so that no object is taken from the pool for a row that cannot
    // be initialised.
    if (PlayerActor::FindConstants(row) == nullptr)
        return nullptr;
    auto* player = GameLogicHandler::ObjectPool().Spawn<PlayerActor>(row.templateName, position, rotation);
    if (player != nullptr)
        ActivePlayerList.push_back(player);
    return player;
}

MonsterActor* GameLogicManager::SpawnMonster(const MonsterActorTable& row, engine::Vector3 position,
                                             engine::Quaternion rotation)
{
    // The type indexes ActiveMonsterByType later on. As an unsigned value, a negative type is
    // refused along with 7 and above.
    if (static_cast<std::size_t>(row.monsterType) >= MonsterTypeCount) {
        engine::Log::WarningOnce(engine::Format("Monster {0} is of no known type", row.ID));
        return nullptr;
    }
    if (MonsterActor::FindConstants(row) == nullptr)
        return nullptr;
    return GameLogicHandler::ObjectPool().Spawn<MonsterActor>(row.templateName, position, rotation);
}

// Either collider leads to the same actor. Assigning replaces an older entry, so an actor that
// comes back from the pool with the same instance IDs takes them over.
void GameLogicManager::RegisterColliders(Actor& actor)
{
    m_colliderActorDict[actor.MC().Collider().InstanceID()] = &actor;
    m_colliderActorDict[actor.MC().HitCollider().InstanceID()] = &actor;
}

ProjectileBase* GameLogicManager::CreateProjectile(const ProjectileDesc& desc)
{
    // A description without data gives null without a log line; an unknown type is logged by
    // SpawnKind.
    if (desc.projectileData == nullptr)
        return nullptr;
    return InitAndList(SpawnKind(ProjectileKinds, desc.projectileData->Type(), "projectile type"), desc,
                       ProjectileList);
}

AreaEffectBase* GameLogicManager::CreateAreaEffect(const AreaEffectDesc& desc)
{
    if (desc.data == nullptr)
        return nullptr;
    return InitAndList(SpawnKind(AreaEffectKinds, desc.data->Type(), "area effect type"), desc, AreaEffectList);
}

// Has neither kinds nor a template: it is a native object from a pool of its own.
ChainDispatcher* GameLogicManager::CreateChainDispatcher(const ChainDispatcherDesc& desc)
{
    return InitAndList(CorvexSDK::NativeObjectPool<ChainDispatcher>::Instance().Spawn(), desc, ChainDispatcherList);
}

IndicatorBase* GameLogicManager::CreateIndicator(const IndicatorData& data)
{
    return InitAndList(SpawnKind(IndicatorKinds, data.event.indicatorType, "shapeType"), data, IndicatorList);
}

// Takes the ID as it is. A redirect applies only if the caller has passed the ID through
// CorrectDropItemID first.
void GameLogicManager::CreateFieldDropItem(std::int32_t dropTableID, engine::Vector3 spawnPosition,
                                           engine::Quaternion actorRotation)
{
    const InGameItemTable* row = InGameItemTable::Find(dropTableID);
    if (row == nullptr)
        return;
    // The row's offset is in the actor's own space: (0, 0, 1) puts the drop one unit ahead of the
    // actor, whichever way it faces.
    const engine::Vector3 position = spawnPosition + actorRotation * row->positionOffset;
    InitAndList(GameLogicHandler::ObjectPool().Spawn<FieldDropItem>(row->template_, position), *row, FieldDropItemList);
}

// True means full. With a SpawnMaxCount of 100 that is from 100 listed monsters on, or from 150
// with useOverCount. It counts whatever is still listed, and CreateMonsterActor does not ask it.
bool GameLogicManager::CheckMonsterCountMax(bool useOverCount) const
{
    return std::ssize(ActiveMonsterList) >= InGameConstants().SpawnMaxCount + (useOverCount ? OverCount : 0);
}

// Follows one redirect only: with 1 to 2 and 2 to 3 on record, 1 gives 2. An ID without a redirect
// comes back unchanged.
std::int32_t GameLogicManager::CorrectDropItemID(std::int32_t dropTableID) const
{
    const auto redirect = m_changeIngameItemDropGroupDict.find(dropTableID);
    return redirect != m_changeIngameItemDropGroupDict.end() && redirect->second > 0 ? redirect->second : dropTableID;
}

void GameLogicManager::ChangeIngameItemDropGroup(std::int32_t targetID, std::int32_t changeID)
{
    // Ending a redirect keeps its entry with the value 0 or less, which CorrectDropItemID passes
    // over.
    m_changeIngameItemDropGroupDict[targetID] = changeID;
}

const PlayerSkillData* GameLogicManager::GetWeaponSkill(std::string_view weapon, std::string_view skillID,
                                                        std::int32_t level)
{
    // The asset is named after the weapon: "Bow" would look for "BowConstants".
    const auto skills =
        GameLogicHandler::Resource().Constants().FindConstants<WeaponSkillConstants>(std::string(weapon) + "Constants");
    if (skills == nullptr)
        return nullptr;
    const auto levels = skills->SkillDict.find(std::string(skillID));
    if (levels == skills->SkillDict.end())
        return nullptr;
    for (const auto& skill : levels->second) {
        // A levelMax below levelMin counts as levelMin, so 5 and 0 match level 5 alone. Where
        // ranges overlap, the first entry wins. The pointer returned does not keep the skill
        // alive.
        if (skill != nullptr && level >= skill->levelMin && level <= std::max(skill->levelMin, skill->levelMax))
            return skill.get();
    }
    return nullptr;
}

// Starts afresh from the scene, which also drops portals registered by hand before; register those
// after this call.
void GameLogicManager::FindPortal()
{
    m_portals = engine::SceneManager::FindComponents<Portal>();
    m_colliderPortalDict.clear();
    for (Portal* portal : m_portals) {
        // A portal without a collider stays in m_portals, but TryGetPortal cannot find it.
        if (const auto* collider = portal->GetComponent<engine::Collider>())
            RegisterColliderPortal(collider->InstanceID(), *portal);
    }
}

void GameLogicManager::RegisterColliderPortal(std::int32_t instanceID, Portal& portal)
{
    m_colliderPortalDict[instanceID] = &portal;
}

// Always writes the output: null when the answer is false.
bool GameLogicManager::TryGetPortal(std::int32_t instanceID, Portal*& portal) const
{
    const auto found = m_colliderPortalDict.find(instanceID);
    portal = found != m_colliderPortalDict.end() ? found->second : nullptr;
    return portal != nullptr;
}

// Takes the first visible one in scene search order. A portal that was only registered by its
// collider is not looked at.
bool GameLogicManager::TryGetVisiblePortal(Portal*& portal) const
{
    const auto found =
        std::ranges::find(m_portals, ObjectVisibleHandler::EVisibleState::Visible, &Portal::CurrentState);
    portal = found != m_portals.end() ? *found : nullptr;
    return portal != nullptr;
}

bool GameLogicManager::SuccessOrNot(std::int32_t probability, std::int32_t maxValue)
{
    // One draw from 0 to maxValue inclusive. With 30 of 100, the rolls 0 to 30 succeed, 31 cases
    // of 101; a probability of 0 still succeeds on a roll of 0.
    const std::int32_t roll = RollDice(0, maxValue + 1);
    const float threshold =
        static_cast<float>(probability) / static_cast<float>(maxValue) * static_cast<float>(maxValue);
    // Dividing and multiplying back can leave the float slightly beside the whole number; rounding
    // restores it before the comparison.
    return engine::SaturateToInt32(engine::RoundHalfToEven(threshold)) >= roll;
}
