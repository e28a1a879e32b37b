/*
 * Decides whether a part of the game is open to the player. CheckContentsUnlock takes a condition
 * and a value from the design table, and CheckSatisfyCondition compares them with the account's
 * counters, the guild level or the record of a stage. The three dungeon conditions share FindStage
 * and treat a stage without a record as not met.
 */
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "user/rules/CommonDefine.h"
#include "user/rules/Design.h"
#include "user/state/UserCache.h"

namespace Tarnwick {
namespace {

// Of a hard-mode stage, the state of the main stage in its place counts.
std::shared_ptr<const UserDungeonData> FindStage(const UserCache& user, std::int32_t dungeonID)
{
    const DungeonTable* row = nullptr;
    if (!Design().TryFindDungeon(dungeonID, row))
        return nullptr;
    // Only group and step are taken from the row: for a hard stage at group 3, step 5, this
    // returns the record of main stage 3-5.
    return user.GetDungeonState(DungeonTable::DungeonType::MainStage, row->groupLevel, row->stepLevel);
}

}

bool UserCache::CheckContentsUnlock(EContentsType target) const
{
    using Ostrafell::Wirestead::NetworkCommon::EServerGroupType;
    const ContentsUnlockTable* row = nullptr;
    // Content without a row stays locked.
    if (!Design().TryFindContentsUnlockTable(target, row))
        return false;
    return CommonDefine::ServerGroup() == EServerGroupType::Review
               ? CheckSatisfyCondition(row->reviewConditionType, row->reviewValue)
               : CheckSatisfyCondition(row->conditionType, row->value);
}

bool UserCache::CheckSatisfyCondition(EConditionType condition, std::int32_t value) const
{
    using enum EConditionType;
    switch (condition) {
    case AccountLevel:
        return GetAccountExp().NowLevel >= value;
    case PlayDungeonCount:
        return m_eternalState.ResultedStageCnt >= value;
    case Attendance:
        return m_eternalState.AttendanceCnt >= value;
    case GuildLevel: {
        const std::int32_t level = GetGuildLevel();
        // Level 0 never passes, not even when the required value is 0.
        return level > 0 && level >= value;
    }
    case FirstPlayDungeonID:
        return CheckUnlockCondition_FirstPlayDungeonID(value);
    case ClearDungeonID:
        return CheckUnlockCondition_ClearDungeonID(value);
    case DefeatDungeonID:
        return CheckUnlockCondition_DefeatDungeonID(value);
    // Always met.
    case LockHeroPlayer:
    case GetEquipmentGrade:
    case PlayerStarLevel:
    case PlayerStarUpgrade:
    case DefeatStage:
    case HardModeStagePlay:
    case HeroPlayer1:
    case HeroPlayer2:
    case HeroPlayer3:
    case HeroPlayer4:
    case HeroPlayerLevel:
        return true;
    default: // goals of quests
        return false;
    }
}

bool UserCache::CheckUnlockCondition_ClearDungeonID(std::int32_t dungeonID) const
{
    const auto stage = FindStage(*this, dungeonID);
    return stage != nullptr && stage->isClear();
}

bool UserCache::CheckUnlockCondition_FirstPlayDungeonID(std::int32_t dungeonID) const
{
    const auto stage = FindStage(*this, dungeonID);
    return stage != nullptr && stage->playCnt > 0;
}

bool UserCache::CheckUnlockCondition_DefeatDungeonID(std::int32_t dungeonID) const
{
    const auto stage = FindStage(*this, dungeonID);
    // True once at least one play was not a clear: 3 plays with 2 clears pass, 2 with 2 do not.
    // Later clears do not undo it, since both counts then grow together.
    return stage != nullptr && stage->clearCnt < stage->playCnt;
}

}
