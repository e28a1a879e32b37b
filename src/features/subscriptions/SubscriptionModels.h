#pragma once

#include "engine/OrderedMap.h"
#include "features/shop/offers/SellingModel.h"
#include "gamedesign/tables/EContentsType.h"
#include "gamedesign/tables/SubscriptionTable.h"
#include "lobby/core/Interests.h"
#include "resources/items/PureItemData.h"
#include "screens/core/EUIDisplayState.h"
#include "user/records/UserSubscriptions.h"

namespace Tarnwick::UI {

// What both screens of the subscriptions show. They hear of new states as of other offers.
struct SubscriptionModel : SellingModel, IShowsOffers
{
    using SellingModel::SellingModel;

    void Read(const IUserHandler& player) override;
    void OnOffersChanged(const IUserHandler& player) override;

    engine::OrderedMap<std::int32_t, UserSubscriptionData> UserDataList; // those that the player has ever bought
    std::function<bool(std::int32_t subscriptionID)> CheckEnableExtend;  // some days before its end and after
    std::function<bool()> CheckEnableAllExtend;                          // all of the bundle
    std::function<void()> ForceUpdate;                                   // installed by the view
};

// Of its head: the grand one, which has templates of its own, stands out.
inline EUIDisplayState LookOf(const SubscriptionTable& row)
{
    return row.templateName.ends_with("_Prism") ? EUIDisplayState::Disable : EUIDisplayState::Normal;
}

struct SubscriptionUIModel : ScreenModel<UIManager::EUIType::SubscriptionUI, SubscriptionModel>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::string CountryCode; // of the login
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
};

struct SubscriptionResultUIModel : ScreenModel<UIManager::EUIType::SubscriptionResultUI, SubscriptionModel>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    // By subscription; empty for one that has just ended.
    engine::OrderedMap<std::int32_t, PureItemList> subscriptionRewards;
    engine::OrderedMap<std::int32_t, engine::DateTime> ExpireTimes; // as this device last heard them
};

}
