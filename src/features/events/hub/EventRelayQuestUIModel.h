/*
 * Holds what the relay quest page shows and the functions its view calls. Read stores the currency
 * count, the quests come from the event record, and the bound functions lead to the hub, the
 * currency shop feature, the purchases and the lobby.
 */
#pragma once

#include "features/events/core/EventUserInfos.h"
#include "features/events/hub/EventPageModel.h"
#include "features/events/shops/ResetCurrencyLobby.h"
#include "net/orders/OrderActions.h"
#include "screens/core/CellContentsData.h"

namespace Tarnwick::UI {

// Quests that pay an event's currency, which can be bought too.
struct EventRelayQuestUIModel : EventPageModel<UIManager::EUIType::EventRelayQuestUI, EventRelayQuestUserInfo>
{
    using EventPageModel::EventPageModel;

    void Read(const IUserHandler& player) override;
    std::string TemplateName() const override;

    // A snapshot from the last Read; it does not follow later purchases by itself.
    std::int32_t CurrencyCount = 0;

    std::function<void(const UserEachQuestData&)> onQuestSlot = Bind(&EventHubLobby::OnQuestSlot);
    // Takes the event's ID, not the currency's, along with which button was pressed.
    std::function<void(std::int32_t eventID, EPurchaseAction)> onPurchaseProduct =
        Bind(&ResetCurrencyLobby::PurchaseResetCurrency);
    std::function<OfferPrice(std::int32_t consumeID)> PriceOfItems = Bind(&PurchaseLobby::PriceOfItems);
    std::function<void(EItemExperienceGuide, const CellContentsData&)> registerItemExperienceCellGuide =
        Bind(&IOutGameManager::RegisterItemExperienceGuideCellData);
    std::function<void(EItemExperienceGuide)> unRegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::UnRegisterItemExperienceGuideCellData);
};

}
