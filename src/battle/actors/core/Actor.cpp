/*
 * Runs one life of an actor by driving the parts it owns. Preload readies them, Init resets them,
 * InitState opens the actor to targeting, CustomUpdate steps them in a fixed order, and CleanUp
 * ends the life but keeps the parts. Two clocks feed a step: the actor's own, which hit stops
 * slow, and the stage's, which times passives and stands in while the actor has none. The rest
 * measures the target, looks up bones, and passes visibility on to switcher and renderer.
 */
#include "battle/actors/core/Actor.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/ai/SkillComboProcess.h"
#include "battle/actors/body/BoneController.h"
#include "battle/actors/body/RendererController.h"
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/HitConditions.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/map/Portal.h"
#include "engine/Curve.h"
#include "engine/Error.h"
#include "engine/scene/SceneObject.h"
#include "gamedesign/tuning/ActorConstants.h"
#include "kit/util/Extension.h"

#include <algorithm>

using engine::Vector3;

namespace {

constexpr std::uint8_t StepsPerSpeedRefresh = 6;
constexpr float SlowestHitStop = 0.001f;

Actor::EntityClock& StageClock()
{
    Actor::EntityClock* clock = GameLogicHandler::Clock().LevelDesignClock();
    if (clock == nullptr)
        throw engine::Error("An actor has no clock while no mode runs");
    return *clock;
}

}

ENGINE_DESCRIBE(Actor, "Actor")
{
    record.Base<engine::Component>();
}

Actor::Actor()
    : m_status(std::make_unique<ActorStatus>()),
      m_skillEventHandler(std::make_unique<LocalSkillEventHandler>()),
      m_actionPlayer(std::make_unique<CorvexSDK::Legacy::Action::ActionPlayer>()),
      m_moving(std::make_unique<MovingController>()),
      m_switcher(std::make_unique<SwitcherController>()),
      m_skillCombo(std::make_unique<SkillComboProcess>()),
      m_renderer(std::make_unique<RendererController>()),
      m_bones(std::make_unique<BoneController>()),
      m_conditionInvincible(std::make_unique<HitConditions>())
{
}

Actor::~Actor() = default;

void Actor::SetAI(std::unique_ptr<BaseAI> ai)
{
    m_ai = std::move(ai);
}

void Actor::SetActorConstants(std::shared_ptr<const ::ActorConstants> constants)
{
    m_actorConstants = std::move(constants);
    // Points into the constants just stored, which m_actorConstants keeps alive, and replaces a
    // status given by SetReactionStatus. The constants must not be null.
    m_reactionStatus = &m_actorConstants->ReactionStatus;
}

void Actor::Preload(const ActorTable& data)
{
    m_baseData = &data;
    m_actionPlayer->Preload(*this);
    m_switcher->Init(*this);
    m_moving->Preload(*this);
    m_renderer->Init(*this, EGameLogicMode::InGame);
    m_bones->Init(*this);
    // Reads the constants, so SetActorConstants must have run before.
    MakeBoneTable();
}

void Actor::Init(const ActorTable& data, EGameLogicMode mode, std::string_view, std::string_view overrideStatusID)
{
    m_targetActor = m_prevTarget = m_targetProduct = nullptr;
    // Without a target this only writes zeros, so it can run before the row is set.
    MeasureTarget();
    m_baseData = &data;
    m_isDead = false;
    m_frameCount = 0;
    m_ignoreFindTarget = false;
    m_deadDestructionProjectileList.clear();
    m_loopActionFinishDestructionProjectileList.clear();
    ResetLastingStates();

    // These two first: a shield shows at once, and its effect is no part of the model.
    m_moving->Init(*this);
    m_renderer->Init(*this, mode);
    m_status->Init(*this, overrideStatusID);
    m_actionPlayer->Init(*this);
    m_switcher->Init(*this);
    m_skillCombo->Init(*this);
    m_skillCombo->Stop();
    m_bones->Init(*this);

    m_ignoreStartPassive = false;
    m_isSkilAnimationWhenDead = false;
    m_isDelete = false;
}

void Actor::InitState()
{
    InitCombatStates();
    // CanTarget needs this flag, and an unforced passive is refused without it, so it goes up
    // before the start passives.
    m_init = true;
    ApeendPassiveToSelf();
}

void Actor::CustomUpdate(float frameTime)
{
    if (m_isDelete)
        return;
    ForgetFinishedProjectiles();
    MeasureTarget();

    // Read once for the whole step: at scale 0.1 a frame of 0.02 s gives the parts 0.002 s, and a
    // hit stop begun meanwhile counts from the next step.
    const float dt = Clock().TimeScale() * frameTime;
    m_status->CustomUpdate(dt);
    m_ai->CustomUpdate(dt);
    m_actionPlayer->CustomUpdate(dt);
    m_moving->CustomUpdate(dt);
    m_skillCombo->CustomUpdate(dt);
    UpdateGroggy(dt);
    m_renderer->CustomUpdate(dt);
    m_bones->CustomUpdate(dt);

    // Passives keep to the stage's time, so a hit stop on this actor does not lengthen them.
    const float stageDt = StageClock().TimeScale() * frameTime;
    UpdatePassive(stageDt);
    m_ai->CustomUpdateUseLevelClock(stageDt);

    UpdateKnockOut(dt);
    UpdatePressRelease(dt);
}

void Actor::OnFixedStep()
{
    if (m_clock != nullptr)
        m_moving->CustomFixedUpdate();
}

