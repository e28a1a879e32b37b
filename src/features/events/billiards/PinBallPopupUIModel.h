/*
 * Holds what the billiards popup reads and calls. The table's row comes through the current event,
 * while the constants are a member that can be null. Actions are std::function members: most are
 * bound here to lobby or manager methods, so the view calls the member without knowing the class
 * behind it. The ticket and guide functions start out empty and must be set before use. The last
 * two members run the other way, from the model's side into the view.
 */
#pragma once

#include "features/events/billiards/BilliardsLobby.h"
#include "features/events/core/EventUserInfos.h"
#include "features/events/hub/EventPageModel.h"
#include "gamedesign/tables/EventBilliardsTable.h"
#include "gamedesign/tuning/EventBilliardsConstants.h"
#include "lobby/home/guides/HelpLobby.h"
#include "screens/core/CellContentsData.h"

namespace Tarnwick::UI {

// The billiards table.
struct PinBallPopupUIModel : EventPageModel<UIManager::EUIType::PinBallPopupUI, EventPinballUserInfo>
{
    using EventPageModel::EventPageModel;

    void Read(const IUserHandler& player) override;
    // Asks Event() at each call instead of storing the row, so it follows the event that the model
    // holds at that time.
    const EventBilliardsTable& Row() const { return Event().eventBilliardsTable; }

    std::shared_ptr<const EventBilliardsConstants> Constants; // null: the event cannot be played
    std::function<std::int32_t()> GetTicketCount;
    std::function<std::int32_t()> GetBilliardsGuideComplete; // the last step that the player has done
    std::function<void(std::int32_t step)> RegisterBilliardsGuideComplete;

    std::function<void(std::int32_t eventID, std::int32_t score)> PlayBilliardsRewardRequest =
        Bind(&BilliardsLobby::PlayBilliardsRewardRequest);
    std::function<void(std::int32_t helpID)> TryHelpCenterOpen = Bind(HelpLobby::OpenRow);
    // The sub UI is fixed when the member is bound, so the caller passes nothing.
    std::function<void()> EnterStage = Bind(&IOutGameManager::TryEnterSubUI, LobbySubUI::Stage);
    std::function<IOutGameManager::TouchBlock(std::int32_t sortingOrder)> BlockTouches =
        Bind(&IOutGameManager::BlockTouches);
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
    std::function<void(EItemExperienceGuide, const CellContentsData&)> RegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::RegisterItemExperienceGuideCellData);
    std::function<void(EItemExperienceGuide)> UnRegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::UnRegisterItemExperienceGuideCellData);

    // Installed by the view
    std::function<void(bool isPaid)> BilliardsRewardResponse;
    // Empty until installed, and calling an empty std::function throws.
    std::function<void()> CallbackResultReward; // the player has seen what the turn has paid
};

}
