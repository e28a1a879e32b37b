/*
 * Works out where a quest stands, which guide follows, what point steps pay and when guild quests
 * begin. Begun joins the parts: CountSoFar finds what was already done, and StateAt turns that
 * count into a state. The functions keep nothing themselves; they change the entry they are handed
 * or the player in the Turn.
 */
#include "server/Quests.h"

#include "gamedesign/tables/PointStepTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "server/Guilds.h"
#include "server/Lists.h"

#include <algorithm>
#include <iterator>

namespace LocalServer::Quests {

using namespace Tarnwick;
using Shared::EQuestState;

namespace {

std::int32_t CountSoFar(const Turn& turn, const QuestTable& quest)
{
    // The level is a standing value, not a number of events, so quests of any kind take it over.
    // Otherwise only guides look back; the rest begin at 0.
    if (quest.conditionType == EConditionType::AccountLevel)
        return turn.AccountLevel();
    if (quest.questType != EQuestType::Guide)
        return 0;
    std::int32_t count = 0;
    for (const Shared::CStageInfo& stage : turn.player.stages.StageList) {
        // A conditionValue of 0 stands for any stage, so the counts of all stages are then added
        // up.
        if (quest.conditionValue != 0 && quest.conditionValue != stage.StageID)
            continue;
        if (quest.conditionType == EConditionType::ClearDungeonID)
            count += stage.ClearCount;
        if (quest.conditionType == EConditionType::MainStageFirstClear && quest.conditionValue != 0)
            count += stage.ClearCount > 0 ? 1 : 0;
        if (quest.conditionType == EConditionType::StageStarReward)
            count += stage.RewardedGrade;
    }
    if (quest.conditionType == EConditionType::PlayerStarUpgrade) {
        // Level 1 is no upgrade yet: a hero of level 4 adds 3.
        for (const Shared::CCharacterInfo& hero : turn.player.characters.CharacterList)
            count += hero.Level - 1;
    }
    // What other quests have counted of the same was done too.
    for (const Shared::CQuestInfo& other : turn.player.quests.QuestList) {
        // The larger count is taken, not the sum, since both may have counted the same events: 5
        // from the stages and 8 from another quest give 8.
        const QuestTable* step = StepOf(turn.rows, other);
        if (step != nullptr && step->conditionType == quest.conditionType &&
            step->conditionValue == quest.conditionValue)
            count = std::max(count, other.Count);
    }
    return count;
}

}

const QuestTable* StepOf(const DesignRows& rows, const Shared::CQuestInfo& quest)
{
    for (const QuestTable* row : rows.FindGroup<QuestTable>(quest.QuestID)) {
        if (row->step == quest.Step)
            return row;
    }
    return nullptr;
}

Shared::CQuestInfo Begun(const Turn& turn, const QuestTable& step)
{
    const std::int32_t count = CountSoFar(turn, step);
    return {.QuestID = step.ID, .Step = step.step, .Count = count, .State = StateAt(count, step)};
}

EQuestState StateAt(std::int32_t count, const QuestTable& step)
{
    return count >= step.goalCount ? EQuestState::Completed : EQuestState::Progress;
}

void GoOnWithGuide(const Turn& turn, Shared::CQuestInfo& claimed)
{
    const QuestTable* next = turn.rows.Find<QuestTable>(
        [&](const QuestTable& row) { return row.questType == EQuestType::Guide && row.ID > claimed.QuestID; });
    // Begun is finished before the assignment, so CountSoFar still finds the claimed guide in the
    // list, and its count can pass to a next one with the same condition.
    if (next != nullptr)
        claimed = Begun(turn, *next);
}

std::optional<Items> ClaimSteps(Turn& turn, Shared::CPointSetpInfo& points)
{
    std::optional<Items> rewards;
    for (const PointStepTable* row : turn.rows.FindGroup<PointStepTable>(points.PointID)) {
        // With RewardedStep 1, 50 points and steps that need 20, 40 and 60, only step 2 is paid.
        // RewardedStep rises within the loop, so the rows must come in rising order; a lower step
        // after a higher one would be passed over.
        if (row->step <= points.RewardedStep || points.PointValue < row->needPoint)
            continue;
        points.RewardedStep = row->step;
        if (!rewards)
            rewards.emplace();
        std::ranges::move(turn.Draw(row->rewardID, 1, turn.random), std::back_inserter(*rewards));
    }
    return rewards;
}

void BeginGuildDay(Turn& turn)
{
    auto& quests = turn.player.quests;
    if (turn.IsToday(quests.GuildUpdatedTime) || Guilds::GuildOf(turn.world, turn.player.userID) == nullptr)
        return;
    // Not stamped for a player without a guild, so one who joins later in the day still gets the
    // quests.
    quests.GuildUpdatedTime = turn.now;
    for (const QuestTable* row : turn.rows.FindAll<QuestTable>()) {
        // A quest can have a row for each step. Only the row that Find gives for the ID begins it,
        // so that later steps do not overwrite the entry.
        if (row->questType == EQuestType::GuildQuest && turn.rows.Find<QuestTable>(row->ID) == row)
            EntryOf(quests.QuestList, &Shared::CQuestInfo::QuestID, row->ID) = Begun(turn, *row);
    }
}

}
