#pragma once

#include "battle/actors/core/ActorStates.h"
#include "battle/flow/hub/EGameLogicMode.h"
#include "engine/FunctionRef.h"
#include "engine/scene/Component.h"
#include "gamedesign/actions/EffectPlacement.h"
#include "gamedesign/battle/actors/EActorType.h"
#include "gamedesign/battle/actors/ReactionStatus.h"
#include "gamedesign/battle/combat/PassiveData.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "kit/pools/Holdable.h"

#include <array>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

class ActorStatus;
class BaseAI;
class BoneController;
class HitConditionBase;
class HitConditions;
class LocalSkillEventHandler;
class MovingController;
class Passive;
class Portal;
class ProjectileBase;
class RendererController;
class SkillComboProcess;
class SwitcherController;
struct ActorConstants;
struct FunctionContext;
struct VirtualBoneInfo;
namespace CorvexSDK::Legacy::Action {
class ActionPlayer;
}
namespace CorvexSDK::Legacy::Game {
class EntityClock;
}
namespace engine {
struct Curve;
}

// A hero or a monster: it owns the parts that make it act, and takes the hits, heals and passives that reach it. The
// hub takes it from a pool, steps it, and cleans it up once it is deleted; its parts stay for its next life. Each block
// of operations has a .cpp of its own.
class Actor : public engine::Component, public CorvexSDK::Holdable
{
public:
    using EActorType = ::EActorType;
    using Immobilized = ActorImmobilized;
    using AbnormalState = ActorAbnormalState;
    using Reaction = ActorReaction;
    using ReactionStatus = ::ReactionStatus;
    using EntityClock = CorvexSDK::Legacy::Game::EntityClock;
    using CurveKeys = std::map<std::string, std::int32_t, std::less<>>;

    ~Actor() override;

    // Actor.cpp: a life, and a step of it.

    // Readies the parts ahead of the first Init.
    virtual void Preload(const ActorTable& data);
    // The derived class sets tuning and clock before it, and starts its AI after it.
    virtual void Init(const ActorTable& data, EGameLogicMode mode, std::string_view overrideAI,
                      std::string_view overrideStatusID);
    // The end of its entrance: from now on it can be hit.
    void InitState();
    virtual void CustomUpdate(float frameTime);
    // Its type, row and statistics stay readable.
    virtual void CleanUp();

    virtual bool CanTarget() const { return m_init && !m_isDelete && !m_isDead; }
    virtual bool IsMonsterType(MonsterActorTable::EMonsterType) const { return false; }
    virtual bool IsBossHPMonsterType() const { return false; }
    bool IsInitialized() const { return m_init; }
    bool IsDead() const { return m_isDead; }
    bool IsDelete() const { return m_isDelete; }
    void SetDelete(bool flag) { m_isDelete = flag; }
    // Searches for a target pass it by.
    bool IgnoreFindTarget() const { return m_ignoreFindTarget; }
    void SetIgnoreFindTarget(bool flag) { m_ignoreFindTarget = flag; }
    // Its coming death plays no animation.
    bool IsSkilAnimationWhenDead() const { return m_isSkilAnimationWhenDead; }
    void SetSkilAnimationWhenDead(bool flag) { m_isSkilAnimationWhenDead = flag; }

    EActorType ActorType() const { return m_actorType; }
    bool IsPlayerTeam() const { return m_actorType == EActorType::Player; }
    // Row, constants, ID, action name and AI are there from the first Init on.
    const ActorTable& BaseData() const { return *m_baseData; }
    const ::ActorConstants& ActorConstants() const { return *m_actorConstants; }
    std::int32_t ID() const { return m_baseData->ID; }
    const std::string& ActionName() const { return m_baseData->actionName; }

    BaseAI& AI() const { return *m_ai; }
    // Null when its AI is of another class.
    template <class T>
    T* GetAI() const
    {
        return dynamic_cast<T*>(m_ai.get());
    }
    ActorStatus& Status() const { return *m_status; }
    CorvexSDK::Legacy::Action::ActionPlayer& ActionPlayer() const { return *m_actionPlayer; }
    MovingController& MC() const { return *m_moving; }
    SwitcherController& SC() const { return *m_switcher; }
    SkillComboProcess& SCP() const { return *m_skillCombo; }
    RendererController& RC() const { return *m_renderer; }
    BoneController& BC() const { return *m_bones; }
    LocalSkillEventHandler& SkillEventHandler() const { return *m_skillEventHandler; }
    // Its own; between two lives the stage's. Throws engine::Error when no mode runs.
    EntityClock& Clock() const;
    void StartHitStop(std::string_view id, float duration, float scale);

