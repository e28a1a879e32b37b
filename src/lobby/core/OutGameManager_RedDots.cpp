#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "lobby/core/OutGameManager.h"
#include "resources/lookups/RowSearch.h"
#include "services/store/ILocalDB.h"
#include "user/rules/DailyUses.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/rules/ShopProductHelper.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

ERedDotType DotIf(bool isDue)
{
    return isDue ? ERedDotType::Normal : ERedDotType::Off;
}

// What cannot be built from its row counts as present.
bool CanPay(const IUserCacheReader& user, std::int32_t consumeID)
{
    CorvexSDK::RowList<ConsumeTable> costs;
    return Design().TryFindConsume(consumeID, costs) && std::ranges::all_of(costs, [&user](const ConsumeTable* cost) {
               std::shared_ptr<IPureItemData> item;
               return !Design().TryBuildPureItemData(*cost, item) || user.CheckHaveItemData(*item).isEnough;
           });
}

template <class Predicate>
bool AnyInstalled(const IUserCacheReader& user, Predicate predicate)
{
    const auto owned = user.GetItemEquipList();
    for (EquipInstalledState slots = user.GetEquipInstalledState(); slots.MoveNext();) {
        if (const auto equip = owned->find(slots.Current()); equip != owned->end() && predicate(*equip->second))
            return true;
    }
    return false;
}

ERedDotType EquipDot(const IUserCacheReader& user)
{
    const auto canLevelUp = [&user](const UserItemEquipData& equip) {
        return user.CheckCanLevelUp(equip) == ECheckCanEquipLevelUp::CanLevelUp;
    };
    if (user.CheckAnyMorePowerEquip())
        return ERedDotType::EquipRecommend;
    if (user.CheckContentsUnlock(EContentsType::EquipEnhance) && AnyInstalled(user, canLevelUp))
        return ERedDotType::Upgrade1;
    if (user.CheckContentsUnlock(EContentsType::EquipMerge)) {
        if (AnyInstalled(user, [&user](const UserItemEquipData& equip) { return user.CheckGradeUpByUpgrade(equip); }))
            return ERedDotType::Upgrade2;
        if (user.CheckAnyGradeUpByMerge())
            return ERedDotType::Normal;
    }
    if (!user.CheckContentsUnlock(EContentsType::Character)) // their first books come earlier
        return ERedDotType::Off;
    return user.CheckAnyCharacterCanUpgrade() ? ERedDotType::Upgrade1 : DotIf(user.CheckAnyCharacterCanUnlock());
}

bool CanRaiseAnyCore(const IUserCacheReader& user)
{
    const std::int32_t accountLevel = user.GetAccountExp().NowLevel;
    const auto owned = user.GetCoreList();
    return std::ranges::any_of(CoreTable::FindAll(), [&](const CoreTable* core) {
        const auto state = owned->find(core->ID);
        const CoreLevelTable* next = nullptr;
        return core->unlockAccountLevel <= accountLevel && state != owned->end() &&
               Design().TryFindCoreNextLevelTable(core->coreLevelID, state->second->coreLevel, next) &&
               CanPay(user, next->consumeID);
    });
}

bool CanOpenAnyBox(const IUserCacheReader& user)
{
    UserShopState shop = user.GetUserShop();
    return std::ranges::any_of(ShopRandomBoxTable::FindAll(), [&](const ShopRandomBoxTable* box) {
        if (!IsRunning(*box, &ShopRandomBoxTable::startTime, &ShopRandomBoxTable::endTime, DateTimeHelper::Now()))
            return false;
        const UserShopBoxState state = shop.GetBoxState(box->ID);
        return (state.GetTodayAdsCount() < box->ADMaxCount_Open1 &&
                DailyUses(EDay::Date, {state.LastAdsTime, state.LastAdsDayCount}).IsReady(box->ADCoolTime_Open1)) ||
               CanPay(user, box->priorityConsumeID_Open10);
    });
}

