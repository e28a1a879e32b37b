/*
 * Registers the battle numbers and their nested records under the names given here, and answers
 * two questions. Whether a monster type is on the HP bar ignore list is read from this object,
 * while the choices of a vibration come from the VibrationConstants instance and need no
 * InGameConstants at all. Neither answer changes any field here.
 */
#include "gamedesign/tuning/InGameConstants.h"

#include "gamedesign/tuning/VibrationConstants.h"

#include <algorithm>

// The registered name joins outer and inner type with a plus sign, as it does for the other nested
// records below.
ENGINE_DESCRIBE(InGameConstants::CalcPlayerForwardData, "InGameConstants+CalcPlayerForwardData")
{
    ENGINE_MEMBERS(distance, range);
}

ENGINE_DESCRIBE(InGameConstants::HitSoundData, "InGameConstants+HitSoundData")
{
    ENGINE_MEMBERS(m_clipName);
}

ENGINE_DESCRIBE(InGameConstants::InGameSoundInfo, "InGameConstants+InGameSoundInfo")
{
    ENGINE_MEMBERS(VolumeWhenOpnedModuleUI);
}

// Position and scale have a curve for each axis. The defaults differ in the last argument of
// EaseInOut: 0 for the position curves, 1 for the scale curves.
ENGINE_DESCRIBE(InGameConstants::DefenseMode_HideInPortal, "InGameConstants+DefenseMode_HideInPortal")
{
    ENGINE_MEMBERS(targetScale, positionDirection, scaleTime, fxDelayTime, positionTime, positionXCurve, positionYCurve,
                   positionZCurve, scaleXCurve, scaleYCurve, scaleZCurve);
}

ENGINE_DESCRIBE(InGameConstants::DefenseMode_PortalChase, "InGameConstants+DefenseMode_PortalChase")
{
    ENGINE_MEMBERS(chaseSpeedMultiplier, chaseCheckDistance);
}

// A new section has both bounds at 0 and no sound name; the order of the bounds is left to the
// data.
ENGINE_DESCRIBE(InGameConstants::EXPSectionValue, "InGameConstants+EXPSectionValue")
{
    ENGINE_MEMBERS(minValue, maxValue, soundName);
}

ENGINE_DESCRIBE(InGameConstants, "InGameConstants")
{
    // These are the struct's own identifiers, odd spellings such as HPUIAAppearDistanceBottom
    // included, so a rename in the header has to be made here too.
    ENGINE_MEMBERS(
        ChaseRange, BossTypeChaseSpeedMultiplier, EliteTypeChaseSpeedMultiplier, NormalTypeChaseSpeedMultiplier,
        ChaseRotateXRange, ChaseRotateYRange, ChaseRotateSpeedMultiplier, CalcPlayerForwardDatas, PathFindingFrame,
        RePositionDistance, RePositionNoise, FindEliteBossDistanceFactor, FindChestRange,
        ActorIndicatorAppearDistanceTop, ActorIndicatorAppearDistanceBottom, ActorIndicatorAppearDistanceLeft,
        ActorIndicatorAppearDistanceRight, HPUIAppearDistanceTop, HPUIAAppearDistanceBottom, HPUIAAppearDistanceLeft,
        HPUIAAppearDistanceRight, KnockBackAddDuration, GroggyBulletTimeDuration, GroggyBulletTimeScale,
        GroggyDimedDuration, GroggyFadeInDuration, GroggyFadeOutDuration, GroggyDimedAlpha, GroggyPointMultiplier,
        IgnoreGroggyTimer, ResetEndurabilityDuration, GroggyCameraDuration, GroggyCameraInDuration,
        GroggyCameraOutDuration, GroggyCameraPositionOffset, GroggyCameraRotationOffset, GroggyCameraAddFOV,
        ComboDuration, HitTypeCountDict, HitSpriteDict, m_hitSoundDatas, LastHitInterval, HitUpAttackCount, HitDuration,
        HitUpTimer, HitVibrationInfoKey, DissolveTime, PowerUpDelay, firstPowerUpDelay,
        disableDashAttackTimeWhenLevelup, disableAttackTimeWhenLevelup, disableApproachTargetTImeWhenLevelup,
        disableDashAttackTimeWhenMove, disableAttackTimeWhenMove, disableApproachTargetTImeWhenMove, soundInfo,
        HitColor, HitMinValue, HitMaxValue, HitColorChangeDuration, HitColorFixDuration, InvincibleColor,
        InvincibleMinValue, InvincibleMaxValue, SpawnMaxCount, SpawnDelay, OnDescriptionDelay, PlayerAppearDelay,
        ClearInstantTimeScale, ClearInstantTimeDuration, ClearCameraDuration, ClearCameraInDuration,
        ClearCameraOutDuration, ClearCameraPositionOffset, ClearCameraRotationOffset, ClearCameraAddFOV,
        OpenDelayVictory, OpenDelayStageEnd, OpenDelayDefenceModeFinishUI, OpenDelayDefeat, PowerUpPodInteractionDelay,
        PowerUpPodFindDistance, TutorialPassive, PetrificationMatAddress, ParticlePetrificationMatAddress,
        PlayerWeaponFadeInDissolveTime, PlayerWeaponFadeOutDissolveTime, HideInPortal, DefenseModePortalChase,
        FinishDescDuration, defenceModeLifeSubAnimaionUIInterval, defenceModeMonsterInWarningKey,
        defenseModeLifeSubDelay, ignoreHPUIMonsterTypeList, ExpSection, IntervalFrameCount, ExpSoundCapacity,
        FiledDropPickRangeAddRadius, ModuleOffset, ModuleScale, UseFollowParent, ActiveModuleKey, EvolveModuleKey,
        PassiveModuleKey);
}

// Walks the list from the front, so the cost grows with its length. A type listed twice changes
// nothing, and an empty list gives false for every type.
bool InGameConstants::IsIgnoreHPUIMonsterType(MonsterActorTable::EMonsterType type) const
{
    return std::ranges::find(ignoreHPUIMonsterTypeList, type) != ignoreHPUIMonsterTypeList.end();
}

// Builds a new list at each call, in the order in which VibrationKeys gives the keys. Each key
// stands twice, as text and as value: "Light" becomes the pair "Light", "Light".
std::vector<std::pair<std::string, std::string>> InGameConstants::MakeVibrationID()
{
    std::vector<std::pair<std::string, std::string>> choices;
    // Without an instance the choices are an empty list, not a failure.
    if (const VibrationConstants* vibrations = VibrationConstants::Instance()) {
        for (const std::string& key : vibrations->VibrationKeys())
            choices.emplace_back(key, key);
    }
    return choices;
}
