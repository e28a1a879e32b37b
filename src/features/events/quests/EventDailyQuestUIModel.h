/*
 * Gives the daily quest page its outside calls as functions. Read fills the two for the last view
 * time, and has to run before the page opens, since the tabs call them at once; the quest and
 * reward-list calls are bound at construction.
 */
#pragma once

#include "features/events/core/EventUserInfos.h"
#include "features/events/hub/EventHubLobby.h"
#include "features/events/hub/EventPageModel.h"
#include "features/events/quests/DailyQuestLobby.h"

namespace Tarnwick::UI {

// Quests that an event hands out day by day.
struct EventDailyQuestUIModel : EventPageModel<UIManager::EUIType::EventDailyQuestUI, EventDailyQuestUserInfo>
{
    using EventPageModel::EventPageModel;

    void Read(const IUserHandler& player) override;

    std::function<engine::DateTime(std::int32_t eventID)> GetLastViewTimeEventDailyQuest;
    std::function<void(std::int32_t eventID, engine::DateTime)> RegisterLastViewTimeEventDailyQuest;
    std::function<void(const UserEachQuestData&)> onQuestSlot = Bind(&EventHubLobby::OnQuestSlot);
    std::function<void(std::int32_t eventID)> onOpenPos0RewardList = Bind(&DailyQuestLobby::OpenDailyQuestDetailUI);
};

}
