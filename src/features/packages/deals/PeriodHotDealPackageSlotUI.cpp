/*
 * Draws one timed deal with its price, limit, rewards and remaining time. UpdateViews may be
 * called again for the same deal or for another; it stores the model first, since the price and
 * the countdown need it. The rewards are resolved from the tables as a whole or not at all.
 */
#include "features/packages/deals/PeriodHotDealPackageSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/packages/deals/PeriodHotDealPackageModel.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/Design.h"
#include "user/rules/ShopProductHelper.h"

#include <limits>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(PeriodHotDealPackageSlotUI, "Tarnwick.UI.PeriodHotDealPackageSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textName, m_textDescription, m_textPeriodTime, m_textBuyLimitCount, m_offer, m_goMarginPrice,
                   m_textMarginPrice, m_rewardSlotList);
}

namespace {

using Items = std::vector<std::shared_ptr<ItemInfo>>;

// Adds at most the given number of rows. On failure the list may end in an empty pointer, because
// the place is made before it is filled, so the caller must drop the list.
bool TryAddGroup(std::int32_t rewardGroupID, std::size_t most, Items& items)
{
    IUtilFunction::RowList<RewardGroupTable> rows;
    if (!Design().TryFindRewardGroupTable(rewardGroupID, rows))
        return false;
    for (const RewardGroupTable* row : rows) {
        // Tested before counting down: with 1, the first row passes and the second stops the loop.
        if (most-- == 0)
            break;
        if (!Design().TryBuildItemInfo(*row, items.emplace_back()))
            return false;
    }
    return true;
}

// All that it gives, or of a package to choose from, what is sure and then what can be chosen.
bool TryBuildRewards(const ShopTable& shop, const ShopProductTable& product, Items& items)
{
    const bool isChosen = shop.subType == EShopSubType::SelectPackage;
    IUtilFunction::RowList<RewardTable> rewards;
    if ((!isChosen && shop.subType != EShopSubType::FixPackage) ||
        !Design().TryFindRewardTable(product.rewardID, rewards))
        return false;
    constexpr auto All = std::numeric_limits<std::size_t>::max();
    for (const RewardTable* reward : rewards) {
        // In a package to choose from, a sure group gives its first row only; a fixed package
        // shows the whole group.
        if (!TryAddGroup(reward->rewardGroupID, isChosen ? 1 : All, items))
            return false;
    }
    return !isChosen || std::ranges::all_of(product.selectSlotRewardIDs(),
                                            [&](std::int32_t groupID) { return TryAddGroup(groupID, All, items); });
}

// Nothing rather than a part of it.
Items RewardsOf(const ShopTable& shop, const ShopProductTable& product)
{
    // Filled in place and handed on only when complete, which keeps half-built entries away from
    // the slots.
    Items items;
    if (TryBuildRewards(shop, product, items))
        return items;
    engine::Log::Error(engine::Format("The deal {0} has no complete reward", shop.ID));
    return {};
}

}

void PeriodHotDealPackageSlotUI::OnCreated()
{
    m_clicked = m_offer->Clicked().Subscribe([this] {
        const std::shared_ptr<PeriodHotDealPackageModel> model = m_model; // the click may close the popup
        model->TryShopProduct(m_shopID);
    });
    m_rewardSlotList->InitList(ItemClicksOf(*this, m_model));
}

void PeriodHotDealPackageSlotUI::UpdateViews(const HotDeal& deal, std::shared_ptr<PeriodHotDealPackageModel> model)
{
    const ITargetShopProductDetail& offer = *deal.Offer;
    m_model = std::move(model);
    // Swaps in the new shop ID and compares it with the old one, so that a refresh of the same
    // deal keeps the scroll position of the rewards.
    const bool isAnother = std::exchange(m_shopID, offer.ShopID()) != offer.ShopID();
    Object().SetActive(true);
    m_textName->SetText(Translated(offer.FocusProduct->name));
    m_textDescription->SetText(Translated(offer.FocusProduct->description));
    UpdatePrice(offer);
    UpdateBuyLimitCount(offer);
    m_rewardSlotList->UpdateModel(RewardsOf(*offer.ShopTable, *offer.FocusProduct));
    if (isAnother)
        m_rewardSlotList->View().ScrollTo(0);
    CountDownTo(deal.EndTime);
}

void PeriodHotDealPackageSlotUI::UpdatePrice(const ITargetShopProductDetail& offer) const
{
    m_offer->Show(m_model->PriceOf(*offer.FocusProduct, offer.LastAdTime));
    // Reads the price back from the button, so Show has to come first.
    m_textMarginPrice->SetText(m_offer->Price().MarginText);
    SetShown(m_goMarginPrice, !m_offer->Price().MarginText.empty());
}

// Counts all purchases, whatever the step.
void PeriodHotDealPackageSlotUI::UpdateBuyLimitCount(const ITargetShopProductDetail& offer) const
{
    const std::int32_t limit = offer.FocusProduct->buyLimitCount;
    SetShown(m_textBuyLimitCount, limit != 0);
    // Passes what is left and then the limit: with a limit of 3 and one purchase, 2 and 3. A limit
    // of 0 means none, and the label is hidden.
    ShopProductHelper::SetTextLimit(m_textBuyLimitCount.Get(), offer.ShopTable->buyLimitType, limit - offer.TotalCount,
                                    limit);
}

void PeriodHotDealPackageSlotUI::CountDownTo(engine::DateTime end)
{
    // Ends both routines of the deal shown before. Otherwise its countdown would go on writing to
    // the same label.
    m_countdown.Replace();
    StartRoutine([this, end] {
        return CountDown(
            end,
            [this](engine::TimeSpan left) { m_textPeriodTime->SetText(StringConvert::BuildEventRemainTimeText(left)); },
            m_countdown.Token());
    });
    StartRoutine([this, end] {
        // At the end the open screens are told to read the offers again. The routine holds the
        // model itself, so the call does not depend on what m_model has become.
        return CallWhenPast(end, [model = m_model] { model->RefreshHotDeals(); }, m_countdown.Token());
    });
}

}
