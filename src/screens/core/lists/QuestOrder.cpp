/*
 * Orders quests in two stable passes: a sort by state, then a partition that moves the ready ones
 * forward and keeps that order within both parts.
 */
#include "screens/core/lists/QuestOrder.h"

#include "gamedesign/tables/QuestTable.h"
#include "user/rules/Design.h"

#include <algorithm>

namespace Tarnwick::UI {

namespace {

bool IsReady(const UserEachQuestData& quest)
{
    const QuestTable* row = nullptr;
    // The lookup must come before goalCount is read: it sets the row.
    return quest.state != EQuestEachState::complete &&
           Design().TryFindQuestTable(quest.questId, quest.focusStep, row) && quest.nowValue >= row->goalCount;
}

}

void SortQuests(std::vector<UserEachQuestData>& quests)
{
    std::ranges::stable_sort(quests, {}, &UserEachQuestData::state);
    std::ranges::stable_partition(quests, IsReady);
}

}
