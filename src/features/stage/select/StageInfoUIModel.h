#pragma once

#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/IUIModelBase.h"
#include "lobby/core/UIManager.h"
#include "user/records/UserStages.h"

#include <functional>

namespace Tarnwick {
class IOutGameManager;
struct CellContentsData;
}

namespace Tarnwick::UI {

// A stage of the boss challenge that the player is about to enter.
struct StageInfoUIModel : IUIModelBase
{
    explicit StageInfoUIModel(IOutGameManager& manager);

    void TryClose() const { OnClose(UIManager::EUIType::StageInfoUI); }
    bool IsBossChallenge() const;
    // Nothing for another kind of stage.
    void EnterDungeon() const;

    UserDungeonInfo dungeonInfo;
    std::function<void(UIManager::EUIType)> OnClose;
    std::function<void(std::int32_t groupLv, std::int32_t stepLv, const DungeonScheduleData&)> EnterBossChallenge;
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide;
    std::function<void(EContentsType)> UnRegisterContentsCellGuide;
    std::function<void(std::string_view text)> PopupToast;
    // The last step of the challenge's guide that the player has done, in the local store.
    std::function<std::int32_t()> GetBossChallengeGuideComplete;
    std::function<void(std::int32_t step)> RegisterBossChallengeGuideComplete;
};

}
