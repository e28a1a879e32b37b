#pragma once

#include "features/stage/entry/StageEntryLobby.h"
#include "lobby/core/ScreenModel.h"
#include "screens/core/CellContentsData.h"
#include "user/records/UserStages.h"

namespace Tarnwick::UI {

// A stage of the boss challenge that the player is about to enter.
struct StageInfoUIModel : ScreenModel<UIManager::EUIType::StageInfoUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    bool IsBossChallenge() const;
    // Nothing for another kind of stage.
    void EnterDungeon() const;

    UserDungeonInfo dungeonInfo;
    std::function<void(std::int32_t groupLv, std::int32_t stepLv, const DungeonScheduleData&)> EnterBossChallenge =
        Bind(&StageEntryLobby::EnterBossChallenge);
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
    std::function<void(std::string_view text)> PopupToast = Bind(&IOutGameManager::PopupToast);
    // The last step of the challenge's guide that the player has done, in the local store.
    std::function<std::int32_t()> GetBossChallengeGuideComplete;
    std::function<void(std::int32_t step)> RegisterBossChallengeGuideComplete;
};

}
