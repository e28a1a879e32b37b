#pragma once

#include "engine/Curve.h"
#include "engine/Math.h"
#include "engine/OrderedMap.h"
#include "gamedesign/json/PassiveID.h"
#include "gamedesign/tables/MonsterActorTable.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

// The numbers of the battle. Times are seconds unless they say otherwise.
struct InGameConstants
{
    ENGINE_NESTED_ENUM(EHitType, std::int32_t, "InGameConstants+EHitType", Good, Cool, Great, Awesome, Bravo, Excellent,
                       Crazy, None);

    // The point ahead of the player at which a kind of monster aims.
    struct CalcPlayerForwardData
    {
        float distance = 0;
        float range = 0;
    };

    struct HitSoundData
    {
        std::string m_clipName;

        const std::string& ClipName() const { return m_clipName; }
    };

    struct InGameSoundInfo
    {
        float VolumeWhenOpnedModuleUI = 1; // of the music while modules are offered, as a share of its own
    };

    // How a monster vanishes into the portal.
    struct DefenseMode_HideInPortal
    {
        ENGINE_NESTED_ENUM(EPositionDirection, std::int32_t,
                           "InGameConstants+DefenseMode_HideInPortal+EPositionDirection", Up = 0, Down = 1,
                           AnimationCurve = 2);

        engine::Vector3 targetScale{0.1f, 3, 0.1f};
        EPositionDirection positionDirection{};
        float scaleTime = 0.3f;
        float fxDelayTime = 0.15f;
        float positionTime = 0.6f;
        engine::Curve positionXCurve = engine::Curve::EaseInOut(0, 0, 1, 0);
        engine::Curve positionYCurve = engine::Curve::EaseInOut(0, 0, 1, 0);
        engine::Curve positionZCurve = engine::Curve::EaseInOut(0, 0, 1, 0);
        engine::Curve scaleXCurve = engine::Curve::EaseInOut(0, 0, 1, 1);
        engine::Curve scaleYCurve = engine::Curve::EaseInOut(0, 0, 1, 1);
        engine::Curve scaleZCurve = engine::Curve::EaseInOut(0, 0, 1, 1);
    };

    struct DefenseMode_PortalChase
    {
        float chaseSpeedMultiplier = 2;
        float chaseCheckDistance = 25;
    };

    // Which sound an amount of experience makes.
    struct EXPSectionValue
    {
        float minValue = 0;
        float maxValue = 0;
        std::string soundName;
    };

    // How monsters run after the player: within ChaseRange at their own speed, beyond it faster.
    float ChaseRange = 0;
    float BossTypeChaseSpeedMultiplier = 1;
    float EliteTypeChaseSpeedMultiplier = 1;
    float NormalTypeChaseSpeedMultiplier = 1;
    float ChaseRotateXRange = 0;
    float ChaseRotateYRange = 0;
    float ChaseRotateSpeedMultiplier = 0;
    engine::OrderedMap<MonsterActorTable::EMonsterType, CalcPlayerForwardData> CalcPlayerForwardDatas;

    std::int32_t PathFindingFrame = 30; // between two searches while a monster keeps its distance
    float RePositionDistance = 15;
    float RePositionNoise = 5;

    // The player's search for a target.
    float FindEliteBossDistanceFactor = 1; // of an elite's or boss's collider radius
    float FindChestRange = 2;              // chests farther away are passed over

    // Parts of the view, 0 to 1: a monster outside gets an indicator, or no HP bar.
    float ActorIndicatorAppearDistanceTop = 0;
    float ActorIndicatorAppearDistanceBottom = 0;
    float ActorIndicatorAppearDistanceLeft = 0;
    float ActorIndicatorAppearDistanceRight = 0;
    float HPUIAppearDistanceTop = 0;
    float HPUIAAppearDistanceBottom = 0;
    float HPUIAAppearDistanceLeft = 0;
    float HPUIAAppearDistanceRight = 0;

    float KnockBackAddDuration = 0.5f; // after the push

    // When a monster becomes groggy.
    float GroggyBulletTimeDuration = 0;
    float GroggyBulletTimeScale = 0;
    float GroggyDimedDuration = 0;
    float GroggyFadeInDuration = 0;
    float GroggyFadeOutDuration = 0;
    float GroggyDimedAlpha = 0;
    float GroggyPointMultiplier = 2;
    float IgnoreGroggyTimer = 1; // without another groggy hit
    float ResetEndurabilityDuration = 0;
    float GroggyCameraDuration = 0;
    float GroggyCameraInDuration = 0;
    float GroggyCameraOutDuration = 0;
    engine::Vector3 GroggyCameraPositionOffset;
    engine::Vector3 GroggyCameraRotationOffset;
    float GroggyCameraAddFOV = 0;

