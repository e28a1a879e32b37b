#pragma once

#include "features/quests/QuestLobby.h"
#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"
#include "screens/core/CellContentsData.h"
#include "user/state/IUserCacheReader.h"

#include <memory>

namespace Tarnwick::UI {

// What the screens of the player's and of the guild's quests know and ask.
struct QuestScreenModelBase : ScreenModelBase, IShowsQuests
{
    using ScreenModelBase::ScreenModelBase;

    void Read(const IUserHandler& player) override;
    void OnQuestsChanged(const IUserHandler& player) override;

    std::shared_ptr<const UserQuestState> userQeustState;
    IUserCacheReader::Held<std::int32_t, UserPointStepData> userPointState;

    std::function<void(EQuestType, std::int32_t questID)> OnRewardQuest = Bind(&QuestLobby::TryQuestReward);
    std::function<void(EQuestType track)> OnRewardPoint = Bind(&QuestLobby::TryPointReward);
    std::function<void(EShortCut, UIManager::EUIType requester)> OnShortcut = Bind(&IOutGameManager::TryShortCut);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void(EItemExperienceGuide, const CellContentsData&)> RegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::RegisterItemExperienceGuideCellData);
    std::function<void(EItemExperienceGuide)> UnRegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::UnRegisterItemExperienceGuideCellData);
    std::function<void()> OnUpdateQuest; // installed by the view
};

}
