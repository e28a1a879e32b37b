/*
 * Describes the tutorial step row, base first, with its columns in the order of the struct.
 */
#include "gamedesign/tables/TutorialTable.h"

ENGINE_DESCRIBE(TutorialTable, "TutorialTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(step, controlDelay, gamePauseUse, dimdUse, highLightType, value);
    // The vectors go through ROW_VECTOR instead of the plain member list, each at its declared
    // place between its neighbours.
    ROW_VECTOR(highLightPositionOffset);
    ROW_VECTOR(highLightSizeOffset);
    ENGINE_MEMBERS(description, descYPosOffset, requireTutorialKey, isDormantStep, openDelayTime, delayPlaying, UIKey,
                   descAlignmentType, touchDragTime, blockSkillSlot, speechBubble);
    ROW_VECTOR(speechBubblePosOffset);
    ROW_VECTOR(speechBubblePaddingOffset);
    ENGINE_MEMBERS(speechBubbleTime, speechBubbleActorType);
}
