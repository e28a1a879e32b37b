#include "features/passes/PassMaster.h"

#include "features/passes/PassLobby.h"
#include "features/shop/PurchaseMaster.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/QuestResults.h"
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

constexpr std::string_view CostLackingKey = "[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]";
constexpr std::string_view AdLimitKey = "[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]";
constexpr std::string_view AdPauseKey = "[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]";

template <class Order>
std::shared_ptr<Order> OrderFor(std::int32_t passID)
{
    auto order = std::make_shared<Order>();
    order->PassID = passID;
    return order;
}

}

std::optional<BattlePassState> PassMaster::FindRunning(std::int32_t passID) const
{
    const BattlePassInfo pass = BattlePassInfo::Create(passID);
    const auto records = User().GetBattlePassList();
    const auto record = records.find(passID);
    const engine::DateTime now = DateTimeHelper::Now();
    if (!pass.Valid || record == records.end() || now < pass.StartTime || now > pass.EndTime)
        return std::nullopt;
    return BattlePassState{pass, record->second};
}

void PassMaster::BattlePassExtension(std::int32_t passID, EBattlePassExtensionType lane)
{
    const std::optional<BattlePassState> pass = FindRunning(passID);
    if (!pass || Master().IsBusy())
        return;
    auto& shop = Master().Features().Get<PurchaseMaster>();
    if (lane == EBattlePassExtensionType::AllinOnePass) {
        if (!pass->user.activateGoldPass && !pass->user.activatePrismPass)
            shop.BuyShopProduct(pass->info.PassTable->allPassShopID);
    } else if (LaneOf(lane).IsOpen(pass->user)) {
        ToastLocal("[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]");
    } else {
        shop.BuyShopProduct(pass->info.PassTable->*LaneOf(lane).shopID);
    }
}

void PassMaster::TryAdPointUp(std::int32_t passID)
{
    const std::optional<BattlePassState> pass = FindRunning(passID);
    if (!pass || Master().IsBusy() || !CanGainPoints(*pass))
        return;
    const BattlePassTable& row = *pass->info.PassTable;
    const DailyUses ads(EDay::GameDay, {pass->user.lastAdViewTime, pass->user.lastAdCount});
    if (ads.Left(row.adMaxCount) == 0)
        return ToastLocal(AdLimitKey);
    if (!ads.IsReady(row.adCoolTime))
        return ToastLocal(AdPauseKey);
    if (DateTimeHelper::Now() > pass->info.AdEndTime)
        return;
    Master().ProcessRunAd(
        [this, passID] { Master().ShotOrder(OrderFor<Network::OrderSend::CBattlePassAdViewRequest>(passID)); });
}

void PassMaster::JumpStep(std::int32_t passID)
{
    const std::optional<BattlePassState> pass = FindRunning(passID);
    if (!pass || Master().IsBusy() || DateTimeHelper::Now() > pass->info.StackingEndTime ||
        !pass->info.CheckStepState(pass->user.nowValue).ingNormal)
        return;
    if (User().CheckCanConsume(pass->info.PassTable->pointByConsumeID).canConsume)
        ShotByPlayer(OrderFor<Network::OrderSend::CBattlePassJumpStepRequest>(passID));
    else
        ToastLocal(CostLackingKey);
}

void PassMaster::ClaimRewards(std::int32_t passID, bool isBonusCase)
{
    if (!FindRunning(passID))
        return;
    const auto order = OrderFor<Network::OrderSend::CBattlePassRewardRequest>(passID);
    order->IsBonusCase = isBonusCase;
    ShotByPlayer(order);
}

void PassMaster::OftenBattlePassInfo(const Result<Listen::CUserOftenBattlePassInfo>&)
{
    if (auto* lobby = Lobby<PassLobby>())
        lobby->OnPassesChanged();
}

void PassMaster::BattlePassAdviewResponse(const Result<Listen::CBattlePassAdViewResponse>& result)
{
    OnPointsCharged(result->ResponseCode);
}

void PassMaster::BattlePassStepJumpResponse(const Result<Listen::CBattlePassJumpStepResponse>& result)
{
    OnPointsCharged(result->ResponseCode);
}

void PassMaster::OnPointsCharged(EOrderResponse code)
{
    switch (code) {
    case EOrderResponse::Success:
        if (auto* lobby = Lobby<PassLobby>())
            lobby->ResultBattlePassPointUp();
        return;
    case EOrderResponse::BATTLEPASS_CLOSETIME_OVER:
    case EOrderResponse::BATTLEPASS_ALREADY_MAX_STEP:
        return ToastLocal("[UI_BATTLEPASS_TOASTPOPUP_CLOSE_TIME_TEXT]");
    case EOrderResponse::BATTLEPASS_USED_MAX_AD_VIEW_COUNT:
        return ToastLocal(AdLimitKey);
    case EOrderResponse::BATTLEPASS_REMAIN_AD_VIEW_COOLTIME:
        return ToastLocal(AdPauseKey);
    case EOrderResponse::CONSUME_NOT_ENOUGH:
        return ToastLocal(CostLackingKey);
    default:
        return ToastRefusal(code);
    }
}

void PassMaster::BattlePassRewardResponse(const Result<Listen::CBattlePassRewardResponse>& result)
{
    switch (result->ResponseCode) {
    case EOrderResponse::Success:
        if (auto* lobby = Lobby<PassLobby>())
            lobby->ResultBattlePassReward(result->PassID, result->ResultItems);
        return;
    case EOrderResponse::BATTLEPASS_ALREADY_GET_MAX_BONUS_COUNT:
    case EOrderResponse::BATTLEPASS_NOT_ENOUGH_BONUS_POINT:
        return ToastLocal("[UI_QUEST_TOASTPOPUP_ALL_CLAIM_TEXT]");
    default:
        return ToastRefusal(result->ResponseCode);
    }
}

}
