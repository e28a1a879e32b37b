#pragma once

#include "features/stage/dungeons/EventDungeonSlotUIModel.h"
#include "gamedesign/tables/EContentsType.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "gamedesign/tables/PointTable.h"
#include "lobby/core/IUIModelBase.h"
#include "lobby/core/LobbySides.h"
#include "lobby/core/LobbySubUI.h"
#include "lobby/core/UIManager.h"
#include "services/store/LoginCookie.h"
#include "user/records/UserSubscriptions.h"

namespace Tarnwick {
class IOutGameManager;
struct CellContentsData;
}

namespace Tarnwick::UI {

// The list of the running event dungeons, with the day's coins.
struct LobbyEventDungeonModeUIModel : IUIModelBase, EventDungeonSlotShare
{
    explicit LobbyEventDungeonModeUIModel(IOutGameManager& manager);

    void OnOpen() const { RunExperienceContents(EContentsType::EventDungeon); }
    void TryClose() const { TryEnterSubUI(LobbySubUI::Stage); }

    UserEventDungeonModeData userEventDungeonModeData; // as of the opening
    engine::OrderedMap<EEntryBuffType, EntryBuffState> entryBuffState;
    LoginCookie loginCookie;

    std::function<void(LobbySubUI)> TryEnterSubUI;
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide;
    std::function<void(EShortCut, UIManager::EUIType requester)> TryShortCut;
    std::function<void(EContentsType)> RunExperienceContents;
    std::function<void(EItemExperienceGuide, const CellContentsData&)> RegisterItemExperienceCellGuide;
    std::function<void(EItemExperienceGuide)> UnRegisterItemExperienceCellGuide;
    std::function<void()> NoticeAfterResetTime;
    std::function<void(std::int32_t modeID)> RegisterUnlockEventDungeon;
    std::function<engine::DateTime()> GetEventDungeonShopResetPrevTime; // the last visit to the shop
    std::function<bool(EContentsType)> CheckContentsUnlock;
    std::function<void()> OnResultSubscriptionReward; // installed by the view
};

}