    float DefaultMoveSpeed() const { return m_defaultMoveSpeed; }
    float DefaultRotateSpeed() const { return m_defaultRotateSpeed; }
    void SetDefaultMoveSpeed(float speed) { m_defaultMoveSpeed = speed; }
    void SetDefaultRotateSpeed(float speed) { m_defaultRotateSpeed = speed; }

    // Targets are null when there is none, and once they are removed. Has… also asks whether they can be hit.
    Actor* TargetActor() const { return m_targetActor.Get(); }
    Actor* PrevTarget() const { return m_prevTarget.Get(); }
    bool HasTarget() const { return TargetActor() != nullptr && TargetActor()->CanTarget(); }
    bool HasPrevTarget() const { return PrevTarget() != nullptr && PrevTarget()->CanTarget(); }
    void SetTarget(Actor* target);
    // The power-up pod that the player is about to collect.
    Actor* TargetProduct() const { return m_targetProduct.Get(); }
    void SetTargetProduct(Actor* product) { m_targetProduct = product; }
    Portal* TargetPortal() const;
    bool HasTargetPortal() const { return TargetPortal() != nullptr; }
    void SetTargetPortal(Portal* portal);

    // On the ground plane, as of the start of its step or the last SetTarget; zero without a target.
    engine::Vector3 DirectionToTarget() const { return m_directionToTarget; }
    engine::Vector3 NormalizedDirectionToTarget() const { return m_normlizedDirectionToTarget; }
    // Distances go from edge to edge: below 0 when they overlap.
    float DistanceToTarget() const { return m_distanceToTarget; }
    float DistanceTo(const Actor& other) const;
    float GetColliderRadius() const;

    // The empty name is the actor itself. Both are null when there is no such bone.
    engine::Transform* FindBone(std::string_view name);
    const VirtualBoneInfo* GetVirtualBone(EBonePositionType type) const;

    virtual void SetVisibleAndLock(std::string_view name, bool visible);
    virtual void SetVisibleAllAndLock(bool visible, bool useTakeChild, bool useDissolveWeapon);
    virtual void SetVisibleAll(bool visible, bool useTakeChild, bool useDissolveWeapon);
    // For what it carries besides its own model.
    virtual void OnPetrified([[maybe_unused]] bool isPetrified) {}

    // Lets a squashed actor spring back to its size, on its own clock. The curve is authored data.
    void StartPressRelease(float releaseTime, const engine::Curve& curve);
    void StopPressRelease() { m_pressRelease = {}; }

    // Actor_Hits.cpp: what combat delivers.

    virtual void OnAttack(Actor& target, FunctionContext& context);
    virtual void OnHit(Actor* attacker, FunctionContext& context, std::string_view passiveID);
    virtual void OnHeal(Actor* caster, FunctionContext& context);
    virtual void OnDead(Actor* attacker, bool onEvent, bool isLastDead);
    // It leaves the battle without dying.
    virtual void OnDeadInsidePortal();

    // These shots end with its death, or with its looping action.
    void RegisterDeadDestructionProjectile(ProjectileBase& projectile);
    void RegisterLoopActionFinishDestructionProjectileList(ProjectileBase& projectile);
    void OnLoopActionFinish();
    // By kind of damage number, the curve that the next one takes.
    CurveKeys& DamageFontAnimationCurveKeys() { return m_damageFontAnimationCurveKeys; }

    // Actor_States.cpp: combat states. Those that count expect paired calls.

    void SetInvincible(bool flag, bool useRimLight);
    bool Invincible() const { return m_invincible > 0; }
    void AddConditionInvincible(const HitConditionBase& condition);
    void RemoveConditionInvincible(const HitConditionBase& condition);
    const HitConditions& ConditionInvincible() const { return *m_conditionInvincible; }
    // An empty one keeps the last.
    void SetInvincibleText(std::string_view textID);
    void ShowInvincibleText();

    void SetDamageImmune(bool flag, std::string_view immuneTextID);
    bool DamageImmune() const { return m_damageImmune != 0; }
    void ShowDamageImmuneText();

    // A lethal hit leaves 1 HP.
    void SetNarrowEscape(bool flag, std::string_view fontKey);
    bool NarrowEscape() const { return m_narrowEscape; }
    const std::string& NarrowEscapeFontKey() const { return m_narrowEscapeFontKey; }
    void ShowBlockText() { ShowText("Block"); }
    void ShowDodgeText() { ShowText("Dodge"); }
    void ToggleShieldEffect();

