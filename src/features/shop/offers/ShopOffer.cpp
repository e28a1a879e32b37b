/*
 * Works out what a shop offers one player by joining the shop's table row with the purchase record
 * that belongs to its type. OfferOf picks the record, has its count fitted to the limit period
 * where that is needed, and leaves the choice of the product to ShopProductHelper. BuysLeft and
 * AdReadyTime then work on the product that came out.
 */
#include "features/shop/offers/ShopOffer.h"

#include "gamedesign/tables/ShopProductTable.h"
#include "user/rules/DailyUses.h"
#include "user/rules/ShopProductHelper.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using namespace ShopProductHelper;

std::shared_ptr<ITargetShopProductDetail> OfferOf(const ShopTable& shop, IUserCacheReader& player)
{
    // Passes the count on as it stands, so a record whose count must first be fitted to the limit
    // period goes through Convert2Real or GetRealCount before it comes here.
    const auto offer = [&shop](const auto& state) {
        return GetShopDetailInfo(shop, state.TotalBuyCount, state.LastAdTime);
    };
    // Fits the count itself, by the record's SetTime, and gives the default time in place of a
    // last advert.
    const auto offerWithoutAds = [&shop](const auto& state) {
        return GetShopDetailInfo(shop, GetRealCount(shop.buyLimitType, state.SetTime, state.TotalBuyCount),
                                 engine::DateTime());
    };
    UserShopState bought = player.GetUserShop();
    switch (shop.shopType) {
    case EShopType::ShopCurrency:
        return offer(Convert2Real(&shop, bought.GetCurrencyState(shop.ID)));
    case EShopType::DailyHotPackage:
    case EShopType::WeeklyHotPackage:
    case EShopType::MonthlyHotPackage: {
        UserPackageShopEachState state = bought.GetPackageShopState(shop.ID);
        // Packages keep their time in UpdateTime, not SetTime. The state is a copy, so the stored
        // count stays as it was.
        state.TotalBuyCount = GetRealCount(shop.buyLimitType, state.UpdateTime, state.TotalBuyCount);
        return offer(state);
    }
    case EShopType::PeriodHotDeal:
    case EShopType::RepeatPeriodHotDeal:
        return offer(bought.GetHotDealState(shop.ID));
    case EShopType::StageHotDealPackage:
        return offer(bought.GetStageState(shop.ID));
    case EShopType::DailyShop: {
        const UserShopDailyShopEachState state = bought.GetDailyMarketState(shop.ID);
        return GetShopDetailInfoRandomProduct(shop, state.PickShopProductID, state.TotalBuyCount, state.LastAdTime,
                                              state.NowGroupCount);
    }
    case EShopType::EventRelay:
        return offer(player.GetRelayShopState(shop.ID));
    case EShopType::EventCurrency:
        return offer(Convert2Real(&shop, player.GetEventCurrencyShopState(shop.ID)));
    case EShopType::EventDungeonShop:
        return offerWithoutAds(bought.GetEventDungeonState(shop.ID));
    case EShopType::BossChallangeShop:
        return offerWithoutAds(bought.GetBossChallengeState(shop.ID));
    case EShopType::GuildShop:
        return offerWithoutAds(bought.GetGuildState(shop.ID));
    case EShopType::Character:
    case EShopType::BattlePass:
    case EShopType::Subscription:
        return GetShopDetailInfo(shop, 0, engine::DateTime()); // they have one product, whatever was bought
    case EShopType::None:
        break;
    }
    return nullptr;
}

std::int32_t BuysLeft(const ITargetShopProductDetail& offer)
{
    // With a limit of 3, a stall whose TotalCount is 2 has 1 left, whatever its NowGroupCount
    // says. A count above the limit, such as 4 of 3, gives 0 and not -1.
    const bool isStall = offer.ShopTable->shopType == EShopType::DailyShop;
    return std::max(offer.FocusProduct->buyLimitCount - (isStall ? offer.TotalCount : offer.NowGroupCount), 0);
}

engine::DateTime AdReadyTime(const ShopProductTable& product, engine::DateTime lastAdTime)
{
    return DailyUses(EDay::Date, {lastAdTime, 0}).ReadyTime(product.adCoolTime);
}

}
