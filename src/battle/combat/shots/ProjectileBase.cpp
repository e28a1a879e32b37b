/*
 * Runs the life of a pooled shot. Init overwrites the state of its last use, starts effect and
 * options, lets the kind place itself through Launch and hits what it already touches.
 * CustomUpdate advances timers, options and size, then tests duration and floor, and only then
 * calls Move. Done marks the end and stops the zone, while CleanUp gives back the effect, the
 * options and the shot itself. Between those two the object stays usable, so a hit that ends the
 * shot can return through its callers.
 */
#include "battle/combat/shots/ProjectileBase.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/combat/TriggerDepth.h"
#include "battle/combat/shots/TargetRuleLookDirectionCalculator.h"
#include "battle/combat/shots/options/ProjectileOptionBase.h"
#include "battle/combat/zones/AreaEffectBase.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "gamedesign/battle/KindConversions.h"
#include "gamedesign/battle/combat/ReactionInfo.h"
#include "gamedesign/tuning/AreaEffectConstants.h"

#include <algorithm>

using engine::Vector3;
using EShape = ProjectileData::EShape;

namespace {

// Shots that fire more than one like themselves would fill the memory within seconds.
constexpr std::size_t MostShots = 10000;

// The limit itself is already too many: a list of 9999 passes, one of 10000 does not.
bool HasRoomForShot()
{
    if (GameLogicHandler::Logic().ProjectileList.size() < MostShots)
        return true;
    engine::Log::WarningOnce("Too many shots are in flight; further ones are dropped");
    return false;
}

}

ENGINE_DESCRIBE(ProjectileBase, "ProjectileBase")
{
    record.Base<engine::Component>();
}

void ProjectileBase::Init(const Desc& desc)
{
    TakeDescription(desc);
    // A named local, so it lives until Init returns and spans Launch and the first hits as well.
    const TriggerDepth depth(desc.reactionInfo->UID);
    // TakeDescription has set the effect key to 0 by now, so a shot that is turned down here does
    // not make CleanUp stop the effect of its last use.
    m_isDone = depth.IsTooDeep() || !HasRoomForShot();
    if (m_isDone)
        return;

    const ProjectileData& data = *m_baseData;
    m_effectKey = GameLogicHandler::Effect().PlayProjectileEffectFromInGame(
        data.effect, m_stageClock, data.effectOffset, {}, data.effectScale, &GetTransform());
    m_sizeChanger.InitChangeData(data, m_effectKey);
    m_snowBall.Init();
    GrowOverlapRoom();
    ClearHitEffectInterval();
    StartOptions();

    // TurnedOffsetPos dereferences the offset actor without a test, so the caster stands in for a
    // missing one before Launch sees the description.
    Desc placed = desc;
    if (placed.offsetActor == nullptr)
        placed.offsetActor = desc.caster;
    m_isDone = !Launch(placed);
    if (m_isDone)
        return;
    ProcessHit();
    // The first hits may have used up hitCount. A zone made after that would not be ended by Done,
    // which acts only once.
    if (!m_isDone && data.useAreaEffect && data.areaEffectSpawnType == EAreaEffectSpawnType::Init)
        CreateAreaEffect();
}

// The object is reused, so state that belongs to one flight has to be set again here. It runs
// before anything in Init can fail, which lets CleanUp work on a shot that was never launched.
void ProjectileBase::TakeDescription(const Desc& desc)
{
    const ProjectileData& data = *desc.projectileData;
    m_projectileKey = GameLogicHandler::Logic().GenerateUID();
    GetTransform().SetLocalScale(Vector3::One());
    m_caster = desc.caster;
    m_parentProjectile = desc.parentProjectile;
    m_baseData = &data;
    m_reactionInfo = desc.reactionInfo;
    m_skillInfo = desc.skillInfo;
    m_skillActionUID = desc.skillActionUID;
    m_speedMultiplier = desc.speedMultiplier;
    m_stageClock = GameLogicHandler::Clock().LevelDesignClock();

    m_isFirstFrame = true;
    m_hasScreenIndicator = false;
    m_effectKey = 0;
    m_elapsedTime = 0;
    m_interval = data.interval;
    m_hitCount = 0;
    m_wallReflectCount = 0;
    m_speedScale = 1;
    m_moveDirection = {};

    m_finalPosOffset = data.positionOffset + desc.addPos;
    const Vector3 added = desc.addRot.ToEuler();
    // The target rule's angles replace the shot's own, they are not summed; the description's turn
    // is added to either. A yaw of 30 with an added 15 gives 45. Roll is dropped.
    m_launchAngles = {(data.useTargetRule ? data.targetRule.rotationXAngle : data.rotationXAngle) + added.x,
                      (data.useTargetRule ? data.targetRule.rotationYAngle : data.rotationYAngle) + added.y, 0};
    SetHitActorType(
        Script::Extension::EHitActorTypeExtension::Override({}, data.overrideHitActorType, desc.caster->ActorType()));
}

