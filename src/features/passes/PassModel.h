#pragma once

#include "features/passes/PassLobby.h"
#include "features/shop/PurchaseLobby.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/rewards/BattlePassInfo.h"
#include "screens/core/IUIModelBase.h"

#include <optional>

namespace Tarnwick::UI {

// One pass as its screen shows it, and what the player can ask there: the season's screen has one, and so has the page
// of an event's pass.
struct PassModel : IUIModelBase
{
    explicit PassModel(IOutGameManager& lobby);

    BattlePassState pass;
    // The record before a claim that was just paid: the list runs over its steps, once.
    std::optional<UserBattlePassData> cacheBeforeRewardUserData;

    std::function<OfferPrice(const ShopProductTable&, engine::DateTime lastAdTime)> PriceOf;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;
    std::function<void(std::int32_t introduceID)> OpenIntroduce;
    std::function<void(std::int32_t passID)> OnOpenPassDetail;
    std::function<void(std::int32_t passID)> OnTryGetPassExtension;
    std::function<void(std::int32_t passID, bool isBonusCase)> OnTryGetReward;
    std::function<void(std::int32_t passID)> OnTryJumpStep;
    std::function<void(std::int32_t passID)> OnTryAdPointUp;
};

}
