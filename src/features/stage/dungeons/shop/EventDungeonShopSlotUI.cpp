/*
 * Draws one offer of the event dungeon shop and handles the clicks on it. UpdateViews keeps a copy
 * of the model, looks up the product on sale now and fills the card part by part. A click looks
 * the product up again from that copy and repeats the checks before it asks for the purchase.
 * Table rows that do not fit are logged and give null, which hides the part that needs them.
 */
#include "features/stage/dungeons/shop/EventDungeonShopSlotUI.h"

#include "engine/Log.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "lobby/widgets/WidgetParts.h"
#include "resources/items/ItemInfo.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/rules/ShopProductHelper.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventDungeonShopSlotUI::ShopCostButton, "Tarnwick.UI.EventDungeonShopSlotUI+ShopCostButton")
{
    ENGINE_MEMBERS(m_btnShopProduct, m_btnSoldOut, m_imgIcon, m_textPrice, m_lackFormat);
}

ENGINE_DESCRIBE(EventDungeonShopSlotUI, "Tarnwick.UI.EventDungeonShopSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_view, m_textBuyLimitCount, m_textProductName, m_itemSlot, m_goSoldOut, m_goDimmed, m_goLock,
                   m_goCheck, m_btnDetails, m_shopCost);
}

ENGINE_DESCRIBE(EventDungeonShopSlotUIList, "Tarnwick.UI.EventDungeonShopSlotUIList")
{
    record.Base<ListAdapter>();
}

namespace {

// Returning nullptr_t lets a caller log and return null in one statement, whichever shared pointer
// type it has to return.
std::nullptr_t Fault(const ShopProductTable& product, std::string_view what)
{
    engine::Log::Error(engine::Format("The product {0} {1}", product.ID, what));
    return nullptr;
}

// The last item of its reward, in which nothing may be left to chance.
std::shared_ptr<ItemInfo> ItemOf(const ShopProductTable& product)
{
    // A reward group that is not found is logged and skipped, but a group with several entries or
    // an unknown item ends the search with null. Otherwise each group overwrites the item, so
    // groups giving A and then B show B.
    IUtilFunction::RowList<RewardTable> rewards;
    if (!Design().TryFindRewardTable(product.rewardID, rewards))
        return Fault(product, "has no reward");
    std::shared_ptr<ItemInfo> item;
    for (const RewardTable* reward : rewards) {
        IUtilFunction::RowList<RewardGroupTable> group;
        if (!Design().TryFindRewardGroupTable(reward->rewardGroupID, group))
            Fault(product, "lacks a group of its reward");
        else if (group.size() > 1)
            return Fault(product, "gives one of several items");
        else if (!Design().TryBuildItemInfo(*group.front(), item))
            return Fault(product, "gives an unknown item");
    }
    return item;
}

std::shared_ptr<ItemCurrencyInfo> CoinCostOf(const ShopProductTable& product)
{
    IUtilFunction::RowList<ConsumeTable> costs;
    std::shared_ptr<ItemInfo> item;
    // Only the first cost row counts. The short-circuit keeps front() from being reached when no
    // row was found.
    if (!Design().TryFindConsume(product.costValue, costs) || !Design().TryBuildItemInfo(*costs.front(), item))
        return Fault(product, "has no price");
    // The cast gives null for an item that is no currency, so the type is read only after that
    // test.
    auto coins = std::dynamic_pointer_cast<ItemCurrencyInfo>(item);
    if (coins == nullptr || coins->Type() != ECurrencyType::EventDungeonCoin)
        return Fault(product, "does not cost the event dungeons' coins");
    return coins;
}

}

void EventDungeonShopSlotUI::OnCreated()
{
    // Both buttons lead to the same handler, because the sold-out one covers the other; OnShopCost
    // finds out which case it is.
    m_clicks.push_back(m_shopCost.m_btnShopProduct->Clicked().Subscribe([this] { OnShopCost(); }));
    m_clicks.push_back(m_shopCost.m_btnSoldOut->Clicked().Subscribe([this] { OnShopCost(); }));
    m_clicks.push_back(
        m_btnDetails->Clicked().Subscribe([this] { CallIfSet(m_model.OnShopProductDetails, m_model.ShopID); }));
}

std::shared_ptr<TargetShopProductDetail> EventDungeonShopSlotUI::Product() const
{
    // No state for the month counts as nothing bought, so the lookup begins with the offer's first
    // purchase.
    const std::int32_t bought = m_model.UserState ? m_model.UserState->TotalBuyCount : 0;
    return ShopProductHelper::GetShopDetailInfo(m_model.ShopID, bought, engine::DateTime());
}

