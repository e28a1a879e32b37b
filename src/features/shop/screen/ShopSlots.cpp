/*
 * Draws the slots of the shop and passes their clicks on. Open ties a slot to a shop row and the
 * screen's model; Refresh then asks the model for the current offer, sets the parts common to all
 * slots and calls ShowProduct for the rest. The currency and daily slots differ in what they show
 * there and in when they count as sold out. The offer found by the last Refresh is kept and
 * decides what a click does. The helpers for picture, tags and buy limit are free functions, and
 * the purchase popup uses the last one too.
 */
#include "features/shop/screen/ShopSlots.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/shop/offers/ShopOffer.h"
#include "features/shop/screen/LobbyShopUIModel.h"
#include "gamedesign/tables/ItemIdleRewardTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/rules/ShopProductHelper.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ShopCurrencySlotUI, "Tarnwick.UI.ShopCurrencySlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textLimit, m_offer, m_goSoldOut, m_textSoldOut, m_goDimmed, m_goLock, m_btnProduct);
    ENGINE_MEMBERS(m_textName, m_imgProduct, m_imgTag, m_goTagLabel, m_textTagLabel, m_textIdleGold,
                   m_goSubscriptionTag, m_textSubscriptionTag);
}

ENGINE_DESCRIBE(ShopDailySlotUI, "Tarnwick.UI.ShopDailySlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textLimit, m_offer, m_goSoldOut, m_textSoldOut, m_goDimmed, m_goLock, m_btnProduct, m_itemSlot,
                   m_reroll);
}

namespace {

std::string_view TagSprite(EShopTag tag)
{
    switch (tag) {
    case EShopTag::Hot:
        return "icon_shop_tag_icon_hot";
    case EShopTag::Event:
        return "icon_shop_tag_icon_event";
    case EShopTag::Free:
        return "icon_shop_tag_icon_Free";
    // The other tags have no icon: ShowTags takes the empty name as a sign to hide it.
    default:
        return {};
    }
}

// The idle reward that a product gives, if that is what it gives.
const ItemIdleRewardTable* IdleRewardOf(std::int32_t rewardID)
{
    IUtilFunction::RowList<RewardTable> rewards;
    IUtilFunction::RowList<RewardGroupTable> items;
    // Only the first reward row and the first item of its group are looked at, so an idle reward
    // in second place would not be found. The order of the tests matters, because each front()
    // needs the lookup before it to have succeeded.
    if (!Design().TryFindRewardTable(rewardID, rewards) ||
        !Design().TryFindRewardGroupTable(rewards.front()->rewardGroupID, items) ||
        items.front()->itemType != EItemType::IdleReward)
        return nullptr;
    // For this item type value_1 is the key of an idle reward row, not an amount.
    return ItemIdleRewardTable::Find(items.front()->value_1);
}

}

void ShowPicture(const ShopProductTable& product, const engine::Ref<engine::Image>& picture)
{
    auto sprite = ResourceHandler::Instance()->Sprite().GetSprite(AtlasTarget::OutGameShopBox, product.imageName);
    // Without a sprite the picture is hidden, so a slot that is used again does not keep the
    // picture of its former product.
    SetShown(picture, sprite != nullptr);
    if (sprite != nullptr)
        picture->SetSprite(std::move(sprite));
}

void ShowTags(const ShopProductTable& product, const engine::Ref<engine::Image>& icon,
              const engine::Ref<engine::SceneObject>& label, const engine::Ref<engine::Label>& labelText)
{
    const std::string_view tag = TagSprite(product.tagIcon);
    SetShown(icon, !tag.empty());
    if (!tag.empty())
        SetIcon(icon, AtlasTarget::OutGameShopBox, tag);
    SetShown(label, !product.tagLabel.empty());
    labelText->SetText(Translated(product.tagLabel));
}

void ShowBuyLimit(const ITargetShopProductDetail& offer, const engine::Ref<engine::Label>& text)
{
    const std::int32_t limit = offer.FocusProduct->buyLimitCount;
    // Below 1 there is no limit to show, and the text is emptied in case an earlier product left
    // one.
    if (limit < 1)
        return text->SetText("");
    // The count comes from the product, but the kind of limit comes from the shop row.
    ShopProductHelper::SetTextLimit(text.Get(), offer.ShopTable->buyLimitType, BuysLeft(offer), limit);
}

void ShopSlotUI::OnCreated()
{
    // The picture and the price button lead to the same OnClick. The handlers read m_model when
    // they run, so they are connected once here and follow whichever model the latest Open has
    // set.
    m_events.push_back(m_btnProduct->Clicked().Subscribe([this] { OnClick(); }));
    m_events.push_back(m_offer->Clicked().Subscribe([this] { OnClick(); }));
    m_events.push_back(m_offer->Ready().Subscribe([this] { CallIfSet(m_model->ForceRedDotUpdate); }));
}

void ShopSlotUI::Open(const ShopTable& shop, std::shared_ptr<LobbyShopUIModel> model)
{
    // Only the address is kept, so the row must stay in place for as long as the slot uses it.
    m_shop = &shop;
    m_model = std::move(model);
    // Has to come before Refresh, because a countdown started there takes the token of the current
    // opening.
    m_opening.Replace();
    Refresh();
}

