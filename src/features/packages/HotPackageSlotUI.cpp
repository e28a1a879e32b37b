/*
 * Draws the shop's timed packages and passes purchases and item clicks up to the screen. A list
 * entry goes to a group slot, which holds one look for each template name and shows only the
 * matching one. That look keeps a copy of the package and derives its lock, sold-out state, items,
 * tags and remaining count from it. An entry without an offer shows no look, but turns on the
 * header of its group.
 */
#include "features/packages/HotPackageSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/shop/screen/ShopSlots.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/rules/ShopProductHelper.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HotPackageSlotUI::LabelGroup, "Tarnwick.UI.HotPackageSlotUI+LabelGroup")
{
    ENGINE_MEMBERS(go, m_text);
}

ENGINE_DESCRIBE(HotPackageSlotUI, "Tarnwick.UI.HotPackageSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textName, m_imgPackage, m_itemSlots, m_hotLabel, m_eventLabel, m_goFreeTag, m_goGlow,
                   m_textBuyCount, m_offer, m_btnDimmed, m_goLock, m_goSoldOut);
}

ENGINE_DESCRIBE(HotPackageGroupSlotUI, "Tarnwick.UI.HotPackageGroupSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_hotPackageSlotUIDict);
}

ENGINE_DESCRIBE(HotPackageSlotUIList, "Tarnwick.UI.HotPackageSlotUIList")
{
    record.Base<ListAdapter>();
}

bool HotPackage::IsSoldOut() const
{
    // With a limit of 3, the package is sold out from the third purchase on.
    return Offer->TotalCount >= Offer->FocusProduct->buyLimitCount;
}

bool HotPackage::IsFreeNow() const
{
    // A package paid by watching an ad counts as free once its ready time has come, that moment
    // included. A sold-out one is not free, whatever its price.
    return !IsSoldOut() && (Price.Type == EShopCostType::Free ||
                            (Price.Type == EShopCostType::AdView && Price.AdReadyTime <= DateTimeHelper::Now()));
}

void HotPackageSlotUI::OnCreated()
{
    // Both buttons share this, so OnBuy is also called for locked and sold-out packages, and the
    // receiver has to tell them apart. It gets a copy, which stays the same if the slot is filled
    // anew during the call.
    const auto buy = [this] { CallIfSet(OnBuy, HotPackage(m_package)); };
    m_events.push_back(m_offer->Clicked().Subscribe(buy));
    m_events.push_back(m_btnDimmed->Clicked().Subscribe(buy));
    for (const auto& slot : m_itemSlots)
        slot->SetMethod([this](const CellClickData& click) { CallIfSet(OnClickItem, click); });
}

void HotPackageSlotUI::UpdateViews(const HotPackage& package)
{
    m_package = package;
    const ITargetShopProductDetail& offer = *package.Offer;
    const ShopProductTable& product = *offer.FocusProduct;
    const bool isSoldOut = package.IsSoldOut();
    // The lock goes before the sold-out sign: a package that is both shows only the lock. The glow
    // is the exact opposite of the dimming.
    SetShown(m_btnDimmed, package.IsLocked || isSoldOut);
    SetShown(m_goGlow, !package.IsLocked && !isSoldOut);
    SetShown(m_goLock, package.IsLocked);
    SetShown(m_goSoldOut, !package.IsLocked && isSoldOut);
    m_offer->Show(package.Price, package.IsLocked || isSoldOut ? EUIDisplayState::Disable : EUIDisplayState::Normal);
    m_textName->SetText(Translated(product.name));
    ShowPicture(product, m_imgPackage);
    UpdateItemSlotGroup(product);
    UpdateLabel(product);
    // Never below 0: with a limit of 5 and 7 bought, 0 are left.
    ShopProductHelper::SetTextLimit(m_textBuyCount.Get(), offer.ShopTable->buyLimitType,
                                    std::max(product.buyLimitCount - offer.TotalCount, 0), product.buyLimitCount);
}

// As many as there is room for.
void HotPackageSlotUI::UpdateItemSlotGroup(const ShopProductTable& product) const
{
    std::vector<std::shared_ptr<ItemInfo>> items;
    // Not fatal: the slot goes on with whatever items were found.
    if (!Design().TryBuildRewardItemInfoList(product.rewardID, items))
        engine::Log::Error(engine::Format("The package {0} has no complete reward", product.ID));
    // Walks the places, not the items: with 4 places, 6 items lose the last two, while 2 items
    // turn the other places off, so nothing of a former package remains.
    for (std::size_t place = 0; place < m_itemSlots.size(); ++place) {
        if (place < items.size())
            m_itemSlots[place]->UpdateView(*items[place]);
        else
            m_itemSlots[place]->SetOff();
    }
}

void HotPackageSlotUI::UpdateLabel(const ShopProductTable& product) const
{
    // The text decides which kind of tag can appear. Hot and Event need one, Free needs there to
    // be none, so at most one of the three is visible.
    const bool hasText = !product.tagLabel.empty();
    for (const auto& [label, tag] : {std::pair(&m_hotLabel, EShopTag::Hot), {&m_eventLabel, EShopTag::Event}}) {
        SetShown(label->go, hasText && product.tagIcon == tag);
        label->m_text->SetText(Translated(product.tagLabel));
    }
    SetShown(m_goFreeTag, !hasText && product.tagIcon == EShopTag::Free);
}

void HotPackageGroupSlotUI::UpdateViews(const HotPackage& package) const
{
    // Goes through all looks, not just the matching one, since the look of the entry shown before
    // has to be hidden.
    for (const auto& [name, slot] : m_hotPackageSlotUIDict) {
        const bool isShown = package.Offer != nullptr && name == package.Offer->ShopTable->templateName;
        SetShown(slot, isShown);
        if (isShown)
            slot->UpdateViews(package);
    }
    // Without a matching look the slot stays empty, and only this log tells why.
    if (package.Offer != nullptr && !m_hotPackageSlotUIDict.contains(package.Offer->ShopTable->templateName))
        engine::Log::Error(
            engine::Format("There is no package that looks like {0}", package.Offer->ShopTable->templateName));
}

void HotPackageSlotUIList::SetUp(Widget& slot)
{
    // All looks get the callbacks at once, because a reused slot may show another template later.
    for (const auto& [name, look] : slot.m_hotPackageSlotUIDict) {
        look->OnClickItem = Relay(OnClickItem);
        look->OnBuy = Relay(OnBuy);
    }
}

void HotPackageSlotUIList::ShowGroup(engine::ListHolder& group, const Entry& first)
{
    group.Header()->SetActive(first.Offer == nullptr);
    // Switching the header changes the height of the group, so it has to be measured again once
    // the layout is done.
    View().MeasureAfterLayout();
}

}
