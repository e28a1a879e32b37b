/*
 * Holds what the select popup reads and the calls it can make. The opener sets eventDungeonModeID,
 * Read takes the player's data, and the view acts through the std::function members, which are
 * bound to the lobby by default. That way the view needs no direct access to the lobby.
 */
#pragma once

#include "features/stage/entry/StageEntryLobby.h"
#include "lobby/core/ScreenModel.h"
#include "screens/core/ETextViewType.h"
#include "user/records/UserEvents.h"
#include "user/records/UserStages.h"
#include "user/records/UserSubscriptions.h"
#include "user/rules/EventDungeonRules.h"

namespace Tarnwick::UI {

// One event dungeon, before the player enters it.
struct EventDungeonModeSelectUIModel : ScreenModel<UIManager::EUIType::EventDungeonModeSelectUI>
{
    using StageRecords = std::shared_ptr<const HeldRecords<DungeonKey, UserDungeonData>>;

    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void TryClose() override { OnCloseImmediately(UIType()); }
    const EventDungeonModeTable* GetValidEventDungeonModeTable() const
    {
        // Looked up at each call and not stored, so a season that ends while the popup is open
        // gives null from then on.
        return EventDungeonRules::RunningSeason(eventDungeonModeID);
    }

    std::int32_t eventDungeonModeID = 0;
    // As of the opening.
    UserEventDungeonModeData userEventDungeonModeData;
    engine::OrderedMap<std::int32_t, UserEventDungeonAdsData> userEventDungeonAdsDatas;
    engine::OrderedMap<EEntryBuffType, EntryBuffState> entryBuffStates;
    // Live.
    std::shared_ptr<const HeldRecords<std::int32_t, UserItemKeyData>> userItemKeyData;
    // The view picks one of these three by dungeon type and dereferences it without a null check,
    // so Read must have run before.
    StageRecords goldRushStageData;
    StageRecords defenseStageData;
    StageRecords candyDropStageData;

    std::function<void(UIManager::EUIType)> OnCloseImmediately = Bind(&IOutGameManager::OnCloseImmediately);
    // isAds is true when the keys do not suffice and an ad pays for the entry.
    std::function<void(DungeonTable::DungeonType, std::int32_t groupLv, std::int32_t stepLv, bool isAds,
                       const DungeonScheduleData&)>
        EnterEventStage = Bind(&StageEntryLobby::EnterEventDungeonStage);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void(std::string_view title, std::string_view text, std::function<void()> ok,
                       std::function<void()> cancel, ETextViewType)>
        PopupOk = Bind(&IOutGameManager::PopupOnlyOk);
};

}
