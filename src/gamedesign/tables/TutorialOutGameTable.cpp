/*
 * Describes the lobby bubble row. The member lists break off around the string property and the
 * two vectors, which keeps the columns in declared order.
 */
#include "gamedesign/tables/TutorialOutGameTable.h"

ENGINE_DESCRIBE(TutorialOutGameTable, "TutorialOutGameTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(posWithCondition);
    ROW_PROPERTY(speechBubbleString);
    ROW_VECTOR(speechBubblePosOffset);
    ENGINE_MEMBERS(touchIconUse);
    ROW_VECTOR(touchIconPosOffset);
    ENGINE_MEMBERS(bubbleLoType);
}