    // Hits in a row, and what their number shows.
    float ComboDuration = 1;
    engine::OrderedMap<std::int32_t, EHitType> HitTypeCountDict; // hits from which each grade counts
    engine::OrderedMap<EHitType, std::string> HitSpriteDict;
    engine::OrderedMap<EHitType, HitSoundData> m_hitSoundDatas;
    std::int32_t LastHitInterval = 0;
    std::int32_t HitUpAttackCount = 10;
    float HitDuration = 0;
    float HitUpTimer = 0.02f;        // between two steps of the counter
    std::string HitVibrationInfoKey; // when the player is hit

    float DissolveTime = 1;
    float PowerUpDelay = 0;      // until modules are offered
    float firstPowerUpDelay = 0; // the same at the start of a wave

    // How long the player does not start these by itself, after a level-up or a manual move.
    float disableDashAttackTimeWhenLevelup = 0;
    float disableAttackTimeWhenLevelup = 0;
    float disableApproachTargetTImeWhenLevelup = 0;
    float disableDashAttackTimeWhenMove = 0;
    float disableAttackTimeWhenMove = 0;
    float disableApproachTargetTImeWhenMove = 0;

    InGameSoundInfo soundInfo;

    // How actors flash.
    engine::Color HitColor{1, 0.2f, 0.4f, 1};
    float HitMinValue = 1;
    float HitMaxValue = 1;
    float HitColorChangeDuration = 0.25f;
    float HitColorFixDuration = 0.25f;
    engine::Color InvincibleColor{1, 0.2f, 0.4f, 1};
    float InvincibleMinValue = 1;
    float InvincibleMaxValue = 1;

    std::int32_t SpawnMaxCount = 300; // monsters alive; some spawns may exceed it by 50
    float SpawnDelay = 0.5f;
    float OnDescriptionDelay = 0.5f;
    float PlayerAppearDelay = 0.5f;

    // When a stage is cleared.
    float ClearInstantTimeScale = 0;
    float ClearInstantTimeDuration = 0;
    float ClearCameraDuration = 0;
    float ClearCameraInDuration = 0;
    float ClearCameraOutDuration = 0;
    engine::Vector3 ClearCameraPositionOffset;
    engine::Vector3 ClearCameraRotationOffset;
    float ClearCameraAddFOV = 0;

    // Delays of the screens at the end.
    float OpenDelayVictory = 0;
    float OpenDelayStageEnd = 0;
    float OpenDelayDefenceModeFinishUI = 0;
    float OpenDelayDefeat = 0;

    float PowerUpPodInteractionDelay = 0.5f;
    float PowerUpPodFindDistance = 15;
    std::vector<PassiveID> TutorialPassive; // the player's in a tutorial battle
    std::string PetrificationMatAddress;
    std::string ParticlePetrificationMatAddress;
    float PlayerWeaponFadeInDissolveTime = 0;
    float PlayerWeaponFadeOutDissolveTime = 0;

    // Defence stages.
    DefenseMode_HideInPortal HideInPortal;
    DefenseMode_PortalChase DefenseModePortalChase;
    float FinishDescDuration = 1.5f;
    float defenceModeLifeSubAnimaionUIInterval = 0.3f;
    std::string defenceModeMonsterInWarningKey = "DefenceMode_MonsterInWarning";
    float defenseModeLifeSubDelay = 0.75f;

    std::vector<MonsterActorTable::EMonsterType> ignoreHPUIMonsterTypeList;

    // Experience that is picked up.
    std::vector<EXPSectionValue> ExpSection;
    std::int32_t IntervalFrameCount = 0; // frames between two updates
    std::int32_t ExpSoundCapacity = 0;   // most sounds that wait
    float FiledDropPickRangeAddRadius = 0;

    // The effect of a module that was picked.
    engine::Vector3 ModuleOffset;
    float ModuleScale = 0;
    bool UseFollowParent = false;
    std::string ActiveModuleKey; // effects, by the kind of module
    std::string EvolveModuleKey;
    std::string PassiveModuleKey;

    bool IsIgnoreHPUIMonsterType(MonsterActorTable::EMonsterType type) const;
    // Texts and values from which authors choose a vibration.
    static std::vector<std::pair<std::string, std::string>> MakeVibrationID();
};
ENGINE_RECORD(InGameConstants::CalcPlayerForwardData);
ENGINE_RECORD(InGameConstants::HitSoundData);
ENGINE_RECORD(InGameConstants::InGameSoundInfo);
ENGINE_RECORD(InGameConstants::DefenseMode_HideInPortal);
ENGINE_RECORD(InGameConstants::DefenseMode_PortalChase);
ENGINE_RECORD(InGameConstants::EXPSectionValue);
ENGINE_RECORD(InGameConstants);
