/*
 * Sells the products of the shops, renews the daily market and opens random boxes. A purchase
 * takes its product from FindOffer, which knows what is on sale, or from FindPaid when there is a
 * receipt; payment, counting and rewards follow in this order. Purchases are counted per shop and
 * lapse when the period of the last one is over, but those of the daily shop are counted on the
 * market's stalls. Boxes keep their progress towards two bonuses, and the player's wishes change
 * the weights of the draws. Handlers may return halfway, as CarryOut drops the copy of a failed
 * order.
 */
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "gamedesign/tables/ShopRandomProductTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "gamedesign/tables/SubscriptionTable.h"
#include "server/Guilds.h"
#include "server/Lists.h"
#include "server/Operation.h"
#include "server/Passes.h"

#include <algorithm>
#include <iterator>
#include <optional>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;
using Shared::CInAppPurchaseInfo;

namespace {

// The shops of league and guild count by calendar date, the others by game day.
bool IsSamePeriod(const Turn& turn, const ShopTable& shop, engine::DateTime moment)
{
    // Both moments are moved by the same number of hours, which shifts the edge between two
    // periods but not their length.
    const bool isByDate = shop.shopType == EShopType::BossChallangeShop || shop.shopType == EShopType::GuildShop;
    const double shift = isByDate ? turn.rows.Rule(EGlobalRuleID::DAILY_RESET_TIME) : 0;
    const engine::DateTime then = moment.AddHours(shift);
    const engine::DateTime now = turn.now.AddHours(shift);
    switch (shop.buyLimitType) {
    case EBuyLimitType::Daily:
        return turn.DayOf(then) == turn.DayOf(now);
    case EBuyLimitType::Weekly:
        return turn.WeekOf(then) == turn.WeekOf(now);
    case EBuyLimitType::Monthly:
        return turn.MonthOf(then) == turn.MonthOf(now);
    default:
        // Without a period a limit holds for good, since the count never lapses.
        return true;
    }
}

// The product that the shop sells after this many purchases; null when it is sold out. Each product stands until its
// limit is reached.
const ShopProductTable* ProductAfter(const DesignRows& rows, const ShopTable& shop, std::int32_t purchases)
{
    // With limits of 1, 3 and 0, the first product is sold at 0 purchases, the second at 1 to 3
    // and the third from 4 on, without end. Each product passed takes its limit off the count, so
    // the rest is compared with the next limit alone.
    for (const std::int32_t id : shop.groupShopProductID) {
        const auto* product = rows.Find<ShopProductTable>(id);
        if (product == nullptr)
            return nullptr;
        if (product->buyLimitCount == 0 || purchases < product->buyLimitCount)
            return product;
        purchases -= product->buyLimitCount;
    }
    return nullptr;
}

bool IsPackage(const ShopTable& shop)
{
    // Relies on the order of the enumeration: whatever type stands between these two counts as a
    // package.
    return shop.shopType >= EShopType::DailyHotPackage && shop.shopType <= EShopType::MonthlyHotPackage;
}

bool IsDeal(const ShopTable& shop)
{
    return shop.shopType == EShopType::PeriodHotDeal || shop.shopType == EShopType::RepeatPeriodHotDeal;
}

std::vector<Shared::CShopProductInfo>& PurchasesOf(Turn& turn, const ShopTable& shop)
{
    // Packages have a list of their own. Reading and counting both go through here, so that a
    // purchase is looked up where it was stored.
    return IsPackage(shop) ? turn.player.packageProducts.ShopProductInfoList : turn.player.products.ShopProductInfoList;
}

// As it counts now.
Shared::CShopProductInfo StateOf(Turn& turn, const ShopTable& shop)
{
    // The result is a copy. A count that has lapsed is 0 in it, while the stored entry stays as it
    // is until CountPurchase writes the state back. Only the count lapses: the time of the last
    // advert and the end of a deal remain.
    const auto* known = FindIn(PurchasesOf(turn, shop), &Shared::CShopProductInfo::ShopTableID, shop.ID);
    Shared::CShopProductInfo state = known != nullptr ? *known : Shared::CShopProductInfo{.ShopTableID = shop.ID};
    if (!IsSamePeriod(turn, shop, state.UpdateTime))
        state.PurchaseCount = 0;
    return state;
}

Shared::CDailyShopRandomProductInfo* StallOf(Turn& turn, const ShopTable& shop)
{
    return FindIn(turn.player.market.DailyShopRandomProductInfoList, &Shared::CDailyShopRandomProductInfo::ShopTableID,
                  shop.ID);
}

// What the shop sells the player now, or why it sells nothing.
EErrorCode FindOffer(Turn& turn, std::int32_t shopID, const ShopProductTable*& product)
{
    // Stays null on every path that does not succeed. FindPaid relies on this, as it ignores the
    // code and looks at the pointer.
    product = nullptr;
    const auto* shop = turn.rows.Find<ShopTable>(shopID);
    if (shop == nullptr)
        return EErrorCode::SHOP_NOT_FOR_SALES;
    // Comes before the condition of the shop, so a player without a guild is told just that and
    // not that the guild's level is too low.
    if (shop->shopType == EShopType::GuildShop && Guilds::OwnLevel(turn) == 0)
        return EErrorCode::GUILD_SHOP_NOT_EXIST_GUILD;
    if (!turn.IsMet(shop->conditionType, shop->conditionValue))
        return shop->conditionType == EConditionType::GuildLevel ? EErrorCode::GUILD_SHOP_NOT_ENOUGH_GUILD_LEVEL
                                                                 : EErrorCode::SHOP_NOT_UNLOCK_PRODUCT;
    if (shop->shopType != EShopType::DailyShop) {
        const Shared::CShopProductInfo state = StateOf(turn, *shop);
        // A deal is on sale only once it has an end for this player. Other shops may do without
        // one, and then they do not run out.
        if (IsDeal(*shop) && !state.PeriodExpiredTime)
            return EErrorCode::SHOP_NOT_FOR_SALES;
        if (state.PeriodExpiredTime && *state.PeriodExpiredTime < turn.now)
            return EErrorCode::SHOP_EXPIARED_DAILY_SHOP_PRODUCT;
        product = ProductAfter(turn.rows, *shop, state.PurchaseCount);
        return product != nullptr ? EErrorCode::SUCCESS : EErrorCode::SHOP_ALREADY_USED_MAX_COUNT;
    }
    const auto* stall = StallOf(turn, *shop);
    // In the daily shop the product comes from the stall, not from the shop's own list of
    // products.
    const auto* drawn = stall != nullptr ? turn.rows.Find<ShopProductTable>(stall->ProductID) : nullptr;
    if (drawn == nullptr)
        return EErrorCode::SHOP_NOT_FOR_SALES;
    // The stalls of an earlier day remain in the list until the market is filled again, but
    // nothing can be bought from them.
    if (!turn.IsToday(turn.player.market.LastSetTime))
        return EErrorCode::SHOP_EXPIARED_DAILY_SHOP_PRODUCT;
    if (drawn->buyLimitCount > 0 && stall->PurchaseCount >= drawn->buyLimitCount)
        return EErrorCode::SHOP_ALREADY_USED_MAX_COUNT;
    product = drawn;
    return EErrorCode::SUCCESS;
}

EErrorCode CheckPurchase(Turn& turn, const Request::CCheckPurchaseProductRequest& request,
                         Answer::CCheckPurchaseProductResponse& answer)
{
    answer.ShopTableID = request.ShopTableID;
    const ShopProductTable* product = nullptr;
    // Only the code matters here. The product is dropped, and nothing is paid or counted.
    return FindOffer(turn, request.ShopTableID, product);
}

bool IsPaidBy(const ShopProductTable* product, const CInAppPurchaseInfo& receipt)
{
    return product != nullptr && product->costType == EShopCostType::IAP &&
           product->storeProductID == receipt.MarketProductID;
}

// What the receipt names is paid, whatever the shop sells now. Null when it never sold that.
const ShopProductTable* FindPaid(Turn& turn, const ShopTable& shop, const CInAppPurchaseInfo& receipt)
{
    // The present offer is tried first, so that it wins when several products share the same ID in
    // the store. The limits of the shop do not matter further down: a product that is sold out or
    // no longer offered is still found for a receipt.
    const ShopProductTable* offer = nullptr;
    FindOffer(turn, shop.ID, offer);
    if (IsPaidBy(offer, receipt))
        return offer;
    // A copy, because the daily shop adds the candidates from its group of random products.
    std::vector<std::int32_t> products = shop.groupShopProductID;
    if (shop.shopType == EShopType::DailyShop) {
        for (const ShopRandomProductTable* row : turn.rows.FindGroup<ShopRandomProductTable>(shop.subValue))
            products.push_back(row->shopProductID);
    }
    for (const std::int32_t id : products) {
        if (const auto* product = turn.rows.Find<ShopProductTable>(id); IsPaidBy(product, receipt))
            return product;
    }
    return nullptr;
}

EErrorCode PayForProduct(Turn& turn, const ShopProductTable& product, std::optional<engine::DateTime>& lastAd)
{
    switch (product.costType) {
    case EShopCostType::Free:
        return EErrorCode::SUCCESS;
    case EShopCostType::AdView:
        // The pause does not reach into a new day. With an adCoolTime of 600, an advert 300
        // seconds ago blocks the next one, unless the day has changed in between.
        if (lastAd && turn.IsToday(*lastAd) && turn.now < lastAd->AddSeconds(product.adCoolTime))
            return EErrorCode::SHOP_REMAINT_AD_COOLTIME;
        // Changes only the caller's variable; CountPurchase stores it with the purchase.
        lastAd = turn.now;
        turn.Count(EConditionType::AdView);
        return EErrorCode::SUCCESS;
    case EShopCostType::ConsumeID:
        return turn.Pay(product.costValue);
    // Purchase does not come here with a receipt, so one is lacking whenever this is reached.
    case EShopCostType::IAP:
        return EErrorCode::SHOP_NOT_EXIST_INAPP_RECEIPT_INFO;
    default:
        return EErrorCode::SHOP_NOT_FOR_SALES;
    }
}

// The client goes by one time for all packages of a kind, so those of a former period must not count on.
void RenewPackages(Turn& turn)
{
    auto& packages = turn.player.packageProducts;
    // The package bought just now was stored with the present time, so it keeps its count, while
    // packages of the same kind from a former period go to 0. Without this, the common times set
    // below would make their old counts look current.
    for (Shared::CShopProductInfo& package : packages.ShopProductInfoList) {
        const auto* shop = turn.rows.Find<ShopTable>(package.ShopTableID);
        if (shop != nullptr && !IsSamePeriod(turn, *shop, package.UpdateTime))
            package.PurchaseCount = 0;
    }
    packages.LastDailySetTime = packages.LastWeeklySetTime = packages.LastMonthlySetTime = turn.now;
}

void CountPurchase(Turn& turn, const ShopTable& shop, const ShopProductTable& product,
                   std::optional<engine::DateTime> lastAd)
{
    turn.Count(EConditionType::BuyShopProduct, shop.ID);
    if (shop.shopType == EShopType::DailyShop) {
        auto* stall = StallOf(turn, shop);
        if (stall == nullptr || stall->ProductID != product.ID)
            return; // paid before the market changed
        ++stall->PurchaseCount;
        stall->AdViewTime = lastAd;
        return;
    }
    // Taken from StateOf, so a lapsed count starts anew: after 3 purchases last week, the first in
    // a weekly shop this week gives 1, not 4.
    Shared::CShopProductInfo state = StateOf(turn, shop);
    ++state.PurchaseCount;
    state.AdViewTime = lastAd;
    state.UpdateTime = turn.now;
    EntryOf(PurchasesOf(turn, shop), &Shared::CShopProductInfo::ShopTableID, shop.ID) = state;
    if (IsPackage(shop))
        RenewPackages(turn);
}

std::optional<engine::DateTime> LastAdOf(Turn& turn, const ShopTable& shop)
{
    if (shop.shopType != EShopType::DailyShop)
        return StateOf(turn, shop).AdViewTime;
    const auto* stall = StallOf(turn, shop);
    return stall != nullptr ? stall->AdViewTime : std::nullopt;
}

// What the shop sells besides the reward of its product: a subscription, or all of the bundle.
Items SubscriptionsOf(const DesignRows& rows, const ShopTable& shop)
{
    Items items;
    if (shop.shopType != EShopType::Subscription)
        return items;
    const bool isBundle = shop.subType == EShopSubType::BundleProduct || shop.subType == EShopSubType::BundleExtension;
    for (const SubscriptionTable* row : rows.FindAll<SubscriptionTable>()) {
        // The choice binds more loosely than the "or": a bundle takes the rows marked for it, and
        // another shop takes those that it sells or extends.
        if (isBundle ? row->bundleIncluded : row->shopID == shop.ID || row->extensionShopID == shop.ID)
            items.push_back({.ItemType = EItemType::Subscription, .ItemTableID = row->ID, .Quantity = 1});
    }
    return items;
}

EErrorCode Purchase(Turn& turn, const Request::CPurchaseProductRequest& request,
                    Answer::CPurchaseProductResponse& answer)
{
    answer.ShopTableID = request.ShopTableID;
    const std::optional<CInAppPurchaseInfo>& receipt = request.InAppPurchaseInfo;
    const auto* shop = turn.rows.Find<ShopTable>(request.ShopTableID);
    const ShopProductTable* product = nullptr;
    if (receipt) {
        auto& granted = turn.player.productOfToken;
        // A token that has already been granted gives nothing again. The answer names the product
        // that it was used for.
        if (const auto known = granted.find(receipt->PurchaseToken); known != granted.end()) {
            answer.ShopProductID = known->second;
            return EErrorCode::SHOP_RECEIPT_DUPLICATED;
        }
        if (receipt->PurchaseToken.empty())
            return EErrorCode::SHOP_NOT_EXIST_INAPP_RECEIPT_INFO;
        product = shop != nullptr ? FindPaid(turn, *shop, *receipt) : nullptr;
        if (product == nullptr)
            return EErrorCode::SHOP_NOT_FOR_SALES;
        // Not final yet: if a later check refuses the purchase, CarryOut drops this note too, and
        // the receipt can be presented again in a new order.
        granted[receipt->PurchaseToken] = product->ID;
        turn.player.firstPurchase.IsPU = true;
        turn.Count(EConditionType::BuyInApp);
    } else if (const EErrorCode code = FindOffer(turn, request.ShopTableID, product); code != EErrorCode::SUCCESS) {
        return code;
    }

    // Neither pointer is null from here on. FindPaid is asked only when there is a shop, and
    // FindOffer succeeds only with both shop and product.
    answer.ShopProductID = product->ID;
    if (shop->subType == EShopSubType::SelectPackage) // its choices cannot be made on this server
        return EErrorCode::SHOP_NOT_PICK_SELECT_REWARD;
    // A variable of its own, since PayForProduct may set a new time in it. With a receipt nothing
    // is left to pay, and the old time goes back unchanged.
    std::optional<engine::DateTime> lastAd = LastAdOf(turn, *shop);
    if (const EErrorCode code = receipt ? EErrorCode::SUCCESS : PayForProduct(turn, *product, lastAd);
        code != EErrorCode::SUCCESS)
        return code;
    answer.IsRestore = receipt && receipt->IsRestore;
    CountPurchase(turn, *shop, *product, lastAd);
    answer.RewardList = turn.GiveReward(product->rewardID);
    for (const Items& sold : {SubscriptionsOf(turn.rows, *shop), Passes::LanesSoldBy(turn.rows, shop->ID)})
        std::ranges::move(turn.Give(sold), std::back_inserter(answer.RewardList));
    // Comes after the items are given, so that a subscription bought just now is already there.
    turn.RewardSubscriptions();
    return EErrorCode::SUCCESS;
}

EErrorCode RewardFirstPurchase(Turn& turn, const Request::CRewardFirstInAppPurchseRequest&,
                               Answer::CRewardFirstInAppPurchseResponse& answer)
{
    auto& first = turn.player.firstPurchase;
    // Purchase sets IsPU at the first granted receipt; purchases without one do not lead here.
    if (!first.IsPU)
        return EErrorCode::SHOP_NOT_PU_USER;
    if (first.IsFirstIAPRewarded)
        return EErrorCode::SHOP_ALREADY_GET_FIRST_IAP_REWARD;
    first.IsFirstIAPRewarded = true;
    answer.RewardList = turn.GiveReward(turn.rows.Rule(EGlobalRuleID::FIRST_BUY_INAPP_REWARD_ID));
    return EErrorCode::SUCCESS;
}

// The further refreshes of a day have prices of their own.
EErrorCode RefreshMarket(Turn& turn, const Request::CRefreshDailyShopRandomProductRequest& request,
                         Answer::CRefreshDailyShopRandomProductResponse& answer)
{
    auto& market = turn.player.market;
    answer.IsUseCount = request.IsUseCount;
    // Without IsUseCount this is the free renewal of the day: a market from an earlier day is
    // filled and its refreshes begin at 0 again, while one of today stays as it is.
    if (!request.IsUseCount) {
        if (!turn.IsToday(market.LastSetTime)) {
            market.RefreshCount = 0;
            turn.FillMarket();
        }
        return EErrorCode::SUCCESS;
    }
    constexpr int pricedRefreshes = 10;
    // The rule may allow more steps than there are prices. The smaller number keeps the sum below
    // within the priced ones.
    const std::int32_t most = std::min(turn.rows.Rule(EGlobalRuleID::DAILYSHOP_REROLL_STEP_MAX), pricedRefreshes);
    if (market.RefreshCount >= most)
        return EErrorCode::SHOP_ALREADY_USED_MAX_REFRESH_COUNT;
    const auto isLeft = [&turn](const Shared::CDailyShopRandomProductInfo& stall) {
        const auto* product = turn.rows.Find<ShopProductTable>(stall.ProductID);
        return product != nullptr && (product->buyLimitCount == 0 || stall.PurchaseCount < product->buyLimitCount);
    };
    // A refresh is sold only while something could still be bought. A product without a limit
    // always counts as left.
    if (std::ranges::none_of(market.DailyShopRandomProductInfoList, isLeft))
        return EErrorCode::SHOP_BUY_EVERY_DAILY_SHOP_PRODUCT;
    // Relies on the rules for the steps following one another in the enumeration: a RefreshCount
    // of 0 gives the price of step 1, and 9 that of step 10. So the count may rise only after the
    // payment.
    const auto price = static_cast<EGlobalRuleID>(
        static_cast<std::int32_t>(EGlobalRuleID::DAILYSHOP_REROLL_STEP_1_CONSUME_ID) + market.RefreshCount);
    if (const EErrorCode code = turn.Pay(turn.rows.Rule(price)); code != EErrorCode::SUCCESS)
        return code;
    ++market.RefreshCount;
    turn.FillMarket();
    return EErrorCode::SUCCESS;
}

EErrorCode PayForBox(Turn& turn, const ShopRandomBoxTable& box, Shared::ERandomBoxOpenButton button,
                     Shared::CShopRandomBoxInfo& state)
{
    if (button == Shared::ERandomBoxOpenButton::Ad)
        return turn.PayByAdvert(state.AdViewedCnt, state.AdViewTime,
                                {.mostPerDay = box.ADMaxCount_Open1,
                                 .pause = box.ADCoolTime_Open1,
                                 .tooMany = EErrorCode::SHOP_ALREADY_USED_MAX_COUNT_BY_AD,
                                 .tooSoon = EErrorCode::SHOP_REMAINT_AD_COOLTIME});
    const bool isOnce = button == Shared::ERandomBoxOpenButton::Once;
    const std::int32_t preferred = isOnce ? box.priorityConsumeID_Open1 : box.priorityConsumeID_Open10;
    const std::int32_t regular = isOnce ? box.consumeID_Open1 : box.consumeID_Open10;
    // A failed payment is no refusal yet, as the regular price is tried next. This counts on a
    // failed Pay having taken nothing.
    if (preferred > 0 && turn.Pay(preferred) == EErrorCode::SUCCESS)
        return EErrorCode::SUCCESS;
    if (regular > 0)
        return turn.Pay(regular);
    // Tells a box that could not be paid from one that has no price for this button.
    return preferred > 0 ? EErrorCode::COMMON_NOT_ENOUGH_COST : EErrorCode::SHOP_NOT_FOR_SALES;
}

// What the player has wished for from this box.
std::vector<Shared::CPickUpInfo> WishesOf(const Turn& turn, const ShopRandomBoxTable& box)
{
    const auto& lists = turn.player.wishes.ShopCosmicCubePickUpInfoList;
    const auto list = std::ranges::find(lists, box.ID, &Shared::CShopCosmicCubePickUpInfo::BoxTableID);
    std::vector<Shared::CPickUpInfo> wishes =
        list != lists.end() ? list->PickUpList : std::vector<Shared::CPickUpInfo>();
    // Filtered at each use: a wish for an item that the box does not list has no effect, though it
    // stays stored.
    std::erase_if(wishes, [&box](const Shared::CPickUpInfo& wish) {
        return std::ranges::find(box.pickUpItemList, wish.ItemID) == box.pickUpItemList.end();
    });
    return wishes;
}

// What is wished weighs more.
Turn::WeightOf WeightsOf(const Turn& turn, const ShopRandomBoxTable& box)
{
    // Wishes and rate are held by value, so the function needs neither the box nor the turn once
    // it is made.
    return [wishes = WishesOf(turn, box), rate = box.pickUpWeightRate](const RewardGroupTable& row) {
        const bool isWished = std::ranges::any_of(
            wishes, [&row](const auto& wish) { return wish.ItemID == row.value_1 && wish.Value == row.value_2; });
        // The rate counts in ten-thousandths and comes on top: a weight of 200 with a rate of 5000
        // becomes 300. Item and value must both match the wish.
        return row.weight + (isWished ? row.weight * rate / 10000 : 0);
    };
}

// Only the wished kinds, in any grade, so that wishing for the highest grades does not make them common. All kinds
// without a wish.
Turn::WeightOf WeightsOfWishedKinds(const Turn& turn, const ShopRandomBoxTable& box)
{
    return [wishes = WishesOf(turn, box)](const RewardGroupTable& row) {
        const bool isWished = std::ranges::find(wishes, row.value_1, &Shared::CPickUpInfo::ItemID) != wishes.end();
        // Here the item alone decides and the value of the wish is ignored, unlike in WeightsOf. A
        // weight of 0 keeps the other kinds out.
        return isWished || wishes.empty() ? row.weight : 0;
    };
}

EErrorCode ChangeWishes(Turn& turn, const Request::CChangeShopCosmicCubePickUpRequest& request,
                        Answer::CChangeShopCosmicCubePickUpResponse& answer)
{
    answer.ShopRandomBoxID = request.ShopRandomBoxID;
    const auto* box = turn.rows.Find<ShopRandomBoxTable>(request.ShopRandomBoxID);
    if (box == nullptr || box->bonus2UseType != ERandomBoxSubType::PickUp)
        return EErrorCode::SHOP_NOT_FOR_SALES;
    // An empty list passes and clears the wishes, as the new list replaces the old one whole.
    if (std::ssize(request.PickUpList) > box->pickUpSlotCount)
        return EErrorCode::REQUEST_PARAMETER_ERROR;
    EntryOf(turn.player.wishes.ShopCosmicCubePickUpInfoList, &Shared::CShopCosmicCubePickUpInfo::BoxTableID, box->ID)
        .PickUpList = request.PickUpList;
    return EErrorCode::SUCCESS;
}

// A bonus comes each time that its count of openings is full.
Items DrawBonus(Turn& turn, std::int16_t& progress, int openings, std::int32_t needed, std::int32_t rewardID,
                const Turn::WeightOf& weightOf)
{
    // A count of 0 means that the box has no such bonus; it must not reach the division below.
    if (needed <= 0)
        return {};
    // With a progress of 7, ten openings and 8 needed, the total of 17 gives 2 bonuses and leaves
    // a progress of 1.
    const int total = progress + openings;
    progress = static_cast<std::int16_t>(total % needed);
    return turn.Draw(rewardID, total / needed, turn.random, weightOf);
}

EErrorCode OpenRandomBox(Turn& turn, const Request::COpenShopRandomBoxRequest& request,
                         Answer::COpenShopRandomBoxResponse& answer)
{
    const auto* box = turn.rows.Find<ShopRandomBoxTable>(request.RandomBoxTableID);
    answer.RandomBoxTableID = request.RandomBoxTableID;
    if (box == nullptr)
        return EErrorCode::SHOP_NOT_FOR_SALES;
    // Relies on the order of the buttons. An unknown one would otherwise be charged like TenTimes
    // in PayForBox but open a single box.
    if (request.OpenButton == Shared::ERandomBoxOpenButton::None ||
        request.OpenButton > Shared::ERandomBoxOpenButton::TenTimes)
        return EErrorCode::REQUEST_PARAMETER_ERROR;

    // Looks the entry up anew at each call, so no reference has to survive what paying and drawing
    // do in between.
    const auto entry = [&]() -> Shared::CShopRandomBoxInfo& {
        return EntryOf(turn.player.boxes.ShopRandomBoxList, &Shared::CShopRandomBoxInfo::BoxTableID, box->ID);
    };
    // Payment by advert and both bonuses change this copy, which is written back in one piece
    // further down.
    Shared::CShopRandomBoxInfo state = entry();
    if (const EErrorCode code = PayForBox(turn, *box, request.OpenButton, state); code != EErrorCode::SUCCESS)
        return code;
    const int openings = request.OpenButton == Shared::ERandomBoxOpenButton::TenTimes ? 10 : 1;
    state.PurchaseCount += openings;
    const Turn::WeightOf weightOf = WeightsOf(turn, *box);
    Items items = turn.Draw(box->rewardID, openings, turn.random, weightOf);
    std::ranges::move(
        DrawBonus(turn, state.CeilingProgressValue, openings, box->bonus1Count, box->rewardID_Bonus1, weightOf),
        std::back_inserter(items));
    // With a PickUp box this bonus draws from the wished kinds alone. With other boxes it follows
    // the same weights as the openings themselves.
    std::ranges::move(
        DrawBonus(turn, state.SpecCeilingProgressValue, openings, box->bonus2Count, box->rewardID_Bonus2,
                  box->bonus2UseType == ERandomBoxSubType::PickUp ? WeightsOfWishedKinds(turn, *box) : weightOf),
        std::back_inserter(items));
    entry() = state;
    answer.ShopRandomBoxInfo = state;
    answer.ItemList = turn.Give(items);
    turn.Count(EConditionType::RandomBoxShop, box->ID, openings);
    return EErrorCode::SUCCESS;
}

}

std::span<const Operation> ShopOperations()
{
    static constexpr Operation operations[] = {
        On<&CheckPurchase>(),
        On<&Purchase>({GS2CPacket::NotifyMoneyInfo}),
        On<&RewardFirstPurchase>({GS2CPacket::NotifyMoneyInfo}),
        On<&RefreshMarket>({GS2CPacket::NotifyMoneyInfo, GS2CPacket::NotifyDailyShopRandomProductListInfo}),
        On<&OpenRandomBox>({GS2CPacket::NotifyMoneyInfo}),
        On<&ChangeWishes>({GS2CPacket::NotifyShopCosmicCubePickUpInfo}),
    };
    return operations;
}

}
