/*
 * Ties the popup to the local store and guards the entry, so that only a stage of the boss
 * challenge is passed on.
 */
#include "features/stage/select/StageInfoUIModel.h"

#include "gamedesign/tables/DungeonTable.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void StageInfoUIModel::Read(const IUserHandler& player)
{
    // Bound, not called: the popup asks the store anew each time.
    GetBossChallengeGuideComplete = std::bind_front(&ILocalDB::GetBossChallengeGuideComplete, player.Local());
    RegisterBossChallengeGuideComplete = std::bind_front(&ILocalDB::RegisterBossChallengeGuideComplete, player.Local());
}

bool StageInfoUIModel::IsBossChallenge() const
{
    // The table is checked first, as dungeonInfo may hold none.
    return dungeonInfo.table != nullptr && dungeonInfo.table->type == DungeonTable::DungeonType::BossChallenge;
}

void StageInfoUIModel::EnterDungeon() const
{
    if (IsBossChallenge())
        EnterBossChallenge(dungeonInfo.GroupLv(), dungeonInfo.StepLv(), dungeonInfo.schedule);
}

}