bool HasDailyAdProduct(const IUserCacheReader& user)
{
    return std::ranges::any_of(user.GetUserShop().shopDailyMarket.ValidList,
                               [](const UserShopDailyShopEachState& slot) {
                                   const ShopProductTable* product = ShopProductTable::Find(slot.PickShopProductID);
                                   return product != nullptr && product->costType == EShopCostType::AdView &&
                                          slot.TotalBuyCount < product->buyLimitCount;
                               });
}

bool HasFreeCurrency(const IUserCacheReader& user)
{
    UserShopState shop = user.GetUserShop();
    IUtilFunction::Rows<ShopTable> offers;
    Design().TryFindShopTable(EShopType::ShopCurrency, offers);
    return std::ranges::any_of(offers, [&shop](const ShopTable* offer) {
        const UserShopCurrencyState state = ShopProductHelper::Convert2Real(offer, shop.GetCurrencyState(offer->ID));
        const auto detail = ShopProductHelper::GetShopDetailInfo(*offer, state.TotalBuyCount, state.LastAdTime);
        if (detail == nullptr)
            return false;
        const ShopProductTable& product = *detail->FocusProduct;
        return product.costType == EShopCostType::Free ||
               (product.costType == EShopCostType::AdView &&
                DailyUses(EDay::Date, {detail->LastAdTime, 0}).IsReady(product.adCoolTime));
    });
}

}

void OutGameManager::RegisterRedDotCellData(ERedDotCase redDotCase, const CellRedDotData& cell)
{
    managedRedDotCellDatas.try_emplace(redDotCase, cell);
    if (cell.SwitchRedDot)
        cell.SwitchRedDot(CheckRedDotCase(redDotCase));
}

void OutGameManager::RefreshRedDotCase(ERedDotCase redDotCase)
{
    const auto cell = managedRedDotCellDatas.find(redDotCase);
    if (cell == managedRedDotCellDatas.end())
        return;
    if (const auto switchRedDot = cell->second.SwitchRedDot) // a copy: the call may unregister the cell
        switchRedDot(CheckRedDotCase(redDotCase));
}

bool OutGameManager::IsUnlockNoticePending(EContentsType contents) const
{
    const ContentsUnlockTable* row = nullptr;
    return Design().TryFindContentsUnlockTable(contents, row) && IsUnlockContentNotice(row) &&
           std::ranges::count(Local().GetNeedNoticeUnlock(), row->ID) > 0;
}

ERedDotType OutGameManager::CheckRedDotCase(ERedDotCase redDotCase) const
{
    const IUserCacheReader& user = User();
    const auto hasShop = [&user] { return user.CheckContentsUnlock(EContentsType::Shop); };
    const auto isOn = [this](ERedDotCase tab) { return CheckRedDotCase(tab) != ERedDotType::Off; };
    switch (redDotCase) {
    case ERedDotCase::BottomShop:
        return DotIf(isOn(ERedDotCase::ShopSummon) || isOn(ERedDotCase::ShopSpecial) ||
                     isOn(ERedDotCase::ShopCurrency));
    case ERedDotCase::BottomEquip:
        return EquipDot(user);
    case ERedDotCase::BottomCore:
        return DotIf(user.CheckContentsUnlock(EContentsType::Core) && CanRaiseAnyCore(user));
    case ERedDotCase::BottomGuild:
        return DotIf(user.GetMyGuildInfo() && user.CheckAnyGuildQuestRewardable());
    case ERedDotCase::ShopSummon:
        return DotIf(hasShop() && !IsUnlockNoticePending(EContentsType::Shop) && CanOpenAnyBox(user));
    case ERedDotCase::ShopSpecial:
        return DotIf(hasShop() && (HasDailyAdProduct(user) ||
                                   !DateTimeHelper::CheckSameDayFromResetHour(Local().GetDailyMarketRefreshTime())));
    case ERedDotCase::ShopCurrency:
        return DotIf(hasShop() && HasFreeCurrency(user));
    }
    return ERedDotType::Off;
}

}
