#pragma once

#include "engine/Math.h"
#include "gamedesign/actions/CollisionInfo.h"
#include "gamedesign/battle/combat/AreaEffectData.h"
#include "gamedesign/battle/combat/ChainTypes.h"
#include "gamedesign/battle/combat/FunctionData.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// How a projectile's size changes during its life.
struct SizeChangeData
{
    ENGINE_NESTED_ENUM(EEffectResizeType, std::int32_t, "SizeChangeData+EEffectResizeType", Scale = 0, Radius = 1);

    bool useSizeChange = false;
    float sizeChangeDuration = 0; // seconds from one end to the other
    float arrivalRadius = 0;
    float arrivalInnerRadius = 0;
    bool resizeRepeat = false; // back and forth
    EEffectResizeType effectResizeType{};
    std::string effectRadiusTargetObject; // child of the effect
    float effectStartRadius = 0;
    float effectArrivalRadius = 0;
};
ENGINE_RECORD(SizeChangeData);

// What all kinds of projectile have in common. Angles are degrees, times seconds.
struct ProjectileData
{
    using CollisionInfo = CorvexSDK::Legacy::Action::GameDesign::CollisionInfo;

    ENGINE_NESTED_ENUM(EType, std::int32_t, "ProjectileData+EType", Normal = 0, Homing = 1, Howitzer = 2,
                       ActorImpact = 3, Physics = 4);
    ENGINE_NESTED_ENUM(EShape, std::int32_t, "ProjectileData+EShape", Circle = 0, Box = 1, Tube = 2);
    // What ends it from outside.
    ENGINE_NESTED_ENUM(EDestructionType, std::int32_t, "ProjectileData+EDestructionType", None = 0,
                       ActionFinish = 1,      // the action event that fired it
                       Dead = 2,              // its caster's death
                       LoopActionFinish = 3); // its caster's looping action

    // How it aims.
    struct TargetRule
    {
        ENGINE_NESTED_ENUM(ERule, std::int32_t, "ProjectileData+TargetRule+ERule", None = 0, AimTarget = 1,
                           ParentProjectile = 2, Caster = 3, ParentBoneDirection = 4, ParentProjectileDirection = 5);

        ERule ruleType{};
        float rotationYAngle = 0;
        float rotationXAngle = 0;
        bool useGroundPos = false; // aims level
    };

    // Something that happens besides.
    struct ProjectileOptionData
    {
        ENGINE_NESTED_ENUM(EOptionType, std::int32_t, "ProjectileData+ProjectileOptionData+EOptionType", Explosion = 0,
                           Summon = 1, CreateProjectile = 2, ChainDispatch = 3);
        ENGINE_NESTED_ENUM(EOptionCondition, std::int32_t, "ProjectileData+ProjectileOptionData+EOptionCondition",
                           None = 0, EndDuration = 1, HitImpact = 2, Interval = 3, Delay = 4, RepeatAfterDelay = 5);

        virtual ~ProjectileOptionData() = default;
        virtual EOptionType optionType() const { return EOptionType::Explosion; }

        EOptionCondition optionCondition{};
        float delay = 0;
        float repeatSpan = 0;
        std::int32_t repeatCount = 0; // at least one happens
    };

    struct ExplosionOptionData : ProjectileOptionData
    {
        // Makes the explosion smaller while its caster is hit.
        struct SubOption
        {
            // Flags.
            ENGINE_NESTED_ENUM(ECheckConditionType, std::int32_t,
                               "ProjectileData+ExplosionOptionData+SubOption+ECheckConditionType", None = 0,
                               HitCount = 1, Damage = 2);
            ENGINE_NESTED_ENUM(ESubActionType, std::int32_t,
                               "ProjectileData+ExplosionOptionData+SubOption+ESubActionType", DecreaseRange = 0);

            ECheckConditionType checkConditions{};
            std::int32_t hitCount = 0;
            std::int32_t damage = 0;
            ESubActionType subActionType{};
            float decreaseRange = 0; // taken off each time a count is reached
        };

        bool useIndicator = false; // a warning on the ground
        float castingTime = 0;     // of the warning, unless the condition is Delay
        std::string explosionEffect;
        std::string explosionSound;
        engine::Vector3 explosionEffectOffset;
        float explosionEffectSize = 0;
        CollisionInfo explosionCollision;
        SubOption subOption;
    };