    // False when it is groggy, immune to the state, or held by a stronger one.
    bool TrySetImmobilized(const Immobilized& request);
    void ClearImmobilized();
    bool IsImmobilized() const { return m_immobilized.state != EImmobilizedState::None; }
    Immobilized& CurrentImmobilized() { return m_immobilized; }
    const Immobilized& CurrentImmobilized() const { return m_immobilized; }
    // A petrification has just ended; its AI takes this back.
    bool ClearAfterPetrification() const { return m_clearAfterPetrification; }
    void SetClearAfterPetrification(bool flag) { m_clearAfterPetrification = flag; }

    void AddAbnormal(Actor* caster, AbnormalState::EState state);
    void RemoveAbnormal(Actor* caster, AbnormalState::EState state);
    bool HasAbnormal(AbnormalState::EState state) const;
    void ClearAbnormal() { m_abnormalState = {}; }

    Reaction& CurrentHitReaction() { return m_hitReaction; }
    const Reaction& CurrentHitReaction() const { return m_hitReaction; }
    void SetHitReactionInfo(Actor* attacker, const Reaction& reaction);
    // Keeps the attacker of a wall impact.
    void ClearHitInfo();
    const ::ReactionStatus& RS() const { return *m_reactionStatus; }
    // It is authored data, and is not copied.
    void SetReactionStatus(const ::ReactionStatus& status) { m_reactionStatus = &status; }
    // Whether these points knock it out.
    bool TryknockOut(std::int32_t point);

    void TryGroggyHit(const FunctionContext& context, Actor* caster);
    // Its gauge then refills.
    void ReleaseGroggy();
    void SetGroggyLoopAni(bool flag) { m_isGroggyLoopAni = flag; }
    bool IsGroggy() const { return m_isGroggy; }
    bool IsGroggyLoopAni() const { return m_isGroggyLoopAni; }
    bool IsReleaseGroggy() const { return m_isReleaseGroggy; }
    bool UseGroggy() const { return m_useGroggy; }
    float CurrentEndurability() const { return m_currentEndurability; }

    // Actor_Passives.cpp. Without force, one that cannot be targeted takes no passive.

    void AppendPassive(Actor* caster, const PassiveID& passiveID, bool force);
    void AppendPassive(Actor* caster, std::string_view passiveID, bool force);
    void AppendPassives(Actor* caster, std::span<const PassiveID> ids, bool force);
    void AppendPassives(Actor* caster, std::span<const std::string> ids, bool force);
    void AppendPassiveData(Actor* caster, const PassiveData& data);
    // Those of its tuning.
    void ApeendPassiveToSelf();
    void SetIgnoreStartPassive() { m_ignoreStartPassive = true; }
    void SetPassiveDuration(std::string_view passiveID, float duration);
    // They are told to end, and leave the list with the next step.
    void RemovePassive(std::string_view passiveID);
    void RemovePassive(PassiveData::EPassiveType type);
    void RemovePassive(PassiveData::ESubType subType);
    void RemovePassives(std::span<const PassiveID> ids);
    // TryGetPassive and HasPassive pass over those that are done.
    bool TryGetPassive(const PassiveID& id, Passive*& passive) const;
    bool HasPassive(const PassiveID& id) const;
    bool HasPassive(PassiveData::ESubType subType) const;
    bool HasPassive(PassiveData::EPassiveType type) const;
    void CheckLinkPassive(const PassiveData& linkData);
    void LockPassiveSubModuleCleanUp();
    // Around a resurrection: those that are kept through one wait in between, the others end.
    void TryDonePassive();
    void ResumePassive();
    // Visits those that are listed now, in their order, and passes over any that leave meanwhile.
    void ForEachPassive(engine::FunctionRef<void(Passive&)> visit);

protected:
    Actor();

    void OnCreated() override {}
    void SetAI(std::unique_ptr<BaseAI> ai);
    void SetActorConstants(std::shared_ptr<const ::ActorConstants> constants);
    void SetActorType(EActorType type) { m_actorType = type; }
    void SetClock(EntityClock* clock) { m_clock = clock; }
    // Counts the steps; true for every sixth.
    bool IsSpeedRefreshDue();
    // It lives again, and is no longer invincible.
    void Revive()
    {
        m_invincible = 0;
        m_isDead = false;
    }
    void CleanUpPassiveAndFunction();
    // Takes its bar and markers off the screen.
    void LeaveScreens();

private:
    using Projectiles = std::vector<engine::Ref<ProjectileBase>>;

    struct PressRelease
    {
        const engine::Curve* curve = nullptr; // null: none runs
        engine::Vector3 startScale;
        float duration = 0;
        float progress = 0;
    };

