#pragma once

#include "engine/Curve.h"
#include "engine/Math.h"
#include "engine/OrderedMap.h"
#include "gamedesign/actions/EffectPlacement.h"
#include "gamedesign/battle/actors/EActorType.h"
#include "gamedesign/tuning/MonsterConstants.h"

#include <string>
#include <vector>

// How one kind of damage number looks and moves.
struct DamageFontInfo
{
    bool useBackImage = false;
    std::string backgroundSprite;
    engine::Vector2 backgroundSize;
    bool useUpImage = false;
    std::string upSprite;
    engine::Vector2 upSize;
    engine::Vector2 upOffset;
    bool useDownImage = false;
    std::string downSprite;
    engine::Vector2 downSize;
    engine::Vector2 downOffset;
    bool useLeftImage = false;
    std::string LeftSprite;
    engine::Vector2 LeftSize;
    engine::Vector2 leftOffset;
    bool useRightImage = false;
    std::string rightSprite;
    engine::Vector2 rightSize;
    engine::Vector2 rightOffset;
    bool useAnimationClip = false; // else it moves by curves
    std::string animationClip;
    bool useRandom = false; // any of the curve sets, not the first
    std::vector<std::string> animationCurveKeys;
    float duration = 1; // seconds
    engine::Color fontColor{0, 0, 0, 1};
    float fontSize = 32;
    std::string fontMessage;
    std::string comboTextMessage;
    EBonePositionType bonePositionType{}; // where it starts
};
ENGINE_RECORD(DamageFontInfo);

struct DamageFontAnimationCurveInfo
{
    engine::Curve positionCurveX;
    engine::Curve positionCurveY;
    engine::Curve scaleCurveX;
    engine::Curve scaleCurveY;
    engine::Curve alphaCurve;
};
ENGINE_RECORD(DamageFontAnimationCurveInfo);

// The damage numbers.
struct DamageFontInfoConstants
{
    // By damage-font key and the side of the actor that was hit.
    using FontInfos = engine::OrderedMap<std::string, engine::OrderedMap<EActorType, DamageFontInfo>>;

    FontInfos normaldamageFontInfo;
    FontInfos passiveDamageFontInfo;
    engine::OrderedMap<std::string, DamageFontAnimationCurveInfo> damageFontAnimationCurveInfos;
    float followTime = 0; // seconds with its actor
    float maxDistance = 0;
    float distanceInterval = 0;
    float clearTime = 0;    // seconds
    engine::Vector2 offset; // on the screen
    // Damage-font keys for actors that are immune to a state.
    engine::OrderedMap<MonsterConstants::EImmobilizeState, std::string> immobilizedFontKey;

    // Empty when there is none.
    std::string GetImmobilizedFontKey(MonsterConstants::EImmobilizeState state) const;
};
ENGINE_RECORD(DamageFontInfoConstants);
