#pragma once

#include "features/passes/PassLobby.h"
#include "features/shop/offers/SellingModel.h"
#include "lobby/core/Interests.h"

namespace Tarnwick::UI {

// Sells the paid lanes of a pass. It closes once one is bought.
struct BattlePassExtensionUIModel : ScreenModel<UIManager::EUIType::BattlePassExtensionUI, SellingModel>, IShowsOffers
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnOffersChanged(const IUserHandler& player) override;

    BattlePassState Pass;
    std::string CountryCode; // of the login
    std::function<void(std::int32_t passID, EBattlePassExtensionType)> TryShopBattlePass =
        Bind(&PassLobby::TryShopBattlePass);
};

// Asks before an item is spent.
struct ConsumeActionUIModel : ScreenModel<UIManager::EUIType::ConsumeActionUI>
{
    using ScreenModel::ScreenModel;

    OfferPrice Consume;
    std::function<void()> OnReward; // also when the item is lacking
};

}
