/*
 * Describes an unlock rule as two parallel sets of condition, value and notice flag, one of them
 * for review.
 */
#include "gamedesign/tables/ContentsUnlockTable.h"

ENGINE_DESCRIBE(ContentsUnlockTable, "ContentsUnlockTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(contentsType, name, description, icon, conditionType, value, isNoticeUnlock, reviewConditionType,
                   reviewValue, isReviewNoticeUnlock);
}