    void OnFixedStep() override;

    void MakeBoneTable();
    void MeasureTarget();
    void UpdatePressRelease(float dt);

    void ForgetFinishedProjectiles();
    void LeaveBattle();

    // Those that outlast InitState.
    void ResetLastingStates();
    void InitCombatStates();
    void ShowText(std::string_view kind);
    void RaiseAbnormal(Actor* caster, bool isRemoved);
    void UpdateKnockOut(float dt);
    void EnterGroggy(Actor* caster);
    void UpdateGroggy(float dt);
    void RefillAfterGroggy(float dt);
    void RecoverEndurability(float dt);

    void UpdatePassive(float dt);
    // False when the definition is not to be added.
    bool ApplyOverlapRule(const PassiveData& data);
    // Cleans it up, returns it and empties its place.
    void EndPassiveAt(std::size_t index);
    void RemovePassiveIf(engine::FunctionRef<bool(const PassiveData&)> matches);
    Passive* FindPassive(engine::FunctionRef<bool(const Passive&)> matches) const;

    const ActorTable* m_baseData = nullptr;
    std::shared_ptr<const ::ActorConstants> m_actorConstants;
    EActorType m_actorType = EActorType::Player;
    EntityClock* m_clock = nullptr; // lent by the clock service
    std::unique_ptr<ActorStatus> m_status;
    std::unique_ptr<LocalSkillEventHandler> m_skillEventHandler;
    std::unique_ptr<CorvexSDK::Legacy::Action::ActionPlayer> m_actionPlayer;
    std::unique_ptr<MovingController> m_moving;
    std::unique_ptr<SwitcherController> m_switcher;
    std::unique_ptr<SkillComboProcess> m_skillCombo;
    std::unique_ptr<RendererController> m_renderer;
    std::unique_ptr<BoneController> m_bones;
    std::unique_ptr<BaseAI> m_ai;
    bool m_isDead = false;
    bool m_isDelete = true;
    bool m_init = false;
    bool m_ignoreFindTarget = false;
    bool m_isSkilAnimationWhenDead = false;
    std::uint8_t m_frameCount = 0;
    float m_defaultMoveSpeed = 0;
    float m_defaultRotateSpeed = 0;

    engine::Ref<Actor> m_targetActor;
    engine::Ref<Actor> m_prevTarget;
    engine::Ref<Actor> m_targetProduct;
    engine::Ref<Portal> m_targetPortal;
    engine::Vector3 m_directionToTarget;
    engine::Vector3 m_normlizedDirectionToTarget;
    float m_distanceToTarget = 0;

    std::map<std::string, engine::Ref<engine::Transform>, std::less<>> m_boneTransformDic;
    PressRelease m_pressRelease;
    Projectiles m_deadDestructionProjectileList;
    Projectiles m_loopActionFinishDestructionProjectileList;
    CurveKeys m_damageFontAnimationCurveKeys;

    std::int32_t m_invincible = 0;
    std::unique_ptr<HitConditions> m_conditionInvincible;
    std::string m_invincibleTextID;
    std::uint8_t m_damageImmune = 0;
    std::vector<std::string> m_damageImmuneTextIDList; // the oldest first
    bool m_narrowEscape = false;
    std::string m_narrowEscapeFontKey;
    std::uint32_t m_shieldEffectKey = 0;
    const ::ReactionStatus* m_reactionStatus = nullptr;
    Reaction m_hitReaction;
    Immobilized m_immobilized;
    bool m_clearAfterPetrification = false;
    std::array<AbnormalState, 3> m_abnormalState;
    std::int32_t m_knockOutPoint = 0;
    float m_knockOutRegenDelay = 0; // seconds until the points refill

    bool m_useGroggy = false;
    bool m_isGroggy = false;
    bool m_isGroggyLoopAni = false;
    bool m_isReleaseGroggy = false;       // the gauge refills
    bool m_canInvalidateGroggyUI = false; // the gauge has been hit
    std::int32_t m_groggyCount = 0;
    float m_currentEndurability = 0;
    float m_endurabilityTimer = 0;        // seconds towards the next recovery; below 0 while that waits
    float m_releaseEndurabilityTimer = 0; // seconds since it was groggy
    float m_ignoreGroggyTimer = 0;        // seconds until a hit counts again

    // Lent by the pool. Places are only emptied, and closed at the end of the pass, so that walks may nest.
    std::vector<Passive*> m_passiveList;
    bool m_ignoreStartPassive = false;
};
ENGINE_RECORD(Actor);
