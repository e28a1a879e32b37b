/*
 * Lists the members of the stage records under their dotted type names, in the order of the
 * structs in StageRecords.h. Several of these records travel inside the stage packets, so a member
 * added to one of them belongs in its list here and not in the list of the packet.
 */
#include "net/packets/StageRecords.h"

namespace Tarnwick::Shared {

ENGINE_DESCRIBE(CStageInfo, "Tarnwick.Shared.CStageInfo")
{
    ENGINE_MEMBERS(StageID, PlayCount, ClearCount, BestClearGrade, BestClearSec, ClearWave, RewardedGrade,
                   NormalMonsterKill, EliteMonsterKill, BossMonsterKill, AccumulateValue);
}

ENGINE_DESCRIBE(CStageIdelInfo, "Tarnwick.Shared.CStageIdelInfo")
{
    ENGINE_MEMBERS(AutoIdleStartTime, RewardProcessedMins, UseStaminaCount, UseStaminaTime, AdViewCount, AdViewTime,
                   IsUsedFree);
}

ENGINE_DESCRIBE(CMonsterKillInfo, "Tarnwick.Shared.CMonsterKillInfo")
{
    ENGINE_MEMBERS(MonsterID, KillCount);
}

ENGINE_DESCRIBE(CMonsterGroggyInfo, "Tarnwick.Shared.CMonsterGroggyInfo")
{
    ENGINE_MEMBERS(MonsterID, GroggyCount);
}

ENGINE_DESCRIBE(CInGameItemInfo, "Tarnwick.Shared.CInGameItemInfo")
{
    ENGINE_MEMBERS(ItemTableID, Quantity);
}

ENGINE_DESCRIBE(CStageEventAdViewInfo, "Tarnwick.Shared.CStageEventAdViewInfo")
{
    ENGINE_MEMBERS(StageID, AdViewCount, AdViewTime);
}

ENGINE_DESCRIBE(CContentsUnlockInfo, "Tarnwick.Shared.CContentsUnlockInfo")
{
    ENGINE_MEMBERS(UnlockTableID, Count, IsUnlock, UnlockTime);
}

}
