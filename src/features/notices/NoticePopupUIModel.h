/*
 * Carries what the notice popup shows and what it may ask of the lobby. NoticeLobby sets the tab
 * and target before opening, Read fills the notices, and the functions are bound to the lobby's
 * features, so the view calls none of them directly.
 */
#pragma once

#include "features/account/AccountLobby.h"
#include "features/notices/NoticeLobby.h"
#include "features/quests/QuestLobby.h"
#include "lobby/core/ScreenModel.h"
#include "services/store/NormalNoticeInfo.h"

#include <vector>

namespace Tarnwick::UI {

struct NoticePopupUIModel : ScreenModel<UIManager::EUIType::NoticePopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::vector<NormalNoticeInfo> ValidNotice;
    ENoticeSubUI InitSubUI = ENoticeSubUI::Event;
    // Has an effect only if the popup opens on the Normal tab, because showing the banners resets
    // it.
    std::int32_t InitTargetNoticeID = NoticeLobby::NoTarget;

    // The requester is the screen that the short cut was pressed on.
    std::function<void(EShortCutEx, std::int32_t value, UIManager::EUIType requester)> OnShortcutEx =
        Bind(&IOutGameManager::TryShortCutEx);
    std::function<void()> SetRecentTimeOpenNotice = Bind(&NoticeLobby::RegisterOpening);
    std::function<void(std::int32_t noticeID)> SetOpendNotice = Bind(&NoticeLobby::RegisterOpenedNotice);
    std::function<void(CommunityPlace)> ShowCommunity = Bind(&AccountLobby::ShowCommunity);
    // The player has come to see it.
    std::function<void()> OnRunContentsJoin = Bind(&QuestLobby::RunContentsJoin, EContentJoinType::Notice);
    std::function<void()> OnContentsJoin = Bind(&QuestLobby::TryContentsJoin, EContentJoinType::Notice);
};

}