    struct SummonOptionData : ProjectileOptionData
    {
        EOptionType optionType() const override { return EOptionType::Summon; }

        FunctionData::SpawnMonster spawnMonster;
    };

    struct CreateProjectileOptionData : ProjectileOptionData
    {
        EOptionType optionType() const override { return EOptionType::CreateProjectile; }

        std::string projectileID;
    };

    struct ChainDispatchOptionData : ProjectileOptionData
    {
        EOptionType optionType() const override { return EOptionType::ChainDispatch; }

        float minRange = 0;
        float maxRange = 0; // 0: 100, the closest first
        float speed = 0;
        std::int32_t spreadCount = 0;
        std::int32_t dispatchCount = 0;
        EChainPriorityType targetRule{};
        EChainEffectType effectType{};
        std::string effect;
        engine::Vector3 effectOffset;
        float effectAfterDelay = 0;
        bool onGround = false;
        std::string explosionEffect;
        engine::Vector3 explosionEffectOffset;
        float explosionEffectSize = 0;
        std::string explosionSound;
        CollisionInfo explosionCollisionInfo;
    };

    virtual ~ProjectileData() = default;
    virtual EType Type() const { return EType::Normal; }

    float duration = 0;
    bool useCasterClock = false; // else the stage's
    std::string effect;
    engine::Vector3 effectOffset;
    bool aimTarget = false;
    float rotationYAngle = 0;
    float rotationXAngle = 0;
    bool useTargetRule = false; // with its angles in place of rotationYAngle and rotationXAngle
    TargetRule targetRule;
    float effectScale = 1;
    EShape shape{};
    float radius = 0;     // of a circle, outside of a tube
    engine::Vector3 size; // of a box; y is also the height at which a box or tube meets the floor
    float innerRadius = 0;
    float height = 0; // of a tube
    engine::Vector3 positionOffset;
    CollisionInfo::EHitActorType overrideHitActorType{};
    std::int32_t hitCount = 0; // until it ends; 0: no limit
    float interval = 0;        // until it hits the same actor again
    EDestructionType destructionType{};
    bool useActorImpact = true;
    bool useActorRefelct = false;
    bool includeCaster = false;
    bool useWallImpact = false;
    bool useWallReflect = false;
    std::int32_t wallReflectCount = 0; // until it ends; below 1: no limit
    bool useFloorImpact = false;
    bool ignoreColliderSizeFromFloorImpact = false; // its centre meets the floor, not its underside
    bool useScreenIndicator = false;
    std::string screenIndicatorIcon;
    bool inactiveWhenScreenOut = true;
    std::vector<std::shared_ptr<const ProjectileOptionData>> ProjectileOptions;
    bool useAreaEffect = false;
    EAreaEffectSpawnType areaEffectSpawnType{};
    std::string areaEffectKey;
    SizeChangeData sizeChangeData;
    bool useSnowBall = false; // rolls actors up
    std::string snowBallEndKnockOutKey;
    std::int32_t snowBallKnockOutPoint = 0;
    std::string snowBallEndEffect;
    float snowBallAttachRadiusRatio = 0; // of the radius within which it captures
    float snowBallRotateSpeed = 0;       // quarter turns per second
    bool attachOnlyCenterPos = false;
};
ENGINE_RECORD(ProjectileData::TargetRule);
ENGINE_RECORD(ProjectileData::ProjectileOptionData);
ENGINE_RECORD(ProjectileData::ExplosionOptionData::SubOption);
ENGINE_RECORD(ProjectileData::ExplosionOptionData);
ENGINE_RECORD(ProjectileData::SummonOptionData);
ENGINE_RECORD(ProjectileData::CreateProjectileOptionData);
ENGINE_RECORD(ProjectileData::ChainDispatchOptionData);
ENGINE_RECORD(ProjectileData);

struct NormalProjectileData : ProjectileData
{
    ENGINE_NESTED_ENUM(EMoveType, std::int32_t, "NormalProjectileData+EMoveType", Attach = 0, Fly = 1);
    ENGINE_NESTED_ENUM(EAttachType, std::int32_t, "NormalProjectileData+EAttachType", Once = 0, FollowOnlyPosition = 1,
                       FollowPositionAndRotation = 2);
    ENGINE_NESTED_ENUM(EAttachTargetType, std::int32_t, "NormalProjectileData+EAttachTargetType", Caster = 0,
                       Target = 1, ParentProjectile = 2);
    ENGINE_NESTED_ENUM(EInstantiatePositionType, std::int32_t, "NormalProjectileData+EInstantiatePositionType",
                       Caster = 0, Target = 1, ParentProjectile = 2);

