#pragma once

#include "features/quests/QuestLobby.h"
#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"
#include "user/records/UserQuests.h"

#include <vector>

namespace Tarnwick::UI {

// The chain of guide quests, and where in it the player stands.
struct GuideQuestUIModel : ScreenModel<UIManager::EUIType::GuideQuestUI>, IShowsQuests
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnQuestsChanged(const IUserHandler& player) override;

    UserEachQuestData focusGuideQuest;
    std::vector<GuideQuestSlotInfo> GuideQuestSlotInfoList;

    std::function<void(EQuestType, std::int32_t questID)> OnReward = Bind(&QuestLobby::TryQuestReward);
    std::function<void(EShortCut, UIManager::EUIType requester)> OnShortcut = Bind(&IOutGameManager::TryShortCut);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void()> UpdateQuestState; // installed by the view
};

}
