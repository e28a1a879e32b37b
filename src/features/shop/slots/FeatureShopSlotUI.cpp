#include "features/shop/slots/FeatureShopSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/shop/offers/ShopOffer.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/rules/ShopProductHelper.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(FeatureShopSlotUI, "Tarnwick.UI.FeatureShopSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textProductName, m_textBuyLimitCount, m_itemSlot, m_offer, m_goSoldOut, m_btnSoldOut, m_goDimmed,
                   m_goCheck, m_goLock, m_textLock, m_btnDetails);
}

ENGINE_DESCRIBE(FeatureShopSlotUIList, "Tarnwick.UI.FeatureShopSlotUIList")
{
    record.Base<ListAdapter>();
}

namespace {

std::nullptr_t Fault(const ShopProductTable& product, std::string_view what)
{
    engine::Log::Error(engine::Format("The product {0} {1}", product.ID, what));
    return nullptr;
}

// The last item of its reward, in which nothing may be left to chance.
std::shared_ptr<ItemInfo> ItemOf(const ShopProductTable& product)
{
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

// The one currency that a shop takes; None for any.
ECurrencyType CurrencyOf(EShopType shop)
{
    return shop == EShopType::BossChallangeShop  ? ECurrencyType::Trophy
           : shop == EShopType::EventDungeonShop ? ECurrencyType::EventDungeonCoin
                                                 : ECurrencyType::None;
}

}

void FeatureShopSlotUI::OnCreated()
{
    m_clicks.push_back(m_offer->Clicked().Subscribe([this] { OnPurchase(); }));
    m_clicks.push_back(m_btnSoldOut->Clicked().Subscribe([this] { OnPurchase(); }));
    m_clicks.push_back(m_btnDetails->Clicked().Subscribe([this] { OnDetails(); }));
    m_itemSlot->SetMethod(
        [this](const CellClickData& click) { m_model->OnClickItemCell(click, SortingOrderOf(Object())); });
}

void FeatureShopSlotUI::UpdateViews(const ShopTable& shop, std::shared_ptr<SellingModel> model)
{
    m_shop = &shop;
    m_model = std::move(model);
    m_now = std::dynamic_pointer_cast<TargetShopProductDetail>(m_model->OfferOf(shop));
    Object().SetActive(m_now != nullptr);
    if (m_now == nullptr)
        return;
    m_textProductName->SetText(Translated(m_now->FocusProduct->name));
    ShowBuyLimit();
    ShowItem();
    ShowState();
    m_offer->Show(Price(), m_now->IsSoldOut() ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    SetShown(m_btnDetails, !IsInGuild() && m_now->GroupProducts.size() > 1);
}

void FeatureShopSlotUI::ShowBuyLimit() const
{
    if (m_now->FocusBuyCountNoLimit())
        return m_textBuyLimitCount->SetText("");
    ShopProductHelper::SetTextLimit(m_textBuyLimitCount.Get(), m_shop->buyLimitType, BuysLeft(*m_now),
                                    m_now->FocusProduct->buyLimitCount);
}

void FeatureShopSlotUI::ShowItem() const
{
    if (const std::shared_ptr<ItemInfo> item = ItemOf(*m_now->FocusProduct))
        m_itemSlot->UpdateView(*item);
    else
        m_itemSlot->SetOff();
}

bool FeatureShopSlotUI::IsInGuild() const
{
    return m_shop->shopType == EShopType::GuildShop;
}

bool FeatureShopSlotUI::IsLocked() const
{
    return !m_now->IsSoldOut() && !m_model->CheckSatisfyCondition(m_shop->conditionType, m_shop->conditionValue);
}

void FeatureShopSlotUI::ShowState() const
{
    const bool isSoldOut = m_now->IsSoldOut();
    const bool isLocked = IsLocked();
    SetShown(m_goSoldOut, isSoldOut);
    SetShown(m_goCheck, isSoldOut);
    SetShown(m_goLock, isLocked);
    SetShown(m_goDimmed, isSoldOut || isLocked);
    m_textLock->SetText(isLocked && IsInGuild()
                            ? StringConvert::SafeStringFormat(Translated("[UI_GUILD_SHOP_GUILD_LEVEL_NOT_ENOUGH_TEXT]"),
                                                              m_shop->conditionValue)
                            : "");
}

OfferPrice FeatureShopSlotUI::Price() const
{
    OfferPrice price = m_model->PriceOf(*m_now->FocusProduct, m_now->LastAdTime);
    const ECurrencyType taken = CurrencyOf(m_shop->shopType);
    if (price.Type != EShopCostType::ConsumeID || taken == ECurrencyType::None)
        return price;
    const auto currency = std::dynamic_pointer_cast<const ItemCurrencyInfo>(price.Items);
    if (currency != nullptr && currency->Type() == taken)
        return price;
    Fault(*m_now->FocusProduct, "does not cost the currency of its shop");
    return {};
}

void FeatureShopSlotUI::OnPurchase() const
{
    const std::shared_ptr<SellingModel> model = m_model; // what it does may refill the slot
    const std::int32_t shopID = m_shop->ID;
    const bool canPay = m_offer->Price().CanPay;
    if (IsLocked()) {
        if (IsInGuild())
            model->PopupToast("[UI_TOASTPOPUP_GUILD_LEVEL_NOT_ENOUGH_TEXT]");
    } else if (m_now->IsSoldOut() && (canPay || !IsInGuild())) {
        model->PopupToast("[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]");
    } else if (!canPay) {
        model->PopupToast("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
    } else if (IsInGuild()) {
        model->OpenPurchaseCurrencyUI(shopID);
    } else {
        model->TryShopProduct(shopID);
    }
}

void FeatureShopSlotUI::OnDetails() const
{
    const std::shared_ptr<SellingModel> model = m_model;
    model->OpenShopProductDetail(m_now, SortingOrderOf(Object()));
}

void FeatureShopSlotUIList::ShowShops(std::vector<const ShopTable*> shops, std::shared_ptr<SellingModel> model)
{
    m_model = std::move(model);
    UpdateModel(std::move(shops));
}

}