// Two colliders for each unit of the ground that it covers.
void ProjectileBase::GrowOverlapRoom()
{
    constexpr std::int32_t Least = 50;
    constexpr std::int32_t MostUnits = 5000;
    const ProjectileData& data = *m_baseData;
    // For a circle or tube this is the square around it. Radius 5 covers 100 units, so room for
    // 201 colliders; a box of 4 by 5 would need 41 and gets the least, 50. The cap of 5000 units
    // limits the room to 10001.
    const float area = data.shape == EShape::Box ? data.size.x * data.size.z : 4 * data.radius * data.radius;
    const auto room =
        static_cast<std::size_t>(std::max(Least, 2 * std::clamp(engine::SaturateToInt32(area), 1, MostUnits) + 1));
    // Only ever grows, so a reused shot keeps the room of its largest use.
    if (m_overlapColliderArray.size() < room)
        m_overlapColliderArray.resize(room);
    m_targets.reserve(Least);
    m_ignoredHits.reserve(Least);
}

void ProjectileBase::StartOptions()
{
    for (const auto& entry : m_baseData->ProjectileOptions) {
        if (ProjectileOptionBase* option = entry ? ProjectileOptionBase::Start(*entry, *this) : nullptr)
            m_options.push_back(option);
    }
}

// A missing or unknown key costs only the zone: it is logged and the shot flies on.
void ProjectileBase::CreateAreaEffect()
{
    const std::string& key = m_baseData->areaEffectKey;
    if (key.empty())
        return engine::Log::WarningOnce("키가 유효하지 않습니다.");
    GameLogicManager& logic = GameLogicHandler::Logic();
    const auto& definitions = logic.AreaEffectConstants().areaEffectDatas;
    const auto found = definitions.find(key);
    if (found == definitions.end() || !found->second)
        return engine::Log::WarningOnce(key + "는 존재하지 않는 키 값입니다.");
    m_areaEffect = logic.CreateAreaEffect({m_caster.Get(), this, found->second.get()});
}

void ProjectileBase::LogWrongData() const
{
    engine::Log::WarningOnce(engine::Format("{0}가 올바르지 않습니다.", "ProjectileData " + m_reactionInfo->UID));
}

Vector3 ProjectileBase::GetOffsetPos(const Desc& desc)
{
    return desc.parentProjectile != nullptr ? desc.parentProjectile->Position() : desc.offsetActor->MC().Position();
}

// With a parent the two sources differ: the place is the parent's, the turn is still the offset
// actor's.
Vector3 ProjectileBase::TurnedOffsetPos(const Desc& desc) const
{
    return GetOffsetPos(desc) + desc.offsetActor->GetTransform().Rotation() * m_finalPosOffset;
}

// Call it once the shot stands at its start, as the calculator takes Position(). The target rule
// wins over aimTarget, and an empty result leaves the choice to the caller.
std::optional<Vector3> ProjectileBase::Aim(const Desc& desc) const
{
    const TargetRuleLookDirectionCalculator calculator{desc, Position(), m_launchAngles};
    if (m_baseData->useTargetRule)
        return calculator.CalculateTargetRuleLookDir();
    // What is thrown also goes towards a target that cannot be hit just now.
    const ProjectileData::EType type = m_baseData->Type();
    const bool isThrown = type == ProjectileData::EType::Howitzer || type == ProjectileData::EType::Physics;
    if (m_baseData->aimTarget && (isThrown ? desc.caster->TargetActor() != nullptr : desc.caster->HasTarget()))
        return calculator.ToTarget();
    return {};
}

// Afterwards the direction has length 1, even where a kind had set a longer one. Reflect relies on
// this too, so a bounce also resets that length.
void ProjectileBase::Head(Vector3 direction)
{
    GetTransform().LookAlong(direction);
    m_moveDirection = direction.Normalized();
}