void ShopSlotUI::Refresh()
{
    // The offer is looked up at each refresh, as a stall may hold another product by now. Null
    // hides the whole slot and also turns OnClick into a no-op.
    m_now = m_model->OfferOf(*m_shop);
    Object().SetActive(m_now != nullptr);
    if (m_now == nullptr)
        return;
    const bool isSoldOut = IsSoldOut(*m_now);
    const bool isLocked = IsLocked();
    // Sold out replaces the offer button, while a lock leaves it visible beneath the dimming. A
    // slot can be both at once.
    SetShown(m_offer, !isSoldOut);
    SetShown(m_goSoldOut, isSoldOut);
    SetShown(m_goDimmed, isSoldOut || isLocked);
    SetShown(m_goLock, isLocked);
    ShowBuyLimit(*m_now, m_textLimit);
    ShowProduct(*m_now);
    const ShopProductTable& product = *m_now->FocusProduct;
    m_offer->Show(m_model->PriceOf(product, m_now->LastAdTime));
    // The plain text is set each time; the countdown below replaces it only where it applies.
    m_textSoldOut->SetText(Translated("[UI_SHOP_BUTTON_SLOD_OUT_TEXT]"));
    // Only a sold-out daily advert in the currency shop gets a countdown, as its limit ends with
    // the daily reset.
    if (isSoldOut && m_shop->shopType == EShopType::ShopCurrency && m_shop->buyLimitType == EBuyLimitType::Daily &&
        product.costType == EShopCostType::AdView)
        StartRoutine([this] {
            return CountDown(
                DateTimeHelper::NextResetTime(),
                [this](engine::TimeSpan left) { m_textSoldOut->SetText(StringConvert::BuildTimeText(left)); },
                OpeningToken());
        });
}

// Money goes straight to the store, and the purchase itself says why nothing is left.
void ShopSlotUI::OnClick() const
{
    if (m_now == nullptr)
        return;
    const std::int32_t shopID = m_shop->ID;
    const std::shared_ptr<LobbyShopUIModel> model = m_model; // the click may refill the slot
    // Items, adverts and free offers go through the popup that asks first.
    if (IsSoldOut(*m_now) || m_now->FocusProduct->costType == EShopCostType::IAP)
        model->TryShopProduct(shopID);
    else
        model->OpenPurchaseCurrencyUI(shopID);
}

void ShopCurrencySlotUI::ShowProduct(const ITargetShopProductDetail& offer)
{
    const ShopProductTable& product = *offer.FocusProduct;
    m_textName->SetText(Translated(product.name));
    ShowPicture(product, m_imgProduct);
    ShowTags(product, m_imgTag, m_goTagLabel, m_textTagLabel);
    ShowIdleGold(product.rewardID);
}

void ShopCurrencySlotUI::ShowIdleGold(std::int32_t rewardID) const
{
    const ItemIdleRewardTable* idle = IdleRewardOf(rewardID);
    const auto buff = Model().buffState.find(EEntryBuffType::AddStageIdleGoldRate);
    const bool isRaised = idle != nullptr && buff != Model().buffState.end();
    SetShown(m_goSubscriptionTag, isRaised);
    // The value is held in tenths: 200 is shown as 20.
    if (isRaised)
        m_textSubscriptionTag->SetText(StringConvert::SafeStringFormat(
            Translated("[UI_SUBSCRIPTION_SHOP_TAG_LABEL_VALUE_TEXT]"), buff->second.Value / 10));
    // Emptied first, so a slot that now shows another product does not keep an old amount.
    m_textIdleGold->SetText("");
    if (idle == nullptr)
        return;
    // The player sees a single sum: a count of 12000 with a bonus of 3000 is shown as 15000,
    // without decimals.
    const ExpectedIdleReward reward = Model().checkIdleReward->Check(idle->subType, idle->idleTime);
    m_textIdleGold->SetText(engine::Format("{0:N0}", reward.count + reward.bonus));
}

bool ShopCurrencySlotUI::IsSoldOut(const ITargetShopProductDetail& offer) const
{
    // The cast is unchecked, so the offers given to this kind of slot must be
    // TargetShopProductDetail objects.
    return static_cast<const TargetShopProductDetail&>(offer).IsSoldOut();
}

bool ShopCurrencySlotUI::IsLocked() const
{
    return !Model().CheckSatisfyCondition(Shop().conditionType, Shop().conditionValue);
}

void ShopDailySlotUI::OnCreated()
{
    // The base connects the buttons; without this call the slot would not react to a purchase
    // click.
    ShopSlotUI::OnCreated();
    m_itemSlot->SetMethod(
        [this](const CellClickData& click) { Model().OnClickItemCell(click, SortingOrderOf(Object())); });
}

void ShopDailySlotUI::ShowProduct(const ITargetShopProductDetail& offer)
{
    const ShopProductTable& product = *offer.FocusProduct;
    std::shared_ptr<ItemInfo> item;
    // A product without a reward is logged, and the item cell is switched off rather than left
    // with the former item.
    if (!Design().TryBuildRewardFirstItemInfo(product.rewardID, item))
        engine::Log::Error(engine::Format("The product {0} of the market gives nothing", product.ID));
    if (item != nullptr)
        m_itemSlot->UpdateView(*item);
    else
        m_itemSlot->SetOff();
    // Remembers the product shown and plays the reroll animation only when one replaces another.
    // From 0 to 101 is a first filling and stays still, 101 to 101 is a mere refresh, and 101 to
    // 205 plays it.
    const std::int32_t former = std::exchange(m_productID, product.ID);
    SetShown(m_reroll, former != 0 && former != product.ID);
    if (former != 0 && former != product.ID)
        m_reroll->Play("UI_ANIM_ShopDailySlotUI_Reroll", 0, 0);
}

// A limit of 0 counts as sold out here.
bool ShopDailySlotUI::IsSoldOut(const ITargetShopProductDetail& offer) const
{
    // With a limit of 3 the stall still sells at a TotalCount of 2 and is sold out at 3.
    return offer.TotalCount >= offer.FocusProduct->buyLimitCount;
}

}
