#pragma once

#include "features/subscriptions/SubscriptionModels.h"
#include "features/subscriptions/SubscriptionOfferUI.h"
#include "gamedesign/tables/SubscriptionTable.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/widgets/items/ItemSlotLists.h"

namespace Tarnwick::UI {

// What one subscription has given today, or that it has ended.
class SubscriptionResultSlotUI : public engine::Component
{
public:
    void Show(const SubscriptionTable& row, const PureItemList& rewards,
              std::shared_ptr<SubscriptionResultUIModel> model);
    // The time that is left, and its extension while that is on sale.
    void Update();

private:
    ENGINE_DESCRIBES_PRIVATE(SubscriptionResultSlotUI);

    void OnCreated() override;
    void OnExtend();

    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_head;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textRemainTime;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_timeIcon;
    engine::Ref<ItemSlotUIListBase> m_rewards;
    engine::Ref<SubscriptionOfferUI> m_offer;

    const SubscriptionTable* m_row = nullptr;
    std::shared_ptr<SubscriptionResultUIModel> m_model;
    engine::Subscription m_extended;
};
ENGINE_RECORD(SubscriptionResultSlotUI);

// Shows the extension while it is on sale. Also asked before it is bought: the offer may have ended since.
bool ShowExtension(SubscriptionOfferUI& offer, std::int32_t shopID, bool isOnSale, const SellingModel& model);
// Whether its extension is on sale, by the player's state or by the end that the device remembers.
bool IsExtendable(const SubscriptionResultUIModel& model, std::int32_t subscriptionID);

}
