/*
 * Orders box openings and handles their answers. A paid opening goes straight to the server, while
 * an advert is judged here first and its verdict is put through ShopBoxResponse like a server
 * answer. If the advert may run, an order with BuyAdSuccess follows it, and the server's answer
 * comes back to the same method. A success ends in ShowOpened, which stores the box state, tallies
 * the items and has the lobby show them.
 */
#include "features/gacha/boxes/BoxMaster.h"

#include "features/gacha/boxes/BoxLobby.h"
#include "gamedesign/tables/EContentsType.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"
#include "resources/items/ItemInfo.h"
#include "user/convert/ItemConvert.h"
#include "user/rules/DailyUses.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

namespace {

std::shared_ptr<Network::OrderSend::CShopBoxRequest> BoxOrder(std::int32_t boxID, EBoxAction action)
{
    auto order = std::make_shared<Network::OrderSend::CShopBoxRequest>();
    order->BoxAction = action;
    order->ShopBoxId = boxID;
    return order;
}

}

void BoxMaster::OpenBox(std::int32_t boxID, EBoxAction action)
{
    ShotByPlayer(BoxOrder(boxID, action));
}

// The server hears of it only when the ad was watched; until then the answers are made here.
void BoxMaster::OpenBoxAds(std::int32_t boxID)
{
    // Fail also carries SHOPBOX_STEP_ADVIEW, which is no refusal but the go-ahead for the advert.
    if (!Master().IsBusy())
        ShopBoxResponse(Listen::CShopBoxResponse::Fail(InternalProcessShopBoxAdRequest(boxID), boxID));
}

EOrderResponse BoxMaster::InternalProcessShopBoxAdRequest(std::int32_t boxID) const
{
    const ShopRandomBoxTable* box = nullptr;
    if (!Design().TryFindShopBox(boxID, box))
        return EOrderResponse::SHOP_FAIL_NOT_EXIST;
    // A maximum of 0 means that the box offers no adverts, which is told apart from a used-up
    // limit.
    if (box->ADMaxCount_Open1 == 0)
        return EOrderResponse::SHOPBOX_FAIL_CANT_ADS;
    const UserShopBoxState state = User().GetUserShop().GetBoxState(boxID);
    const DailyUses adverts(EDay::Date, {state.LastAdsTime, state.LastAdsDayCount});
    // Asked before the cool time, so a player with none left is not told to wait.
    if (adverts.Left(box->ADMaxCount_Open1) == 0)
        return EOrderResponse::SHOPBOX_FAIL_ADLIMIT;
    return adverts.IsReady(box->ADCoolTime_Open1) ? EOrderResponse::SHOPBOX_STEP_ADVIEW
                                                  : EOrderResponse::SHOP_FAIL_ADINTERVAL;
}

void BoxMaster::ShopBoxResponse(const Result<Listen::CShopBoxResponse>& result)
{
    switch (result->ResponseCode) {
    case EOrderResponse::SHOPBOX_SUCCESS:
        return ShowOpened(*result);
    case EOrderResponse::SHOPBOX_STEP_ADVIEW:
        // The box ID is copied, so the callback does not depend on this result still existing.
        return Master().ProcessRunAd(
            [this, boxID = result->BoxId] { Master().ShotOrder(BoxOrder(boxID, EBoxAction::BuyAdSuccess)); });
    case EOrderResponse::SHOPBOX_FAIL_ADLIMIT:
        return ToastLocal("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");
    case EOrderResponse::SHOP_FAIL_ADINTERVAL:
        return ToastLocal("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
    case EOrderResponse::SHOPBOX_FAIL_CANT_PRIORITY:
    case EOrderResponse::SHOPBOX_FAIL_CANT_MAINCOST:
        return ToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
    default:
        return ToastRefusal(result->ResponseCode);
    }
}

void BoxMaster::ShowOpened(const Listen::CShopBoxResponse& result)
{
    // Stored before the lobby is told, since ResultGacha refreshes the shop.
    if (result.UpdateBoxState)
        UserWriter().UpdateShopBoxState(*result.UpdateBoxState);
    const BoxLobby::Items items = ItemConvert::BuildItemInfos(result.Results);
    m_tally.AddResultGachaReport(result.BoxId, items);
    // Without a lobby there is no show, but the tally and the guide step still go through.
    if (auto* lobby = Lobby<BoxLobby>())
        lobby->ResultGacha(items, result.BoxId);
    Master().CompleteTutoGuideContents(EContentsType::TouchCommonCubeOpen);
}

}