void Actor::CleanUp()
{
    m_targetActor = nullptr;
    m_ai->CleanUp();
    m_actionPlayer->CleanUp();
    m_renderer->CleanUp();
    m_moving->CleanUp();
    m_switcher->CleanUp();
    m_bones->CleanUp();
    m_skillEventHandler->CleanUp();
    CleanUpPassiveAndFunction();
    StopPressRelease();
    m_damageFontAnimationCurveKeys.clear();
    m_isDead = false;
    m_init = false;
    // Comes after the parts, which can still reach the actor's own clock while they clean up. The
    // pointer is emptied first; from then on Clock() gives the stage's.
    if (EntityClock* clock = std::exchange(m_clock, nullptr))
        clock->CleanUp();
    m_targetPortal = nullptr;
}

bool Actor::IsSpeedRefreshDue()
{
    if (++m_frameCount < StepsPerSpeedRefresh)
        return false;
    m_frameCount = 0;
    return true;
}

Actor::EntityClock& Actor::Clock() const
{
    return m_clock != nullptr ? *m_clock : StageClock();
}

void Actor::StartHitStop(std::string_view id, float duration, float scale)
{
    // A stop with the same id that still runs is neither restarted nor lengthened. A scale of 0
    // becomes 0.001 and one of 1.5 becomes 1. Without a clock of its own the actor ignores the
    // call, so the stage's clock is left alone.
    if (m_clock != nullptr && duration > 0 && !m_clock->HasInstantTimeScale(id))
        m_clock->AppendInstantTimeScale(id, duration, std::clamp(scale, SlowestHitStop, 1.0f));
}

void Actor::SetTarget(Actor* target)
{
    // Going from A to none and then to B leaves A as the previous target, since an empty target is
    // not recorded.
    if (m_targetActor)
        m_prevTarget = m_targetActor;
    m_targetActor = target;
    MeasureTarget();
}

Portal* Actor::TargetPortal() const
{
    return m_targetPortal.Get();
}

void Actor::SetTargetPortal(Portal* portal)
{
    m_targetPortal = portal;
}

void Actor::MeasureTarget()
{
    const Actor* target = TargetActor();
    if (target == nullptr) {
        m_directionToTarget = m_normlizedDirectionToTarget = {};
        m_distanceToTarget = 0;
        return;
    }
    m_directionToTarget = (target->MC().Position() - MC().Position()).Flat();
    m_normlizedDirectionToTarget = m_directionToTarget.Normalized();
    // Centres 5 apart with radii of 1 and 0.5 give 3.5.
    m_distanceToTarget = m_directionToTarget.Length() - (GetColliderRadius() + target->GetColliderRadius());
}

float Actor::DistanceTo(const Actor& other) const
{
    return (other.MC().Position() - MC().Position()).Flat().Length() -
           (GetColliderRadius() + other.GetColliderRadius());
}

float Actor::GetColliderRadius() const
{
    // A radius of 0.5 with a centre offset of 0.1 at scale 2 gives 1.2.
    return (m_baseData->colliderRadius + m_baseData->colliderCenter_z) * m_baseData->scale;
}

engine::Transform* Actor::FindBone(std::string_view name)
{
    if (name.empty())
        return &GetTransform();
    // A weapon's bone may have left with its weapon.
    const auto known = m_boneTransformDic.find(name);
    if (known != m_boneTransformDic.end() && known->second && known->second->Object().IsBelow(Object()))
        return known->second.Get();
    // A miss is not remembered, so an unknown name is searched for again on each call.
    const engine::SceneObject* bone = Extension::SearchHierarchyForBone(Object(), name);
    if (bone == nullptr)
        return nullptr;
    m_boneTransformDic[std::string(name)] = bone->GetTransform();
    return &bone->GetTransform();
}

void Actor::MakeBoneTable()
{
    m_boneTransformDic.clear();
    for (const auto& [type, bone] : m_actorConstants->VirtualBoneDict)
        FindBone(bone.boneT);
}

const VirtualBoneInfo* Actor::GetVirtualBone(EBonePositionType type) const
{
    const auto& bones = m_actorConstants->VirtualBoneDict;
    const auto found = bones.find(type);
    return found != bones.end() ? &found->second : nullptr;
}

void Actor::SetVisibleAndLock(std::string_view name, bool visible)
{
    m_renderer->SetVisibleAndLock(name, visible);
}

void Actor::SetVisibleAllAndLock(bool visible, bool, bool)
{
    // Holds the Logic slot whether showing or hiding, so weaker requests for visibility are
    // refused until it is released. The switcher carries it out through SetVisibleAll.
    m_switcher->TrySetSwitch({ESwitcherType::Visible, visible, EPrioirty::Logic});
}

void Actor::SetVisibleAll(bool visible, bool, bool)
{
    m_renderer->SetVisibleAll(visible);
}

void Actor::StartPressRelease(float releaseTime, const engine::Curve& curve)
{
    // Keeps the curve's address, so the curve must outlive the release. A new start while one runs
    // goes on from the present scale.
    m_pressRelease = {.curve = &curve, .startScale = MC().Scale(), .duration = releaseTime};
}

void Actor::UpdatePressRelease(float dt)
{
    PressRelease& release = m_pressRelease;
    if (release.curve == nullptr)
        return;
    const Vector3 ownScale = Vector3::One() * m_baseData->scale;
    // With a duration of 0.5 s, a step of 0.1 s adds 0.2. A duration of 0 finishes in this step.
    release.progress += release.duration > 0 ? dt / release.duration : 1;
    if (release.progress < 1) {
        MC().SetScale(engine::Lerp(release.startScale, ownScale, release.curve->Evaluate(release.progress)));
    } else {
        // Sets the exact size at the end, whatever value the curve ends on.
        MC().SetScale(ownScale);
        StopPressRelease();
    }
}
