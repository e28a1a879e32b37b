/*
 * Carries the focused guide quest and the list of slots for the view, and the requests for a
 * reward, a shortcut, an item or closing to the manager. The constructor binds those requests,
 * whereas UpdateQuestState runs the other way and is empty until it is installed.
 */
#pragma once

#include "gamedesign/tables/QuestTable.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/core/IUIModelBase.h"
#include "user/records/UserQuests.h"

#include <functional>
#include <vector>

namespace Tarnwick::UI {

// The chain of guide quests, and where in it the player stands.
struct GuideQuestUIModel : IUIModelBase
{
    explicit GuideQuestUIModel(IOutGameManager& manager)
        : OnClose(manager.Bind(&IOutGameManager::OnClose)),
          OnReward(manager.Bind(&IOutGameManager::TryQuestReward)),
          OnShortcut(manager.Bind(&IOutGameManager::TryShortCut)),
          OnClickItemCell(manager.Bind(&IOutGameManager::OnClickItemCell))
    {
    }

    // OnClose takes the type of the screen to close, so this fills in the model's own and callers
    // need not name it.
    void TryClose() const { OnClose(UIManager::EUIType::GuideQuestUI); }

    std::function<void(UIManager::EUIType)> OnClose;
    std::function<void(EQuestType, std::int32_t questID)> OnReward;
    std::function<void(EShortCut, UIManager::EUIType requester)> OnShortcut;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;
    std::function<void()> UpdateQuestState; // installed by the view; write the new values first

    UserEachQuestData focusGuideQuest;
    std::vector<GuideQuestSlotInfo> GuideQuestSlotInfoList;
};

}