bool EventDungeonShopSlotUI::IsUnlocked(const TargetShopProductDetail& product) const
{
    return m_model.CheckSatisfyCondition(product.ShopTable->conditionType, product.ShopTable->conditionValue);
}

void EventDungeonShopSlotUI::UpdateViews(const EventDungeonShopSlotUIModel& model)
{
    // Kept because the click handlers run later and read the shop ID, the coins and the callbacks
    // from it.
    m_model = model;
    const std::shared_ptr<TargetShopProductDetail> product = Product();
    // Active is set on both paths, so a card that was hidden for one offer comes back when it is
    // reused for another.
    Object().SetActive(product != nullptr);
    if (product == nullptr)
        return;
    m_textProductName->SetText(Translated(product->FocusProduct->name));
    ShowBuyLimit(*product);
    ShowItem(*product->FocusProduct);
    ShowState(*product);
    ShowCost(*product->FocusProduct);
    // The details button appears only if the offer groups several products; with a single one it
    // stays hidden.
    SetShown(m_btnDetails, product->GroupProducts.size() > 1);
}

void EventDungeonShopSlotUI::ShowBuyLimit(const TargetShopProductDetail& product) const
{
    const std::int32_t limit = product.FocusProduct->buyLimitCount;
    // With a limit of 5 and 2 bought, 3 are left. The floor of 0 keeps a count above the limit,
    // such as 6 of 5, from showing -1.
    const std::int32_t left = std::max(limit - product.NowGroupCount, 0);
    m_textBuyLimitCount->SetText(
        product.FocusBuyCountNoLimit()
            ? ""
            : StringConvert::SafeStringFormat(Translated("[UI_SHOP_BUYLIMIT_MONTHLY_TEXT]"), left, limit));
}

void EventDungeonShopSlotUI::ShowItem(const ShopProductTable& product) const
{
    m_itemSlot->SetMethod(m_model.OnClickItem);
    // An offer whose item cannot be worked out keeps its card, with only the item slot switched
    // off.
    if (const std::shared_ptr<ItemInfo> item = ItemOf(product))
        m_itemSlot->UpdateView(*item);
    else
        m_itemSlot->SetOff();
}

void EventDungeonShopSlotUI::ShowState(const TargetShopProductDetail& product) const
{
    const bool isLocked = !IsUnlocked(product);
    // The lock outranks the sold-out mark: an offer that is both shows the lock alone, without the
    // check. Either one dims the card.
    const bool isSoldOut = !isLocked && product.IsSoldOut();
    SetShown(m_goDimmed, isLocked || isSoldOut);
    SetShown(m_goLock, isLocked);
    SetShown(m_goCheck, isSoldOut);
    SetShown(m_goSoldOut, isSoldOut);
}

void EventDungeonShopSlotUI::ShowCost(const ShopProductTable& product) const
{
    const std::shared_ptr<ItemCurrencyInfo> cost = CoinCostOf(product);
    // Without a valid price the buy button is hidden, and the early return leaves the icon and
    // price as they were.
    SetShown(m_shopCost.m_btnShopProduct, cost != nullptr);
    if (cost == nullptr)
        return;
    SetIcon(m_shopCost.m_imgIcon, AtlasTarget::CurrencyIcon, cost->Row().icon);
    const std::string price = engine::Format("{0:#,##0}", cost->Count());
    // Having exactly the price is enough, as in OnShopCost; the two comparisons must stay alike,
    // or the label and the click would disagree. With 1500 coins a price of 1,500 is shown
    // plainly, while 1,501 goes through the lack format.
    const bool canPay = m_model.eventDungeonModeData.coinAmount >= cost->Count();
    m_shopCost.m_textPrice->SetText(canPay ? price : StringConvert::SafeStringFormat(m_shopCost.m_lackFormat, price));
}

// The order decides what the player is told: a locked offer ignores the click, a sold-out one says
// so even if the coins are short too, and only then is the price compared.
void EventDungeonShopSlotUI::OnShopCost() const
{
    const std::shared_ptr<TargetShopProductDetail> product = Product();
    if (product == nullptr || !IsUnlocked(*product))
        return;
    if (product->IsSoldOut())
        return CallIfSet(m_model.PopupToast, Translated("[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]"));
    const std::shared_ptr<ItemCurrencyInfo> cost = CoinCostOf(*product->FocusProduct);
    if (cost == nullptr)
        return;
    if (m_model.eventDungeonModeData.coinAmount >= cost->Count())
        CallIfSet(m_model.TryShopProduct, m_model.ShopID);
    else
        CallIfSet(m_model.PopupToast, Translated("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]"));
}

}