// The first-frame flag is tested last on purpose: while the game is paused the condition stops
// earlier, and the skip is saved for the first step that counts.
bool ProjectileBase::CustomUpdate(float frameTime)
{
    // Speeds change per step, whatever its length: a pause must not count as steps.
    if (m_isDone || GameLogicHandler::Logic().IsStepPaused() || std::exchange(m_isFirstFrame, false))
        return false;
    SetScreenIndicator();
    const ProjectileData& data = *m_baseData;
    m_clockStep = Clock().TimeScale() * frameTime;
    // With a time scale of 0.5, a frame of 0.02 and a multiplier of 2, m_clockStep is 0.01 and dt
    // is 0.02. Without useCasterClock the multiplier has no effect here.
    const float dt = data.useCasterClock ? m_clockStep * m_speedMultiplier : m_clockStep;

    m_hitEffectInterval -= dt;
    if (m_hitEffectInterval <= 0)
        ClearHitEffectInterval();
    for (ProjectileOptionBase* option : m_options)
        option->CustomUpdate(dt);
    if (data.useSnowBall)
        m_snowBall.CustomUpdate(dt);
    // Comes before the floor test and Move, so both work with the radius of this step.
    m_sizeChanger.UpdateChangeSize(dt);

    m_elapsedTime += dt;
    // Tested before Move, so in the step that reaches the duration it neither moves nor looks for
    // targets.
    if (m_elapsedTime >= data.duration) {
        FinishDuration();
        return false;
    }
    // Landing does not skip Move, so targets at the point of impact are still looked for in this
    // step.
    if (data.useFloorImpact && TouchesFloor())
        OnHitFloor();
    Move(dt);
    return true;
}

void ProjectileBase::SetScreenIndicator()
{
    if (!std::exchange(m_hasScreenIndicator, true) && m_baseData->useScreenIndicator)
        GameLogicHandler::Logic().IEntityUI().SetIndicator(GetTransform(), m_baseData->screenIndicatorIcon,
                                                           m_baseData->inactiveWhenScreenOut);
}

bool ProjectileBase::TouchesFloor() const
{
    const ProjectileData& data = *m_baseData;
    const float reach = data.shape == EShape::Circle ? Radius() : data.size.y;
    // A circle of radius 0.6 touches at height 0.5, since 0.5 - 0.6 is below 0. With the ignore
    // flag its centre has to come down to 0.
    return Position().y - (data.ignoreColliderSizeFromFloorImpact ? 0 : reach) <= 0;
}

void ProjectileBase::OnHitFloor()
{
    for (ProjectileOptionBase* option : m_options)
        option->OnHitScenery();
    Done();
}

void ProjectileBase::FinishDuration()
{
    for (ProjectileOptionBase* option : m_options)
        option->OnFinishDuration();
    Done();
}

void ProjectileBase::Done()
{
    // The flag is set before anything else runs, so a call that comes back here from the zone or
    // OnDone returns at once.
    if (std::exchange(m_isDone, true))
        return;
    if (const engine::Ref<AreaEffectBase> zone = std::exchange(m_areaEffect, nullptr))
        zone->Done();
    m_sizeChanger.ResetRadius();
    m_snowBall.Release();
    OnDone();
}

// Options and OnCleanUp run while the caster is still set. Despawn must stay last, because from
// then on the object belongs to the pool.
void ProjectileBase::CleanUp()
{
    GameLogicHandler::Effect().StopEffect(m_effectKey);
    for (ProjectileOptionBase* option : m_options)
        option->CleanUp();
    m_options.clear();
    OnCleanUp();
    m_ignoredHits.clear();
    m_caster = nullptr;
    m_wallAhead = nullptr;
    m_areaEffect = nullptr;
    GameLogicHandler::ObjectPool().Despawn(*this);
}

Vector3 ProjectileBase::Position() const
{
    return GetTransform().Position();
}

const ProjectileBase::EntityClock& ProjectileBase::Clock() const
{
    return m_baseData->useCasterClock ? m_caster.Clock() : *m_stageClock;
}

Vector3 ProjectileBase::GetPushDirection(const Actor& target) const
{
    const Vector3 outwards = target.MC().Position() - Position();
    // Halfway between the edges of the ring: radius 4 and inner radius 2 give 3. A target at 3.5
    // is pushed outwards, one at 2.5 inwards. The distance includes any difference in height.
    const float middle = Radius() + (m_sizeChanger.InnerRadius() - Radius()) * 0.5f;
    return m_baseData->shape != EShape::Tube || outwards.Length() > middle ? outwards : -outwards;
}
