/*
 * Chooses what a touched cell's tooltip says by the cell's runtime class. BuildItemTooltip tries
 * one cell class after another; the first that fits leads to a lookup by its id, and the helpers
 * turn the row into a parameter object with translated texts. A missing row, an item of a table
 * that was not asked for and a cell class without a branch all end in null. The requester's
 * sorting order goes unchanged into the result.
 */
#include "screens/popups/ItemTooltip.h"

#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/records/ItemCellData.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick {

namespace {

using UI::Translated;
using Tooltip = std::shared_ptr<const UI::IModelParam>;

// Holds keys, not texts, so translation happens when a tooltip is built. A slot type without a
// pair here gets no tooltip.
constexpr std::pair<EProfileItemSlotType, std::string_view> DecorationNames[] = {
    {EProfileItemSlotType::Portrait, "[UI_PROFILE_POPUP_DESIGN_TAB_PORTRAIT_NAME_TEXT]"},
    {EProfileItemSlotType::PortraitEdge, "[UI_PROFILE_POPUP_DESIGN_PORTRAITEDGE_NAME_TEXT]"},
    {EProfileItemSlotType::Title, "[UI_PROFILE_POPUP_DESIGN_TAB_TITLE_NAME_TEXT]"},
    {EProfileItemSlotType::TitleEdge, "[UI_PROFILE_POPUP_DESIGN_TITLEEDGE_NAME_TEXT]"},
    {EProfileItemSlotType::TitleBackground, "[UI_PROFILE_POPUP_DESIGN_TITLEBACKGROUND_NAME_TEXT]"}};

template <class Row>
Tooltip OfRow(const Row* row, std::int32_t order)
{
    // Lets callers pass the result of a Find or a cast straight in.
    if (row == nullptr)
        return nullptr;
    return std::make_shared<UI::Param_NormalItem>(Translated(row->name), Translated(row->description), order);
}

// Null when the item is of none of these tables.
template <class... Rows>
Tooltip OfItem(std::int32_t itemID, std::int32_t order)
{
    const ItemTable* item = nullptr;
    Design().TryFindItemBase(itemID, item);
    Tooltip tooltip;
    // Tries the row types from left to right and stops at the first that gives a tooltip. For an
    // ItemMatTable row and the types ticket, mat, key, the first cast gives null, the second a
    // tooltip, and the third is not tried. If the lookup leaves the item null, each cast gives
    // null too.
    static_cast<void>(((tooltip = OfRow(dynamic_cast<const Rows*>(item), order)) || ...));
    return tooltip;
}

Tooltip OfIdleReward(const ItemIdleRewardTable& item, const IUserCacheReader& user, std::int32_t order)
{
    const ExpectedIdleReward reward = user.GetCheckerExpectedIdleReward()->Check(item.subType, item.idleTime);
    std::string description =
        StringConvert::SafeStringFormat(Translated(item.description), StringConvert::BuildUnitNum(reward.count),
                                        StringConvert::BuildBuffText(reward.bonus));
    return std::make_shared<UI::Param_NormalItem>(Translated(item.name), std::move(description), order);
}

Tooltip OfDecoration(const ItemProfileTable* item, std::int32_t order)
{
    for (const auto& [slot, name] : DecorationNames) {
        // A null item matches no slot and so reaches the null below.
        if (item != nullptr && item->subType == slot)
            return std::make_shared<UI::Param_ProfileItem>(Translated(name), *item, order);
    }
    return nullptr;
}

}

Tooltip BuildItemTooltip(const IItemCellData& cell, const IUserHandler& player, std::int32_t requesterSortingOrder)
{
    const std::int32_t order = requesterSortingOrder;
    if (const auto* owned = dynamic_cast<const ItemCellUserStackItem*>(&cell))
        return OfItem<ItemTicketTable, ItemMatTable, ItemKeyTable>(owned->ItemID, order);
    if (const auto* stack = dynamic_cast<const ItemCellPureStackItem*>(&cell)) {
        // Comes before the general lookup because this text needs computed amounts. Only this
        // branch uses the player, whose User() must not be null.
        if (const ItemIdleRewardTable* idle = nullptr; Design().TryFindIdleReward(stack->ItemID, idle))
            return OfIdleReward(*idle, *player.User(), order);
        return OfItem<ItemTicketTable, ItemMatTable, ItemKeyTable, ItemPlayerTable>(stack->ItemID, order);
    }
    if (const auto* currency = dynamic_cast<const ItemCellUserCurrency*>(&cell))
        return OfRow(CurrencyTable::Find(currency->CurrencyID), order);
    if (const auto* currency = dynamic_cast<const ItemCellPureCurrency*>(&cell))
        return OfRow(CurrencyTable::Find(currency->CurrencyID), order);
    if (const auto* point = dynamic_cast<const ItemCellPurePoint*>(&cell))
        return OfRow(PointTable::Find(point->PointID), order);
    if (const auto* other = dynamic_cast<const ItemCellEtcItem*>(&cell))
        return OfRow(ItemETCTable::Find(other->ItemID), order);
    if (const auto* decoration = dynamic_cast<const ItemCellProfileItem*>(&cell))
        return OfDecoration(ItemProfileTable::Find(decoration->ItemID), order);
    return nullptr;
}

}
