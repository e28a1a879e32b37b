/*
 * Carries the state and callbacks of the quest screen, with the jump into a piece of content
 * already bound to the lobby.
 */
#pragma once

#include "features/quests/QuestScreenModel.h"

namespace Tarnwick::UI {

// The player's daily and weekly quests, and his achievements.
struct QuestUIModel : ScreenModel<UIManager::EUIType::QuestUI, QuestScreenModelBase>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    // These three start empty; calling an empty std::function throws.
    std::function<bool()> CheckAnyDailyQuestRewardable;
    std::function<bool()> CheckAnyWeeklyQuestRewardable;
    std::function<bool()> CheckAnyAchievementRewardable;
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
};

}
