/*
 * Supplies the name strings and ordered member lists for the progress records of QuestRecords.h
 * that are passed to ENGINE_RECORD.
 */
#include "net/packets/QuestRecords.h"

namespace Tarnwick::Shared {

// The spelling Setp occurs in both the struct name and the string, and a rename has to treat them
// as two separate edits.
ENGINE_DESCRIBE(CPointSetpInfo, "Tarnwick.Shared.CPointSetpInfo")
{
    ENGINE_MEMBERS(PointID, PointValue, RewardedStep, UpdateTime);
}

ENGINE_DESCRIBE(CQuestInfo, "Tarnwick.Shared.CQuestInfo")
{
    ENGINE_MEMBERS(QuestID, Step, Count, State);
}

ENGINE_DESCRIBE(CAttendanceInfo, "Tarnwick.Shared.CAttendanceInfo")
{
    ENGINE_MEMBERS(AttendanceID, DaysCount, RewardedTime, State);
}

ENGINE_DESCRIBE(CBattlePassInfo, "Tarnwick.Shared.CBattlePassInfo")
{
    ENGINE_MEMBERS(PassID, TotalPoint, RewardedStep, RewardedStepGold, RewardedStepPrism, BonusGetCount, IsBuyGoldPass,
                   IsBuyPrismPass, AdViewCount, AdViewTime);
}

}
