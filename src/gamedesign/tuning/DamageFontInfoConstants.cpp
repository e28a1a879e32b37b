/*
 * Describes how damage numbers look and move, and looks up the font key for an immune actor. A
 * DamageFontInfo names its curve sets by key, and the sets themselves lie in the map of
 * DamageFontInfoConstants, so several looks can share one.
 */
#include "gamedesign/tuning/DamageFontInfoConstants.h"

ENGINE_DESCRIBE(DamageFontInfo, "DamageFontInfo")
{
    // LeftSprite and LeftSize start with a capital, unlike their siblings; the names here must
    // match the fields.
    ENGINE_MEMBERS(useBackImage, backgroundSprite, backgroundSize, useUpImage, upSprite, upSize, upOffset, useDownImage,
                   downSprite, downSize, downOffset, useLeftImage, LeftSprite, LeftSize, leftOffset, useRightImage,
                   rightSprite, rightSize, rightOffset, useAnimationClip, animationClip, useRandom, animationCurveKeys,
                   duration, fontColor, fontSize, fontMessage, comboTextMessage, bonePositionType);
}

ENGINE_DESCRIBE(DamageFontAnimationCurveInfo, "DamageFontAnimationCurveInfo")
{
    ENGINE_MEMBERS(positionCurveX, positionCurveY, scaleCurveX, scaleCurveY, alphaCurve);
}

ENGINE_DESCRIBE(DamageFontInfoConstants, "DamageFontInfoConstants")
{
    ENGINE_MEMBERS(normaldamageFontInfo, passiveDamageFontInfo, damageFontAnimationCurveInfos, followTime, maxDistance,
                   distanceInterval, clearTime, offset, immobilizedFontKey);
}

// Returns a copy. A state without an entry and one whose entry is an empty string look the same to
// the caller.
std::string DamageFontInfoConstants::GetImmobilizedFontKey(MonsterConstants::EImmobilizeState state) const
{
    const auto found = immobilizedFontKey.find(state);
    return found != immobilizedFontKey.end() ? found->second : std::string();
}
