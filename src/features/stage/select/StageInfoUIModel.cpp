#include "features/stage/select/StageInfoUIModel.h"

#include "gamedesign/tables/DungeonTable.h"
#include "lobby/core/IOutGameManager.h"

namespace Tarnwick::UI {

StageInfoUIModel::StageInfoUIModel(IOutGameManager& manager)
    : OnClose(manager.Bind(&IOutGameManager::OnClose)),
      RegisterContentsCellGuide(manager.Bind(&IOutGameManager::RegisterContentsGuidsCellData)),
      UnRegisterContentsCellGuide(manager.Bind(&IOutGameManager::UnRegisterContentsGuideCellData))
{
}

bool StageInfoUIModel::IsBossChallenge() const
{
    return dungeonInfo.table != nullptr && dungeonInfo.table->type == DungeonTable::DungeonType::BossChallenge;
}

void StageInfoUIModel::EnterDungeon() const
{
    if (IsBossChallenge())
        EnterBossChallenge(dungeonInfo.GroupLv(), dungeonInfo.StepLv(), dungeonInfo.schedule);
}

}
