/*
 * Holds the flags and the callables of the popup for the first purchase. As an IShowsOffers it is
 * among the screens that the lobby tells of changed offers, and OnOffersChanged then renews the
 * flags and redraws. Clicks go out through the bound members to the store, the quests or the
 * lobby.
 */
#pragma once

#include "features/quests/QuestLobby.h"
#include "features/shop/purchase/StoreLobby.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// What the player gets once for his first purchase with money: the way to the shop, and afterwards the claim.
struct FirstIAPRewardPopupUIModel : ScreenModel<UIManager::EUIType::FirstIAPRewardPopupUI>, IShowsOffers
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnOffersChanged(const IUserHandler& player) override;

    // Until Read has run both are false, which the view shows as a player who has yet to buy.
    bool IsPurchased = false;
    bool IsFirstRewarded = false;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void()> OnFirstIAPReward = Bind(&StoreLobby::TryFirstIAPReward);
    std::function<void()> OnShortCut = Bind(&IOutGameManager::TryShortCut, EShortCut::Shop_Special, Screen);
    std::function<void()> OnRunExperienceContents =
        Bind(&IOutGameManager::RunExperienceContents, EContentsType::FirstBuyInAppReward);
    std::function<void()> OnRunContentsJoin = Bind(&QuestLobby::RunContentsJoin, EContentJoinType::FirstInAppPurchase);
    std::function<void()> OnContentsJoin = Bind(&QuestLobby::TryContentsJoin, EContentJoinType::FirstInAppPurchase);
    // Empty until the view opens, hence the call through CallIfSet.
    std::function<void()> OnRefresh; // installed by the view
};

}
