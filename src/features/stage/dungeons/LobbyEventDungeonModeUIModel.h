/*
 * Holds the data and actions behind the event dungeon list. It derives from the share that the
 * cards use, so the view can copy that part straight into each slot model. Actions on the lobby
 * are bound by default, while those on the player's records stay empty until Read has run.
 */
#pragma once

#include "features/stage/dungeons/EventDungeonSlotUIModel.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "lobby/core/ScreenModel.h"
#include "screens/core/CellContentsData.h"
#include "services/store/LoginCookie.h"
#include "user/records/UserSubscriptions.h"

namespace Tarnwick::UI {

// The list of the running event dungeons, with the day's coins.
struct LobbyEventDungeonModeUIModel : ScreenModel<UIManager::EUIType::LobbyEventDungeonModeUI>, EventDungeonSlotShare
{
    explicit LobbyEventDungeonModeUIModel(IOutGameManager& lobby);

    // Must run before the view opens: InitOpenState calls the functions bound here, and calling an
    // empty std::function throws.
    void Read(const IUserHandler& player) override;
    void OnOpen() const { RunExperienceContents(EContentsType::EventDungeon); }
    // Leaves by going to the Stage sub-screen, so the close button is a change of sub-screen.
    void TryClose() override { TryEnterSubUI(LobbySubUI::Stage); }

    UserEventDungeonModeData userEventDungeonModeData; // as of the opening
    engine::OrderedMap<EEntryBuffType, EntryBuffState> entryBuffState;
    LoginCookie loginCookie;

    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(EShortCut, UIManager::EUIType requester)> TryShortCut = Bind(&IOutGameManager::TryShortCut);
    std::function<void(EContentsType)> RunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(EItemExperienceGuide, const CellContentsData&)> RegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::RegisterItemExperienceGuideCellData);
    std::function<void(EItemExperienceGuide)> UnRegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::UnRegisterItemExperienceGuideCellData);
    std::function<void()> NoticeAfterResetTime = Bind(&IOutGameManager::NoticeAfterResetTime);
    // This and the next two are bound in Read, from the local store and the user cache.
    std::function<void(std::int32_t modeID)> RegisterUnlockEventDungeon;
    std::function<engine::DateTime()> GetEventDungeonShopResetPrevTime; // the last visit to the shop
    std::function<bool(EContentsType)> CheckContentsUnlock;
    // Empty until InitOpenState sets it, and it then refers to the view.
    std::function<void()> OnResultSubscriptionReward; // installed by the view
};

}
