/*
 * Sets up the pools of plain objects and hands out action events by kind. Each creation goes
 * through AddNativePool, which initialises the pool under its category node and puts it on the
 * list that BeginStep and CleanUp walk. Event pools are also entered in m_eventPools by number,
 * where SpawnEvent finds them through SpawnOfKind. Projectile options, sounds, bone overrides and
 * chains get no such map.
 */
#include "battle/action/events/ArtEvents.h"
#include "battle/action/events/AttackEvents.h"
#include "battle/action/events/CameraEvents.h"
#include "battle/action/events/MovementEvents.h"
#include "battle/action/events/ServiceEvents.h"
#include "battle/action/events/StateEvents.h"
#include "battle/actors/body/BoneController.h"
#include "battle/combat/chains/ChainDispatcher.h"
#include "battle/combat/shots/options/ChainDispatchOption.h"
#include "battle/combat/shots/options/CreateProjectileOption.h"
#include "battle/combat/shots/options/ExplosionOption.h"
#include "battle/combat/shots/options/SummonOption.h"
#include "battle/flow/pools/ObjectPool.h"
#include "battle/flow/sound/SoundInfo.h"
#include "engine/Log.h"
#include "engine/scene/SceneObject.h"

#include <cxxabi.h>

namespace Tarnwick {

using namespace CorvexSDK::Legacy::Action;
using namespace CorvexSDK::Legacy::Action::GameDesign;

namespace {

// Without namespaces and enclosing classes.
std::string ShortName(const std::type_info& type)
{
    // The demangled text is allocated with malloc, hence free as the deleter. It is null on
    // failure, and then the mangled name is used.
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                           &std::free);
    const std::string_view full = name ? name.get() : type.name();
    // A name ending in "SoundManager::SoundInfo" becomes "SoundInfo". Without a colon rfind gives
    // npos, and npos + 1 wraps to 0, which keeps the whole name.
    return std::string(full.substr(full.rfind(':') + 1));
}

}

CorvexSDK::NativePool& ObjectPool::AddNativePool(NativePool& pool, const std::type_info& type,
                                                 std::string_view category, NativePool::EReuse reuse)
{
    pool.Init(*m_nativeCategory->FindBelow(category), ShortName(type), CorvexSDK::EngineObjectPool::DefaultCapacity,
              reuse);
    // Being on this list is what lets BeginStep and CleanUp reach the pool. The list holds
    // pointers and does not own the pools.
    return *m_nativePoolList.emplace_back(&pool);
}

CorvexSDK::PooledObject* ObjectPool::SpawnOfKind(const PoolsByKind& pools, std::int32_t kind, std::string_view failure)
{
    if (const auto found = pools.find(kind); found != pools.end())
        return found->second->SpawnObject();
    engine::Log::WarningOnce(failure);
    return nullptr;
}

void ObjectPool::CreateActionEventPools()
{
    // The fold makes one pool per class, from left to right. Should two classes give the same
    // TypeNumber, the later one takes the map entry, though both pools stay on the list.
    const auto add = [this]<class... Events>(std::string_view category) {
        ((m_eventPools[Events::TypeNumber()] = CreateEventPool<Events>(category)), ...);
    };
    add.operator()<EffectEvent, SoundEvent, CameraEvent, ScaleEvent, CameraAnimationEvent, HideMeshEvent,
                   HideColliderEvent, FeedbackEvent>("ArtEvent");
    add.operator()<AttackEvent, GroupProjectileEvent, InstantTimeScaleEvent, RemoveActorTimeScaleEvent, InvincibleEvent,
                   TeleportEvent, ShakeCameraEvent, CollisionProductEvent, ReactionStatusEvent,
                   OverrideRotateSpeedEvent, IndicatorEvent, MoveEvent, MoveInputEvent, EnableMoveEvent,
                   EnableAttackEvent, EnableSkillEvent, ApplyPassiveEvent, ApplyFunctionEvent, IgnoreTargetEvent,
                   SuicideEvent, TargetRotateEvent, ColliderRadiusEvent, DamageImmuneEvent>("GameDesignEvent");

    using EKind = GameDesignEventData::EGameDesignEventType;
    // All four projectile kinds are served by one class, so its pool is created once and entered
    // four times. Creating it per kind would initialise the same pool again and list it
    // repeatedly.
    NativePool* shots = CreateEventPool<CreateProjectileEvent>("GameDesignEvent");
    for (const auto kind :
         {EKind::NormalProjectile, EKind::HomingProjectile, EKind::HowitzerProjectile, EKind::PhysicsProjectile})
        m_eventPools[static_cast<std::int32_t>(kind)] = shots;
}

void ObjectPool::CreateOtherNativePools()
{
    // The returned pools are not kept, as nothing here looks them up by kind. The calls still
    // matter, for they initialise the pools and list them.
    CreateEventPool<ExplosionOption>("ProjectileOption");
    CreateEventPool<CreateProjectileOption>("ProjectileOption");
    CreateEventPool<SummonOption>("ProjectileOption");
    CreateEventPool<ChainDispatchOption>("ProjectileOption");
    CreateEventPool<SoundManager::SoundInfo>("SoundInfo");
    CreateEventPool<LocalPositionBoneOverride>("BoneOverride");
    CreateEventPool<LocalRotationBoneOverride>("BoneOverride");
    CreateEventPool<LocalScaleBoneOverride>("BoneOverride");
    CreateEventPool<FixedBoneOverride>("BoneOverride");
    CreateEventPool<ChainDispatcher>("Chain");
}

ObjectPool::EventBase* ObjectPool::SpawnEvent(std::int32_t typeHash)
{
    // The cast is unchecked: m_eventPools may hold only pools whose class derives from EventBase.
    // A null passes through as null.
    return static_cast<EventBase*>(SpawnOfKind(m_eventPools, typeHash, "SpawnArtEvent type not match"));
}

void ObjectPool::DespawnEvent(EventBase& clone)
{
    clone.Despawn();
}

}