    EMoveType moveType{};
    EAttachTargetType attachTargetType{};
    EAttachType attachType{};
    bool attachGround = false; // stays at height 0
    std::string boneName;      // of the caster, to attach to
    EInstantiatePositionType instantiatePositionType{};
    float flySpeed = 0;
    float flyAcceleration = 0;
    float flyFactor = 0;
    float flyDelay = 0;
    bool useTargetDistanceImpact = false; // ends where the target stood at the launch
};
ENGINE_RECORD(NormalProjectileData);

// How a projectile follows its target.
struct HomingMovement
{
    float speed = 0;
    float acceleration = 0;
    float moveFactor = 0;
    float rotateSpeed = 0;
    float homingRange = 0;
    float homingDelay = 0;
    float homingAngle = 0;
    bool useGroundPosition = false;
};

struct HomingProjectileData : ProjectileData, HomingMovement
{
    // Flags of whom it follows.
    ENGINE_NESTED_ENUM(EHomingTargetType, std::int32_t, "HomingProjectileData+EHomingTargetType", Default = 0,
                       Target = 1, Caster = 2, All = 3);
    ENGINE_NESTED_ENUM(EHomingDataType, std::int32_t, "HomingProjectileData+EHomingDataType", Default = 0,
                       HomingPerSection = 1);
    ENGINE_NESTED_ENUM(ERetargetType, std::int32_t, "HomingProjectileData+ERetargetType", None = 0, CasterTarget = 1,
                       Closest = 2);

    // The movement within a band of distances to the target.
    struct SectionHomingData : HomingMovement
    {
        std::int32_t rangeMin = 0;
        std::int32_t rangeMax = 0;
    };

    EType Type() const override { return EType::Homing; }

    EHomingDataType homingDataType{};
    EHomingTargetType targetType{};
    ERetargetType retargetType{};
    bool forceRetargetOnCreation = false;
    std::vector<SectionHomingData> sectionHomingDatas;
    SectionHomingData addData; // the author's next section

    bool CanUseRetarget() const;
    static bool RangesOverlap(const SectionHomingData& a, const SectionHomingData& b);
    // Takes addData over, unless it overlaps a section.
    void AddSection();
};
ENGINE_RECORD(HomingProjectileData::SectionHomingData);
ENGINE_RECORD(HomingProjectileData);

struct HowitzerProjectileData : ProjectileData
{
    EType Type() const override { return EType::Howitzer; }

    float speed = 0;
    bool useDuration = false;
    float moveDuration = 0;
    float peakHeight = 0;
    engine::Vector2 distance; // least and greatest
    std::string finishEffect;
    std::string finishSound;
    engine::Vector3 finishEffectOffset;
    float finishEffectScale = 1;
    bool useIndicator = false;
    CollisionInfo explosionCollision;
    float startDelay = 0;
};
ENGINE_RECORD(HowitzerProjectileData);

struct ActorImpactProjectileData : ProjectileData
{
    EType Type() const override { return EType::ActorImpact; }
};
ENGINE_RECORD(ActorImpactProjectileData);

struct PhysicsProjectileData : ProjectileData
{
    EType Type() const override { return EType::Physics; }

    engine::Vector3 direction;
    float speed = 0;
    bool usePush = false;
    bool useAerial = false;
    float pushForce = 0;
    float pushForceMin = 0; // how far below pushForce a draw may lie
    float pushForceMax = 0; // how far above it
    float pushDecceleration = 0;
    float pushFactor = 0;
    float aerialForce = 0;
    float aerialForceMin = 0;
    float aerialForceMax = 0;
    float gravity = 0;
    float fallAcceleration = 0;
    float aerialUpFactor = 0;
    float aerialDownFactor = 0;
};
ENGINE_RECORD(PhysicsProjectileData);

// One shot of a salvo.
struct GroupProjectileData
{
    std::string projectileKey;
    engine::Vector3 position;
    engine::Quaternion rotation;
    engine::Vector3 objectPositionNoise; // greatest random shift on each axis, either way
    float delay = 0;
};
ENGINE_RECORD(GroupProjectileData);
