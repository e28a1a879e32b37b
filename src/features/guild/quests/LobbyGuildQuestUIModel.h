#pragma once

#include "features/quests/QuestScreenModel.h"

namespace Tarnwick::UI {

// What the guild's members do each day, and the points that they earn together in a week.
struct LobbyGuildQuestUIModel : ScreenModel<UIManager::EUIType::LobbyGuildQuestUI, QuestScreenModelBase>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void TryClose() override { TryEnterSubUI(LobbySubUI::Guild); }

    IUserCacheReader::Held<std::int32_t, Shared::CGuildPointInfo> userGuildPointState;

    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
};

}
