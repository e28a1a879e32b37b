/*
 * Compares the progress of quests and point tracks with the goals in their design rows.
 */
#include "user/rules/QuestProgress.h"

#include "gamedesign/tables/PointStepTable.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::QuestProgress {

const QuestTable* FindRewardableStep(const UserEachQuestData& quest)
{
    const bool isOpen = quest.state == EQuestEachState::proceeding || quest.state == EQuestEachState::rewardable;
    const QuestTable* row = nullptr;
    // The order matters: row may be read only after the look-up has succeeded, and a quest in
    // another state needs no look-up.
    const bool isRewardable =
        isOpen && Design().TryFindQuestTable(quest.questId, quest.focusStep, row) && quest.nowValue >= row->goalCount;
    return isRewardable ? row : nullptr;
}

bool CheckAnyRewardable(const std::vector<UserEachQuestData>& quests)
{
    return std::ranges::any_of(quests, [](const UserEachQuestData& quest) { return FindRewardableStep(quest); });
}

bool CheckNextStepRewardable(const UserPointStepData& track)
{
    const PointStepTable* next = nullptr;
    // After the last step there is no next row, so a finished track answers false.
    return Design().TryFindPointNextStepTable(track.PointID, track.RewardedStep, next) &&
           track.NowValue >= next->needPoint;
}

}
